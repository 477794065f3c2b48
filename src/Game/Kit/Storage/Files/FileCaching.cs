/*
 * Joins the cache root, a folder name and a file name into a path with "/" and hands reads, writes
 * and deletes to the dispatcher's single queue, so they run in the order of the calls. Their
 * outcome arrives only through the returned promise.
 */
using R3;

namespace Marrowby;

/// <summary>Files in the folders of the cache directory, read and written by the <see cref="IODispatcher"/>.</summary>
public static class FileCaching
{
    public static string GetCachingRootPath() => DataPath.InternalCachePath;

    public static string GetDirectoryPath(string directoryName) => GetCachingRootPath() + "/" + directoryName;

    public static string GetCacheFilePath(string directoryName, string fileName) =>
        $"{GetCachingRootPath()}/{directoryName}/{fileName}";

    /// <summary>
    /// Runs at once on the calling thread, not in the queue, so its exceptions reach the caller
    /// directly.
    /// </summary>
    public static void MakeCacheDirectory(string directoryName) => Directory.CreateDirectory(GetDirectoryPath(directoryName));

    public static Promise<byte[]> ReadFile(string directoryName, string fileName) =>
        IODispatcher.Instance.ReadByteData(GetCacheFilePath(directoryName, fileName));

    public static Promise<Unit> WriteFile(string directoryName, string fileName, byte[] bytes) =>
        IODispatcher.Instance.WriteByteData(GetCacheFilePath(directoryName, fileName), bytes);

    public static Promise<Unit> DeleteFile(string directoryName, string fileName) =>
        IODispatcher.Instance.Delete(GetCacheFilePath(directoryName, fileName));
}
