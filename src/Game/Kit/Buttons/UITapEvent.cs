using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells clicks without being a button: nothing shows them, and the keyboard passes it by.</summary>
public class UITapEvent : Component, IClickHandler
{
    [Authored("Runs on each click.")]
    private EventList click = new();

    public EventList Click => click;

    public void OnClick() => click.Invoke(this);
}
