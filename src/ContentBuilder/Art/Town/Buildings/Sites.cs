/*
 * Makes the buildings shown when a footprint has no finished, open house: mock-up, building site,
 * ruined shop, blocked places and wrapped present. Those that take a width and depth fit their
 * parts to that footprint; the closed places copy a building from Places and change its parts.
 * Mason holds small drawings made around 0, 0, which a Prop moves into place or, in HalfWall,
 * art.At does. The parts below paint from back to front, because later strokes cover earlier ones.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// What stands on a footprint before its building does: the mock-up while it loads, the site while it is built, and the
/// wrapped present that opens at the end.
/// </summary>
public static class Sites
{
    /// <summary>A pale frame of the house to come, so that nothing jumps when it arrives.</summary>
    public static Building Mockup(int width, int depth) => new(width, depth)
    {
        Floor = Floor.None,
        Ground = art =>
        {
            // In the ground plane one footprint unit is 64 pixels, so a width of 2 gives a box
            // from 5 to 123, inset by 5 on both sides.
            using (art.In(Iso.Ground(0, 0)))
            {
                art.Fill(Shape.Box(5, 5, width * 64 - 5, depth * 64 - 5, 12), Palette.Cream[0].Alpha(0.5f));
                art.Line(Shape.Box(5, 5, width * 64 - 5, depth * 64 - 5, 12), SKColors.White.Alpha(0.95f), 4);
            }
        },
        Parts = [new Pegs(width, depth)],
    };

    /// <summary>Scaffolding around a half-built wall.</summary>
    public static Building Construction(int width, int depth) => new(width, depth)
    {
        Parts =
        [
            new Prop(0.4f, 0.5f, Mason.Planks) { Radius = 20, Height = 14 },
            new HalfWall(0.4f, 0.4f, width - 0.95f, depth - 1.05f),
            new Prop(width - 0.35f, 0.7f, Mason.Bricks) { Radius = 16, Height = 14 },
            new Prop(0.4f, depth - 0.45f, art => Yard.Sack(art, Palette.White)),
            new Prop(0.85f, depth - 0.3f, Mason.Trough) { Radius = 12, Height = 10 },
            new Prop(width - 0.5f, depth - 0.4f, art => Wild.Signpost(art, Icon.Hammer)) { Radius = 6, Height = 44 },
        ],
        Moving = [new("dust", 8, 0.12f, phase => new Prop(width / 2f, depth / 2f, art =>
        {
            // Three puffs rise at once, but the shift of x * 0.01 sets their phases 0.4 back, 0.06
            // on and 0.44 on, so they do not move in step.
            foreach (var x in new[] { -40f, 6f, 44f })
            {
                using (art.At(x, -20 - MathF.Abs(x) * 0.2f))
                {
                    Fire.Steam(art, phase + x * 0.01f, 26, 12);
                }
            }
        })) { Working = true, Airy = true }],
    };

    /// <summary>The old tailor's shop, boarded up and waiting for hands.</summary>
    public static Building BrokenWorkshop => new(2, 2)
    {
        Parts =
        [
            new Block(0.22f, 0.22f, 1.5f, 1.4f, 84)
            {
                // Mixing the usual colours nearly halfway to stone makes the house look faded. The
                // patch further down is lifted to 116, above the walls' 84 and so onto the roof.
                Colour = Palette.Plaster.Toward(Palette.Stone, 0.45f), Walls = Walls.Timber, Beams = Palette.DarkWood,
                Roof = new(Palette.Plum.Toward(Palette.Stone, 0.45f), 80) { Trim = Palette.DarkWood },
                Left = [new Boarded(0.3f), new Door(0.76f) { Colour = Palette.Wood.Toward(Palette.Stone, 0.5f) }, new Ivy(0.04f) { Height = 70, Width = 30 }],
                Right = [new Boarded(0.5f), new Ivy(0.95f) { Height = 80, Width = 34 }],
            },
            new Prop(1.05f, 1.05f, Mason.Patch) { Up = 116 },
            new Prop(0.4f, 1.72f, Mason.Planks) { Scale = 0.8f, Radius = 18 },
            new Prop(1.76f, 1.7f, art => Foliage.Tuft(art, 0, 0, Palette.Grass, 17, 6)),
            new Prop(1.2f, 1.84f, art => Foliage.Tuft(art, 0, 0, Palette.Grass, 13, 5)),
        ],
    };

    /// <summary>The way up the hill is blocked by a slide.</summary>
    public static Building ClosedMountain => Places.Mountain with { Parts = [.. Places.Mountain.Parts, new Prop(2.2f, 3.3f, Mason.Rubble) { Radius = 34, Height = 20 }, new Prop(2.75f, 3.55f, Mason.Barrier) { Radius = 20, Height = 26 }] };

    /// <summary>The mine's mouth has fallen in.</summary>
    public static Building ClosedMine => Places.Mine with { Parts = [.. Places.Mine.Parts.Where(p => p is not Prop { X: 2.36f }), new Prop(2.15f, 3.15f, Mason.Rubble) { Radius = 34, Height = 20 }, new Prop(2.7f, 3.5f, Mason.Barrier) { Radius = 20, Height = 26 }] };

    /// <summary>The jetty lies in pieces on the beach.</summary>
    public static Building ClosedSea => Places.Sea with
    {
        Parts = [.. Places.Sea.Parts.Where(p => p is not Prop { X: 2.3f }), new Prop(2.5f, 2.45f, Mason.Planks) { Radius = 20, Height = 14 }, new Prop(1.9f, 2.5f, Mason.Barrier) { Radius = 20, Height = 26 }],
    };

    /// <summary>A finished house, wrapped until its owner opens it; the ribbon bursts in the frames that follow.</summary>
    public static Building Wrapped(int width, int depth) => new(width, depth) { Parts = [new Present(0.22f, 0.22f, width - 0.44f, depth - 0.44f, 60 + 18 * Math.Min(width, depth))] };

    /// <summary>Things masons and carpenters leave about; feet at 0, 0.</summary>
    public static class Mason
    {
        /// <summary>
        /// Lays two planks to a layer: i % 2 picks the place, i / 2 the layer and i % 3 a small
        /// shift along the length. The fifth lies alone on top, from 12 to 17. Lower layers come
        /// first so that upper ones cover them.
        /// </summary>
        public static void Planks(Art art)
        {
            for (var i = 0; i < 5; i++)
            {
                Solids.Box(art, -0.1f + i % 2 * 0.12f - 0.06f, -0.38f + i % 3 * 0.03f, 0.11f, 0.76f, i / 2 * 6, i / 2 * 6 + 5, Palette.Wood.Tint(0.2f - i * 0.06f));
            }
        }

        /// <summary>
        /// Rows of three, two and one. A row starts 0.06 further in, about half the 0.13 between
        /// bricks, so a brick lies over the joint below it.
        /// </summary>
        public static void Bricks(Art art)
        {
            for (var z = 0; z < 3; z++)
            {
                for (var x = 0; x < 3 - z; x++)
                {
                    Solids.Box(art, -0.2f + z * 0.06f + x * 0.13f, -0.1f, 0.12f, 0.2f, z * 8, z * 8 + 7, Palette.Brick.Tint((x + z) % 2 * 0.12f));
                }
            }
        }

        public static void Trough(Art art)
        {
            Solids.Box(art, -0.18f, -0.13f, 0.36f, 0.26f, 0, 9, Palette.Wood);
            // The mortar is a flat patch at height 9, the top of the box, set 0.04 in from its
            // edges so that the wood shows as a rim.
            art.Fill(Shape.Lines(true, Iso.At(-0.14f, -0.09f, 9), Iso.At(0.14f, -0.09f, 9), Iso.At(0.14f, 0.09f, 9), Iso.At(-0.14f, 0.09f, 9)), Palette.Stone[0.4f]);
            art.Line(Shape.Lines(false, new(4, -12), new(16, -40)), Palette.Wood[-0.3f], 4);
        }

        public static void Patch(Art art)
        {
            foreach (var (x, y, turn) in new[] { (-20f, 6f, 18f), (-16f, 18f, 30f) })
            {
                // The board turns about its own middle, x and y, so changing the angle does not
                // move it.
                art.Solid(Shape.Turn(Shape.Box(x - 22, y - 4, x + 22, y + 4, 1), turn, x, y), Palette.Wood, 0.7f, 0.9f);
            }
        }

        public static void Rubble(Art art)
        {
            // The three stones further back come before the two in front, whose lower places on
            // the screen make them overlap the pile.
            foreach (var (x, y, size) in new[] { (-30f, -12f, 17f), (26f, -10f, 18f), (-4f, -18f, 22f), (-18f, 4f, 16f), (14f, 8f, 19f) })
            {
                using (art.At(x, y))
                {
                    new Rock(size) { Moss = false }.Facets(art);
                }
            }
        }

        /// <summary>
        /// The trestles stand at -22 and 22, with y following half of x, which is the slope of a
        /// footprint's edge on the screen. The board must keep that slope to rest on both.
        /// </summary>
        public static void Barrier(Art art)
        {
            foreach (var x in new[] { -22f, 22f })
            {
                art.Line(Shape.Lines(false, new(x - 5, x * 0.5f + 2), new(x, x * 0.5f - 24), new(x + 6, x * 0.5f + 3)), Palette.Wood[-0.8f], 5);
                art.Line(Shape.Lines(false, new(x - 5, x * 0.5f + 2), new(x, x * 0.5f - 24), new(x + 6, x * 0.5f + 3)), Palette.Wood[0.2f], 3);
            }

            // This matrix gives y' = 0.5x + y - 17: it slants the board by the same half as the
            // trestles and lifts it 17 pixels. It holds to the end of the method, so the red
            // border slants too.
            using var plane = art.In(new SKMatrix(1, 0, 0, 0.5f, 1, -17, 0, 0, 1));
            var board = Shape.Box(-31, -7, 31, 6, 2);
            art.Solid(board, Palette.White, 0.5f);
            using (art.In(board))
            {
                // Stripes start left of the board's edge at -31 and reach above and below it; the
                // clip trims them, so no corner is left bare.
                for (var x = -36f; x < 40; x += 17)
                {
                    art.Fill(Shape.Lines(true, new(x, 8), new(x + 8, 8), new(x + 16, -9), new(x + 8, -9)), Palette.Red[0]);
                }
            }

            art.Line(board, Palette.Red.Deep.Alpha(0.6f), 1);
        }
    }
}

/// <summary>Nailed-up planks where a window was.</summary>
internal sealed record Boarded(float Place) : Fixture(Place, 34)
{
    /// <summary>
    /// A dark opening of 30 by 32 goes first, then three planks of 40, which reach 5 pixels past it
    /// on both sides. Their y counts from the sill, and differing turns make them look nailed up in
    /// haste.
    /// </summary>
    protected override void Draw(Art art, Facade wall, float u)
    {
        using var plane = art.In(wall.Plane());
        art.Fill(Shape.Box(u - 15, -Up - 32, u + 15, -Up, 2), Hue.Shade(Palette.DarkWood.Deep, 1));
        foreach (var (y, turn) in new[] { (-26f, -9f), (-15f, 6f), (-5f, -4f) })
        {
            art.Solid(Shape.Turn(Shape.Box(u - 20, -Up + y - 4, u + 20, -Up + y + 4, 1), turn, u, -Up + y), wall.Lit(Palette.Wood), 0.6f, 0.9f);
        }
    }
}

/// <summary>Four pegs with a string around a footprint.</summary>
internal sealed record Pegs(int Width, int Depth) : Part
{
    public override void Draw(Art art)
    {
        // The corners are listed in order around the footprint, as the closed string joins them
        // one after the other. They lie 0.12 inside the edge.
        SKPoint[] at = [Iso.At(0.12f, 0.12f), Iso.At(Width - 0.12f, 0.12f), Iso.At(Width - 0.12f, Depth - 0.12f), Iso.At(0.12f, Depth - 0.12f)];
        // The string hangs 13 above the ground and the pegs, drawn after it, reach to 18, so they
        // cover it where it passes.
        art.Line(Shape.Lines(true, [.. at.Select(p => new SKPoint(p.X, p.Y - 13))]), Palette.Cream[0], 2.4f);
        foreach (var p in at)
        {
            art.Solid(Shape.Poly(1.4f, p.X - 3.4f, p.Y - 18, p.X + 3.4f, p.Y - 18, p.X + 2.6f, p.Y + 2, p.X - 2.6f, p.Y + 2), Palette.Wood, 0.8f);
        }
    }

    /// <summary>
    /// Empty paths rather than null: the pegs have no footprint and cast no shadow.
    /// </summary>
    public override (SKPath, SKPath) Ground(Sun sun) => (new SKPath(), new SKPath());
}

/// <summary>Walls up to the sills, poles and planks around them.</summary>
internal sealed record HalfWall(float X, float Y, float Width, float Depth) : Part
{
    public override void Draw(Art art)
    {
        float x1 = X + Width, y1 = Y + Depth;
        // The far walls first: one looks into the house.
        Solids.Box(art, X, Y, Width, 0.1f, 0, 46, Palette.Brick.Tint(0.25f));
        Solids.Box(art, X, Y, 0.1f, Depth, 0, 40, Palette.Brick.Tint(0.25f));
        // The soil floor comes between the far and the near walls, so the near ones cover its
        // front edges.
        art.Fill(Shape.Lines(true, Iso.At(X + 0.1f, Y + 0.1f), Iso.At(x1 - 0.1f, Y + 0.1f), Iso.At(x1 - 0.1f, y1 - 0.1f), Iso.At(X + 0.1f, y1 - 0.1f)), Palette.Soil[-0.1f]);
        // The foot is the end where u is 0: the left wall starts at X, the right one at the near
        // corner. Both lengths are turned into pixels.
        Block(Side.Left, Iso.At(X, y1), Width * 64, 30);
        Block(Side.Right, Iso.At(x1, y1), Depth * 64, 36);
        void Pole(float x, float y, float high)
        {
            var p = Iso.At(x, y);
            art.Line(Shape.Lines(false, p, new(p.X, p.Y - high)), Palette.Wood[-0.8f], 6);
            art.Line(Shape.Lines(false, new(p.X - 0.6f, p.Y), new(p.X - 0.6f, p.Y - high)), Palette.Wood[0.3f], 3.6f);
        }

        foreach (var k in new[] { 0f, 0.5f, 1f })
        {
            Pole(X + Width * k, y1 + 0.22f, 92);
        }

        // k = 1 is left out, as the front row already has a pole by the near corner.
        foreach (var k in new[] { 0.5f, 0f })
        {
            Pole(x1 + 0.22f, Y + Depth * k, 92);
        }

        foreach (var up in new[] { 44f, 84f })
        {
            Solids.Box(art, X - 0.08f, y1 + 0.1f, Width + 0.16f, 0.18f, up, up + 4, Palette.Wood.Tint(0.2f));
            // The right side gets the lower plank at 44 but not the one at 84, while the front
            // gets both.
            if (up < 60)
            {
                Solids.Box(art, x1 + 0.1f, Y - 0.08f, 0.18f, Depth + 0.1f, up, up + 4, Palette.Wood.Tint(0.1f));
            }
        }

        // The bricks stand at 48, the top of the lower plank (44 + 4), and within its depth. Move
        // them along with the plank.
        using (art.At(Iso.At(X + Width * 0.25f, y1 + 0.2f, 48), 0.7f))
        {
            Sites.Mason.Bricks(art);
        }

        // Builds the stepped outline of one near wall, fills it with a base colour and lays bricks
        // inside it as a clip.
        void Block(Side side, SKPoint foot, float length, float high)
        {
            var wall = new Facade(side, foot, length, high);
            using var plane = art.In(wall.Plane());
            // Bricks end in steps, as a wall grows.
            var edge = new List<SKPoint> { new(0, 0), new(0, -high) };
            for (var u = 0f; u < length; u += 32)
            {
                // Heights repeat in threes: with high = 30 the steps are 30, 38, 46 and then 30
                // again. The last step is cut at length, so a wall of 67.2 ends in a step 3.2
                // wide.
                var h = high + (int)(u / 32) % 3 * 8;
                edge.Add(new(u, -h));
                edge.Add(new(Math.Min(length, u + 32), -h));
            }

            edge.Add(new(length, 0));
            var face = Shape.Lines(true, [.. edge]);
            art.Fill(face, wall.Lit(Palette.Brick)[0]);
            using (art.In(face))
            {
                // Eight rows of 8 reach 64 pixels, enough for the tallest step here, 36 + 16 = 52.
                // A wall with high above 48 needs more rows, or its top shows bare colour.
                for (var r = 0; r < 8; r++)
                {
                    // Odd rows start 8 pixels to the left, half a brick, so the joints are
                    // staggered; the clip cuts off what sticks out.
                    for (var u = r % 2 * -8f; u < length; u += 16)
                    {
                        // The brick is smaller than its 16 by 8 cell, and the base colour left
                        // between bricks reads as mortar.
                        art.Fill(Shape.Box(u + 0.7f, -r * 8 - 7.3f, u + 15.3f, -r * 8 - 0.7f, 1.6f), wall.Lit(Palette.Brick)[art.Dice.Between(-0.1f, 0.4f)]);
                    }
                }
            }
        }
    }

    /// <summary>
    /// The shadow is cast from 60, above the brick steps but below the poles' 92, as if from a
    /// solid box.
    /// </summary>
    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Width, Y), Iso.At(X + Width, Y + Depth), Iso.At(X, Y + Depth)), sun.Cast((X, Y, 60), (X + Width, Y, 60), (X + Width, Y + Depth, 60), (X, Y + Depth, 60)));
}

/// <summary>A gift as large as a house.</summary>
internal sealed record Present(float X, float Y, float Width, float Depth, float Height) : Part
{
    /// <summary>
    /// Paints the box, then stars and ribbon on the two visible sides, then the ribbon's cross on
    /// the lid, and the bow last, where the bands meet.
    /// </summary>
    public override void Draw(Art art)
    {
        Ramp paper = Palette.Sky, ribbon = Palette.Gold;
        Solids.Box(art, X, Y, Width, Depth, 0, Height, paper);
        foreach (var (side, foot, length) in new[] { (Side.Left, Iso.At(X, Y + Depth), Width * 64), (Side.Right, Iso.At(X + Width, Y + Depth), Depth * 64) })
        {
            var wall = new Facade(side, foot, length, Height);
            using var plane = art.In(wall.Plane());
            for (var v = 14f; v < Height - 10; v += 26)
            {
                // v % 52 / 2 is 7 for v = 14 and 20 for v = 40, so rows start at 21 and 34 in turn
                // and the stars are staggered.
                for (var u = 14f + v % 52 / 2; u < length - 6; u += 30)
                {
                    art.Fill(Shape.Star(u, -v, 6, 2.8f, 5, 0.6f), wall.Lit(paper)[0.55f]);
                }
            }

            // Drawn after the stars, so it covers those in the middle of the wall.
            art.Solid(Shape.Box(length / 2 - 9, -Height, length / 2 + 9, 0), wall.Lit(ribbon), 0.5f, 0.8f);
        }

        // r is 9 pixels in footprint units, so the bands on the lid are as wide as the 18-pixel
        // ribbons on the walls and join them at the edge.
        float cx = X + Width / 2, cy = Y + Depth / 2, r = 9 / 64f;
        art.Fill(Shape.Lines(true, Iso.At(cx - r, Y, Height), Iso.At(cx + r, Y, Height), Iso.At(cx + r, Y + Depth, Height), Iso.At(cx - r, Y + Depth, Height)), ribbon[0.35f]);
        art.Fill(Shape.Lines(true, Iso.At(X, cy - r, Height), Iso.At(X + Width, cy - r, Height), Iso.At(X + Width, cy + r, Height), Iso.At(X, cy + r, Height)), ribbon[0.35f]);
        // The bow grows with the width alone: a footprint 2 wide gives a Width of 1.56 and a scale
        // of about 0.75, one 4 wide about 1.07.
        using (art.At(Iso.At(cx, cy, Height), 0.5f + Width * 0.16f))
        {
            art.Solid(Shape.Smooth(-2, 2, -26, 8, -44, -8, -34, -26, -14, -18), ribbon);
            art.Solid(Shape.Smooth(2, 2, 26, 8, 44, -8, 34, -26, 14, -18), ribbon.Tint(-0.12f));
            art.Fill(Shape.Ellipse(-28, -9, 8, 5, 20), ribbon[-0.8f]);
            art.Fill(Shape.Ellipse(28, -9, 8, 5, -20), ribbon[-0.9f]);
            // The knot comes last and hides the place where the two loops meet.
            art.Solid(Shape.Ellipse(0, -5, 11, 10), ribbon.Tint(0.15f));
        }
    }

    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Width, Y), Iso.At(X + Width, Y + Depth), Iso.At(X, Y + Depth)), sun.Cast((X, Y, Height), (X + Width, Y, Height), (X + Width, Y + Depth, Height), (X, Y + Depth, Height)));
}
