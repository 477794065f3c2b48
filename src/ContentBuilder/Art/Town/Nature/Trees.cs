/*
 * Draws the woody plants, as records that hold shape and colour and paint themselves with their
 * foot near 0, 0 and upward as negative y. Each Sprite method hands its own Draw to
 * Town.Sprite.Standing with a seed, and Draw can also be passed on as a plain Action<Art>, as
 * Wilderness does. Conifer borrows its trunk from Tree, while crowns, clumps and flowers come from
 * Foliage. Paint order carries the depth: trunk before crown, lower skirts before upper ones, side
 * clumps before the middle one.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>A tree is a crown on a trunk; fruit and blossom make the kinds. The trunk stands at 0, 0.</summary>
public sealed record Tree(Ramp Leaf)
{
    public float Height { get; init; } = 120;
    public float Spread { get; init; } = 52;

    /// <summary>Crown height by its width: under 1 an apple tree, 1.6 a poplar.</summary>
    public float Slim { get; init; } = 0.92f;
    public Ramp? Fruit { get; init; }
    public Ramp? Blossom { get; init; }

    public Sprite Sprite(int seed = 1) => Town.Sprite.Standing(Draw, 12, Spread * 0.74f, Height * 0.5f, seed);

    public void Draw(Art art)
    {
        // This is the middle of the crown, not its tip: half the crown's height is added back so
        // that it ends near -Height. With the defaults, -120 + 52 * 0.92 = -72.16, and the crown
        // reaches 47.84 above that.
        float top = -Height + Spread * Slim;
        Trunk(art, top, 5 + Spread * 0.055f);
        Foliage.Crown(art, 0, top, Spread, Spread * Slim, Leaf);
        if (Blossom is { } petal)
        {
            // About three in ten flowers take a tint of the leaf colour instead of the petal,
            // which breaks up the blossom.
            Scatter(art, top, 26, (x, y) => Foliage.Flower(art, x, y, art.Dice.Between(3.4f, 6.4f), art.Dice.Chance(0.3f) ? Leaf.Tint(-0.3f) : petal));
        }

        if (Fruit is { } fruit)
        {
            Scatter(art, top + 4, 10, (x, y) =>
            {
                // The shadow lies 1 right and 2 down and must be painted before the fruit, which
                // then covers all but its edge.
                art.Fill(Shape.Circle(x + 1, y + 2, 6), Leaf[-1].Alpha(0.6f), 0.8f);
                art.Solid(Shape.Circle(x, y, 5.6f), fruit, 1, 0.8f);
                art.Shine(x - 1.8f, y - 2, 1.6f, 1.1f);
            });
        }
    }

    /// <summary>
    /// Calls one with count places inside the crown's ellipse around top. The square root in the
    /// radius gives equal areas equal shares; without it the places would crowd in the middle. For
    /// 10 fruits the radius runs from about 0.22 to 0.83 of the crown before the wobble. A count of
    /// 0 draws nothing.
    /// </summary>
    void Scatter(Art art, float top, int count, Action<float, float> one)
    {
        for (var i = 0; i < count; i++)
        {
            // A sunflower spiral spreads the fruit evenly; the wobble hides the spiral.
            float r = MathF.Sqrt((i + 0.7f) / count) * 0.84f + art.Dice.Wobble(0.12f), angle = i * 2.4f + art.Dice.Wobble(0.5f);
            one(MathF.Cos(angle) * r * Spread, top + MathF.Sin(angle) * r * Spread * Slim);
        }
    }

    /// <summary>
    /// Shared with Conifer. The flare of the roots is fixed between y = -14 and 5, so top must lie
    /// above -14, that is be more negative, or the outline folds over itself.
    /// </summary>
    public static void Trunk(Art art, float top, float width)
    {
        var trunk = Shape.Smooth(-width * 0.8f, top, width * 0.8f, top, width * 0.85f, -14, width * 2, 1, width * 0.6f, 3, 0, 5, -width * 0.8f, 3, -width * 2, 0, -width * 0.85f, -14);
        art.Solid(trunk, Palette.Wood.Tint(-0.35f));
        art.Line(Shape.Curve(-width * 0.2f, top + 8, -width * 0.1f, -12, -width * 0.5f, -2), Palette.Wood[-0.9f].Alpha(0.6f), 1.4f);
        art.Line(Shape.Curve(width * 0.4f, top + 14, width * 0.35f, -16), Palette.Wood[-0.9f].Alpha(0.6f), 1.3f);
    }
}

/// <summary>A conifer: skirts of needles, each shading the one below.</summary>
public sealed record Conifer(Ramp Leaf)
{
    public float Height { get; init; } = 150;
    public float Spread { get; init; } = 44;
    public int Skirts { get; init; } = 4;

    public Sprite Sprite(int seed = 1) => Town.Sprite.Standing(Draw, 12, Spread * 0.76f, Height * 0.6f, seed);

    public void Draw(Art art)
    {
        Tree.Trunk(art, -30, 7);
        // The trunk stays outside the Sunswept call and is painted first, so the lowest skirt
        // covers its upper end.
        art.Sunswept(new(-Spread, -Height, Spread, 0), 0.85f, () => Needles(art));
    }

    void Needles(Art art)
    {
        // Runs from the ground up, so that each later skirt overlaps the tip of the one before it.
        for (var i = 0; i < Skirts; i++)
        {
            // k climbs from 0 towards 1 without reaching it, so the top skirt keeps some width.
            // With the defaults the widths go from 44 down to 44 * (1 - 0.75 * 0.72) = 20.24.
            float k = i / (float)Skirts, width = Spread * (1 - k * 0.72f);
            // Up is negative, so Math.Max stops a tip from rising above the tree. By default the
            // first skirt spans -14 to -77; the fourth has its foot at -88.82 and would reach
            // -151.82, but is held at -150.
            float foot = -14 - (Height - 34) * k * 0.86f, tip = Math.Max(-Height, foot - Height * 0.42f);
            if (i == Skirts - 1)
            {
                // The last skirt must end the tree exactly. With three skirts at Height 150 its
                // own tip would come to about -143.5, short of the full height.
                tip = -Height;
            }

            var skirt = Skirt(width, foot, tip);
            if (i > 0)
            {
                // The shadow is the skirt itself moved 2 right and 9 down, painted first so that
                // only its lower rim shows. The wider skirt bounds it; the lowest skirt has none
                // beneath it to shade.
                using (art.In(Skirt(width * 1.2f, foot + 4, tip)))
                {
                    art.Fill(skirt.Moved(2, 9), Leaf[-1].Alpha(0.55f), 2);
                }
            }

            art.Fill(skirt, new(-width, foot), new(width, foot - 8), Leaf[0.12f], Leaf[-0.25f], Leaf[-0.8f]);
            using (art.In(skirt))
            {
                // Two copies shifted up and left, the second further and lighter, leave the right
                // side and the hem dark.
                art.Fill(skirt.Moved(-width * 0.3f, -width * 0.2f), Leaf[0.12f].Alpha(0.75f), 0.6f);
                art.Fill(skirt.Moved(-width * 0.66f, -width * 0.42f), Leaf[0.38f].Alpha(0.8f), 0.6f);
                for (var n = 0; n < 9; n++)
                {
                    // s runs from left to right across the skirt. Needles stay in its lower half,
                    // those near the middle sit up to 4 higher, and their turn fans out from 130
                    // at s = -0.8 to 52.5 at s = 0.75.
                    float s = art.Dice.Between(-0.8f, 0.75f), y = foot - art.Dice.Between(4, (foot - tip) * 0.5f) - (1 - Math.Abs(s)) * 4;
                    art.Fill(Shape.Leaf(s * width * 0.8f, y, 9, 4, 90 - s * 50), Leaf[art.Dice.Pick(-0.5f, 0.3f) - s * 0.2f].Alpha(0.85f));
                }
            }

            art.Line(skirt, Leaf[-1].Alpha(0.55f), 0.9f);
        }
    }

    /// <summary>A bell with a hem of soft points.</summary>
    static SKPath Skirt(float width, float foot, float tip)
    {
        const int points = 7;
        var b = new SKPathBuilder();
        b.MoveTo(0, tip);
        b.CubicTo(width * 0.18f, tip + (foot - tip) * 0.35f, width * 0.55f, foot - (foot - tip) * 0.25f, width, foot - 4);
        for (var i = 1; i <= points; i++)
        {
            // The hem goes from the right edge, s = 1, to the left, s = -1, in seven scallops; the
            // first spans 1 to about 0.71. Sag gives foot - 4 at both ends, where the side curves
            // join, and hangs lowest in the middle: at width 44 that is 7.44 below foot.
            float from = 1 - 2f * (i - 1) / points, to = 1 - 2f * i / points, mid = (from + to) / 2;
            float Sag(float s) => foot - 4 + (1 - s * s) * width * 0.26f;
            b.CubicTo(from * width * 0.98f, Sag(from) + 6, mid * width, Sag(mid) + 5, mid * width, Sag(mid) - 2);
            b.QuadTo(mid * width, Sag(mid) + 5, to * width, Sag(to));
        }

        // Mirrors the right side. The control points come in reverse order because this side is
        // drawn from hem to tip.
        b.CubicTo(-width * 0.55f, foot - (foot - tip) * 0.25f, -width * 0.18f, tip + (foot - tip) * 0.35f, 0, tip);
        b.Close();
        return b.Detach();
    }
}

/// <summary>A low bush, with or without flowers or berries.</summary>
public sealed record Bush(Ramp Leaf)
{
    public float Size { get; init; } = 26;
    public Ramp? Blossom { get; init; }

    public Sprite Sprite(int seed = 1) => Town.Sprite.Standing(Draw, Size * 0.85f, Size * 0.75f, Size * 0.75f, seed);

    public void Draw(Art art)
    {
        float s = Size;
        Foliage.Clump(art, -s * 0.55f, -s * 0.42f, s * 0.62f, s * 0.52f, Leaf, 0.02f);
        Foliage.Clump(art, s * 0.58f, -s * 0.38f, s * 0.58f, s * 0.48f, Leaf, -0.16f);
        Foliage.Clump(art, 0, -s * 0.62f, s * 0.72f, s * 0.66f, Leaf, 0.04f);
        if (Blossom is { } petal)
        {
            for (var i = 0; i < 9; i++)
            {
                // The spiral takes nothing from the dice, so the flowers keep their places under
                // any seed. Halving the vertical reach fits them to the low shape of the bush.
                float r = MathF.Sqrt((i + 0.6f) / 9) * 0.9f, angle = i * 2.4f;
                Foliage.Flower(art, MathF.Cos(angle) * r * s, -s * 0.5f + MathF.Sin(angle) * r * s * 0.5f, 4.6f, petal);
            }
        }
    }
}
