/*
 * Draws a crop on its bed as a whole sprite, or the plants alone for a bed that is already there.
 * Drawing goes from the bed to a grid chosen by growth form, then to Places, which calls Plant for
 * one spot after another from back to front. Plant lays the contact shadow, moves the origin to
 * the plant's foot and hands over to the method for that form, so those methods work around 0, 0
 * with negative y going up. Wobble comes from the shared art.Dice, so adding or removing a roll in
 * one method also shifts the look of whatever is drawn after it.
 */
namespace Marrowby.ContentBuilder.Town;

/// <summary>How a crop grows; each form has its own seedling, young and ripe look.</summary>
public enum Growth { Grain, Cob, Head, Root, Bush, Melon, Flower, Cane, Herb, Crown }

/// <summary>A crop on its 1x1 bed, in four stages: 0 seed, 1 growing, 2 green, 3 ripe.</summary>
public sealed record Crop(Growth Growth, Ramp Leaf, Ramp Fruit)
{
    /// <summary>
    /// Ripe is derived as the last stage, 3, and decides what the form methods draw; stage 2
    /// reaches them as not ripe.
    /// </summary>
    public const int Stages = 4, Ripe = Stages - 1;

    /// <summary>How long its fruit is by its width: peppers and pods hang.</summary>
    public float Hanging { get; init; } = 1;

    /// <summary>Anchored at the tile's back corner. The plants shade their own bed, so there is no shadow picture.</summary>
    public Sprite Sprite(int stage, int seed = 4) => Town.Sprite.Plain(new(-80, -80, 80, 80), art => Draw(art, stage), seed: seed);

    /// <summary>The plants alone, to lie on a bed that is drawn already.</summary>
    public Picture Plants(int stage, int seed = 4) => Picture.Draw(new(-80, -80, 80, 80), art => Plants(art, stage), 2, seed);

    /// <summary>
    /// The bed must come first because the plants stand over it. Bed also takes rolls from art.Dice
    /// before the plants do.
    /// </summary>
    public void Draw(Art art, int stage)
    {
        Bed(art);
        Plants(art, stage);
    }

    /// <summary>
    /// The grid follows the size of the plant: 4 melons, 20 stalks of grain or 9 of any other form
    /// share the same bed.
    /// </summary>
    void Plants(Art art, int stage)
    {
        if (Growth == Growth.Melon)
        {
            Places(art, 2, 2, (x, y) => Plant(art, x, y, stage));
        }
        else if (Growth == Growth.Grain)
        {
            Places(art, 5, 4, (x, y) => Plant(art, x, y, stage));
        }
        else
        {
            Places(art, 3, 3, (x, y) => Plant(art, x, y, stage));
        }
    }

    /// <summary>Raised soil with furrows, drawn lying on the tile whose back corner is 0, 0.</summary>
    public static void Bed(Art art)
    {
        // The soil is inset by rim in a tile 64 units wide, and its top is raised by high. Places
        // lifts its spots by the same 6, so the two must change together or the plants float or
        // sink.
        const float rim = 4.5f, high = 6;
        var soil = Palette.Soil;
        // The same box is filled twice, dark on the ground and then lighter 6 higher, so the strip
        // left uncovered at the front reads as the side of the bed.
        using (art.In(Iso.Ground(0, 0)))
        {
            art.Fill(Shape.Box(rim, rim, 64 - rim, 64 - rim, 9), Hue.Shade(soil.Deep, 0.3f));
        }

        using (art.In(Iso.Ground(0, 0, high)))
        {
            var top = Shape.Box(rim, rim, 64 - rim, 64 - rim, 9);
            art.Fill(top, new(0, 0), new(64, 64), soil[0.12f], soil[-0.2f]);
            // Drawing is confined to the top, because the furrows run from 2 to 62 while the top
            // only spans 4.5 to 59.5.
            using (art.In(top))
            {
                for (var i = 0; i < 4; i++)
                {
                    // The rows start at 5.5, 19.5, 33.5 and 47.5. Each has a lit ridge near its
                    // start, a dark furrow 9 to 14.5 further on, and three crumbs between.
                    var y = rim + 1 + i * 14;
                    art.Fill(Shape.Box(2, y + 9, 62, y + 14.5f, 2), soil[-0.75f].Alpha(0.75f), 0.7f);
                    art.Line(Shape.Curve(rim + 4, y + 2.5f, 32, y + 2 + art.Dice.Wobble(1.5f), 60 - rim, y + 2.5f), soil[0.42f].Alpha(0.65f), 2.2f);
                    for (var k = 0; k < 3; k++)
                    {
                        art.Fill(Shape.Ellipse(art.Dice.Between(8, 56), y + art.Dice.Between(3, 8), 2.3f, 1.5f), soil[art.Dice.Pick(-0.5f, 0.35f)]);
                    }
                }
            }

            art.Line(Shape.Box(rim + 1, rim + 1, 63 - rim, 63 - rim, 8), soil[0.35f].Alpha(0.5f), 1.2f);
        }
    }

    /// <summary>
    /// Works in two passes: it collects every spot first, then calls plant in order of screen
    /// height, so that nearer plants cover those behind them.
    /// </summary>
    static void Places(Art art, int columns, int rows, Action<float, float> plant)
    {
        var spots = new List<SKPoint>();
        for (var j = 0; j < rows; j++)
        {
            for (var i = 0; i < columns; i++)
            {
                // Cell centres are squeezed into 0.7 of the tile. With three columns they fall at
                // about 0.27, 0.5 and 0.73 before the wobble; the last argument lifts them to the
                // top of the bed.
                spots.Add(Iso.At(0.15f + 0.7f * (i + 0.5f) / columns + art.Dice.Wobble(0.02f), 0.13f + 0.7f * (j + 0.5f) / rows + art.Dice.Wobble(0.02f), 6));
            }
        }

        foreach (var p in spots.OrderBy(p => p.Y))
        {
            plant(p.X, p.Y);
        }
    }

    /// <summary>
    /// Draws one plant with its foot at x, y. The origin and the outline are held by using
    /// declarations, so they are undone on the early returns too.
    /// </summary>
    void Plant(Art art, float x, float y, int stage)
    {
        // The shadow is drawn before the origin moves, hence the x and y in it. Its radii grow
        // from 3 by 1.4 to 5 by 2.4, then stay at 10 by 4 for the last two stages.
        art.Fill(Shape.Ellipse(x + 3, y + 1, stage < 2 ? 3 + 2 * stage : 10, stage < 2 ? 1.4f + stage : 4), Palette.Shadow.Alpha(0.28f), 0.8f);
        using var here = art.At(x, y);
        if (stage == 0)
        {
            Seed(art);
            return;
        }

        // The outline opens only after the seed stage has returned, so mounds go without it. Ripe
        // grain takes its edge from Fruit because its stalks turn to that colour as well; the rest
        // keep the Leaf edge.
        using var edge = art.Edged(Hue.Shade(stage == Ripe && Growth == Growth.Grain ? Fruit.Deep : Leaf.Deep, 0.4f).Alpha(0.8f), 0.9f);
        if (stage == 1)
        {
            Sprout(art);
            return;
        }

        var ripe = stage == Ripe;
        // A new Growth value needs a case here, or it would show nothing but its shadow from stage
        // 2 on.
        switch (Growth)
        {
            case Growth.Grain: Grain(art, ripe); break;
            case Growth.Cob: Cob(art, ripe); break;
            case Growth.Head: Head(art, ripe); break;
            case Growth.Root: Root(art, ripe); break;
            case Growth.Bush: Berries(art, ripe); break;
            case Growth.Melon: Melon(art, ripe); break;
            case Growth.Flower: Bloom(art, ripe); break;
            case Growth.Cane: Cane(art, ripe); break;
            case Growth.Herb: Herb(art, ripe); break;
            case Growth.Crown: Crown(art, ripe); break;
        }
    }

    /// <summary>A mound of fresh soil with the first tip of green.</summary>
    void Seed(Art art)
    {
        art.Solid(Shape.Smooth(-7.5f, 1, -5, -4.4f, 0, -6, 5, -4.4f, 7.5f, 1, 0, 3), Palette.Soil.Tint(0.25f), 0.9f, 0.7f);
        // Leaf turns are in degrees with -90 pointing straight up, here and in the other forms;
        // -135 leans to the left and -48 to the right.
        art.Fill(Shape.Leaf(0, -4, 8, 4.6f, -135), Leaf[0.35f]);
        art.Fill(Shape.Leaf(0, -4, 8, 4.6f, -48), Leaf[0.05f]);
    }

    /// <summary>
    /// Three stalks, the upright middle one last so that it stands in front of the two leaning
    /// ones.
    /// </summary>
    void Cane(Art art, bool ripe)
    {
        var high = ripe ? 40 : 24;
        foreach (var (x, lean) in new[] { (-3f, -4f), (3.4f, 5f), (0f, 0f) })
        {
            art.Line(Shape.Lines(false, new(x, 0), new(x + lean, -high)), Fruit[-0.7f], 5);
            art.Line(Shape.Lines(false, new(x - 0.6f, 0), new(x + lean - 0.6f, -high)), Fruit[0.2f], 3);
            // The joints sit at 8, 17, 26 and 35 on a ripe stalk and at 8 and 17 on a green one.
            // Scaling lean by k / high keeps them on the slanted line.
            for (var k = 8f; k < high; k += 9)
            {
                art.Fill(Shape.Ellipse(x + lean * k / high, -k, 2.6f, 0.9f), Fruit[-0.9f]);
            }

            foreach (var turn in new[] { -150f, -112f, -66f, -28f })
            {
                art.Fill(Shape.Leaf(x + lean, -high + 2, ripe ? 19 : 14, 4.4f, turn + lean), Leaf[turn < -90 ? 0.2f : -0.25f]);
            }
        }
    }

    /// <summary>Stiff leaves around a fruit that wears some of its own.</summary>
    void Crown(Art art, bool ripe)
    {
        for (var i = 0; i < 7; i++)
        {
            // The fan runs from -168 to -12 degrees. It is lightest at the third leaf, 0.25, and
            // falls to -0.31 at the last one on the right.
            art.Fill(Shape.Leaf(0, 0, ripe ? 20 : 16, 4.6f, -168 + i * 26), Leaf[0.25f - MathF.Abs(i - 2) * 0.14f]);
        }

        if (!ripe)
        {
            return;
        }

        // The top leaves start at -20, inside the fruit that reaches up to -22, so they must be
        // drawn before it to have their bases hidden.
        for (var i = -1; i <= 1; i++)
        {
            art.Fill(Shape.Leaf(0, -20, 11, 4.6f, -90 + i * 34), Leaf[0.35f]);
        }

        art.Solid(Shape.Ellipse(0, -13, 6.6f, 9), Fruit, 0.9f, 0.7f);
        foreach (var k in new[] { -5f, 0f, 5f })
        {
            art.Line(Shape.Lines(false, new(-5, -13 + k), new(5, -16 + k)), Fruit[-0.6f], 1);
        }
    }

    /// <summary>Low and leafy; ripe herbs are twice as full.</summary>
    void Herb(Art art, bool ripe)
    {
        for (var i = 0; i < (ripe ? 11 : 6); i++)
        {
            // k runs from -1 to 1 over the fan, so its divisor must stay one less than the number
            // of leaves, 10 for 11 or 5 for 6. A leaf at either end has half the height of the
            // middle.
            float k = i / (ripe ? 10f : 5f) * 2 - 1, high = (ripe ? 15 : 9) * (1 - k * k * 0.5f);
            art.Fill(Shape.Leaf(k * (ripe ? 8 : 5), -high * 0.35f, ripe ? 12 : 9, ripe ? 8.4f : 6.4f, -90 + k * 66 + art.Dice.Wobble(10)), Leaf[0.2f - k * 0.25f + art.Dice.Wobble(0.16f)]);
        }

        art.Fill(Shape.Leaf(0, -5, ripe ? 11 : 8, 8, -120), Leaf[0.4f]);
        // A herb that is given the same ramp for Leaf and Fruit stays without flowers.
        if (ripe && Fruit != Leaf)
        {
            foreach (var (x, y) in new[] { (-5f, -17f), (4f, -19f), (8f, -11f) })
            {
                Foliage.Flower(art, x, y, 4.4f, Fruit, 4);
            }
        }
    }

    /// <summary>
    /// One seedling serves all forms at stage 1 and differs only in size: the first leaf is 13.5
    /// long for melons, which stand far apart, and 7.2 for the crowded grain.
    /// </summary>
    void Sprout(Art art)
    {
        var size = Growth == Growth.Melon ? 1.5f : Growth == Growth.Grain ? 0.8f : 1.15f;
        art.Fill(Shape.Leaf(0, 0, 9 * size, 5 * size, -150), Leaf[0.15f]);
        art.Fill(Shape.Leaf(0, 0, 9 * size, 5 * size, -38), Leaf[-0.15f]);
        art.Fill(Shape.Leaf(0, 0, 6 * size, 3 * size, -95), Leaf[0.4f]);
    }

    /// <summary>
    /// Fans leaves out evenly around upright. Spread is the angle to one side, so 52 covers 104
    /// degrees in all, and lift raises the point they grow from.
    /// </summary>
    void Blades(Art art, int count, float length, float width, float spread, float lift = 0)
    {
        for (var i = 0; i < count; i++)
        {
            // A single blade is set to the middle, since 0 / 0 would otherwise give NaN for its
            // angle and length.
            var k = count == 1 ? 0 : i / (count - 1f) * 2 - 1;
            art.Fill(Shape.Leaf(0, -lift, length * (1 - Math.Abs(k) * 0.2f), width, -90 + k * spread + art.Dice.Wobble(6)), Leaf[-0.25f * k - 0.1f + art.Dice.Wobble(0.2f)]);
        }
    }

    /// <summary>
    /// Three stalks lean left, upright and right, the middle one 3 higher than its neighbours.
    /// Green stalks get one blade each and skip the ear.
    /// </summary>
    void Grain(Art art, bool ripe)
    {
        var stalk = ripe ? Fruit : Leaf;
        for (var i = -1; i <= 1; i++)
        {
            float lean = i * 5 + art.Dice.Wobble(2), top = (ripe ? -27 : -19) + Math.Abs(i) * 3;
            art.Line(Shape.Curve(i * 1.5f, 0, lean * 0.5f, top * 0.6f, lean, top), stalk[-0.35f - i * 0.15f], 1.8f);
            if (!ripe)
            {
                art.Fill(Shape.Leaf(i, -4, 15, 4, -90 + i * 42), Leaf[0.1f - i * 0.2f]);
                continue;
            }

            // The ear is built upwards in pairs at 6 and 2 below the top and 2 above it, then
            // closed by the upright tip, so higher grains overlap lower ones.
            for (var k = 0; k < 3; k++)
            {
                art.Fill(Shape.Leaf(lean, top + 6 - k * 4, 7.5f, 4.6f, -142), Fruit[0.25f - i * 0.12f]);
                art.Fill(Shape.Leaf(lean, top + 6 - k * 4, 7.5f, 4.6f, -38), Fruit[-0.2f - i * 0.12f]);
            }

            art.Fill(Shape.Leaf(lean, top - 4, 7, 4, -90), Fruit[0.4f]);
        }
    }

    void Cob(Art art, bool ripe)
    {
        var h = ripe ? 40 : 26;
        art.Line(Shape.Curve(0, 0, 1, -h * 0.5f, 0, -h), Leaf[-0.45f], 3);
        for (var i = 0; i < (ripe ? 5 : 4); i++)
        {
            // Leaves alternate between left and right and climb by 0.19 of the height. On a ripe
            // stalk they start at 3, 10.6, 18.2, 25.8 and 33.4, each 1.5 shorter than the one
            // below.
            art.Fill(Shape.Leaf(0, -3 - i * h * 0.19f, 19 - i * 1.5f, 6.5f, i % 2 == 0 ? -148 : -32), Leaf[i % 2 == 0 ? 0.18f : -0.3f]);
        }

        if (!ripe)
        {
            return;
        }

        // The small leaf goes on after the cob and a little lower, so that it wraps the base like
        // a husk.
        foreach (var (dx, dy, turn) in new[] { (-4f, -18f, -108f), (4.5f, -25f, -74f) })
        {
            art.Solid(Shape.Leaf(dx, dy, 18, 11, turn), Fruit, 1, 0.6f);
            art.Fill(Shape.Leaf(dx, dy + 1, 11, 8, turn - 12), Leaf[0.2f]);
        }

        art.Fill(Shape.Leaf(0, -h, 9, 4, -110), Palette.Straw[0.3f]);
        art.Fill(Shape.Leaf(0, -h, 9, 4, -70), Palette.Straw[0]);
    }

    void Head(Art art, bool ripe)
    {
        // Everything in this form is measured in r, so a green head is the ripe one's leaves at 8
        // instead of 12.5, without the heart.
        var r = ripe ? 12.5f : 8;
        for (var i = 0; i < 6; i++)
        {
            // Six leaves fan from flat left, -180, to flat right, 0. The two after them point
            // below level and lie in front, and the ripe heart then covers the middle.
            art.Fill(Shape.Leaf(0, -r * 0.4f, r * 1.35f, r * 1.05f, -180 + i * 36 + art.Dice.Wobble(6)), Leaf[0.12f - i * 0.1f]);
        }

        art.Fill(Shape.Leaf(-2, -r * 0.3f, r * 1.1f, r, 155), Leaf[0.25f]);
        art.Fill(Shape.Leaf(2, -r * 0.3f, r * 1.1f, r, 22), Leaf[-0.35f]);
        if (!ripe)
        {
            return;
        }

        art.Solid(Shape.Ellipse(0, -r * 0.66f, r * 0.78f, r * 0.7f), Fruit, 1, 0.7f);
        art.Line(Shape.Curve(-r * 0.4f, -r * 1.1f, 0, -r * 0.7f, -r * 0.1f, -r * 0.15f), Fruit[0.75f], 1.3f);
        art.Line(Shape.Curve(r * 0.35f, -r * 1.1f, 0, -r * 0.6f), Fruit[0.6f], 1.1f);
    }

    void Root(Art art, bool ripe)
    {
        // The root comes first so that the blades, lifted by 7, spring from inside its top, which
        // reaches 9.5. Unripe blades rise straight from the soil.
        if (ripe)
        {
            art.Solid(Shape.Ellipse(0, -3.5f, 7.5f, 6), Fruit, 1, 0.7f);
            art.Shine(-2.6f, -5.6f, 2, 1.2f);
        }

        Blades(art, ripe ? 7 : 5, ripe ? 21 : 15, 5, 52, ripe ? 7 : 0);
    }

    void Berries(Art art, bool ripe)
    {
        var s = ripe ? 12.5f : 9;
        Foliage.Clump(art, 0, -s * 0.85f, s, s * 0.95f, Leaf, 0.05f);
        if (!ripe)
        {
            return;
        }

        foreach (var (dx, dy) in new[] { (-6f, -7f), (4f, -15f), (6f, -5.5f), (-3f, -17f) })
        {
            // Hanging stretches the fruit without changing its area: a value of 4 gives radii 2
            // and 8, and 1 gives a circle of 4. It must be above zero, as its root is a divisor.
            art.Solid(Shape.Ellipse(dx, dy, 4 / MathF.Sqrt(Hanging), 4 * MathF.Sqrt(Hanging), dx * 2), Fruit, 1, 0.7f);
            art.Shine(dx - 1.2f, dy - 1.4f * Hanging, 1.1f, 0.8f * Hanging);
        }
    }

    void Melon(Art art, bool ripe)
    {
        for (var i = 0; i < 5; i++)
        {
            // Steps of 1.35 radians are a little more than a fifth of a turn, so the five clouds
            // ring the plant unevenly. The tones cycle through -0.3, -0.16 and -0.02.
            art.Fill(Shape.Cloud(art.Dice, MathF.Cos(i * 1.35f + 0.6f) * 13, -4 + MathF.Sin(i * 1.35f + 0.6f) * 6, 8, 5.5f, 6), Leaf[-0.1f + i % 3 * 0.14f - 0.2f]);
        }

        if (!ripe)
        {
            Foliage.Flower(art, 2, -7, 7, Palette.Gold);
            return;
        }

        Ribbed(art, 0, -9, 14, 10.5f, Fruit);
        art.Line(Shape.Curve(0, -18, 1, -22, 4, -23), Leaf[-0.7f], 3);
    }

    void Bloom(Art art, bool ripe)
    {
        var h = ripe ? 22 : 13;
        art.Line(Shape.Curve(0, 0, 0.6f, -h), Leaf[-0.4f], 2.4f);
        art.Fill(Shape.Leaf(0, -1, 13, 6, -148), Leaf[0.15f]);
        art.Fill(Shape.Leaf(0, -1, 13, 6, -32), Leaf[-0.25f]);
        if (ripe)
        {
            Foliage.Flower(art, 0, -h - 3, 12, Fruit, 6);
        }
        else
        {
            // The bud already wears the Fruit colour at stage 2, and starts 3 below the stem's tip
            // so that no gap shows.
            art.Solid(Shape.Leaf(0, -h + 3, 9, 6.5f, -90), Fruit, 0.8f, 0.6f);
        }
    }

    /// <summary>A pumpkin: fat ribs, the middle one on top.</summary>
    public static void Ribbed(Art art, float x, float y, float rx, float ry, Ramp ramp)
    {
        // The order matters: the outer ribs come first and 0 last, so each inner rib covers the
        // edges of those beside it.
        foreach (var k in new[] { -0.62f, 0.62f, -0.34f, 0.34f, 0 })
        {
            // Ribs narrow outwards so that the whole keeps to rx. At rx 14 the outermost is
            // centred 8.68 out with a radius of 5.54, which ends at 14.2. Ribs on the left are
            // tinted lighter.
            art.Solid(Shape.Ellipse(x + k * rx, y, rx * (0.52f - Math.Abs(k) * 0.2f), ry * (1 - Math.Abs(k) * 0.14f)), ramp.Tint(-k * 0.22f), 0.8f, 0.8f);
        }
    }
}
