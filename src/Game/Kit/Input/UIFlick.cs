/*
 * Adds up the drag steps from press to release, then divides the length of their sum by the time
 * held. Above the threshold, delegateObject is told the direction.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells of a fast swipe over its object: left or right.</summary>
public class UIFlick : Component, IPressHandler, IDragHandler
{
    [Authored("Pixels a second from which on it is a flick.")]
    public float threshold = 400;

    [Authored("Gets the message \"OnFlick\" with the direction.", Optional = true)]
    public SceneObject? delegateObject;

    private double startTime;
    private Vector2 delta;

    public enum Direction
    {
        Left = 0,
        Right = 1,
    }

    public void OnPress(bool isPressed)
    {
        if (isPressed)
        {
            startTime = FrameClock.Time;
            delta = Vector2.Zero;
            return;
        }

        // Net distance, so going there and back cancels out. 300 pixels in 0.5 seconds make 600,
        // above the default 400.
        var speed = delta.Length() / (float)(FrameClock.Time - startTime);
        if (speed > threshold && delegateObject.IsAlive())
        {
            delegateObject.SendMessage("OnFlick", delta.X < 0 ? Direction.Left : Direction.Right);
        }
    }

    public void OnDrag(Vector2 delta) => this.delta += delta;
}
