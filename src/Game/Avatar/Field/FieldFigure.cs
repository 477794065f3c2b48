using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;
using R3;

namespace Marrowby;

/// <summary>
/// Draws a person on the field, at one go. Each drawing of a movement is worked out when it is first seen and then kept, so
/// that a crowd costs little. Nothing shows before the looks are loaded.
/// </summary>
public sealed class FieldFigure : MeshRenderer
{
    /// <summary>Units of the field that one of the figure's own takes; a grown-up has 500 of those.</summary>
    private const float Scale = 0.18f;

    private const float DrawingsPerSecond = 24;

    /// <summary>Room for arms, hats and what is held up.</summary>
    private static readonly Box Room = new(-60, -14, 60, 130);

    private readonly Dictionary<(Clip Clip, View View, bool IsMirrored), FigureFrame?[]> movements = [];
    private CompositeDisposable pictures = new();
    private FigureLooks? looks;
    private FigureFrame?[] frames = [];
    private Clip clip = Animations.Find(AnimationRequest.idleTag);
    private double startTime;
    private bool isFront = true, isLeft = true;

    public Color Color { get; set; } = Color.White;

    public bool IsReady => looks is not null;

    public bool IsFront => isFront;

    public bool IsLeft => isLeft;

    protected override Box LocalBounds => Room;

    protected override bool IsEmpty => looks is null || Color.A <= 0;

    /// <summary>Whoever was shown before stays until the new looks are there.</summary>
    public void Show(AvatarModel avatar)
    {
        var loading = new CompositeDisposable();
        if (avatar is DummyAvatarModel dummy)
        {
            FigureLooks.OfCast(dummy.atlasName, dummy.fixedAge ?? 0, loading, FamilyLooks.FieldPrint).Done(found => Take(found, loading));
        }
        else
        {
            FamilyLooks.Load(avatar, loading).Done(found => Take(found, loading));
        }
    }

    /// <summary>A movement that goes on already isn't begun anew.</summary>
    public void Play(string name, string set)
    {
        var next = Animations.Find(name, set);
        if (next == clip)
        {
            return;
        }

        clip = next;
        startTime = FrameClock.Time;
        Choose();
    }

    public void Face(bool isFront, bool isLeft)
    {
        if ((isFront, isLeft) == (this.isFront, this.isLeft))
        {
            return;
        }

        (this.isFront, this.isLeft) = (isFront, isLeft);
        Choose();
    }

    protected override void Draw(Painter painter)
    {
        var elapsed = FrameClock.Time - startTime;
        var seconds = clip.IsLoop ? elapsed % clip.Seconds : Math.Min(elapsed, clip.Seconds);
        var number = Math.Clamp((int)(seconds * DrawingsPerSecond), 0, frames.Length - 1);

        // Seen from the front a figure looks to the left, from behind to the right.
        var isMirrored = isFront != isLeft;
        var frame = frames[number] ??= new FigureFrame(looks!, clip, number / DrawingsPerSecond, isFront ? View.Front : View.Back, isMirrored, hasShadow: true, isSmall: true);
        frame.Draw(painter, Matrix3x2.CreateScale(isMirrored ? -Scale : Scale, -Scale) * Object.WorldMatrix, Color.Packed);
    }

    protected override void OnDestroyed()
    {
        pictures.Dispose();
        base.OnDestroyed();
    }

    private void Take(FigureLooks? found, CompositeDisposable loading)
    {
        if (IsDestroyed || found is null)
        {
            loading.Dispose();
            return;
        }

        pictures.Dispose();
        (pictures, looks) = (loading, found);
        movements.Clear();
        Choose();
    }

    private void Choose()
    {
        var key = (clip, isFront ? View.Front : View.Back, isFront != isLeft);
        if (!movements.TryGetValue(key, out var known))
        {
            movements[key] = known = new FigureFrame?[Math.Max(1, (int)MathF.Ceiling(clip.Seconds * DrawingsPerSecond))];
        }

        frames = known;
    }
}
