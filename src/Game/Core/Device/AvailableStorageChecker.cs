using Quorrel;

namespace Marrowby;

public static class AvailableStorageChecker
{
    /// <summary>Free megabytes where the caches lie, or -1 when nobody can tell.</summary>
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
