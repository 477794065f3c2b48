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

    /// <summary>All boxes at a point, nearest first, on the layers of a mask.</summary>
    public static void BoxesAt(Vector2 point, List<TouchArea> found, int layers = ~0) => Collect<TouchBox>(point, found, layers);

    /// <summary>The nearest box at a point, or null.</summary>
    public static TouchBox? BoxAt(Vector2 point, int layers = ~0)
    {
        TouchBox? nearest = null;
        foreach (var area in TouchArea.All)
            if (area is TouchBox box && IsHit(box, point, layers) && (nearest is null || box.Object.WorldZ < nearest.Object.WorldZ)) nearest = box;
        return nearest;
    }

    private static void Collect<T>(Vector2 point, List<TouchArea> found, int layers) where T : TouchArea
    {
        found.Clear();
        foreach (var area in TouchArea.All)
            if (area is T && IsHit(area, point, layers)) found.Add(area);
        if (found.Count > 1) found.Sort(Nearest);
    }

    private static bool IsHit(TouchArea area, Vector2 point, int layers) => (layers & 1 << area.Object.Layer) != 0 && area.Contains(point);
}
