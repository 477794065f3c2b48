using Marrowby.Engine;

namespace Marrowby;

/// <summary>Runs one list of operations when its object is pressed, and others when it is let go or the finger leaves it.</summary>
public class UIPressEventListener : Component, IPressHandler, IHoverHandler
{
    [Authored]
    public EventList onPress = new();

    [Authored]
    public EventList onPressUp = new();

    [Authored("The mouse has left.")]
    public EventList onExit = new();

    public void OnPress(bool isPressed) => (isPressed ? onPress : onPressUp).Invoke(this);

    public void OnHover(bool isOver)
    {
        if (!isOver)
        {
            onExit.Invoke(this);
        }
    }
}
