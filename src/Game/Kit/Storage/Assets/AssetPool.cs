using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// All assets in use, by path. Those without an owner stay for a while, since players often return to the screen they have just
/// left; the ones that were asked for longest ago go first.
/// </summary>
public sealed class AssetPool
{
    private const int MaxCache = 200;
    private const int MinCache = 180;

    /// <summary>Looks that follow the rank of a town. They ship with the program, so a missing one is a fault of ours.</summary>
    private const string rankFacilities = "Prefabs/RankFacility/";

    private static AssetPool? instance;

    private readonly Dictionary<string, AssetHandler> assetHandlers = [];
    private readonly HashSet<string> touched = [];
    private readonly List<string> disposablePriority = [];
    private readonly List<string> willDispose = [];
    private readonly List<IReadOnlyDictionary<string, object>> externalDictionaries = [];

    private AssetPool()
    {
    }

    private static AssetPool Instance => instance ??= new AssetPool();

    /// <summary>The paths that have been loaded and not been freed yet.</summary>
    public static List<string> Assets => [.. Instance.assetHandlers.Keys];

    /// <summary>The order in which they are freed.</summary>
    public static List<string> DisposablePriority => [.. Instance.disposablePriority];

    /// <summary>
    /// Loads the asset of a path, or shares it. It is held until the disposer is disposed, and for a while after; without a
    /// disposer until <see cref="UnloadUntouchedAssets"/>. Resolves with none when there is an asset, but no T.
    /// </summary>
    public static Promise<T?> Load<T>(string path, ICollection<IDisposable>? disposer = null)
        where T : class
    {
        var pool = Instance;
        pool.touched.Add(path);
        if (pool.FindExternal(path) is { } known)
        {
            return Promises.Resolved(AssetUtil.Convert<T>(known));
        }

        var handler = pool.FindOrCreate(path);
        pool.disposablePriority.Remove(path);
        if (disposer is null)
        {
            return handler.Load().Select(AssetUtil.Convert<T>);
        }

        var reference = new AssetHandlerReference(handler);
        disposer.Add(reference);
        pool.disposablePriority.Add(path);
        if (pool.disposablePriority.Count > MaxCache)
        {
            pool.AssetGC(isHard: false);
        }

        return reference.Load<T>();
    }

    public static bool IsLoaded(string path) => Instance.assetHandlers.GetValueOrDefault(path) is { IsLoaded: true };

    /// <summary>Frees all assets without an owner, and begins to note anew what is asked for.</summary>
    public static void Cleanup()
    {
        Instance.touched.Clear();
        Instance.AssetGC(isHard: true);
    }

    /// <summary>Frees everything that was not asked for since the last <see cref="Cleanup"/>, even if it has owners.</summary>
    public static void UnloadUntouchedAssets()
    {
        foreach (var path in Assets)
        {
            if (!Instance.touched.Contains(path))
            {
                Instance.Free(path);
            }
        }
    }

    /// <summary>Adds assets that are kept elsewhere. They are looked at first, in the order in which they were added.</summary>
    public static void AddExternalDictionary(IReadOnlyDictionary<string, object> dictionary) =>
        Instance.externalDictionaries.Add(dictionary);

    public static void RemoveExternalDictionary(IReadOnlyDictionary<string, object> dictionary) =>
        Instance.externalDictionaries.Remove(dictionary);

    private object? FindExternal(string path)
    {
        foreach (var dictionary in externalDictionaries)
        {
            if (dictionary.TryGetValue(path, out var asset))
            {
                return asset is EngineObject { IsDestroyed: true } ? null : asset;
            }
        }

        return null;
    }

    private AssetHandler FindOrCreate(string path)
    {
        // The asset itself may have been destroyed, against the rules; it is loaded anew then.
        if (assetHandlers.TryGetValue(path, out var known)
            && known is { IsDisposed: false, LoadedAsset: not EngineObject { IsDestroyed: true } })
        {
            return known;
        }

        AssetHandler handler = path.StartsWith(rankFacilities, StringComparison.Ordinal) || BuiltInAssets.Has(path)
            ? new ResourcesAssetHandler(path)
            : new AssetBundleHandler(path);
        handler.Retain();
        return assetHandlers[path] = handler;
    }

    /// <summary>Frees what only the pool itself holds: all of it, or as much as it takes.</summary>
    private void AssetGC(bool isHard)
    {
        willDispose.Clear();
        foreach (var path in disposablePriority)
        {
            if (assetHandlers[path].ReferenceCount <= 1)
            {
                willDispose.Add(path);
            }

            if (!isHard && disposablePriority.Count - willDispose.Count <= MinCache)
            {
                break;
            }
        }

        foreach (var path in willDispose)
        {
            Free(path);
        }
    }

    private void Free(string path)
    {
        assetHandlers[path].Dispose();
        assetHandlers.Remove(path);
        disposablePriority.Remove(path);
    }
}
