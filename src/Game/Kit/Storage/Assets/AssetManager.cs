using Marrowby.Engine;
using PoolExtention;

namespace Marrowby;

/// <summary>
/// Assets by path for the whole game. The icons that every screen shows are loaded at start and stay; all others come and go
/// through the <see cref="AssetPool"/>.
/// </summary>
public partial class AssetManager : SingletonBehaviour<AssetManager>
{
    private readonly Dictionary<string, object> staticClientAssets = [];
    private readonly Dictionary<string, object> preloadAssets = [];
    private ObjectPool obstaclePool = null!;

    /// <summary>Stones, stumps and weeds, which come and go with the towns shown.</summary>
    public ObjectPool ObstaclePool => obstaclePool;

    /// <summary>
    /// Calls back with the asset, or none. Not any more when the object whose operation the callback is has been destroyed
    /// meanwhile.
    /// </summary>
    public void Get<T>(string path, Action<T?> onSuccess)
        where T : class => AssetPool.Load<T>(path).Done(asset =>
        {
            if (onSuccess.Target is not EngineObject { IsDestroyed: true })
            {
                onSuccess(asset);
            }
        });

    /// <inheritdoc cref="AssetPool.IsLoaded"/>
    public bool IsLoaded(string path) => AssetPool.IsLoaded(path);

    /// <summary>For the change of scenes: lets go of what the last one used.</summary>
    public void Cleanup()
    {
        obstaclePool.DespawnReparentAll();
        AssetPool.Cleanup();
    }

    /// <summary>For the end of a scene's load: frees everything that it did not ask for.</summary>
    public void UnloadUnusedAssets()
    {
        AssetPool.UnloadUntouchedAssets();
        Resources.UnloadUnused();
    }

    protected override void SingleAwake()
    {
        AssetPool.AddExternalDictionary(staticClientAssets);
        AssetPool.AddExternalDictionary(preloadAssets);
        LoadClientAssetFromResources("Prefabs/Facility");
        obstaclePool = new ObjectPool("ObstaclePool");
    }

    protected override void OnDestroyed()
    {
        AssetPool.RemoveExternalDictionary(staticClientAssets);
        AssetPool.RemoveExternalDictionary(preloadAssets);
    }
}
