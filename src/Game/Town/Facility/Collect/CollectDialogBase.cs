using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>A tooltip with one tool. Drawn over the field, the tool does its work on everything that it comes to.</summary>
public abstract class CollectDialogBase : ToolTipUI
{
    private static readonly Vector2 dragHand = new(0, -34);

    [Authored("Holds the tool while it is carried.")]
    private Panel dragObjectRootPanel = null!;

    [Authored("The tool.")]
    private CollectContent content = null!;

    /// <summary>Called after the tooltip has closed.</summary>
    public Action? OnClose { get; set; }

    protected CollectContent Content => content;

    /// <summary>For the plates in the window's upper corners: it would otherwise lie over them.</summary>
    protected override float RoomAbove => 140;

    public override void Initialize(SceneObject target, Vector3 offset, Vector3? localOffset = null)
    {
        base.Initialize(target, offset, localOffset);
        content.parentMainPanel = MainPanel;
        content.OnRelease = OnItemRelease;
        content.OnSelect = OnSelect;
        content.OnUnSelect = OnUnSelect;
    }

    /// <summary>Tells who only taps the tool how it is used. Lessons have their own hands for that.</summary>
    public void OnTap()
    {
        if (!TutorialManager.InTutorial && target is { } thing)
        {
            PopupMessageNotifier.Instance.NoticeMessage(Localization.Get("CollectContent.HowToUse"), thing.Position, AwakeSeType.SeType.Normal);
        }
    }

    public override void Close(bool animation)
    {
        if (content.IsAlive())
        {
            content.OnRelease = null;
            content.Stop(null);
        }

        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        base.Close(animation);
        OnClose?.Invoke();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        dragObjectRootPanel.Depth = MainPanel!.Depth + 1;
        if (TutorialManager.InTutorial)
        {
            IndicatorFactory.GenerateForUI(content.Object, dragHand, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.Drag);
        }
    }

    /// <summary>The tool is over something. False lets go of it, and the tooltip closes.</summary>
    protected virtual bool OnSelect(SceneObject selection)
    {
        if (MainPanel is { Object.IsActive: true } panel)
        {
            panel.Object.SetActive(false);
            OnSelectedCamera();
        }

        return false;
    }

    protected virtual void OnUnSelect()
    {
    }

    /// <summary>How the town behaves while the tool is at work.</summary>
    protected virtual void OnSelectedCamera() => IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Fixed, clearDrag: true);

    private void OnItemRelease() => Close(animation: false);
}
