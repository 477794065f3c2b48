using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Tells the player that the disk is full, once until the program ends. The game goes on: the server keeps the town, and what
/// can't be kept here is fetched again.
/// </summary>
public static class FullDiskNotice
{
    private static bool wasTold;

    /// <summary>Call it once, with the way in which the game shows a short message.</summary>
    public static void Initialize(Action<string> show) => FullDisk.Noticed += () =>
    {
        if (!wasTold)
        {
            wasTold = true;
            show(Localization.Get("Storage.Full"));
        }
    };
}
