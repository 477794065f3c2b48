/*
 * Passes an asset on to AssetUtil, for callers such as BindAsset.Dispose.
 */
namespace Marrowby;

public static class AssetResources
{
    /// <inheritdoc cref="AssetUtil.UnloadWhenPossible"/>
    public static void Unload(object? asset) => AssetUtil.UnloadWhenPossible(asset);
}
