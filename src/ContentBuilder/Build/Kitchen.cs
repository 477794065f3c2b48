using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Makes the bundles whose recipes have changed, side by side, and remembers for each what it was made of. Bundles of recipes
/// that are gone are deleted.
/// </summary>
public sealed class Kitchen(string output, Faults faults, Pantry? pantry = null)
{
    public sealed record Bundle(string File, string Hash, long Size, string[] Dependencies, string[] Assets);

    private sealed record Made(string Inputs, Bundle[] Bundles);

    private const int HeavyAtOnce = 6;

    private string Memory => Path.Combine(output, "made.json");

    /// <summary>
    /// Tells after each recipe how many of how many are done. Throws <see cref="ContentException"/> when one had faulty content.
    /// </summary>
    public IReadOnlyList<Bundle> Make(IReadOnlyList<Recipe> recipes, Action<int, int, string> say)
    {
        var before = Recall();
        var now = new Made?[recipes.Count];
        int done = 0;
        for (int i = 0; i < now.Length; i++)
        {
            if (before.GetValueOrDefault(recipes[i].Name) is { } made && (made.Inputs == recipes[i].Inputs || pantry?.IsClosed == true && recipes[i].IsPainted) && made.Bundles.All(IsThere))
            {
                now[i] = made;
            }
        }
        int[] wanted = [.. Enumerable.Range(0, now.Length).Where(i => now[i] is null)];
        int[] heavy = [.. wanted.Where(i => recipes[i].IsHeavy)], light = [.. wanted.Except(heavy)];
        Parallel.Invoke(() => EachOf(heavy, HeavyAtOnce, Cook), () => EachOf(light, Environment.ProcessorCount, Cook));

        void Cook(int i)
        {
            var recipe = recipes[i];
            try
            {
                var bundles = pantry?.Take(recipe, output);
                if (bundles is null)
                {
                    bundles = [.. recipe.Make().Select(Serve)];
                    pantry?.Put(recipe, bundles, output);
                }

                now[i] = new(recipe.Inputs, bundles);
            }
            catch (FaultException fault)
            {
                faults.Add(fault.Place, fault.What);
            }

            say(Interlocked.Increment(ref done), wanted.Length, recipe.Name);
        }

        // What succeeded is remembered in any case, so that only the faulty is made again.
        Output.Write(Memory, JsonSerializer.SerializeToUtf8Bytes(recipes.Zip(now).Where(r => r.Second is not null).ToDictionary(r => r.First.Name, r => r.Second)));
        faults.ThrowIfAny();
        Bundle[] all = [.. now.SelectMany(made => made!.Bundles)];
        if (all.GroupBy(b => b.File).FirstOrDefault(g => g.Count() > 1) is { } twice)
        {
            throw new InvalidOperationException($"Two recipes make {twice.Key}.");
        }
        foreach (var old in before.Values.SelectMany(made => made.Bundles).ExceptBy(all.Select(b => b.File), b => b.File))
        {
            File.Delete(Path.Combine(output, old.File));
        }
        return all;
    }

    /// <summary>Makes the recipes in parallel. Each free hand takes the next one, so that a long recipe doesn't hold up the others.</summary>
    private static void EachOf(int[] numbers, int hands, Action<int> make) =>
        Parallel.ForEach(Partitioner.Create(numbers, loadBalance: true), new() { MaxDegreeOfParallelism = hands }, make);

    /// <summary>The list of downloadable bundles that the client reads first.</summary>
    public static byte[] Manifest(IEnumerable<Bundle> bundles, string folder) => JsonSerializer.SerializeToUtf8Bytes(new JsonObject
    {
        ["bundles"] = new JsonArray([.. bundles.Where(b => b.File.StartsWith(folder)).OrderBy(b => b.File, StringComparer.Ordinal).Select(b => new JsonObject
        {
            ["name"] = b.File[folder.Length..], ["hash"] = b.Hash, ["size"] = b.Size,
            ["dependencies"] = new JsonArray([.. b.Dependencies.Select(d => JsonValue.Create(d))]),
        })]),
    });

    private bool IsThere(Bundle bundle) => new FileInfo(Path.Combine(output, bundle.File)) is { Exists: true } file && file.Length == bundle.Size;

    private Bundle Serve(BundleDraft draft)
    {
        byte[] bytes = draft.ToArray();
        Output.Write(Path.Combine(output, draft.File), bytes);
        return new(draft.File, Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 16)), bytes.Length, [.. draft.Dependencies], [.. draft.Assets]);
    }

    /// <summary>A memory that cannot be read is as good as none: everything is made anew.</summary>
    private Dictionary<string, Made> Recall()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, Made>>(File.ReadAllBytes(Memory)) ?? [];
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return [];
        }
    }
}
