using System.Text;

namespace Quorrel;

/// <summary>
/// Small texts that a player must never lose: each lies in two files, and a lost or damaged one comes back from the other.
/// Only the user may read them.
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
        var twin = path + TwinExtension;
        return ReadOne(path, twin, read) ?? ReadOne(twin, path, read);
    }

    /// <summary>Something was written once, be it damaged now.</summary>
    public static bool Exists(string path) => File.Exists(path) || File.Exists(path + TwinExtension);

    /// <summary>Each file appears whole or not at all: a kill in between leaves no half text.</summary>
    public static void Write(string path, string text)
    {
        WriteOne(path, text);
        WriteOne(path + TwinExtension, text);
    }

    private static T? ReadOne<T>(string path, string other, Func<string, T?> read)
        where T : class
    {
        if (!File.Exists(path))
        {
            return null;
        }

        var text = File.ReadAllText(path);
        var value = read(text);
        if (value is not null)
        {
            Restore(other, text, read);
        }

        return value;
    }

    /// <summary>Leaves a good one alone, whatever it says.</summary>
    private static void Restore<T>(string path, string text, Func<string, T?> read)
        where T : class
    {
        try
        {
            if (!File.Exists(path) || read(File.ReadAllText(path)) is null)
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
