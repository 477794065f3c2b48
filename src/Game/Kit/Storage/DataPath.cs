using Marrowby.Engine;

namespace Quorrel;

/// <summary>The private folders of the game: what must last, and what can be fetched again.</summary>
public static class DataPath
{
    private const string program = "marrowby-folk";
    private static bool isOpen;

    /// <summary>Where lasting files live.</summary>
    public static string InternalFilesPath
    {
        get
        {
            if (!isOpen)
            {
                Use(null);
            }

            return Folders.Data;
        }
    }

    /// <summary>Where caches live.</summary>
    public static string InternalCachePath
    {
        get
        {
            if (!isOpen)
            {
                Use(null);
            }

            return Folders.Cache;
        }
    }

    /// <summary>Takes the folders of another place: a second player on one machine, or a test. None: the system's usual ones.</summary>
    public static void Use(string? root)
    {
        Folders.Open(program, root);
        InstallKey.Folder = Folders.Data;
        isOpen = true;
    }
}
