using Marrowby.ContentBuilder.Town;

namespace Marrowby.ContentBuilder;

/// <summary>Proves that every picture which a table or a template names has been made.</summary>
public static class PathCheck
{
    public static void Run(IEnumerable<KeyValuePair<string, Place>> used, IReadOnlyList<Kitchen.Bundle> bundles, Faults faults)
    {
        var made = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var bundle in bundles.Where(b => b.File.StartsWith(ContentBuild.Downloads)))
        {
            // The path of a bundle asks for its one asset, or for a table with many pictures below it.
            string path = Path.ChangeExtension(bundle.File[ContentBuild.Downloads.Length..], null);
            made.Add(path);
            foreach (string asset in bundle.Assets)
            {
                made.Add($"{path}/{asset[(asset.IndexOf(' ') + 1)..]}");
            }
        }

        foreach (var (path, place) in used)
        {
            if (!made.Contains(path) && !Catalogue.Things.ContainsKey(path) && !IsShip(path))
            {
                faults.Add(place, $"there is no picture {path}");
            }
        }
    }

    private static bool IsShip(string path) => path.StartsWith("Prefabs/TradeShip/") && Fleet.All.ContainsKey(path["Prefabs/TradeShip/".Length..]);
}
