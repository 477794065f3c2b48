using Marrowby.Engine;

namespace Marrowby;

/// <summary>Shows a downloaded picture by its path, and gives it back when it is gone.</summary>
public class UITextureLoader : Component
{
    private Picture? uiTexture;
    private LoadingIcon? loadingIcon;
    private Texture? texture;
    private string loadedPath = "";

    public bool IsAvailableLoadingIcon
    {
        get => loadingIcon.IsAlive();
        set
        {
            if (value == IsAvailableLoadingIcon)
            {
                return;
            }

            loadingIcon?.Destroy();
            loadingIcon = value ? LoadingIcon.InstantiateTo(Object) : null;
        }
    }

    /// <summary>The picture that it shows already is only loaded anew when that is forced.</summary>
    public void Load(string path, bool force = false)
    {
        if (!force && path == loadedPath)
        {
            return;
        }

        loadedPath = path;
        uiTexture = Object.GetComponent<Picture>()!;
        uiTexture.Enabled = false;
        UnloadAsset();
        IsAvailableLoadingIcon = true;
        AssetBundleLoader.Instance.Load<Texture>(path, loaded => Show(path, loaded));
    }

    public void UnloadAsset()
    {
        if (AssetBundleLoader.Exist && texture is not null)
        {
            AssetBundleLoader.Instance.Unload(texture);
        }

        texture = null;
    }

    protected override void OnDestroyed() => UnloadAsset();

    private void Show(string path, Texture? loaded)
    {
        // It may have gone meanwhile, or want another picture by now.
        if (IsDestroyed || path != loadedPath)
        {
            AssetBundleLoader.Instance.Unload(loaded);
            return;
        }

        UnloadAsset();
        texture = loaded;
        IsAvailableLoadingIcon = false;
        uiTexture!.Texture = loaded;
        uiTexture.Enabled = true;
    }
}
