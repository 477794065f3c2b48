using Marrowby.Engine;

namespace Marrowby;

/// <summary>Runs one list of operations when its object is pressed, and another when it is let go.</summary>
public class UIPressEventListener : Component, IPressHandler
{
    [Authored]
    public EventList onPress = new();

    [Authored]
    public EventList onPressUp = new();

    public void OnPress(bool isPressed) => (isPressed ? onPress : onPressUp).Invoke(this);
}
