/*
 * Paints small garden and yard objects onto an Art. Boxy things are built with Solids.Box in tile
 * units, while round or soft ones use screen units with height as negative y. Details such as
 * grain, bands and goods are laid over the solid beneath them, so their numbers repeat its size
 * and have to move with it. Within an object the calls run from back to front and from low to
 * high. Where a position is set inside a loop, it ends with that turn, so the next item starts
 * again from the object's own origin.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Small things around the house. Each stands with its foot at 0, 0.</summary>
public static class Yard
{
    public static void Barrel(Art art)
    {
        Solids.Drum(art, 10, 0, 25, Palette.Wood, 10, 1.6f);
        for (var i = -2; i <= 2; i++)
        {
            // The stave lines bow outwards, from 4.4 per step at the ends to 5 in the middle, to
            // follow the barrel's belly. Their lower ends rise with the square of i, 4.6 in the
            // middle and 2.2 at the sides, which matches the round foot.
            art.Line(Shape.Curve(i * 4.4f, -22 + Math.Abs(i) * -0.6f, i * 5, -9, i * 4.4f, 4.6f - i * i * 0.6f), Palette.Wood[-0.8f].Alpha(0.6f), 1);
        }

        Solids.Hoop(art, 11, 6, Palette.Iron);
        Solids.Hoop(art, 11, 18, Palette.Iron);
        art.Fill(Shape.Ellipse(0, -25, 7.6f, 3.6f), Palette.Wood[-0.35f]);
    }

    /// <summary>A crate heaped with produce.</summary>
    public static void Crate(Art art, Ramp? goods = null)
    {
        Solids.Box(art, -0.17f, -0.13f, 0.34f, 0.26f, 0, 15, Palette.Wood);
        foreach (var side in new[] { Side.Left, Side.Right })
        {
            // Each wall starts at its left end as seen: the left one at the crate's left corner,
            // the right one at the front corner. Lengths are tiles times 64, so 21.76 and 16.64,
            // and the line at -7.5 halves the height of 15.
            var wall = new Facade(side, Iso.At(side == Side.Left ? -0.17f : 0.17f, 0.13f), (side == Side.Left ? 0.34f : 0.26f) * 64, 15);
            using (art.In(wall.Plane()))
            {
                art.Line(Shape.Lines(false, new(1, -7.5f), new(wall.Length - 1, -7.5f)), wall.Lit(Palette.Wood)[-0.8f].Alpha(0.8f), 1.8f);
            }
        }

        // No goods means an empty crate, which is complete at this point.
        if (goods is not { } ramp)
        {
            return;
        }

        // The last two pieces sit lowest and come last, so they lie in front of the heap.
        foreach (var (x, y) in new[] { (-8f, -16f), (8f, -16f), (0f, -20f), (-3f, -13f), (5f, -12f) })
        {
            art.Solid(Shape.Circle(x, y, 5), ramp, 1, 0.8f);
        }
    }

    public static void Sack(Art art, Ramp? filled = null)
    {
        var cloth = Palette.Cream.Toward(Palette.Straw, 0.35f);
        art.Solid(Shape.Smooth(-10, 0, -12, -9, -8, -20, -5, -24, 5, -24, 8, -20, 12, -9, 10, 0, 0, 4), cloth);
        // Fills the open neck with the contents. Without a ramp the sack holds straw, so it is
        // never drawn empty.
        art.Fill(Shape.Ellipse(0, -23.5f, 6.5f, 3), (filled ?? Palette.Straw)[0.1f]);
        art.Line(Shape.Curve(-7, -19.5f, 0, -17, 7, -19.5f), cloth[-1], 1.6f);
        art.Line(Shape.Curve(-3, -13, -4, -5), cloth[-0.7f], 1.1f);
    }

    public static void Pot(Art art, Ramp petal)
    {
        Solids.Drum(art, 6, 0, 10, Palette.Red.Toward(Palette.Wood, 0.5f), 8.5f);
        // The leaves reach from -24 down to -8 and so hide the pot's rim at -10; the blossoms have
        // to follow, or the leaves would cover them.
        Foliage.Clump(art, 0, -16, 10, 8, Palette.Leaf);
        foreach (var (x, y) in new[] { (-6f, -17f), (0f, -22f), (6f, -17f), (0f, -14f) })
        {
            Foliage.Flower(art, x, y, 4.6f, petal);
        }
    }

    public static void HayBale(Art art)
    {
        Solids.Box(art, -0.22f, -0.14f, 0.44f, 0.28f, 0, 20, Palette.Straw);
        for (var i = 0; i < 26; i++)
        {
            // Keeps the starting points inside the bale's left face, which spans 0.22 tiles either
            // way and 20 in height. The other faces get no loose stalks.
            float u = art.Dice.Between(-0.2f, 0.2f), z = art.Dice.Between(2, 18);
            var p = Iso.At(u, 0.14f, z);
            art.Line(Shape.Lines(false, p, new(p.X + art.Dice.Between(3, 7), p.Y + art.Dice.Between(0, 4))), Palette.Straw[art.Dice.Pick(0.5f, -0.5f)].Alpha(0.8f), 1.1f);
        }

        foreach (var u in new[] { -0.1f, 0.1f })
        {
            // The cord runs up the front face, then back across the top, so its points use the
            // bale's own depth of 0.14 and height of 20.
            art.Line(Shape.Lines(false, Iso.At(u, 0.14f, 0), Iso.At(u, 0.14f, 20), Iso.At(u, -0.14f, 20)), Palette.Red[-0.1f], 1.6f);
        }
    }

    public static void Logs(Art art)
    {
        // Goes from the ground to the top of the pile, so that each log lies on those below.
        foreach (var (x, y) in new[] { (-12f, 0f), (0f, 6f), (-6f, -9f), (6f, -3f), (0f, -18f) })
        {
            var far = new SKPoint(x + 22, y - 11);
            // The log's length runs 22 right and 11 up. Three strokes, each narrower than the
            // last, give outline, bark and a lit ridge; the cut face is painted over their near
            // ends.
            art.Line(Shape.Lines(false, new(x, y - 6), new(far.X, far.Y - 6)), Palette.Wood[-0.8f], 14);
            art.Line(Shape.Lines(false, new(x, y - 6.5f), new(far.X, far.Y - 6.5f)), Palette.Wood[-0.35f], 12);
            art.Line(Shape.Lines(false, new(x, y - 9), new(far.X, far.Y - 9)), Palette.Wood[0.1f], 3);
            art.Fill(Shape.Ellipse(x, y - 6, 6.2f, 6.6f), Palette.Wood[0.6f]);
            art.Line(Shape.Ellipse(x, y - 6, 3.2f, 3.5f), Palette.Wood[-0.1f], 1.2f);
            art.Line(Shape.Ellipse(x, y - 6, 6.2f, 6.6f), Palette.Wood[-0.7f], 1.1f);
        }
    }

    public static void Lamp(Art art)
    {
        var iron = Palette.Iron;
        Solids.Drum(art, 6, 0, 6, Palette.Stone, 4.5f);
        art.Line(Shape.Lines(false, new(0, -6), new(0, -58)), iron[-0.6f], 4);
        art.Line(Shape.Lines(false, new(-0.7f, -6), new(-0.7f, -58)), iron[0.3f], 1.4f);
        art.Solid(Shape.Poly(1.5f, -5, -58, 5, -58, 8, -74, -8, -74), Palette.Gold.Tint(0.5f), 0.7f);
        art.Line(Shape.Lines(false, new(0, -59), new(0, -73)), iron[-0.4f], 1.2f);
        // The cap starts at 73, one unit below the top of the glass at 74, so no gap shows between
        // them.
        art.Solid(Shape.Poly(2, -10, -73, 10, -73, 3, -83, -3, -83), iron, 0.8f);
        art.Fill(Shape.Circle(0, -85, 2.2f), Palette.Gold[0]);
    }

    public static void Bench(Art art)
    {
        Solids.Box(art, -0.3f, -0.1f, 0.05f, 0.18f, 0, 10, Palette.DarkWood);
        Solids.Box(art, 0.25f, -0.1f, 0.05f, 0.18f, 0, 10, Palette.DarkWood);
        // The backrest stands behind the seat and is painted before it, so the seat's edge covers
        // its lower part.
        Solids.Box(art, -0.34f, -0.13f, 0.68f, 0.05f, 14, 26, Palette.Wood);
        Solids.Box(art, -0.34f, -0.1f, 0.68f, 0.2f, 10, 13, Palette.Wood);
    }

    public static void Trough(Art art)
    {
        Solids.Box(art, -0.26f, -0.12f, 0.52f, 0.24f, 0, 12, Palette.Wood);
        // The box has a closed top, so the hollow is only suggested: the water lies at the box's
        // height of 12, inset 0.04 tiles on all sides to leave a rim.
        art.Fill(Shape.Lines(true, Iso.At(-0.22f, -0.08f, 12), Iso.At(0.22f, -0.08f, 12), Iso.At(0.22f, 0.08f, 12), Iso.At(-0.22f, 0.08f, 12)), Palette.Water[0.1f]);
        art.Line(Shape.Lines(false, Iso.At(-0.12f, 0, 12), Iso.At(0.06f, 0, 12)), Palette.Foam, 1.4f);
    }

    /// <summary>Two boxes of combs under a roof, and some who live there.</summary>
    public static void Beehive(Art art)
    {
        const float w = 0.16f, eaves = 0.21f;
        // Three feet only, at the left, right and front corners; the fourth would stand hidden
        // behind them. They reach up to 6 while the lower box starts at 5, which closes the joint.
        foreach (var (x, y) in new[] { (-w, w - 0.06f), (w - 0.06f, -w), (w - 0.06f, w - 0.06f) })
        {
            Solids.Box(art, x, y, 0.06f, 0.06f, 0, 6, Palette.Wood);
        }

        Solids.Box(art, -w, -w, 2 * w, 2 * w, 5, 18, Palette.Gold);
        Solids.Box(art, -w, -w, 2 * w, 2 * w, 18, 30, Palette.Cream);
        // The plane covers both boxes, from height 5 to 30, hence 25. Its length is 20.48, and the
        // entrance slot keeps 5 units clear at either end.
        using (art.In(new Facade(Side.Left, Iso.At(-w, w, 5), 2 * w * 64, 25).Plane()))
        {
            art.Fill(Shape.Box(5, -6, 2 * w * 64 - 5, -2.4f, 1.6f), Palette.Ink);
        }

        // The eaves stand out 0.05 tiles beyond the boxes and start at 29, one below their top.
        // Only the two slopes facing the viewer are drawn, the right one shaded.
        SKPoint left = Iso.At(-eaves, eaves, 29), front = Iso.At(eaves, eaves, 29), right = Iso.At(eaves, -eaves, 29), top = Iso.At(0, 0, 42);
        art.Solid(Shape.Lines(true, front, right, top), Palette.Sky.Shaded(), 0.6f);
        art.Solid(Shape.Lines(true, left, front, top), Palette.Sky, 0.6f);
        foreach (var (x, y, turn) in new[] { (-23f, -27f, 24f), (24f, -17f, -20f), (7f, -6f, 30f) })
        {
            // Ends with each turn of the loop, so every bee is placed and tilted from the hive's
            // origin and not from the bee before. Wings go first, so that the body covers their
            // roots.
            using var bee = art.At(x, y, 1, turn);
            art.Solid(Shape.Ellipse(-1.4f, -4, 2, 3.4f, -24).Plus(Shape.Ellipse(2, -4, 2, 3.4f, 24)), Palette.White, 0.3f, 0.7f);
            art.Solid(Shape.Ellipse(0, 0, 4.4f, 3), Palette.Gold, 0.4f, 0.8f);
            art.Line(Shape.Lines(false, new(-1.2f, -2.4f), new(-1.2f, 2.4f)), Palette.Ink, 1.3f);
            art.Line(Shape.Lines(false, new(1.6f, -2.2f), new(1.6f, 2.2f)), Palette.Ink, 1.3f);
        }
    }

    public static void Scarecrow(Art art)
    {
        art.Line(Shape.Lines(false, new(0, 2), new(0, -46)), Palette.Wood[-0.4f], 4.5f);
        art.Line(Shape.Curve(-22, -36, 0, -38, 22, -35), Palette.Wood[-0.2f], 4);
        // The coat covers the crossed poles and leaves only the pole ends showing as hands and
        // foot.
        art.Solid(Shape.Smooth(-19, -41, 0, -44, 19, -40, 18, -31, 9, -31, 12, -12, 0, -9, -12, -12, -9, -31, -18, -32), Palette.Blue, 0.8f);
        art.Fill(Shape.Box(-6, -24, 2, -16, 1), Palette.Gold[0]);
        art.Solid(Shape.Circle(0, -51, 9.5f), Palette.Straw.Tint(0.4f), 0.8f);
        art.Solid(Shape.Smooth(-16, -56, 0, -59, 16, -55, 0, -53), Palette.Straw, 0.8f);
        // The crown reaches down to -57, over the brim, and the red band at -59 then hides the
        // seam.
        art.Solid(Shape.Smooth(-8, -57, -6, -69, 5, -70, 8, -57), Palette.Straw, 0.8f);
        art.Line(Shape.Lines(false, new(-7.5f, -59), new(7.5f, -59)), Palette.Red[0], 3);
        foreach (var x in new[] { -3.4f, 3.4f })
        {
            art.Fill(Shape.Circle(x, -51.5f, 1.5f), Palette.Ink);
        }

        art.Line(Shape.Curve(-4, -47, 0, -45, 4, -47), Palette.Ink, 1.3f);
    }

    public static void Anvil(Art art)
    {
        Solids.Drum(art, 11, 0, 14, Palette.Wood);
        // The anvil's foot is at -14, the middle of the stump's top face, so the two have to be
        // raised together.
        art.Solid(Shape.Smooth(-20, -26, -6, -28, 14, -28, 15, -23, 6, -20, 7, -14, -7, -14, -6, -20, -14, -22), Palette.Iron);
    }

    public static void WellShaft(Art art)
    {
        Solids.Drum(art, 25, 0, 26, Palette.Stone);
        for (var i = 0; i < 13; i++)
        {
            // Whole-number division splits the stones into two courses. The first seven sit at
            // height 4 from 12 to 168 degrees; the other six sit at 14 and are turned by 13
            // degrees, half a step, so that the joints don't line up. Stone 8, for example, stands
            // at 26 + 12 + 13 = 51 degrees.
            float a = (i % 7 * 26 + 12 + i / 7 * 13) * MathF.PI / 180, z = i < 7 ? 4 : 14;
            art.Fill(Shape.Box(25 * MathF.Cos(a) - 5, 12.5f * MathF.Sin(a) - z - 8, 25 * MathF.Cos(a) + 5, 12.5f * MathF.Sin(a) - z, 3), Palette.Stone[MathF.Cos(a) * -0.35f + art.Dice.Wobble(0.2f)]);
        }

        art.Fill(Shape.Ellipse(0, -26, 18, 8.6f), Hue.Shade(Palette.Water.Deep, 0.9f));
        art.Fill(Shape.Ellipse(2, -24, 14, 5.6f), Palette.Water[-0.3f]);
        // The rope starts 60 above the ground, so whatever is to carry the bucket has to reach
        // that height.
        art.Line(Shape.Lines(false, new(2, -60), new(2, -42)), Palette.Straw[0], 1.6f);
        art.Solid(Shape.Poly(1.5f, -5, -42, 9, -42, 7, -30, -3, -30), Palette.Wood, 0.8f);
    }

    public static void Counter(Art art)
    {
        Solids.Box(art, -0.72f, -0.16f, 1.44f, 0.38f, 0, 26, Palette.Wood);
        Ramp[] goods = [Palette.Red, Palette.Green, Palette.Orange, Palette.Plum, Palette.Gold];
        for (var i = 0; i < goods.Length; i++)
        {
            // Five trays run evenly from -0.58 to 0.58, with 0.05 tiles between them. The step is
            // fixed, so a sixth ramp would land at 0.87, past the counter's end at 0.72. Inside
            // this position height 0 is the counter's surface, which is why the tray starts at 0.
            var at = Iso.At(-0.58f + i * 0.29f, 0.04f, 27);
            using var here = art.At(at);
            Solids.Box(art, -0.12f, -0.13f, 0.24f, 0.26f, 0, 5, Palette.Wood.Tint(0.3f));
            foreach (var (x, y) in new[] { (0f, -11f), (-6f, -7.5f), (6f, -7.5f), (0f, -5f) })
            {
                art.Solid(Shape.Circle(x, y, 4.6f), goods[i], 1, 0.7f);
            }
        }
    }
}
