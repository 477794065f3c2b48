using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

// How the facility is painted, what moves on it, and where it can be touched.
public partial class FacilityBase
{
    private const string workingState = "Working";
    private const string idleState = "Idle";

    /// <summary>Narrower pictures are none.</summary>
    private const float smallest = 8;

    [Authored("Sprites that throw shade on the ground; the shadow of its look is one of them anyway.", Optional = true)]
    private List<SpriteRenderer> projectionSprites = [];

    /// <summary>Of the first child; none when it has nothing to play.</summary>
    private Animator? childAnimator;

    private FieldLookView? look;

    /// <summary>How it is painted; none when nothing is painted for it.</summary>
    protected FieldLookView? View => look;

    public override void SetFront()
    {
        base.SetFront();
        look?.SetMirrored(false);
    }

    public override void SetBack()
    {
        base.SetBack();
        look?.SetMirrored(true);
    }

    public override void SetSortingLayer()
    {
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = bgSprites.Contains(renderer) ? IsCaster ? OrderInLayerManager.FacilityCasterLayerName : OrderInLayerManager.FacilityGroundLayerName
                : projectionSprites.Contains(renderer) ? OrderInLayerManager.ProjToGroundLayerName
                : OrderInLayerManager.DefaultLayerName;
        }
    }

    /// <summary>Shows that an avatar works here: smoke rises, wheels turn.</summary>
    public void StartWorkingAnimation()
    {
        look?.SetWorking(true);
        Play(workingState);
    }

    public void EndWorkingAnimation()
    {
        look?.SetWorking(false);
        Play(idleState);
    }

    /// <summary>Takes off an animator that has nothing to play.</summary>
    public void AnimatorOptimize()
    {
        if (childAnimator is { Controller: null })
        {
            childAnimator.Destroy();
            childAnimator = null;
        }
    }

    /// <summary>Lets it sway in the wind, if its template says so.</summary>
    public void SetSwingTree(SwingTreeProperty? property)
    {
        if (property is { Enabled: true, Type: not SwingTreeProperty.SwingType.None })
        {
            Object.AddComponent<SwingTree>().SetProperty(property);
        }
    }

    /// <summary>Another child becomes the facility's own picture.</summary>
    public void SwitchMainObject(SceneObject after)
    {
        after.Name = mainObjectName;
        after.SetActive(true);
        after.SetAsFirstSibling();
    }

    private void Play(string state)
    {
        if (childAnimator.IsAlive() && childAnimator.IsInitialized && childAnimator.HasState(state))
        {
            childAnimator.Play(state);
        }
    }

    /// <summary>
    /// Shows how it is painted: a template bears the path of its pictures as its name. They must stand before the field object
    /// counts its sprites.
    /// </summary>
    private void ShowLook()
    {
        if (FieldLook.Find(Object.Name) is not { } painted)
        {
            return;
        }

        // Decorations show it already.
        look = Object.GetComponentInChildren<FieldLookView>(includeInactive: true) ?? FieldLookView.Create(painted, Object, mainObjectName);
        look.Object.SetAsFirstSibling();
        bgSprites.AddRange(look.GroundSprites);
        projectionSprites.AddRange(look.ShadowSprites);
        FindEntrance(painted);
        if (Object.GetComponent<PolygonShape>() is { PathCount: 0 } shape && FindOutline(painted) is { } outline)
        {
            shape.SetPath(0, outline);
        }
    }

    /// <summary>What stands on the facility can be touched as well, up to that height.</summary>
    internal void ExtendTouch(float highest)
    {
        if (Object.GetComponent<PolygonShape>() is { } shape && FieldLook.Find(Object.Name) is { } painted && OutlineOf(painted, highest) is { } outline)
        {
            shape.SetPath(0, outline);
        }
    }

    /// <summary>Where its picture can be touched; none when nothing of it can be seen.</summary>
    protected virtual Vector2[]? FindOutline(FieldLook painted) => OutlineOf(painted);

    protected static Vector2[]? OutlineOf(FieldLook painted, float highest = 0)
    {
        if (highest <= 0 && painted.Outline is { } outline)
        {
            return outline;
        }

        // Paving has nothing that stands upright.
        var box = BoxOf(painted.Layer("body")) ?? BoxOf(painted.Layer("floor"));
        return box is { } found ? OutlineOf(found with { Top = MathF.Max(found.Top, highest) }) : null;
    }

    /// <summary>Around a picture; none when there is hardly anything on it.</summary>
    protected static Box? BoxOf(Sprite? sprite) => sprite?.Picture is { Width: > smallest } box ? box : null;

    /// <summary>
    /// Houses and trees alike are seen from above a corner: their sides leave the foot, and meet at the top, as steeply as the
    /// tiles do.
    /// </summary>
    protected static Vector2[] OutlineOf(Box box)
    {
        // The footprint's front corner, for things as wide as their tiles.
        var foot = Math.Clamp(box.Left + box.Right, box.Left, box.Right);
        var middle = (box.Left + box.Right) / 2;
        float left = box.Bottom + (foot - box.Left) / 2, right = box.Bottom + (box.Right - foot) / 2;
        var shoulder = box.Top - (box.Right - box.Left) / 4;
        return
        [
            new(foot, box.Bottom), new(box.Right, right), new(box.Right, MathF.Max(right, shoulder)), new(middle, box.Top),
            new(box.Left, MathF.Max(left, shoulder)), new(box.Left, left),
        ];
    }
}
