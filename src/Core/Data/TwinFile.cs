using System.Security.Cryptography;
using System.Text;

namespace Quorrel;

/// <summary>
/// Small texts that a player must never lose. Each lies in two files, and a lost or damaged one comes back from the other. The
/// twin has a digest in a second line, because a single wrong letter would not always show. Only the user may read them.
/// </summary>
public static class TwinFile
{
    public const string TwinExtension = ".twin";

    /// <summary>
    /// What <paramref name="read"/> makes of the text; it returns null for a damaged one. Null when neither file is any good.
    /// Throws when a file is there but can't be opened.
    /// </summary>
    public static T? Read<T>(string path, Func<string, T?> read)
        where T : class
    {
        var (text, twin) = (ReadOne(path), ReadOne(path + TwinExtension)?.Split('\n'));

        var proven = twin is [var own, var digest] && digest == Digest(own) ? own : null;

        // A twin without a digest is one of an older program, and no better than the other file.
        var old = twin is [var unproven] ? unproven : null;
        foreach (var candidate in AreOthers(text, proven) ? [text, proven] : (string?[])[proven, text, old])
        {
            if (candidate is not null && read(candidate) is { } value)
            {
                Restore(path, text, candidate);
                Restore(path + TwinExtension, twin is null ? null : string.Join('\n', twin), WithDigest(candidate));
                return value;
            }
        }

        return null;
    }

    /// <summary>Something was written once, be it damaged now.</summary>
    public static bool Exists(string path) => File.Exists(path) || File.Exists(path + TwinExtension);

    /// <summary>Writes a text of one line. Each file appears whole or not at all: a kill in between leaves no half text.</summary>
    public static void Write(string path, string text)
    {
        WriteOne(path + TwinExtension, WithDigest(text));
        WriteOne(path, text);
    }

    /// <summary>
    /// Damage leaves most letters as they were. A wholly other text was copied here with the folder of a program that had no twins yet.
    /// </summary>
    private static bool AreOthers(string? text, string? twin) =>
        text?.Length == twin?.Length && text?.Zip(twin!).Count(static letters => letters.First != letters.Second) > text?.Length / 2;

    private static string WithDigest(string text) => $"{text}\n{Digest(text)}";

    private static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 8));

    private static string? ReadOne(string path) => File.Exists(path) ? File.ReadAllText(path) : null;

    private static void Restore(string path, string? present, string text)
    {
        try
        {
            if (present != text)
            {
                WriteOne(path, text);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // One is enough for today.
        }
    }

    private static void WriteOne(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = path + ".new";
        File.Delete(unfinished);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        using (var file = new FileStream(unfinished, options))
        {
            file.Write(Encoding.ASCII.GetBytes(text));
            file.Flush(flushToDisk: true);
        }

        File.Move(unfinished, path, overwrite: true);
    }
}
