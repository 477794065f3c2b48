using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Moves an object in the plane towards a target, a step a call; the depth stays as it is. The owner calls
/// <see cref="BeforeUpdate"/>, then <see cref="Update"/> every frame. A new mover has arrived.
/// </summary>
public abstract class Move2DBase
{
    private const float arrivalRadius = 0.5f;

    protected Vector2 target;
    protected Vector2 velocity;
    protected float speedScale = 1;
    private readonly Mode mode;
    private readonly SceneObject cachedTransform;

    protected Move2DBase(SceneObject transform, Mode mode)
    {
        cachedTransform = transform;
        this.mode = mode;
        SetTarget(Position);
    }

    public enum Mode
    {
        World = 0,
        Local = 1,
    }

    public Vector2 Position
    {
        get
        {
            var position = mode == Mode.World ? cachedTransform.Position : cachedTransform.LocalPosition;
            return new Vector2(position.X, position.Y);
        }

        set
        {
            if (mode == Mode.World)
            {
                cachedTransform.Position = new Vector3(value, cachedTransform.Position.Z);
            }
            else
            {
                cachedTransform.LocalPosition = new Vector3(value, cachedTransform.LocalPosition.Z);
            }
        }
    }

    /// <summary>How far the last step went.</summary>
    public Vector2 Velocity => velocity;

    public Vector2 Target => target;

    public float SpeedScale
    {
        get => speedScale;
        set => speedScale = value;
    }

    public bool IsArrivedTarget => IsNear(target - Position);

    public virtual void SetTarget(Vector2 target)
    {
        this.target = target;
        velocity = Vector2.Zero;
    }

    public virtual void BeforeUpdate() => velocity = Vector2.Zero;

    public abstract void Update();

    protected static bool IsNear(Vector2 way) => way.LengthSquared() < arrivalRadius * arrivalRadius;
}
