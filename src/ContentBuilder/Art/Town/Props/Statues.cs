/*
 * Draws the town's monuments onto an Art canvas, most of them as a stone base with a figure cast
 * in one material on top. Plinth builds the square base and its plaque, Figure places a posed
 * person, Cast wraps drawing in a material, and OnPlinth joins base and cast for the animals. The
 * horse, dragon and family group lay their own bases because theirs aren't square plinths, and the
 * mermaid sits on a rock. Bases come first and figures after them, from back to front. What should
 * keep its own colours, such as the lovers' heart, is drawn outside the cast.
 */
using Marrowby.ContentBuilder.People;

namespace Marrowby.ContentBuilder.Town;

/// <summary>Statues are the town's own people and animals, cast in one material, on a plinth. Their feet are at 0, 0.</summary>
public static class Statues
{
    /// <summary>
    /// Made once and shared by the statues; a method that needs another shade derives it with Tint,
    /// as Cow and Lion do from Granite.
    /// </summary>
    public static readonly Ramp Bronze = Palette.Wood.Toward(Palette.Iron, 0.42f), Marble = Palette.White.Toward(Palette.Stone, 0.3f), Granite = Palette.Stone;

    /// <summary>
    /// Stacks a foot from 0 to 6, a shaft up to high - 4 and a lighter cap up to high. Half is half
    /// the shaft's side in tiles; foot and cap stick out a little beyond it. High must be more than
    /// 10, or no shaft is left between the two. Without a plaque only the stone is drawn.
    /// </summary>
    static void Plinth(Art art, float half, float high, Ramp? stone = null, Action<Art>? plaque = null)
    {
        var s = stone ?? Palette.Stone;
        Solids.Box(art, -half - 0.04f, -half - 0.04f, 2 * half + 0.08f, 2 * half + 0.08f, 0, 6, s);
        Solids.Box(art, -half, -half, 2 * half, 2 * half, 6, high - 4, s);
        Solids.Box(art, -half - 0.03f, -half - 0.03f, 2 * half + 0.06f, 2 * half + 0.06f, high - 4, high, s.Tint(0.12f));
        var wall = new Facade(Side.Left, Iso.At(-half, half, 6), 2 * half * 64, high - 10);
        if (plaque is null)
        {
            return;
        }

        using (art.In(wall.Plane()))
        {
            // The plaque takes 0.9 of the shaft's height but at most 18. A plinth 30 high has a
            // shaft of 20 and reaches exactly 18; one 20 high has a shaft of 10 and gets 9. The
            // icon is 0.84 of that size, so shifting it by 0.42 centres it on the gold.
            var size = Math.Min(wall.Height * 0.9f, 18);
            art.Solid(Shape.Ellipse(wall.Length / 2, -wall.Height / 2, size * 0.6f, size * 0.55f), Palette.Gold, 0.7f, 0.8f);
            using (art.At(wall.Length / 2 - size * 0.42f, -wall.Height / 2 - size * 0.42f, size * 0.84f / Icon.Size))
            {
                plaque(art);
            }
        }
    }

    /// <summary>
    /// The doll paints directly on art.Canvas at 0, 0, so its place comes from the surrounding At,
    /// and a clip or cast has to be open on the same Art before this is called.
    /// </summary>
    static void Figure(Art art, Person person, Pose pose, float x, float y, float size, bool mirrored = false)
    {
        var doll = new Doll(person, size * 2);
        using (art.At(x, y))
        {
            doll.Draw(art.Canvas, 0, 0, size, pose, View.Front, mirrored);
        }
    }

    /// <summary>
    /// Runs the drawing while the material is in force and ends it even if the action throws. Ramps
    /// used inside still set the parts of a figure apart from each other.
    /// </summary>
    static void Cast(Art art, Ramp material, Action figure)
    {
        using (art.Cast(material))
        {
            figure();
        }
    }

    public static void Founder(Art art)
    {
        Plinth(art, 0.27f, 30, null, Icon.Coin);
        // The top of the plinth has its middle at y = -30, so feet at -29 stand just in front of
        // it. A change in the plinth's height needs the same change here.
        Cast(art, Bronze, () => Figure(art, Family.Father, Animations.Find("HiPose").At(0), 0, -29, 0.125f));
    }

    public static void Farmer(Art art)
    {
        Plinth(art, 0.27f, 30, null, Icon.Wheat);
        Cast(art, Bronze, () => Figure(art, Family.YoungMan, Everyday.Idle.At(0), 0, -29, 0.125f));
        // A second cast, after the figure, lays the wheat over the man in the same bronze.
        Cast(art, Bronze, () =>
        {
            using (art.At(8, -78, 0.4f))
            {
                Icon.Wheat(art);
            }
        });
    }

    public static void Lovers(Art art)
    {
        Plinth(art, 0.32f, 24, Palette.White, Icon.Love);
        Cast(art, Marble, () =>
        {
            // He stands farther back, higher on the canvas, so he is drawn before her; she is
            // mirrored to make them a pair.
            Figure(art, Family.YoungMan, Everyday.Idle.At(0), 11, -25, 0.12f);
            Figure(art, Family.YoungWoman, Everyday.Idle.At(0), -11, -21, 0.115f, true);
        });
        // Outside the cast, so the heart keeps its red instead of turning to marble.
        art.Solid(Icon.Heart(0, -96, 8), Palette.Warning, 1, 0.8f);
    }

    public static void Mermaid(Art art)
    {
        using (art.At(0, 2))
        {
            new Rock(26) { Moss = false }.Facets(art);
        }

        Cast(art, Palette.Water.Toward(Palette.Stone, 0.45f), () =>
        {
            art.Solid(Shape.Smooth(-8, -34, 8, -38, 15, -28, 24, -22, 34, -30, 46, -33, 42, -22, 47, -13, 34, -17, 20, -11, 0, -16, -10, -24), Palette.Sky);
            for (var i = 0; i < 9; i++)
            {
                // Scales in two rows, five and then four: i % 5 is the column, 6 apart and sinking
                // by 1.5 to follow the tail, and i / 5 is the row, 7 lower. For i = 7 that is
                // column 2 of row 1, starting at 8, -22.
                art.Line(Shape.Curve(i % 5 * 6 - 4, -32 + i / 5 * 7 + i % 5 * 1.5f, i % 5 * 6 - 1, -29 + i / 5 * 7 + i % 5 * 1.5f, i % 5 * 6 + 2, -32 + i / 5 * 7 + i % 5 * 1.5f), Palette.Sky[-0.8f], 1.3f);
            }

            // The woman's feet would be at y = -8, but the clip ends at -33, so her legs are cut
            // off and her body rises from the tail drawn before.
            using (art.In(Shape.Box(-60, -130, 60, -33)))
            {
                Figure(art, Family.YoungWoman, Everyday.Idle.At(0), -1, -8, 0.125f);
            }
        });
    }

    public static void Hen(Art art) => OnPlinth(art, 0.24f, 28, Bronze, a => Animals.Hen(a), 1.8f, Icon.Eggs);
    public static void GoldHen(Art art) => OnPlinth(art, 0.26f, 34, Palette.Gold, a => Animals.Hen(a), 2.1f, Icon.Crown, Palette.White);
    public static void Cow(Art art) => OnPlinth(art, 0.34f, 20, Granite.Tint(0.2f), Animals.Cow, 1.2f, Icon.Milk);

    /// <summary>
    /// Size scales the animal's own drawing. Its foot goes 2 below the middle of the plinth's top,
    /// so it follows high by itself: 28 gives y = -26. A null stone falls through to Plinth's
    /// default.
    /// </summary>
    static void OnPlinth(Art art, float half, float high, Ramp material, Action<Art> animal, float size, Action<Art> plaque, Ramp? stone = null)
    {
        Plinth(art, half, high, stone, plaque);
        Cast(art, material, () =>
        {
            using (art.At(0, -high + 2, size))
            {
                animal(art);
            }
        });
    }

    public static void Lion(Art art)
    {
        Plinth(art, 0.3f, 24, null, Icon.Crown);
        Cast(art, Granite.Tint(0.15f), () =>
        {
            // This offset lasts until the action returns, so the lion below is drawn around its
            // own feet at 0, 0.
            using var up = art.At(2, -22);
            var fur = Palette.Straw;
            art.Line(Shape.Curve(14, -6, 26, -4, 28, -18, 22, -24), fur[-0.5f], 4);
            art.Solid(Shape.Circle(22, -26, 5), Palette.Wood, 1, 0.8f);
            art.Solid(Shape.Smooth(-8, -30, 8, -34, 18, -18, 19, 0, -10, 0), fur);
            art.Solid(Shape.Ellipse(12, -3, 10, 6), fur, 0.9f, 0.8f);
            foreach (var x in new[] { -13f, -3f })
            {
                art.Solid(Shape.Box(x - 4, -24, x + 5, 1, 4), fur.Tint(0.1f), 0.9f, 0.8f);
                art.Solid(Shape.Ellipse(x, 0, 7, 4), fur, 0.9f, 0.8f);
            }

            // The mane has to follow the body and legs and precede the face, which would otherwise
            // be hidden under it.
            art.Solid(Shape.Cloud(art.Dice, -9, -38, 19, 18, 11, 0.14f), Palette.Wood);
            art.Solid(Shape.Ellipse(-11, -37, 11, 11), fur.Tint(0.2f));
            foreach (var x in new[] { -15f, -7f })
            {
                art.Fill(Shape.Circle(x, -40, 1.7f), Palette.Ink);
            }

            art.Solid(Shape.Ellipse(-12, -32, 6, 4.4f), Palette.Cream, 0.7f, 0.7f);
            art.Fill(Shape.Ellipse(-12.4f, -34.4f, 2.6f, 1.8f), Palette.Ink);
        });
    }

    /// <summary>A horse reaching for an apple, on a long plinth towards the lower left.</summary>
    public static void Horse(Art art)
    {
        // The horse needs a base longer than it is wide, 1.34 tiles against 0.54 in the upper
        // block, so the two boxes are laid directly. Their top is at 22, matching the offset of
        // the horse.
        Solids.Box(art, -0.32f, -0.72f, 0.64f, 1.44f, 0, 6, Palette.Stone);
        Solids.Box(art, -0.27f, -0.67f, 0.54f, 1.34f, 6, 22, Palette.Stone);
        Cast(art, Bronze, () =>
        {
            using var up = art.At(4, -22);
            var hide = Palette.Wood;
            // The four feet lie on one line, y = 5 - x / 2, which follows the long side of the
            // base. The darker far legs come first, and the body drawn later hides the tops of all
            // four.
            foreach (var (x, y, dark) in new[] { (-6f, 8f, true), (26f, -8f, true), (-18f, 14f, false), (14f, -2f, false) })
            {
                art.Solid(Shape.Smooth(x - 4, y - 40, x + 6, y - 40, x + 4, y - 20, x + 5, y, x - 4, y, x - 3, y - 20), hide.Tint(dark ? -0.3f : 0), 0.8f, 0.8f);
            }

            art.Line(Shape.Curve(32, -44, 42, -40, 40, -18), Palette.DarkWood[0], 7);
            art.Solid(Shape.Smooth(-24, -34, -12, -46, 10, -50, 32, -50, 36, -38, 26, -28, 0, -22, -20, -20), hide);
            art.Solid(Shape.Smooth(-18, -30, -30, -56, -34, -76, -22, -78, -8, -60, 0, -44), hide.Tint(0.05f));
            art.Line(Shape.Curve(-24, -84, -12, -72, -4, -50), Palette.DarkWood[-0.2f], 8);
            art.Solid(Shape.Smooth(-24, -84, -22, -74, -34, -62, -48, -58, -50, -66, -40, -74), hide.Tint(0.1f));
            art.Solid(Shape.Leaf(-25, -82, 11, 6, -80), hide, 0.8f, 0.8f);
            art.Fill(Shape.Circle(-34, -72, 1.9f), Palette.Ink);
        });
        // Drawn after the cast, in canvas units without the horse's offset, so the apple stays in
        // its own colours just ahead of the muzzle.
        using (art.At(-66, -86, 0.26f))
        {
            Icon.Apple(art);
        }
    }

    /// <summary>A round dragon that guards cakes.</summary>
    public static void Dragon(Art art)
    {
        Solids.Drum(art, 66, 0, 9, Palette.Stone);
        Solids.Drum(art, 58, 9, 18, Palette.Stone);
        Cast(art, Palette.Green.Toward(Palette.Stone, 0.5f), () =>
        {
            using var up = art.At(0, -14, 1.25f);
            var skin = Palette.Green;
            art.Solid(Shape.Smooth(20, -10, 44, -2, 50, -18, 40, -30, 46, -36, 58, -20, 54, 4, 30, 10, 8, 2), skin);
            // One outline serves both wings, as side flips its x values. They come before the body
            // so that it covers their roots, and the right wing is darker.
            foreach (var side in new[] { 1, -1 })
            {
                art.Solid(Shape.Smooth(side * 8, -50, side * 28, -86, side * 52, -84, side * 44, -70, side * 50, -58, side * 36, -56, side * 34, -42, side * 18, -40), skin.Tint(side > 0 ? -0.3f : -0.1f));
            }

            art.Solid(Shape.Smooth(-22, 2, -26, -22, -16, -48, 14, -50, 26, -24, 22, 2, 0, 6), skin);
            art.Solid(Shape.Smooth(-16, 2, -19, -20, -12, -40, 6, -40, 12, -20, 9, 2, -3, 4), Palette.Cream, 0.6f);
            for (var i = 0; i < 4; i++)
            {
                art.Line(Shape.Curve(-17, -4 - i * 9, -4, -1 - i * 9, 10, -4 - i * 9), Palette.Cream[-0.9f], 1.6f);
            }

            foreach (var x in new[] { -17f, 13f })
            {
                art.Solid(Shape.Ellipse(x, 3, 11, 6), skin, 0.9f, 0.8f);
            }

            art.Solid(Shape.Smooth(-28, -58, -26, -76, -6, -84, 14, -76, 18, -60, 6, -48, -16, -46), skin.Tint(0.1f));
            foreach (var x in new[] { -14f, 8f })
            {
                // The last argument depends on x, giving -98 for the left horn and -76 for the
                // right, so they lean apart.
                art.Solid(Shape.Leaf(x, -78, 16, 7, -84 + x), Palette.Cream, 0.8f, 0.8f);
            }

            foreach (var x in new[] { -18f, 0f })
            {
                art.Fill(Shape.Ellipse(x, -66, 4, 5), Palette.Ink);
                art.Fill(Shape.Circle(x - 1.4f, -68, 1.5f), SKColors.White);
            }

            art.Line(Shape.Curve(-22, -55, -12, -50, 2, -53), Palette.Ink, 2);
        });
        // Comes after the cast, so the cake lies in front of the belly and isn't turned to stone.
        using (art.At(-14, -40, 0.42f))
        {
            Icon.Cake(art);
        }
    }

    /// <summary>Three generations under one roof of laurel.</summary>
    public static void FamilyGroup(Art art)
    {
        Solids.Box(art, -0.72f, -0.6f, 1.44f, 1.2f, 0, 8, Palette.White);
        Solids.Box(art, -0.6f, -0.48f, 1.2f, 0.96f, 8, 26, Palette.White);
        // Has to agree with the upper box: same corner, 1.2 tiles = 76.8 long, and 26 - 8 = 18
        // high. The hearts are spaced 11 apart around its middle, 38.4.
        var wall = new Facade(Side.Left, Iso.At(-0.6f, 0.48f, 8), 1.2f * 64, 18);
        using (art.In(wall.Plane()))
        {
            art.Solid(Shape.Box(20, -15, wall.Length - 20, -3, 3), Palette.Gold, 0.6f, 0.8f);
            for (var i = 0; i < 3; i++)
            {
                art.Fill(Icon.Heart(wall.Length / 2 + (i - 1) * 11, -9, 3.6f), Palette.Red[0]);
            }
        }

        Cast(art, Palette.Gold.Toward(Palette.Wood, 0.2f), () =>
        {
            // Parents stand at the back and are drawn first; the children, about 20 lower on the
            // canvas, then overlap them.
            Figure(art, Family.Father, Everyday.Idle.At(0), 14, -44, 0.15f);
            Figure(art, Family.Mother, Everyday.Idle.At(0), -14, -40, 0.145f, true);
            Figure(art, Family.Girl, Everyday.Idle.At(0), 2, -22, 0.13f);
            Figure(art, Family.Boy, Feelings.Happy.At(0.36f), -28, -22, 0.125f);
        });
    }

    public static void SunDial(Art art)
    {
        Solids.Drum(art, 22, 0, 6, Palette.Stone);
        Solids.Drum(art, 13, 6, 26, Palette.Stone, 11);
        Solids.Drum(art, 19, 26, 31, Palette.White);
        for (var i = 0; i < 12; i++)
        {
            // Twelve marks 0.5236 radians, or 30 degrees, apart on an ellipse half as high as
            // wide, which lies flat on the top at 31. Marks 0, 3, 6 and 9 are larger.
            art.Fill(Shape.Circle(15 * MathF.Cos(i * 0.5236f), -31 + 7.5f * MathF.Sin(i * 0.5236f), i % 3 == 0 ? 1.8f : 1.1f), Palette.Gold[-0.4f]);
        }

        art.Fill(Shape.Lines(true, new(0, -31), new(13, -27), new(12, -29)), Palette.Shadow.Alpha(0.4f));
        // The pointer is painted over the inner end of its shadow, so the two appear joined.
        art.Solid(Shape.Poly(1, -9, -33, 4, -29, 2, -52), Palette.Gold);
    }

    public static void Obelisk(Art art)
    {
        Plinth(art, 0.26f, 20, null, Icon.Star);
        var stone = Palette.Stone.Toward(Palette.Path, 0.3f);
        SKPoint P(float x, float y, float z) => Iso.At(x, y, z);
        // Half widths in tiles at the foot, height 20, and at the shoulder, height 112; the gold
        // tip then narrows to a point at 132. Only the two sides facing the viewer are drawn.
        const float a = 0.17f, b = 0.1f;
        art.Fill(Shape.Lines(true, P(a, a, 20), P(a, -a, 20), P(b, -b, 112), P(b, b, 112)), stone.Shaded()[-0.1f]);
        art.Fill(Shape.Lines(true, P(-a, a, 20), P(a, a, 20), P(b, b, 112), P(-b, b, 112)), stone[0.15f]);
        art.Fill(Shape.Lines(true, P(b, b, 112), P(b, -b, 112), P(0, 0, 132)), Palette.Gold.Shaded()[0]);
        art.Fill(Shape.Lines(true, P(-b, b, 112), P(b, b, 112), P(0, 0, 132)), Palette.Gold[0.3f]);
        art.Line(Shape.Lines(false, P(a, a, 20), P(b, b, 112), P(0, 0, 132)), stone[0.8f], 1.4f);
        foreach (var (up, icon) in new (float, Action<Art>)[] { (40, Icon.Wheat), (62, Icon.Fish), (84, Icon.Crown) })
        {
            // The shear lays the icon in the plane of the left face, and -7 centres its 14 units
            // on that point. The scopes nest from left to right and close in reverse. Icons 22
            // apart and 14 high leave 8 between them.
            using (art.Cast(stone.Tint(-0.4f))) using (art.In(new SKMatrix(1, 0, P(0, a, up).X, 0.5f, 1, P(0, a, up).Y, 0, 0, 1))) using (art.At(-7, -7, 14 / Icon.Size))
            {
                icon(art);
            }
        }
    }
}
