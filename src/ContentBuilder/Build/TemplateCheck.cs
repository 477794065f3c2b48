extern alias Client;

using System.Text.RegularExpressions;
using Marrowby.Engine;

namespace Marrowby.ContentBuilder;

/// <summary>Works out every template as the client would, and notes what does not fit: components, fields, operations, texts, assets.</summary>
public static partial class TemplateCheck
{
    public static void Run(ContentFolder content, TableBuild.Result tables, IEnumerable<Kitchen.Bundle> shipped, Faults faults)
    {
        Client::Marrowby.GameTemplates.Register();
        var sources = SourcesOf(content);
        var assets = shipped.SelectMany(bundle => bundle.Assets).ToHashSet(StringComparer.OrdinalIgnoreCase);
        foreach (var (edition, table) in Edition.All.Zip(tables.Texts))
        {
            foreach (var problem in new TemplateLibrary(sources, new Known(edition, table, assets)).Check())
            {
                faults.Add(new(problem.File, problem.Line), problem.Text);
            }
        }

        foreach (var (path, place) in tables.UsedPaths)
        {
            if (path.StartsWith("Prefabs/") && sources.Find(path) is null)
            {
                faults.Add(place, $"there is no template {path}");
            }
        }

        CheckPlay(tables.Master, sources, faults);
        CheckSounds(content, assets, faults);
    }

    /// <summary>The shop marks what the family plays with, and leaves it empty at first. The template says how they play.</summary>
    private static void CheckPlay(MasterTables tables, TemplateSources sources, Faults faults)
    {
        var paths = tables.Mst.facilities.ToDictionary(facility => facility.id, facility => facility.assetPath);
        foreach (var shop in tables.Mst.shops)
        {
            bool isPlayedWith = sources.Find(paths[shop.purchasableId])?.Root.Attribute("avatarAnimation") is not null;
            if (shop.playable != isPlayedWith)
            {
                faults.Add(tables.PlaceOf("shops", shop.id), isPlayedWith ? "the family plays with this, so it must be playable" : "nobody can play with this");
            }
        }
    }

    /// <summary>
    /// Pictures that templates show by their paths, and the templates. Parts are worked out where they are used, because only there
    /// their paths are whole.
    /// </summary>
    public static IEnumerable<KeyValuePair<string, Place>> PicturesIn(ContentFolder content)
    {
        var sources = SourcesOf(content);
        foreach (string name in sources.Names)
        {
            var source = sources.Find(name)!;
            if (source.Root.Attribute("part") is not null)
            {
                continue;
            }

            var waiting = new Stack<TemplateElement>([new TemplateExpander(sources, []).Expand(name)!]);
            while (waiting.TryPop(out var element))
            {
                foreach (string path in element.Attributes.Values.Where(value => Meaning.IsPath(value) && !value.StartsWith("Prefabs/")))
                {
                    yield return new(path, new(source.File, TemplateSources.Line(source.Root)));
                }

                element.Children.ForEach(waiting.Push);
            }
        }
    }

    private static TemplateSources SourcesOf(ContentFolder content)
    {
        var sources = new TemplateSources();
        foreach (var (name, text) in Templates.FilesOf(content).Where(f => f.Name.EndsWith(".xml")))
        {
            sources.Add($"content/templates/{name}", System.Text.Encoding.UTF8.GetString(text));
        }

        return sources;
    }

    /// <summary>Components hold the names of their sounds as plain text, so that these have to be found by their look.</summary>
    private static void CheckSounds(ContentFolder content, HashSet<string> assets, Faults faults)
    {
        foreach (var (name, text) in Templates.FilesOf(content))
        {
            foreach (var (line, i) in System.Text.Encoding.UTF8.GetString(text).Split('\n').Select((line, i) => (line, i)))
            {
                foreach (Match sound in SoundName().Matches(line))
                {
                    if (!assets.Contains($"Sound {sound.Groups[1].Value}"))
                    {
                        faults.Add(new($"content/templates/{name}", i + 1), $"there is no sound {sound.Groups[1].Value}");
                    }
                }
            }
        }
    }

    [GeneratedRegex("[\"\\s]((?:se|jingle)_[^\"{},]+)(?=[\",])")]
    private static partial Regex SoundName();

    /// <summary>Knows which assets there are without having any.</summary>
    private sealed class Known(Edition edition, TextTable texts, HashSet<string> assets) : ITemplateContent
    {
        public string? Text(string key) => texts.Find(key);

        public object? Find(string kind, string name) => null;

        public bool Has(string kind, string name) => assets.Contains($"{kind} {(kind == "Font" ? $"Fonts/{edition.Name}/" : "")}{name}");
    }
}
