using Marrowby.Engine;

namespace Marrowby;

public static class AvailableStorageChecker
{
    /// <summary>Whether copies of what can be had again may be kept. The last of a disk belongs to the town.</summary>
    public static bool HasRoomForCopies => GetStorageAvailableMB() is var free && (free < 0 || free >= BundleCache.Reserve >> 20);

    /// <summary>Free space on the cache drive in megabytes; -1 if it can't be read.</summary>
    public static int GetStorageAvailableMB()
    {
        try
        {
            return (int)Math.Min(int.MaxValue, new DriveInfo(DataPath.InternalCachePath).AvailableFreeSpace / (1024 * 1024));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return -1;
        }
    }
}
