using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The icons that tables and screens name: a bundle a folder, with all that is asked for from it.</summary>
public static class IconPictures
{
    /// <summary>Pixels for each unit of the screen. Units are 1/640 of its height, so icons stay sharp on a full HD screen.</summary>
    private const float Scale = 1.5f;

    /// <summary>Icons that no table names, because screens ask for them by fixed names.</summary>
    private static readonly Dictionary<string, Action<Art>> Fixed = new()
    {
        ["Crystal_0000"] = Icon.Crystal, ["Coin_0000"] = Icon.Coin,
        ["CostumeMale"] = art => Sign(art, "male"), ["CostumeFemale"] = art => Sign(art, "female"),
        ["CostumePrincess"] = Icon.Crown, ["ParadePrincess"] = Icon.Crown,
        ["Item_0011"] = Icon.LandDeed, ["Item_0012"] = Icon.GoldClock, ["Item_0013"] = Icon.SilverCup, ["Item_0014"] = Icon.Bouquet,
        ["Reward_00"] = Icon.RedGift, ["Recycle_00"] = Icon.GreenGift,
        ["VideoMushroom_00"] = art => Pair(art, Icon.Mushroom, Icon.Crystal), ["VideoMushroom_01"] = Icon.Mushroom,
        ["Diploma_00"] = Icon.Letter, ["Diploma_01"] = Icon.LandDeed, ["Diploma_02"] = art => Pair(art, Icon.LandDeed, Icon.Ring),
        ["Diploma_03"] = art => Pair(art, Icon.LandDeed, Icon.Star), ["Diploma_04"] = art => Pair(art, Icon.LandDeed, Icon.Crown),
    };

    private static readonly Dictionary<string, string> Animals = new() { ["PoultryAnimal"] = "Hen", ["PastureAnimal"] = "Cow", ["SheepfoldAnimal"] = "Sheep" };

    /// <summary>Each university is the one building with the sign of what it teaches.</summary>
    private static readonly Dictionary<string, Action<Art>> Faculties = new()
    {
        ["Normal"] = Icon.Book, ["Upper"] = Icon.Star, ["Rich"] = Icon.Coin, ["Viscount"] = Icon.Crown, ["Basara"] = Icon.Horseshoe, ["Cospa"] = Icon.Dress,
        ["Art"] = Icon.Scissors, ["Strong"] = Icon.Hammer, ["Serious"] = Icon.Hourglass, ["Pheromone"] = Icon.SparklingScent, ["Romantic"] = Icon.Love,
        ["Enlightenment"] = Icon.WiseBook, ["UnderGround"] = Icon.Pickaxe,
    };

    public static IEnumerable<Recipe> Recipes(MasterTables tables)
    {
        yield return Folder(tables, "Item", name => ItemCatalog.All.FirstOrDefault(i => i.Name == name).Icon is { } icon ? Item(name, icon) : null,
            Fixed.Select(icon => Item(icon.Key, icon.Value)));
        yield return Folder(tables, "Shop", Thing);
        yield return Folder(tables, "Facility", Facility);
        yield return new("purchase icon", Sources.Town + Sources.Bundles, () =>
        {
            var draft = new BundleDraft("assetbundles/icons/purchase/chargeicon01.vbundle");
            draft.AddAtlas("chargeicon", [Item("chargeicon01", Icon.Crystal)]);
            return [draft];
        });
    }

    public static AtlasPicture Item(string name, Action<Art> icon)
    {
        var whole = Icon.Draw(icon);
        return new(name, Scaled.Draw(Icon.Size, Icon.Size, Scale, canvas => whole.Place(canvas, default)), Scale);
    }

    /// <summary>What the tables name but nobody has painted is left out; the proof of all paths then names it.</summary>
    private static Recipe Folder(MasterTables tables, string folder, Func<string, AtlasPicture?> paint, IEnumerable<AtlasPicture>? others = null)
    {
        string root = $"Icons/{folder}/";
        string[] names = [.. tables.UsedPaths.Keys.Where(path => path.StartsWith(root)).Select(path => path[root.Length..]).Order(StringComparer.Ordinal)];
        return new($"{folder.ToLowerInvariant()} icons", Sources.Town + Sources.People + Sources.Bundles + string.Join(' ', names), () =>
        {
            var pictures = new AtlasPicture?[names.Length];
            Parallel.For(0, names.Length, i => pictures[i] = paint(names[i]));
            var draft = new BundleDraft($"assetbundles/icons/{folder.ToLowerInvariant()}.vbundle");
            draft.AddTable(folder.ToLowerInvariant(), [.. pictures.OfType<AtlasPicture>().Concat(others ?? []).DistinctBy(p => p.Name)]);
            return [draft];
        });
    }

    private static AtlasPicture? Thing(string name)
    {
        if (Animals.TryGetValue(name, out string? animal)) return ThingIcons.Animal(name, animal);
        string? path = new[] { $"Prefabs/Facility/{name}", $"Prefabs/Decoration/{name}", Catalogue.PathsOf(name).First() }.FirstOrDefault(Catalogue.Things.ContainsKey);
        return path is null ? null : ThingIcons.Of(name, path);
    }

    private static AtlasPicture? Facility(string name)
    {
        if (name == "Maid") return Portraits.Maid(name);
        if (name == "Land") return ThingIcons.Of(name, "Prefabs/UntappedLand/Untapped00");
        if (name.StartsWith("University") && Faculties.TryGetValue(name["University".Length..], out var sign)) return ThingIcons.Of(name, "Prefabs/Facility/University", sign);
        // House7 is the family's house in the seventh class of the town's rank.
        return name.StartsWith("House") && int.TryParse(name["House".Length..], out int rank) ? ThingIcons.Of(name, Catalogue.PathsOf("House").ElementAt(rank)) : Thing(name);
    }

    private static void Sign(Art art, string name)
    {
        var (_, path, colour) = Pictogram.All.First(p => p.Name == name);
        using (art.At(8, 8, 80 / 48f)) art.Solid(path(), colour);
    }

    /// <summary>A thing, and before it a small sign of what makes it special.</summary>
    private static void Pair(Art art, Action<Art> thing, Action<Art> sign)
    {
        using (art.At(0, 0, 0.88f)) thing(art);
        using (art.At(46, 46, 0.5f)) sign(art);
    }
}
