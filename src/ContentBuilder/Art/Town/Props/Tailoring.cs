/*
 * Draws a dressmaker's dummy around its foot at 0, 0 and a bear's face laid out around x = 48 in
 * an icon's box, both as layers painted from back to front.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Dressed things: the tailor's dummy and the bear on the nursery's sign.</summary>
public static class Tailoring
{
    public static void Dummy(Art art)
    {
        art.Line(Shape.Lines(false, new(0, 0), new(0, -22)), Palette.Wood[-0.5f], 4);
        // The foot covers the lower end of the pole, and the body, reaching down to -20, covers
        // its upper end at -22.
        art.Solid(Shape.Ellipse(0, 0, 10, 4.6f), Palette.Wood, 0.9f);
        art.Solid(Shape.Smooth(-9, -20, 9, -20, 7, -31, 11, -44, 4, -50, -4, -50, -11, -44, -7, -31), Palette.Blossom.Toward(Palette.Cream, 0.4f));
        art.Line(Shape.Curve(-8, -44, 0, -32, 7, -24), Palette.Gold[0], 2.4f);
        art.Solid(Shape.Circle(0, -54, 3.8f), Palette.Wood, 0.9f);
    }

    /// <summary>A bear's face in an icon's box.</summary>
    public static void Bear(Art art)
    {
        var fur = Palette.Wood.Toward(Palette.Straw, 0.25f);
        // Ears sit 28 to either side of the middle at 48 and come before the head, which hides
        // their lower parts.
        foreach (var x in new[] { 20f, 76f })
        {
            art.Solid(Shape.Circle(x, 22, 15), fur);
            art.Fill(Shape.Circle(x, 23, 8), Palette.Cream.Toward(Palette.Orange, 0.2f)[0]);
        }

        art.Solid(Shape.Smooth(8, 52, 18, 26, 48, 14, 78, 26, 88, 52, 74, 80, 48, 88, 22, 80), fur);
        art.Solid(Shape.Ellipse(48, 64, 20, 16), Palette.Cream, 0.5f);
        // Ink is a single colour while Solid shades with a ramp, so one is made here from ink and
        // a shade of it.
        art.Solid(Shape.Ellipse(48, 56, 8, 6), new Ramp(Palette.Ink, Hue.Shade(Palette.Ink, 0.8f)), 0.8f);
        art.Line(Shape.Curve(38, 68, 44, 73, 48, 68, 52, 73, 58, 68), Palette.Ink, 3);
        foreach (var x in new[] { 30f, 66f })
        {
            art.Fill(Shape.Circle(x, 46, 5.4f), Hue.Shade(Palette.Ink, 0.6f));
            // The glint moves left in both eyes rather than being mirrored, as light from one side
            // would put it.
            art.Fill(Shape.Circle(x - 1.6f, 44, 1.9f), SKColors.White);
        }
    }
}
