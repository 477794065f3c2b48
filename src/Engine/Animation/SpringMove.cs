using System.Numerics;

namespace Marrowby.Engine;

/// <summary>The step of a spring: covers a fixed part of what is left in a given time, whatever the frame rate.</summary>
public static class Spring
{
    /// <summary>The part of the remaining way that a spring of this strength covers in some seconds, 0 to 1.</summary>
    public static float Part(float strength, float seconds) => 1 - MathF.Exp(-Math.Clamp(seconds, 0, 1) * strength);

    public static float Step(float from, float to, float strength, float seconds) => from + (to - from) * Part(strength, seconds);
    public static Vector2 Step(Vector2 from, Vector2 to, float strength, float seconds) => Vector2.Lerp(from, to, Part(strength, seconds));
    public static Vector3 Step(Vector3 from, Vector3 to, float strength, float seconds) => Vector3.Lerp(from, to, Part(strength, seconds));
}

/// <summary>Draws its object to a point of the parent's space, fast at first and gently at the end. Goes by real time.</summary>
public sealed class SpringMove : Component
{
    [Authored("Where it goes, in the parent's space.")] private Vector3 target;
    [Authored("How strongly it is drawn.")] private float strength = 10;

    public Vector3 Target
    {
        get => target;
        set => target = value;
    }

    public float Strength
    {
        get => strength;
        set => strength = value;
    }

    /// <summary>Called when it has arrived.</summary>
    public Action? Finished { get; set; }

    /// <summary>Sets an object on its way; one that is already moving changes its aim.</summary>
    public static SpringMove Begin(SceneObject mover, Vector3 target, float strength = 15)
    {
        var move = mover.NeedComponent<SpringMove>();
        (move.target, move.strength, move.Enabled) = (target, strength, true);
        return move;
    }

    protected internal override void OnUpdate()
    {
        var next = Spring.Step(Object.LocalPosition, target, strength, Math.Min(FrameClock.RealDelta, FrameClock.LongestDelta));
        var hasArrived = Vector3.DistanceSquared(next, target) < 0.01f;
        Object.LocalPosition = hasArrived ? target : next;
        if (!hasArrived)
        {
            return;
        }

        Enabled = false;
        Finished?.Invoke();
    }
}
