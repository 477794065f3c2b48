/*
 * Paints the decorations that other drawings set on top of houses, layer by layer from back to
 * front and without keeping state.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What makes a house proud: flags, cupolas and golden tips.</summary>
public static class Ornaments
{
    /// <summary>A flag on a pole whose foot is at 0, 0, flying to the right.</summary>
    public static void Flag(Art art, Ramp cloth, float phase = 0, float size = 1)
    {
        using var here = art.At(0, 0, size);
        art.Line(Shape.Lines(false, new(0, 0), new(0, -40)), Palette.Gold[-0.8f], 3);
        art.Line(Shape.Lines(false, new(-0.5f, 0), new(-0.5f, -40)), Palette.Gold[0.4f], 1.4f);
        // The wave grows with t, so the cloth is still at the pole and swings by up to 3.4 at its
        // free end. A phase of 1 gives the same picture as 0, so phases between them make a loop.
        SKPoint At(float t, float y) => new(t * 30, y + MathF.Sin((t * 1.1f - phase) * MathF.Tau) * 3.4f * t);
        // The outline runs out along the top, in to the notch at x = 23, and back along the
        // bottom.
        var flag = Shape.Lines(true, [.. Enumerable.Range(0, 9).Select(i => At(i / 8f, -39)), new(23, At(0.8f, -31).Y), .. Enumerable.Range(0, 9).Select(i => At(1 - i / 8f, -23))]);
        art.Solid(flag, cloth, 0.8f, 0.9f);
        art.Fill(Shape.Circle(0, -42, 3), Palette.Gold[0.1f]);
    }

    /// <summary>An open lantern tower on a roof.</summary>
    public static void Cupola(Art art, Ramp roof, Ramp trim)
    {
        Solids.Drum(art, 19, 0, 12, Palette.White);
        // Outer posts come first; the inner ones start 3.2 lower, nearer the viewer.
        foreach (var x in new[] { -13f, 13f, -5f, 5f })
        {
            art.Line(Shape.Lines(false, new(x, -10 + (13 - MathF.Abs(x)) * 0.4f), new(x, -40)), trim[-0.7f], 5);
            art.Line(Shape.Lines(false, new(x - 0.5f, -10 + (13 - MathF.Abs(x)) * 0.4f), new(x - 0.5f, -40)), trim[0.3f], 3);
        }

        using (art.At(-9, -34, 18 / Icon.Size))
        {
            Icon.Bell(art);
        }

        // Covers the post tops at -40.
        art.Solid(Shape.Smooth(-21, -38, -17, -54, 0, -68, 17, -54, 21, -38, 0, -32), roof);
        art.Line(Shape.Curve(-20, -39, 0, -33, 20, -39), trim[0.2f], 3);
        art.Solid(Shape.Circle(0, -71, 5), Palette.Gold);
    }
}
