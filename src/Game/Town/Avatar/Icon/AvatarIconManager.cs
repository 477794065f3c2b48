using System.Numerics;
using Marrowby.Engine;
using Marrowby.Figures;

namespace Marrowby;

/// <summary>
/// Takes pictures of faces for lists, where living figures would cost too much. Each look in each mood is taken once, and then
/// kept on the device.
/// </summary>
public sealed class AvatarIconManager : SingletonBehaviour<AvatarIconManager>
{
    private const string extension = "png";

    /// <summary>How much of a figure the picture shows from side to side, in the figure's own units.</summary>
    private const float shownWidth = 336;

    /// <summary>The middle of the picture, from where the head turns on the neck.</summary>
    private static readonly Vector2 renderOffset = new(-8, -22);

    [Authored("Where avatars stand for their portraits, far from everything that can be seen.")]
    private AvatarPartsRenderer partsRenderer = null!;

    [Authored("Asleep, except for the moment of the picture.")]
    private Camera renderCamera = null!;

    private readonly AvatarAtlas nullAtlas = new("");
    private readonly CacheCleaner cleaner = new(CacheDirectory, extension);
    private readonly HashSet<AvatarIcon> renderingIcons = [];
    private readonly Queue<Sitting> sittings = [];
    private AvatarAnimationControl animator = null!;
    private RenderTarget? renderTexture;

    public static string CacheDirectory => Path.Combine(DataPath.InternalCachePath, "AvatarIcons");

    public static string CachePath(string key) => Path.Combine(CacheDirectory, key + "." + extension);

    /// <summary>Tells looks and moods apart; boys have no beard yet, and wrinkles come later.</summary>
    public static string KeyOf(AvatarModel model, AnimationRequest request)
    {
        var stature = Figures.Stature.Of(model.Age);
        return AvatarAtlas.GenerateHashKey(model, forceAdult: false, request) + (model is DummyAvatarModel || !stature.IsSmooth ? "" : stature.IsYoung ? "-child" : "-smooth");
    }

    public AvatarIcon Generate(AvatarModel model) => Generate(model, AnimationRequest.Idle());

    /// <summary>The picture follows later. Retain the icon: an icon that nothing holds is skipped.</summary>
    public AvatarIcon Generate(AvatarModel model, AnimationRequest animRequest)
    {
        var icon = new AvatarIcon();
        renderingIcons.Add(icon);
        CacheOrGenerate(new Sitting(model, animRequest, icon));
        return icon;
    }

    /// <summary>Drops all pending portraits; their icons stay empty.</summary>
    public void Cleanup()
    {
        renderingIcons.Clear();
        while (sittings.TryDequeue(out var sitting))
        {
            sitting.Atlas!.Release();
        }

        cleaner.TryCleanup();
    }

    /// <summary>Deletes all that is kept on the device. Routines can wait for what it returns.</summary>
    public Routine CacheAllClear() => cleaner.CacheAllClearAsync(this);

    protected override void SingleAwake() => animator = partsRenderer.Object.NeedComponent<AvatarAnimationControl>();

    /// <summary>One picture a frame, so that a long list doesn't stop the game.</summary>
    protected override void OnLateUpdate()
    {
        while (sittings.TryDequeue(out var sitting))
        {
            var isWanted = sitting.Icon.IsReferenced && renderingIcons.Contains(sitting.Icon);
            if (isWanted)
            {
                RenderIcon(sitting);
            }

            sitting.Atlas!.Release();
            if (isWanted)
            {
                return;
            }
        }
    }

    private void CacheOrGenerate(Sitting sitting)
    {
        var path = CachePath(sitting.Key);
        if (!File.Exists(path) || !AvatarAtlas.CanBeKept(sitting.Model))
        {
            Prepare(sitting);
            return;
        }

        CacheCleaner.MarkUsed(path);
        IODispatcher.Instance.ReadByteData(path)
            .Done(png => Background.Run(() => Texture.Decode("Avatar Icon", png), picture => Deliver(sitting.Icon, picture), Forget))
            .Fail(Forget);

        void Forget(Exception e)
        {
            Debug.LogWarning("Load Icon Fail.\n" + e.Message);
            IODispatcher.Instance.Delete(path);
            Prepare(sitting);
        }
    }

    private void Prepare(Sitting sitting)
    {
        var atlas = AtlasManager.Instance.GetAvatarAtlas(sitting.Model, AtlasOption.NoCache);
        atlas.Retain();
        atlas.PackedCallback = () => sittings.Enqueue(sitting with { Atlas = atlas });
    }

    private void RenderIcon(Sitting sitting)
    {
        var (model, request) = (sitting.Model, sitting.Request);
        renderTexture ??= new RenderTarget(AvatarIcon.Width, AvatarIcon.Height, "Avatar Icon");
        partsRenderer.Initialize(model, sitting.Atlas!, forceAdult: false);
        partsRenderer.SetAvatarSprites();
        animator.ChangeAnimatorController(new AvatarAnimation(AvatarAnimationDB.SetOf(model, request)));
        animator.Play(request);
        AdjustCameraPosition();
        renderCamera.Render(renderTexture);
        var picture = new Texture(AvatarIcon.Width, AvatarIcon.Height, name: "Avatar Icon");
        renderTexture.ReadTo(picture);
        ClearRender();

        var png = AvatarAtlas.CanBeKept(model) ? picture.EncodePng() : null;
        Deliver(sitting.Icon, picture);
        if (png is not null)
        {
            Keep(sitting.Key, png);
        }
    }

    /// <summary>The face is seen in any case; without room on the disk it is drawn again the next time.</summary>
    private static void Keep(string key, byte[] png)
    {
        try
        {
            Directory.CreateDirectory(CacheDirectory);
            IODispatcher.Instance.WriteByteData(CachePath(key), png).Fail(Tell);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Tell(e);
        }

        static void Tell(Exception e) => Debug.LogWarning("Avatar Icon Render Error.\n" + e.Message);
    }

    /// <summary>Every head fills the picture alike, and stands upright in it.</summary>
    private void AdjustCameraPosition()
    {
        var head = partsRenderer.PlaceOf(Bone.Head);
        var across = new Vector2(head.M11, head.M12);
        var middle = Vector2.Transform(renderOffset, head);
        renderCamera.Object.Position = new Vector3(middle, renderCamera.Object.Position.Z);
        renderCamera.Object.Rotation = MathF.Atan2(across.Y, across.X) * 180 / MathF.PI;
        renderCamera.OrthographicSize = across.Length() * shownWidth * AvatarIcon.Height / AvatarIcon.Width / 2;
    }

    private void ClearRender()
    {
        partsRenderer.Initialize(null, nullAtlas, forceAdult: false);
        partsRenderer.SetAvatarSprites();
    }

    private void Deliver(AvatarIcon icon, Texture picture)
    {
        if (renderingIcons.Remove(icon) && icon.IsReferenced)
        {
            icon.Texture = picture;
        }
        else
        {
            picture.Destroy();
        }
    }

    /// <summary>An avatar whose picture is to be taken.</summary>
    private sealed record Sitting(AvatarModel Model, AnimationRequest Request, AvatarIcon Icon, AvatarAtlas? Atlas = null)
    {
        public string Key { get; } = KeyOf(Model, Request);
    }
}
