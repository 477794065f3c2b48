/*
 * Describes the trees that bear fruit and lists them by name. A FruitTree keeps the bare tree
 * apart from its fruit: Building places the tree and names the spots, and Hang draws the fruit of
 * one spot for a given stage, to be laid over it. Orchard fills the table, using Plain for trees
 * of the common shape and its own drawings for bushes, vines, bananas and rape. Tree drawings have
 * their foot at 0, 0, while fruit drawings use the square of an icon, which Hang scales down.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// A tree that bears: the tree without fruit, and its fruit in the stages bud, growing and ripe. Fruit hangs at the spots
/// "fruit0" to "fruit4".
/// </summary>
public sealed record FruitTree(Action<Art> Body, Action<Art> Fruit, (float X, float Y)[] Places)
{
    public const int Stages = 3;

    /// <summary>The colour before it is ripe.</summary>
    public Ramp Young { get; init; } = Palette.Leaf.Tint(0.35f);

    /// <summary>Size of one ripe fruit, and where the fruits of one place hang.</summary>
    public float Size { get; init; } = 15;
    /// <summary>
    /// Offsets from the spot, one fruit for each; a single (0, 0) suits fruit that is already a
    /// bunch or hangs alone.
    /// </summary>
    public (float X, float Y)[] Cluster { get; init; } = [(-7, 1), (6, -4), (1, 8)];
    public float Crown { get; init; } = 38;
    public float Height { get; init; } = 60;

    /// <summary>
    /// Built anew on each read. Places are measured from the trunk at the tile's middle and spots
    /// from its back corner, hence the added HalfHeight. The number in a spot's name is the index
    /// in Places, so reordering them renames the spots.
    /// </summary>
    public Building Building => new(1, 1)
    {
        Floor = Floor.None,
        Seed = 3,
        Parts = [new Prop(0.5f, 0.5f, Body) { Radius = 12, Crown = Crown, Height = Height }],
        Spots = Places.Select((p, i) => (p, i)).ToDictionary(e => $"fruit{e.i}", e => new SKPoint(e.p.X, e.p.Y + Iso.HalfHeight)),
    };

    /// <summary>The fruit of one place; its middle is at 0, 0.</summary>
    public Picture Hang(int stage) => Picture.Draw(new(-30, -30, 30, 34), art =>
    {
        foreach (var (x, y) in Cluster)
        {
            // A ripe fruit is the icon scaled to Size, moved by half of it to sit centred on its
            // offset.
            if (stage == Stages - 1)
            {
                using (art.At(x - Size / 2, y - Size / 2, Size / Icon.Size))
                {
                    Fruit(art);
                }

                continue;
            }

            // Unripe fruit is a plain ball in the Young colour whatever the kind: at Size 15 the
            // radius is 2.25 as a bud and 4.05 while growing, when it also gets a shine.
            art.Solid(Shape.Circle(x, y, Size * (stage == 0 ? 0.15f : 0.27f)), Young, 1, 0.8f);
            if (stage > 0)
            {
                art.Shine(x - Size * 0.1f, y - Size * 0.1f, Size * 0.07f, Size * 0.05f);
            }
        }
    }, 1.2f);
}

/// <summary>The fruit trees by the last part of their path in the facility table.</summary>
public static class Orchard
{
    /// <summary>
    /// Must stay above All. Static fields are set in the order they are written, and filling All
    /// calls Plain, which would otherwise pass a null array as the places.
    /// </summary>
    static readonly (float, float)[] round = [(-24, -76), (2, -92), (26, -78), (-12, -54), (16, -56)];

    /// <summary>
    /// Starts from a common tree and lets shape alter it before its Draw is taken. The five places
    /// suit that crown, so a shape that strays far from it needs places of its own.
    /// </summary>
    static FruitTree Plain(Ramp leaf, Action<Art> fruit, Func<Tree, Tree>? shape = null) =>
        new((shape ?? (t => t))(new Tree(leaf) { Height = 124, Spread = 48 }).Draw, fruit, round);

    /// <summary>
    /// The keys are lookup names and have to match the facility table letter for letter, whatever
    /// their spelling. Entries with their own body also bring places to fit it, and mostly their
    /// own Crown and Height.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, FruitTree> All = new Dictionary<string, FruitTree>
    {
        ["AppleTree"] = Plain(Palette.Leaf, Icon.Apple),
        ["CherryTree"] = Plain(Palette.Leaf.Toward(Palette.Blossom, 0.08f), Icon.Cherries) with { Size = 17 },
        ["LemonTree"] = Plain(Palette.Leaf.Toward(Palette.Gold, 0.16f), Icon.Lemon),
        ["PlumTree"] = Plain(Palette.Leaf.Toward(Palette.Plum, 0.12f), Icon.Plum),
        ["MangoTree"] = Plain(Palette.Leaf.Tint(-0.16f), Icon.Mango, t => t with { Spread = 52, Height = 132 }) with { Size = 17 },
        ["OliveTree"] = Plain(Palette.Leaf.Toward(Palette.Steel, 0.32f), art => Drop(art, Palette.Leaf.Toward(Palette.Gold, 0.45f).Tint(-0.1f)), t => t with { Spread = 46, Slim = 0.8f }) with { Size = 12 },
        ["SilkTree"] = Plain(Palette.Leaf.Toward(Palette.Gold, 0.1f).Tint(0.06f), art => Drop(art, Palette.White)) with { Size = 14, Young = Palette.Cream },
        ["RubberTree"] = new(Rubber, art => Drop(art, Palette.White), [(-22, -100), (4, -112), (24, -98), (-8, -82), (14, -80)]) { Size = 13, Young = Palette.White },
        ["CottonTree"] = new(Bush(Palette.Leaf.Toward(Palette.Wood, 0.12f)), Icon.Cotton, low) { Size = 19, Crown = 30, Height = 34, Cluster = [(-6, 2), (6, -5)] },
        ["RasberryTree"] = new(Bush(Palette.Leaf), Icon.Raspberry, low) { Size = 14, Crown = 30, Height = 34 },
        ["CoffeeTree"] = new(Bush(Palette.Leaf.Tint(-0.14f), 1.2f), art => Drop(art, Palette.Red), [(-22, -44), (0, -66), (22, -46), (-10, -26), (13, -28)]) { Size = 10, Crown = 30, Height = 40, Cluster = [(-6, 1), (0, -4), (6, 1), (0, 5)] },
        ["GrapeTree"] = new(Vine, Icon.Grapes, [(-30, -52), (-14, -38), (4, -46), (22, -34), (34, -22)]) { Size = 23, Crown = 34, Height = 34, Cluster = [(0, 0)] },
        ["BananaTree"] = new(Banana, Icon.Banana, [(-16, -62), (12, -66), (-2, -50), (-20, -42), (16, -46)]) { Size = 24, Crown = 34, Height = 60, Cluster = [(0, 0)] },
        ["KakaoTree"] = new(new Tree(Palette.Leaf.Tint(-0.1f)) { Height = 128, Spread = 44 }.Draw, Icon.Cacao, [(-8, -40), (9, -50), (-20, -68), (22, -70), (0, -84)]) { Size = 20, Cluster = [(0, 0)], Young = Palette.Leaf.Toward(Palette.Gold, 0.4f) },
        ["RapeTrees"] = new(RapeField, art => Bloom(art, Palette.Gold), [(-26, -18), (-8, -30), (10, -22), (26, -14), (2, -8)]) { Size = 15, Crown = 30, Height = 10, Young = Palette.Leaf.Toward(Palette.Gold, 0.35f), Cluster = [(-7, 0), (0, -7), (7, -1), (1, 5)] },
        ["CoconutTrees"] = new(art => Wild.Palm(art, 1.02f, nuts: false), art => Drop(art, Palette.DarkWood.Tint(0.15f)), [(-36, -108), (-18, -104), (-27, -98), (-42, -98), (-12, -112)]) { Size = 15, Cluster = [(0, 0)], Crown = 40, Height = 90 },
    };

    /// <summary>
    /// A property rather than a field, so it can stand below All and still have its value while All
    /// is being filled.
    /// </summary>
    static (float, float)[] low => [(-22, -26), (0, -42), (22, -28), (-10, -14), (13, -16)];

    /// <summary>
    /// Drawn in the coordinates of an icon, not of the tree, since Hang scales it like one. The
    /// ramp alone tells olives, silk, sap, coffee and coconuts apart.
    /// </summary>
    static void Drop(Art art, Ramp ramp)
    {
        art.Solid(Shape.Ellipse(48, 52, 34, 42), ramp);
        art.Shine(34, 34, 9, 13, 24);
    }

    static void Bloom(Art art, Ramp ramp) => Foliage.Flower(art, 48, 48, 52, ramp, 4);

    /// <summary>
    /// Returns a drawing with the leaf and height fixed. Tall stretches only upwards, so 1.2 lifts
    /// the top clump from 34 to 40.8 with the width unchanged. The low clump comes last to close
    /// the front.
    /// </summary>
    static Action<Art> Bush(Ramp leaf, float tall = 1) => art =>
    {
        Foliage.Clump(art, -16, -18 * tall, 20, 17 * tall, leaf, 0.04f);
        Foliage.Clump(art, 17, -17 * tall, 19, 16 * tall, leaf, -0.14f);
        Foliage.Clump(art, 0, -34 * tall, 25, 20 * tall, leaf, 0.08f);
        Foliage.Clump(art, 0, -13 * tall, 20, 14 * tall, leaf, -0.02f);
    };

    /// <summary>A smooth grey trunk with its spiral cut and cup.</summary>
    static void Rubber(Art art)
    {
        new Tree(Palette.Leaf.Toward(Palette.Green, 0.3f)) { Height = 146, Spread = 44, Slim = 0.8f }.Draw(art);
        // The cuts go over the finished trunk. The sap line then runs from -40 down to -24,
        // exactly the rim of the cup, which is drawn after it.
        foreach (var y in new[] { -52f, -44f, -36f })
        {
            art.Line(Shape.Lines(false, new(-6, y - 3), new(1, y + 2), new(6, y - 2)), Palette.White[0], 1.8f);
        }

        art.Line(Shape.Lines(false, new(1, -40), new(1, -24)), Palette.White[0.2f], 2);
        art.Solid(Shape.Smooth(-6, -24, 8, -24, 6, -15, 1, -13, -4, -15), Palette.Orange, 0.9f, 0.8f);
    }

    /// <summary>Vines on wires between two posts, running to the lower right.</summary>
    static void Vine(Art art)
    {
        // The posts stand 0.4 of a tile either side of the middle along one ground axis, and wires
        // and leaves are placed between these two points.
        SKPoint a = Iso.At(-0.4f, 0), b = Iso.At(0.4f, 0);
        foreach (var p in new[] { a, b })
        {
            art.Line(Shape.Lines(false, new(p.X, p.Y + 2), new(p.X, p.Y - 54)), Palette.Wood[-0.8f], 7);
            art.Line(Shape.Lines(false, new(p.X - 0.7f, p.Y + 2), new(p.X - 0.7f, p.Y - 54)), Palette.Wood[0.2f], 4.4f);
        }

        // Both wires stay below the top of the posts, which is at 54.
        foreach (var up in new[] { 28f, 48f })
        {
            art.Line(Shape.Lines(false, new(a.X, a.Y - up), new(b.X, b.Y - up)), Palette.Iron[-0.3f], 1.8f);
        }

        art.Line(Shape.Curve(0, 2, -4, -14, 3, -28, -2, -44), Palette.DarkWood[-0.3f], 6);
        // Clumps sit at the middles of eight equal parts, from 1/16 to 15/16 of the way. They
        // alternate between 46 and 37 high and darken towards the right-hand post.
        for (var i = 0; i < 8; i++)
        {
            var p = Shape.Between(a, b, (i + 0.5f) / 8);
            Foliage.Clump(art, p.X, p.Y - 46 + i % 2 * 9, 12, 10, Palette.Leaf, 0.1f - i * 0.03f);
        }
    }

    /// <summary>A sheaf of huge leaves on a green stem.</summary>
    static void Banana(Art art)
    {
        var stem = Palette.Leaf.Toward(Palette.Straw, 0.45f);
        art.Solid(Shape.Smooth(-8, 2, -7, -40, -4, -74, 5, -74, 7, -40, 9, 2, 0, 5), stem);
        foreach (var x in new[] { -3f, 3f })
        {
            art.Line(Shape.Curve(x * 1.4f, 0, x, -40, x * 0.4f, -72), stem[-0.6f], 1.6f);
        }

        // Listed in drawing order, so later leaves cover earlier ones. The turn is in degrees,
        // with -90 upwards.
        foreach (var (turn, length, tone) in new[] { (-160f, 54f, -0.3f), (-22f, 54f, -0.35f), (-104f, 62f, -0.1f), (-72f, 60f, -0.2f), (172f, 50f, 0.08f), (8f, 48f, -0.1f), (-132f, 62f, 0.15f), (-46f, 60f, 0.02f) })
        {
            float a = turn * MathF.PI / 180;
            // The midrib at t, from 0 at the top of the stem to 1 at the tip. The squared term
            // bends it down under its weight: 6 halfway along and 24 at the tip.
            SKPoint Rib(float t) => new(MathF.Cos(a) * length * t, -72 + MathF.Sin(a) * length * 0.75f * t + 24 * t * t);
            // The outline goes out along one side of the rib and back along the other. The offset
            // is 11 times a half sine wave, so the leaf is 22 wide in the middle and closes to a
            // point at both ends.
            SKPoint[] edge = [.. Enumerable.Range(0, 8).Select(i => { var p = Rib(i / 7f); return new SKPoint(p.X - MathF.Sin(a) * 11 * MathF.Sin(i / 7f * MathF.PI), p.Y + MathF.Cos(a) * 11 * MathF.Sin(i / 7f * MathF.PI)); }),
                .. Enumerable.Range(0, 8).Select(i => { var t = 1 - i / 7f; var p = Rib(t); return new SKPoint(p.X + MathF.Sin(a) * 11 * MathF.Sin(t * MathF.PI), p.Y - MathF.Cos(a) * 11 * MathF.Sin(t * MathF.PI)); })];
            art.Solid(Shape.Smooth(edge, true), Palette.Leaf.Toward(Palette.Green, 0.4f).Tint(tone), 0.9f);
            art.Line(Shape.Smooth([.. Enumerable.Range(0, 6).Select(i => Rib(i / 6f))], false), Palette.Leaf[0.75f].Alpha(0.85f), 2);
        }
    }

    static void RapeField(Art art)
    {
        // A fixed seed gives the same field every time, apart from art.Dice.
        var dice = new Dice(5);
        // OrderBy reads all 26 positions before the first plant is drawn, so their rolls come
        // ahead of those in the loop. The sort puts nearer plants in front.
        foreach (var p in Enumerable.Range(0, 26).Select(_ => Iso.At(dice.Between(-0.4f, 0.4f), dice.Between(-0.4f, 0.4f))).OrderBy(p => p.Y))
        {
            var high = dice.Between(16, 25);
            art.Line(Shape.Lines(false, p, new(p.X + 1, p.Y - high)), Palette.Leaf[-0.4f], 2.4f);
            art.Fill(Shape.Leaf(p.X, p.Y - 3, 13, 5.6f, -146), Palette.Leaf[0.2f]);
            art.Fill(Shape.Leaf(p.X, p.Y - 5, 12, 5.4f, -36), Palette.Leaf[-0.15f]);
            art.Fill(Shape.Cloud(dice, p.X + 1, p.Y - high, 4.6f, 3.8f, 6), Palette.Leaf.Toward(Palette.Gold, 0.4f)[0.2f]);
        }
    }
}
