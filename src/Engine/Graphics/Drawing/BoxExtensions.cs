using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

public static class BoxExtensions
{
    /// <summary>The upright rectangle around the moved and turned one.</summary>
    public static Box Moved(this in Box box, in Matrix3x2 by)
    {
        var center = Vector2.Transform(box.Center, by);
        float halfWidth = box.Width / 2, halfHeight = box.Height / 2;
        var x = MathF.Abs(by.M11) * halfWidth + MathF.Abs(by.M21) * halfHeight;
        var y = MathF.Abs(by.M12) * halfWidth + MathF.Abs(by.M22) * halfHeight;
        return new Box(center.X - x, center.Y - y, center.X + x, center.Y + y);
    }

    /// <summary>From the first to the last pixel of a rectangle.</summary>
    public static Box ToBox(this Rectangle place) => new(place.Left, place.Top, place.Right - 1, place.Bottom - 1);
}
