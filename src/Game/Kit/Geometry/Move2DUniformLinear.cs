/*
 * Each step is speed times scale times frame time, straight towards the target.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Moves at constant speed, in units a second, and lands exactly on the target.</summary>
public class Move2DUniformLinear(SceneObject transform, float speed, Move2DBase.Mode mode) : Move2DBase(transform, mode)
{
    private readonly float speed = speed;

    public float Speed => speedScale * speed;

    public override void Update()
    {
        var step = Speed * FrameClock.Delta;
        var position = Position;
        var way = target - position;
        // With a step of 1.2 and 1 left, it goes to the target instead of past it.
        if (way.LengthSquared() < step * step)
        {
            velocity = way;
            Position = target;
        }
        else if (!IsNear(way))
        {
            // The way is at least 0.5 long here, so its length can't be zero.
            velocity = way / way.Length() * step;
            Position = position + velocity;
        }
    }
}
