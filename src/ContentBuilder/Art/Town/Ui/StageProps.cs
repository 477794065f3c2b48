/*
 * Draws the large parts of the games and of the sea chart around 0, 0, the point each one turns
 * on, hangs from or stands at. All maps a name to a function that goes through Draw to one of the
 * drawing methods below, which paints from back to front. Things that move are split into separate
 * pictures, such as wheel, hub, pointer and stand, so that one can turn while another rests.
 * Sectors and PrizeRadius are public because whoever lays prizes on the wheel must use the same
 * numbers as its drawing.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// Large moving pieces of the games and of the sea: wheel, drum, lever, scales, compass. Each turns or hangs around its 0, 0, in
/// units of the screen.
/// </summary>
public static class StageProps
{
    /// <summary>Prizes lie on the wheel at this radius, the first at the top, going round to the right.</summary>
    public const int Sectors = 8, PrizeRadius = 128;

    /// <summary>
    /// Indexed by sector, so it needs at least as many entries as Sectors; with fewer, drawing the
    /// wheel throws. The first colour is the sector at the top.
    /// </summary>
    static readonly Ramp[] sectors = [Palette.Red, Palette.Cream, Palette.Sky, Palette.Gold, Palette.Green, Palette.Cream, Palette.Plum, Palette.Orange];

    /// <summary>
    /// Holds functions, not pictures: nothing is drawn until an entry is called, and each call
    /// draws again, so keep the result if it is needed twice.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Picture>> All = new Dictionary<string, Func<Picture>>
    {
        ["wheel"] = () => Draw(220, 220, Wheel),
        ["wheel-hub"] = () => Draw(50, 50, Hub),
        ["wheel-pointer"] = () => Draw(50, 70, Pointer),
        ["wheel-stand"] = () => Draw(180, 120, Stand),
        ["drum"] = () => Draw(150, 150, Drum),
        ["drum-stand"] = () => Draw(190, 170, DrumStand),
        ["tray"] = () => Draw(110, 50, Tray),
        ["ball-gold"] = () => Draw(30, 30, art => Ball(art, Palette.Gold)),
        ["ball-red"] = () => Draw(30, 30, art => Ball(art, Palette.Red)),
        ["ball-white"] = () => Draw(30, 30, art => Ball(art, Palette.White)),
        ["reel-frame"] = () => Draw(170, 220, ReelFrame),
        ["lever-red"] = () => Draw(40, 130, art => Lever(art, Palette.Red)),
        ["lever-blue"] = () => Draw(40, 130, art => Lever(art, Palette.Sky)),
        ["balance-post"] = () => Draw(120, 170, BalancePost),
        ["balance-beam"] = () => Draw(200, 50, BalanceBeam),
        ["balance-pan"] = () => Draw(100, 130, BalancePan),
        ["compass"] = () => Draw(150, 150, Compass),
        ["compass-needle"] = () => Draw(30, 110, Needle),
        ["curtain"] = () => Draw(200, 330, Curtain),
        ["pin"] = () => Draw(40, 80, DestinationPin),
        ["step"] = () => Draw(70, 40, Step),
    };

    /// <summary>
    /// Takes half sizes: the canvas reaches equally far to both sides of 0, 0, so 220, 220 gives
    /// 440 by 440 units. This keeps the turning point in the middle even for parts such as the
    /// lever, which lie almost wholly on one side of it.
    /// </summary>
    static Picture Draw(float wide, float high, Action<Art> draw) => Picture.Draw(new(-wide, -high, wide, high), draw, 2.4f);

    static void Wheel(Art art)
    {
        art.Solid(Shape.Circle(0, 0, 206), Palette.Gold.Tint(-0.15f), 0.5f);
        art.Solid(Shape.Circle(0, 0, 190), Palette.Wood, 0.4f);
        var disc = Shape.Circle(0, 0, 184);
        using (art.In(disc))
        {
            for (var i = 0; i < Sectors; i++)
            {
                // A turn of 0 is the middle of sector i and -0.5 and 0.5 are its edges. Taking off
                // a quarter circle puts sector 0 at the top, and y downwards makes the count go
                // clockwise: i = 2 at radius 128 gives 128, 0, on the right.
                SKPoint At(float turn, float r) { var a = (i + turn) * MathF.Tau / Sectors - MathF.PI / 2; return new(MathF.Cos(a) * r, MathF.Sin(a) * r); }

                // The outer corners lie at 260, well past the disc's 184, so the straight edges
                // fall outside and the clip gives each sector its round rim.
                var sector = Shape.Lines(true, default, At(-0.5f, 260), At(0, 260), At(0.5f, 260));
                art.Glow(sector, default, 190, sectors[i][0.5f], sectors[i][0.15f], sectors[i][-0.2f]);
                art.Line(Shape.Lines(false, default, At(0.5f, 190)), Palette.Gold[-0.4f], 5);
                art.Line(Shape.Lines(false, default, At(0.5f, 190)), Palette.Gold[0.5f], 2.4f);
                var place = At(0, PrizeRadius);
                // A pale bed of radius 43 for the prize. At 128 the sector's edges are about 49
                // from its middle line, so the bed clears them by 6, and it begins at 85, outside
                // the hub's 40.
                art.Fill(Shape.Circle(place.X, place.Y, 43), SKColors.White.Alpha(0.62f));
            }
        }

        for (var i = 0; i < Sectors * 3; i++)
        {
            // Three bulbs to a sector, 15 degrees apart. The half step puts every third one on a
            // border between sectors: i = 1 stands at 22.5 degrees.
            var a = (i + 0.5f) * MathF.Tau / (Sectors * 3);
            // 198 is the middle of the gold ring between 190 and 206. The colours alternate all
            // the way round only because the number of bulbs, 24, is even.
            art.Solid(Shape.Circle(MathF.Cos(a) * 198, MathF.Sin(a) * 198, 5.4f), i % 2 == 0 ? Palette.White : Palette.Red, 0.7f, 0.8f);
        }
    }

    /// <summary>
    /// Kept apart from the wheel, so its star can stay upright while the wheel turns beneath it.
    /// </summary>
    static void Hub(Art art)
    {
        art.Solid(Shape.Circle(0, 0, 40), Palette.Gold);
        art.Solid(Shape.Circle(0, 0, 29), Palette.Plum, 0.8f);
        art.Solid(Shape.Star(0, 1, 21, 10, 5, 3), Palette.Gold.Tint(0.2f), 0.8f);
    }

    /// <summary>Its tip is at 0, 0 and points down.</summary>
    static void Pointer(Art art)
    {
        art.Solid(Shape.Smooth(0, 2, -22, -34, -18, -54, 0, -61, 18, -54, 22, -34), Palette.Red);
        art.Solid(Shape.Circle(0, -40, 9), Palette.Gold, 0.9f);
    }

    static void Stand(Art art)
    {
        art.Solid(Shape.Poly(10, -40, -110, 40, -110, 96, 70, -96, 70), Palette.Plum);
        // Drawn after the body and from 60 down, so it covers the body's lower edge at 70.
        art.Solid(Shape.Box(-160, 60, 160, 100, 14), Palette.Gold);
        foreach (var x in new[] { -120f, -60f, 0f, 60f, 120f })
        {
            art.Solid(Shape.Star(x, 80, 12, 6, 5, 2), Palette.Cream, 0.7f);
        }
    }

    /// <summary>The eight-sided drum of the garapon with its spout and crank.</summary>
    static void Drum(Art art)
    {
        // The first 8 is the corner rounding; the eight corners come from the range. The half step
        // puts them at 22.5, 67.5 degrees and so on, so flat sides face up, down, left and right.
        var drum = Shape.Poly(8, [.. Enumerable.Range(0, 8).Select(i => new SKPoint(MathF.Cos((i + 0.5f) * MathF.PI / 4) * 124, MathF.Sin((i + 0.5f) * MathF.PI / 4) * 124))]);
        // Turning by 22.5 degrees brings the spout from the middle of the lower side to a corner.
        // It is drawn before the drum, which hides all but its end, from about 124 to 136.
        art.Solid(Shape.Turn(Shape.Box(-13, 100, 13, 136, 5), 22.5f, 0, 0), Palette.Gold);
        art.Solid(drum, Palette.Wood.Toward(Palette.Red, 0.25f));
        using (art.In(drum))
        {
            for (var i = 0; i < 8; i++)
            {
                // These are the angles of the drum's corners, so each wedge covers exactly one
                // side's share. Its radius of 140 overshoots the drum and the clip trims it; the
                // even ones are painted, leaving wood between them.
                float a = (i + 0.5f) * MathF.PI / 4, b = a + MathF.PI / 4;
                if (i % 2 == 0)
                {
                    art.Fill(Shape.Lines(true, default, new(MathF.Cos(a) * 140, MathF.Sin(a) * 140), new(MathF.Cos(b) * 140, MathF.Sin(b) * 140)), Palette.Cream[0.1f].Alpha(0.92f));
                }
            }
        }

        art.Line(drum, Palette.Gold[-0.5f], 9);
        art.Line(drum, Palette.Gold[0.3f], 5);
        art.Solid(Shape.Circle(0, 0, 34), Palette.Gold);
        // The crank belongs to the drum's picture and so turns with it. The wider dark line leaves
        // an edge of 3 on both sides of the lighter one.
        art.Line(Shape.Lines(false, default, new(58, -34)), Palette.Iron[-0.8f], 17);
        art.Line(Shape.Lines(false, default, new(58, -34)), Palette.Iron[0.3f], 11);
        art.Solid(Shape.Circle(60, -35, 17), Palette.Red);
        art.Shine(54, -42, 4, 6, 30);
    }

    static void DrumStand(Art art)
    {
        foreach (var side in new[] { -1, 1 })
        {
            // The side's sign mirrors the leg. Its foot at 118 disappears behind the beams drawn
            // next, which begin at 104.
            art.Solid(Shape.Poly(8, side * 26, -14, side * 50, -14, side * 128, 118, side * 96, 118), Palette.Red);
        }

        art.Solid(Shape.Box(-164, 112, 164, 146, 10), Palette.Wood);
        art.Solid(Shape.Box(-164, 104, 164, 120, 7), Palette.Gold, 0.7f);
    }

    static void Tray(Art art)
    {
        art.Solid(Shape.Smooth(-96, -10, 96, -10, 80, 24, 0, 34, -80, 24), Palette.Sky);
        art.Solid(Shape.Ellipse(0, -10, 96, 18), Palette.Sky.Tint(0.25f), 0.6f);
        // The hollow is narrower than the rim and 3 lower, which leaves 9 of rim at the back but
        // only 3 in front, as if seen from above.
        art.Fill(Shape.Ellipse(0, -7, 82, 12), Palette.Sky[-0.5f]);
    }

    static void Ball(Art art, Ramp ramp)
    {
        art.Solid(Shape.Circle(0, 0, 22), ramp);
        art.Shine(-8, -9, 4.4f, 7, 38, 0.9f);
    }

    /// <summary>Prizes roll past behind the window.</summary>
    static void ReelFrame(Art art)
    {
        var window = Shape.Box(-104, -150, 104, 150, 14);
        // The window is cut out rather than painted, so what lies behind the frame shows through.
        // The gold line on its edge is 14 wide and takes 7 from each side of the opening, leaving
        // 194 by 286 clear.
        art.Solid(Shape.Box(-154, -168, 154, 196, 26).Plus(Shape.Ellipse(0, -164, 104, 42)).Minus(window), Palette.Red);
        art.Line(window, Palette.Gold[-0.6f], 14);
        art.Line(window, Palette.Gold[0.3f], 9);
        foreach (var (x, y) in new[] { (-128f, -120f), (-130f, -60f), (-130f, 0f), (-130f, 60f), (-128f, 120f), (128f, -120f), (130f, -60f), (130f, 0f), (130f, 60f), (128f, 120f) })
        {
            // Picks every second bulb: -120, 0 and 120 divide by 40 and are gold, -60 and 60 leave
            // a remainder and are cream.
            art.Solid(Shape.Circle(x, y, 8), y % 40 == 0 ? Palette.Gold : Palette.Cream, 0.8f, 0.8f);
        }

        // The scale asks for a crown 44 units wide, and starting at -22 centres it. Its top meets
        // the top of the arch: -164 - 42 = -206.
        using (art.At(-22, -206, 44 / Icon.Size))
        {
            Icon.Crown(art);
        }

        foreach (var side in new[] { -1, 1 })
        {
            // Arrows on both sides point inwards at y = 0, the height at which a prize counts as
            // in the middle of the window.
            art.Solid(Shape.Poly(4, side * 112, -16, side * 112, 16, side * 88, 0), Palette.Gold);
        }
    }

    /// <summary>It turns around its foot.</summary>
    static void Lever(Art art, Ramp knob)
    {
        art.Line(Shape.Lines(false, default, new(0, -88)), Palette.Steel[-0.9f], 15);
        art.Line(Shape.Lines(false, default, new(-1, -88)), Palette.Steel[0.2f], 10);
        art.Solid(Shape.Circle(0, -98, 24), knob);
        art.Shine(-8, -107, 5, 8, 38, 0.8f);
        // Drawn last to cover the rod's lower end. Being a circle around the turning point, it
        // stays in place as the lever swings.
        art.Solid(Shape.Circle(0, 0, 16), Palette.Gold);
    }

    /// <summary>The beam lies on it at 0, 0.</summary>
    static void BalancePost(Art art)
    {
        art.Solid(Shape.Poly(3, -7, 0, 7, 0, 12, 128, -12, 128), Palette.Gold);
        art.Solid(Shape.Smooth(-70, 148, -58, 128, 0, 118, 58, 128, 70, 148), Palette.Wood);
        art.Solid(Shape.Circle(0, -2, 13), Palette.Plum, 0.9f);
        art.Solid(Shape.Star(0, -2, 9, 4, 5, 1), Palette.Gold, 0.8f, 0.8f);
    }

    /// <summary>Pans hang at both ends, 160 from the middle.</summary>
    static void BalanceBeam(Art art)
    {
        // The hooks at 160 move when the beam turns, so the pans must be placed anew to stay
        // level: at 10 degrees a hook is about 158 across and 28 up or down from the middle.
        art.Solid(Shape.Smooth(-166, -5, -90, 6, 0, -12, 90, 6, 166, -5, 166, 5, 90, 18, 0, 10, -90, 18, -166, 5), Palette.Gold);
        foreach (var x in new[] { -160f, 160f })
        {
            art.Solid(Shape.Circle(x, 0, 9), Palette.Gold.Tint(0.2f), 0.9f);
        }
    }

    /// <summary>It hangs from 0, 0; goods stand at 0, 92.</summary>
    static void BalancePan(Art art)
    {
        // The middle cord comes last so that it lies in front of the other two where they meet at
        // 0, 0. The pan then covers the lower ends at 88.
        foreach (var x in new[] { -70f, 70f, 0f })
        {
            art.Line(Shape.Lines(false, default, new(x, 88)), Palette.Gold[-0.7f], 3);
        }

        art.Solid(Shape.Smooth(-78, 90, 78, 90, 56, 110, 0, 117, -56, 110), Palette.Gold);
        art.Solid(Shape.Ellipse(0, 90, 78, 11), Palette.Gold.Tint(0.25f), 0.6f);
    }

    static void Compass(Art art)
    {
        art.Solid(Shape.Circle(0, 0, 136), Palette.Gold);
        art.Solid(Shape.Circle(0, 0, 116), Palette.Cream, 0.4f);
        // Order matters: the four short diagonal rays come first so that the long ones at 0, 90,
        // 180 and 270 degrees cover their roots.
        foreach (var (turn, length, ramp) in new[] { (45f, 66f, Palette.Sky), (135f, 66f, Palette.Sky), (225f, 66f, Palette.Sky), (315f, 66f, Palette.Sky), (90f, 92f, Palette.Blue), (180f, 92f, Palette.Blue), (270f, 92f, Palette.Blue), (0f, 92f, Palette.Blue) })
        {
            using (art.At(0, 0, 1, turn))
            {
                // Each ray is two triangles, light on the left and dark on the right, which makes
                // it look folded. The corners at 15, -15 meet those of the next long ray.
                art.Fill(Shape.Lines(true, default, new(-15, -15), new(0, -length)), ramp[0.25f]);
                art.Fill(Shape.Lines(true, default, new(15, -15), new(0, -length)), ramp[-0.5f]);
            }
        }

        for (var i = 0; i < 24; i++)
        {
            using (art.At(0, 0, 1, i * 15))
            {
                // Marks stand 15 degrees apart; every sixth, at a quarter turn, is 13 long instead
                // of 6. They begin outside the longest ray, which ends at 92.
                art.Line(Shape.Lines(false, new(0, -110), new(0, i % 6 == 0 ? -97 : -104)), Palette.Ink.Alpha(0.75f), 3);
            }
        }
    }

    static void Needle(Art art)
    {
        art.Solid(Shape.Poly(2, -12, 0, 0, -98, 12, 0), Palette.Red);
        art.Solid(Shape.Poly(2, -12, 0, 12, 0, 0, 98), Palette.White);
        // Covers the seam where the red and white halves meet, and marks the turning point.
        art.Solid(Shape.Circle(0, 0, 11), Palette.Gold);
    }

    /// <summary>The left half of a curtain; the right one is its mirror.</summary>
    static void Curtain(Art art)
    {
        // The left edge is straight and the right one waves, so the right one is the edge that
        // meets the mirrored half.
        var cloth = Shape.Smooth(-190, -320, 180, -320, 186, -160, 172, 0, 186, 160, 176, 316, -190, 316);
        art.Solid(cloth, Palette.Red, 0.4f);
        using (art.In(cloth))
        {
            for (var i = 0; i < 7; i++)
            {
                // Seven folds, 55 apart, from -170 to 160, each a dark line with a light one 22 to
                // its right. They run past the cloth at both ends and the clip cuts them.
                float x = -170 + i * 55;
                art.Line(Shape.Curve(x, -330, x + 10, -100, x - 6, 120, x + 4, 330), Palette.Red[-0.75f].Alpha(0.65f), 13, 3);
                art.Line(Shape.Curve(x + 22, -330, x + 32, -100, x + 16, 120, x + 26, 330), Palette.Red[0.5f].Alpha(0.5f), 8, 2);
            }

            // The hem is painted after the folds to hide their lower ends; the clip gives it the
            // cloth's outline.
            art.Fill(Shape.Box(-200, 280, 200, 330), Palette.Gold[0.1f]);
            for (var i = 0; i < 26; i++)
            {
                art.Line(Shape.Lines(false, new(-190 + i * 15, 290), new(-190 + i * 15, 330)), Palette.Gold[-0.6f], 2.4f);
            }
        }
    }

    /// <summary>Its tip stands on the port that a ship is bound for.</summary>
    static void DestinationPin(Art art)
    {
        art.Solid(Shape.Smooth(0, 0, -9, -22, -28, -40, -24, -64, 0, -74, 24, -64, 28, -40, 9, -22), Palette.Red);
        art.Solid(Shape.Circle(0, -46, 15), Palette.Cream, 0.5f);
        // The icon is 22 wide, so starting at -11, -57 puts its middle at 0, -46, the middle of
        // the cream disc.
        using (art.At(-11, -57, 22 / Icon.Size))
        {
            Icon.Anchor(art);
        }
    }

    /// <summary>A stone of the way on which each day is a step.</summary>
    static void Step(Art art)
    {
        art.Solid(Shape.Smooth(-54, 4, -36, -16, 4, -20, 42, -14, 54, 4, 38, 19, -4, 23, -40, 18), Palette.Stone, 0.8f);
        // The lighter top leaves about 4 of the stone at the back and 10 in front, which gives the
        // step its thickness.
        art.Fill(Shape.Smooth(-46, 1, -32, -13, 4, -16, 37, -11, 46, 1, 32, 10, -4, 13, -35, 10), Palette.Stone[0.45f]);
        foreach (var (x, y) in new[] { (-46f, 17f), (44f, 16f) })
        {
            art.Fill(Shape.Leaf(x, y + 4, 15, 6, -70), Palette.Leaf[0]);
        }
    }
}
