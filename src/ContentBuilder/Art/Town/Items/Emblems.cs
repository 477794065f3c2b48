namespace Marrowby.ContentBuilder.Town;

/// <summary>Crests of the town's ranks, medals and other marks, by the names of the client's sprites.</summary>
public static class Emblems
{
    /// <summary>Each class of ranks with its colour and what the town is known for by then.</summary>
    static readonly (Ramp Field, Action<Art> Sign)[] ranks =
    [
        (Palette.Green, Icon.Carrot), (Palette.Wood, Icon.Shovel), (Palette.Straw, Icon.Wheat), (Palette.Orange, Icon.Basket), (Palette.Red, Icon.GoldBar),
        (Palette.Sky, Icon.Horseshoe), (Palette.Blue, Icon.Key), (Palette.Leaf, Icon.Bouquet), (Palette.Pine, Icon.Log), (Palette.Iron, Icon.Pickaxe), (Palette.Soil, Icon.LandDeed),
        (Palette.Stone.Toward(Palette.Blue, 0.4f), Icon.Anchor), (Palette.Plum, Icon.Hourglass), (Palette.Warning, Icon.Feather), (Palette.Blossom, Icon.Gem), (Palette.Plum.Toward(Palette.Red, 0.4f), Icon.Crown),
    ];

    static readonly Ramp silver = Palette.Steel.Tint(0.15f), bronze = Palette.Orange.Toward(Palette.Wood, 0.6f);

    public static readonly IReadOnlyDictionary<string, Action<Art>> All = Named().ToDictionary(e => e.Name, e => e.Draw);

    static IEnumerable<(string Name, Action<Art> Draw)> Named()
    {
        for (var i = 0; i < ranks.Length; i++)
        {
            var rank = i;
            yield return ($"UserRank0{i + 1}Img", art => Crest(art, rank));
            yield return ($"UserRank0{i + 1}Ico", ranks[rank].Sign);
        }

        for (var i = 1; i <= 5; i++)
        {
            var count = i;
            yield return ($"UserRankStar0{i}Ico", art => Stars(art, count));
        }

        Ramp[] medals = [Palette.Gold, silver, bronze, Palette.Sky];
        for (var i = 0; i < medals.Length; i++)
        {
            var metal = medals[i];
            yield return ($"RankingMedal{i}", art => Medal(art, metal));
        }

        yield return ("RankingArrow0", art => Arrow(art, Palette.Green, -90));
        yield return ("RankingArrow1", art => Arrow(art, Palette.Warning, 90));
        yield return ("RankingArrow2", art => Arrow(art, Palette.Sky, 0));
        yield return ("PresentIcon_Diamond", Icon.Crystal);
        yield return ("PresentIcon_Money", Icon.Coin);
        yield return ("PresentIcon_DecoObject", Icon.RedGift);
    }

    /// <summary>A shield that grows richer: plain, with a gold rim, with laurel, with wings.</summary>
    static void Crest(Art art, int rank)
    {
        Ramp rim = rank switch { < 2 => Palette.Wood, < 5 => silver, _ => Palette.Gold }, field = ranks[rank].Field;
        if (rank >= 12)
        {
            foreach (var side in new[] { -1, 1 })
            {
                for (var i = 0; i < 4; i++)
                {
                    art.Solid(Shape.Leaf(48 + side * 26, 62 - i * 5, 26 + i * 5, 15, side > 0 ? -8 - i * 17 : 188 + i * 17), rank >= 14 ? Palette.Gold.Tint(0.2f) : Palette.White, 0.7f, 0.9f);
                }
            }
        }
        else if (rank >= 7)
        {
            foreach (var side in new[] { -1, 1 })
            {
                for (var i = 0; i < 6; i++)
                {
                    float a = (90 - side * (16 + i * 21)) * MathF.PI / 180, x = 48 + MathF.Cos(a) * 40, y = 50 + MathF.Sin(a) * 40;
                    art.Solid(Shape.Leaf(x, y, 18, 10, a * 57.3f - side * 66), Palette.Leaf, 0.7f, 0.9f);
                    art.Solid(Shape.Leaf(x, y, 16, 9, a * 57.3f - side * 120), Palette.Leaf.Tint(0.1f), 0.7f, 0.9f);
                }
            }
        }

        SKPath Shield(float inset) => Shape.Smooth(48, 8 + inset, 62, 15 + inset, 80 - inset, 14 + inset, 80 - inset, 44, 70 - inset * 0.7f, 70 - inset * 0.4f, 48, 88 - inset * 1.3f, 26 + inset * 0.7f, 70 - inset * 0.4f, 16 + inset, 44, 16 + inset, 14 + inset, 34, 15 + inset);
        art.Solid(Shield(0), rim);
        art.Solid(Shield(6), field, 0.9f);
        using (art.In(Shield(7)))
        {
            if (rank % 3 == 1)
            {
                art.Fill(Shape.Box(0, 0, 48, 96), field[0.35f]);
            }

            if (rank % 3 == 2)
            {
                art.Fill(Shape.Poly(0, 0, 26, 0, 6, 96, 78, 96, 98), field[0.35f]);
            }

            art.Shine(30, 26, 6, 13, 30, 0.35f);
        }

        if (rank >= 5)
        {
            foreach (var (x, y) in new[] { (22f, 19f), (74f, 19f), (48f, 82f) })
            {
                art.Solid(Shape.Circle(x, y, 4), rank >= 10 ? Palette.Red : Palette.Sky, 0.9f, 0.8f);
            }
        }

        if (rank >= 14)
        {
            using (art.At(32, -4, 0.34f))
            {
                Icon.Crown(art);
            }
        }
    }

    /// <summary>Stars on a bow, as they hang below a crest.</summary>
    static void Stars(Art art, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var k = i - (count - 1) / 2f;
            art.Solid(Shape.Star(48 + k * 18, 56 - k * k * 2.4f, 11, 5.4f, 5, 1.6f, -90 - k * 10), Palette.Gold, 0.9f);
        }
    }

    static void Medal(Art art, Ramp metal)
    {
        foreach (var side in new[] { -1, 1 })
        {
            art.Solid(Shape.Poly(2, 48 - side * 4, 44, 48 + side * 30, 6, 48 + side * 12, 4, 48 - side * 14, 34), side > 0 ? Palette.Red : Palette.Red.Tint(0.15f), 0.6f);
        }

        art.Solid(Shape.Star(48, 60, 32, 27, 14, 3), metal);
        art.Solid(Shape.Circle(48, 60, 22), metal.Tint(0.25f), 0.7f, 0.9f);
        art.Shine(39, 51, 4, 8, 35);
    }

    static void Arrow(Art art, Ramp ramp, float turn)
    {
        using (art.At(48, 48, 1, turn))
        {
            art.Solid(Shape.Poly(5, -36, -13, 4, -13, 4, -32, 40, 0, 4, 32, 4, 13, -36, 13), ramp);
        }
    }
}
