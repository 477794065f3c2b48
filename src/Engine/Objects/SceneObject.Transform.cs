using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Placement: y points up, x to the right, a larger z lies further from the camera. Angles are degrees, counter-clockwise,
/// around z; negative scales mirror. World values are worked out when asked for, and only after a change.
/// </summary>
public sealed partial class SceneObject
{
    private Vector3 localPosition;
    private Vector3 localScale = Vector3.One;
    private float localRotation;
    private Matrix3x2 world;
    private Vector3 worldScale;
    private float worldRotation, worldZ;
    private bool stale = true;

    /// <summary>Rises whenever the world placement may have changed; drawables compare it to keep their corners.</summary>
    public int PlacementVersion { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
            {
                return;
            }

            localPosition = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
            {
                return;
            }

            localScale = value;
            Invalidate();
        }
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
            {
                return;
            }

            localRotation = value;
            Invalidate();
        }
    }

    public Vector3 Position
    {
        get
        {
            Renew();
            return new Vector3(world.M31, world.M32, worldZ);
        }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public float Rotation
    {
        get
        {
            Renew();
            return worldRotation;
        }
        set
        {
            if (Parent is null)
            {
                LocalRotation = value;
            }
            else
            {
                LocalRotation = (value - Parent.Rotation) * Handedness(Parent.Scale);
            }
        }
    }

    /// <summary>The product of all scales down to here; keeps its signs, so a mirrored object can be told.</summary>
    public Vector3 Scale
    {
        get
        {
            Renew();
            return worldScale;
        }
        set => LocalScale = Parent is null ? value : Divide(value, Parent.Scale);
    }

    /// <summary>From local to world, without depth.</summary>
    public ref readonly Matrix3x2 WorldMatrix
    {
        get
        {
            Renew();
            return ref world;
        }
    }

    public float WorldZ
    {
        get
        {
            Renew();
            return worldZ;
        }
    }

    public Vector3 ToWorld(Vector3 local)
    {
        Renew();
        var flat = Vector2.Transform(new Vector2(local.X, local.Y), world);
        return new Vector3(flat, worldZ + local.Z * worldScale.Z);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Renew();
        if (!Matrix3x2.Invert(this.world, out var back))
        {
            return Vector3.Zero;
        }

        var flat = Vector2.Transform(new Vector2(world.X, world.Y), back);
        return new Vector3(flat, worldScale.Z == 0 ? 0 : (world.Z - worldZ) / worldScale.Z);
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, WorldMatrix);

    /// <summary>Turns the node so that its right side looks at a point of the world.</summary>
    public void LookAt(Vector2 point)
    {
        var here = Position;
        Rotation = MathF.Atan2(point.Y - here.Y, point.X - here.X) * (180 / MathF.PI);
    }

    /// <summary>Back to the parent's own place, turn and size.</summary>
    public void ResetPlacement()
    {
        LocalPosition = Vector3.Zero;
        LocalRotation = 0;
        LocalScale = Vector3.One;
    }

    private (Vector3 Position, float Rotation, Vector3 Scale) WorldPlacement
    {
        get => (Position, Rotation, Scale);
        set => (Position, Rotation, Scale) = value;
    }

    /// <summary>A stale node has only stale nodes below it, so the walk stops at the first one.</summary>
    private void Invalidate()
    {
        if (stale)
        {
            return;
        }

        stale = true;
        PlacementVersion++;
        for (var i = 0; i < childCount; i++)
        {
            children[i].Invalidate();
        }
    }

    private void Renew()
    {
        if (!stale)
        {
            return;
        }

        var (sin, cos) = localRotation == 0 ? (0f, 1f) : MathF.SinCos(localRotation * (MathF.PI / 180));
        var local = new Matrix3x2(
            localScale.X * cos, localScale.X * sin,
            -localScale.Y * sin, localScale.Y * cos,
            localPosition.X, localPosition.Y);
        if (Parent is null)
        {
            world = local;
            worldScale = localScale;
            worldRotation = localRotation;
            worldZ = localPosition.Z;
        }
        else
        {
            Parent.Renew();
            world = local * Parent.world;
            worldScale = localScale * Parent.worldScale;
            worldRotation = Parent.worldRotation + localRotation * Handedness(Parent.worldScale);
            worldZ = Parent.worldZ + localPosition.Z * Parent.worldScale.Z;
        }

        stale = false;
    }

    private static float Handedness(Vector3 scale) => scale.X * scale.Y < 0 ? -1 : 1;

    private static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? a.X : a.X / b.X, b.Y == 0 ? a.Y : a.Y / b.Y, b.Z == 0 ? a.Z : a.Z / b.Z);
}
