/*
 * Keeps the corners of all paths in one list and cuts it up by the counts, which Range adds up to
 * find a path's start. An empty count list means that all corners form one path, and edits write
 * that count down first. Holds tests the bounds, then counts crossed edges over all paths
 * together. The bounds are measured on demand, and whatever changes the corners must reset
 * isMeasured.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>Any outline that can be touched. It may consist of several paths; where two overlap there is a hole.</summary>
public sealed class PolygonShape : TouchShape
{
    [Authored("The corners of all paths, one path after the other.")] private List<Vector2> points = [];
    /// <summary>
    /// When given, they must add up to the number of points, or Range points at wrong corners.
    /// </summary>
    [Authored("Number of corners of each path; empty: they are one path.")] private List<int> counts = [];

    private Box bounds;
    private bool isMeasured;

    public int PathCount
    {
        get => counts.Count == 0 ? points.Count > 0 ? 1 : 0 : counts.Count;
        set
        {
            while (PathCount > value)
            {
                SetPath(PathCount - 1, []);
            }

            // The unwritten single path needs its count before empty paths are added behind it.
            if (value > 0 && counts.Count == 0)
            {
                counts.Add(points.Count);
            }

            while (counts.Count < value)
            {
                counts.Add(0);
            }
        }
    }

    /// <summary>The corners of one path, as a copy.</summary>
    public Vector2[] GetPath(int index)
    {
        if (index < 0 || index >= PathCount)
        {
            throw new ArgumentOutOfRangeException(nameof(index));
        }

        var (start, count) = Range(index);
        return points.GetRange(start, count).ToArray();
    }

    /// <summary>Replaces a path; an empty one is taken out.</summary>
    public void SetPath(int index, ReadOnlySpan<Vector2> corners)
    {
        if (index < 0 || index > PathCount)
        {
            throw new ArgumentOutOfRangeException(nameof(index));
        }

        isMeasured = false;
        // Without this, replacing path 0 would put the new corners before the old ones, which
        // would then belong to no path.
        if (counts.Count == 0 && points.Count > 0)
        {
            counts.Add(points.Count);
        }

        // The zero count makes Range return the end of the list: with counts 4 and 3, path 2
        // starts at 7.
        if (index == counts.Count)
        {
            counts.Add(0);
        }

        var (start, count) = Range(index);
        points.RemoveRange(start, count);
        points.InsertRange(start, corners.ToArray());
        if (corners.Length == 0)
        {
            counts.RemoveAt(index);
        }
        else
        {
            counts[index] = corners.Length;
        }
    }

    /// <summary>Takes over the outline of another one.</summary>
    public void CopyFrom(PolygonShape other)
    {
        points = [.. other.points];
        counts = [.. other.counts];
        Offset = other.Offset;
        isMeasured = false;
    }

    private (int Start, int Count) Range(int index)
    {
        if (counts.Count == 0)
        {
            return (0, points.Count);
        }

        var start = 0;
        for (var i = 0; i < index; i++)
        {
            start += counts[i];
        }

        return (start, counts[index]);
    }

    public override Box LocalBounds
    {
        get
        {
            if (!isMeasured)
            {
                bounds = Around(points, default, 0);
                isMeasured = true;
            }

            // Offset is added on reading, so moving the shape needs no new measuring.
            return new Box(bounds.Left + Offset.X, bounds.Bottom + Offset.Y, bounds.Right + Offset.X, bounds.Top + Offset.Y);
        }
    }

    protected override bool Holds(Vector2 local)
    {
        if (!LocalBounds.Contains(local))
        {
            return false;
        }

        local -= Offset;
        var isInside = false;
        for (var path = 0; path < PathCount; path++)
        {
            var (start, count) = Range(path);
            // j starts at the last corner and trails i, which includes the closing edge.
            for (int i = start, j = start + count - 1; i < start + count; j = i++)
            {
                var (a, b) = (points[i], points[j]);
                // Counts edges to the right of the point. Level edges fail the first test, so the
                // division is never by zero. Inside a square within a square, two crossings switch
                // isInside back to false: a hole.
                if (a.Y > local.Y != b.Y > local.Y && local.X < (b.X - a.X) * (local.Y - a.Y) / (b.Y - a.Y) + a.X)
                {
                    isInside = !isInside;
                }
            }
        }

        return isInside;
    }

    internal static Box Around(List<Vector2> points, Vector2 offset, float reach)
    {
        if (points.Count == 0)
        {
            return new Box(offset.X, offset.Y, offset.X, offset.Y);
        }

        // Starting from a corner, not from zero, keeps the origin out of the box.
        Vector2 low = points[0], high = points[0];
        foreach (var point in points)
        {
            low = Vector2.Min(low, point);
            high = Vector2.Max(high, point);
        }

        low += offset - new Vector2(reach);
        high += offset + new Vector2(reach);
        return new Box(low.X, low.Y, high.X, high.Y);
    }
}
