using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Ties things of the interface to things on the field, which another camera sees.</summary>
public static class FieldPoints
{
    /// <summary>The point of the interface under which a point of the field is seen.</summary>
    public static Vector3 ToInterface(Vector3 fieldPoint)
    {
        var screen = IngameCamera.Instance.Camera.WorldToScreen(new Vector2(fieldPoint.X, fieldPoint.Y));
        return new Vector3(WidgetRoot.ScreenToWorld(screen), 0);
    }
}
