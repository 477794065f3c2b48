using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowby.Engine;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Makes the bundles whose recipes have changed, side by side, and remembers for each what it was made of. Bundles of recipes
/// that are gone are deleted.
/// </summary>
public sealed class Kitchen
{
    public sealed record Bundle(string File, string Hash, long Size, string[] Dependencies, string[] Assets);

    private sealed record Made(string Inputs, Bundle[] Bundles);

    private const int HeavyAtOnce = 6;

    private readonly IReadOnlyList<Recipe> recipes;
    private readonly string output;
    private readonly Faults faults;
    private readonly Pantry? pantry;
    private readonly Action<int, int, string> say;
    private readonly Dictionary<string, Made> before;
    private readonly Made?[] now;
    private readonly int wanted;
    private int done;

    /// <param name="say">Hears after each recipe how many of how many are done.</param>
    public Kitchen(IReadOnlyList<Recipe> recipes, string output, Faults faults, Action<int, int, string> say, Pantry? pantry = null)
    {
        (this.recipes, this.output, this.faults, this.say, this.pantry) = (recipes, output, faults, say, pantry);
        before = Recall();
        now = [.. recipes.Select(recipe => before.GetValueOrDefault(recipe.Name) is { } made && IsFresh(recipe, made) ? made : null)];
        wanted = now.Count(made => made is null);
    }

    /// <summary>Everything made, and a promise, without size and content, of what the host will offer once it is made.</summary>
    public IEnumerable<Bundle> Offered => recipes.Zip(now).SelectMany(r => r.Second?.Bundles ?? [.. r.First.Offers.Select(Promise)]);

    private string Memory => Path.Combine(output, "made.json");

    /// <summary>Some of what ships with the game isn't there yet.</summary>
    public bool LacksShipped => Unmade().Any(i => recipes[i].IsShipped);

    /// <summary>Some of what the game ships with or downloads isn't there yet.</summary>
    public bool IsBehind => Unmade().Any();

    /// <summary>Makes what the game can't open without. Throws <see cref="ContentException"/> when a recipe had faulty content.</summary>
    public void MakeForTitle() => Make([.. Unmade().Where(i => recipes[i] is { IsShipped: true, IsForTown: false })]);

    /// <summary>Makes these files, which the host offers. Throws as <see cref="MakeForTitle"/> does.</summary>
    public void MakeOffered(string[] files) => Make([.. Unmade().Where(i => recipes[i].Offers.Any(files.Contains))]);

    /// <summary>Makes all else that ships with the game. Throws as <see cref="MakeForTitle"/> does.</summary>
    public void MakeShipped() => Make([.. Unmade().Where(i => recipes[i].IsShipped)]);

    /// <summary>Deletes what was made otherwise before, so that what is there can be served while the rest is being made.</summary>
    public void ClearStale()
    {
        foreach (var old in Unmade().Select(i => before.GetValueOrDefault(recipes[i].Name)).OfType<Made>().SelectMany(made => made.Bundles))
        {
            File.Delete(Path.Combine(output, old.File));
        }
    }

    /// <summary>Makes all that is left, and lists everything.</summary>
    public IReadOnlyList<Bundle> MakeRest()
    {
        Make([.. Unmade()]);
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

    private static Bundle Promise(string file) => new(file, Hash128.Unfinished.ToString(), 0, [], []);

    private IEnumerable<int> Unmade() => Enumerable.Range(0, now.Length).Where(i => now[i] is null);

    private bool IsFresh(Recipe recipe, Made made) => (made.Inputs == recipe.Inputs || pantry?.IsClosed == true && recipe.IsPainted) && made.Bundles.All(IsThere);

    private void Make(int[] numbers)
    {
        int[] heavy = [.. numbers.Where(i => recipes[i].IsHeavy)], light = [.. numbers.Except(heavy)];
        Parallel.Invoke(() => EachOf(heavy, HeavyAtOnce, Cook), () => EachOf(light, Environment.ProcessorCount, Cook));

        // What succeeded is remembered in any case, so that only the faulty is made again.
        Output.Write(Memory, JsonSerializer.SerializeToUtf8Bytes(recipes.Zip(now).Where(r => r.Second is not null).ToDictionary(r => r.First.Name, r => r.Second)));
        faults.ThrowIfAny();
    }

    private void Cook(int i)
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

            if (!bundles.Select(b => b.File).Where(file => !file.StartsWith("resources/")).ToHashSet().SetEquals(recipe.Offers))
            {
                throw new InvalidOperationException($"The recipe '{recipe.Name}' offers something else than it makes.");
            }

            now[i] = new(recipe.Inputs, bundles);
        }
        catch (FaultException fault)
        {
            faults.Add(fault.Place, fault.What);
        }

        say(Interlocked.Increment(ref done), wanted, recipe.Name);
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
