/*
 * Draws small loose things for the field and the marker of a tile, and packs them into one atlas.
 * All yields a name, a line width and a drawing action for each bit; Recipe's maker draws them in
 * boxes of 60 by 60 around the origin, and the tile in a wider box. Nothing is drawn until the
 * maker runs.
 */
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>What flies about on the field: leaves, chips, dust, snow. Particles and clips name them Field/Bit/leaf and so on.</summary>
public static class FieldBits
{
    private const float Scale = 1.5f;

    public static Recipe Recipe() => new("field bits", Sources.Bundles + Sources.Ground, () =>
    {
        var draft = new BundleDraft("resources/field-bits.bundle");
        // AddAtlas throws when two pictures share a name, so a new bit needs a name of its own,
        // and not "tile".
        draft.AddAtlas("field-bits",
        [
            .. All().Select(bit => Picture.Draw(new(-30, -30, 30, 30), bit.Draw, bit.Line).ToAtlas("Field/Bit/" + bit.Name, Scale)),
            Picture.Draw(new(-66, -34, 66, 34), Tile, 0).ToAtlas("Field/Bit/tile", Scale),
        ]);
        return [draft];
    });

    /// <summary>
    /// Here bits drawn with Solid have a line of 1, those made of a plain Fill or Glow have 0. A
    /// shape must stay within 30 units of the origin to fit its box.
    /// </summary>
    private static IEnumerable<(string Name, float Line, Action<Art> Draw)> All()
    {
        yield return ("leaf", 1, art => Leaf(art, Palette.Leaf));
        yield return ("leaf-light", 1, art => Leaf(art, Palette.Leaf.Toward(Palette.Gold, 0.3f)));
        yield return ("needle", 0, art => art.Fill(Shape.Leaf(-6, 0, 12, 4, 0), Palette.Pine[0.1f]));
        yield return ("chip", 1, art => art.Solid(Shape.Poly(1, -5, 2, -2, -5, 5, -3, 4, 4), Palette.Stone, 0.9f, 0.8f));
        yield return ("splinter", 1, art => art.Solid(Shape.Poly(1, -8, 1, 7, -3, 8, 0, -6, 4), Palette.Wood, 0.9f, 0.8f));
        yield return ("blade", 0, art => art.Fill(Shape.Leaf(-7, 0, 15, 5, 0), Palette.Grass[-0.3f]));
        yield return ("petal", 0, art => art.Fill(Shape.Leaf(-4, 0, 9, 7, 0), Palette.Blossom[0.3f]));
        // The last colour is wholly transparent, and the radius of 22 stays inside the box.
        yield return ("dust", 0, art => art.Glow(Shape.Circle(0, 0, 22), default, 22, Palette.Cream[-0.2f].Alpha(0.85f), Palette.Cream[-0.3f].Alpha(0.5f), Palette.Cream[-0.3f].Alpha(0)));
        yield return ("snow", 0, art => art.Glow(Shape.Circle(0, 0, 7), default, 7, SKColors.White, SKColors.White.Alpha(0.9f), SKColors.White.Alpha(0)));
        yield return ("glint", 0, art => art.Fill(Shape.Star(0, 0, 13, 3.4f, 4, 0), SKColors.White, 0.6f));
    }

    /// <summary>A tile on which something may be put. Its colour tells whether it is free.</summary>
    private static void Tile(Art art)
    {
        // The corners lie 61 units to the sides and 30 up and down, which leaves 5 and 4 units in
        // the box for the line.
        var tile = Shape.Poly(5, 0, -30, 61, 0, 0, 30, -61, 0);
        art.Fill(tile, SKColors.White.Alpha(0.5f));
        art.Line(tile, SKColors.White.Alpha(0.95f), 2.4f);
    }

    private static void Leaf(Art art, Town.Ramp leaf)
    {
        art.Solid(Shape.Leaf(-8, 0, 17, 10, 0), leaf, 0.9f, 0.6f);
        // Drawn after the body, or the body would cover it.
        art.Line(Shape.Lines(false, new(-6, 0), new(6, 0)), leaf[-0.6f], 0.9f);
    }
}
