namespace Marrowby;

public static class DeviceMemory
{
    /// <summary>More than 900 MB of memory: caches may grow larger.</summary>
    public static bool IsLarge { get; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes > 900L * 1024 * 1024;
}
