using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Keeps what floats beside a thing readable.</summary>
public static class WindowEdge
{
    /// <summary>Room left at the edge.</summary>
    private const float margin = 8;

    /// <summary>Moves a bubble that has just taken its place inwards by what would stick out of the window.</summary>
    public static void KeepInside(Component bubble)
    {
        if (Widget.BoundsOf(bubble.Object) is not { } box)
        {
            return;
        }

        var unit = WidgetRoot.PixelsPerUnit;
        var low = UIManager.WorldToScreenPoint(new Vector3(box.Left, box.Bottom, 0)) / unit;
        var high = UIManager.WorldToScreenPoint(new Vector3(box.Right, box.Top, 0)) / unit;
        var camera = UIManager.Instance.Camera;
        bubble.Object.LocalPosition += new Vector3(Inwards(low.X, high.X, camera.PixelWidth / unit), Inwards(low.Y, high.Y, camera.PixelHeight / unit), 0);
    }

    private static float Inwards(float from, float to, float length) => MathF.Max(0, margin - from) - MathF.Max(0, to + margin - length);
}
