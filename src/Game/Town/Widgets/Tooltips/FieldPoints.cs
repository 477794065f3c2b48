using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Ties things of the interface to things on the field, which another camera sees.</summary>
public static class FieldPoints
{
    /// <summary>The point of the interface under which a point of the field is seen.</summary>
    public static Vector3 ToInterface(Vector3 fieldPoint) => new(WidgetRoot.ScreenToWorld(ToScreen(fieldPoint)), 0);

    public static bool IsInSight(Vector3 fieldPoint)
    {
        var (place, window) = (ToScreen(fieldPoint), FingerTable.ScreenSize);
        return place is { X: > 0, Y: > 0 } && place.X < window.Width && place.Y < window.Height;
    }

    private static Vector2 ToScreen(Vector3 fieldPoint) => IngameCamera.Instance.Camera.WorldToScreen(new Vector2(fieldPoint.X, fieldPoint.Y));
}
