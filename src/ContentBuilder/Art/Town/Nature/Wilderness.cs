/*
 * Turns the nature drawings into Building templates. The small ones go through One, which wraps a
 * drawing in a Prop on a single tile; their look argument picks colours, sizes and extras. Land
 * fills six by six tiles from a table of mixtures, with Undergrowth painting the ground beneath.
 * Land rolls its own Dice, seeded by kind, to choose and place things, while the drawings use the
 * Dice of the Art they are given, so the two sequences don't disturb each other.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>What covers new land: trees and stones to clear, weeds that come back, and whole blocks of wild country.</summary>
public static class Wilderness
{
    /// <summary>
    /// The prop stands in the middle of its tile, at 0.5, 0.5, and the building has no floor.
    /// Radius, crown and height are passed by the caller and don't follow from the drawing, so a
    /// change to a drawing's size needs a look at them too.
    /// </summary>
    static Building One(Action<Art> thing, float radius, float crown, float height, int seed) => new(1, 1)
    {
        Floor = Floor.None,
        Seed = seed,
        Parts = [new Prop(0.5f, 0.5f, thing) { Radius = radius, Crown = crown, Height = height }],
    };

    /// <summary>Looks that share one template; which one stands where is decided by its number.</summary>
    public const int Looks = 4;

    /// <summary>
    /// Common base colour of the single broadleaf trees and the trees and bushes of Land, so that
    /// they match where they stand together.
    /// </summary>
    static readonly Ramp wild = Palette.Leaf.Tint(-0.12f);

    /// <summary>
    /// Looks 0 to 2 have their own arms and any other number falls to the last, which paints a low
    /// clump first so that the tree stands in front of it. The seed grows with the look, giving
    /// each its own rolls.
    /// </summary>
    public static Building BroadleafTree(int look) => One(look switch
    {
        0 => new Tree(wild) { Height = 118, Spread = 48 }.Draw,
        1 => new Tree(wild.Toward(Palette.Gold, 0.14f)) { Height = 108, Spread = 43, Slim = 1f }.Draw,
        2 => new Tree(wild.Toward(Palette.Pine, 0.3f)) { Height = 130, Spread = 50, Slim = 0.86f }.Draw,
        _ => art => { Foliage.Clump(art, -20, -8, 15, 11, wild, -0.1f); new Tree(wild.Toward(Palette.Green, 0.4f)) { Height = 112, Spread = 42, Slim = 1.1f }.Draw(art); }
        ,
    }, 12, 36, 60, 11 + look);

    /// <summary>
    /// Size grows with the look: 0 is 118 high and 38 wide with three skirts, 3 is 151 high and 44
    /// wide with four. Odd looks lean towards leaf green.
    /// </summary>
    public static Building ConiferousTree(int look) => One(new Conifer(look % 2 == 0 ? Palette.Pine : Palette.Pine.Toward(Palette.Leaf, 0.25f))
    {
        Height = 118 + look * 11,
        Spread = 38 + look * 2,
        Skirts = look == 0 ? 3 : 4,
    }.Draw, 12, 30, 74, 21 + look);

    public static Building Stone(int look) => One(art =>
    {
        // Odd looks get a second, smaller stone. It sits higher on the picture and is painted
        // first, so the main stone overlaps it; Facets is used to leave out the grass.
        if (look % 2 == 1)
        {
            using (art.At(22, -7))
            {
                new Rock(13) { Moss = false }.Facets(art);
            }
        }

        // The main stone moves 5 left to make room when there is a second one. Its size goes from
        // 25 at look 0 to 29.8 at look 3.
        using (art.At(look % 2 == 1 ? -5 : 0, 2))
        {
            new Rock(25 + look * 1.6f) { Moss = look != 2 }.Draw(art);
        }

        if (look == 2)
        {
            Wild.Toadstool(art, Palette.Red, 0.5f);
        }

        if (look == 3)
        {
            using (art.At(20, 6))
            {
                Foliage.Flower(art, 0, -3, 5, Palette.Blossom);
            }
        }
    }, 24, 22, 18, 31 + look);

    /// <summary>Tall grass, with what blows in.</summary>
    public static Building Weed(int look) => One(art =>
    {
        var grass = Palette.Grass.Toward(Palette.Leaf, 0.4f).Tint(-0.1f);
        // The three tufts behind, with negative y, come before the two in front.
        foreach (var (x, y, high) in new[] { (-14f, -4f, 17f), (13f, -5f, 18f), (0f, -8f, 24f), (-7f, 2f, 20f), (9f, 3f, 17f) })
        {
            Foliage.Tuft(art, x, y, grass, high, 5);
        }

        foreach (var (x, y) in new[] { (-11f, -21f), (5f, -29f), (14f, -17f) })
        {
            // A stalk starts at half its x near the ground and leans outwards: the one to 14, -17
            // passes from 7, -2 through 11.2, -10.2. The look then decides what sits on its end.
            art.Line(Shape.Curve(x * 0.5f, -2, x * 0.8f, y * 0.6f, x, y), grass[-0.4f], 1.8f);
            switch (look)
            {
                case 0: Foliage.Flower(art, x, y, 6.4f, Palette.Gold, 8); break;
                case 1: art.Fill(Shape.Circle(x, y, 5.6f), SKColors.White.Alpha(0.85f)); art.Line(Shape.Star(x, y, 5.4f, 1.6f, 8, 0), Palette.White[-0.5f], 0.8f); break;
                case 2: Foliage.Flower(art, x, y, 6.4f, Palette.Blossom); break;
                default: art.Solid(Shape.Leaf(x, y + 5, 13, 6, -86), Palette.Plum.Tint(0.25f), 0.9f, 0.7f); break;
            }
        }
    }, 12, 13, 10, 41 + look);

    /// <summary>A fruit tree after its last harvest.</summary>
    public static Building DeadTree => One(art => Bare(art), 12, 30, 60, 5);

    static void Bare(Art art)
    {
        var bark = Palette.Wood.Toward(Palette.Stone, 0.5f);
        // Takes x, y pairs and strokes the same curve three times: a dark one 2 wider as the edge,
        // the bark, and a thin light one shifted up and left. At w = 5 the widths are 7, 5 and
        // 1.3.
        void Branch(float w, params float[] xy)
        {
            art.Line(Shape.Curve(xy), bark[-0.9f], w + 2);
            art.Line(Shape.Curve(xy), bark[-0.1f], w);
            art.Line(Shape.Curve(xy).Moved(-w * 0.2f, -w * 0.14f), bark[0.4f].Alpha(0.7f), w * 0.26f);
        }

        // Branches come before the trunk because the trunk's top at -66 hides where the main ones
        // start, between -56 and -64. The side branches start on a main one, so moving a main
        // branch means moving its side branch.
        Branch(5, 1, -60, 18, -76, 34, -98);
        Branch(4, 14, -74, 30, -78, 42, -74);
        Branch(5, -1, -56, -18, -72, -30, -96);
        Branch(4, -16, -72, -32, -74, -42, -66);
        Branch(5, 0, -64, 2, -88, -4, -112);
        Branch(3, 0, -88, 9, -98, 12, -112);
        art.Solid(Shape.Smooth(-7, -66, 7, -66, 7, -14, 17, 1, 5, 3, 0, 5, -6, 3, -17, 0, -7, -14), bark);
        art.Fill(Shape.Ellipse(1, -34, 3.6f, 5.6f), bark[-1.2f]);
        // These last leaves hang at branch ends, such as 34, -96 beside the tip at 34, -98, and
        // have to follow if a branch moves.
        foreach (var (x, y, turn) in new[] { (34f, -96f, 60f), (-41f, -65f, 110f), (12f, -110f, 40f) })
        {
            art.Solid(Shape.Leaf(x, y, 10, 6, turn), Palette.Orange.Toward(Palette.Wood, 0.4f), 0.8f, 0.8f);
        }
    }

    /// <summary>Left of a dead tree that a neighbour has felled. The game puts the neighbour's name plate in front.</summary>
    public static Building Stump => One(art =>
    {
        art.Solid(Shape.Smooth(-14, -15, 14, -15, 15, -6, 21, 1, 8, 4, 0, 6, -8, 4, -21, 0, -15, -6), Palette.Wood.Tint(-0.35f));
        art.Solid(Shape.Ellipse(0, -16, 14, 6.6f), Palette.Wood.Tint(0.5f), 0.5f);
        // The rings keep the proportion of the cut face, 6.6 / 14 or about 0.47, so they lie flat
        // on it.
        foreach (var r in new[] { 9f, 4.4f })
        {
            art.Line(Shape.Ellipse(0, -16, r, r * 0.47f), Palette.Wood[-0.1f], 1.4f);
        }

        Foliage.Tuft(art, -16, 3, Palette.Grass, 9);
        Foliage.Tuft(art, 15, 4, Palette.Grass, 8);
        art.Solid(Shape.Leaf(9, -18, 12, 7, -50), Palette.Leaf, 0.8f, 0.8f);
    }, 15, 15, 12, 6);

    /// <summary>
    /// A block of locked land, six by six tiles. Blocks stand side by side and make one forest; six and seven leave a row of
    /// tiles free for the road.
    /// </summary>
    public static Building Land(int kind)
    {
        const int size = 6;
        // Seeded by kind alone, so a kind gives the same block each time. Rolls are taken in tile
        // order and trees and conifers use one more for their tint, so an added or dropped roll
        // changes the tiles after it.
        var dice = new Dice(100 + kind * 7);
        // Kind 6 keeps the column x = 2 open, kind 7 the row y = 2, and other kinds nothing. Both
        // the planting and the undergrowth ask this, so the lane stays clear in both.
        bool Free(int x, int y) => kind == 6 ? x == 2 : kind == 7 && y == 2;
        var turf = (kind switch { 2 => Palette.Grass.Toward(Palette.Gold, 0.12f), 4 => Palette.Grass.Toward(Palette.Soil, 0.2f), _ => Palette.Grass }).Toward(Palette.Leaf, 0.4f).Tint(-0.1f);
        var parts = new List<Part>();
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                if (Free(x, y))
                {
                    continue;
                }

                float px = x + 0.5f + dice.Wobble(0.3f), py = y + 0.5f + dice.Wobble(0.3f), pick = dice.Next();
                // The cast rounds down: a roll of 0.6 gives 2.4 and so look 2.
                var look = (int)(dice.Next() * Looks);
                // Each kind of country has its own mixture.
                (float Broad, float Pine, float Rock, float Shrub) mix = kind switch
                {
                    0 => (0.5f, 0.2f, 0.06f, 0.14f),
                    1 => (0.1f, 0.66f, 0.1f, 0.08f),
                    2 => (0.3f, 0.06f, 0.1f, 0.34f),
                    3 => (0.2f, 0.36f, 0.22f, 0.1f),
                    4 => (0.12f, 0.1f, 0.46f, 0.16f),
                    5 => (0.56f, 0.04f, 0.04f, 0.26f),
                    6 => (0.42f, 0.24f, 0.06f, 0.16f),
                    _ => (0.34f, 0.3f, 0.08f, 0.16f),
                };
                // The shares are added up as thresholds for a single roll. For kind 0 they are
                // 0.5, 0.7, 0.76 and 0.9, so 0.73 gives a rock and 0.95 leaves the tile without a
                // plant or stone. A row that sums to less than 1 leaves gaps.
                if (pick < mix.Broad)
                {
                    // Kind 5 turns its leaves towards orange, from 0.15 at look 0 to 0.63 at look
                    // 3.
                    parts.Add(new Prop(px, py, new Tree((kind == 5 ? wild.Toward(Palette.Orange, 0.15f + look * 0.16f) : wild).Tint(dice.Wobble(0.14f))) { Height = 96 + look * 9, Spread = 38 + look * 3, Slim = 0.9f + look * 0.06f }.Draw) { Radius = 12, Crown = 32, Height = 52 });
                }
                else if (pick < mix.Broad + mix.Pine)
                {
                    parts.Add(new Prop(px, py, new Conifer(Palette.Pine.Tint(dice.Wobble(0.1f))) { Height = 100 + look * 12, Spread = 34 + look * 2, Skirts = 3 + look % 2 }.Draw) { Radius = 12, Crown = 26, Height = 64 });
                }
                else if (pick < mix.Broad + mix.Pine + mix.Rock)
                {
                    parts.Add(new Prop(px, py, new Rock(17 + look * 5).Draw) { Radius = 18, Height = 14 });
                }
                else if (pick < mix.Broad + mix.Pine + mix.Rock + mix.Shrub)
                {
                    parts.Add(new Prop(px, py, new Bush(wild) { Size = 15 + look * 3, Blossom = look == 0 ? Palette.White : null }.Draw) { Radius = 15, Height = 12 });
                }
            }
        }

        // Parts are sorted by X + Y, which in an isometric view runs from back to front. The list
        // is typed as Part but only receives props, so OfType drops nothing; it is there to reach
        // X and Y.
        return new(size, size)
        {
            Floor = Floor.None,
            Seed = 50 + kind,
            Ground = art => Undergrowth(art, size, turf, Free),
            Parts = [.. parts.OfType<Prop>().OrderBy(p => p.X + p.Y)],
        };
    }

    /// <summary>
    /// Lays a soft patch of turf on each tile that isn't free, then strews tufts over the block.
    /// Rolls come from art.Dice, so they leave the choice of plants in Land alone.
    /// </summary>
    static void Undergrowth(Art art, int size, Ramp turf, Func<int, int, bool> free)
    {
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                if (free(x, y))
                {
                    continue;
                }

                var p = Iso.At(x + 0.5f, y + 0.5f);
                art.Fill(Shape.Blob(art.Dice, p.X, p.Y, 70, 35, 0.07f), turf[-0.14f].Alpha(0.96f), 3);
            }
        }

        for (var i = 0; i < size * size * 9; i++)
        {
            // The margin of 0.05 keeps the casts below within 0 to size - 1. For size 6 there are
            // 324 tries; those that land on a free tile are dropped and not repeated, so a lane
            // doesn't make the rest denser.
            float x = art.Dice.Between(0.05f, size - 0.05f), y = art.Dice.Between(0.05f, size - 0.05f);
            if (free((int)x, (int)y))
            {
                continue;
            }

            var p = Iso.At(x, y);
            Foliage.Tuft(art, p.X, p.Y, turf.Tint(art.Dice.Wobble(0.25f)), art.Dice.Between(9, 16), 4);
        }
    }
}
