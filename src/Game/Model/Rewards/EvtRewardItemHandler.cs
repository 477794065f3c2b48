using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells when a reward is tapped, when a finger rests on it, and when it leaves or slips.</summary>
public class EvtRewardItemHandler : Component, IPressHandler, IDragHandler
{
    private bool isLongPress;
    private UILongPress longPress = null!;

    public Action? onTap { get; set; }

    public Action? onLongPress { get; set; }

    /// <summary>Only after a long press.</summary>
    public Action? onPressUp { get; set; }

    public Action? onDrag { get; set; }

    public void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            return;
        }

        if (isLongPress)
        {
            isLongPress = false;
            onPressUp?.Invoke();
        }

        longPress.Enabled = true;
    }

    public void OnDrag(Vector2 delta)
    {
        onDrag?.Invoke();
        isLongPress = false;
        longPress.Enabled = false;
    }

    public void OnTap() => onTap?.Invoke();

    /// <summary>Comes again and again while the finger rests; only the first time counts.</summary>
    public void OnLongPressItem(float pressedTime)
    {
        if (!isLongPress)
        {
            isLongPress = true;
            onLongPress?.Invoke();
        }
    }

    protected override void OnCreated() => longPress = Object.NeedComponent<UILongPress>();
}
