/*
 * Paints one wall of a block in the wall's own flat plane, where x runs along its foot and y is
 * negative upward from the ground. Draw lays a shaded base, clips to the wall's outline, adds the
 * pattern for the chosen material, and then plinth, corner stones and ground shadow over it. The
 * pattern methods rely on that clip and freely run past the edges and up to the gable's peak.
 * Positions and tones come from the art's dice.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What walls are made of: one flat fill and a few deliberate marks each.</summary>
internal static class WallArt
{
    /// <summary>
    /// The order matters: each layer hides part of the one before, and the shadow comes last to
    /// darken wall, plinth and corners together. Plane and clip are undone when the method returns.
    /// </summary>
    public static void Draw(Art art, Facade wall, Block block)
    {
        var ramp = wall.Lit(block.Colour);
        using var plane = art.In(wall.Plane());
        var whole = wall.Outline();
        art.Fill(whole, new(0, -wall.Height), new(wall.Length * 0.4f, 0), ramp[0.15f], ramp[-0.12f]);
        // From here on marks may overrun the wall, and the outline cuts them off, sloping gable
        // included.
        using var clip = art.In(whole);
        switch (block.Walls)
        {
            case Walls.Plaster: Plaster(art, wall, ramp); break;
            case Walls.Timber: Plaster(art, wall, ramp); Timber(art, wall, wall.Lit(block.Beams), block.Plinth); break;
            case Walls.Stone: Stones(art, wall, ramp, 0, wall.Top(wall.Length / 2), 0.5f); break;
            case Walls.Planks: Planks(art, wall, ramp); break;
            case Walls.Brick: Bricks(art, wall, ramp, 0.45f); break;
        }

        // A plinth of zero skips this, as for a block standing on a roof. The dark box shows
        // through as the joints between the stones.
        if (block.Plinth > 0)
        {
            var stone = wall.Lit(Palette.Stone);
            art.Fill(Shape.Box(-2, -block.Plinth - 1, wall.Length + 2, 2), stone[-0.25f]);
            Stones(art, wall, stone, 0, block.Plinth, 1);
            art.Line(Shape.Lines(false, new(0, -block.Plinth), new(wall.Length, -block.Plinth)), stone[0.7f], 1.6f);
        }

        if (block.Corners is { } corners)
        {
            Quoins(art, wall, wall.Lit(corners), block.Plinth);
        }
        // Darker where the wall meets the ground.
        art.Fill(Shape.Box(0, -30, wall.Length, 0), new(0, -30), new(0, 0), Palette.Shadow.Alpha(0), Palette.Shadow.Alpha(0.24f));
    }

    static void Plaster(Art art, Facade wall, Ramp ramp)
    {
        // Two or three worn spots show the bricks.
        var spots = Math.Max(1, (int)(wall.Length / 75));
        // The length decides the number: 160 gives two spots, and a wall under 150 gets one.
        for (var i = 0; i < spots; i++)
        {
            // A spot is 20 wide, so ending the range 22 before the edge keeps it whole. On a wall
            // 26 high the upper limit would be 2, below the lower one, and Max makes it 30.
            float u = art.Dice.Between(8, wall.Length - 22), v = art.Dice.Between(22, Math.Max(30, wall.Height - 24));
            foreach (var (du, dv) in new[] { (0f, 0f), (11f, 0.5f), (5f, 6.5f) })
            {
                art.Fill(Shape.Box(u + du, -v - dv - 4.5f, u + du + 9, -v - dv, 1.6f), Hue.Mix(ramp.Base, wall.Lit(Palette.Brick).Base, 0.42f));
            }
        }
    }

    /// <summary>
    /// Posts and braces come before the top beam, which covers their ends. The rest is for walls
    /// with a gable: a middle post and two struts that rise from 12 to 42 percent of the gable's
    /// height.
    /// </summary>
    static void Timber(Art art, Facade wall, Ramp wood, float foot)
    {
        float l = wall.Length, h = wall.Height, mid = l / 2;
        Beam(art, wood, 3, foot, 3, h);
        Beam(art, wood, l - 3, foot, l - 3, h);
        Beam(art, wood, 4, h - 30, 26, h - 6, 5);
        Beam(art, wood, l - 4, h - 30, l - 26, h - 6, 5);
        Beam(art, wood, 0, h - 5, l, h - 5);
        if (!wall.HasGable)
        {
            return;
        }

        var top = wall.Top(mid);
        Beam(art, wood, mid, h, mid, top);
        Beam(art, wood, mid, h + (top - h) * 0.12f, l * 0.25f, h + (top - h) * 0.42f);
        Beam(art, wood, mid, h + (top - h) * 0.12f, l * 0.75f, h + (top - h) * 0.42f);
    }

    public static void Beam(Art art, Ramp wood, float u0, float v0, float u1, float v1, float width = 7)
    {
        // One roll shifts the middle of the beam both ways, so it bows a little while its ends
        // stay put.
        float w = art.Dice.Wobble(0.8f);
        var line = Shape.Curve(u0, -v0, (u0 + u1) / 2 + w, -(v0 + v1) / 2 + w, u1, -v1);
        art.Line(line.Moved(1.6f, 1.8f), Palette.Shadow.Alpha(0.22f), width, 0.6f);
        art.Line(line, wood[-0.5f], width);
        // Narrower by 1.6, which leaves a dark edge of 0.8 on each side. Width must therefore stay
        // above 1.6.
        art.Line(line, wood[0.05f], width - 1.6f);
        art.Line(line.Moved(-width * 0.22f, -width * 0.22f), wood[0.35f].Alpha(0.8f), 1.3f);
    }

    /// <summary>Rounded stones in rows; "fill" is how many of them are picked out.</summary>
    public static void Stones(Art art, Facade wall, Ramp ramp, float low, float high, float fill)
    {
        const float row = 12;
        // Rows are stretched to fill the space exactly: 20 pixels become two rows of 10. There is
        // at least one row, however low the space.
        var rows = Math.Max(1, (int)MathF.Round((high - low) / row));
        var height = (high - low) / rows;
        for (var r = 0; r < rows; r++)
        {
            // Starting up to 10 before the edge staggers the joints from row to row.
            for (var u = art.Dice.Between(-10, 0); u < wall.Length;)
            {
                var width = art.Dice.Between(13, 23);
                if (art.Dice.Chance(fill))
                {
                    var v = low + r * height;
                    var stone = Shape.Box(u + 0.8f, -v - height + 0.9f, u + width - 0.8f, -v - 0.5f, 4);
                    var tone = art.Dice.Wobble(0.28f);
                    art.Fill(stone.Moved(0.6f, 1.2f), ramp[-0.85f].Alpha(0.5f));
                    art.Fill(stone, ramp[tone + 0.08f]);
                    art.Line(Shape.Lines(false, new(u + 4, -v - height + 2.2f), new(u + width - 5, -v - height + 2.2f)), ramp[tone + 0.5f], 1.3f);
                }

                // Outside the test, so a stone that is not picked leaves a gap of its own width
                // and the loop still moves on.
                u += width;
            }
        }
    }

    static void Quoins(Art art, Facade wall, Ramp ramp, float low)
    {
        // From a plinth of 12 on a wall of 80 this gives six stones, at 12 to 72. They are 11 tall
        // on a step of 12, which leaves a joint of 1.
        for (var i = 0; low + i * 12 < wall.Height - 4; i++)
        {
            foreach (var right in new[] { false, true })
            {
                // Long and short take turns around the corner.
                float width = (i % 2 == 0) == right ? 15 : 9, v = low + i * 12;
                var stone = right ? Shape.Box(wall.Length - width, -v - 11, wall.Length + 2, -v, 2) : Shape.Box(-2, -v - 11, width, -v, 2);
                art.Fill(stone.Moved(0.6f, 1.2f), Palette.Shadow.Alpha(0.3f));
                art.Fill(stone, ramp[art.Dice.Between(0, 0.3f)]);
            }
        }
    }

    static void Planks(Art art, Facade wall, Ramp ramp)
    {
        for (float u = 0; u < wall.Length;)
        {
            var width = art.Dice.Between(11, 15);
            // Planks and seams reach well above the wall's peak, and the caller's clip trims them
            // to the slope.
            var plank = Shape.Box(u, -wall.Top(wall.Length / 2) - 40, u + width, 0);
            art.Fill(plank, ramp[art.Dice.Wobble(0.2f)]);
            art.Line(Shape.Lines(false, new(u + 0.6f, -400), new(u + 0.6f, 0)), ramp[-0.85f].Alpha(0.7f), 1.2f);
            art.Line(Shape.Lines(false, new(u + 2, -400), new(u + 2, 0)), ramp[0.45f].Alpha(0.6f), 1.1f);
            u += width;
        }
    }

    public static void Bricks(Art art, Facade wall, Ramp ramp, float fill)
    {
        for (var r = 0; r * 8 < wall.Top(wall.Length / 2); r++)
        {
            // Odd rows start 8 to the left, half of the 16 pixel step, so that the joints do not
            // line up.
            for (float u = r % 2 * -8; u < wall.Length; u += 16)
            {
                if (art.Dice.Chance(fill))
                {
                    art.Fill(Shape.Box(u + 0.7f, -r * 8 - 7.3f, u + 15.3f, -r * 8 - 0.7f, 1.6f), ramp[art.Dice.Between(-0.3f, 0.25f)]);
                }
            }
        }
    }
}
