/*
 * Paints the ground under a building in two passes. The first works in flat ground pixels, 64 to a
 * tile, and fills an uneven patch with stones or trodden spots; the second leaves that plane and
 * sets upright grass tufts along the rim in tile coordinates. Patch supplies the outline, which
 * serves as fill, as clip and as darkened edge, so the three agree.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>The trodden or paved ground a building stands on; it ties the house to the meadow.</summary>
internal static class Floors
{
    public static void Draw(Art art, int width, int depth, Floor floor)
    {
        var ramp = floor == Floor.Paving ? Palette.Stone.Toward(Palette.Path, 0.55f) : Palette.Path;
        using (art.In(Iso.Ground(0, 0)))
        {
            var ground = Patch(art.Dice, 3, width * 64 - 3, depth * 64 - 3);
            art.Fill(ground, Palette.Grass[-0.5f].Alpha(0.7f), 1.4f);
            art.Fill(ground, ramp[-0.22f]);
            using (art.In(ground))
            {
                art.Line(ground, ramp[-0.6f].Alpha(0.6f), 5, 1.5f);
                // The number of spots follows the area: 20 on two by two tiles, 45 on three by
                // three.
                for (var i = 0; i < width * depth * 5; i++)
                {
                    float x = art.Dice.Between(6, width * 64 - 6), y = art.Dice.Between(6, depth * 64 - 6), r = art.Dice.Between(4, 8);
                    if (floor == Floor.Paving)
                    {
                        art.Fill(Shape.Blob(art.Dice, x, y, r + 3, r + 2, 0.12f, 7), ramp[art.Dice.Between(-0.1f, 0.45f)]);
                    }
                    else
                    {
                        art.Fill(Shape.Blob(art.Dice, x, y, r, r * 0.7f, 0.1f, 7), ramp[art.Dice.Pick(0.3f, -0.05f, -0.4f)].Alpha(0.8f));
                    }
                }
            }
        }
        // Grass grows in from the rim.
        for (var i = 0; i < (width + depth) * 9; i++)
        {
            float t = art.Dice.Next(), side = art.Dice.Next(), edge = art.Dice.Between(0.02f, 0.09f);
            // side picks one of the four edges with equal chance and t the position along it. On a
            // 2 by 2 floor, side 0.6 and t 0.5 land at x = 1, just inside y = 2.
            var p = side < 0.25f ? Iso.At(t * width, edge) : side < 0.5f ? Iso.At(edge, t * depth) : side < 0.75f ? Iso.At(t * width, depth - edge) : Iso.At(width - edge, t * depth);
            Foliage.Tuft(art, p.X, p.Y + 2, new(Hue.Mix(Palette.Grass.Base, Palette.GrassLight, 0.4f), Palette.Grass.Deep), 8, 3);
        }
    }

    static SKPath Patch(Dice dice, float low, float x1, float y1)
    {
        var p = new List<SKPoint>();
        void Edge(float ax, float ay, float bx, float by)
        {
            // One point per 22 pixels, at least two: an edge of 122 gets 5. Summing both
            // differences gives the length only because each edge runs along one axis.
            var steps = Math.Max(2, (int)((Math.Abs(bx - ax) + Math.Abs(by - ay)) / 22));
            for (var i = 0; i < steps; i++)
            {
                // Points sit at mid-step, so none falls on a corner and the smoothed outline
                // rounds it off.
                var k = (i + 0.5f) / steps;
                p.Add(new(ax + (bx - ax) * k + dice.Wobble(3), ay + (by - ay) * k + dice.Wobble(3)));
            }
        }

        // The edges must follow each other around the patch, since their points join one list in
        // this order; swapping two would make the outline cross itself.
        Edge(low, low, x1, low);
        Edge(x1, low, x1, y1);
        Edge(x1, y1, low, y1);
        Edge(low, y1, low, low);
        return Shape.Smooth([.. p], true);
    }
}
