/*
 * Paints the kiosk's awning and the back and front of a basket as separate pictures, so that goods
 * can be placed between the two halves. All hands the three painters to Picture.Draw. The halves
 * are drawn round the same origin, so their openings match only while their widths change
 * together.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The stall from near by: its awning, and a basket in two halves between which the goods lie.</summary>
public static class KioskPictures
{
    private const float Scale = 2;

    public static IEnumerable<AtlasPicture> All() =>
    [
        Picture.Draw(new(0, 0, 952, 64), Awning, Scale).ToAtlas("Kiosk/awning", Scale),
        Picture.Draw(new(-80, -24, 80, 24), BasketBack, Scale).ToAtlas("Kiosk/basket-back", Scale),
        Picture.Draw(new(-80, -12, 80, 68), BasketFront, Scale).ToAtlas("Kiosk/basket-front", Scale),
    ];

    private static void Awning(Art art)
    {
        const int stripes = 17;
        // The float keeps the full 55.65; whole numbers would give 55 and leave the awning 11
        // short. An odd count of stripes puts red at both ends.
        const float width = 946f / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var left = 3 + (i * width);
            var stripe = Shape.Box(left, 6, left + width, 36, 0).Plus(Shape.Ellipse(left + (width / 2), 36, width / 2, 20));
            art.Fill(stripe.Moved(0, 4), Palette.Shadow.Alpha(0.25f), 2);
            art.Solid(stripe, i % 2 == 0 ? Palette.Red : Palette.Cream, 0.4f);
        }

        // Drawn last, to hide the upper edges of the stripes.
        art.Solid(Shape.Box(2, 2, 950, 14, 6), Palette.Wood, 0.6f);
    }

    private static void BasketBack(Art art)
    {
        art.Solid(Shape.Ellipse(0, 0, 73, 19), Palette.Straw, 0.6f);
        art.Fill(Shape.Ellipse(0, 1, 65, 12), Palette.Wood[-0.7f]);
    }

    private static void BasketFront(Art art)
    {
        // The ellipse cuts the top down to 14 in the middle, where the rim later covers the edge.
        var body = Shape.Smooth(-71, 0, -68, 28, -54, 54, 0, 61, 54, 54, 68, 28, 71, 0, 0, 4).Minus(Shape.Ellipse(0, -8, 76, 22));
        art.Fill(Shape.Ellipse(0, 58, 62, 7), Palette.Shadow.Alpha(0.25f), 2);
        art.Solid(body, Palette.Straw.Toward(Palette.Wood, 0.45f), 0.8f);
        using (art.In(body))
        {
            for (var row = 0; row < 5; row++)
            {
                // Odd rows shift by half a step, as in wickerwork. Rows curve up at the sides: at
                // x = 72 the first lies 13.6 higher than its middle.
                for (var x = -72f + (row % 2 * 9); x < 76; x += 18)
                {
                    art.Solid(Shape.Ellipse(x * (1 - (row * 0.04f)), 23 + (row * 9) - (x * x / 380), 8.4f, 4.2f, -x / 4), Palette.Straw.Toward(Palette.Wood, 0.2f), 0.6f, 0.5f);
                }
            }
        }

        var rim = Shape.Curve(-70, 0, -48, 11, 0, 16, 48, 11, 70, 0);
        art.Line(rim, Palette.Wood[-0.8f], 11);
        art.Line(rim, Palette.Straw[0], 8);
        art.Line(rim.Moved(0, -1.5f), Palette.Straw[0.6f], 2.5f);
    }
}
