namespace Marrowby.ContentBuilder.Town;

/// <summary>How a crop grows; each form has its own seedling, young and ripe look.</summary>
public enum Growth { Grain, Cob, Head, Root, Bush, Melon, Flower }

/// <summary>A crop on its 1x1 bed. Stage 0 has just sprouted, 1 is half grown, 2 is ripe.</summary>
public sealed record Crop(Growth Growth, Ramp Leaf, Ramp Fruit)
{
    /// <summary>Anchored at the tile's back corner. The plants shade their own bed, so there is no shadow picture.</summary>
    public Sprite Sprite(int stage, int seed = 4) => Town.Sprite.Plain(new(-80, -70, 80, 80), art => Draw(art, stage), seed: seed);

    public void Draw(Art art, int stage)
    {
        Bed(art);
        if (Growth == Growth.Melon) Places(art, 2, 2, (x, y) => Plant(art, x, y, stage));
        else if (Growth == Growth.Grain) Places(art, 5, 4, (x, y) => Plant(art, x, y, stage));
        else Places(art, 3, 3, (x, y) => Plant(art, x, y, stage));
    }

    /// <summary>Raised soil with furrows, drawn lying on the tile whose back corner is 0, 0.</summary>
    public static void Bed(Art art)
    {
        const float rim = 4.5f, high = 6;
        var soil = Palette.Soil;
        using (art.In(Iso.Ground(0, 0)))
            art.Fill(Shape.Box(rim, rim, 64 - rim, 64 - rim, 9), Hue.Shade(soil.Deep, 0.3f));
        using (art.In(Iso.Ground(0, 0, high)))
        {
            var top = Shape.Box(rim, rim, 64 - rim, 64 - rim, 9);
            art.Fill(top, new(0, 0), new(64, 64), soil[0.12f], soil[-0.2f]);
            using (art.In(top))
                for (var i = 0; i < 4; i++)
                {
                    var y = rim + 1 + i * 14;
                    art.Fill(Shape.Box(2, y + 9, 62, y + 14.5f, 2), soil[-0.75f].Alpha(0.75f), 0.7f);
                    art.Line(Shape.Curve(rim + 4, y + 2.5f, 32, y + 2 + art.Dice.Wobble(1.5f), 60 - rim, y + 2.5f), soil[0.42f].Alpha(0.65f), 2.2f);
                    for (var k = 0; k < 3; k++)
                        art.Fill(Shape.Ellipse(art.Dice.Between(8, 56), y + art.Dice.Between(3, 8), 2.3f, 1.5f), soil[art.Dice.Pick(-0.5f, 0.35f)]);
                }
            art.Line(Shape.Box(rim + 1, rim + 1, 63 - rim, 63 - rim, 8), soil[0.35f].Alpha(0.5f), 1.2f);
        }
    }

    static void Places(Art art, int columns, int rows, Action<float, float> plant)
    {
        var spots = new List<SKPoint>();
        for (var j = 0; j < rows; j++)
            for (var i = 0; i < columns; i++)
                spots.Add(Iso.At(0.15f + 0.7f * (i + 0.5f) / columns + art.Dice.Wobble(0.02f), 0.13f + 0.7f * (j + 0.5f) / rows + art.Dice.Wobble(0.02f), 6));
        foreach (var p in spots.OrderBy(p => p.Y)) plant(p.X, p.Y);
    }

    void Plant(Art art, float x, float y, int stage)
    {
        art.Fill(Shape.Ellipse(x + 3, y + 1, stage == 0 ? 5 : 10, stage == 0 ? 2 : 4), Palette.Shadow.Alpha(0.28f), 0.8f);
        using var here = art.At(x, y);
        using var edge = art.Edged(Hue.Shade(stage == 2 && Growth == Growth.Grain ? Fruit.Deep : Leaf.Deep, 0.4f).Alpha(0.8f), 0.9f);
        if (stage == 0) { Sprout(art); return; }
        var ripe = stage == 2;
        switch (Growth)
        {
            case Growth.Grain: Grain(art, ripe); break;
            case Growth.Cob: Cob(art, ripe); break;
            case Growth.Head: Head(art, ripe); break;
            case Growth.Root: Root(art, ripe); break;
            case Growth.Bush: Berries(art, ripe); break;
            case Growth.Melon: Melon(art, ripe); break;
            case Growth.Flower: Bloom(art, ripe); break;
        }
    }

    void Sprout(Art art)
    {
        var size = Growth == Growth.Melon ? 1.5f : Growth == Growth.Grain ? 0.8f : 1.15f;
        art.Fill(Shape.Leaf(0, 0, 9 * size, 5 * size, -150), Leaf[0.15f]);
        art.Fill(Shape.Leaf(0, 0, 9 * size, 5 * size, -38), Leaf[-0.15f]);
        art.Fill(Shape.Leaf(0, 0, 6 * size, 3 * size, -95), Leaf[0.4f]);
    }

    void Blades(Art art, int count, float length, float width, float spread, float lift = 0)
    {
        for (var i = 0; i < count; i++)
        {
            var k = count == 1 ? 0 : i / (count - 1f) * 2 - 1;
            art.Fill(Shape.Leaf(0, -lift, length * (1 - Math.Abs(k) * 0.2f), width, -90 + k * spread + art.Dice.Wobble(6)), Leaf[-0.25f * k - 0.1f + art.Dice.Wobble(0.2f)]);
        }
    }

    void Grain(Art art, bool ripe)
    {
        var stalk = ripe ? Fruit : Leaf;
        for (var i = -1; i <= 1; i++)
        {
            float lean = i * 5 + art.Dice.Wobble(2), top = (ripe ? -27 : -19) + Math.Abs(i) * 3;
            art.Line(Shape.Curve(i * 1.5f, 0, lean * 0.5f, top * 0.6f, lean, top), stalk[-0.35f - i * 0.15f], 1.8f);
            if (!ripe) { art.Fill(Shape.Leaf(i, -4, 15, 4, -90 + i * 42), Leaf[0.1f - i * 0.2f]); continue; }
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
            art.Fill(Shape.Leaf(0, -3 - i * h * 0.19f, 19 - i * 1.5f, 6.5f, i % 2 == 0 ? -148 : -32), Leaf[i % 2 == 0 ? 0.18f : -0.3f]);
        if (!ripe) return;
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
        var r = ripe ? 12.5f : 8;
        for (var i = 0; i < 6; i++)
            art.Fill(Shape.Leaf(0, -r * 0.4f, r * 1.35f, r * 1.05f, -180 + i * 36 + art.Dice.Wobble(6)), Leaf[0.12f - i * 0.1f]);
        art.Fill(Shape.Leaf(-2, -r * 0.3f, r * 1.1f, r, 155), Leaf[0.25f]);
        art.Fill(Shape.Leaf(2, -r * 0.3f, r * 1.1f, r, 22), Leaf[-0.35f]);
        if (!ripe) return;
        art.Solid(Shape.Ellipse(0, -r * 0.66f, r * 0.78f, r * 0.7f), Fruit, 1, 0.7f);
        art.Line(Shape.Curve(-r * 0.4f, -r * 1.1f, 0, -r * 0.7f, -r * 0.1f, -r * 0.15f), Fruit[0.75f], 1.3f);
        art.Line(Shape.Curve(r * 0.35f, -r * 1.1f, 0, -r * 0.6f), Fruit[0.6f], 1.1f);
    }

    void Root(Art art, bool ripe)
    {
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
        if (!ripe) return;
        foreach (var (dx, dy) in new[] { (-6f, -7f), (4f, -15f), (6f, -5.5f), (-3f, -17f) })
        {
            art.Solid(Shape.Circle(dx, dy, 4), Fruit, 1, 0.7f);
            art.Shine(dx - 1.2f, dy - 1.4f, 1.1f, 0.8f);
        }
    }

    void Melon(Art art, bool ripe)
    {
        for (var i = 0; i < 5; i++)
            art.Fill(Shape.Cloud(art.Dice, MathF.Cos(i * 1.35f + 0.6f) * 13, -4 + MathF.Sin(i * 1.35f + 0.6f) * 6, 8, 5.5f, 6), Leaf[-0.1f + i % 3 * 0.14f - 0.2f]);
        if (!ripe) { Foliage.Flower(art, 2, -7, 7, Palette.Gold); return; }
        Ribbed(art, 0, -9, 14, 10.5f, Fruit);
        art.Line(Shape.Curve(0, -18, 1, -22, 4, -23), Leaf[-0.7f], 3);
    }

    void Bloom(Art art, bool ripe)
    {
        var h = ripe ? 22 : 13;
        art.Line(Shape.Curve(0, 0, 0.6f, -h), Leaf[-0.4f], 2.4f);
        art.Fill(Shape.Leaf(0, -1, 13, 6, -148), Leaf[0.15f]);
        art.Fill(Shape.Leaf(0, -1, 13, 6, -32), Leaf[-0.25f]);
        if (ripe) Foliage.Flower(art, 0, -h - 3, 12, Fruit, 6);
        else art.Solid(Shape.Leaf(0, -h + 3, 9, 6.5f, -90), Fruit, 0.8f, 0.6f);
    }

    /// <summary>A pumpkin: fat ribs, the middle one on top.</summary>
    public static void Ribbed(Art art, float x, float y, float rx, float ry, Ramp ramp)
    {
        foreach (var k in new[] { -0.62f, 0.62f, -0.34f, 0.34f, 0 })
            art.Solid(Shape.Ellipse(x + k * rx, y, rx * (0.52f - Math.Abs(k) * 0.2f), ry * (1 - Math.Abs(k) * 0.14f)), ramp.Tint(-k * 0.22f), 0.8f, 0.8f);
    }
}
