/*
 * Draws the stone, water, greenery and glass pieces that larger town decorations are put together
 * from. Each record is a Part whose Draw lays paint over paint, so the order of its calls decides
 * what covers what, and whose Ground returns two paths, the footprint and the shadow. Positions
 * and widths are in tiles but heights are in picture units, which is why a width is multiplied by
 * 64 before it goes to a Facade. Inside a wall's plane the foot is at zero and heights are
 * negative.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>A square step of dressed stone, standing on another.</summary>
internal sealed record Step(float X, float Y, float Size, float Low, float High) : Part
{
    public Ramp Stone { get; init; } = Palette.Stone.Toward(Palette.Path, 0.3f).Tint(0.1f);

    public override void Draw(Art art)
    {
        Solids.Box(art, X, Y, Size, Size, Low, High, Stone);
        foreach (var side in new[] { Side.Left, Side.Right })
        {
            // Both walls start on the near Y edge: the left one at X, the right one at X + Size,
            // the corner they share. A Size of 2.6 gives a wall 166.4 long.
            var wall = new Facade(side, Iso.At(side == Side.Left ? X : X + Size, Y + Size, Low), Size * 64, High - Low);
            using (art.In(wall.Plane())) using (art.In(Shape.Box(0, Low - High, wall.Length, 0)))
            {
                // Walls 12 high or less pass 0, as the throne's 8 high steps do, while the
                // terraces, 34 to 38 high, pass 0.5.
                WallArt.Stones(art, wall, wall.Lit(Stone), 0, High - Low, High - Low > 12 ? 0.5f : 0);
            }
        }
    }

    /// <summary>
    /// A step with Low above zero stands on another and returns empty paths, so a stack gets its
    /// footprint and shadow from the bottom step alone.
    /// </summary>
    public override (SKPath, SKPath) Ground(Sun sun) => Low > 0 ? (new SKPath(), new SKPath())
        : (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Size, Y), Iso.At(X + Size, Y + Size), Iso.At(X, Y + Size)), sun.Cast((X, Y, High), (X + Size, Y, High), (X + Size, Y + Size, High), (X, Y + Size, High)));
}

/// <summary>Flowers along the two near edges of a terrace, hanging over.</summary>
internal sealed record Greenery(float X, float Y, float Size, float Up, int Kind) : Part
{
    public override void Draw(Art art)
    {
        Ramp[] petals = [Palette.Blossom, Palette.Gold, Palette.Red, Palette.White, Palette.Plum.Tint(0.4f)];
        void Along(bool left)
        {
            // Eight plants to a tile, cut to a whole number: sizes 2.6, 1.9 and 1.2 give 20, 15
            // and 9. The half added to i below centres each plant in its slot.
            var count = (int)(Size * 8);
            for (var i = 0; i < count; i++)
            {
                float k = (i + 0.5f) / count * Size;
                var p = left ? Iso.At(X + k, Y + Size - 0.08f, Up) : Iso.At(X + Size - 0.08f, Y + k, Up);
                Foliage.Clump(art, p.X, p.Y - 4, 9, 7, Palette.Leaf, left ? 0.06f : -0.1f);
                if (i % 2 == 0)
                {
                    art.Fill(Shape.Leaf(p.X, p.Y, art.Dice.Between(11, 24), 6.4f, 90 + art.Dice.Wobble(10)), Palette.Leaf[left ? -0.1f : -0.35f]);
                }

                // The colour changes after three plants, and Kind shifts the start so that stacked
                // terraces differ. With Kind 1, plants 0 to 2 are gold, 3 to 5 red, and 12 to 14
                // wrap round to blossom.
                Foliage.Flower(art, p.X + art.Dice.Wobble(3), p.Y - 7 + art.Dice.Wobble(3), 6.4f, petals[(i / 3 + Kind) % 5]);
            }
        }

        // The left edge comes second, so its plants lie over those of the right edge where the two
        // meet at the near corner.
        Along(false);
        Along(true);
    }

    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), new SKPath());
}

/// <summary>Water running down the middle of three terraces.</summary>
internal sealed record Cascade(float Phase) : Part
{
    public override void Draw(Art art)
    {
        // Edges and heights repeat the terraces of HangingGarden: 0.9 + 1.2 is 2.1, 0.55 + 1.9 is
        // 2.45 and 0.2 + 2.6 is 2.8, with tops at 108, 72 and 34. Change them together, or the
        // water leaves the stone.
        foreach (var (edge, from, to) in new[] { (2.1f, 108f, 72f), (2.45f, 72f, 34f), (2.8f, 34f, 2f) })
        {
            SKPoint l = Iso.At(1.36f, edge, from), r = Iso.At(1.64f, edge, from), lb = Iso.At(1.36f, edge + 0.02f, to), rb = Iso.At(1.64f, edge + 0.02f, to);
            art.Fill(Shape.Lines(true, l, r, rb, lb), l, lb, Palette.Water[0.5f], Palette.Water[0.2f]);
            for (var i = 0; i < 4; i++)
            {
                // The four strokes are a quarter of the fall apart, and the remainder sends each
                // back to the top: at Phase 0.5 the last one has 1.25, so 0.25. Phase 1 puts them
                // where Phase 0 did, which closes the loop.
                float t = (Phase + i / 4f) % 1, k = (i + 0.5f) / 4;
                SKPoint a = Shape.Between(Shape.Between(l, r, k), Shape.Between(lb, rb, k), t * 0.8f);
                art.Line(Shape.Lines(false, a, new(a.X, a.Y + 9)), SKColors.White.Alpha(0.85f), 2.2f);
            }

            // The seed changes once in each quarter of Phase: 0, 0.25, 0.5 and 0.75 give 1 to 4.
            // All three falls share it within one picture.
            art.Fill(Shape.Cloud(new Dice((int)(Phase * 4) + 1), (lb.X + rb.X) / 2, (lb.Y + rb.Y) / 2, 12, 5, 7), SKColors.White.Alpha(0.9f));
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), new SKPath());
}

/// <summary>Two piers and the arch between them; the way through runs to the lower left.</summary>
internal sealed record Archway(float X, float Y, float Width, float Depth, float Height) : Part
{
    public Ramp Stone { get; init; } = Palette.Stone;
    public Ramp Trim { get; init; } = Palette.White;

    public override void Draw(Art art)
    {
        const float way = 0.36f;
        // A gate 2.76 wide and 132 high has a length of 176.6, an opening from 56.5 to 120.1 and a
        // spring of 60.7.
        float length = Width * 64, from = length * (0.5f - way / 2), to = length * (0.5f + way / 2), spring = Height * 0.46f;
        // The crown lies half the opening's width above spring, about 92.5 up in that gate. The
        // foot goes 4 below the ground line, so no sill of stone remains when the shape is cut
        // out.
        SKPath Hole(Facade w) => Window.Arch(from, -spring - (to - from) * 0.5f, to, 4, true);
        var front = new Facade(Side.Left, Iso.At(X, Y + Depth), length, Height);
        var right = new Facade(Side.Right, Iso.At(X + Width, Y + Depth), Depth * 64, Height);
        // The vault's far side is seen through the arch.
        using (art.In(front.Plane()))
        using (art.In(Hole(front)))
        {
            // Only the vault's left flank is lit; the rest of the way through stays open.
            art.Fill(Shape.Lines(true, new(from, 4), new(from, -spring - (to - from)), new(from + Depth * 40, -spring - (to - from)), new(from + Depth * 40, -Depth * 40)), Stone.Shaded()[-0.35f]);
            // This dark ceiling starts above the crown and relies on the clip to the opening to
            // trim it. In the 132 high gate it shows from about 92 down to 72.
            art.Fill(Shape.Box(from, -spring - (to - from), to, -spring - (to - from) * 0.18f), Stone.Shaded()[-0.7f]);
        }

        Solids.Box(art, X - 0.03f, Y - 0.03f, Width + 0.06f, Depth + 0.06f, Height - 12, Height, Trim);
        using (art.In(right.Plane()))
        {
            art.Fill(Shape.Box(0, -Height + 12, right.Length, 0), right.Lit(Stone)[-0.05f]);
            using (art.In(Shape.Box(0, -Height + 12, right.Length, 0)))
            {
                WallArt.Stones(art, right, right.Lit(Stone), 0, Height - 12, 0.4f);
            }
        }

        using (art.In(front.Plane()))
        {
            // The opening is cut out of the face, not painted on it, so the vault drawn earlier
            // stays visible.
            var face = Shape.Box(0, -Height + 12, length, 0).Minus(Hole(front));
            art.Fill(face, new(0, -Height), new(length * 0.4f, 0), Stone[0.3f], Stone[-0.05f]);
            using (art.In(face))
            {
                WallArt.Stones(art, front, Stone, 0, Height - 12, 0.4f);
                // Both strokes follow the edge of the opening, but the clip hides their inner
                // halves. Of the dark one 6.5 shows, of the light one 4.5, which leaves a dark rim
                // 2 wide.
                art.Line(Hole(front), Trim[-0.5f], 13);
                art.Line(Hole(front), Trim[0.25f], 9);
            }

            foreach (var u in new[] { from * 0.5f, length - from * 0.5f })
            {
                art.Solid(Shape.Box(u - 13, -Height + 26, u + 13, -Height + 52, 3), Trim, 0.6f);
                art.Solid(Shape.Star(u, -Height + 39, 9, 4.4f, 5, 1), Palette.Gold, 0.7f, 0.8f);
                foreach (var side in new[] { -12f, 12f })
                {
                    art.Solid(Shape.Box(u + side - 4, -Height * 0.52f, u + side + 4, -8, 2), Trim, 0.7f, 0.8f);
                }
            }

            // The keystone reaches 12 above the crown and 5 down into the opening, so it has to
            // wait until the clip to the face has ended.
            art.Solid(Shape.Poly(2, length / 2 - 8, -spring - (to - from) * 0.5f - 12, length / 2 + 8, -spring - (to - from) * 0.5f - 12, length / 2 + 5, -spring - (to - from) * 0.5f + 5, length / 2 - 5, -spring - (to - from) * 0.5f + 5), Palette.Gold, 0.8f);
        }

        Solids.Box(art, X - 0.05f, Y - 0.05f, Width + 0.1f, Depth + 0.1f, Height - 10, Height, Trim);
        for (var i = 0; i < 9; i++)
        {
            var p = Iso.At(X + Width * (i + 0.5f) / 9, Y + Depth, Height);
            // Three of the nine balls are left out in the middle, where Gate stands its crowning
            // figure.
            if (i is not (3 or 4 or 5))
            {
                art.Solid(Shape.Circle(p.X, p.Y - 5, 4.4f), Trim, 0.9f, 0.8f);
            }
        }
    }

    /// <summary>
    /// Footprint and shadow both use the full rectangle, so the way through plays no part in
    /// either.
    /// </summary>
    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Width, Y), Iso.At(X + Width, Y + Depth), Iso.At(X, Y + Depth)), sun.Cast((X, Y, Height), (X + Width, Y, Height), (X + Width, Y + Depth, Height), (X, Y + Depth, Height)));
}

/// <summary>A wall with merlons.</summary>
internal sealed record Battlement(float X, float Y, float Width, float Depth, float Height, Ramp Stone) : Part
{
    public override void Draw(Art art)
    {
        Solids.Box(art, X, Y, Width, Depth, 0, Height, Stone);
        var wall = new Facade(Side.Left, Iso.At(X, Y + Depth), Width * 64, Height);
        using (art.In(wall.Plane())) using (art.In(Shape.Box(0, -Height, wall.Length, 0)))
        {
            WallArt.Stones(art, wall, Stone, 0, Height, 0.45f);
        }

        // One merlon for each 0.3 of Width, a started one included: 2.7 gives nine. A Width of 1
        // would give four, the last from 0.95 to 1.12 and so past the wall's end; multiples of 0.3
        // avoid that.
        for (var i = 0; i < Width / 0.3f; i++)
        {
            Solids.Box(art, X + i * 0.3f + 0.05f, Y + Depth - 0.1f, 0.17f, 0.1f, Height, Height + 12, Stone.Tint(0.1f));
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Width, Y), Iso.At(X + Width, Y + Depth), Iso.At(X, Y + Depth)), sun.Cast((X, Y, Height), (X + Width, Y, Height), (X + Width, Y + Depth, Height), (X, Y + Depth, Height)));
}

/// <summary>Panes in white frames, green inside.</summary>
internal sealed record Glasshouse(float X, float Y, float Width, float Depth, float Height) : Part
{
    public override void Draw(Art art)
    {
        Solids.Box(art, X, Y, Width, Depth, 0, 14, Palette.Brick.Tint(0.2f));
        float x1 = X + Width, y1 = Y + Depth, xm = X + Width / 2, ridge = Height + 36;
        SKPoint P(float x, float y, float z) => Iso.At(x, y, z);
        for (var i = 0; i < 16; i++)
        {
            // Sixteen plants in four rows of four: i % 4 is the column and i / 4, a whole number,
            // the row. Rows go from far to near, and all come before the panes so that the glass
            // lies over them.
            var p = P(X + 0.15f + i % 4 * (Width - 0.3f) / 3, Y + 0.2f + i / 4 * (Depth - 0.4f) / 3, 14);
            Foliage.Clump(art, p.X, p.Y - 15, 15, 15, Palette.Leaf.Tint(-0.05f + i % 3 * 0.08f));
            Foliage.Flower(art, p.X - 2, p.Y - 20, 8, i % 3 == 0 ? Palette.Red : i % 3 == 1 ? Palette.Gold : Palette.Blossom);
        }

        // The edge a to b faces the edge d to c, and the bars join the two at equal steps. The
        // count is of gaps, so 4 draws five lines; it must be at least 1, as zero would divide
        // zero by zero.
        void Pane(float shade, int bars, SKPoint a, SKPoint b, SKPoint c, SKPoint d)
        {
            var pane = Shape.Lines(true, a, b, c, d);
            art.Fill(pane, a, d, Palette.Glass[0.75f].Alpha(0.62f - shade), Palette.Glass[0.2f].Alpha(0.5f));
            for (var i = 0; i <= bars; i++)
            {
                SKPoint u = Shape.Between(a, b, i / (float)bars), v = Shape.Between(d, c, i / (float)bars);
                art.Line(Shape.Lines(false, u, v), Palette.White[-0.2f - shade], 2.6f);
            }

            art.Line(pane, Palette.White[0.1f - shade], 3.4f);
        }
        // The gable looks to the lower left, the long side to the lower right.
        Pane(0.12f, 6, P(x1, y1, Height), P(x1, Y, Height), P(x1, Y, 14), P(x1, y1, 14));
        Pane(0.05f, 6, P(xm, y1, ridge), P(xm, Y, ridge), P(x1, Y, Height), P(x1, y1, Height));
        Pane(0, 4, P(X, y1, Height), P(x1, y1, Height), P(x1, y1, 14), P(X, y1, 14));
        // Two corners coincide at the ridge, which turns the pane into the gable's triangle. Of
        // its two bars one runs along the eaves and the other shrinks to a point.
        Pane(0, 1, P(X, y1, Height), P(xm, y1, ridge), P(xm, y1, ridge), P(x1, y1, Height));
        art.Line(Shape.Lines(false, P(xm, y1, ridge), P(xm, Y, ridge)), Palette.White[0.3f], 5);
        var wall = new Facade(Side.Left, P(X, y1, 0), Width * 64, Height);
        using (art.In(wall.Plane()))
        {
            art.Solid(Window.Arch(wall.Length / 2 - 14, -48, wall.Length / 2 + 14, 0, true), Palette.White, 0.5f);
            Window.Glass(art, wall, Window.Arch(wall.Length / 2 - 10, -43, wall.Length / 2 + 10, -4, true));
        }
    }

    /// <summary>
    /// The shadow is cast from the eaves at Height; the ridge, 36 higher, is not part of it.
    /// </summary>
    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Width, Y), Iso.At(X + Width, Y + Depth), Iso.At(X, Y + Depth)), sun.Cast((X, Y, Height), (X + Width, Y, Height), (X + Width, Y + Depth, Height), (X, Y + Depth, Height)));
}
