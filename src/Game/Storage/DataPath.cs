namespace Quorrel;

/// <summary>The private folders of the game: what must last, and what can be fetched again.</summary>
public static class DataPath
{
    private static string? files;
    private static string? cache;

    /// <summary>Where lasting files live.</summary>
    public static string InternalFilesPath => files ?? UseHome(ref files);

    /// <summary>Where caches live.</summary>
    public static string InternalCachePath => cache ?? UseHome(ref cache);

    /// <summary>Takes the folders of another place: a second player on one machine, or a test.</summary>
    public static void Use(string root)
    {
        files = Directory.CreateDirectory(Path.Combine(root, "files")).FullName;
        cache = Directory.CreateDirectory(Path.Combine(root, "cache")).FullName;
        InstallKey.Folder = files;
    }

    private static string UseHome(ref string? path)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        Use(Path.Combine(home, "MarrowbyFolk"));
        return path!;
    }
}
