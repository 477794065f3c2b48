using System.Diagnostics;
using System.Formats.Tar;
using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder;

/// <summary>
/// The typefaces of both editions, in the four weights that screens use. They come from their npm packages and are kept beside
/// the built content.
/// </summary>
public static class Fonts
{
    /// <summary>The fallback is the edition that has letters which this one lacks: players may write them.</summary>
    private sealed record Family(string Edition, string Package, string Version, string? Fallback = null)
    {
        public string PackageAndVersion => $"@expo-google-fonts/{Package}@{Version}";

        public string FileIn(string cache) => Path.Combine(cache, $"expo-google-fonts-{Package}-{Version}.tgz");
    }

    private static readonly Family[] Families =
    [
        new("ja", "m-plus-rounded-1c", "0.4.4"),
        new("zh-tw", "noto-sans-tc", "0.4.3", Fallback: "ja"),
    ];

    private static readonly (string Name, string Cut)[] Weights = [("Medium", "500Medium"), ("Bold", "700Bold"), ("ExtraBold", "800ExtraBold"), ("Black", "900Black")];

    /// <summary>Fetches what isn't there yet. Without its own typeface the game isn't built: no other looks like it.</summary>
    public static void Fetch(string cache, Faults faults)
    {
        Directory.CreateDirectory(cache);
        Parallel.ForEach(Families, family =>
        {
            if (!IsThere(family, cache) && Pack(family.PackageAndVersion, cache) is { } problem)
            {
                faults.Add(new(family.PackageAndVersion), $"npm can't fetch this typeface: {problem}");
            }
        });
    }

    /// <summary>A power cut or a full disk may have left half a package. It goes, so that a whole one is fetched.</summary>
    private static bool IsThere(Family family, string cache)
    {
        var file = family.FileIn(cache);
        if (!File.Exists(file))
        {
            return false;
        }

        try
        {
            return Read(family, cache).Count == Weights.Length;
        }
        catch (Exception e) when (e is InvalidDataException or EndOfStreamException or KeyNotFoundException)
        {
            Console.Error.WriteLine($"{Path.GetFullPath(file)} is damaged and is fetched anew.");
            File.Delete(file);
            return false;
        }
    }

    public static IEnumerable<Recipe> Recipes(string cache)
    {
        foreach (var family in Families)
        {
            yield return new($"fonts {family.Edition}", $"{Sources.Bundles} {family}", () =>
            {
                var draft = new BundleDraft($"resources/fonts-{family.Edition}.bundle");
                foreach (var (weight, bytes) in Read(family, cache))
                {
                    var values = family.Fallback is { } other ? new JsonObject { ["fallback"] = $"Fonts/{other}/{weight}" } : null;
                    draft.Add("Font", $"Fonts/{family.Edition}/{weight}", ".ttf", bytes, values);
                }

                return [draft];
            });
        }
    }

    /// <summary>The heaviest weight of an edition's face, for painted letters.</summary>
    public static SKTypeface Heaviest(string cache, string edition = "ja")
    {
        var (_, bytes) = Read(Families.First(f => f.Edition == edition), cache)[^1];
        return SKTypeface.FromData(SKData.CreateCopy(bytes));
    }

    private static List<(string Weight, byte[] Bytes)> Read(Family family, string cache)
    {
        var found = new Dictionary<string, byte[]>();
        using var tar = new TarReader(new GZipStream(File.OpenRead(family.FileIn(cache)), CompressionMode.Decompress));
        while (tar.GetNextEntry() is { } entry)
        {
            var weight = Weights.FirstOrDefault(w => entry.Name.EndsWith($"_{w.Cut}.ttf", StringComparison.Ordinal));
            if (weight.Name is null || entry.DataStream is null)
            {
                continue;
            }

            using var bytes = new MemoryStream();
            entry.DataStream.CopyTo(bytes);
            found[weight.Name] = bytes.ToArray();
        }

        return [.. Weights.Select(w => (w.Name, found[w.Name]))];
    }

    /// <summary>Fetches a package into a folder of its own first, because a download that is broken off leaves half a file. Returns what went wrong.</summary>
    private static string? Pack(string package, string folder)
    {
        var place = Directory.CreateDirectory(Path.Combine(folder, $"fetching-{Guid.NewGuid():N}"));
        try
        {
            // Windows has npm as a script, and finds only programs by their bare name.
            var start = new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", ["pack", package, "--silent"]) { WorkingDirectory = place.FullName, RedirectStandardOutput = true, RedirectStandardError = true };
            using var npm = Process.Start(start)!;
            _ = npm.StandardOutput.ReadToEndAsync();
            var complaint = npm.StandardError.ReadToEndAsync();
            if (!npm.WaitForExit(TimeSpan.FromMinutes(5)))
            {
                npm.Kill(true);
                return "the download takes more than five minutes";
            }

            if (npm.ExitCode != 0 || place.GetFiles("*.tgz") is not [var file])
            {
                return complaint.Result.Trim() is { Length: > 0 } words ? words.Split('\n')[0] : "is there a connection to the internet?";
            }

            file.MoveTo(Path.Combine(folder, file.Name), overwrite: true);
            return null;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return "npm isn't installed";
        }
        finally
        {
            place.Delete(recursive: true);
        }
    }
}
