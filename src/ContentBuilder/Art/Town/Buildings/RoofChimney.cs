/*
 * Paints the chimney of a roof and tells where its mouth is, from the ridge and slope worked out
 * in the RoofShape constructor. Both roof forms call Chimney last, over the finished tiles.
 */
namespace Marrowby.ContentBuilder.Town;

internal sealed partial class RoofShape
{
    /// <summary>
    /// Height 28 is the top of the collar in Chimney, 22 + 6 above the ridge; keep them equal. Null
    /// without a chimney.
    /// </summary>
    public SKPoint? ChimneyTop => roof.Chimney is { } part ? P(a0 + (a1 - a0) * part, middle + 0.2f, ridge + 28) : null;

    /// <summary>A square stack of bricks near the ridge; its foot follows the slope, so it grows out of the tiles.</summary>
    void Chimney(Art art)
    {
        if (roof.Chimney is not { } part)
        {
            return;
        }

        const float half = 0.16f, collar = half * 1.36f;
        // Across the ridge the stack covers 0.04 to 0.36 from the middle, so it stands wholly on
        // the front slope.
        float a = a0 + (a1 - a0) * part, b = middle + 0.2f, top = ridge + 22;
        var (x, y) = ridgeAlongX ? (a, b) : (b, a);
        float Slope(float dx, float dy) => Over(ridgeAlongX ? y + dy : x + dx) + 1;
        SKPoint Foot(float dx, float dy) => Iso.At(x + dx, y + dy, Slope(dx, dy));
        // Corners of a level square: left, front, right, back.
        SKPoint[] Square(float r, float z) => [Iso.At(x - r, y + r, z), Iso.At(x + r, y + r, z), Iso.At(x + r, y - r, z), Iso.At(x - r, y - r, z)];

        art.Line(Shape.Lines(false, Foot(-half, half), Foot(half, half), Foot(half, -half)).Moved(3, 2), Palette.Shadow.Alpha(0.35f), 6, 1.5f);
        SKPoint[] stack = Square(half, top), under = Square(collar, top - 3), upper = Square(collar, top + 6);
        foreach (var side in new[] { Side.Left, Side.Right })
        {
            var (dx, dy, corner) = side == Side.Left ? (-half, half, 0) : (half, -half, 2);
            // A facade has a level foot, so it starts at the lower corner and the clip below cuts
            // it along the slope.
            var low = Math.Min(Slope(half, half), Slope(dx, dy));
            var wall = new Facade(side, Iso.At(x + Math.Min(dx, half), y + half, low), 2 * half * Iso.HalfWidth, top - low);
            using (art.In(Shape.Lines(true, Foot(half, half), Foot(dx, dy), stack[corner], stack[1])))
            using (art.In(wall.Plane()))
            {
                art.Fill(wall.Outline(), wall.Lit(Palette.Brick)[-0.3f]);
                WallArt.Bricks(art, wall, wall.Lit(Palette.Brick), 1);
            }

            art.Fill(Shape.Poly(1, [under[1], under[corner], upper[corner], upper[1]]), wall.Lit(Palette.Stone)[0]);
        }

        art.Fill(Shape.Poly(1, upper), Palette.Stone[0.6f]);
        art.Fill(Shape.Poly(1, Square(half * 0.7f, top + 6)), Hue.Shade(Palette.Stone.Deep, 1.3f));
    }
}
