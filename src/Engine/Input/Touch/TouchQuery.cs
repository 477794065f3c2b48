using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// What lies at a point of the world. Every camera that picks is orthographic and looks along z, so a ray is a point.
/// Answers go into lists of the caller's, and count what was moved or switched a moment ago.
/// </summary>
public static class TouchQuery
{
    private static readonly Comparison<TouchArea> Nearest = static (a, b) => a.Object.WorldZ.CompareTo(b.Object.WorldZ);

    /// <summary>All flat shapes at a point, nearest first, on the layers of a mask.</summary>
    public static void ShapesAt(Vector2 point, List<TouchArea> found, int layers = ~0) => Collect<TouchShape>(point, found, layers);

    /// <summary>All boxes at a point or within a distance of it, nearest to the camera first, on the layers of a mask.</summary>
    public static void BoxesAt(Vector2 point, List<TouchArea> found, int layers = ~0, float reach = 0) => Collect<TouchBox>(point, found, layers, reach);

    /// <summary>The nearest box at a point, or null.</summary>
    public static TouchBox? BoxAt(Vector2 point, int layers = ~0)
    {
        TouchBox? nearest = null;
        foreach (var area in TouchArea.All)
        {
            if (area is TouchBox box && IsHit(box, point, layers) && (nearest is null || box.Object.WorldZ < nearest.Object.WorldZ))
            {
                nearest = box;
            }
        }

        return nearest;
    }

    private static void Collect<T>(Vector2 point, List<TouchArea> found, int layers, float reach = 0) where T : TouchArea
    {
        found.Clear();
        foreach (var area in TouchArea.All)
        {
            if (area is T && (IsHit(area, point, layers) || reach > 0 && IsNear(area, point, layers, reach)))
            {
                found.Add(area);
            }
        }

        if (found.Count > 1)
        {
            found.Sort(Nearest);
        }
    }

    private static bool IsHit(TouchArea area, Vector2 point, int layers) => (layers & 1 << area.Object.Layer) != 0 && area.Contains(point);

    private static bool IsNear(TouchArea area, Vector2 point, int layers, float reach)
    {
        var box = area.Bounds;
        if ((layers & 1 << area.Object.Layer) == 0 || box.Width <= 0 || box.Height <= 0)
        {
            return false;
        }

        var nearest = new Vector2(Math.Clamp(point.X, box.Left, box.Right), Math.Clamp(point.Y, box.Bottom, box.Top));
        return Vector2.DistanceSquared(point, nearest) <= reach * reach;
    }
}
