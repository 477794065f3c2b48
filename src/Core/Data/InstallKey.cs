using System.Text.RegularExpressions;

namespace Quorrel;

/// <summary>
/// The secret of this installation, with which it enciphers its small files. It lies in a file that only the user may
/// read. Without it those files are lost, so it is made once and never changed.
/// </summary>
public static partial class InstallKey
{
    private const string FileName = "install.key";
    private static readonly Lock Making = new();

    /// <summary>The user's data folder; the program sets it before anything is stored.</summary>
    public static string? Folder { get; set; }

    /// <summary>The key, or null when there is none or its file is damaged. Throws when the file can't be read.</summary>
    public static string? Find()
    {
        var path = FilePath();
        if (!File.Exists(path))
        {
            return null;
        }

        var text = File.ReadAllText(path);
        return Form().IsMatch(text) ? text : null;
    }

    /// <summary>The key; a new one on first use, and where the old one is damaged beyond use.</summary>
    public static string FindOrMake()
    {
        lock (Making)
        {
            return Find() ?? Make();
        }
    }

    // The file appears whole or not at all: a kill in between must not leave half a key.
    private static string Make()
    {
        var key = Guid.NewGuid().ToString("N");
        var path = FilePath();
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
            file.Write(System.Text.Encoding.ASCII.GetBytes(key));
            file.Flush(flushToDisk: true);
        }

        File.Move(unfinished, path, overwrite: true);
        return key;
    }

    private static string FilePath() => Path.Combine(
        Folder ?? throw new InvalidOperationException("The folder of the installation's key is not set."), FileName);

    [GeneratedRegex(@"\A[0-9a-f]{32}\z")]
    private static partial Regex Form();
}
