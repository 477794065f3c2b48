using System.Numerics;
using Marrowby;
using Marrowby.Engine;

namespace Quorrel;

/// <summary>
/// Keeps the place of a walker on a path, point by point. A walk ends at the last point; a looped path goes on
/// with the first.
/// </summary>
public class PathTracer
{
    private bool enabled = true;
    private Path2D path = new();
    private int pathIndex;
    private SceneObject? baseObject;

    /// <summary>False on an empty path too. Setting it only switches the tracer itself.</summary>
    public bool IsEnabled
    {
        get => enabled && PathCount > 0;
        set => enabled = value;
    }

    public int PathCount => path.Count;

    public int CurrentIndex => pathIndex;

    /// <summary>True where a walk ends, and for a tracer that can't walk.</summary>
    public bool IsEndPoint => !IsEnabled || (!path.Loop && pathIndex >= PathCount - 1);

    /// <summary>The current point in the world.</summary>
    public Vector2 Point
    {
        get
        {
            if (!IsEnabled)
            {
                Debug.LogError("Error: PathTracer is disabled.");
            }

            return PathCount == 0 ? Vector2.Zero : GetPoint(pathIndex);
        }
    }

    /// <summary>Begins a walk on a copy of the path, whose points are local to <paramref name="baseObj"/> if there is one.</summary>
    public void SetPath(SceneObject? baseObj, Path2D path)
    {
        this.path = new Path2D(path);
        pathIndex = 0;
        baseObject = baseObj;
    }

    public Vector2 GetPoint(int index) => baseObject.IsAlive() ? baseObject.ToWorld(path[index]) : path[index];

    public void Next()
    {
        if (!IsEnabled)
        {
            return;
        }

        pathIndex++;
        if (pathIndex >= PathCount)
        {
            pathIndex = path.Loop ? 0 : PathCount - 1;
        }
    }

    public void Reset() => pathIndex = 0;

    /// <summary>Turns the path around; the index stays and so names the mirrored point.</summary>
    public void Reverse() => path.Reverse();

    /// <summary>Keeps the path, because the position is still read after a stop. The next walk sets a new path.</summary>
    public void Clear()
    {
    }
}
