/*
 * Draws icons of jars, bottles, glasses, bowls, cones and cups, painting from back to front onto
 * the Art passed in. A helper for each kind of vessel takes the colours and a picture or callback,
 * so that most icons are one-line calls. Small is the link between them: it runs a full-size icon
 * method inside a shrunken, moved frame and so turns a fruit icon into a label or a garnish.
 * Contents are clipped to their vessel with art.In, and outlines and shine follow once the clip
 * has closed. Callbacks run during the call and draw in full icon coordinates.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Everything in a jar, a bottle, a glass or a cone: the fruit tells what it is.</summary>
public static partial class Icon
{
    /// <summary>
    /// Both are derived from Palette alone, because the order in which static fields of different
    /// parts of a partial class are set is not defined.
    /// </summary>
    static readonly Ramp leafSauce = Palette.Leaf.Tint(-0.1f), choco = Palette.DarkWood.Tint(-0.05f);

    /// <summary>Any icon, small, as the picture on a label or the fruit on a rim.</summary>
    static void Small(Art art, Action<Art> icon, float x, float y, float size, float turn = 0)
    {
        // The inner shift puts the icon's middle on the origin; the outer frame then turns it,
        // scales it by size / Size and moves it to x, y. Thus x, y is the centre of the small
        // picture, and it turns about its own middle. Swapping the two would leave the shift
        // unscaled and throw the picture off its place.
        using (art.At(x, y, size / Size, turn))
        using (art.At(-Size / 2, -Size / 2))
        {
            icon(art);
        }
    }

    /// <summary>
    /// Wraps the fruit in a callback without arguments, so that Jar decides when the label picture
    /// is painted; it is centred on 48, 64 and 25 wide.
    /// </summary>
    static void FruitJar(Art art, Ramp jam, Ramp lid, Action<Art> fruit) => Jar(art, jam, lid, () => Small(art, fruit, 48, 64, 25));

    public static void StrawberryJam(Art art) => FruitJar(art, Palette.Red, Palette.Blossom, Strawberry);
    public static void AppleJam(Art art) => FruitJar(art, Palette.Straw.Toward(Palette.Orange, 0.2f), Palette.Green, Apple);
    public static void RaspberryJam(Art art) => FruitJar(art, Palette.Warning.Toward(Palette.Plum, 0.4f), Palette.White, Raspberry);
    public static void Marmalade(Art art) => FruitJar(art, Palette.Orange, Palette.Sky, Lemon);
    public static void PlumJam(Art art) => FruitJar(art, Palette.Plum, Palette.Gold, Plum);

    public static void BerryFeastJam(Art art)
    {
        // A frame scales first and then moves: the jar's middle, x = 48, lands at -10 + 48 * 0.66,
        // about 22. The other two land near 75 and 49. Frames multiply, so the label picture of 25
        // shrinks to 16.5 in this jar.
        using (art.At(-10, 26, 0.66f))
        {
            StrawberryJam(art);
        }

        using (art.At(43, 26, 0.66f))
        {
            PlumJam(art);
        }

        // The middle jar is larger and comes last, to stand in front of its neighbours.
        using (art.At(14, 30, 0.72f))
        {
            RaspberryJam(art);
        }

        // The bow is drawn outside the frames, in full-size coordinates.
        art.Solid(Shape.Smooth(40, 84, 26, 76, 24, 92, 40, 90), Palette.Gold, 0.8f);
        art.Solid(Shape.Smooth(56, 84, 70, 76, 72, 92, 56, 90), Palette.Gold, 0.8f);
        art.Solid(Shape.Ellipse(48, 86, 9, 7), Palette.Gold.Tint(0.2f), 0.8f);
    }

    /// <summary>A tall glass with a straw; the fruit sits on its rim.</summary>
    static void Drink(Art art, Ramp juice, Action<Art> fruit, Ramp straw, float turn = -12)
    {
        // The straw goes first, because its lower end at y = 44 has to vanish behind the glass and
        // the juice, which begins at 38.
        art.Line(Shape.Lines(false, new(56, 44), new(68, 12), new(82, 8)), straw[-0.5f], 6);
        art.Line(Shape.Lines(false, new(56, 44), new(68, 12), new(82, 8)), straw[0.3f], 3.4f);
        var glass = Shape.Poly(5, 20, 26, 74, 26, 67, 89, 27, 89);
        art.Solid(glass, Palette.Glass.Tint(0.75f), 0.6f);
        using (art.In(glass))
        {
            // Drawn wider and deeper than the glass; the clip gives it the slanting sides and the
            // bottom.
            art.Solid(Shape.Box(14, 38, 80, 93), juice, 0.9f, 0);
        }

        // The surface sits on the top edge of the juice, so 38 must change in both places. At that
        // height the glass runs from about 21.3 to 72.7, and the ellipse from 22 to 72 just fits.
        art.Fill(Shape.Ellipse(47, 38, 25, 4.4f), juice[0.6f]);
        art.Line(glass, Palette.Glass.Deep.Alpha(0.7f), 1.3f);
        // Centred near the upper left corner of the glass at 20, 26, and painted after the outline
        // so that the fruit lies over the rim.
        Small(art, fruit, 23, 27, 37, turn);
        art.Shine(33, 64, 2.6f, 13, -6, 0.6f);
    }

    public static void CarrotJuice(Art art) => Drink(art, Palette.Orange, Carrot, Palette.Green);
    public static void AppleJuice(Art art) => Drink(art, Palette.Straw.Toward(Palette.Gold, 0.5f).Tint(0.1f), Apple, Palette.Red);
    public static void TomatoJuice(Art art) => Drink(art, tomatoRed, Tomato, Palette.Green);
    public static void GrapeJuice(Art art) => Drink(art, Palette.Plum, Grapes, Palette.Blossom);
    public static void MangoSmoothie(Art art) => Drink(art, Palette.Gold.Toward(Palette.Orange, 0.4f).Tint(0.2f), Mango, Palette.Sky);
    public static void PineappleJuice(Art art) => Drink(art, Palette.Gold.Tint(0.25f), Pineapple, Palette.Leaf);
    public static void BananaMilk(Art art) => Drink(art, Palette.Cream.Toward(Palette.Gold, 0.35f), Banana, Palette.Sky);

    public static void Lemonade(Art art)
    {
        Drink(art, Palette.Gold.Tint(0.45f), Lemon, Palette.Red);
        // Has to follow Drink, or the juice would cover the bubbles.
        Fizz(art, Palette.White);
    }

    public static void PlumSoda(Art art)
    {
        Drink(art, Palette.Blossom.Toward(Palette.Plum, 0.3f), Plum, Palette.Sky);
        Fizz(art, Palette.Blossom.Tint(0.6f));
    }

    static void Fizz(Art art, Ramp ramp)
    {
        // Placed by hand for the glass in Drink and not clipped: they span about x = 36 to 63 and
        // stay well below the surface at y = 38. Check them again if that glass changes.
        foreach (var (x, y, r) in new[] { (40f, 76f, 3.4f), (52f, 68f, 2.6f), (58f, 80f, 3f), (46f, 56f, 2.4f), (60f, 54f, 3.2f), (38f, 64f, 2f) })
        {
            art.Fill(Shape.Circle(x, y, r), ramp[0.3f].Alpha(0.8f));
        }
    }

    /// <summary>A squeezable bottle with a pointed cap.</summary>
    static void Squeezer(Art art, Ramp sauce, Ramp cap, Action<Art> picture)
    {
        art.Solid(Shape.Poly(2, 43, 8, 53, 8, 58, 28, 38, 28), cap, 0.9f);
        art.Solid(Shape.Smooth(34, 30, 62, 30, 72, 44, 73, 66, 68, 88, 48, 90, 28, 88, 23, 66, 24, 44), sauce);
        // The collar comes after cap and bottle to hide the seam between them, from y = 28 to 30.
        art.Solid(Shape.Box(31, 24, 65, 35, 4), cap.Tint(-0.1f), 0.8f);
        art.Solid(Shape.Ellipse(48, 63, 18.5f, 17), Palette.Cream, 0.4f);
        Small(art, picture, 48, 63, 27);
        art.Shine(30, 50, 2.6f, 8, 8);
    }

    public static void Ketchup(Art art) => Squeezer(art, Palette.Red, Palette.White, Tomato);
    public static void Mayonnaise(Art art) => Squeezer(art, Palette.Cream.Tint(0.2f), Palette.Red, Eggs);
    public static void HotSauce(Art art) => Flask(art, Palette.Warning.Toward(Palette.Orange, 0.2f), Palette.Green, RedPepper);

    /// <summary>A slender bottle with a label.</summary>
    static void Flask(Art art, Ramp inside, Ramp cap, Action<Art> picture)
    {
        art.Solid(Shape.Smooth(40, 20, 40, 34, 29, 46, 27, 60, 28, 86, 48, 90, 68, 86, 69, 60, 67, 46, 56, 34, 56, 20), inside);
        art.Solid(Shape.Box(38, 8, 58, 23, 4), cap, 0.9f);
        art.Solid(Shape.Box(28, 52, 68, 80, 3), Palette.Cream, 0.4f);
        // The label spans 28 to 68 and 52 to 80, so 48, 66 is its centre, and a picture of 25 fits
        // its height of 28.
        Small(art, picture, 48, 66, 25);
        art.Shine(35, 46, 2.4f, 7, 24);
    }

    public static void SoySauce(Art art) => Flask(art, new Ramp(Hue.Mix(Palette.Ink, Palette.Red.Deep, 0.3f), Palette.Ink), Palette.Red, Soybean);
    public static void Vinegar(Art art) => Flask(art, Palette.Straw.Toward(Palette.Orange, 0.2f), Palette.Wood, Apple);
    public static void Oil(Art art) => Flask(art, Palette.Gold.Tint(0.1f), Palette.Leaf, Rapeseed);

    public static void Syrup(Art art)
    {
        var maple = Palette.Wood.Toward(Palette.Orange, 0.4f);
        // The handle is a full ring whose left part the bottle covers later. This icon has its own
        // drawing because Flask offers no step before its body.
        art.Line(Shape.Ellipse(70, 42, 12, 11), maple[-1], 8);
        art.Line(Shape.Ellipse(70, 42, 12, 11), maple[0.3f], 4.6f);
        art.Solid(Shape.Smooth(38, 20, 38, 32, 22, 46, 18, 66, 26, 86, 48, 90, 70, 86, 78, 66, 74, 46, 58, 32, 58, 20), maple);
        art.Solid(Shape.Box(36, 8, 60, 23, 5), Palette.Red, 0.9f);
        art.Solid(Shape.Ellipse(48, 64, 17, 15), Palette.Cream, 0.4f);
        art.Fill(Shape.Smooth(48, 53, 56, 66, 48, 74, 40, 66), maple[0.1f]);
        art.Shine(28, 56, 3, 9, 14);
    }

    static void Paste(Art art, Ramp paste, Ramp china, Action over)
    {
        // The bowl's front, then its opening, then the heap: the heap has to come after the
        // opening ellipse to rise out of it.
        art.Solid(Shape.Smooth(10, 52, 86, 52, 78, 76, 62, 86, 34, 86, 18, 76), china);
        art.Solid(Shape.Ellipse(48, 52, 39, 15), china.Tint(0.3f), 0.5f);
        art.Solid(Shape.Smooth(16, 52, 28, 43, 48, 38, 70, 43, 80, 52, 66, 60, 48, 62, 30, 60), paste);
        art.Line(Shape.Curve(28, 50, 42, 54, 60, 48, 54, 40, 44, 43), paste[0.55f], 3);
        // The garnish comes last so that it lies on top of the paste.
        over();
    }

    /// <summary>
    /// Both sprigs start from the same point, 62, 42, and fan out through their differing last
    /// argument.
    /// </summary>
    public static void Pesto(Art art) => Paste(art, leafSauce, Palette.Cream, () => { Sprig(art, 62, 42, 24, 18, -60); Sprig(art, 62, 42, 22, 17, -10); });
    public static void CurryPaste(Art art) => Paste(art, curry.Toward(Palette.Orange, 0.3f), Palette.Wood, () => Small(art, RedPepper, 68, 36, 34, 20));

    public static void Miso(Art art)
    {
        var tub = Palette.Straw.Toward(Palette.Wood, 0.4f);
        art.Solid(Shape.Poly(4, 14, 40, 82, 40, 76, 86, 20, 86), tub);
        foreach (var x in new[] { 28f, 42f, 56f, 69f })
        {
            // The factor 0.9 draws the joints together towards the foot, in step with the tub's
            // taper: 28 at the top becomes 30 at the bottom, and 69 becomes 66.9.
            art.Line(Shape.Lines(false, new(x, 44), new(48 + (x - 48) * 0.9f, 86)), tub[-0.7f], 1.8f);
        }

        foreach (var y in new[] { 54f, 76f })
        {
            art.Line(Shape.Curve(16, y, 48, y + 5, 80, y), Palette.Leaf.Toward(Palette.Gold, 0.4f)[-0.3f], 5);
        }

        // The opening comes before the miso, which is heaped over it, and after the bands, whose
        // ends it leaves alone.
        art.Solid(Shape.Ellipse(48, 40, 35, 12), tub.Tint(0.25f), 0.5f);
        art.Solid(Shape.Smooth(18, 40, 32, 28, 48, 22, 64, 28, 78, 40, 48, 48), Palette.Wood.Toward(Palette.Orange, 0.25f));
        art.Line(Shape.Curve(34, 36, 48, 40, 62, 34), Palette.Wood[0.6f], 3);
    }

    public static void Cream(Art art)
    {
        // The handle is stroked first, dark then light, so that the jug covers both of its ends.
        art.Line(Shape.Curve(68, 46, 86, 44, 84, 66, 68, 72), Palette.Sky[-0.9f], 8);
        art.Line(Shape.Curve(68, 46, 86, 44, 84, 66, 68, 72), Palette.Sky[0.2f], 4.8f);
        art.Solid(Shape.Smooth(18, 36, 74, 36, 70, 56, 76, 74, 66, 87, 30, 87, 20, 74, 26, 56), Palette.Sky.Tint(0.2f));
        art.Line(Shape.Curve(23, 70, 48, 76, 73, 70), Palette.White[0.2f], 5);
        // Listed from the bottom up: each smaller puff is painted over the one beneath, which
        // builds the peak. Cloud also takes art.Dice, so the outline doesn't rest on these numbers
        // alone.
        foreach (var (y, r) in new[] { (32f, 29f), (22f, 21f), (13f, 12f) })
        {
            art.Solid(Shape.Cloud(art.Dice, 46, y, r, 9, 9, 0.12f), Palette.White, 0.9f);
        }

        art.Solid(Shape.Smooth(42, 10, 48, 2, 54, 12), Palette.White, 0.6f);
    }

    public static void Yogurt(Art art)
    {
        art.Solid(Shape.Poly(5, 18, 38, 78, 38, 70, 88, 26, 88), Palette.White);
        // The corners follow the slant of the cup. At y = 52 its sides are at about 20.2 and 75.8,
        // at y = 74 at 23.8 and 72.2, so the band stays just inside; it isn't clipped and must be
        // refitted if the cup changes.
        art.Fill(Shape.Poly(2, 20.4f, 52, 75.6f, 52, 72, 74, 24, 74), Palette.Blossom[0.1f]);
        art.Solid(Shape.Ellipse(48, 38, 32, 10), Palette.White.Tint(0.2f), 0.6f);
        art.Fill(Shape.Ellipse(48, 39, 26, 7), Palette.White[-0.3f]);
        art.Solid(Shape.Smooth(26, 38, 36, 28, 46, 30, 50, 22, 58, 30, 70, 38, 48, 44), Palette.White, 0.8f);
        Small(art, Strawberry, 40, 62, 22);
        art.Line(Shape.Lines(false, new(60, 34), new(84, 6)), Palette.Steel[-0.9f], 7);
        art.Line(Shape.Lines(false, new(60, 34), new(84, 6)), Palette.Steel[0.3f], 4);
    }

    /// <summary>Scoops on a waffle cone.</summary>
    static void Cone(Art art, Ramp ice, Action top, Ramp? second = null)
    {
        var cone = Shape.Poly(4, 26, 50, 70, 50, 49, 94, 47, 94);
        art.Solid(cone, golden);
        using (art.In(cone))
        {
            // Two sets of slanting lines, mirrored about x = 48, make the waffle. The range from
            // -4 to 5 goes beyond the cone on both sides, so that its whole width is crossed, and
            // the clip removes the rest.
            for (var i = -4; i < 6; i++)
            {
                art.Line(Shape.Lines(false, new(26 + i * 10, 46), new(52 + i * 10, 96)), golden[-0.7f], 2);
                art.Line(Shape.Lines(false, new(70 - i * 10, 46), new(44 - i * 10, 96)), golden[-0.7f], 2);
            }
        }

        // With a second ramp, the upper scoop goes behind the main one; null leaves a single
        // scoop.
        if (second is { } upper)
        {
            art.Solid(Shape.Circle(48, 24, 19), upper);
        }

        // Two scoops push the main one 10 lower to make room. Its height is y - 23 to y + 22, thus
        // 9 to 54 for one scoop, and the drips hang over the cone's top at 50.
        var y = second is null ? 32 : 42;
        art.Solid(Shape.Smooth(22, y + 12, 23, y - 6, 34, y - 19, 48, y - 23, 62, y - 19, 73, y - 6, 74, y + 12, 68, y + 20, 60, y + 14, 52, y + 22, 42, y + 15, 34, y + 21, 27, y + 18), ice);
        art.Shine(34, y - 8, 4, 8, 34);
        // The topping isn't moved along with y, so the caller has to place it to suit one scoop or
        // two.
        top();
    }

    public static void MilkIce(Art art) => Cone(art, Palette.White, () => Small(art, Cherries, 52, 10, 24));
    public static void StrawberryIce(Art art) => Cone(art, Palette.Blossom, () => Small(art, Strawberry, 50, 12, 26, 14));
    /// <summary>
    /// The wafer is built upright and then turned by 24 about 60, 14, close to its own middle, so
    /// that it tilts in place.
    /// </summary>
    public static void ChocoIce(Art art) => Cone(art, choco.Tint(0.15f), () => art.Solid(Shape.Turn(Shape.Box(56, 0, 63, 28, 3), 24, 60, 14), golden, 0.8f));
    public static void MangoIce(Art art) => Cone(art, Palette.Gold.Toward(Palette.Orange, 0.35f), () => { Sprig(art, 48, 12, 18, 12, -40); Sprig(art, 48, 12, 18, 12, -130); });

    public static void HoneyIce(Art art) => Cone(art, Palette.Cream, () =>
    {
        // Fits the single scoop, which lies between y = 9 and 54; with a second scoop the honey
        // would sit too high on the main one.
        art.Solid(Shape.Smooth(28, 24, 36, 12, 48, 8, 60, 12, 69, 24, 66, 36, 60, 26, 53, 32, 47, 42, 41, 28, 34, 34, 29, 34), Palette.Gold.Toward(Palette.Orange, 0.35f), 0.9f);
    });

    public static void LemonSorbet(Art art)
    {
        art.Solid(Shape.Poly(3, 44, 58, 52, 58, 51, 80, 45, 80), Palette.Glass.Tint(0.5f), 0.6f);
        art.Solid(Shape.Ellipse(48, 83, 22, 7), Palette.Glass.Tint(0.55f), 0.7f);
        art.Solid(Shape.Circle(35, 34, 17), Palette.Gold.Tint(0.4f));
        art.Solid(Shape.Circle(60, 33, 17), Palette.Gold.Tint(0.5f));
        // The bowl follows the scoops and hides their lower parts: they reach y = 51, its rim lies
        // at 40.
        art.Solid(Shape.Smooth(14, 40, 82, 40, 74, 58, 48, 66, 22, 58), Palette.Glass.Tint(0.6f), 0.7f);
        art.Line(Shape.Curve(15, 41, 48, 46, 81, 41), SKColors.White, 3);
        Small(art, Lemon, 66, 15, 30, 20);
        Sprig(art, 44, 22, 18, 12, -110);
    }

    public static void DreamParfait(Art art)
    {
        art.Solid(Shape.Ellipse(48, 88, 20, 6), Palette.Glass.Tint(0.5f), 0.7f);
        var glass = Shape.Poly(4, 20, 34, 76, 34, 58, 84, 38, 84);
        art.Solid(glass, Palette.Glass.Tint(0.7f), 0.6f);
        using (art.In(glass))
        {
            // The layers are 14 high but start only 6 to 11 apart, so each covers the foot of the
            // one above. Blossom shows for 51 - 40 = 11, the next white for 8. Keep them in order
            // from the top, with steps of no more than 14, or the glass shows through.
            foreach (var (y, ramp) in new[] { (40f, Palette.Blossom), (51f, Palette.White), (59f, Palette.Gold), (69f, Palette.White), (75f, Palette.Warning) })
            {
                art.Solid(Shape.Box(10, y, 86, y + 14), ramp, 0.6f, 0);
            }
        }

        art.Line(glass, Palette.Glass.Deep.Alpha(0.7f), 1.4f);
        // These come after the glass outline so that they bulge over its rim at y = 34; the white
        // one is last and stands in front.
        foreach (var (x, y, ramp) in new[] { (32f, 28f, Palette.Blossom), (64f, 28f, Palette.Leaf.Tint(0.4f)), (48f, 22f, Palette.White) })
        {
            art.Solid(Shape.Circle(x, y, 15), ramp);
        }

        Small(art, Strawberry, 48, 5, 22);
        art.Solid(Shape.Turn(Shape.Box(68, -4, 75, 24, 2), 26, 70, 10), golden, 0.8f);
        art.Solid(Shape.Poly(2, 12, 6, 30, 10, 24, 26), choco, 0.8f);
        art.Shine(30, 56, 2.4f, 10, -16);
    }

    static void Cup(Art art, Ramp china, Ramp drink, Action mark)
    {
        // Handle and saucer go first, for the cup's body to cover the ends of the one and the
        // middle of the other.
        art.Line(Shape.Curve(70, 42, 88, 38, 88, 58, 68, 66), china[-0.9f], 9);
        art.Line(Shape.Curve(70, 42, 88, 38, 88, 58, 68, 66), china[0], 5.6f);
        art.Solid(Shape.Ellipse(44, 80, 38, 9), china, 0.8f);
        art.Solid(Shape.Smooth(10, 36, 76, 36, 70, 66, 56, 78, 30, 78, 16, 66), china);
        art.Fill(Shape.Ellipse(43, 36, 30, 8.5f), drink[-0.1f]);
        art.Line(Shape.Ellipse(43, 36, 32, 10), china[0.5f], 3);
        // The mark belongs on the front of the cup, whose middle is x = 43, not 48. Steam follows,
        // so it rises over whatever was drawn before.
        mark();
        Steam(art, 36, 25);
        Steam(art, 50, 24);
    }

    public static void RoastCoffee(Art art) => Cup(art, Palette.Red, choco.Tint(-0.2f), () => Bean(art, 43, 58, -28, 0.62f));

    public static void SpiceTea(Art art) => Cup(art, Palette.Green, Palette.Orange.Toward(Palette.Wood, 0.4f), () =>
    {
        art.Solid(Shape.Star(43, 58, 13, 6, 8, 2), Palette.Wood, 0.9f, 0.8f);
        art.Fill(Shape.Circle(43, 58, 3), Palette.Gold[0.3f]);
    });

    public static void HerbTea(Art art) => Cup(art, Palette.White, Palette.Leaf.Tint(0.3f), () => { Sprig(art, 43, 66, 22, 15, -130); Sprig(art, 43, 66, 22, 15, -50); });

    public static void RoyalTeaSet(Art art)
    {
        var china = Palette.White.Toward(Palette.Blossom, 0.12f);
        art.Solid(Shape.Ellipse(48, 78, 46, 13), Palette.Gold, 0.7f);
        art.Fill(Shape.Ellipse(48, 76.6f, 39, 9), Palette.Gold[0.6f]);
        // Handle and spout are painted before the pot's body, which hides where they join.
        art.Line(Shape.Curve(20, 40, 4, 42, 8, 62, 22, 62), Palette.Gold[-0.9f], 6);
        art.Line(Shape.Curve(20, 40, 4, 42, 8, 62, 22, 62), Palette.Gold[0.1f], 3.4f);
        art.Solid(Shape.Smooth(50, 56, 66, 50, 68, 34, 76, 32, 72, 52, 60, 68), china, 0.8f);
        art.Solid(Shape.Smooth(38, 26, 56, 34, 62, 52, 54, 72, 38, 75, 22, 72, 14, 52, 20, 34), china);
        art.Solid(Shape.Smooth(26, 30, 38, 20, 50, 30, 38, 34), china.Tint(0.1f), 0.8f);
        art.Solid(Shape.Circle(38, 17, 5), Palette.Gold);
        art.Line(Shape.Curve(17, 42, 38, 48, 59, 42), Palette.Gold[0], 2.4f);
        Foliage.Flower(art, 38, 58, 11, Palette.Blossom);
        // The cup starts at x = 58 and the pot ends near 62, so it has to come after the pot to
        // stand in front.
        art.Solid(Shape.Smooth(58, 60, 86, 60, 82, 74, 72, 78, 62, 74), china);
        art.Fill(Shape.Ellipse(72, 60, 12, 3.4f), Palette.Orange.Toward(Palette.Wood, 0.4f)[-0.1f]);
        art.Line(Shape.Ellipse(72, 60, 13.4f, 4.4f), Palette.Gold[0], 1.8f);
    }
}
