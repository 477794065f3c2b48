/*
 * Paints small farm props straight onto the canvas with shapes in canvas units, and stacks round
 * bodies with Solids where a prop has volume. The methods don't call one another and keep nothing
 * between calls. Later shapes cover earlier ones, so the statements run from the back or bottom of
 * a prop to its front. Nest and WoolBasket also draw on art.Dice, so their look depends on the
 * state of those dice.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Things of pens and barns; each with its foot at 0, 0.</summary>
public static class Farm
{
    /// <summary>A plank with slats, up to the hen house.</summary>
    public static void Ramp(Art art)
    {
        var plank = Shape.Lines(true, new(-2, -22), new(12, -15), new(-8, 0), new(-22, -7));
        art.Solid(plank, Palette.Wood.Tint(0.1f), 0.5f);
        for (var i = 0; i < 4; i++)
        {
            // Each slat lies 4.6 further left and 3.6 lower than the last, which follows the
            // plank's long edge; the slat itself runs parallel to the short one.
            art.Line(Shape.Lines(false, new(-5 - i * 4.6f, -18 + i * 3.6f), new(8 - i * 4.6f, -11.6f + i * 3.6f)), Palette.Wood[-0.7f], 2);
        }
    }

    public static void Nest(Art art)
    {
        art.Solid(Shape.Ellipse(0, -4, 19, 9), Palette.Straw, 1);
        art.Fill(Shape.Ellipse(0, -6, 13, 5), Palette.Straw[-0.7f]);
        // The two rear eggs come first, so that the front one overlaps them.
        foreach (var (x, y) in new[] { (-5f, -8f), (5f, -8f), (0f, -5f) })
        {
            art.Solid(Shape.Ellipse(x, y, 4.2f, 5), Palette.Cream, 0.9f, 0.8f);
        }

        for (var i = 0; i < 14; i++)
        {
            // A stalk starts on an inner ellipse at a random angle and ends on a wider one 0.3
            // radians further on, so the straws lean the same way round, like something woven.
            float a = art.Dice.Between(0, MathF.Tau);
            art.Line(Shape.Lines(false, new(17 * MathF.Cos(a), -4 + 8 * MathF.Sin(a)), new(23 * MathF.Cos(a + 0.3f), -4 + 11 * MathF.Sin(a + 0.3f))), Palette.Straw[0.3f], 1.5f);
        }
    }

    public static void MilkChurn(Art art)
    {
        // Body, shoulder and lid are stacked upwards, each beginning at the height where the one
        // below it ends: 22, then 29.
        Solids.Drum(art, 10, 0, 22, Palette.Steel, 9);
        Solids.Drum(art, 9, 22, 29, Palette.Steel, 5.6f);
        Solids.Drum(art, 7, 29, 33, Palette.Steel);
        Solids.Hoop(art, 10, 5, Palette.Sky);
        foreach (var side in new[] { -1, 1 })
        {
            // Multiplying x by -1 or 1 mirrors one handle to the other side.
            art.Line(Shape.Curve(side * 8, -26, side * 13, -23, side * 10, -16), Palette.Steel[-0.7f], 2);
        }
    }

    public static void WoolBasket(Art art)
    {
        Solids.Drum(art, 12, 0, 14, Palette.Straw.Toward(Palette.Wood, 0.4f), 15);
        foreach (var (x, y, r) in new[] { (-7f, -17f, 8f), (7f, -17f, 8f), (0f, -22f, 9f) })
        {
            art.Solid(Shape.Cloud(art.Dice, x, y, r, r * 0.85f, 8, 0.14f), Palette.White, 0.9f, 0.8f);
        }
    }

    /// <summary>A horse's head and neck, looking to the left; its throat is at x, y.</summary>
    public static void HorseHead(Art art, float x, float y, Town.Ramp hide)
    {
        using var here = art.At(x, y);
        art.Solid(Shape.Smooth(-4, -16, 8, -24, 14, -14, 18, 14, -4, 14, 0, 0), hide);
        art.Fill(Shape.Smooth(4, -25, 14, -22, 18, -4, 16, 12, 11, 8, 12, -8), Palette.DarkWood[-0.3f]);
        // The ear is painted before the head, which then covers its root; the mane lies under
        // both.
        art.Solid(Shape.Leaf(3, -22, 9, 5, -80), hide, 0.7f, 0.8f);
        art.Solid(Shape.Smooth(-14, -8, -6, -20, 4, -24, 8, -16, 2, -6, -8, 1, -15, 0), hide, 0.9f);
        art.Fill(Shape.Smooth(-15, -7, -10, -10, -8, 1, -14, 1), hide[-0.5f]);
        art.Fill(Shape.Ellipse(-12.4f, -3.6f, 1, 1.5f), Palette.Ink);
        art.Fill(Shape.Ellipse(-2, -15, 1.7f, 2.2f), Hue.Shade(Palette.Ink, 0.6f));
        art.Fill(Shape.Circle(-2.5f, -16, 0.7f), SKColors.White);
    }
}
