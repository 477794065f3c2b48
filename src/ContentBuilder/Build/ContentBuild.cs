using System.Security.Cryptography;
using System.Text;
using Marrowby.ContentBuilder.Sound;

namespace Marrowby.ContentBuilder;

/// <summary>Everything that turns the authored content into what client and server read.</summary>
public static class ContentBuild
{
    /// <summary>Bundles that the client downloads; all others are shipped with the program.</summary>
    public const string Downloads = "assetbundles/";

    private const string Mark = ".built";

    /// <summary>Tables of pictures without which the client leads nobody on from the title.</summary>
    private static readonly string[] Awaited = ["Icons/Item", "Icons/Shop", "Icons/Facility", "Trade/Icons/TradeCity", "Trade/Icons/TradeItem", "Trade/WorldMap"];

    /// <summary>Throws <see cref="ContentException"/> when the content has faults; what was built before then stays as it was.</summary>
    public static void Run(ContentFolder content, string output, Faults faults, Action<int, int, string> say)
    {
        string mark = Path.Combine(output, Mark);
        Directory.CreateDirectory(output);
        if (File.Exists(mark) && File.ReadAllText(mark) == StateOf(content.Path, output))
        {
            return;
        }

        File.Delete(mark);
        string cache = Path.Combine(output, "..", "cache");
        var typefaces = Task.Run(() => Fonts.Fetch(cache, faults));
        var tables = TableBuild.Run(content, output, faults);
        foreach (var edition in Edition.All)
        {
            Output.Write(Path.Combine(output, edition.Name, "policies", "TermsOfService.txt"), File.ReadAllBytes(content.PathOf($"policies/{edition.Name}.txt")));
        }

        typefaces.Wait();
        faults.ThrowIfAny();
        // What takes longest comes first, so that it doesn't finish alone, then what the load asks for: icons, the town, its people.
        Recipe[] recipes =
        [
            GroundPictures.Recipe(content), UiPictures.Recipe(), .. ScenePictures.Recipes(cache), .. SoundRecipes.All(content), .. IconPictures.Recipes(tables.Master),
            .. FieldPictures.Recipes(), FieldOutlines.Recipe(), UiPictures.Stage(), .. FigurePictures.Recipes(tables.Master.Mst), .. Portraits.Recipes(tables.Master.Mst),
            .. BannerPictures.Recipes(tables.Texts, cache, faults), .. Fonts.Recipes(cache), Templates.Recipe(content), Filters.Recipe(), FocusRim.Recipe(), MeadowPicture.Recipe(),
            Texts(tables.Texts), Lessons.Recipe(content), TownMap.Recipe(content), FieldBits.Recipe(),
            .. FeaturePictures.Recipes().Append(GuestFigures.Recipe()).Select(recipe => recipe with { IsForTown = true }),
        ];
        var pantry = new Pantry(Path.Combine(cache, "bundles"));
        var kitchen = new Kitchen(recipes, output, faults, say, pantry);
        kitchen.MakeForTitle();

        // The game looks once, when it opens, whether the town is still being painted, so this mark comes first.
        using var townMark = kitchen.LacksShipped ? UnfinishedContent.Begin(Path.Combine(output, "resources")) : null;
        kitchen.ClearStale();
        WriteManifest(kitchen.Offered, output);

        // From here on the game can open: on the way to the town it waits for the rest of what it ships with, and its server for what is asked for too early.
        using (kitchen.IsBehind ? UnfinishedContent.Begin(output) : null)
        {
            kitchen.MakeOffered([.. Awaited.Select(IconPictures.FileOf)]);
            kitchen.MakeShipped();
            townMark?.Dispose();

            TemplateCheck.Run(content, tables, kitchen.Offered.Where(b => !b.File.StartsWith(Downloads)), faults);
            Lessons.Check(content, tables.Texts, faults);
            faults.ThrowIfAny();

            var bundles = kitchen.MakeRest();
            PathCheck.Run(tables.UsedPaths.Concat(TemplateCheck.PicturesIn(content)), bundles, faults);
            faults.ThrowIfAny();
            WriteManifest(bundles, output);
        }

        pantry.ThrowOutOld();
        File.WriteAllText(mark, StateOf(content.Path, output));
    }

    /// <summary>Tells whether anything was changed by hand since, on either side, without reading the files.</summary>
    private static string StateOf(params string[] folders)
    {
        var state = new StringBuilder().Append(typeof(ContentBuild).Module.ModuleVersionId);
        foreach (string folder in folders)
        {
            foreach (var file in new DirectoryInfo(folder).GetFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
            {
                if (file.Name != Mark)
                {
                    state.Append('\n').Append(file.FullName).Append(' ').Append(file.Length).Append(' ').Append(file.LastWriteTimeUtc.Ticks);
                }
            }
        }

        return Hash(state.ToString());
    }

    public static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private static Recipe Texts(IReadOnlyList<TextTable> texts)
    {
        string[] tables = [.. Edition.All.Zip(texts).Select(e => e.Second.Write(e.First.Language))];
        return new("texts", Sources.Bundles + Hash(string.Concat(tables)), () =>
        {
            var draft = new BundleDraft("resources/texts.bundle");
            foreach (var (edition, table) in Edition.All.Zip(tables))
            {
                draft.Add("Text", edition.TextTable, ".csv", Encoding.UTF8.GetBytes(table));
            }

            return [draft];
        });
    }

    private static void WriteManifest(IEnumerable<Kitchen.Bundle> bundles, string output)
    {
        byte[] manifest = Kitchen.Manifest(bundles, Downloads);
        Output.Write(Path.Combine(output, Downloads, "manifest.json"), manifest);
        var draft = new BundleDraft("manifest.vbundle");
        draft.Add("Manifest", "AssetBundleManifest", ".json", manifest);
        Output.Write(Path.Combine(output, Downloads, draft.File), draft.ToArray());
    }
}
