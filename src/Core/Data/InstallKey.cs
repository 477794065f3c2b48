using System.Text.RegularExpressions;

namespace Quorrel;

/// <summary>
/// The key with which this installation enciphers its small files, and which lies beside them. Without it they are lost, so it is
/// made once and never changed.
/// </summary>
public static partial class InstallKey
{
    private const string FileName = "install.key";
    private static readonly Lock Making = new();

    /// <summary>The user's data folder; the program sets it before anything is stored.</summary>
    public static string? Folder { get; set; }

    /// <summary>The key, or null when there is none or its file is damaged. Throws when the file can't be read.</summary>
    public static string? Find() => TwinFile.Read(FilePath(), static text => Form().IsMatch(text) ? text : null);

    /// <summary>The key; a new one on first use, and where the old one is damaged beyond use.</summary>
    public static string FindOrMake()
    {
        lock (Making)
        {
            return Find() ?? Make();
        }
    }

    private static string Make()
    {
        var key = Guid.NewGuid().ToString("N");
        TwinFile.Write(FilePath(), key);
        return key;
    }

    private static string FilePath() => Path.Combine(
        Folder ?? throw new InvalidOperationException("The folder of the installation's key is not set."), FileName);

    [GeneratedRegex(@"\A[0-9a-f]{32}\z")]
    private static partial Regex Form();
}
