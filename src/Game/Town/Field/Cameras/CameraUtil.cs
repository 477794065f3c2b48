using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

public static class CameraUtil
{
    /// <summary>A hair's breadth more than the view, so that no edge of the field shows.</summary>
    private const float slack = 1.001f;

    /// <summary>Half the width and half the height of what the camera sees.</summary>
    public static Vector2 ViewSize(Camera camera) => new(camera.OrthographicSize * camera.Aspect, camera.OrthographicSize);

    /// <summary>
    /// The nearest place at which the whole view lies in the bounds. Where they are narrower than the view it is one of the
    /// two ends.
    /// </summary>
    public static Vector3 AdjustInBounds(Vector3 idealPos, Vector2 viewSize, Bounds bounds)
    {
        var (min, max, margin) = (bounds.Min, bounds.Max, viewSize * slack);
        return new Vector3(
            Clamp(idealPos.X, min.X + margin.X, max.X - margin.X),
            Clamp(idealPos.Y, min.Y + margin.Y, max.Y - margin.Y),
            Clamp(idealPos.Z, min.Z, max.Z));
    }

    private static float Clamp(float value, float low, float high) => value < low ? low : value > high ? high : value;
}
