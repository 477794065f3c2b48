using System.Collections;
using System.Numerics;

namespace Quorrel;

/// <summary>Points in walking order. A looped path leads from the last one back to the first.</summary>
public class Path2D : IEnumerable<Vector2>
{
    private readonly List<Vector2> path;
    private readonly bool loop;

    public Path2D()
    {
        path = [];
    }

    public Path2D(Path2D source)
        : this(source.path, source.loop)
    {
    }

    public Path2D(IEnumerable<Vector2> points, bool loop)
    {
        path = new List<Vector2>(points);
        this.loop = loop;
    }

    public Path2D(Vector2 start, Vector2 end)
    {
        path = [start, end];
    }

    public bool Loop => loop;

    public int Count => path.Count;

    public Vector2 this[int index]
    {
        get => path[index];
        set => path[index] = value;
    }

    public List<Vector2> ToList() => new(path);

    public Vector2[] ToArray() => path.ToArray();

    /// <summary>Points that are appended during the walk belong to it.</summary>
    public IEnumerator<Vector2> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
        {
            yield return path[i];
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Add(Vector2 point) => path.Add(point);

    public void Clear() => path.Clear();

    public void AddRange(IEnumerable<Vector2> points) => path.AddRange(points);

    public void Reverse() => path.Reverse();

    /// <summary>The first one of equally near points. The path must have a point.</summary>
    public int FindNearestIndex(Vector2 pos)
    {
        var nearest = 0;
        var best = Vector2.DistanceSquared(path[0], pos);
        for (var i = 1; i < path.Count; i++)
        {
            var distance = Vector2.DistanceSquared(path[i], pos);
            if (distance < best)
            {
                best = distance;
                nearest = i;
            }
        }

        return nearest;
    }

    /// <inheritdoc cref="FindNearestIndex"/>
    public Vector2 FindNearestPoint(Vector2 pos) => path[FindNearestIndex(pos)];

    public Path2D SubPath(int start) => SubPath(start, -1);

    /// <summary>The points from start to end, both included, as a path without loop. An end below 0 means the last one.</summary>
    public Path2D SubPath(int start, int end)
    {
        if (end < 0)
        {
            end = path.Count - 1;
        }

        return start > end ? new Path2D() : new Path2D(path.GetRange(start, end - start + 1), false);
    }
}
