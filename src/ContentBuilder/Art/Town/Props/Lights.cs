/*
 * Paints the street furniture of the town square as vector shapes, with up as negative y. The
 * public methods are independent of one another and keep no state: each one paints back to front,
 * so later calls cover earlier ones and their order is part of the picture. Pole and Lantern hold
 * what the iron pieces share, while the paper lanterns come from PaperLantern. Except for the
 * string of lanterns, a piece begins with a stone drum, and what stands on it is painted over
 * that.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Lamps, clocks and signs of the square; each with its foot at 0, 0.</summary>
public static class Lights
{
    /// <summary>
    /// Two strokes make the pole look round: a dark one at full width, then a light one 0.36 as
    /// wide, moved left by 0.18 of the width. At width 4 the dark stroke covers -2 to 2 and the
    /// light one -1.44 to 0, so the light stays inside. Both start at -4, within the drum that
    /// callers draw first.
    /// </summary>
    static void Pole(Art art, float high, Ramp iron, float width = 4)
    {
        art.Line(Shape.Lines(false, new(0, -4), new(0, -high)), iron[-0.6f], width);
        art.Line(Shape.Lines(false, new(-width * 0.18f, -4), new(-width * 0.18f, -high)), iron[0.3f], width * 0.36f);
    }

    /// <summary>
    /// Here x, y is the middle of the lamp's lower edge, not the point it hangs from; the cap ends
    /// 22 above it. The glow goes first so that it lies behind the glass.
    /// </summary>
    static void Lantern(Art art, float x, float y)
    {
        art.Fill(Shape.Circle(x, y - 8, 15), Palette.Gold[0.7f].Alpha(0.28f), 5);
        art.Solid(Shape.Poly(1.5f, x - 4.4f, y, x + 4.4f, y, x + 7, y - 14, x - 7, y - 14), Palette.Gold.Tint(0.5f), 0.7f);
        art.Line(Shape.Lines(false, new(x, y - 1), new(x, y - 13)), Palette.Iron[-0.4f], 1.2f);
        art.Solid(Shape.Poly(2, x - 9, y - 13, x + 9, y - 13, x + 2.6f, y - 22, x - 2.6f, y - 22), Palette.Iron, 0.8f);
    }

    public static void Double(Art art)
    {
        Solids.Drum(art, 7, 0, 7, Palette.Stone, 5);
        Pole(art, 70, Palette.Iron, 4.6f);
        // The arms end at -54, inside the glass of the lanterns, which reaches from -44 to -58.
        // Drawing the lanterns afterwards hides those ends.
        art.Line(Shape.Curve(-19, -54, -16, -66, 0, -64, 16, -66, 19, -54), Palette.Iron[-0.5f], 3.4f);
        Lantern(art, -19, -44);
        Lantern(art, 19, -44);
        art.Solid(Shape.Circle(0, -73, 4), Palette.Gold);
        // Gold stands in the middle but comes last, so that it overlaps the flowers on both sides.
        foreach (var (x, ramp) in new[] { (-5f, Palette.Red), (5f, Palette.Blossom), (0f, Palette.Gold) })
        {
            art.Fill(Shape.Cloud(art.Dice, x, -36, 7, 5, 6), Palette.Leaf[0]);
            Foliage.Flower(art, x, -38, 6, ramp);
        }
    }

    public static void PaperPost(Art art)
    {
        Solids.Drum(art, 6, 0, 5, Palette.Stone);
        art.Line(Shape.Lines(false, new(0, -2), new(0, -68)), Palette.Red[-0.9f], 6);
        art.Line(Shape.Lines(false, new(-0.6f, -2), new(-0.6f, -68)), Palette.Red[0.1f], 3.6f);
        art.Line(Shape.Curve(0, -64, -10, -70, -19, -62), Palette.Red[-0.5f], 4);
        art.Fill(Shape.Circle(-19, -44, 19), Palette.Gold[0.7f].Alpha(0.25f), 6);
        PaperLantern.Paint(art, -19, -45, Palette.Red, 1.15f);
        art.Solid(Shape.Circle(0, -70, 4), Palette.Gold);
    }

    public static void PostClock(Art art)
    {
        Solids.Drum(art, 10, 0, 9, Palette.Stone, 7);
        // The pole ends at -62 while the case, centred at -72 with radius 17, reaches down to -55,
        // so the case hides the pole's top.
        Pole(art, 62, Palette.Green.Toward(Palette.Iron, 0.55f), 6);
        art.Solid(Shape.Circle(0, -72, 17), Palette.Green.Toward(Palette.Iron, 0.55f), 0.8f);
        art.Fill(Shape.Circle(0, -72, 13), Palette.White[0.3f]);
        // The step 0.5236 is a twelfth of a turn in radians. Counting starts at the right, so i =
        // 0, 3, 6 and 9 fall on the quarters and get the larger dot.
        for (var i = 0; i < 12; i++)
        {
            art.Fill(Shape.Circle(10.4f * MathF.Cos(i * 0.5236f), -72 + 10.4f * MathF.Sin(i * 0.5236f), i % 3 == 0 ? 1.4f : 0.8f), Palette.Ink);
        }

        // One bent line serves as both hands, with its corner at the middle of the face: the long
        // hand points straight up, the short one to just before four.
        art.Line(Shape.Lines(false, new(0, -81), new(0, -72), new(6, -69)), Palette.Ink, 2.2f);
        art.Solid(Shape.Poly(2, -9, -88, 9, -88, 0, -99), Palette.Green.Toward(Palette.Iron, 0.55f), 0.8f);
        art.Fill(Shape.Circle(0, -100, 2.6f), Palette.Gold[0.1f]);
    }

    public static void NoticePillar(Art art)
    {
        Solids.Drum(art, 20, 0, 8, Palette.Stone);
        Solids.Drum(art, 17, 8, 62, Palette.Cream);
        (float At, float Up, Ramp Ramp, Action<Art> Icon)[] posters = [(-0.55f, 46, Palette.Sky, Icon.Cake), (0.25f, 48, Palette.Blossom, Icon.Love), (-0.05f, 24, Palette.Gold, Icon.Star), (-0.8f, 22, Palette.Green, Icon.Fish), (0.75f, 26, Palette.Orange, Icon.Apple)];
        foreach (var (at, up, ramp, icon) in posters)
        {
            // A poster's place on the drum is given by at, from -1 to 1 across the radius of 17;
            // beyond that the root would fail. Towards the edge it gets narrower and sits higher,
            // as on a curved wall. For at = 0.75 and up = 26, x is 12.75, w about 6.5 and y about
            // -28.7.
            float x = at * 17, w = 8.6f * MathF.Sqrt(1 - at * at * 0.75f), y = -up - 8 + MathF.Sqrt(1 - at * at) * 8;
            art.Solid(Shape.Turn(Shape.Box(x - w, y - 11, x + w, y + 11, 1), at * 4, x, y), at > 0.3f ? ramp.Shaded(0.3f) : ramp, 0.4f, 0.8f);
            // The matrix fits the square icon into 1.6 w by 16, so it is squeezed along with its
            // poster. Starting at x - 0.8 w keeps it centred.
            using (art.At(x - w * 0.8f, y - 8, 1)) using (art.In(new SKMatrix(w * 1.6f / Icon.Size, 0, 0, 0, 16 / Icon.Size, 0, 0, 0, 1)))
            {
                icon(art);
            }
        }

        // Must follow the posters: the roof's lower edge comes down to -54 in the middle and
        // covers the top of the poster at 0.25, which reaches about -59.
        art.Solid(Shape.Smooth(-21, -61, -16, -74, 0, -82, 16, -74, 21, -61, 0, -54), Palette.Green);
        art.Solid(Shape.Circle(0, -84, 4), Palette.Gold);
    }

    public static void WeatherCock(Art art)
    {
        Solids.Drum(art, 9, 0, 7, Palette.Stone, 7);
        Pole(art, 64, Palette.Iron, 4);
        // The arms fall or rise half as much as they run sideways, the slope of the tile axes, so
        // the cross seems to lie flat.
        foreach (var side in new[] { -1, 1 })
        {
            art.Line(Shape.Lines(false, new(0, -46), new(side * 17, -46 + side * 8.5f)), Palette.Iron[-0.4f], 2.6f);
            art.Line(Shape.Lines(false, new(0, -46), new(side * 17, -46 - side * 8.5f)), Palette.Iron[-0.4f], 2.6f);
        }

        art.Line(Shape.Lines(false, new(-24, -64), new(22, -64)), Palette.Gold[-0.6f], 3.4f);
        art.Solid(Shape.Poly(1, -30, -64, -20, -70, -20, -58), Palette.Gold);
        using (art.At(0, -62, 1.2f))
        {
            Animals.Hen(art, Palette.Gold);
        }
    }

    /// <summary>Lanterns on a string between two poles, along the lower right.</summary>
    public static void PaperString(Art art)
    {
        SKPoint a = Iso.At(-0.82f, 0), b = Iso.At(0.82f, 0);
        foreach (var p in new[] { a, b })
        {
            art.Line(Shape.Lines(false, p, new(p.X, p.Y - 84)), Palette.Wood[-0.8f], 6);
            art.Line(Shape.Lines(false, new(p.X - 0.6f, p.Y), new(p.X - 0.6f, p.Y - 84)), Palette.Wood[0.2f], 3.6f);
            art.Solid(Shape.Circle(p.X, p.Y - 86, 4), Palette.Gold);
        }

        // A straight line between points 80 above the two feet, plus a sag of 4t(1 - t) times 22.
        // The sag is 0 at both poles and 22 at t = 0.5, which leaves the string 58 above the
        // ground there.
        SKPoint At(float t) => new(a.X + (b.X - a.X) * t, a.Y - 80 + (b.Y - a.Y) * t + 4 * t * (1 - t) * 22);
        art.Line(Shape.Smooth([.. Enumerable.Range(0, 9).Select(i => At(i / 8f))], false), Palette.Ink, 1.8f);
        Ramp[] paper = [Palette.Red, Palette.Gold, Palette.Green, Palette.Sky, Palette.Red];
        for (var i = 0; i < 5; i++)
        {
            // Lanterns hang at t = 0.1, 0.3, 0.5, 0.7 and 0.9, clear of the poles. The count of 5
            // must match the length of paper.
            var p = At((i + 0.5f) / 5);
            art.Fill(Shape.Circle(p.X, p.Y + 15, 15), Palette.Gold[0.7f].Alpha(0.22f), 5);
            PaperLantern.Paint(art, p.X, p.Y + 15, paper[i]);
        }
    }

    public static void StoneLantern(Art art)
    {
        var stone = Palette.Stone;
        Solids.Drum(art, 14, 0, 6, stone);
        Solids.Drum(art, 6, 6, 28, stone, 5);
        Solids.Drum(art, 8, 28, 34, stone, 13);
        Solids.Box(art, -0.13f, -0.13f, 0.26f, 0.26f, 36, 52, stone);
        // The two lit panes lie on the visible faces of the box, between its heights of 36 and 52.
        // The left one is brighter, the right one darker, to agree with the shading elsewhere.
        art.Fill(Shape.Lines(true, Iso.At(-0.08f, 0.13f, 39), Iso.At(0.08f, 0.13f, 39), Iso.At(0.08f, 0.13f, 49), Iso.At(-0.08f, 0.13f, 49)), Palette.Gold[0.6f]);
        art.Fill(Shape.Lines(true, Iso.At(0.13f, 0.08f, 39), Iso.At(0.13f, -0.08f, 39), Iso.At(0.13f, -0.08f, 49), Iso.At(0.13f, 0.08f, 49)), Palette.Gold[0.1f]);
        art.Solid(Shape.Smooth(-23, -50, -12, -56, -5, -65, 5, -65, 12, -56, 23, -50, 0, -42), stone);
        art.Solid(Shape.Smooth(-5, -64, 0, -74, 5, -64), stone, 0.9f, 0.8f);
        art.Fill(Shape.Cloud(art.Dice, -8, -56, 9, 3, 6), Palette.Grass[0]);
    }
}
