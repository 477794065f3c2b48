namespace Marrowby;

/// <summary>An asset that ships with the program. It is there at once.</summary>
public sealed class ResourcesAssetHandler(string name) : AssetHandler(name)
{
    /// <summary>Throws when the program ships no such asset.</summary>
    public override Promise<object?> Load()
    {
        if (IsDisposed)
        {
            return Promises.Disposed<object?>();
        }

        loadedAsset ??= BuiltInAssets.Load(Name) ?? throw new Exception(Name + " is not found");
        return Promises.Resolved<object?>(loadedAsset);
    }

    // Only lets go: screens may show other pictures of the same texture. The engine frees what isn't used.
    protected override void Unload() => loadedAsset = null;
}
