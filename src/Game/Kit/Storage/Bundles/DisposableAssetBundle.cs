using Marrowby.Engine;

namespace AssetBundler;

/// <summary>A loaded bundle. Assets taken from it outlive it.</summary>
public sealed class DisposableAssetBundle : IDisposable
{
    private Bundle? assetBundle;

    public DisposableAssetBundle(Bundle? assetBundle)
    {
        this.assetBundle = assetBundle
            ?? throw new ArgumentException("[DisposableAssetBundle] argument 'assetBundle' is null.");
    }

    /// <summary>None when the bundle holds no such asset of that class.</summary>
    public Task<object?> LoadAssetAsync(string name, Type type) =>
        assetBundle?.Load(name, type) ?? throw new ObjectDisposedException(nameof(DisposableAssetBundle));

    public void Dispose()
    {
        assetBundle?.Dispose();
        assetBundle = null;
    }
}
