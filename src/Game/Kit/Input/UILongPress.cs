using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Repeats what a button does for as long as it is held. What only answers to a rest hears no click when it is let go.
/// </summary>
public class UILongPress : Component, IPressHandler
{
    [Authored("Runs at once when it is pressed, too.")]
    public bool sendEventOnPress = true;

    [Authored("Seconds until it begins to repeat.")]
    public float duration = 0.7f;

    [Authored("Seconds from one repeat to the next.")]
    public float interval = 0.1f;

    [Authored("Takes the seconds for which it has been held.")]
    public EventList onPressedEvent = new();

    private double startTime;
    private double prevTime;
    private bool firstInterval;
    private bool press;

    public void OnPress(bool isPressed)
    {
        press = isPressed;
        if (!isPressed)
        {
            return;
        }

        startTime = FrameClock.Time;
        firstInterval = true;
        if (sendEventOnPress)
        {
            PressedEvent(0);
        }
    }

    public void StopPress() => press = false;

    protected override void OnDisabled() => press = false;

    protected override void OnUpdate()
    {
        var elapsed = FrameClock.Time - startTime;
        if (!press || elapsed <= duration)
        {
            return;
        }

        if (firstInterval)
        {
            firstInterval = false;
            prevTime = FrameClock.Time;
        }
        else if (FrameClock.Time - prevTime > interval)
        {
            // Not the time that it is now, or each late frame would slow the rhythm down.
            prevTime += interval;
        }
        else
        {
            return;
        }

        PressedEvent((float)elapsed);
    }

    private void PressedEvent(float pressedTime)
    {
        if (!sendEventOnPress && !onPressedEvent.IsEmpty)
        {
            WidgetEvents.SpendClick(Object);
        }

        onPressedEvent.Invoke(this, pressedTime);
        Object.SendMessage("OnLongPressInterval", pressedTime);
    }
}
