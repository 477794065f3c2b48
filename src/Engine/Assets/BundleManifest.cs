using System.Text.Json;

namespace Marrowby.Engine;

/// <summary>
/// All bundles of a release: <c>{"bundles":[{"name":"common.bundle","hash":"32 digits","size":1234,"dependencies":["..."]}]}</c>.
/// Dependencies are named directly there; asked for, they come with all that those depend on.
/// </summary>
public sealed class BundleManifest
{
    public sealed record Entry(string Name, Hash128 Hash, long Size, string[] Direct);

    private readonly Dictionary<string, Entry> entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, string[]> all = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Throws <see cref="FormatException"/> for anything that is no manifest.</summary>
    public static BundleManifest Parse(ReadOnlyMemory<byte> json)
    {
        var manifest = new BundleManifest();
        try
        {
            using var document = JsonDocument.Parse(json);
            foreach (var bundle in document.RootElement.GetProperty("bundles").EnumerateArray())
            {
                var name = bundle.GetProperty("name").GetString()!;
                string[] needs = bundle.TryGetProperty("dependencies", out var list) ? [.. list.EnumerateArray().Select(static d => d.GetString()!)] : [];
                manifest.entries.Add(name, new(name, Hash128.Parse(bundle.GetProperty("hash").GetString()!), bundle.GetProperty("size").GetInt64(), needs));
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException or ArgumentException)
        {
            throw new FormatException($"This is no bundle manifest: {e.Message}", e);
        }

        return manifest;
    }

    public IEnumerable<string> Names => entries.Keys;

    public Entry? Find(string bundle) => entries.GetValueOrDefault(bundle);

    /// <summary>The version of a bundle; zero for an unknown one.</summary>
    public Hash128 HashOf(string bundle) => Find(bundle)?.Hash ?? default;

    /// <summary>Everything that a bundle needs, directly or not, each once, itself not counted.</summary>
    public IReadOnlyList<string> DependenciesOf(string bundle)
    {
        if (all.TryGetValue(bundle, out var known))
        {
            return known;
        }

        var found = new List<string>();
        Collect(bundle);
        return all[bundle] = [.. found];

        void Collect(string from)
        {
            foreach (var name in Find(from)?.Direct ?? [])
            {
                if (name.Equals(bundle, StringComparison.OrdinalIgnoreCase) || found.Contains(name, StringComparer.OrdinalIgnoreCase))
                {
                    continue;
                }

                found.Add(name);
                Collect(name);
            }
        }
    }
}
