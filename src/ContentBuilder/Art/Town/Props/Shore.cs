/*
 * Draws shoreline pieces onto an Art canvas: a sand beach, a stone quay wall, and the bollard,
 * shells and crane that go with them. Beach and Quay place their points in tiles through Iso.At,
 * where y grows towards the water and z is height; the small props use canvas units around 0, 0,
 * with negative y upwards. The methods are separate entry points and pass nothing to one another.
 * Later strokes cover earlier ones, so the order of the drawing calls is the depth order.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The ground and the things where land meets water; the water lies at the lower left.</summary>
public static class Shore
{
    static readonly Ramp sand = Palette.Path.Toward(Palette.Cream, 0.35f);

    /// <summary>A beach down to its last tile. Its waves run up to y = tide and lie before it, where a bank would stand.</summary>
    public static void Beach(Art art, int width, int depth, float tide)
    {
        // Samples a waterline at 17 points from x = 0 to x = width, whatever the width. The sine
        // shifts y by at most wave tiles. Two edges with the same phase and wave run parallel; a
        // small difference in phase makes the band between them swell and narrow.
        SKPoint[] Edge(float y, float wave, float phase) => [.. Enumerable.Range(0, 17).Select(i => Iso.At(i * width / 16f, y + wave * MathF.Sin(i * 1.1f + phase)))];
        // Rim rolls the dice while it is enumerated, so the outline is built once and shared by
        // both fills and the clip; a second call could give a different edge.
        var land = Shape.Smooth([.. Rim(width, depth, art)], true);
        art.Fill(land, Palette.Grass[-0.45f].Alpha(0.7f), 2);
        art.Fill(land, sand[-0.05f]);
        using (art.In(land))
        {
            for (var i = 0; i < 40; i++)
            {
                var p = Iso.At(art.Dice.Between(0, width), art.Dice.Between(0, tide));
                art.Line(Shape.Curve(p.X - 12, p.Y, p.X, p.Y - 2, p.X + 12, p.Y + 1), sand[art.Dice.Pick(-0.35f, 0.5f)].Alpha(0.6f), 2);
            }
        }

        // This clip replaces the land's outline because the water has to spill over the front of
        // the land, up to two tiles past depth, yet stay 0.04 inside the sides.
        using (art.In(Shape.Lines(true, Iso.At(0.04f, 0), Iso.At(width - 0.04f, 0), Iso.At(width - 0.04f, depth + 2), Iso.At(0.04f, depth + 2))))
        {
            // Out in the middle the shallows reach farther than at the ends.
            SKPath Water(float y, float phase, float reach) =>
                Shape.Lines(true, [.. Edge(y, 0.07f, phase), .. Enumerable.Range(0, 17).Select(i => Iso.At(width - i * width / 16f, depth + reach * (0.55f + 0.45f * MathF.Sin(MathF.PI * i / 16))))]);
            // Water closes its shape with 17 points running back from x = width to 0; with reach 1
            // the far side lies at depth + 0.55 at the ends and depth + 1 in the middle. This
            // layer has the longest reach and goes down first, so its rim stays visible beyond the
            // others.
            art.Fill(Water(tide + 0.42f, 1.6f, 1), Hue.Mix(Palette.Water.Base, Palette.Foam, 0.2f), 6);
            // Wet sand: it starts 0.13 tiles above the foam with the same phase, so an even dark
            // band is left once the foam covers the rest.
            art.Fill(Water(tide - 0.13f, 0.4f, 0.4f), sand[-0.55f].Alpha(0.7f), 2);
            art.Fill(Water(tide, 0.4f, 0.5f), Palette.Foam);
            // Leaves only a strip of foam along the beach. The offset of 0.07 and the phase
            // difference of 0.2 let that strip vary from about 0.056 to 0.084 tiles, and the
            // longer reach hides the foam's far edge.
            art.Fill(Water(tide + 0.07f, 0.6f, 0.75f), Hue.Mix(Palette.Water.Base, Palette.Foam, 0.3f), 1);
            art.Line(Shape.Smooth(Edge(tide + 0.3f, 0.06f, 1.2f), false), Palette.Foam.Alpha(0.7f), 2.2f);
        }
    }

    /// <summary>
    /// Walks once round the land: along y = 0, down the side at x = width, back along y = depth,
    /// and up the side at x = 0. The points are joined in this order, so a reversed side would make
    /// the outline cross itself. With width 2 the first side has x = 0.2, 0.7, 1.2, 1.7 and the
    /// third 1.8, 1.3, 0.8, 0.3.
    /// </summary>
    static IEnumerable<SKPoint> Rim(int width, int depth, Art art)
    {
        for (var i = 0; i < width * 2; i++)
        {
            yield return Iso.At(i / 2f + 0.2f, 0.06f + art.Dice.Wobble(0.05f));
        }

        for (var i = 0; i < depth * 2; i++)
        {
            yield return Iso.At(width - 0.06f + art.Dice.Wobble(0.05f), i / 2f + 0.2f);
        }

        for (var i = width * 2; i > 0; i--)
        {
            yield return Iso.At(i / 2f - 0.2f, depth);
        }

        for (var i = depth * 2; i > 0; i--)
        {
            yield return Iso.At(0.06f + art.Dice.Wobble(0.05f), i / 2f - 0.2f);
        }
    }

    /// <summary>A wall of dressed stone; before it the water is deep enough for ships.</summary>
    public static void Quay(Art art, int width, float edge)
    {
        SKPoint P(float x, float y, float z) => Iso.At(x, y, z);
        var stone = Palette.Stone.Toward(Palette.Path, 0.25f);
        // The bank behind the wall may reach out a little farther than it: water covers that, but leaves the bank beside the wall alone.
        using (art.In(Shape.Lines(true, P(0, edge, 0), P(width, edge, 0), P(width, edge + 2, 0), P(0, edge + 2, 0))))
        {
            // Drawn a tile too long at both ends and cut by the clip, so the strip stops exactly
            // where the wall does.
            art.Fill(Shape.Lines(true, P(-1, edge, 0), P(width + 1, edge, 0), P(width + 1, edge + 0.6f, 0), P(-1, edge + 0.6f, 0)), Hue.Mix(Palette.Water.Base, Palette.Foam, 0.3f), 5);
        }

        for (var i = 0; i < width * 3; i++)
        {
            var p = P((i + 0.5f) / 3 + art.Dice.Wobble(0.1f), edge + art.Dice.Between(0.36f, 0.66f), 0);
            art.Line(Shape.Curve(p.X - 11, p.Y, p.X - 3, p.Y - 2, p.X + 4, p.Y + 1, p.X + 12, p.Y), Palette.Foam.Alpha(0.65f), 1.8f);
        }
        // The wall drops into the water.
        var face = Shape.Lines(true, P(0, edge, 0), P(width, edge, 0), P(width, edge, -18), P(0, edge, -18));
        art.Fill(face, P(0, edge, 0), P(0, edge, -18), stone[-0.1f], stone[-0.6f]);
        using (art.In(face))
        {
            for (var r = 0; r < 2; r++)
            {
                // The second course is shifted by half a stone, 1/6 tile, so the joints don't line
                // up. Starting at -0.16 and counting to width * 3 inclusive gives the first course
                // a part stone at both ends; the clip cuts off what sticks out.
                for (var i = 0; i <= width * 3; i++)
                {
                    float x = (i + r * 0.5f) / 3 - 0.16f;
                    art.Fill(Shape.Poly(2.4f, [P(x + 0.02f, edge, -r * 9 - 1), P(x + 0.31f, edge, -r * 9 - 1), P(x + 0.31f, edge, -r * 9 - 8.4f), P(x + 0.02f, edge, -r * 9 - 8.4f)]), stone[art.Dice.Between(-0.3f, 0.15f) - r * 0.15f]);
                }
            }
        }

        art.Line(Shape.Lines(false, P(0, edge, -18), P(width, edge, -18)), Palette.Foam.Alpha(0.9f), 2.6f);
        // Coping stones along the edge.
        for (var i = 0; i < width * 2; i++)
        {
            // Two stones per tile, 0.46 long with gaps of 0.04. They overhang the edge by 0.01 and
            // come last, which covers the top of the face.
            art.Solid(Shape.Poly(2, [P(i / 2f + 0.02f, edge - 0.24f, 0), P(i / 2f + 0.48f, edge - 0.24f, 0), P(i / 2f + 0.48f, edge + 0.01f, 0), P(i / 2f + 0.02f, edge + 0.01f, 0)]), stone.Tint(0.25f + art.Dice.Wobble(0.1f)), 0.4f, 0.8f);
        }
    }

    public static void Bollard(Art art)
    {
        Solids.Drum(art, 7, 0, 12, Palette.Iron);
        art.Solid(Shape.Ellipse(0, -14, 9.5f, 5), Palette.Iron, 0.9f, 0.8f);
        art.Line(Shape.Ellipse(0, -6, 9, 4.6f), Palette.Straw[-0.2f], 2.6f);
    }

    public static void Shells(Art art)
    {
        using (art.At(-16, -8, 0.17f, -12))
        {
            Icon.Scallop(art);
        }

        using (art.At(6, -4, 0.13f, 18))
        {
            Icon.Scallop(art);
        }

        art.Solid(Shape.Star(26, -10, 8, 3.8f, 5, 2), Palette.Orange.Toward(Palette.Blossom, 0.3f), 0.9f, 0.8f);
    }

    /// <summary>A wooden crane with a bale on its hook, reaching over the water.</summary>
    public static void Crane(Art art)
    {
        Solids.Drum(art, 20, 0, 10, Palette.Stone);
        // A dark stroke 2 wider than w lies under a light one 1.4 narrower and 0.6 up and left, so
        // the dark edge is thicker at the lower right. With w = 11 the strokes are 13 and 9.6
        // wide; w must stay above 1.4.
        void Beam(float x0, float y0, float x1, float y1, float w)
        {
            art.Line(Shape.Lines(false, new(x0, y0), new(x1, y1)), Palette.Wood[-0.9f], w + 2);
            art.Line(Shape.Lines(false, new(x0 - 0.6f, y0 - 0.6f), new(x1 - 0.6f, y1 - 0.6f)), Palette.Wood[0.1f], w - 1.4f);
        }

        Beam(0, -8, 0, -96, 11);
        Beam(2, -52, -46, -88, 7);
        Beam(6, -104, -66, -78, 9);
        art.Line(Shape.Lines(false, new(0, -104), new(-62, -80)), Palette.Iron[-0.4f], 1.6f);
        // Rope, load, sling and pulley share x = -62, near the end of the jib, and have to move
        // together.
        art.Line(Shape.Lines(false, new(-62, -78), new(-62, -44)), Palette.Straw[-0.5f], 2.2f);
        using (art.At(-62, -20))
        {
            Yard.Crate(art);
        }

        // Drawn after the crate so that the sling lies over it; its peak at -46 overlaps the
        // rope's end at -44.
        art.Line(Shape.Lines(false, new(-76, -33), new(-62, -46), new(-48, -33)), Palette.Straw[-0.5f], 1.8f);
        art.Solid(Shape.Circle(-62, -79, 5), Palette.Iron, 0.8f, 0.8f);
        using (art.At(6, -22))
        {
            art.Solid(Shape.Circle(0, 0, 10), Palette.Iron, 0.8f);
        }
    }
}
