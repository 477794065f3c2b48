using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Keeps a cache directory from growing for ever: deletes the files that the game has not used for 14 days. Many disks don't note
/// by themselves when a file was read, so its reader calls <see cref="MarkUsed"/>.
/// </summary>
/// <param name="targetDirectory">Searched with everything below it.</param>
/// <param name="targetExt">The file extension without its dot; empty for all files.</param>
public class CacheCleaner(string targetDirectory, string targetExt)
{
    private const int expiredDays = 14;
    private const int daysBetweenCleanups = 2;

    private readonly string targetDirectory = targetDirectory;
    private readonly string targetExt = targetExt;
    private DateTimeOffset? lastCacheCleanup;

    /// <summary>Lets a file stay for another 14 days.</summary>
    public static void MarkUsed(string path)
    {
        try
        {
            File.SetLastAccessTimeUtc(path, DeviceClock.UtcNow.UtcDateTime);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It goes earlier then, and is made anew.
        }
    }

    /// <summary>Cleans up, but not again for two days.</summary>
    public void TryCleanup()
    {
        var now = DeviceClock.UtcNow;
        if (lastCacheCleanup is { } last && (now - last).Days < daysBetweenCleanups)
        {
            return;
        }

        Cleanup();
        lastCacheCleanup = now;
    }

    /// <summary>Leaves a file that can't be deleted and goes on.</summary>
    public void Cleanup()
    {
        if (!Directory.Exists(targetDirectory))
        {
            return;
        }

        var pattern = targetExt.Length == 0 ? "*" : "*." + targetExt;
        foreach (var path in Directory.GetFiles(targetDirectory, pattern, SearchOption.AllDirectories))
        {
            if ((DeviceClock.UtcNow - File.GetLastAccessTimeUtc(path)).Days > expiredDays)
            {
                Delete(path);
            }
        }
    }

    public void CacheAllClear()
    {
        if (Directory.Exists(targetDirectory))
        {
            Directory.Delete(targetDirectory, recursive: true);
        }
    }

    /// <summary>Empties the cache on a worker thread. Routines can wait for what it returns.</summary>
    public Routine CacheAllClearAsync(Component runner)
    {
        return runner.StartRoutine(Clear());

        IEnumerator Clear()
        {
            var work = OutsideWork.Track(Task.Run(CacheAllClear));
            yield return work;
            work.GetAwaiter().GetResult();
        }
    }

    private static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.Log("Cache Cleaner delete failed : " + path);
        }
    }
}
