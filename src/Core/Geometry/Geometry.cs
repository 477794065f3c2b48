using System.Numerics;

namespace Quorrel;

/// <summary>Anything straight that knows its point nearest to another point.</summary>
public interface LineBase<T>
{
    T Origin { get; }

    T Direction { get; }

    T GetNearestPoint(T point);
}

public static class Geometry
{
    public static Vector2 GetNearestPoint<TLine>(TLine line, Vector2 point)
        where TLine : LineBase<Vector2> => line.GetNearestPoint(point);

    internal static Vector2 DirectionOf(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector2(cos, sin);
    }

    /// <summary>Radians from the positive x axis; 0 for a vector too short to have a direction.</summary>
    internal static float AngleOf(Vector2 direction) =>
        direction.Length() < 0.001f ? 0 : MathF.Atan2(direction.Y, direction.X);
}
