using Marrowby;
using Marrowby.Engine;

namespace AssetBundler;

/// <summary>
/// Bundles as files of the game's own, each with a file beside it that tells its version. The key of a bundle is the path of
/// its address. The version is written last, so a bundle without one was never finished.
/// </summary>
public static class CustomCaching
{
    private static string? _rootPath;

    private static string rootPath => _rootPath ?? throw new Exception("CustomCaching is not initialized");

    public static void Initialize(string temporaryCachePath) => _rootPath = temporaryCachePath + "/custom_caching";

    public static void InitializeForEditor() => Initialize(Path.GetTempPath().TrimEnd(Path.DirectorySeparatorChar));

    /// <summary>Throws for a key that leads out of the cache: it comes from outside.</summary>
    public static string GetCachePath(string key)
    {
        var path = rootPath + "/" + key;
        return Path.GetFullPath(path).StartsWith(Path.GetFullPath(rootPath) + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : throw new ArgumentException($"'{key}' is no bundle.");
    }

    public static string GetVersionPath(string key) => Path.ChangeExtension(GetCachePath(key), "version");

    public static bool IsCached(string key, Hash128 versionHash)
    {
        if (!File.Exists(GetVersionPath(key)) || !File.Exists(GetCachePath(key)))
        {
            return false;
        }

        try
        {
            return ReadVersion(key) == versionHash;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    /// <summary>Throws <see cref="FormatException"/> for a damaged file.</summary>
    public static Hash128 ReadVersion(string key) => Hash128.Parse(File.ReadAllText(GetVersionPath(key)).TrimEnd('\n'));

    public static void WriteVersion(string key, Hash128 versionHash)
    {
        AtomicFile.Write(GetVersionPath(key), System.Text.Encoding.ASCII.GetBytes(versionHash + "\n"));
        CustomCachingLog.LogFormat("WriteVersion() {0}", key);
    }

    public static void WriteCache(string key, byte[] bytes)
    {
        var path = GetCachePath(key);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        AtomicFile.Write(path, bytes);
        CustomCachingLog.LogFormat("WriteCache() {0} <= {1}", path, key);
    }

    public static byte[] ReadCache(string key) => File.ReadAllBytes(GetCachePath(key));

    public static void CleanCache()
    {
        if (Directory.Exists(rootPath))
        {
            Directory.Delete(rootPath, recursive: true);
        }
    }

    public static void CleanCache(string key)
    {
        Delete("delete cache: ", GetCachePath(key));
        Delete("delete version: ", GetVersionPath(key));
    }

    /// <summary>Tells whether this version is there; a damaged version file counts as none and is removed.</summary>
    public static void IsCachedAsync(string key, Hash128 versionHash, Action<bool> onComplete)
    {
        if (!File.Exists(GetVersionPath(key)))
        {
            onComplete(false);
            return;
        }

        ReadVersionAsync(
            key,
            version =>
            {
                CustomCachingLog.LogFormat("ReadVersionAsync() {0} : file[{1}] : mani[{2}]", key, version, versionHash);
                onComplete(version == versionHash && File.Exists(GetCachePath(key)));
            },
            _ =>
            {
                CleanCache(key);
                onComplete(false);
            });
    }

    // These work on a worker and call back on the main thread.

    public static void ReadVersionAsync(string key, Action<Hash128> onComplete, Action<Exception> onError) =>
        Background.Run(() => ReadVersion(key), onComplete, onError);

    public static void ReadCacheAsync(string key, Action<byte[]> onComplete, Action<Exception> onError) =>
        Background.Run(() => ReadCache(key), onComplete, onError);

    public static void WriteVersionAsync(string key, Hash128 versionHash, Action onComplete, Action<Exception> onError) =>
        Run(() => WriteVersion(key, versionHash), onComplete, onError);

    public static void WriteCacheAsync(string key, byte[] bytes, Action onComplete, Action<Exception> onError) =>
        Run(() => WriteCache(key, bytes), onComplete, onError);

    private static void Run(Action work, Action onComplete, Action<Exception> onError) => Background.Run(
        () =>
        {
            work();
            return true;
        },
        _ => onComplete(),
        onError);

    private static void Delete(string message, string path)
    {
        if (File.Exists(path))
        {
            File.Delete(path);
            CustomCachingLog.Log(message + path);
        }
    }
}
