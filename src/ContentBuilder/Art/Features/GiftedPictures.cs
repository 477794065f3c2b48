/*
 * Paints a streak of rain, a basket and one landscape in two lights for the "gifted" bundle. All
 * passes the painters to Picture.Draw; Hills runs twice, and its isNight flag picks the sky,
 * darkens the other colours and adds rain. Basket calls Weave for the hood and again for the body,
 * and Hills calls Castle between two layers of hill. The painters work from back to front, so
 * moving a step changes what is hidden.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The story of the gifted child: the basket in which it comes, the rain of that night, and the hills behind the tellers.</summary>
public static class GiftedPictures
{
    /// <summary>
    /// Width and Height give both the room of the landscape pictures and the measures inside Hills,
    /// but the hills, clouds and castle stand at fixed places and don't follow a change.
    /// </summary>
    private const float Scale = 2;
    private const float Width = 704;
    private const float Height = 290;

    public static IEnumerable<AtlasPicture> All() =>
    [
        Picture.Draw(new(-4, -30, 4, 30), Streak, outline: 0).ToAtlas("Gifted/rain", Scale),
        Picture.Draw(new(-85, -85, 85, 65), Basket).ToAtlas("Gifted/basket", Scale),
        Picture.Draw(new(0, 0, Width, Height), art => Hills(art, isNight: false), outline: 0).ToAtlas("Gifted/day", Scale),
        Picture.Draw(new(0, 0, Width, Height), art => Hills(art, isNight: true), outline: 0).ToAtlas("Gifted/night", Scale),
    ];

    /// <summary>
    /// Widens from 1.4 at the top to 2.8 at the bottom and fades in from nothing, leaning left as
    /// it falls, like the rain in Hills.
    /// </summary>
    private static void Streak(Art art) => art.Fill(Shape.Poly(1, 2, -28, 3.4f, -28, -0.6f, 28, -3.4f, 28), new(0, -28), new(0, 28), Palette.Foam.Alpha(0), Palette.Foam);

    /// <summary>Seen from behind its hood, with two warm socks at the other end: nobody knows yet what the child looks like.</summary>
    private static void Basket(Art art)
    {
        // The socks come first, so that the blanket hides their lower ends.
        foreach (var (x, y, turn) in ((float, float, float)[])[(37, -23, -8), (61, -13, 14)])
        {
            using (art.At(x, y, 1, turn))
            {
                var sock = Shape.Smooth(-8, 10, -8, -5, -11, -16, 0, -26, 11, -16, 8, -5, 8, 10);
                art.Solid(sock, Palette.White, 0.6f);
                // Clipping to the sock lets the toe cap and stripes run past its edge without
                // showing outside.
                using (art.In(sock))
                {
                    art.Fill(Shape.Circle(0, -30, 12), Palette.Warning[0.1f]);
                    art.Line(Shape.Curve(-12, -11, 0, -8, 12, -11), Palette.Warning[0.1f], 4.6f);
                    art.Line(Shape.Curve(-12, -2, 0, 1, 12, -2), Palette.Warning[0.1f], 4.6f);
                }
            }
        }

        var blanket = Shape.Smooth(-20, 14, -14, -28, 14, -31, 40, -19, 66, -8, 72, 8, 30, 20);
        art.Solid(blanket, Palette.Plum.Tint(0.15f), 0.8f);
        using (art.In(blanket))
        {
            art.Line(Shape.Curve(20, -32, 40, -19, 66, -8, 78, 2), Palette.White[0], 9);
        }

        art.Solid(Shape.Star(26, -8, 8, 3.8f, 5, 1), Palette.Gold, 0.5f, 0.5f);
        art.Solid(Shape.Star(48, -1, 5.4f, 2.6f, 5, 1), Palette.Gold, 0.5f, 0.5f);
        // Seven balls follow the edge of the hood's opening: x swings from -4 out to about 10 and
        // back to 2, while y runs from -62 to 1. The hood is drawn over them and leaves a frill.
        for (var i = 0; i < 7; i++)
        {
            art.Solid(Shape.Circle(-4 + (14 * MathF.Sin(i * 0.45f)), -62 + (i * 10.5f), 7.5f), Palette.White, 0.5f, 0.7f);
        }

        var hood = Shape.Smooth(-74, 10, -79, -24, -64, -56, -34, -74, -4, -68, 8, -44, 10, -16, 4, 12);
        Weave(art, hood, -36, -76);
        // The wide dark line under a narrower light one leaves a dark edge of 1.5 on either side.
        // The rim below is made the same way.
        art.Line(Shape.Curve(-6, -67, 8, -44, 10, -16, 5, 8), Palette.Wood[-0.7f], 9);
        art.Line(Shape.Curve(-6, -67, 8, -44, 10, -16, 5, 8), Palette.Straw[0.2f], 6);
        Weave(art, Shape.Smooth(-74, 4, -66, 36, -44, 56, 0, 60, 44, 56, 66, 36, 74, 4, 0, 10), 0, 62);
        var rim = Shape.Curve(-73, 4, 0, 12, 73, 4);
        art.Line(rim, Palette.Wood[-0.7f], 11);
        art.Line(rim, Palette.Straw[0.2f], 8);
    }

    /// <summary>Wicker between the basket's rim and an end above or below it, towards which its canes draw together.</summary>
    private static void Weave(Art art, SKPath shape, float middle, float end)
    {
        // The sign of end picks the direction: -76 weaves upwards for the hood, 62 downwards for
        // the body. A cane that starts 72 from the middle ends 50.4 from it, since its distance
        // shrinks to 0.7. The clip cuts off what passes the shape.
        var wicker = Palette.Straw.Toward(Palette.Wood, 0.4f);
        art.Solid(shape, wicker, 0.8f);
        using (art.In(shape))
        {
            for (var x = -72f; x < 76; x += 12)
            {
                art.Line(Shape.Curve(middle + x, 4, middle + (x * 0.94f), 4 + ((end - 4) * 0.52f), middle + (x * 0.7f), end), wicker[-0.5f], 1.6f);
            }

            // Rows start at 18, clear of the rim. With end 62 they lie at 18, 29, 40 and 51; with
            // -76 there are six, at negative heights.
            for (var y = 18f; y < MathF.Abs(end); y += 11)
            {
                var height = MathF.Sign(end) * y;
                art.Line(Shape.Curve(middle - 76, height, middle, height + 6, middle + 76, height), wicker[0.4f], 3);
            }
        }
    }

    private static void Hills(Art art, bool isNight)
    {
        // Colours that should darken at night must pass through here. The sky doesn't, because it
        // has its own pair for the night.
        SKColor Lit(SKColor colour) => isNight ? Hue.Mix(colour, Palette.Shadow, 0.68f) : colour;

        var whole = Shape.Box(0, 0, Width, Height, 14);
        // Holds the clip until the method returns, so that hills wider than the picture end at its
        // rounded corners.
        using var inside = art.In(whole);
        art.Fill(whole, new(0, 0), new(0, 210), isNight ? Hue.Shade(Palette.Shadow, 0.4f) : Palette.Sky[0.4f], isNight ? Palette.Plum[-0.2f] : Palette.Foam);
        foreach (var (x, y, size) in ((float, float, float)[])[(90, 50, 70), (330, 26, 90), (610, 62, 76)])
        {
            art.Fill(Shape.Cloud(art.Dice, x, y, size, size * 0.3f, 9), Lit(Palette.White[0]).Alpha(0.85f));
        }

        // The farther hill takes more foam (0.5) than the nearer one (0.25), so that it looks
        // hazier. The castle must come between them.
        art.Fill(Shape.Ellipse(540, 230, 300, 90), Lit(Hue.Mix(Palette.Leaf[0], Palette.Foam, 0.5f)));
        Castle(art, Lit(Hue.Mix(Palette.Stone[0.3f], Palette.Foam, 0.4f)), Lit(Hue.Mix(Palette.Blue[0], Palette.Foam, 0.3f)));
        art.Fill(Shape.Ellipse(110, 240, 300, 84), Lit(Hue.Mix(Palette.Leaf[0], Palette.Foam, 0.25f)));
        art.Fill(Shape.Ellipse(Width / 2, 320, 560, 124), new(0, 196), new(0, Height), Lit(Palette.GrassLight), Lit(Palette.Grass[0]));
        art.Fill(Shape.Ellipse(Width / 2, 290, 300, 52), Lit(Palette.Path[0]));
        for (var drop = 0; isNight && drop < 90; drop++)
        {
            // Remainders spread the drops without chance, so they fall alike at each build. Drop 5
            // starts at x = 745 % 720 = 25 and y = 925 % 300 - 10 = 15, and ends at (20, 37).
            var (x, y) = (drop * 149 % 720f, (drop * drop * 37 % 300f) - 10);
            art.Line(Shape.Lines(false, new(x, y), new(x - 5, y + 22)), Palette.Foam.Alpha(0.3f), 1.2f);
        }
    }

    /// <summary>
    /// The caller passes wall and roof already lit for day or night. The windows take their gold
    /// straight from the palette, so they stay bright in the dark.
    /// </summary>
    private static void Castle(Art art, SKColor wall, SKColor roof)
    {
        art.Fill(Shape.Box(570, 124, 640, 162), wall);
        foreach (var (x, top) in ((float, float)[])[(570, 112), (605, 96), (640, 112)])
        {
            art.Fill(Shape.Box(x - 9, top, x + 9, 164), wall);
            art.Fill(Shape.Poly(1, x - 12, top, x, top - 22, x + 12, top), roof);
            art.Fill(Shape.Box(x - 2, top + 8, x + 2, top + 16, 2), Palette.Gold[0.2f]);
        }
    }
}
