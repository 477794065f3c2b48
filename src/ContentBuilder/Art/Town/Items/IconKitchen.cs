/*
 * Paints cooked dishes by pairing a shared vessel with a callback for the food. Bowl, Mound, Curry
 * and Nest paint the fixed parts in a set order and call the Action they are given at the one
 * moment when its strokes land at the right depth; Soba is itself a Bowl that wraps a further
 * callback. Callbacks draw in the coordinates of the whole icon and are not clipped to the vessel.
 * Whole ingredient icons such as Clam, Crab and Shrimp are reused inside a scaled art.At scope.
 * The colour fields are shared read-only; the dishes keep no other state here.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Warm meals: what changes is the vessel, its colour and what swims in it.</summary>
public static partial class Icon
{
    /// <summary>
    /// Built from Palette alone and not from other fields of this partial class, since C# leaves
    /// the order of static initialisers across the files of a partial class undefined. Mind the
    /// case: curry and rice are colours, Curry and Rice are methods.
    /// </summary>
    static readonly Ramp tomatoRed = Palette.Red.Toward(Palette.Orange, 0.2f), curry = Palette.Straw.Toward(Palette.Wood, 0.45f), rice = Palette.White, noodle = Palette.Cream.Toward(Palette.Gold, 0.3f);

    /// <summary>A deep bowl, steaming; its content is painted on the oval at 48, 46 (34 x 11).</summary>
    static void Bowl(Art art, Ramp china, Ramp soup, Action content, bool steam = true)
    {
        // Steam goes first so that the bowl covers its lower ends.
        if (steam)
        {
            Steam(art, 36, 30);
            Steam(art, 56, 28);
        }

        art.Solid(Shape.Smooth(8, 47, 88, 47, 79, 70, 62, 83, 34, 83, 17, 70), china);
        art.Solid(Shape.Poly(2, 33, 80, 63, 80, 60, 89, 36, 89), china.Tint(-0.15f), 0.7f);
        art.Line(Shape.Curve(14, 60, 48, 71, 82, 60), china[0.75f], 3);
        art.Solid(Shape.Ellipse(48, 46, 41, 14), china.Tint(0.35f), 0.5f);
        // The soup spans x 13 to 83 and y 36.4 to 57.6, inside the wider rim painted just before.
        // Its colour runs diagonally between the two points.
        art.Fill(Shape.Ellipse(48, 47, 35, 10.6f), new(14, 38), new(82, 56), soup[0.25f], soup[-0.3f]);
        // Comes last and without a clip, so food may rise above the rim, as the crab and the
        // chopsticks do. It is called unconditionally and must not be null.
        content();
    }

    /// <summary>
    /// The default size suits a small piece of vegetable; callers pass radii for anything larger,
    /// smaller or tilted.
    /// </summary>
    static void Bit(Art art, float x, float y, Ramp ramp, float rx = 5, float ry = 3.4f, float turn = 0) => art.Solid(Shape.Ellipse(x, y, rx, ry, turn), ramp, 0.8f, 0.8f);

    /// <summary>
    /// Painted in the order given, so where two pieces overlap the later one is on top.
    /// </summary>
    static void Bits(Art art, params (float X, float Y, Ramp Ramp)[] bits)
    {
        foreach (var (x, y, ramp) in bits)
        {
            Bit(art, x, y, ramp);
        }
    }

    public static void CornSoup(Art art) => Bowl(art, Palette.Leaf, Palette.Gold.Tint(0.25f), () =>
    {
        // The spread of 26 by 7 is smaller than the soup's 35 by 10.6, which leaves room for a
        // kernel of 3 by 2.4 at the edge.
        Strew(art, 48, 47, 26, 7, 9, (x, y, _) => Bit(art, x, y, Palette.Gold, 3, 2.4f));
        foreach (var x in new[] { 42f, 50f })
        {
            art.Line(Shape.Lines(false, new(x, 44), new(x + 5, 42)), Palette.Leaf[-0.6f], 2.4f);
        }
    });

    /// <summary>Served in a small pumpkin.</summary>
    public static void PumpkinSoup(Art art)
    {
        Steam(art, 38, 26);
        Steam(art, 58, 24);
        // The pumpkin takes the place of Bowl, so the rim and the soup are painted here, as two
        // ovals of which the inner one is 5 narrower and 3 flatter.
        Crop.Ribbed(art, 48, 62, 38, 25, Palette.Orange);
        art.Solid(Shape.Ellipse(48, 44, 29, 11), Palette.Orange.Tint(0.25f), 0.5f);
        art.Fill(Shape.Ellipse(48, 45, 24, 8), Palette.Orange.Toward(Palette.Gold, 0.35f)[-0.25f]);
        art.Line(Shape.Curve(32, 46, 40, 42, 48, 47, 56, 43, 64, 46), Palette.White[0.2f], 3.2f);
        Bits(art, (44, 49, Palette.Leaf), (56, 48, Palette.Leaf));
    }

    public static void ClamChowder(Art art) => Bowl(art, Palette.Blue, Palette.Cream, () =>
    {
        Bits(art, (30, 47, Palette.Orange), (64, 50, Palette.Leaf), (44, 52, Palette.Orange));
        // At puts the ingredient's own origin, not its middle, at the given point. At scale 0.2
        // the middle of an icon, 48, 48, is 9.6 away on both axes, so before turning this clam
        // centres near 39.6, 37.6.
        using (art.At(30, 28, 0.2f, -10))
        {
            Clam(art);
        }

        using (art.At(50, 30, 0.2f, 16))
        {
            Clam(art);
        }
    });

    public static void Minestrone(Art art) => Bowl(art, Palette.Cream, tomatoRed, () =>
        Bits(art, (30, 46, Palette.Orange), (40, 51, Palette.Leaf), (50, 43, Palette.Gold), (58, 50, Palette.Cream), (67, 46, Palette.Leaf), (45, 46, Palette.Cream)));

    public static void CrabSoup(Art art) => Bowl(art, Palette.Plum, Palette.Orange.Toward(Palette.Cream, 0.35f), () =>
    {
        // Scaled by 0.42, the icon's middle falls at x 28 + 20.2, close to the bowl's axis. A new
        // scale needs a new x to stay centred.
        using (art.At(28, 16, 0.42f))
        {
            Crab(art);
        }

        // A patch of broth over the crab's lower part, from y 47 to 57, makes it sit in the soup.
        // It repeats the mix handed to Bowl, so change the two together or the patch will stand
        // out.
        art.Fill(Shape.Ellipse(48, 52, 20, 5), Palette.Orange.Toward(Palette.Cream, 0.35f)[0]);
        Bits(art, (30, 49, Palette.Leaf), (66, 49, Palette.Leaf));
    });

    /// <summary>The night sky in a bowl: the mushroom is the moon.</summary>
    public static void MoonSoup(Art art) => Bowl(art, Palette.Gold, Palette.Plum.Toward(Palette.Sky, 0.35f), () =>
    {
        using (art.At(30, 12, 0.4f))
        {
            MoonMushroom(art);
        }

        // Sinks the mushroom's foot in the same way, with the colour again repeated from the call
        // to Bowl. The stars have to follow, because those at 60, 52 and 34, 52 lie inside this
        // patch.
        art.Fill(Shape.Ellipse(48, 52, 18, 4.6f), Palette.Plum.Toward(Palette.Sky, 0.35f)[0]);
        foreach (var (x, y, r) in new[] { (26f, 47f, 4f), (70f, 46f, 4.6f), (60f, 52f, 3f), (34f, 52f, 2.6f) })
        {
            art.Fill(Shape.Star(x, y, r, r * 0.4f, 5, 0.4f), Palette.Foam);
        }
    });

    /// <summary>A mound in a rice bowl.</summary>
    static void Mound(Art art, Ramp china, Ramp grain, Action top)
    {
        Steam(art, 34, 20);
        Steam(art, 58, 18);
        // The reverse of Bowl: grain and topping go before the china, whose front edge then cuts
        // off the bottom of the mound. That edge runs from y 52 at the sides to 60 in the middle,
        // and a topping placed lower disappears behind it.
        art.Solid(Shape.Smooth(13, 54, 20, 36, 36, 25, 60, 25, 76, 36, 83, 54, 48, 64), grain, 0.9f);
        // The slant cycles over three grains, with the right end 1 lower, level or 1 higher than
        // the left, while the tone alternates over two, so a combination returns after six grains.
        Strew(art, 48, 44, 26, 13, 18, (x, y, i) => art.Line(Shape.Lines(false, new(x - 1.6f, y), new(x + 1.8f, y - i % 3 + 1)), grain[i % 2 == 0 ? -0.5f : 0.7f].Alpha(0.8f), 2));
        top();
        art.Solid(Shape.Smooth(8, 52, 48, 60, 88, 52, 80, 73, 62, 84, 34, 84, 16, 73), china);
        art.Solid(Shape.Poly(2, 34, 81, 62, 81, 59, 89, 37, 89), china.Tint(-0.15f), 0.7f);
        art.Line(Shape.Curve(11, 55, 48, 64, 85, 55), china[0.8f], 3);
        Foliage.Flower(art, 48, 73, 8, Palette.White);
    }

    /// <summary>
    /// Mound calls its topping without a null check, so plain rice hands over an empty action.
    /// </summary>
    public static void SteamedRice(Art art) => Mound(art, Palette.Sky, rice, () => { });

    public static void MushroomRice(Art art) => Mound(art, Palette.Red, rice.Toward(curry, 0.35f), () =>
    {
        foreach (var (x, y) in new[] { (34f, 40f), (58f, 38f), (46f, 48f) })
        {
            // The stalk starts at y and the cap reaches down to y + 1, so the cap has to be
            // painted second to cover the joint.
            art.Solid(Shape.Box(x - 2.6f, y, x + 2.6f, y + 8, 2), Palette.Cream, 0.7f, 0.8f);
            art.Solid(Shape.Smooth(x - 9, y + 1, x - 4, y - 6, x + 4, y - 6, x + 9, y + 1), Palette.Wood.Tint(-0.1f), 0.9f, 0.9f);
        }

        Bits(art, (46, 34, Palette.Leaf), (66, 47, Palette.Leaf), (28, 49, Palette.Orange));
    });

    public static void RiceBall(Art art)
    {
        art.Solid(Shape.Smooth(48, 10, 66, 24, 88, 62, 84, 80, 66, 86, 30, 86, 12, 80, 8, 62, 30, 24), rice);
        Strew(art, 48, 48, 28, 26, 14, (x, y, i) => art.Line(Shape.Lines(false, new(x - 2, y), new(x + 2, y - i % 3 + 1)), rice[-0.55f].Alpha(0.8f), 2));
        // Both ends of the mixed-in ramp are ink, which pulls the leaf colour towards black across
        // its whole range. The wrap follows the grains so that none show on it.
        art.Solid(Shape.Poly(3, 32, 54, 64, 54, 66, 87, 30, 87), Palette.Leaf.Toward(new(Palette.Ink, Palette.Ink), 0.65f), 0.7f);
        art.Shine(27, 40, 3, 8, 32);
    }

    /// <summary>A wide plate; the meal is painted over its oval at 48, 62 (42 x 16).</summary>
    static void Plate(Art art, Ramp? rim = null)
    {
        // Three ovals, each smaller than the last, form plate, coloured ring and well. Callers
        // paint the plate before the food; without a rim colour the ring is sky blue.
        art.Solid(Shape.Ellipse(48, 68, 44, 19), Palette.White.Toward(Palette.Sky, 0.12f), 0.7f);
        art.Line(Shape.Ellipse(48, 66.6f, 38, 15), (rim ?? Palette.Sky)[0.1f], 2.6f);
        art.Fill(Shape.Ellipse(48, 67.6f, 32, 11.4f), Palette.White[-0.35f]);
    }

    public static void OmeletRice(Art art)
    {
        Plate(art, Palette.Red);
        art.Solid(Shape.Smooth(12, 58, 24, 36, 48, 28, 72, 36, 84, 58, 70, 72, 48, 76, 26, 72), Palette.Gold.Tint(0.1f));
        // The sauce is one zigzag stroked twice, 7 wide and then 4.6, which leaves an edge of 1.2
        // along both sides. Keep both lists of points equal.
        art.Line(Shape.Curve(26, 50, 34, 42, 42, 54, 50, 40, 58, 53, 66, 42, 72, 50), tomatoRed[-0.7f], 7);
        art.Line(Shape.Curve(26, 50, 34, 42, 42, 54, 50, 40, 58, 53, 66, 42, 72, 50), tomatoRed[0.15f], 4.6f);
        Sprig(art, 76, 66, 15, 10, -60);
        Sprig(art, 76, 66, 15, 10, -10);
    }

    public static void CurryRice(Art art) => Curry(art, curry, () => Bits(art, (58, 56, Palette.Orange), (70, 60, Palette.Straw), (50, 64, Palette.Straw), (62, 68, Palette.Orange), (76, 66, Palette.Leaf)));

    /// <summary>
    /// Reuses the plate and the rice of Curry; the shrimp's middle lands near 66.5, 56.5, over the
    /// sauce and clear of the rice.
    /// </summary>
    public static void CoconutCurry(Art art) => Curry(art, Palette.Leaf.Toward(Palette.Cream, 0.45f), () =>
    {
        using (art.At(54, 44, 0.26f))
        {
            Shrimp(art);
        }

        Bits(art, (52, 66, Palette.Orange), (78, 64, Palette.Warning));
        art.Line(Shape.Curve(48, 60, 56, 70, 70, 72), Palette.White[0.3f].Alpha(0.9f), 3);
    });

    static void Curry(Art art, Ramp sauce, Action bits)
    {
        Steam(art, 46, 32);
        Plate(art, Palette.Gold);
        // Sauce first, then rice: the two overlap between x 36 and 52, and the rice forms the
        // visible edge. The callback comes after both, so its pieces may lie on either.
        art.Solid(Shape.Smooth(38, 58, 52, 48, 74, 50, 86, 62, 78, 76, 52, 78, 36, 70), sauce);
        art.Solid(Shape.Smooth(12, 66, 16, 46, 30, 36, 46, 42, 52, 58, 42, 72, 24, 74), rice);
        Strew(art, 31, 56, 13, 13, 9, (x, y, i) => art.Line(Shape.Lines(false, new(x - 2, y), new(x + 2, y - i % 3 + 1)), rice[-0.5f].Alpha(0.8f), 2));
        bits();
    }

    /// <summary>Strands of pasta, wound into a nest.</summary>
    static void Nest(Art art, Ramp pasta, Ramp sauce, Action top)
    {
        Plate(art, Palette.Green);
        art.Solid(Shape.Smooth(14, 62, 24, 42, 48, 34, 72, 42, 82, 62, 66, 74, 48, 77, 30, 74), pasta);
        // Strands move inwards and up with i. The lower one sags at i 0, from y 62 to a middle of
        // 72, and arches at i 3, from 53 to 48; the upper one arches throughout. Together they
        // read as a winding, and the sauce then covers part of them.
        for (var i = 0; i < 4; i++)
        {
            art.Line(Shape.Curve(18 + i * 6, 62 - i * 3, 34 + i * 2, 72 - i * 8, 62 - i * 2, 72 - i * 8, 79 - i * 6, 61 - i * 3), pasta[-0.6f], 2);
            art.Line(Shape.Curve(20 + i * 6, 57 - i * 4, 36, 48 - i * 3, 60, 48 - i * 3, 76 - i * 6, 57 - i * 4), pasta[0.6f], 2);
        }

        art.Solid(Shape.Smooth(26, 50, 34, 38, 48, 32, 62, 38, 70, 50, 62, 58, 54, 53, 46, 61, 36, 55), sauce, 0.9f);
        top();
    }

    public static void TomatoPasta(Art art) => Nest(art, noodle, tomatoRed, () =>
    {
        Sprig(art, 48, 42, 18, 13, -150);
        Sprig(art, 48, 42, 18, 13, -30);
    });

    public static void PestoPasta(Art art) => Nest(art, noodle.Toward(Palette.Leaf, 0.3f), Palette.Leaf.Tint(-0.05f), () => Bits(art, (38, 45, Palette.Warning), (56, 42, Palette.Warning), (48, 49, Palette.Cream)));

    public static void TrufflePasta(Art art) => Nest(art, noodle, Palette.Cream.Toward(curry, 0.2f), () =>
    {
        foreach (var (x, y) in new[] { (38f, 46f), (52f, 40f), (58f, 49f), (46f, 53f) })
        {
            // The colour called dark is a field of the partial class, lowered by a further 0.3 to
            // stand out from the pale sauce.
            Bit(art, x, y, dark.Tint(-0.3f), 8, 5, -10);
        }
    });

    /// <summary>Noodles in broth, chopsticks across the rim.</summary>
    static void Soba(Art art, Ramp china, Ramp broth, Action top) => Bowl(art, china, broth, () =>
    {
        for (var i = 0; i < 6; i++)
        {
            // Noodles shift 5 to the right per step, from a start at x 20 to a last end at 77,
            // inside the soup's 13 to 83. Tone and height alternate, since i % 2 * 2 gives 0 or 2.
            art.Line(Shape.Curve(20 + i * 5, 48, 30 + i * 5, 42 + i % 2 * 2, 44 + i * 5, 51, 52 + i * 5, 46), noodle[i % 2 == 0 ? 0.3f : -0.35f], 3);
        }

        top();
        // The chopsticks come after the topping and cover whatever it puts on their path from x 50
        // to 94.
        foreach (var (y, tone) in new[] { (38f, -0.1f), (32f, 0.1f) })
        {
            art.Line(Shape.Lines(false, new(50, y + 2), new(94, y - 12)), Palette.Red[-1 + tone], 4.6f);
            art.Line(Shape.Lines(false, new(50, y + 2), new(94, y - 12)), Palette.Red[0.1f + tone], 2.6f);
        }
    });

    public static void Udon(Art art) => Soba(art, Palette.Blue, Palette.Straw.Toward(Palette.Wood, 0.4f), () =>
    {
        art.Solid(Shape.Poly(3, 24, 44, 40, 38, 48, 45, 31, 52), golden, 0.8f);
        Bits(art, (54, 51, Palette.Leaf), (60, 49, Palette.Leaf));
    });

    public static void Ramen(Art art) => Soba(art, Palette.Red, Palette.Straw.Toward(Palette.Orange, 0.3f), () =>
    {
        art.Solid(Shape.Box(16, 28, 30, 48, 2), Palette.Leaf.Toward(new(Palette.Ink, Palette.Ink), 0.6f), 0.6f);
        art.Solid(Shape.Ellipse(38, 43, 10, 7), Palette.White, 0.6f);
        // The yolk needs the white under it, so these two must stay in this order.
        art.Fill(Shape.Circle(38, 43, 4), Palette.Orange[0.2f]);
        art.Solid(Shape.Ellipse(56, 48, 9, 5.4f), Palette.Blossom.Toward(Palette.Wood, 0.35f), 0.8f);
    });

    public static void SpicyNoodle(Art art) => Soba(art, Palette.Green, Palette.Warning.Toward(Palette.Orange, 0.4f), () =>
    {
        Sprig(art, 34, 50, 17, 12, -130);
        Sprig(art, 34, 50, 17, 12, -60);
        // The turn of 40 works about the pepper icon's own corner, so changing it also shifts the
        // peppers across the bowl.
        using (art.At(42, 34, 0.2f, 40))
        {
            RedPepper(art);
        }
    });

    public static void HotPot(Art art)
    {
        Steam(art, 34, 18);
        Steam(art, 60, 16);
        var pot = Palette.Brick.Toward(Palette.DarkWood, 0.4f);
        // The handles come before the pot, which hides their inner halves: the left one spans x -1
        // to 15 and the pot starts at 8.
        foreach (var x in new[] { 7f, 89f })
        {
            art.Solid(Shape.Ellipse(x, 52, 8, 6), pot, 0.8f);
        }

        art.Solid(Shape.Smooth(8, 48, 88, 48, 82, 74, 62, 87, 34, 87, 14, 74), pot);
        art.Solid(Shape.Ellipse(48, 47, 41, 17), pot.Tint(0.25f), 0.5f);
        art.Fill(Shape.Ellipse(48, 47, 35, 13), Palette.Straw.Toward(Palette.Cream, 0.3f)[0]);
        // Unlike CrabSoup, no patch of broth follows, so the crab lies on top of the stew and the
        // bits go over it.
        using (art.At(28, 14, 0.44f))
        {
            Crab(art);
        }

        Bits(art, (22, 46, Palette.Orange), (74, 47, Palette.Leaf), (30, 54, Palette.Leaf), (66, 54, Palette.White), (48, 57, Palette.Orange));
    }

    public static void Paella(Art art)
    {
        // The handle rings are painted first, so that the pan covers the part of them that reaches
        // inside its edge.
        foreach (var x in new[] { 6f, 90f })
        {
            art.Line(Shape.Ellipse(x, 56, 6, 5), Palette.Iron[-0.9f], 6);
            art.Line(Shape.Ellipse(x, 56, 6, 5), Palette.Iron[0], 3.4f);
        }

        art.Solid(Shape.Smooth(8, 52, 88, 52, 82, 70, 60, 79, 36, 79, 14, 70), Palette.Iron);
        art.Solid(Shape.Ellipse(48, 52, 41, 21), Palette.Iron.Tint(0.3f), 0.5f);
        art.Fill(Shape.Ellipse(48, 52, 36, 17), Palette.Gold.Toward(Palette.Orange, 0.3f)[0]);
        // Light and dark grains alternate on the yellow base, which otherwise would read as a flat
        // oval.
        Strew(art, 48, 52, 32, 14, 24, (x, y, i) => art.Line(Shape.Lines(false, new(x - 1.6f, y), new(x + 1.6f, y - 1)), Palette.Gold[i % 2 == 0 ? 0.6f : -0.5f], 1.8f));
        foreach (var (x, y, turn) in new[] { (16f, 36f, 0f), (56f, 36f, 20f), (37f, 46f, -20f) })
        {
            using (art.At(x, y, 0.25f, turn))
            {
                Shrimp(art);
            }
        }

        Bits(art, (48, 40, Palette.Leaf), (34, 52, Palette.Leaf), (66, 62, Palette.Leaf), (48, 62, Palette.Warning), (26, 58, Palette.Warning));
        // The clam comes last and lies over the shrimps and the bits around the middle.
        using (art.At(42, 30, 0.17f))
        {
            Clam(art);
        }
    }

    public static void SeaPizza(Art art)
    {
        art.Solid(Shape.Smooth(6, 30, 26, 18, 48, 14, 70, 18, 90, 30, 84, 38, 52, 88, 44, 88, 12, 38), golden);
        // The cheese is inset by about 8 at the sides and 6 at the tip, and what stays uncovered
        // of the first shape is the crust.
        art.Solid(Shape.Smooth(14, 35, 30, 27, 48, 24, 66, 27, 82, 35, 50, 82, 46, 82), Palette.Gold.Tint(0.2f), 0.7f);
        using (art.At(24, 28, 0.27f))
        {
            Shrimp(art);
        }

        using (art.At(50, 28, 0.21f))
        {
            Clam(art);
        }

        foreach (var (x, y) in new[] { (46f, 62f), (34f, 54f), (60f, 55f) })
        {
            Bit(art, x, y, Palette.Warning, 5.4f, 4.4f);
        }

        // Leaves go last, so they stay visible where they meet a shrimp, a clam or a red slice.
        foreach (var (x, y) in new[] { (48f, 50f), (50f, 72f), (47f, 33f) })
        {
            Bit(art, x, y, Palette.Leaf, 3.6f, 2.4f);
        }
    }
}
