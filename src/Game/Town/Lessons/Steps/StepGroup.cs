using System.Numerics;
using Marrowby;

namespace Tutorial;

/// <summary>Steps that begin and end together. The first one says where and how.</summary>
public sealed class StepGroup(List<Step> steps)
{
    private readonly List<Step> steps = [.. steps];

    public Step MainStep => steps[0];

    public Popup Popup => MainStep.Popup;

    public Target Target => MainStep.Target;

    public FieldButler FieldButler => MainStep.FieldButler;

    public Vector2 CameraOffset => MainStep.CameraOffset;

    public Indicator.LabelType LabelType => MainStep.LabelType;

    public float CameraFixZoomSize => MainStep.CameraFixZoomSize;

    public string Topic => MainStep.Topic;

    public bool IsShowPopup => MainStep.IsShowPopup;

    public bool IsUnlockTarget => MainStep.IsUnlockTarget;

    public bool IsShowFieldButler => MainStep.IsShowFieldButler;

    public bool IsNextOnComplete => MainStep.IsNextOnComplete;

    public bool IsShowIndicator => MainStep.IsShowIndicator;

    public bool CameraFocusForce => MainStep.CameraFocusForce;

    public bool CameraFixZoom => MainStep.CameraFixZoom;

    public bool IsIngameRequired => MainStep.IsIngameRequired;

    public bool IsShopUseable => MainStep.IsShopUseable;

    /// <summary>The word by which features know the group: that of its last step.</summary>
    public string EventTag => steps[^1].EventTag;

    /// <summary>One window with everything that the steps say.</summary>
    public void ShowPopup() => MainStep.Present(
        steps.ConvertAll(static step => step.Popup.description), steps.ConvertAll(static step => step.Popup.animationType.ToString()));

    public void ShowFieldButler() => MainStep.ShowFieldButler();

    public void HideFieldButler() => MainStep.HideFieldButler();
}
