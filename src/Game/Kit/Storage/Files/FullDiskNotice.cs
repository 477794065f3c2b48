using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Tells the player that the disk is full, once until the program ends. The game goes on: the server keeps the town, and what
/// can't be kept here is fetched again.
/// </summary>
public static class FullDiskNotice
{
    private static Action<string>? tell;
    private static bool wasTold;

    /// <summary>Call it when the game starts, with the way in which it shows a short message.</summary>
    public static void Initialize(Action<string> show)
    {
        if (tell is null)
        {
            FullDisk.Noticed += Notice;
        }

        tell = show;
        wasTold = false;
    }

    private static void Notice()
    {
        if (!wasTold)
        {
            wasTold = true;
            tell!(Localization.Get("Storage.Full"));
        }
    }
}
