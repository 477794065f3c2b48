using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The story of the gifted child: the basket in which it comes, the rain of that night, and the hills behind the tellers.</summary>
public static class GiftedPictures
{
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

    private static void Streak(Art art) => art.Fill(Shape.Poly(1, 2, -28, 3.4f, -28, -0.6f, 28, -3.4f, 28), new(0, -28), new(0, 28), Palette.Foam.Alpha(0), Palette.Foam);

    /// <summary>It sleeps deep under its blanket: nobody knows yet what it looks like.</summary>
    private static void Basket(Art art)
    {
        var wicker = Palette.Straw.Toward(Palette.Wood, 0.4f);
        art.Solid(Shape.Ellipse(-30, -14, 44, 56).Within(Shape.Box(-80, -80, 0, 10)), wicker, 0.8f);
        art.Solid(Shape.Ellipse(-24, -10, 36, 30), Palette.White, 0.6f);
        var cap = Shape.Circle(-20, -20, 26);
        art.Solid(cap, Palette.Plum, 0.6f);
        using (art.In(cap))
        {
            art.Line(Shape.Curve(-46, -35, -20, -29, 6, -35), Palette.White[0], 4);
        }

        art.Solid(Shape.Circle(-20, -49, 9), Palette.White, 0.5f);
        var blanket = Shape.Smooth(-56, 14, -50, -12, -20, -19, 10, -20, 44, -18, 68, 4, 20, 24);
        art.Solid(blanket, Palette.Blue, 0.8f);
        using (art.In(blanket))
        {
            art.Line(Shape.Curve(-58, 2, -48, -13, -20, -18, 10, -19, 44, -17, 70, 4), Palette.White[0], 9);
        }

        art.Solid(Shape.Star(2, -4, 6, 2.8f, 5, 1), Palette.Gold, 0.5f, 0.5f);
        art.Solid(Shape.Star(32, -3, 9, 4.2f, 5, 1), Palette.Gold, 0.5f, 0.5f);

        var body = Shape.Smooth(-74, 4, -66, 36, -44, 56, 0, 60, 44, 56, 66, 36, 74, 4, 0, 10);
        art.Solid(body, wicker, 0.8f);
        using (art.In(body))
        {
            for (var x = -72f; x < 76; x += 12)
            {
                art.Line(Shape.Curve(x, 4, x * 0.94f, 34, x * 0.7f, 62), wicker[-0.5f], 1.6f);
            }

            for (var y = 24f; y < 60; y += 11)
            {
                art.Line(Shape.Curve(-76, y - 6, 0, y, 76, y - 6), wicker[0.4f], 3);
            }
        }

        var rim = Shape.Curve(-73, 4, 0, 12, 73, 4);
        art.Line(rim, Palette.Wood[-0.7f], 11);
        art.Line(rim, Palette.Straw[0.2f], 8);
    }

    private static void Hills(Art art, bool isNight)
    {
        SKColor Lit(SKColor colour) => isNight ? Hue.Mix(colour, Palette.Shadow, 0.68f) : colour;

        var whole = Shape.Box(0, 0, Width, Height, 14);
        using var inside = art.In(whole);
        art.Fill(whole, new(0, 0), new(0, 210), isNight ? Hue.Shade(Palette.Shadow, 0.4f) : Palette.Sky[0.4f], isNight ? Palette.Plum[-0.2f] : Palette.Foam);
        foreach (var (x, y, size) in ((float, float, float)[])[(90, 50, 70), (330, 26, 90), (610, 62, 76)])
        {
            art.Fill(Shape.Cloud(art.Dice, x, y, size, size * 0.3f, 9), Lit(Palette.White[0]).Alpha(0.85f));
        }

        art.Fill(Shape.Ellipse(540, 230, 300, 90), Lit(Hue.Mix(Palette.Leaf[0], Palette.Foam, 0.5f)));
        Castle(art, Lit(Hue.Mix(Palette.Stone[0.3f], Palette.Foam, 0.4f)), Lit(Hue.Mix(Palette.Blue[0], Palette.Foam, 0.3f)));
        art.Fill(Shape.Ellipse(110, 240, 300, 84), Lit(Hue.Mix(Palette.Leaf[0], Palette.Foam, 0.25f)));
        art.Fill(Shape.Ellipse(Width / 2, 320, 560, 124), new(0, 196), new(0, Height), Lit(Palette.GrassLight), Lit(Palette.Grass[0]));
        art.Fill(Shape.Ellipse(Width / 2, 290, 300, 52), Lit(Palette.Path[0]));
        for (var drop = 0; isNight && drop < 90; drop++)
        {
            var (x, y) = (drop * 149 % 720f, (drop * drop * 37 % 300f) - 10);
            art.Line(Shape.Lines(false, new(x, y), new(x - 5, y + 22)), Palette.Foam.Alpha(0.3f), 1.2f);
        }
    }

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
