using System.Text.Json;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Bundles made before, by what they were made of: going back to an older state of the content costs nothing, and several
/// checkouts can share one folder. Bundles that no build has asked for in two weeks are deleted.
/// </summary>
public sealed class Pantry(string folder)
{
    private static readonly TimeSpan Keeps = TimeSpan.FromDays(14);

    /// <summary>
    /// While a file "keep" stands in the folder, pictures and sounds stay as they were made last: those who write screens
    /// need not wait for every stroke of the painters.
    /// </summary>
    public bool IsClosed => File.Exists(Path.Combine(folder, "keep"));

    private string ShelfOf(Recipe recipe) => Path.Combine(folder, ContentBuild.Hash($"{recipe.Name}\n{recipe.Inputs}")[..32]);

    /// <summary>Puts the recipe's bundles into the output and lists them; null if they aren't here.</summary>
    public Kitchen.Bundle[]? Take(Recipe recipe, string output)
    {
        string shelf = ShelfOf(recipe);
        try
        {
            string list = Path.Combine(shelf, "list.json");
            if (!File.Exists(list) || JsonSerializer.Deserialize<Kitchen.Bundle[]>(File.ReadAllBytes(list)) is not { } bundles)
            {
                return null;
            }

            foreach (var bundle in bundles)
            {
                byte[] bytes = File.ReadAllBytes(Path.Combine(shelf, NameOf(bundle)));
                if (bytes.Length != bundle.Size)
                {
                    return null;
                }

                Output.Write(Path.Combine(output, bundle.File), bytes);
            }

            Directory.SetLastWriteTimeUtc(shelf, DateTime.UtcNow);
            return bundles;
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return null;
        }
    }

    /// <summary>Keeps a copy. A full disk or a rival only means that there is none.</summary>
    public void Put(Recipe recipe, Kitchen.Bundle[] bundles, string output)
    {
        string shelf = ShelfOf(recipe), fresh = $"{shelf}.{Environment.ProcessId}";
        try
        {
            Directory.CreateDirectory(fresh);
            foreach (var bundle in bundles)
            {
                File.Copy(Path.Combine(output, bundle.File), Path.Combine(fresh, NameOf(bundle)), true);
            }

            File.WriteAllBytes(Path.Combine(fresh, "list.json"), JsonSerializer.SerializeToUtf8Bytes(bundles));
            if (Directory.Exists(shelf))
            {
                Directory.Delete(shelf, true);
            }

            Directory.Move(fresh, shelf);
        }
        catch (IOException)
        {
            if (Directory.Exists(fresh))
            {
                Directory.Delete(fresh, true);
            }
        }
    }

    /// <summary>
    /// Deletes the bundles that no build has asked for in two weeks. Stops at the first failure, because another checkout that
    /// shares the folder may be deleting them already.
    /// </summary>
    public void ThrowOutOld()
    {
        if (!Directory.Exists(folder))
        {
            return;
        }

        try
        {
            foreach (string shelf in Directory.GetDirectories(folder))
            {
                if (Directory.GetLastWriteTimeUtc(shelf) < DateTime.UtcNow - Keeps)
                {
                    Directory.Delete(shelf, true);
                }
            }
        }
        catch (IOException)
        {
        }
    }

    private static string NameOf(Kitchen.Bundle bundle) => bundle.File.Replace('/', '+');
}
