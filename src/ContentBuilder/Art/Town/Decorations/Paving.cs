namespace Marrowby.ContentBuilder.Town;

/// <summary>
/// A tile of road that a player lays. It is a picture of its own, and grows together with its neighbours: each joined side
/// fills the gap between them.
/// </summary>
/// <param name="Sand">What shows between the stones.</param>
/// <param name="Stones">Lays the surface in a square of 64, clipped to the tile.</param>
public sealed record Paving(Ramp Sand, Action<Art> Stones)
{
    /// <summary>Single stones in the grass do not grow together.</summary>
    public bool Loose { get; init; }

    const float rim = 1.2f;

    public Sprite Sprite()
    {
        var tile = Shape.Box(rim, rim, 64 - rim, 64 - rim, 7);
        return new(Picture.Draw(new(-1, -1, 1, 1), _ => { }, 0))
        {
            Floor = Picture.Draw(new(-80, -20, 80, 90), art =>
            {
                using var ground = art.In(Iso.Ground(0, 0));
                if (!Loose)
                {
                    art.Fill(Shape.Box(1, 1, 63, 63, 8), Palette.Grass[-0.5f].Alpha(0.7f), 0.8f);
                    art.Fill(tile, Sand[-0.3f]);
                }

                using (art.In(Loose ? Shape.Box(0, 0, 64, 64) : tile))
                {
                    Stones(art);
                }
            }, 0, 7),
            Joints = Loose ? new Dictionary<Edge, Picture>() : Edges.Each(side => Picture.Draw(new(-80, -20, 80, 90), art =>
            {
                using var ground = art.In(Iso.Ground(0, 0));
                const float reach = rim + 1, corner = 7;
                art.Fill(side switch
                {
                    Edge.LeftTop => Shape.Box(-0.4f, corner - 3, reach, 64 - corner + 3),
                    Edge.RightTop => Shape.Box(corner - 3, -0.4f, 64 - corner + 3, reach),
                    Edge.LeftBottom => Shape.Box(corner - 3, 64 - reach, 64 - corner + 3, 64.4f),
                    _ => Shape.Box(64 - reach, corner - 3, 64.4f, 64 - corner + 3),
                }, Sand[-0.3f]);
            }, 0)),
        };
    }

    static void Grid(Art art, int columns, int rows, Ramp stone, float corner, float gap = 1.5f, float shift = 0, float rough = 0.22f)
    {
        float w = 61.4f / columns, h = 61.4f / rows;
        for (var r = 0; r < rows; r++)
        {
            for (var c = shift > 0 && r % 2 == 1 ? -1 : 0; c < columns; c++)
            {
                float x = 1.3f + (c + (r % 2 == 1 ? shift : 0)) * w, y = 1.3f + r * h;
                Slab(art, Math.Max(x, 1.3f) + gap / 2, y + gap / 2, Math.Min(x + w, 62.7f) - gap / 2, y + h - gap / 2, stone.Tint(art.Dice.Wobble(rough)), corner);
            }
        }
    }

    static void Slab(Art art, float left, float top, float right, float bottom, Ramp stone, float corner)
    {
        if (right - left < 3)
        {
            return;
        }

        var slab = Shape.Box(left, top, right, bottom, corner);
        art.Fill(slab.Moved(0.7f, 0.9f), stone[-0.9f].Alpha(0.5f));
        art.Fill(slab, stone[0.05f]);
        art.Line(Shape.Lines(false, new(left + corner, top + 0.9f), new(right - corner, top + 0.9f)), stone[0.6f].Alpha(0.8f), 1.2f);
    }

    static void Pebbles(Art art, int count, Ramp stone, float size)
    {
        for (var i = 0; i < count; i++)
        {
            // A spiral keeps pebbles apart.
            float r = MathF.Sqrt((i + 0.5f) / count) * 42, a = i * 2.4f, x = 32 + MathF.Cos(a) * r, y = 32 + MathF.Sin(a) * r, s = size * art.Dice.Between(0.7f, 1.2f);
            if (x < 5 || y < 5 || x > 59 || y > 59)
            {
                continue;
            }

            art.Fill(Shape.Blob(art.Dice, x + 0.7f, y + 0.9f, s, s * 0.86f, 0.1f, 7), stone[-0.9f].Alpha(0.45f));
            art.Fill(Shape.Blob(art.Dice, x, y, s, s * 0.86f, 0.1f, 7), stone[art.Dice.Between(-0.2f, 0.5f)]);
        }
    }

    public static readonly IReadOnlyDictionary<string, Paving> All = new Dictionary<string, Paving>
    {
        ["dirt_road"] = new(Palette.Path.Toward(Palette.Soil, 0.3f), art => Pebbles(art, 9, Palette.Path.Toward(Palette.Soil, 0.15f), 5)),
        ["gravel_road"] = new(Palette.Stone.Toward(Palette.Path, 0.5f), art => Pebbles(art, 58, Palette.Stone.Toward(Palette.Path, 0.25f).Tint(0.15f), 3.6f)),
        ["stone_road"] = new(Palette.Path.Toward(Palette.Stone, 0.3f), art => Grid(art, 4, 4, Palette.Stone.Toward(Palette.Path, 0.35f).Tint(0.1f), 4, 1.8f, 0.5f)),
        ["brick_road"] = new(Palette.Path, art => Grid(art, 3, 7, Palette.Brick.Tint(0.12f), 1.4f, 1.3f, 0.5f)),
        ["wood_deck"] = new(Palette.Wood.Tint(-0.5f), art =>
        {
            Grid(art, 1, 5, Palette.Wood.Tint(0.15f), 1, 1.3f);
            for (var i = 0; i < 5; i++)
            {
                foreach (var x in new[] { 7f, 57f })
                {
                    art.Fill(Shape.Circle(x, 8.6f + i * 11.8f, 1.1f), Palette.DarkWood[-0.5f]);
                }
            }
        }),
        ["flower_path"] = new(Palette.Path.Toward(Palette.Blossom, 0.25f).Tint(0.2f), art =>
        {
            Ramp[] petals = [Palette.Blossom, Palette.White, Palette.Blossom.Tint(0.4f), Palette.Gold];
            for (var i = 0; i < 17; i++)
            {
                float r = MathF.Sqrt((i + 0.5f) / 17) * 30, a = i * 2.4f;
                using (art.At(32 + MathF.Cos(a) * r, 32 + MathF.Sin(a) * r))
                {
                    Foliage.Flower(art, 0, 0, art.Dice.Between(4, 6.4f), petals[i % 4]);
                }
            }
        }),
        ["star_road"] = new(Palette.Blue.Tint(0.25f), art =>
        {
            Grid(art, 2, 2, Palette.Blue.Tint(0.12f), 3, 1.6f, 0, 0.08f);
            foreach (var (x, y, r) in new[] { (32f, 32f, 15f), (12f, 12f, 4.4f), (52f, 13f, 5f), (12f, 52f, 5f), (52f, 51f, 4.4f) })
            {
                art.Solid(Shape.Star(x, y, r, r * 0.48f, 5, 1.4f, -45), Palette.Gold.Tint(0.2f), 0.6f, 0.8f);
            }
        }),
        ["marble_road"] = new(Palette.Gold.Toward(Palette.White, 0.3f), art =>
        {
            Grid(art, 2, 2, Palette.White, 1.5f, 2, 0, 0.06f);
            foreach (var (x, y) in new[] { (10f, 20f), (40f, 12f), (18f, 44f), (46f, 50f) })
            {
                art.Line(Shape.Curve(x - 6, y - 3, x, y + 1, x + 5, y - 1, x + 12, y + 4), Palette.White[-0.6f].Alpha(0.6f), 1.2f);
            }

            art.Solid(Shape.Turn(Shape.Box(26, 26, 38, 38, 1), 45, 32, 32), Palette.Gold, 0.5f, 0.8f);
        }),
        ["stepping_stones"] = new(Palette.Stone, art =>
        {
            foreach (var (x, y, r) in new[] { (16f, 17f, 12f), (46f, 26f, 13f), (22f, 46f, 13f), (51f, 54f, 8f) })
            {
                art.Fill(Shape.Blob(art.Dice, x + 1, y + 1.6f, r + 1.4f, r, 0.06f), Palette.Grass[-0.7f].Alpha(0.8f));
                art.Fill(Shape.Blob(art.Dice, x, y, r, r * 0.94f, 0.06f), Palette.Stone[0.28f]);
                art.Fill(Shape.Blob(art.Dice, x - 2, y - 2, r * 0.6f, r * 0.5f, 0.06f), Palette.Stone[0.6f]);
            }
        })
        { Loose = true },
        ["mosaic_road"] = new(Palette.Cream.Tint(-0.1f), art =>
        {
            Ramp[] glass = [Palette.Sky, Palette.Green, Palette.Gold, Palette.Orange, Palette.Red, Palette.Plum];
            foreach (var (r, count) in new[] { (27f, 20), (20f, 14), (13f, 9), (6f, 4) })
            {
                for (var i = 0; i < count; i++)
                {
                    float a = i * MathF.Tau / count;
                    art.Fill(Shape.Turn(Shape.Box(32 + r - 2.8f, 32 - 2.8f, 32 + r + 2.8f, 32 + 2.8f, 1), a * 180 / MathF.PI, 32, 32), glass[(i + (int)r) % 6][0.12f]);
                }
            }

            foreach (var (x, y) in new[] { (7f, 7f), (57f, 7f), (7f, 57f), (57f, 57f) })
            {
                art.Fill(Shape.Circle(x, y, 3.4f), Palette.Sky[0.2f]);
            }
        }),
    };
}
