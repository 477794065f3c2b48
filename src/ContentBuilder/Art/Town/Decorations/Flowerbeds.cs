/*
 * Builds flowerbeds from a table of flower kinds and plants them in a Plot. Bed looks up a kind by
 * keyword and hands the Plot a function that paints one flower; Plot draws rim and soil, spreads
 * the spots over a grid and calls that function for them from back to front. Flower paints stem
 * and leaves from the ground, then moves the origin to the stem's top, where the kind's Head
 * draws. Rainbow uses the same Plot but picks kind and colour by position.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>Beds of one flower each, behind a low edge of stones.</summary>
public static class Flowerbeds
{
    /// <summary>A flower with its stem; the foot is at 0, 0.</summary>
    sealed record Kind(float Height, Action<Art, Ramp> Head, params Ramp[] Colours)
    {
        public Ramp Leaf { get; init; } = Palette.Leaf;
        public float LeafLength { get; init; } = 11;
        /// <summary>
        /// Counts both ways of the grid: 3 gives 9 plants, 4 gives 16.
        /// </summary>
        public int Rows { get; init; } = 3;
    }

    /// <summary>
    /// Heads are drawn around the stem's top as 0, 0, with negative y upwards, so this one reaches
    /// 13 above the stem.
    /// </summary>
    static void Tulip(Art art, Ramp petal)
    {
        art.Solid(Shape.Smooth(-6, -1, -6.6f, -11, -3, -8, 0, -13, 3, -8, 6.6f, -11, 6, -1, 0, 2), petal, 1, 0.7f);
        art.Line(Shape.Curve(0, -11, 0.4f, -6, 0, 0), petal[-0.7f].Alpha(0.7f), 1);
    }

    /// <summary>
    /// Returns a head painter for the given petals. The first petal points straight up and the rest
    /// follow at equal angles, 40 degrees for nine. The sine darkens those on the right, to -0.15,
    /// and lightens those on the left, to 0.35. Without an eye colour the centre is gold.
    /// </summary>
    static Action<Art, Ramp> Daisy(int petals, float size, Ramp? eye = null) => (art, petal) =>
    {
        for (var i = 0; i < petals; i++)
        {
            art.Fill(Shape.Leaf(0, -4, size, size * 0.5f, i * 360f / petals - 90), petal[MathF.Sin(i * MathF.Tau / petals) * -0.25f + 0.1f]);
        }

        art.Solid(Shape.Circle(0, -4, size * 0.36f), eye ?? Palette.Gold, 0.9f, 0.6f);
    };

    static void Pansy(Art art, Ramp petal)
    {
        // The two upper petals keep the base tone; the three below are lighter and painted later,
        // so they overlap them.
        foreach (var (x, y, r) in new[] { (-4f, -8f, 5f), (4f, -8f, 5f), (-4.6f, -3f, 4.6f), (4.6f, -3f, 4.6f), (0f, 0f, 5f) })
        {
            art.Solid(Shape.Circle(x, y, r), petal.Tint(y < -5 ? 0 : 0.3f), 0.8f, 0.6f);
        }

        art.Fill(Shape.Ellipse(0, -2, 3.4f, 2.6f), petal[-1]);
        art.Fill(Shape.Circle(0, -3.6f, 1.5f), Palette.Gold[0.4f]);
    }

    static void Rose(Art art, Ramp petal)
    {
        art.Solid(Shape.Circle(0, -5, 7), petal, 1, 0.7f);
        art.Line(Shape.Curve(-4, -5, -1, -9, 3.4f, -7, 2, -3, -1.6f, -4), petal[-0.8f], 1.5f);
        art.Line(Shape.Curve(-5, -2, 0, 0, 5, -3), petal[-0.6f], 1.3f);
    }

    static void Lavender(Art art, Ramp petal)
    {
        // Florets climb from y 2 to -14 while their half width shrinks from 4.4 to 2 and their
        // tone lightens, which gives the spike its taper.
        for (var i = 0; i < 5; i++)
        {
            art.Solid(Shape.Ellipse(0, 2 - i * 4, 4.4f - i * 0.6f, 3), petal.Tint(i * 0.08f), 0.9f, 0.5f);
        }
    }

    static void Hydrangea(Art art, Ramp petal)
    {
        art.Solid(Shape.Circle(0, -7, 11), petal, 0.8f, 0.7f);
        for (var i = 0; i < 11; i++)
        {
            // Turning by 2.4 radians, close to the golden angle, with a root for the distance
            // spreads the florets evenly without visible rows. They lie between about 1.8 and 9.1
            // from the middle, inside the ball of 11.
            float r = MathF.Sqrt((i + 0.4f) / 11) * 9.4f, a = i * 2.4f;
            Foliage.Flower(art, MathF.Cos(a) * r, -7 + MathF.Sin(a) * r, 4.4f, petal.Tint(i % 3 * 0.12f), 4);
        }
    }

    static void Lily(Art art, Ramp petal)
    {
        // The order is from the outer petals inwards, so the upright one comes last, lighter and
        // in front.
        foreach (var turn in new[] { -165f, -15f, -125f, -55f, -90f })
        {
            art.Solid(Shape.Leaf(0, 1, 14, 7, turn), petal.Tint(turn == -90 ? 0.2f : 0), 0.8f, 0.7f);
        }

        foreach (var x in new[] { -3f, 0f, 3f })
        {
            art.Line(Shape.Lines(false, new(0, -1), new(x, -9)), Palette.Gold[0], 1);
            art.Fill(Shape.Circle(x, -9.4f, 1.3f), Palette.Orange[-0.3f]);
        }
    }

    /// <summary>
    /// Must stand above kinds, which reads it while it is being filled.
    /// </summary>
    static readonly Ramp violet = Palette.Plum.Toward(Palette.Blue, 0.25f).Tint(0.15f);

    static readonly Dictionary<string, Kind> kinds = new()
    {
        ["tulip_bed"] = new(20, Tulip, Palette.Red, Palette.Gold, Palette.Blossom) { LeafLength = 15 },
        ["daisy_bed"] = new(14, Daisy(9, 8), Palette.White),
        ["pansy_bed"] = new(10, Pansy, violet, Palette.Gold, Palette.Blue),
        ["marigold_bed"] = new(13, (art, petal) => { art.Solid(Shape.Cloud(art.Dice, 0, -4, 8, 7.4f, 9, 0.14f), petal, 1, 0.7f); art.Solid(Shape.Cloud(art.Dice, 0, -5, 4.6f, 4, 7, 0.14f), petal.Tint(0.25f), 0.8f, 0.6f); }, Palette.Orange, Palette.Gold),
        ["sunflower_bed"] = new(38, Daisy(13, 12.5f, Palette.DarkWood), Palette.Gold) { LeafLength = 17, Rows = 2 },
        ["lavender_bed"] = new(18, Lavender, violet.Tint(0.2f)) { Leaf = Palette.Leaf.Toward(Palette.Steel, 0.3f), LeafLength = 13, Rows = 4 },
        ["rose_bed"] = new(19, Rose, Palette.Red, Palette.Warning.Toward(Palette.Blossom, 0.3f)),
        ["hydrangea"] = new(15, Hydrangea, Palette.Sky.Toward(violet, 0.3f).Tint(0.2f), Palette.Blossom.Toward(violet, 0.3f)) { LeafLength = 15, Rows = 2 },
        ["lily_bed"] = new(22, Lily, Palette.White, Palette.Blossom.Tint(0.4f)) { LeafLength = 15 },
        ["cosmos_bed"] = new(20, Daisy(8, 8.6f), Palette.Blossom, Palette.White, Palette.Blossom.Toward(Palette.Plum, 0.45f)),
    };

    /// <summary>
    /// The rainbow bed is not among these keys; DecorationBook lists it by itself.
    /// </summary>
    public static IEnumerable<string> Names => kinds.Keys;

    /// <summary>
    /// An unknown name throws KeyNotFoundException. The seed comes from the name's length, so it is
    /// the same in every run; rose_bed and lily_bed both get 8.
    /// </summary>
    public static Building Bed(string name) => new(1, 1)
    {
        Floor = Floor.None,
        Seed = name.Length,
        Parts = [new Plot(0.09f, 0.09f, 0.82f, 0.82f) { Plant = (art, i) => Flower(art, kinds[name], i), Rows = kinds[name].Rows }],
    };

    static void Flower(Art art, Kind kind, int index)
    {
        // Heights vary from plant to plant: a tulip of 20 comes out between 17.6 and 22.
        var high = kind.Height * art.Dice.Between(0.88f, 1.1f);
        using var edge = art.Edged(Hue.Shade(kind.Leaf.Deep, 0.4f).Alpha(0.8f), 0.8f);
        art.Line(Shape.Curve(0, 0, 0.8f, -high), kind.Leaf[-0.35f], 2.4f);
        foreach (var (turn, tone) in new[] { (-150f, 0.15f), (-32f, -0.2f), (-112f, 0.25f), (-66f, 0f) })
        {
            art.Fill(Shape.Leaf(0, -1, kind.LeafLength, 5.6f, turn), kind.Leaf[tone]);
        }

        using (art.At(0.8f, -high))
        {
            // Colours repeat in the order of planting, so a kind needs at least one. In a grid of
            // three, three colours form stripes and two form a chequered pattern.
            kind.Head(art, kind.Colours[index % kind.Colours.Length]);
        }
    }

    /// <summary>All colours of the rainbow in bows, on two by two tiles.</summary>
    public static Building Rainbow => new(2, 2)
    {
        Floor = Floor.None,
        Parts =
        [
            new Plot(0.1f, 0.1f, 1.8f, 1.8f)
            {
                // The 9 in the lambda below is this same number, used to turn the index back into
                // column and row; change them together.
                Rows = 9,
                Plant = (art, i) =>
                {
                    Ramp[] bow = [Palette.Red, Palette.Orange, Palette.Gold, Palette.Green.Tint(0.2f), Palette.Sky, Palette.Blue, violet];
                    // Rings around the front corner.
                    float x = i % 9 - 8.6f, y = i / 9 - 8.6f, ring = MathF.Sqrt(x * x + y * y);
                    // Distances run from about 0.8 at the front corner to 12.2 at the back. Below
                    // 3.4 and above 11.2 grow daisies; between them each step inwards moves on one
                    // colour from red, and the clamp keeps the innermost at violet. Plant 40 has x
                    // = y = -4.6 and ring 6.5, so 11.2 - 6.5 gives 4, which is sky.
                    Flower(art, ring is < 3.4f or > 11.2f ? kinds["daisy_bed"] : kinds["marigold_bed"] with { Colours = [bow[Math.Clamp((int)(11.2f - ring), 0, 6)]] }, 0);
                },
            },
        ],
    };
}

/// <summary>Soil behind a rim of stones, planted in rows.</summary>
public sealed record Plot(float X, float Y, float Width, float Depth) : Part
{
    /// <summary>
    /// Called with the origin already moved to the plant's spot on the soil, and with its index in
    /// the grid.
    /// </summary>
    public Action<Art, int> Plant { get; init; } = (_, _) => { };
    public int Rows { get; init; } = 3;
    public Ramp Rim { get; init; } = Palette.Stone;

    public override void Draw(Art art)
    {
        Solids.Box(art, X, Y, Width, Depth, 0, 7, Rim);
        float x1 = X + Width, y1 = Y + Depth;
        const float r = 0.07f;
        // The soil lies level with the rim's top, 7 up, and is drawn in by 0.07 tiles so that the
        // stones show around it.
        var soil = Shape.Lines(true, Iso.At(X + r, Y + r, 7), Iso.At(x1 - r, Y + r, 7), Iso.At(x1 - r, y1 - r, 7), Iso.At(X + r, y1 - r, 7));
        art.Fill(soil, Palette.Soil[-0.35f]);
        art.Line(soil, Palette.Soil[-1].Alpha(0.6f), 2);
        // Just the two faces turned to the viewer get joints. A foot is the face's left end, and a
        // tile's edge counts 64 pixels.
        foreach (var (side, foot, length) in new[] { (Side.Left, Iso.At(X, y1), Width * 64), (Side.Right, Iso.At(x1, y1), Depth * 64) })
        {
            var wall = new Facade(side, foot, length, 7);
            using (art.In(wall.Plane()))
            {
                // Uneven steps of 11 to 16 make stones of different length; stopping 4 short
                // avoids a sliver at the corner.
                for (var u = 9f; u < length - 4; u += art.Dice.Between(11, 16))
                {
                    art.Line(Shape.Lines(false, new(u, -6.5f), new(u, -0.5f)), wall.Lit(Rim)[-0.9f].Alpha(0.7f), 1.4f);
                }
            }
        }

        // Spots are gathered first because the wobble can change which of them lies nearer. The
        // index is kept with the spot, so sorting does not disturb the colours.
        var spots = new List<(SKPoint At, int Index)>();
        for (var j = 0; j < Rows; j++)
        {
            for (var i = 0; i < Rows; i++)
            {
                float k = (i + 0.5f) / Rows, l = (j + 0.5f) / Rows;
                spots.Add((Iso.At(X + r + (Width - 2 * r) * k + art.Dice.Wobble(0.02f), Y + r + (Depth - 2 * r) * l + art.Dice.Wobble(0.02f), 7), j * Rows + i));
            }
        }

        // Smaller y is farther away, so nearer flowers are painted over those behind them, and a
        // plant's shadow falls on its farther neighbours.
        foreach (var (at, index) in spots.OrderBy(s => s.At.Y))
        {
            art.Fill(Shape.Ellipse(at.X + 3, at.Y + 1, 8, 3.2f), Palette.Shadow.Alpha(0.25f), 0.8f);
            using (art.At(at))
            {
                Plant(art, index);
            }
        }
    }

    /// <summary>
    /// The first path is the footprint; the second is the shadow of its corners taken at height 12,
    /// above the rim's 7.
    /// </summary>
    public override (SKPath, SKPath) Ground(Sun sun) =>
        (Shape.Lines(true, Iso.At(X, Y), Iso.At(X + Width, Y), Iso.At(X + Width, Y + Depth), Iso.At(X, Y + Depth)), sun.Cast((X, Y, 12), (X + Width, Y, 12), (X + Width, Y + Depth, 12), (X, Y + Depth, 12)));
}
