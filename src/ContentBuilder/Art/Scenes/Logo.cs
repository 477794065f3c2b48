/*
 * Paints the two words of the title as separate letter shapes on a shared arc, over one crust,
 * with a sprig of leaves at each side. Line makes one path for each character, and Draw joins
 * them, widens the result and lets Filled close its holes. The painting then goes from shadow to
 * crust, letters and leaves, and that order decides what covers what.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder.Scenes;

/// <summary>The game's name in letters like baked dough, on a slight arc.</summary>
public static class Logo
{
    static readonly SKColor crust = Hue.Shade(Palette.Frame.Deep, 0.35f);

    /// <summary>Its middle is at 0, 0.</summary>
    /// <param name="face">A rounded face in its heaviest weight.</param>
    public static Picture Draw(SKTypeface face) => Picture.Draw(new(-340, -130, 340, 190), art => Draw(art, face), 0);

    static void Draw(Art art, SKTypeface face)
    {
        // The array keeps the paths, because Line is lazy and would build them again for each loop
        // below.
        var letters = Line(face, "Marrowby", 104, 0, 1500).Concat(Line(face, "Folk", 76, 84, 1500)).ToArray();
        var all = new SKPath();
        foreach (var letter in letters)
        {
            all = all.Plus(letter);
        }

        // A stroke of 30 reaches 15 beyond the letters, which makes neighbours grow together into
        // one crust.
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 30, StrokeJoin = SKStrokeJoin.Round };
        var back = pen.GetFillPath(all)!.Plus(all);
        back = Filled(back);
        art.Fill(back.Moved(0, 9), Palette.Shadow.Alpha(0.3f), 5);
        art.Fill(back.Moved(0, 5), crust);
        art.Fill(back, new(0, -90), new(0, 130), Palette.Red[0.15f], Palette.Red[-0.35f]);
        art.Line(back, crust, 3);
        // The dark lines get a loop of their own, so that none falls on the face of a letter
        // beside it.
        foreach (var letter in letters)
        {
            art.Line(letter.Moved(0, 3), Palette.Red[-1], 9);
        }

        foreach (var letter in letters)
        {
            var b = letter.TightBounds;
            art.Fill(letter, new(0, b.Top), new(0, b.Bottom), SKColors.White, Palette.Cream[0.1f], Palette.Straw[0.55f]);
            using (art.In(letter))
            {
                // Taking away a copy moved right and down leaves a thin light edge at the upper
                // left.
                art.Fill(letter.Minus(letter.Moved(2.5f, 3.5f)), SKColors.White, 0.6f);
            }
        }

        foreach (var side in new[] { -1, 1 })
        {
            using var sprig = art.At(side * 112, 92, 1.5f);
            foreach (var (dx, dy, length, turn) in new[] { (0f, 0f, 30f, 38f), (0f, 0f, 30f, -34f), (17f, -5f, 26f, 22f), (17f, -5f, 28f, -48f), (32f, -13f, 26f, -14f) })
            {
                // The left sprig is mirrored by hand: dx changes sign and a turn of 38 becomes
                // 142.
                var leaf = Shape.Leaf(side * dx, dy, length, length * 0.5f, side > 0 ? turn : 180 - turn);
                art.Line(leaf, Palette.Leaf[-1], 3);
                art.Solid(leaf, Palette.Leaf.Tint(turn > 0 ? -0.12f : 0.1f), 0.8f, 0);
            }
        }
    }

    /// <summary>The crust has no holes between the letters.</summary>
    static SKPath Filled(SKPath path)
    {
        var whole = new SKPath();
        using var contour = new SKPathMeasure(path);
        do
        {
            // A point is taken every 2 units of the contour. As each contour becomes a closed
            // shape of its own, the inner ones add area where they had been holes.
            whole = whole.Plus(Shape.Lines(true, [.. Enumerable.Range(0, (int)contour.Length / 2).Select(i => contour.GetPosition(i * 2))]));
        }
        while (contour.NextContour());
        return whole;
    }

    static IEnumerable<SKPath> Line(SKTypeface face, string text, float size, float y, float radius)
    {
        using var font = new SKFont(face, size) { Subpixel = true };
        var whole = font.MeasureText(text);
        // Starting at minus half the width centres the line. The step adds the width of the
        // present letter before i moves on.
        for (var (i, x) = (0, -whole / 2); i < text.Length; x += font.MeasureText(text[i..(i + 1)]), i++)
        {
            var wide = font.MeasureText(text[i..(i + 1)]);
            var middle = x + wide / 2;
            var path = font.GetTextPath(text[i..(i + 1)], new SKPoint(-wide / 2, size * 0.36f));
            // The letters hop a little.
            var hop = i % 2 == 0 ? -2.5f : 2.5f;
            // The letter turns about its own middle first and is then moved. With radius 1500 and
            // middle 200 it turns about 7.6 degrees and drops 13.3, before the hop.
            path.Transform(SKMatrix.CreateRotationDegrees(middle / radius * 57.3f + hop * 0.6f).PostConcat(SKMatrix.CreateTranslation(middle, y + middle * middle / (2 * radius) + hop)));
            yield return path.Simplify();
        }
    }
}
