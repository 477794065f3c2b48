/*
 * Paints two farewell scenes of equal size over one shared background. All wraps Beach and Deck in
 * Framed, which clips to the rounded frame, calls Sea, then the scene, and draws the border at the
 * end. The scenes therefore rely on the sea being there already, and may paint past the edges.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>Where people say good-bye who retire: the beach at which they will live, or the deck of the ship on which they are.</summary>
public static class RetirementPictures
{
    private const float Scale = 2, Width = 560, Height = 316, Horizon = 168;

    /// <summary>
    /// Set in by 4, half the width of the dark border line, so that the line just reaches the
    /// picture's edge. Both scenes share this path, so no painter may change it.
    /// </summary>
    private static readonly SKPath frame = Shape.Box(4, 4, Width - 4, Height - 4, 22);

    public static IEnumerable<AtlasPicture> All() =>
    [
        Picture.Draw(new(0, 0, Width, Height), art => Framed(art, Beach), outline: 0).ToAtlas("Retirement/beach", Scale),
        Picture.Draw(new(0, 0, Width, Height), art => Framed(art, Deck), outline: 0).ToAtlas("Retirement/ship", Scale),
    ];

    private static void Framed(Art art, Action<Art> paint)
    {
        using (art.In(frame))
        {
            Sea(art);
            paint(art);
        }

        // Drawn after the clip has ended, which would otherwise cut away the outer half of the
        // line.
        art.Line(frame, Palette.Frame[-0.6f], 8);
        art.Line(frame, Palette.Cream[0.4f], 4.5f);
    }

    private static void Sea(Art art)
    {
        art.Fill(Shape.Box(0, 0, Width, Horizon), new(0, 0), new(0, Horizon), Palette.Sky[0.35f], Hue.Mix(Palette.Blossom[0.5f], Palette.Cream[0.5f], 0.55f));
        art.Glow(Shape.Box(0, 0, Width, Horizon), new(410, 128), 190, Hue.Hex(0xFFF3C4), Hue.Hex(0xFFE3A8).Alpha(0.5f), Hue.Hex(0xFFE3A8).Alpha(0));
        art.Fill(Shape.Circle(410, 134, 25), Hue.Hex(0xFFF8DC));
        foreach (var (x, y, size) in new[] { (96f, 62f, 1f), (268f, 40f, 0.7f), (500f, 70f, 0.8f) })
        {
            art.Fill(Shape.Cloud(art.Dice, x, y, 52 * size, 13 * size, 9), SKColors.White.Alpha(0.82f), 1.5f);
        }

        art.Fill(Shape.Box(0, Horizon, Width, Height), new(0, Horizon), new(0, Height), Hue.Mix(Palette.Water[0.5f], Palette.Cream[0], 0.3f), Palette.Water[-0.2f]);
        for (var i = 0; i < 34; i++)
        {
            // Depth makes the nearer waves lower in the picture, longer, stronger and thicker. At
            // 0 a wave lies at y = 172 and is 12 long; at 1 it lies at 262 and is 44 long.
            var (x, depth) = (art.Dice.Between(0, Width), art.Dice.Between(0, 1));
            var (y, half) = (Horizon + 4 + (depth * 90), 6 + (depth * 16));
            art.Line(Shape.Curve(x - half, y + 1.5f, x, y, x + half, y + 1.5f), Palette.Foam.Alpha(0.35f + (0.35f * depth)), 1.2f + depth);
        }
    }

    private static void Beach(Art art)
    {
        var sand = Palette.Path.Toward(Palette.Cream, 0.35f);
        // The foam has the shape of the sand but starts 6 or 7 higher, so a strip of surf stays
        // visible along the shore.
        art.Fill(Shape.Smooth(-40, 206, 90, 214, 230, 236, 380, 238, 500, 224, 610, 228, 610, 360, -40, 360), Palette.Foam);
        art.Fill(Shape.Smooth(-40, 212, 90, 220, 230, 243, 380, 245, 500, 231, 610, 235, 610, 360, -40, 360), new(0, 214), new(0, Height), sand[-0.25f], sand[0.2f]);
        // Sizes fall with distance: the house far up the beach is drawn at 0.46, the hammock in
        // front at 1.25.
        using (art.At(88, 222, 0.46f))
        {
            TownBuildings.FamilyHouse.Draw().Body.Place(art.Canvas, default, 1);
        }

        using (art.At(454, 268, 1.25f))
        {
            Leisure.Hammock(art);
        }

        using (art.At(300, 296, 0.9f))
        {
            Shore.Shells(art);
        }
    }

    private static void Deck(Art art)
    {
        var (planks, rail) = (Palette.Wood, Palette.DarkWood);
        art.Fill(Shape.Box(0, 234, Width, Height), new(0, 234), new(0, Height), planks[-0.1f], planks[0.45f]);
        for (var i = -9; i <= 9; i++)
        {
            // The seams spread from 34 apart at the far edge to 56 at the near one, round the
            // middle at x = 280, which gives the deck its depth. The outer ones leave the frame
            // and are clipped.
            art.Line(Shape.Lines(false, new SKPoint(280 + (i * 34), 234), new SKPoint(280 + (i * 56), Height)), planks[-0.75f].Alpha(0.7f), 2);
        }

        for (var x = 20f; x < Width; x += 52)
        {
            art.Solid(Shape.Box(x - 5, 182, x + 5, 238, 3), Palette.White, 0.8f);
        }

        // The two rails cover the ends of the posts, so they must follow them. They run 10 past
        // the picture on both sides to keep their rounded ends out of sight.
        art.Solid(Shape.Box(-10, 172, Width + 10, 186, 5), rail, 0.8f);
        art.Solid(Shape.Box(-10, 230, Width + 10, 240, 3), rail, 0.8f);
        art.Solid(Shape.Box(60, -10, 78, 262, 4), planks, 0.9f);
        art.Solid(Shape.Smooth(84, -20, 196, -20, 214, 40, 190, 96, 84, 112), Palette.White, 0.9f);
        art.Solid(Shape.Circle(446, 210, 24).Minus(Shape.Circle(446, 210, 12)), Palette.Red, 0.9f);
        foreach (var turn in new[] { 0f, 90f, 180f, 270f })
        {
            using (art.At(446, 210, 1, turn))
            {
                // The band spans 12.5 to 23 from the centre, just inside the ring's 12 to 24.
                art.Fill(Shape.Box(-5, -23, 5, -12.5f, 1), Palette.White[0.4f]);
            }
        }

        foreach (var (x, y) in new[] { (500f, 276f), (528f, 284f) })
        {
            using (art.At(x, y, 1.5f))
            {
                Solids.Drum(art, 11, 0, 22, Palette.Wood);
            }
        }
    }
}
