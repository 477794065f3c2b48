using Marrowby.ContentBuilder.Scenes;
using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>The icons that tables and screens name: a bundle a folder, with all that is asked for from it.</summary>
public static class IconPictures
{
    /// <summary>Pixels for each unit of the screen. Units are 1/640 of its height, so icons stay sharp on a full HD screen.</summary>
    private const float Scale = 1.5f;

    public static IEnumerable<Recipe> Recipes(MasterTables tables)
    {
        yield return Folder(tables, "Icons/Item", ItemNamed, Icon.Awards);
        yield return Folder(tables, "Trade/Icons/TradeItem", ItemNamed);
        foreach (string folder in new[] { "Icons/Shop", "Icons/Facility" })
        {
            yield return Folder(tables, folder, name => Showcase.All.GetValueOrDefault($"{folder}/{name}")?.Invoke().ToAtlas(name, Scale));
        }

        foreach (var (path, paint) in Catalogue.Pictures.Where(p => p.Key.StartsWith("Icons/Purchase/")))
        {
            yield return Single(path, Sources.Town, paint);
        }
    }

    private static AtlasPicture? ItemNamed(string name) => ItemCatalog.All.FirstOrDefault(i => i.Name == name).Icon is { } icon ? Item(name, icon) : null;

    public static AtlasPicture Item(string name, Action<Art> icon)
    {
        var whole = Icon.Draw(icon);
        return new(name, Scaled.Draw(Icon.Size, Icon.Size, Scale, canvas => whole.Place(canvas, default)), Scale);
    }

    /// <summary>A picture that has a bundle of its own, found by its whole path.</summary>
    public static Recipe Single(string path, string sources, Func<Picture> paint, float scale = Scale) => new($"picture {path}", sources + Sources.Bundles, () =>
    {
        var draft = new BundleDraft(FileOf(path));
        string name = path[(path.LastIndexOf('/') + 1)..];
        draft.AddAtlas(name, [paint().ToAtlas(name, scale) with { Pivot = null }]);
        return [draft];
    })
    { Offers = [FileOf(path)] };

    /// <summary>The bundle that the client looks for when it is asked for this path.</summary>
    public static string FileOf(string path) => $"{ContentBuild.Downloads}{path.ToLowerInvariant()}.vbundle";

    /// <summary>
    /// The icons of one folder that the tables name. Leaves out those without a painter; the proof of all paths then names them.
    /// </summary>
    /// <param name="fixtures">Icons that no table names, because screens ask for them by fixed names.</param>
    private static Recipe Folder(MasterTables tables, string folder, Func<string, AtlasPicture?> paint, IReadOnlyDictionary<string, Action<Art>>? fixtures = null)
    {
        string root = folder + "/", table = folder[(folder.LastIndexOf('/') + 1)..].ToLowerInvariant();
        string[] names = [.. tables.UsedPaths.Keys.Where(path => path.StartsWith(root)).Select(path => path[root.Length..]).Where(name => fixtures?.ContainsKey(name) != true).Order(StringComparer.Ordinal)];
        return new($"{table} icons", Sources.Scenes + Sources.Bundles + string.Join(' ', names), () =>
        {
            var pictures = new AtlasPicture?[names.Length];
            Parallel.For(0, names.Length, i => pictures[i] = paint(names[i]) is { } picture ? picture with { Pivot = null } : null);
            var draft = new BundleDraft(FileOf(folder));
            draft.AddTable(table, [.. pictures.OfType<AtlasPicture>(), .. (fixtures ?? new Dictionary<string, Action<Art>>()).Select(icon => Item(icon.Key, icon.Value))], "icons");
            return [draft];
        })
        { Offers = [FileOf(folder)] };
    }
}
