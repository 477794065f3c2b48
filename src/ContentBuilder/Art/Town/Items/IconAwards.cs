/*
 * Maps the client's icon names to drawing callbacks and holds the trophies, diplomas, bags, badges
 * and signs they paint. The keys are compared exactly, upper and lower case included, so
 * "item_0011" and "Item_0012" must keep their different first letters. Entries that differ only in
 * colour or grade are lambdas that hand the choice to one shared method. Several icons reuse
 * another whole icon, such as Crystal or Crown, by calling it inside art.At, which moves, shrinks
 * and turns its 96-unit box.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What the town's people earn, and signs for things that are no items.</summary>
public static partial class Icon
{
    /// <summary>Awards and signs by the names under which the client asks for them in Icons/Item.</summary>
    public static readonly IReadOnlyDictionary<string, Action<Art>> Awards = new Dictionary<string, Action<Art>>
    {
        ["Coin_0000"] = Coin,
        ["Crystal_0000"] = Crystal,
        ["Item_0012"] = GoldTrophy,
        ["Item_0013"] = SilverTrophy,
        ["Item_0014"] = Bouquet,
        ["item_0011"] = Report,
        ["Reward_00"] = Reward,
        ["Recycle_00"] = Recycling,
        ["VideoMushroom_00"] = CrystalMushroom,
        ["VideoMushroom_01"] = VideoMushroom,
        ["CostumeMale"] = ForMen,
        ["CostumeFemale"] = ForWomen,
        ["lucky_bag_red"] = art => LuckyBag(art, Palette.Red),
        ["lucky_bag_blue"] = art => LuckyBag(art, Palette.Sky),
        ["lucky_bag_green"] = art => LuckyBag(art, Palette.Green),
        ["lucky_bag_gold"] = art => LuckyBag(art, Palette.Gold),
        ["CostumePrincess"] = PrincessDress,
        ["ParadePrincess"] = RoyalBanner,
        ["Diploma_00"] = art => Diploma(art, 0),
        ["Diploma_01"] = art => Diploma(art, 1),
        ["Diploma_02"] = art => Diploma(art, 2),
        ["Diploma_03"] = art => Diploma(art, 3),
        ["Diploma_04"] = art => Diploma(art, 4),
    };

    /// <summary>
    /// Built from Palette alone. C# does not fix the order in which the files of a partial class
    /// set their static fields, so an initialiser that read a field from another file could find it
    /// still unset.
    /// </summary>
    static readonly Ramp bronze = Palette.Orange.Toward(Palette.Wood, 0.6f);

    public static void GoldTrophy(Art art) => Cup(art, Palette.Gold, Palette.White);
    public static void SilverTrophy(Art art) => Cup(art, silver, Palette.Sky);

    /// <summary>A degree of the university: 0 is a plain pass, 4 the best degree there is, with full marks.</summary>
    public static void Diploma(Art art, int grade)
    {
        // Ribbon and seal change at different grades: 0 and 1 share the bronze seal, 2 has silver,
        // 3 and 4 have gold, while each of the five has its own ribbon. Grades are not checked: 7
        // would get plum and gold but no sparkles, as those ask for exactly 4.
        Ramp paper = Palette.Cream, ribbon = grade switch { 0 => Palette.Stone, 1 => Palette.Green, 2 => Palette.Sky, 3 => Palette.Red, _ => Palette.Plum };
        using (art.At(48, 48, 1, -24))
        {
            art.Solid(Shape.Poly(4, -40, -13, 36, -13, 36, 13, -40, 13), paper, 0.9f);
            art.Line(Shape.Lines(false, new(-38, 4), new(34, 4)), paper[-0.7f].Alpha(0.6f), 1.6f);
            art.Solid(Shape.Ellipse(38, 0, 7, 13.4f), paper.Tint(-0.1f), 0.4f);
            art.Line(Shape.Curve(38, -7, 42, 0, 38, 6, 35, 0, 38, -3), paper[-1], 1.8f);
            art.Solid(Shape.Poly(2, -10, -14.5f, 6, -14.5f, 6, 14.5f, -10, 14.5f), ribbon, 0.8f);
        }

        // side mirrors one ribbon tail about x = 46 and makes the left one lighter than the right.
        // Both begin behind the seal, which is painted next and hides their upper ends.
        foreach (var side in new[] { -1, 1 })
        {
            art.Solid(Shape.Poly(1.5f, 46, 54, 46 + side * 15, 84, 46 + side * 5, 82, 46 - side * 2, 88), ribbon.Tint(-0.1f * side), 0.7f);
        }

        var seal = grade switch { < 2 => bronze, 2 => silver, _ => Palette.Gold };
        art.Solid(Shape.Star(46, 52, 17, 14, 12, 2), seal);
        art.Solid(Shape.Circle(46, 52, 10), seal.Tint(0.2f), 0.5f, 0.8f);
        art.Fill(Shape.Star(46, 52, 7, 3.2f, 5, 1), seal[-0.7f]);
        if (grade == 4)
        {
            foreach (var (x, y, size) in new[] { (20f, 26f, 11f), (76f, 70f, 9f), (70f, 16f, 6f) })
            {
                art.Fill(Shape.Star(x, y, size, size * 0.26f, 4, 0.5f), Palette.Gold[0.6f]);
            }
        }
    }

    /// <summary>What a tutor writes at the end of a term.</summary>
    public static void Report(Art art)
    {
        using (art.At(46, 48, 1, -6))
        {
            art.Solid(Shape.Box(-32, -40, 28, 40, 4), Palette.Blue, 0.7f);
            art.Solid(Shape.Box(-26, -35, 23, 35, 2), Palette.Cream, 0.3f, 0.8f);
            for (var i = 0; i < 3; i++)
            {
                art.Line(Shape.Lines(false, new(-19, -8 + i * 12), new(3, -8 + i * 12)), Palette.Cream[-0.9f], 3);
                art.Fill(Shape.Star(13, -8 + i * 12, 6, 2.8f, 5, 1), Palette.Gold[i == 1 ? 0.1f : -0.2f]);
            }

            art.Solid(Shape.Box(-20, -29, 17, -18, 3), Palette.Gold, 0.5f, 0.8f);
        }

        // Feather paints in its own box of 96, which at 0.56 becomes about 54 units: 46 to 99.8
        // across and 36 to 89.8 down. Whatever passes the right edge is brought back when the icon
        // goes through Draw.
        using (art.At(46, 36, 0.56f))
        {
            Feather(art);
        }
    }

    /// <summary>The chest for those who took part.</summary>
    public static void Reward(Art art)
    {
        art.Solid(Shape.Poly(4, 10, 46, 86, 46, 82, 86, 14, 86), Palette.Wood);
        art.Fill(Shape.Ellipse(48, 45, 35, 9), Hue.Shade(Palette.Ink, 0.8f));
        foreach (var (x, y) in new[] { (26f, 42f), (44f, 38f), (62f, 40f), (74f, 43f), (35f, 44f), (54f, 45f) })
        {
            art.Solid(Shape.Ellipse(x, y, 9, 6), Palette.Gold, 0.7f, 0.9f);
        }

        // The crystal stands among the coins and must come before the lid, whose lower edge at the
        // middle is near y = 20 and covers whatever rises above it. The straps, band and lock
        // follow, over the front of the chest.
        using (art.At(38, 14, 0.3f, 8))
        {
            Crystal(art);
        }

        art.Solid(Shape.Smooth(8, 34, 12, 12, 48, 4, 84, 12, 88, 34, 80, 28, 48, 20, 16, 28), Palette.Wood.Tint(0.1f));
        foreach (var x in new[] { 20f, 70f })
        {
            art.Solid(Shape.Box(x, 47, x + 8, 86, 1), Palette.Gold.Tint(-0.2f), 0.6f);
        }

        art.Solid(Shape.Box(9, 46, 87, 54, 3), Palette.Gold, 0.6f);
        art.Solid(Shape.Box(40, 48, 56, 66, 4), Palette.Gold, 0.9f);
        art.Fill(Shape.Circle(48, 56, 3), Palette.Ink);
    }

    /// <summary>Old clothes given away for something new.</summary>
    public static void Recycling(Art art)
    {
        art.Solid(Shape.Smooth(26, 40, 32, 22, 46, 30, 58, 18, 70, 28, 72, 42), Palette.Blossom, 0.8f);
        art.Solid(Shape.Smooth(44, 42, 52, 26, 66, 26, 74, 42), Palette.Sky, 0.8f);
        art.Solid(Shape.Smooth(16, 38, 48, 44, 80, 38, 84, 62, 78, 86, 48, 90, 18, 86, 12, 62), Palette.Straw.Toward(Palette.Wood, 0.3f));
        art.Line(Shape.Curve(17, 40, 48, 46, 79, 40), Palette.Wood[-0.4f], 5);
        // Two arrows that follow each other.
        foreach (var turn in new[] { 0f, 180f })
        {
            // The half turn about (48, 67) sends the end of the first arrow's curve, (9, -8), to
            // (-9, 8), close to the first arrow's tail at (-13, 4), which closes the ring.
            using (art.At(48, 67, 1, turn))
            {
                var way = Shape.Curve(-13, 4, -11, -7, 0, -12, 9, -8);
                art.Line(way, Palette.Green[-1], 7.4f);
                art.Line(way, Palette.Green[0.3f], 4.6f);
                art.Solid(Shape.Poly(1, 5, -15, 18, -3, 3, 0), Palette.Green.Tint(0.2f), 0.6f, 0.9f);
            }
        }
    }

    public static void CrystalMushroom(Art art)
    {
        Toadstool(art, Palette.Sky.Toward(Palette.Blossom, 0.18f));
        using (art.At(58, 4, 0.36f, 14))
        {
            Crystal(art);
        }

        art.Fill(Shape.Star(20, 24, 10, 2.6f, 4, 0.5f), SKColors.White);
        Play(art);
    }

    public static void VideoMushroom(Art art)
    {
        Toadstool(art, Palette.Red);
        Play(art);
    }

    /// <summary>
    /// A play button for the lower right corner. Both mushrooms call it last, so that it lies over
    /// whatever they have painted there.
    /// </summary>
    static void Play(Art art)
    {
        art.Solid(Shape.Circle(70, 72, 19), Palette.White, 0.7f, 1.4f);
        art.Fill(Shape.Poly(2.5f, 64, 61, 82, 72, 64, 83), Palette.Warning[0]);
    }

    /// <summary>Crystals for money: a fan of so many, with a second fan before it.</summary>
    public static void Crystals(Art art, int behind, int before)
    {
        // A lone crystal behind is drawn large even if others stand before it. For 3 behind and 2
        // before, the back fan has size 0.66 with its foot at 74, the front one 0.528 at 92. With
        // before at 0 the second Fan has nothing to loop over and paints nothing.
        var size = behind == 1 ? 0.95f : before == 0 ? 0.76f : 0.66f;
        Fan(art, behind, size, before == 0 ? 90 : 74, behind < 3 ? 40 : 28);
        Fan(art, before, size * 0.8f, 92, 40);
    }

    /// <summary>
    /// k counts places from the middle: three crystals get -1, 0 and 1, four get -1.5, -0.5, 0.5
    /// and 1.5. Sorting by distance paints the middle last, on top. With a spread of 40, three
    /// crystals lean by -40, 0 and 40 degrees, the outer ones 9% smaller.
    /// </summary>
    static void Fan(Art art, int count, float size, float foot, float spread)
    {
        // The outer ones lie behind.
        foreach (var k in Enumerable.Range(0, count).Select(i => i - (count - 1) / 2f).OrderByDescending(Math.Abs))
        {
            using (art.At(48 + k * 9, foot - MathF.Abs(k) * 2, size * (1 - MathF.Abs(k) * 0.09f), k * spread))
            using (art.Edged(Hue.Outline(Palette.Sky.Deep), 2.4f))
            using (art.At(-48, -92))
            {
                Crystal(art);
            }
        }
    }

    public static void PrincessDress(Art art)
    {
        // Shrunk and lowered to leave room for the crown: the bodice begins at 14 * 0.84 + 18,
        // about 30, and the crown's box below spans 25 to 71 across and 0 to 46 down.
        using (art.At(7, 18, 0.84f))
        {
            art.Solid(Shape.Smooth(34, 40, 62, 40, 76, 66, 90, 88, 66, 92, 48, 90, 30, 92, 6, 88, 20, 66), Palette.Blossom);
            art.Solid(Shape.Smooth(40, 42, 56, 42, 64, 66, 70, 88, 48, 90, 26, 88, 32, 66), Palette.White, 0.7f);
            foreach (var (x, y) in new[] { (48f, 56f), (42f, 70f), (55f, 72f), (47f, 82f) })
            {
                art.Fill(Shape.Star(x, y, 4, 1.6f, 5, 0.5f), Palette.Gold[0]);
            }

            art.Solid(Shape.Smooth(32, 14, 40, 20, 56, 20, 64, 14, 78, 22, 72, 34, 62, 32, 62, 42, 34, 42, 34, 32, 24, 34, 18, 22), Palette.Blossom.Tint(0.1f), 0.8f);
            art.Line(Shape.Curve(33, 42, 48, 46, 63, 42), Palette.Gold[0], 5.4f);
        }

        using (art.At(25, 0, 0.48f))
        {
            Crown(art);
        }
    }

    /// <summary>The princess's parade: her crown on a banner.</summary>
    public static void RoyalBanner(Art art)
    {
        art.Line(Shape.Lines(false, new(10, 14), new(86, 14)), Palette.Gold[-0.9f], 8);
        art.Line(Shape.Lines(false, new(10, 13.4f), new(86, 13.4f)), Palette.Gold[0.3f], 5);
        var cloth = Shape.Poly(3, 18, 16, 78, 16, 78, 84, 48, 70, 18, 84);
        art.Solid(cloth, Palette.Blossom.Toward(Palette.Plum, 0.3f));
        using (art.In(cloth))
        {
            art.Line(cloth, Palette.Gold[0.1f], 7);
        }

        using (art.At(26, 22, 0.46f))
        {
            Crown(art);
        }
    }

    /// <summary>Marks clothes for men or women.</summary>
    public static void ForMen(Art art) => Badge(art, Palette.Blue, Pictogram.Male());
    public static void ForWomen(Art art) => Badge(art, Palette.Blossom.Toward(Palette.Warning, 0.35f), Pictogram.Female());

    /// <summary>
    /// The white disc reaches 6 units past the coloured one and so forms a ring. The sign is scaled
    /// by 64 / 48, so a path drawn in a box of 48 fills 16 to 80 and sits centred on 48.
    /// </summary>
    static void Badge(Art art, Ramp ramp, SKPath sign)
    {
        art.Solid(Shape.Circle(48, 48, 42), Palette.White, 0.5f, 1);
        art.Solid(Shape.Circle(48, 48, 36), ramp);
        using (art.At(16, 16, 64 / 48f))
        {
            art.Fill(sign, SKColors.White);
        }
    }

    /// <summary>A friendly skull over crossed bones.</summary>
    public static void Bones(Art art)
    {
        var bone = Palette.White;
        foreach (var turn in new[] { 32f, -32f })
        {
            using (art.At(48, 62, 1, turn))
            {
                // Shaft and four knobs are joined into one path before painting, so the bone is
                // shaded as a single shape without seams at the knobs. The skull comes after both
                // bones and covers part of them.
                var b = Shape.Box(-36, -4, 36, 4, 4);
                foreach (var x in new[] { -36f, 36f })
                {
                    foreach (var y in new[] { -5f, 5f })
                    {
                        b = b.Plus(Shape.Circle(x, y, 6.4f));
                    }
                }

                art.Solid(b, bone, 0.6f);
            }
        }

        art.Solid(Shape.Smooth(48, 10, 74, 20, 76, 44, 62, 54, 60, 66, 36, 66, 34, 54, 20, 44, 22, 20), bone, 0.8f);
        foreach (var x in new[] { 37f, 59f })
        {
            art.Fill(Shape.Ellipse(x, 39, 7, 8), Palette.Ink);
        }

        art.Fill(Shape.Poly(1, 48, 46, 52, 53, 44, 53), Palette.Ink);
    }

    /// <summary>A cloth bag tied with a cord, full of who knows what.</summary>
    public static void LuckyBag(Art art, Ramp cloth)
    {
        // Gold cloth gets a red cord, because a gold one would vanish on it. The heart on the
        // front takes the same colour.
        var cord = cloth == Palette.Gold ? Palette.Red : Palette.Gold;
        art.Solid(Shape.Smooth(30, 34, 24, 14, 38, 20, 48, 10, 58, 20, 72, 14, 66, 34), cloth.Tint(0.12f), 0.8f);
        var bag = Shape.Smooth(32, 36, 64, 36, 84, 58, 86, 80, 70, 90, 26, 90, 10, 80, 12, 58);
        art.Solid(bag, cloth);
        art.Line(Shape.Curve(30, 35, 48, 39, 66, 35), cord[-0.8f], 8);
        art.Line(Shape.Curve(30, 35, 48, 39, 66, 35), cord[0.2f], 5);
        art.Solid(Shape.Circle(48, 64, 15), Palette.Cream, 0.5f);
        art.Solid(Heart(48, 65, 10), cord, 0.8f, 0.8f);
        art.Shine(24, 62, 3, 9, 14, 0.5f);
    }

    /// <summary>A ticket for one turn of the wheel.</summary>
    public static void Ticket(Art art)
    {
        using (art.At(48, 48, 1, -16))
        {
            // Two circles of radius 8, cut out at the middle of the short sides, make the notches.
            var paper = Shape.Box(-44, -26, 44, 26, 6).Minus(Shape.Circle(-44, 0, 8)).Minus(Shape.Circle(44, 0, 8));
            art.Solid(paper, Palette.Gold);
            art.Line(Shape.Box(-34, -18, 34, 18, 4), Palette.Gold[-0.7f], 2.6f);
            for (var y = -20f; y <= 20; y += 8)
            {
                art.Fill(Shape.Circle(22, y, 1.9f), Palette.Gold[-0.9f]);
            }

            art.Solid(Shape.Circle(-8, 0, 16), Palette.Cream, 0.4f);
            Ramp[] colours = [Palette.Red, Palette.Sky, Palette.Green, Palette.Plum];
            // The wheel has eight sectors of 45 degrees. Only the even ones are filled, with
            // colours[i / 2], and the cream disc shows between them. For i = 2 the angles are 90
            // and 135 degrees, so the triangle runs from the hub at (-8, 0) to (-8, 14) and
            // (-17.9, 9.9). The gold hub then covers the tips.
            for (var i = 0; i < 8; i++)
            {
                if (i % 2 == 0)
                {
                    float a = i * MathF.PI / 4, b = a + MathF.PI / 4;
                    art.Fill(Shape.Lines(true, new(-8, 0), new(-8 + 14 * MathF.Cos(a), 14 * MathF.Sin(a)), new(-8 + 14 * MathF.Cos(b), 14 * MathF.Sin(b))), colours[i / 2][0.1f]);
                }
            }

            art.Solid(Shape.Circle(-8, 0, 4.6f), Palette.Gold, 0.8f, 0.8f);
        }
    }
}
