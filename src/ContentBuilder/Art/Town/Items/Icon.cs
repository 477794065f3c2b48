/*
 * Fits a drawing callback into a square of 96 units and offers small painted pieces for such
 * callbacks to build with. Draw runs the callback twice, once to measure how far it reaches and
 * once to paint it moved and scaled. The pieces paint straight onto the Art they are given, in box
 * coordinates with y growing downwards. Later strokes cover earlier ones, so the order of
 * statements is the order of layers.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Item icons are painted in a box of 96 x 96. This part holds the pieces that many icons share.</summary>
public static partial class Icon
{
    public const float Size = 96;

    /// <summary>Draws an icon in its box; a drawing that reaches past the edge is moved, and if need be shrunk, into it.</summary>
    public static Picture Draw(Action<Art> icon)
    {
        const int seed = 5;
        const float line = 2.4f, free = Size - 2 * line - 1;
        // This pass only measures. Its area starts half a box above and left of the icon, so
        // strokes at negative coordinates count too. The callback must paint the same on both
        // runs, and sharing one seed keeps shapes that use art.Dice alike.
        var drawn = Picture.Draw(new(-Size / 2, -Size / 2, Size * 1.5f, Size * 1.5f), icon, 0, seed).Bounds;
        float scale = Math.Min(1, free / Math.Max(drawn.Width, drawn.Height)), low = line + 0.5f;
        // Gives the shift for one axis, 0 if the scaled drawing already lies between 2.9 and 93.1.
        // A drawing from -10 to 90 is 100 wide, so scale is 90.2 / 100 = 0.902; its left edge
        // lands on -9.02, the shift is 11.92, and the edges end up on 2.9 and 93.1.
        float Into(float from, float to) => Math.Max(low - from * scale, Math.Min(0, Size - low - to * scale));
        return Picture.Draw(new(0, 0, Size, Size), art =>
        {
            using (art.At(Into(drawn.Left, drawn.Right), Into(drawn.Top, drawn.Bottom), scale))
            {
                icon(art);
            }
        }, line, seed);
    }

    /// <summary>A fruit's green cap of pointed leaves.</summary>
    static void Calyx(Art art, float x, float y, float size, int leaves = 5)
    {
        // The leaves hang in a fan below (x, y): five stand at 18, 54, 90, 126 and 162 degrees. At
        // least two are needed, since a single one would make the angle 0 / 0.
        for (var i = 0; i < leaves; i++)
        {
            art.Solid(Shape.Leaf(x, y, size, size * 0.42f, 18 + i * 144f / (leaves - 1)), Palette.Leaf, 0.6f, 0.9f);
        }

        art.Line(Shape.Curve(x, y, x + 1, y - size * 0.35f, x + 4, y - size * 0.6f), Palette.Leaf[-0.9f], 4);
        art.Line(Shape.Curve(x - 0.6f, y - 1, x + 0.4f, y - size * 0.35f, x + 3.4f, y - size * 0.6f), Palette.Leaf[0.1f], 1.8f);
    }

    static void Sprig(Art art, float x, float y, float length, float width, float turn, Ramp? ramp = null)
    {
        var leaf = ramp ?? Palette.Leaf;
        art.Solid(Shape.Leaf(x, y, length, width, turn), leaf, 0.8f);
        var (dx, dy) = (MathF.Cos(turn * MathF.PI / 180), MathF.Sin(turn * MathF.PI / 180));
        art.Line(Shape.Lines(false, new(x + dx * 3, y + dy * 3), new(x + dx * length * 0.8f, y + dy * length * 0.8f)), leaf[0.6f].Alpha(0.8f), 1.4f);
    }

    /// <summary>
    /// Paints one curve through the x, y pairs twice, 5 wide and then 2.8 wide, so that 1.1 units
    /// of the first tone remain as a rim on either side.
    /// </summary>
    static void Stem(Art art, params ReadOnlySpan<float> xy)
    {
        var line = Shape.Curve(xy);
        art.Line(line, Palette.Wood[-1], 5);
        art.Line(line, Palette.Wood[0], 2.8f);
    }

    /// <summary>A tool's wooden shaft.</summary>
    static void Shaft(Art art, float x0, float y0, float x1, float y1, float width = 9)
    {
        var line = Shape.Lines(false, new(x0, y0), new(x1, y1));
        art.Line(line, Palette.Wood[-0.9f], width + 1.5f);
        art.Line(line, Palette.Wood[-0.2f], width - 0.5f);
        art.Line(line.Moved(-width * 0.16f, -width * 0.16f), Palette.Wood[0.3f], width * 0.45f);
    }

    static void Steam(Art art, float x, float y) =>
        art.Line(Shape.Curve(x, y, x - 2.5f, y - 6, x, y - 12, x + 2.5f, y - 17, x + 0.5f, y - 23), Palette.White[0], 4);

    /// <summary>A glass jar with a cloth lid; what is in it gives the colour.</summary>
    static void Jar(Art art, Ramp inside, Ramp lid, Action label)
    {
        var glass = Shape.Smooth(24, 38, 20, 50, 20, 74, 28, 85, 48, 87, 68, 85, 76, 74, 76, 50, 72, 38, 48, 35);
        art.Solid(glass, inside);
        art.Solid(Shape.Box(27, 52, 69, 76, 5), Palette.Cream, 0.4f);
        // The callback paints in box coordinates over the cream label, which spans 27 to 69 across
        // and 52 to 76 down; nothing here clips it to that.
        label();
        art.Solid(Shape.Smooth(22, 33, 28, 19, 48, 15, 68, 19, 74, 33, 80, 40, 68, 39, 58, 42, 48, 39, 38, 42, 28, 39, 16, 40), lid, 0.9f);
        art.Line(Shape.Curve(24, 31, 48, 35, 72, 31), Palette.Straw[-0.3f], 3.4f);
        art.Shine(27, 60, 2.4f, 11, 4, 0.6f);
    }

    /// <summary>A stoppered bottle.</summary>
    static void Bottle(Art art, Ramp inside, float fill = 44)
    {
        var glass = Shape.Smooth(38, 24, 37, 36, 26, 48, 25, 78, 34, 87, 62, 87, 71, 78, 70, 48, 59, 36, 58, 24);
        art.Solid(glass, Palette.Glass.Tint(0.7f), 0.7f);
        // fill is the y of the liquid's surface, so a smaller number means a fuller bottle; the
        // glass runs from 24 to 87. The liquid is a box wider than the bottle, and art.In holds it
        // to the glass. The outline is drawn again afterwards because the liquid covers its inner
        // half.
        using (art.In(glass))
        {
            art.Solid(Shape.Box(20, fill, 76, 92), inside, 0.8f, 0);
            art.Fill(Shape.Ellipse(48, fill, 26, 4), inside[0.6f]);
        }

        art.Line(glass, Palette.Glass.Deep.Alpha(0.8f), 1.4f);
        art.Solid(Shape.Box(37, 10, 59, 26, 5), Palette.Wood, 0.8f);
        art.Shine(33, 62, 3, 13, 4, 0.65f);
    }

    static void Gift(Art art, Ramp paper, Ramp ribbon)
    {
        art.Solid(Shape.Poly(4, 18, 42, 78, 42, 76, 86, 20, 86), paper);
        art.Solid(Shape.Box(42, 42, 55, 86, 1), ribbon, 0.5f);
        art.Solid(Shape.Box(13, 32, 83, 48, 5), paper.Tint(0.12f), 0.8f);
        art.Solid(Shape.Box(41, 32, 56, 48, 1), ribbon.Tint(0.15f), 0.5f);
        art.Solid(Shape.Smooth(47, 32, 28, 33, 18, 22, 24, 11, 36, 14), ribbon, 0.9f);
        art.Solid(Shape.Smooth(49, 32, 68, 33, 78, 22, 72, 11, 60, 14), ribbon.Tint(-0.1f), 0.9f);
        art.Fill(Shape.Ellipse(29, 23, 5.4f, 4, 20), ribbon[-0.75f]);
        art.Fill(Shape.Ellipse(67, 23, 5.4f, 4, -20), ribbon[-0.85f]);
        art.Solid(Shape.Ellipse(48, 29, 7.5f, 6.5f), ribbon.Tint(0.15f), 0.9f);
    }

    /// <summary>A cast bar of metal.</summary>
    static void Ingot(Art art, Ramp metal)
    {
        art.Solid(Shape.Poly(4, 10, 66, 22, 40, 62, 28, 88, 40, 88, 58, 42, 82), metal, 0.5f);
        art.Fill(Shape.Poly(3, 24, 42, 62, 30, 85, 41, 45, 56), metal[0.65f]);
        art.Fill(Shape.Poly(3, 46, 60, 86, 44, 86, 57, 44, 78), metal.Shaded()[-0.25f]);
        art.Shine(48, 40, 12, 2.4f, -18, 0.8f);
    }
}
