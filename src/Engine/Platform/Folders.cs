namespace Marrowby.Engine;

/// <summary>
/// Where the program keeps its files, by the habits of each system. Data is never deleted by anyone else; the cache may
/// vanish between two starts; what is shipped is only read.
/// </summary>
public static class Folders
{
    private static string? data, cache;

    public static string Data => data ?? throw new InvalidOperationException("The folders have no name yet.");
    public static string Cache => cache ?? throw new InvalidOperationException("The folders have no name yet.");

    /// <summary>The program's own folder.</summary>
    public static string Shipped { get; } = AppContext.BaseDirectory;

    /// <summary>
    /// Makes the folders of a program. With a root, both lie below it: for tests, and for players who carry the game on a
    /// stick. Throws <see cref="IOException"/> or <see cref="UnauthorizedAccessException"/> when they can't be made.
    /// </summary>
    public static void Open(string program, string? root = null)
    {
        data = root is null ? Path.Combine(DataHome(), program) : Path.Combine(root, "data");
        cache = root is null ? Path.Combine(CacheHome(), program) : Path.Combine(root, "cache");
        if (OperatingSystem.IsWindows() && root is null)
        {
            cache = Path.Combine(cache, "Cache");
        }

        Directory.CreateDirectory(data);
        Directory.CreateDirectory(cache);
    }

    private static string DataHome() =>
        OperatingSystem.IsMacOS() ? Home("Library/Application Support")
        : OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
        : FromEnvironment("XDG_DATA_HOME") ?? Home(".local/share");

    private static string CacheHome() =>
        OperatingSystem.IsMacOS() ? Home("Library/Caches")
        : OperatingSystem.IsWindows() ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
        : FromEnvironment("XDG_CACHE_HOME") ?? Home(".cache");

    private static string? FromEnvironment(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } path && Path.IsPathRooted(path) ? path : null;

    private static string Home(string below) => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), below);
}
