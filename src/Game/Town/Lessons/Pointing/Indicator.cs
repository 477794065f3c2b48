using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A hand that points at something, with a word that says what to do.</summary>
public class Indicator : BaseUI
{
    [Authored("Points up at what lies above it.")]
    private SceneObject up = null!;

    [Authored("Points down at what lies below it.")]
    private SceneObject down = null!;

    [Authored]
    private Label upLabel = null!;

    [Authored]
    private Label downLabel = null!;

    private Direction direction;
    private Type type;
    private LabelType labelType;
    private SceneObject? target;
    private Vector3 localOffset;
    private Vector3 fieldObjectOffset;

    /// <summary>Nobody can tap the next field while he still draws the seed over it.</summary>
    private bool IsTooEarly => type == Type.FieldObject && labelType == LabelType.Tap && FieldDragItem.IsAnyCarried;

    /// <summary>What it points at has been scrolled away.</summary>
    private bool IsTargetAway => type == Type.UI && target!.GetComponentInParent<Panel>()?.IsCutOff(target.Position.AsVector2()) == true;

    /// <summary>Another window asks something over the one in which it points.</summary>
    private bool IsTargetBehind => type == Type.UI && target!.GetComponentInParent<WindowUI>() is { Navigation: { } windows } window
        && windows == UIManager.Instance.RootNavigationController && windows.TopUI != window;

    /// <summary>The player has tapped it, and the server still answers.</summary>
    private bool IsWaitedFor => type == Type.UI && UIManager.Instance.IsLocked;

    /// <summary>Leaves its stack with what it points at.</summary>
    public bool popOnDestroy { get; set; }

    public enum Direction
    {
        Up = 0,
        Down = 1,
    }

    public enum Type
    {
        UI = 0,
        FieldObject = 1,
    }

    public enum LabelType
    {
        None = 0,
        Tap = 1,
        Drag = 2,
        Move = 3,
        Press = 4,
    }

    public void Initialize(Direction direction, Type type, LabelType labelType, SceneObject target, Vector2 localOffset = default)
    {
        (this.direction, this.type, this.target) = (direction, type, target);
        this.localOffset = new Vector3(localOffset, 0);
        fieldObjectOffset = target.GetComponent<FieldObject>()?.IndicatorPosition() ?? default;
        SetLabelText(labelType);
        Follow();
    }

    public void SetLabelText(LabelType labelType)
    {
        this.labelType = labelType;
        upLabel.Text = downLabel.Text = labelType == LabelType.None ? "" : Localization.Get("Tutorial.Indicator." + labelType);
    }

    protected override void OnLateUpdate() => Follow();

    protected override void OnDestroyed()
    {
        if (popOnDestroy && navigation is { } stack)
        {
            var wasTop = stack.TopUI == this;
            stack.RemoveUI(this);
            if (wasTop)
            {
                stack.TopUI?.Resume(true);
            }
        }

        base.OnDestroyed();
    }

    private void Follow()
    {
        if (!target.IsAlive())
        {
            return;
        }

        Object.Position = type == Type.UI ? target.Position : FieldPoints.ToInterface(target.Position + fieldObjectOffset);
        Object.LocalPosition += localOffset;
        var isShown = !IsTooEarly && !IsTargetAway && !IsTargetBehind && !IsWaitedFor;
        up.SetActive(direction == Direction.Up && isShown);
        down.SetActive(direction == Direction.Down && isShown);
        PutWord(direction == Direction.Up ? upLabel : downLabel);
    }

    /// <summary>Beside the hand, where it covers least: on the right, unless the window ends there.</summary>
    private void PutWord(Label label)
    {
        var place = label.Object.Parent!;
        var beside = MathF.Abs(place.LocalPosition.X);
        var end = WidgetRoot.WorldToScreen(Object.Position.AsVector2()).X + (beside + label.Width) * WidgetRoot.PixelsPerUnit;
        var isRight = end < UIManager.Instance.Camera.PixelWidth;
        place.LocalPosition = place.LocalPosition with { X = isRight ? beside : -beside };
        label.Pivot = isRight ? Pivot.Left : Pivot.Right;
    }
}
