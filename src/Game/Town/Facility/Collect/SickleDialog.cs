using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A sickle that reaps every ripe field on its way.</summary>
public class SickleDialog : CollectDialogBase
{
    private const float strokeRoom = 250;

    public static SickleDialog Generate(SceneObject target, Vector3 offset)
    {
        var dialog = (SickleDialog)UIManager.Instance.PresentUI(nameof(SickleDialog));
        dialog.Initialize(target, offset);
        return dialog;
    }

    /// <summary>A stroke over the fields beside this one needs room, too: at the window's edge it would drive the town on.</summary>
    public override Bounds GetBounds()
    {
        var bounds = base.GetBounds();
        bounds.Extents += new Vector3(strokeRoom, 0, 0);
        return bounds;
    }

    /// <summary>False, when the harvest has no room, ends the stroke.</summary>
    protected override bool OnSelect(SceneObject selection)
    {
        base.OnSelect(selection);
        return selection.GetComponent<PlowFieldFacility>() is not { FacilitySlot: { IsCompleted: true } slot } || slot.Collect();
    }

    /// <summary>Long strokes take the town along.</summary>
    protected override void OnSelectedCamera() => IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.WideFingerPoint, clearDrag: true);
}
