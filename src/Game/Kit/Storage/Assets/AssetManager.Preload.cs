using Marrowby.Engine;

namespace Marrowby;

/// <summary>What is loaded at start and stays.</summary>
public partial class AssetManager
{
    private static readonly string[] images =
        ["Icons/Item", "Icons/Shop", "Icons/Facility", "Trade/Icons/TradeCity", "Trade/Icons/TradeItem", "Trade/WorldMap"];

    private static readonly string[] sounds = ["Sounds/SE/SEDB"];

    /// <summary>Loads the icons that are new or not loaded yet, side by side.</summary>
    public IProgressive PreloadImageAssets() => Preload(images, static () => { }, static _ => { });

    /// <summary>Loads the sound effects that are newer than the program.</summary>
    public IProgressive PreloadSoundAssets() =>
        Preload(sounds, SoundManager.Instance.ClearAdditionalSEDB, static asset => SoundManager.Instance.AddSEDB(asset as SEDB));

    /// <summary>Adds the templates of a folder that ship with the program. The first of a path stays.</summary>
    public void LoadClientAssetFromResources(string folder)
    {
        foreach (var (path, template) in BuiltInAssets.LoadTemplates(folder))
        {
            staticClientAssets.TryAdd(path, template);
        }
    }

    /// <summary>The host has a newer version, or it has not been loaded.</summary>
    public bool IsNeedReload(string preloadPath) =>
        !AssetBundleLoader.Instance.IsCacheExists(preloadPath) || !preloadAssets.ContainsKey(preloadPath);

    /// <summary>Enters an asset and, if it is a table, everything in it by name. Throws for a table with a gap.</summary>
    public void RegisterPreloadAssets(string path, object? asset)
    {
        if (asset is null)
        {
            return;
        }

        foreach (var bound in (asset as BindAsset)?.objects ?? [])
        {
            if (bound is null)
            {
                throw new Exception($"Preload assets failed. === ファイルがあるか、BindIconを実行してるか、など確認してください === {path}");
            }

            preloadAssets.TryAdd(path + "/" + bound.Name, bound);
        }

        preloadAssets.Add(path, asset);
    }

    public void UnloadPreloadAsset(string path)
    {
        if (!preloadAssets.Remove(path, out var asset))
        {
            return;
        }

        foreach (var bound in (asset as BindAsset)?.objects ?? [])
        {
            preloadAssets.Remove(path + "/" + bound.Name);
        }

        AssetUtil.Unload(asset);
    }

    /// <summary>A release without some of the icons can still be played.</summary>
    private static bool IsOffered(string path)
    {
        if (AssetBundleLoader.Instance.AssetVersion(path) != default)
        {
            return true;
        }

        Log.Warning($"The content host has no '{path}'.");
        return false;
    }

    private IProgressive Preload(string[] paths, Action onStart, Action<object?> onLoad)
    {
        var needed = paths.Where(IsOffered).Where(IsNeedReload).ToList();
        if (needed.Count == 0)
        {
            return DownloadProgresses.Empty;
        }

        onStart();
        var progresses = new DownloadProgresses(needed);
        needed.ForEach(UnloadPreloadAsset);
        foreach (var path in needed)
        {
            AssetBundleLoader.Instance.Load<object>(
                path,
                asset =>
                {
                    RegisterPreloadAssets(path, asset);
                    onLoad(asset);
                },
                progress => progresses.Update(path, progress));
        }

        return progresses;
    }
}
