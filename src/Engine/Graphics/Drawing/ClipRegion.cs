using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// A rectangle of the world outside of which nothing shows. <see cref="Range"/> holds its centre and half its size,
/// <see cref="Args"/> how many times the soft edge fits into half the size, and a factor that brings distances in the world
/// into the units of the half size.
/// </summary>
public readonly record struct ClipRegion(Vector4 Range, Vector4 Args)
{
    /// <summary>An edge this steep looks cut.</summary>
    private const float Hard = 1000;

    public static readonly ClipRegion None;

    public bool IsNone => Args == default;

    /// <summary>The rectangle of the world that is seen, soft edges included. Not for <see cref="None"/>.</summary>
    internal Box Bounds
    {
        get
        {
            var half = new Vector2(Range.Z, Range.W) / Args.Z;
            return new Box(Range.X - half.X, Range.Y - half.Y, Range.X + half.X, Range.Y + half.Y);
        }
    }

    /// <summary>Clips to a rectangle with an edge of the given width that fades, all in units of the world.</summary>
    public static ClipRegion To(in Box box, Vector2 softness = default)
    {
        var half = new Vector2(MathF.Max(box.Width, 0) / 2, MathF.Max(box.Height, 0) / 2);
        return new ClipRegion(new Vector4(box.Center, half.X, half.Y),
            new Vector4(softness.X > 0 ? half.X / softness.X : Hard, softness.Y > 0 ? half.Y / softness.Y : Hard, 1, 0));
    }
}
