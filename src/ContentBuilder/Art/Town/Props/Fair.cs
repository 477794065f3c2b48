/*
 * Draws fairground pieces by painting flat shapes over one another, mostly from the far parts to
 * the near ones, so the order of the calls decides what hides what. Iso.At turns a place in tiles
 * and a height into a point on the canvas. The moving pieces take a phase and keep no state
 * between calls. Two pieces are split into a still and a moving half: WheelStand belongs under
 * Wheel, and SlotMachine under Reels. The slot machine's halves share w, d and high, which keep
 * the reels inside the cabinet's frame.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Games of luck at the fair; each looks to the lower left, with its foot at 0, 0.</summary>
public static class Fair
{
    /// <summary>
    /// Wheel looks these up by field number, so there must be at least eight. Cream stands at 3 and
    /// 7, the two fields whose mark is red, since a white one would hardly show there.
    /// </summary>
    static readonly Ramp[] gay = [Palette.Red, Palette.Gold, Palette.Sky, Palette.Cream, Palette.Green, Palette.Blossom, Palette.Orange, Palette.Cream];

    /// <summary>An eight-sided drum full of balls, turned by a crank.</summary>
    public static void LotteryDrum(Art art, float phase)
    {
        const float r = 26, up = 50;
        Solids.Box(art, -0.34f, -0.2f, 0.68f, 0.4f, 0, 7, Palette.Wood);
        // The far pair of legs comes first. On the second round the drum is painted before the
        // near pair, so it hangs between them.
        foreach (var y in new[] { -0.16f, 0.16f })
        {
            if (y > 0)
            {
                Drum();
            }

            foreach (var x in new[] { -0.26f, 0.26f })
            {
                SKPoint foot = Iso.At(x, y, 7), head = Iso.At(0, y, up);
                art.Line(Shape.Lines(false, foot, head), Palette.Wood[-0.9f], 7);
                art.Line(Shape.Lines(false, new(foot.X - 0.6f, foot.Y), new(head.X - 0.6f, head.Y)), Palette.Wood[0.25f], 4.4f);
            }
        }

        var hub = Iso.At(0, 0.2f, up);
        // The crank makes a full turn while phase runs from 0 to 1; the drum moves by only one of
        // its eight panels in that time.
        float a = phase * MathF.Tau;
        SKPoint grip = new(hub.X + MathF.Cos(a) * 13, hub.Y + MathF.Cos(a) * 6.5f + MathF.Sin(a) * 13);
        art.Line(Shape.Lines(false, hub, grip), Palette.Iron[-0.4f], 4);
        art.Solid(Shape.Circle(grip.X, grip.Y, 4), Palette.Red, 0.9f, 0.9f);
        art.Solid(Shape.Circle(hub.X, hub.Y, 5), Palette.Gold, 0.9f, 0.9f);

        void Drum()
        {
            // Corner i of the octagon at depth y. Adding half of the sideways offset to the height
            // tilts the circle into the plane of the x axis, as seen in this projection. Corner 8
            // falls on corner 0, so i + 1 needs no wrapping.
            SKPoint At(float y, int i) { var t = (i / 8f + phase / 8) * MathF.Tau; var c = Iso.At(0, y, up); return new(c.X + MathF.Cos(t) * r, c.Y + MathF.Cos(t) * r * 0.5f + MathF.Sin(t) * r); }

            for (var i = 0; i < 8; i++)
            {
                var panel = Shape.Lines(true, At(-0.13f, i), At(-0.13f, i + 1), At(0.13f, i + 1), At(0.13f, i));
                // Brightness follows the middle of the panel as it turns. Sine is negative at the
                // top because y grows downwards: at phase 0, panel 6 gets about 0.92 and is
                // lightened by 0.37, while panel 1 is darkened by as much.
                var light = -MathF.Sin((i + 0.5f + phase) / 8 * MathF.Tau);
                art.Fill(panel, (i % 2 == 0 ? Palette.Red : Palette.White)[light * 0.4f]);
            }

            var face = Shape.Lines(true, [.. Enumerable.Range(0, 8).Select(i => At(0.13f, i))]);
            art.Solid(face, Palette.Red.Tint(0.1f), 0.7f);
            using (art.In(face))
            {
                for (var i = 0; i < 8; i += 2)
                {
                    // Wedges on every second side, from the middle to two neighbouring corners,
                    // leave the red of the face showing between them.
                    art.Fill(Shape.Lines(true, Iso.At(0, 0.13f, up), At(0.13f, i), At(0.13f, i + 1)), Palette.Cream[0.2f]);
                }
            }

            art.Line(face, Palette.Gold[-0.1f], 3);
        }
    }

    /// <summary>The wheel of fortune, on its stand; phase turns it by one of eight fields.</summary>
    public static void Wheel(Art art, float phase)
    {
        const float r = 50, up = 78;
        SKPoint Mid(float out_ = 0) => Iso.At(0, 0.1f + out_, up);
        // A point on the wheel at angle t and at k times its radius, tilted like the drum's
        // corners; ahead moves it towards the viewer, in tiles.
        SKPoint At(float t, float k, float ahead = 0) { var c = Mid(ahead); return new(c.X + MathF.Cos(t) * r * k, c.Y + MathF.Cos(t) * r * k * 0.5f + MathF.Sin(t) * r * k); }

        SKPath Ring(float k, float ahead = 0) => Shape.Smooth([.. Enumerable.Range(0, 32).Select(i => At(i * MathF.Tau / 32, k, ahead))], true);
        // The same ring, set back by 0.08 tiles and darker, shows past the edge of the front one
        // and gives the wheel its thickness.
        art.Solid(Ring(1.1f, -0.08f), Palette.Gold.Tint(-0.25f), 0.5f);
        art.Solid(Ring(1.1f), Palette.Gold);
        for (var i = 0; i < 8; i++)
        {
            float from = (i + phase) * MathF.Tau / 8, to = from + MathF.Tau / 8;
            // The middle and six points on the arc. Dividing by 5 puts the first and last point
            // exactly on the field's two edges, so neighbours meet without a gap.
            var field = Shape.Lines(true, [Mid(), .. Enumerable.Range(0, 6).Select(k => At(from + (to - from) * k / 5, 0.96f))]);
            art.Fill(field, gay[i][0.1f]);
            art.Line(field, gay[i][-0.7f].Alpha(0.6f), 1.4f);
            var p = At((from + to) / 2, 0.68f);
            // Even fields get a star, odd ones a dot. The remainder is 3 only for fields 3 and 7,
            // the cream ones.
            art.Fill(i % 2 == 0 ? Shape.Star(p.X, p.Y, 6.4f, 3, 5, 0.8f) : Shape.Circle(p.X, p.Y, 4), i % 4 == 3 ? Palette.Red[0] : SKColors.White);
        }

        for (var i = 0; i < 16; i++)
        {
            // Phase is left out, so the lamps stand still while the fields turn. At 1.03 they sit
            // halfway between the fields' edge at 0.96 and the rim at 1.1.
            var p = At(i * MathF.Tau / 16, 1.03f);
            art.Fill(Shape.Circle(p.X, p.Y, 2.6f), i % 2 == 0 ? Palette.Cream[0.8f] : Palette.Red[0.1f]);
        }

        art.Solid(Shape.Circle(Mid(0.03f).X, Mid(0.03f).Y, 8), Palette.Gold, 0.9f);
        // A quarter turn back from zero is the top of the wheel. The pointer hangs there with its
        // long corner downwards and doesn't turn.
        var top = At(-MathF.PI / 2, 1.12f, 0.05f);
        art.Solid(Shape.Poly(2, top.X - 8, top.Y - 8, top.X + 8, top.Y - 4, top.X, top.Y + 13), Palette.Red);
    }

    public static void WheelStand(Art art)
    {
        Solids.Drum(art, 42, 0, 8, Palette.Plum);
        Solids.Drum(art, 34, 8, 13, Palette.Gold);
        foreach (var x in new[] { -0.3f, 0.3f })
        {
            // The struts lean together at height 80, just above the wheel's middle at 78. They
            // stand at depth -0.02, behind the wheel's back ring at 0.02, and so must be painted
            // before it.
            SKPoint foot = Iso.At(x, -0.02f, 12), head = Iso.At(0, -0.02f, 80);
            art.Line(Shape.Lines(false, foot, head), Palette.Plum[-0.9f], 11);
            art.Line(Shape.Lines(false, new(foot.X - 1, foot.Y), new(head.X - 1, head.Y)), Palette.Plum[0.2f], 7);
        }
    }

    /// <summary>
    /// Half the width and half the depth of the cabinet in tiles, and the height of its top.
    /// </summary>
    const float w = 0.46f, d = 0.3f, high = 92;

    /// <summary>The cabinet, without its reels and lever.</summary>
    public static void SlotMachine(Art art)
    {
        Solids.Box(art, -w - 0.06f, -d - 0.06f, 2 * w + 0.12f, 2 * d + 0.12f, 0, 8, Palette.Gold);
        Solids.Box(art, -w, -d, 2 * w, 2 * d, 8, high, Palette.Red);
        Solids.Box(art, -w - 0.03f, -d - 0.03f, 2 * w + 0.06f, 2 * d + 0.06f, high, high + 7, Palette.Gold);
        var face = new Facade(Side.Left, Iso.At(-w, d, 8), 2 * w * 64, high - 8);
        using (art.In(face.Plane()))
        {
            // The gold frame reaches 4 units beyond the panes that Reels paints on this same
            // plane; move both together.
            art.Solid(Shape.Box(4, -74, face.Length - 4, -36, 4), Palette.Gold, 0.6f);
            art.Solid(Shape.Box(8, -26, face.Length - 8, -8, 3), Palette.Plum, 0.5f);
            art.Fill(Shape.Box(12, -22, face.Length - 12, -13, 2), Hue.Shade(Palette.Ink, 0.8f));
            for (var i = 0; i < 3; i++)
            {
                art.Solid(Shape.Ellipse(18 + i * 11, -14, 5, 3.6f), Palette.Gold, 0.8f, 0.8f);
            }
        }

        var top = Iso.At(0, 0.1f, high + 8);
        using (art.At(top.X - 21, top.Y - 36, 42 / Icon.Size))
        {
            Icon.Crown(art);
        }
    }

    /// <summary>Three reels behind glass, and the lever.</summary>
    public static void Reels(Art art, float phase)
    {
        // Must match the facade in SlotMachine, or the panes slip out of their frame. Its length
        // is 0.92 * 64 = 58.88.
        var face = new Facade(Side.Left, Iso.At(-w, d, 8), 2 * w * 64, high - 8);
        using (art.In(face.Plane()))
        {
            Action<Art>[] signs = [Icon.Cherries, Icon.Star, Icon.Lemon, Icon.Bell];
            for (var i = 0; i < 3; i++)
            {
                // The length less 8 at either end is shared by three reels: 42.88 / 3 gives a step
                // of about 14.3, of which 1.6 is left as a gap.
                float u = 8 + i * (face.Length - 16) / 3, width = (face.Length - 16) / 3 - 1.6f;
                var pane = Shape.Box(u, -70, u + width, -40, 1.5f);
                art.Fill(pane, new(0, -70), new(0, -40), Palette.Cream[-0.6f], Palette.White[0.2f], Palette.Cream[-0.6f]);
                using (art.In(pane))
                {
                    for (var k = -1; k < 2; k++)
                    {
                        // Signs stand 24 apart and roll downwards. At phase 0 their tops are at
                        // -86, -62 and -38, so only the middle one shows in the pane from -70 to
                        // -40; at phase 1 the upper one has taken its place.
                        using (art.At(u + width / 2 - 7, -62 + (k + phase) * 24, 14 / Icon.Size))
                        {
                            // Adding 4 keeps the index from going below zero: reel 0 with k = -1
                            // gives 3, the bell. Neighbouring reels are one sign apart.
                            signs[(i + k + 4) % 4](art);
                        }
                    }
                }
            }
        }

        // The lever has two positions and nothing between: up until phase 0.2, then level with its
        // joint.
        SKPoint joint = Iso.At(w + 0.02f, 0, 46), knob = Iso.At(w + 0.2f, 0, phase > 0.2f ? 46 : 80);
        art.Solid(Shape.Circle(joint.X, joint.Y, 5), Palette.Iron);
        art.Line(Shape.Lines(false, joint, knob), Palette.Steel[-0.8f], 5);
        art.Line(Shape.Lines(false, joint, knob), Palette.Steel[0.3f], 3);
        art.Solid(Shape.Circle(knob.X, knob.Y, 7), Palette.Sky);
    }

    /// <summary>First, second and third place.</summary>
    public static void Podium(Art art)
    {
        // From left to right is also from far to near, so a nearer block may cover its neighbour.
        // The blocks are as wide as their spacing, 0.42, and therefore touch. The high taken apart
        // here hides the cabinet's constant.
        foreach (var (x, high, ramp, icon) in new (float, float, Ramp, Action<Art>)[] { (-0.42f, 22, Palette.Steel, Icon.SilverTrophy), (0, 32, Palette.Gold, Icon.GoldTrophy), (0.42f, 15, Palette.Orange.Toward(Palette.Wood, 0.5f), Icon.Bouquet) })
        {
            Solids.Box(art, x - 0.21f, -0.21f, 0.42f, 0.42f, 0, high, ramp);
            var p = Iso.At(x, 0, high);
            using (art.At(p.X - 14, p.Y - 26, 28 / Icon.Size))
            {
                icon(art);
            }
        }
    }

    /// <summary>Clothes on a rail over a hamper.</summary>
    public static void ClothesRail(Art art)
    {
        foreach (var x in new[] { -0.62f, 0.62f })
        {
            Solids.Box(art, x - 0.04f, -0.14f, 0.08f, 0.28f, 0, 4, Palette.Wood);
            art.Line(Shape.Lines(false, Iso.At(x, 0, 3), Iso.At(x, 0, 72)), Palette.Wood[-0.8f], 6);
            art.Line(Shape.Lines(false, Iso.At(x, 0, 3), Iso.At(x, 0, 72)), Palette.Wood[0.2f], 3.6f);
        }

        art.Line(Shape.Lines(false, Iso.At(-0.62f, 0, 72), Iso.At(0.62f, 0, 72)), Palette.Wood[-0.8f], 6);
        art.Line(Shape.Lines(false, Iso.At(-0.62f, 0, 72), Iso.At(0.62f, 0, 72)), Palette.Wood[0.3f], 3.4f);
        foreach (var (x, ramp, skirt) in new[] { (-0.42f, Palette.Blossom, true), (-0.14f, Palette.Sky, false), (0.14f, Palette.Gold, true), (0.42f, Palette.Green, false) })
        {
            var p = Iso.At(x, 0, 72);
            // The matrix lowers y by half of x, so the garment hangs along the slanting rail with
            // its hook at 0, 0. It is undone at the end of each round, before the next garment
            // sets its own.
            using var plane = art.In(new SKMatrix(1, 0, p.X, 0.5f, 1, p.Y, 0, 0, 1));
            art.Line(Shape.Curve(0, -1, 1, 4, 0, 7), Palette.Iron[0], 1.8f);
            art.Solid(skirt ? Shape.Smooth(-5, 8, 5, 8, 11, 14, 7, 18, 6, 24, 12, 46, 0, 48, -12, 46, -6, 24, -7, 18, -11, 14) : Shape.Smooth(-5, 8, 5, 8, 12, 13, 11, 24, 7, 22, 8, 38, -8, 38, -7, 22, -11, 24, -12, 13), ramp);
            art.Line(Shape.Lines(false, new(-6, 24), new(6, 24)), Palette.Cream[0.2f], 2.4f);
        }
    }
}
