using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;
using Model;

namespace Marrowby;

/// <summary>
/// A living figure in a screen. It stands on its own place and is hidden until all its pictures are there. Each movement is
/// worked out once, drawing by drawing, as it is seen for the first time.
/// </summary>
public class WidgetAvatarBase : Widget
{
    /// <summary>Units that one of the figure's own takes; a grown-up has 500 of those.</summary>
    private const float bodyScale = 0.36f;

    /// <summary>Up to this scale the pictures of those who walk about are sharp enough.</summary>
    private const float largestSmallPrint = 0.8f;

    /// <summary>From this scale on a figure stands alone in its window, or nearly so.</summary>
    private const float smallestPage = 1.75f;

    private const float drawingsPerSecond = 24;

    private readonly FigurePace pace = new();
    private AvatarAtlas? atlas;

    /// <summary>The pictures asked for last.</summary>
    private AvatarAtlas? wanted;
    private FigurePrint print;
    private FigureLooks? looks;
    private Clip clip = Animations.Find(Marrowby.AnimationRequest.idleTag);
    private FigureFrame?[] frames = [];
    private int shown = -1;

    /// <summary>What was drawn before the looks or the movement changed: it stays until the new ones can be drawn.</summary>
    private FigureFrame? before;
    private double startTime;
    private bool isFront = true;
    private bool isLeft = true;
    private bool hasShadow = true;
    private Action? ready;

    public AvatarModel? ModelData { get; private set; }

    public AnimationRequest AnimationRequest { get; private set; } = Marrowby.AnimationRequest.Idle();

    public bool IsReady => looks is not null;

    public bool IsFront => isFront;

    public bool IsLeft => isLeft;

    /// <summary>The movement was shown to its end. One that goes on for ever has none.</summary>
    public bool IsAnimationPlayEnd => !clip.IsLoop && CountOfPlayLoop > 0;

    public int CountOfPlayLoop => (int)(Elapsed / clip.Seconds);

    /// <summary>The figure is drawn no higher, with its hat; 0 for as high as it is.</summary>
    public float MostHeight { get; set; }

    /// <summary>Seen from the front a figure looks to the left, from behind to the right.</summary>
    private bool IsMirrored => isFront != isLeft;

    private View Side => isFront ? View.Front : View.Back;

    private double Elapsed => (FrameClock.Time - startTime) * AnimationRequest.speed;

    /// <summary>Called once when the figure is there, at once if it is already.</summary>
    public void OnReady(Action callback)
    {
        if (IsReady)
        {
            callback();
        }
        else
        {
            ready += callback;
        }
    }

    public void Initialize(AvatarModel model)
    {
        (looks, before, shown) = (null, null, -1);
        MarkShape();
        ChangeLooks(model);
        EffectGiftedAvatar.PutOn(Object, model)?.InitializeUI();
    }

    /// <summary>Takes on other looks as soon as their pictures are there, and keeps the old ones until then. The last call counts.</summary>
    /// <param name="onChanged">The new looks are seen.</param>
    public void ChangeLooks(AvatarModel model, Action? onChanged = null)
    {
        ModelData = model;

        print = PrintFor(model);
        var next = AtlasManager.Instance.GetAvatarAtlas(model, option: null, print);
        next.Retain();
        wanted = next;
        if (looks is null && !next.IsReady && AtlasManager.Instance.FindSmaller(model, print) is { } smaller)
        {
            // Soft for a moment, but nobody waits for a person.
            smaller.Retain();
            atlas?.Release();
            atlas = smaller;
            Show(smaller.LooksAt(model.Age));
        }

        next.PackedCallback = () =>
        {
            if (wanted != next || IsDestroyed)
            {
                next.Release();
                return;
            }

            atlas?.Release();
            atlas = next;
            Show(next.LooksAt(model.Age));
            onChanged?.Invoke();
        };
    }

    public void ChangeAnimation(AnimationRequest request)
    {
        AnimationRequest = request;
        clip = Animations.Find(request.name, AvatarAnimationDB.SetOf(ModelData, request));
        startTime = FrameClock.Time - (request.startNormalizedTime * clip.Seconds);
        Restart();
    }

    /// <summary>Does what the avatar is doing in the town. An avatar that isn't there stands still.</summary>
    public void SyncAnimation(AvatarModel model)
    {
        var found = FindFieldControl(model);
        if (found is not AvatarControl figure)
        {
            ChangeAnimation((found as NpcAvatarControl)?.AnimRequest ?? Marrowby.AnimationRequest.Idle());
            return;
        }

        var set = figure.OverrideAnimationName ?? "";
        var state = set is "Parade" or "FriendParade" or "Bow" ? Marrowby.AnimationRequest.idleTag
            : figure.Facility is not { } place || figure.IsActionGroup(ActionGroup.Unique) ? figure.AnimationName
            : GetFacilityAnimName(place);
        ChangeAnimation(new AnimationRequest(state, set));
    }

    public void SetDirection(bool isFront, bool isLeft)
    {
        (this.isFront, this.isLeft) = (isFront, isLeft);
        Restart();
    }

    public void SetShadowActive(bool active)
    {
        hasShadow = active;
        Restart();
    }

    protected override void OnUpdate()
    {
        if (frames.Length > 0 && DrawingNow() != shown)
        {
            MarkShape();
        }
    }

    /// <summary>A screen opens with its figures, not before them. It doesn't wait for looks that are still being put together.</summary>
    protected override bool GetReady()
    {
        if (looks is null)
        {
            return true;
        }

        var now = DrawingNow();
        return frames[now] is { IsWhole: true } || FetchPictures(now);
    }

    protected override void Draw(WidgetShape shape)
    {
        if (looks is null)
        {
            return;
        }

        var now = DrawingNow();
        if (frames[now] is { IsWhole: true } || TryMake(now))
        {
            (shown, before) = (now, null);
        }
        else if (shown >= 0 && frames[shown] is not { IsWhole: true })
        {
            shown = -1;
        }

        var drawing = shown >= 0 ? frames[shown] : before;
        if (drawing is not { IsWhole: true })
        {
            return;
        }

        var size = MostHeight > 0 ? MathF.Min(bodyScale, MostHeight / looks.Height) : bodyScale;
        drawing.Draw(shape, Matrix3x2.CreateScale(IsMirrored ? -size : size, -size), Color.Packed);
    }

    protected override void OnDestroyed()
    {
        atlas?.Release();

        // Hundreds of drawings, though something may remember the figure for longer.
        (looks, before, frames) = (null, null, []);
        base.OnDestroyed();
    }

    /// <summary>Works a drawing out. False while its pictures are fetched: the one before it stays until then.</summary>
    private bool TryMake(int number)
    {
        if (Host.Current is { HasPlayer: true } && !FetchPictures(number))
        {
            return false;
        }

        frames[number] = new FigureFrame(looks!, clip, number / drawingsPerSecond, Side, IsMirrored, hasShadow, isSmall: print != FigurePrint.Page);
        return true;
    }

    private bool FetchPictures(int number) => FigureFrame.Prepare(looks!, clip, number / drawingsPerSecond, Side, IsMirrored, hasShadow);

    private static FieldAvatarBase? FindFieldControl(AvatarModel model) =>
        !AvatarManager.Exist ? null
        : model is DummyAvatarModel { IsParade: true } courtier ? AvatarManager.Court?.FindControl(courtier)
        : model.IsButler ? AvatarManager.Avatars.FindByHandoffID(model.id)
        : AvatarManager.Avatars.FindByID(model.id);

    private static string GetFacilityAnimName(FacilityBase place) => place.MstData switch
    {
        null or { IsDecoration: true } => Marrowby.AnimationRequest.idleTag,
        { Category: FacilityCategory.School or FacilityCategory.Nursery or FacilityCategory.ShoppingCart } => Marrowby.AnimationRequest.walkTag,
        _ => Marrowby.AnimationRequest.workingTag,
    };

    private FigurePrint PrintFor(AvatarModel model) =>
        model is DummyAvatarModel ? FigurePrint.Page // The fixed cast is painted for screens.
        : Object.Parent?.LocalScale.X switch
        {
            > largestSmallPrint and < smallestPage => FigurePrint.Card,
            >= smallestPage => FigurePrint.Page,
            _ => FigurePrint.Field,
        };

    private int DrawingNow() => Math.Clamp((int)(pace.SecondsInto(clip, Elapsed) * drawingsPerSecond), 0, frames.Length - 1);

    private void Show(FigureLooks? found)
    {
        looks = found;
        if (found is null)
        {
            return;
        }

        Restart();
        var waiting = ready;
        ready = null;
        waiting?.Invoke();
    }

    private void Restart()
    {
        before = shown >= 0 ? frames[shown] : before;
        frames = looks is null ? [] : new FigureFrame?[Math.Max(1, (int)MathF.Ceiling(clip.Seconds * drawingsPerSecond))];
        shown = -1;
        MarkShape();
    }
}
