using System.Diagnostics;
using System.Formats.Tar;
using System.IO.Compression;

namespace Marrowby.ContentBuilder;

/// <summary>
/// The fonts of both editions, in the four weights that screens use. They come from their npm packages and are kept beside
/// the built content; where the packages can't be had, a font of this system that has the letters takes their place.
/// </summary>
public static class Fonts
{
    private sealed record Family(string Edition, string Package, string Version, char Letter, string Language);

    private static readonly Family[] Families =
    [
        new("ja", "m-plus-rounded-1c", "0.4.4", 'あ', "ja"),
        new("zh-tw", "noto-sans-tc", "0.4.3", '們', "zh-TW"),
    ];

    private static readonly (string Name, string Cut)[] Weights = [("Medium", "500Medium"), ("Bold", "700Bold"), ("ExtraBold", "800ExtraBold"), ("Black", "900Black")];

    public static IEnumerable<Recipe> Recipes(string cache)
    {
        foreach (var family in Families)
        {
            yield return new($"fonts {family.Edition}", $"{Sources.Bundles} {family}", () =>
            {
                var draft = new BundleDraft($"resources/fonts-{family.Edition}.bundle");
                foreach (var (weight, bytes) in Fetch(family, cache) ?? FromSystem(family))
                {
                    draft.Add("Font", $"Fonts/{family.Edition}/{weight}", ".ttf", bytes);
                }
                return [draft];
            });
        }
    }

    /// <summary>The heaviest weight of an edition's face, for painted letters.</summary>
    public static SKTypeface Heaviest(string cache, string edition = "ja")
    {
        var family = Families.First(f => f.Edition == edition);
        byte[] bytes = (Fetch(family, cache) ?? FromSystem(family))[^1].Item2;
        return SKTypeface.FromData(SKData.CreateCopy(bytes));
    }

    private static List<(string, byte[])>? Fetch(Family family, string cache)
    {
        lock (family)
        {
            return FetchAlone(family, cache);
        }
    }

    private static List<(string, byte[])>? FetchAlone(Family family, string cache)
    {
        string package = Path.Combine(cache, $"expo-google-fonts-{family.Package}-{family.Version}.tgz");
        Directory.CreateDirectory(cache);
        if (!File.Exists(package) && !Pack($"@expo-google-fonts/{family.Package}@{family.Version}", cache))
        {
            return null;
        }
        var found = new Dictionary<string, byte[]>();
        try
        {
            using var tar = new TarReader(new GZipStream(File.OpenRead(package), CompressionMode.Decompress));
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
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            // Half a package from a broken-off download: the next build fetches it anew.
            File.Delete(package);
        }
        return found.Count == Weights.Length ? [.. Weights.Select(w => (w.Name, found[w.Name]))] : null;
    }

    private static bool Pack(string package, string folder)
    {
        try
        {
            var start = new ProcessStartInfo("npm", ["pack", package, "--silent"]) { WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true };
            using var npm = Process.Start(start)!;
            _ = npm.StandardOutput.ReadToEndAsync();
            _ = npm.StandardError.ReadToEndAsync();
            if (npm.WaitForExit(TimeSpan.FromMinutes(2)))
            {
                return npm.ExitCode == 0;
            }
            npm.Kill(true);
            return false;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return false;
        }
    }

    private static List<(string, byte[])> FromSystem(Family family)
    {
        Console.Error.WriteLine($"  The package {family.Package} can't be had; a font of this system is used instead.");
        var made = new List<(string, byte[])>();
        foreach (var (name, cut) in Weights)
        {
            var style = new SKFontStyle(int.Parse(cut[..3]), (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
            using var typeface = SKFontManager.Default.MatchCharacter(null, style, [family.Language], family.Letter) ?? SKTypeface.Default;
            using var stream = typeface.OpenStream();
            if (stream is null)
            {
                continue;
            }
            var bytes = new byte[stream.Length];
            stream.Read(bytes, bytes.Length);
            made.Add((name, bytes));
        }
        return made;
    }
}
