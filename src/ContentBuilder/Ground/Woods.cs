using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>
/// The woods around the town. They are painted into the ground, so nothing in them may reach over tiles on which something
/// can stand: before those grow only shrubs and flowers, and the trees begin some steps behind.
/// </summary>
public sealed class Woods
{
    /// <summary>How far beyond the map trees grow, in tiles.</summary>
    private const int Beyond = 44;

    private sealed record Kind(Town.Sprite Sprite, float Height);

    private sealed record Plant(Kind Kind, SKPoint At, float Depth, bool Flip);

    private readonly TownMap map;
    private readonly List<Plant> plants = [];
    private readonly Kind[] broad, pines, rocks, shrubs, weeds;

    public Woods(TownMap map)
    {
        this.map = map;
        var leaf = Palette.Leaf.Tint(-0.1f);
        broad = [.. Enumerable.Range(0, 6).Select(i => Make(new Tree(leaf.Toward(Palette.Pine, i * 0.07f).Tint((i % 3 - 1) * 0.08f)) { Height = 100 + i * 7, Spread = 42 + i * 2.4f, Slim = 0.86f + i % 3 * 0.1f }.Sprite(60 + i), 100 + i * 7))];
        pines = [.. Enumerable.Range(0, 5).Select(i => Make(new Conifer(Palette.Pine.Tint((i % 3 - 1) * 0.1f)) { Height = 104 + i * 13, Spread = 36 + i * 2, Skirts = 3 + i % 2 }.Sprite(70 + i), 104 + i * 13))];
        rocks = [.. Enumerable.Range(0, 4).Select(i => Make(new Rock(15 + i * 5).Sprite(80 + i), 15 + i * 5))];
        shrubs = [.. Enumerable.Range(0, 6).Select(i => Make(new Bush(leaf.Tint(i % 2 * 0.12f)) { Size = 13 + i * 2.6f, Blossom = i % 3 == 1 ? Palette.White : i % 3 == 2 ? Palette.Blossom : null }.Sprite(90 + i), (13 + i * 2.6f) * 1.4f))];
        weeds = [.. Enumerable.Range(0, Wilderness.Looks).Select(i => Make(Town.Sprite.Standing(art => Blades(art, i), 8, 9, 8, 40 + i), 22))];
        for (int u = -Beyond; u < map.UCount; u++)
        {
            for (int v = -Beyond; v < map.VCount + Beyond; v++)
            {
                if (!map.IsUsed(u, v) && map[u, v] != TownMap.Water && !TownMap.IsPond(u, v) && !TownMap.IsRailway(u, v) && !TownMap.IsClearing(u, v))
                {
                    Grow(u, v);
                }
            }
        }

        plants.Sort((a, b) => a.Depth.CompareTo(b.Depth));
    }

    private static Kind Make(Town.Sprite sprite, float height) => new(sprite, height);

    private static void Blades(Art art, int look)
    {
        foreach (var (x, y) in new[] { (-11f, -3f), (9f, -4f), (-1f, 3f) })
        {
            Foliage.Tuft(art, x, y, Palette.Grass.Toward(Palette.Leaf, 0.4f).Tint(-0.08f), 14, 5);
        }

        if (look > 0)
        {
            Foliage.Flower(art, look * 5 - 12, -15, 6, look == 1 ? Palette.Gold : look == 2 ? Palette.Blossom : Palette.White);
        }
    }

    private void Grow(int u, int v)
    {
        var dice = new Dice(u * 7919 + v * 104729 + 5);
        float room = RoomAbove(u, v), pick = dice.Next(), wood = Noise.At(u * 0.16f + 50, v * 0.16f + 50, 21), pine = Noise.At(u * 0.11f + 9, v * 0.11f + 70, 33);
        var (away, free) = Away(u, v);
        var at = new SKPoint(v + 0.5f + away.X + dice.Wobble(free), u + 0.5f + away.Y + dice.Wobble(free));
        bool shore = IsNearWater(u, v);
        // Clearings let the light in; thick woods begin a little way behind them.
        var choice = room < 30 || shore
            ? (pick < 0.2f ? Any(shrubs) : pick < 0.3f ? Any(rocks) : pick < 0.62f ? Any(weeds) : null)
            : wood < 0.3f ? (pick < 0.25f ? Any(weeds) : pick < 0.34f ? Any(shrubs) : null)
            : pick < 0.06f ? Any(rocks) : pick < 0.16f ? Any(shrubs) : pick < 0.96f ? Any(dice.Next() < (pine - 0.3f) * 2.4f ? pines : broad) : null;
        while (choice is not null && choice.Height > room)
        {
            choice = choice.Height > 60 && room > 40 ? Any(shrubs) : choice.Height > 24 && room > 24 ? Any(weeds) : null;
        }

        if (choice is not null)
        {
            plants.Add(new(choice, Iso.At(at.X, at.Y), at.X + at.Y, dice.Chance(0.5f)));
        }

        Kind Any(Kind[] kinds) => kinds[(int)(dice.Next() * 0.999f * kinds.Length)];
    }

    /// <summary>How high a plant may be before it covers a tile that is used.</summary>
    private float RoomAbove(int u, int v)
    {
        for (int rows = 1; rows <= 6; rows++)
        {
            for (int up = 0; up <= rows; up++)
            {
                if (Math.Abs(2 * up - rows) <= 2 && (map.IsUsed(u - up, v - (rows - up)) || TownMap.IsPond(u - up, v - (rows - up)) || TownMap.IsRailway(u - up, v - (rows - up)) || TownMap.IsClearing(u - up, v - (rows - up))))
                {
                    return rows * 32 - 6;
                }
            }
        }

        return 400;
    }

    /// <summary>
    /// What borders on used tiles keeps to the far side of its own: the undergrowth of locked land spreads a little. Also tells
    /// how far it may stray from there.
    /// </summary>
    private (SKPoint To, float Free) Away(int u, int v)
    {
        var to = SKPoint.Empty;
        bool borders = false;
        for (int i = -1; i <= 1; i++)
        {
            for (int j = -1; j <= 1; j++)
            {
                if (map.IsUsed(u + i, v + j))
                {
                    (to, borders) = (to - new SKSize(j, i), true);
                }
            }
        }

        return (new(Math.Clamp(to.X, -1, 1) * 0.3f, Math.Clamp(to.Y, -1, 1) * 0.3f), borders ? 0.1f : 0.32f);
    }

    private bool IsNearWater(int u, int v)
    {
        for (int i = -1; i <= 1; i++)
        {
            for (int j = -1; j <= 1; j++)
            {
                if (map[u + i, v + j] == TownMap.Water)
                {
                    return true;
                }
            }
        }

        return false;
    }

    /// <summary>Paints what shows in a part of the field, over its grass: first the dark floor of the woods, then shadows, then plants.</summary>
    public void Paint(Art art, SKRect view)
    {
        var seen = plants.Where(p => view.IntersectsWith(Reach(p))).ToArray();
        foreach (var plant in seen)
        {
            if (plant.Kind.Height > 60)
            {
                art.Fill(Shape.Blob(new Dice((int)plant.At.X), plant.At.X, plant.At.Y, 78, 40, 0.09f), Palette.Grass.Toward(Palette.Leaf, 0.6f)[-0.34f].Alpha(0.6f), 9);
            }
        }

        foreach (var plant in seen)
        {
            (plant.Flip ? plant.Kind.Sprite.FlippedShadow : plant.Kind.Sprite.Shadow)?.Place(art.Canvas, plant.At, 1, plant.Flip);
        }

        foreach (var plant in seen)
        {
            plant.Kind.Sprite.Body.Place(art.Canvas, plant.At, 1, plant.Flip);
        }
    }

    private static SKRect Reach(Plant plant) => new(plant.At.X - 150, plant.At.Y - 200, plant.At.X + 150, plant.At.Y + 70);
}
