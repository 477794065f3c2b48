using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// How the site looks, and where its builders come in.
public partial class ConstructionFacility
{
    /// <summary>Before the house that comes out of it.</summary>
    private const float unwrapDepth = -99;

    /// <summary>As the clip of the present has it.</summary>
    private static readonly TimeSpan untilPaperFlies = TimeSpan.FromSeconds(0.26);

    private const string wrappedLook = "Prefabs/Construction/wrapped{0}x{1}";

    [Authored("Holds the present that the finished house is wrapped in.")]
    private SceneObject completeObj = null!;

    [Authored("Unwraps it.")]
    private Animator completeAnimator = null!;

    // The first builder takes the usual way in; the others have their own.
    private readonly Dictionary<AvatarModel, GridUV> assignEntranceTile = [];
    private readonly Dictionary<AvatarModel, Path2D> assignEntrancePath = [];

    /// <summary>The site itself, out of sight while the present stands there.</summary>
    private SceneObject? constructionObj;

    private FieldLookView? wrapping;

    public override bool IsBuildingSite => true;

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.Construct;

    public override AvatarControl? LinkAvatar(AvatarModel? avatar, bool restore, string? overrideAnime = null, float delaySeconds = 0)
    {
        var control = base.LinkAvatar(avatar, restore, overrideAnime, delaySeconds);
        if (control is not null && Object.GetComponent<AreaEntrance>() is { } entrance)
        {
            var index = AvatarControls.IndexOf(control);
            if (index > 0 && index < entrance.LocalTiles.Length)
            {
                assignEntranceTile.TryAdd(avatar!, entrance.LocalTiles[index]);
            }

            if (index > 0 && index < entrance.LocalPathes.Count)
            {
                assignEntrancePath.TryAdd(avatar!, entrance.LocalPathes[index]);
            }
        }

        // Those at work make room for the new builder.
        AvatarControls.ForEach(static other => other.AssignedConstruction());
        return control;
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        base.UnlinkAvatar(control, immediate, delaySeconds);
        if (AvatarControls.Count == 0)
        {
            EndWorkingAnimation();
        }
    }

    public override GridUV GetEntranceTile(AvatarControl? control) => control is not null && assignEntranceTile.TryGetValue(control.ModelData, out var tile)
        ? GetGridPoint() + GetLocalUV(tile)
        : base.GetEntranceTile(control);

    public override Path2D? GetEntranceLocalPath(AvatarControl control) =>
        assignEntrancePath.TryGetValue(control.ModelData, out var path) ? new Path2D(path) : base.GetEntranceLocalPath(control);

    /// <summary>Always false: builders work along its edge, and leave it there instead of crossing what they have built.</summary>
    public override bool IsInside(AvatarControl control, Vector2 nextPoint) => false;

    private void ShowWrapped()
    {
        if (wrapping is null && FieldLook.Find(string.Format(wrappedLook, MstData!.SizeU, MstData.SizeV)) is { } painted)
        {
            wrapping = FieldLookView.Create(painted, completeObj.Find("box")!, "present");
            bgSprites.AddRange(wrapping.GroundSprites);
            bgSprites.AddRange(wrapping.ShadowSprites);
            InitRender();
        }

        wrapping?.SetMirrored(!IsFront);
        constructionObj ??= Object.Find(mainObjectName);
        SwitchObject(completeObj, string.Format(wrappedLook, MstData!.SizeU, MstData.SizeV));
    }

    private void ShowSite()
    {
        if (constructionObj is not null)
        {
            SwitchObject(constructionObj, Object.Name);
        }
    }

    /// <summary>Another child becomes the main picture, and what can be tapped.</summary>
    private void SwitchObject(SceneObject after, string look)
    {
        if (Object.Find(mainObjectName) is { } before && before != after)
        {
            before.SetActive(false);
            before.Name = "-";
        }

        SwitchMainObject(after);
        if (FieldLook.Find(look) is { } painted && OutlineOf(painted) is { } outline)
        {
            Object.GetComponent<PolygonShape>()?.SetPath(0, outline);
        }

        UpdateOrders();
    }
}
