using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells when a finger rests on the costume, and when it leaves or slips.</summary>
public class PanelMissionCostumeItemHandler : Component, IPressHandler, IDragHandler
{
    private bool isLongPress;
    private UILongPress longPress = null!;

    public Action? onPressUp { get; set; }

    public Action? onDrag { get; set; }

    public Action? onLongPress { get; set; }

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

    /// <summary>Comes again and again while the finger rests; only the first time counts.</summary>
    public void OnLongPressCostumePattern(float pressedTime)
    {
        if (!isLongPress)
        {
            isLongPress = true;
            onLongPress?.Invoke();
        }
    }

    protected override void OnCreated() => longPress = Object.NeedComponent<UILongPress>();
}
