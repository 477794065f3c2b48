using Marrowby.Engine;

namespace AssetBundler;

/// <summary>Stands in the place of an asset and shows how far it is loaded, from 0 to 1.</summary>
public abstract class AbstractLoadingView : Component
{
    public abstract void OnProgress(float progress);
}
