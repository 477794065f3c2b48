using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// Loads the sprite of a path and shows it. A later load takes the place of an earlier one, even when the earlier one
/// arrives last; what it loaded is held until then, or until its display is gone.
/// </summary>
public sealed class SpriteLoader
{
    private readonly CompositeDisposable disposer = new();
    private readonly LoadingType loadingType;
    private readonly SpriteRenderer? renderer;
    private readonly Picture? uiSprite;
    private LoadingIcon? loading;

    public SpriteLoader(Picture? uiSprite, LoadingType loadingType = LoadingType.Mini)
        : this(loadingType)
    {
        this.uiSprite = uiSprite;
        uiSprite?.Own(disposer);
    }

    public SpriteLoader(SpriteRenderer? renderer, LoadingType loadingType = LoadingType.Mini)
        : this(loadingType)
    {
        this.renderer = renderer;
        renderer?.Own(disposer);
    }

    /// <summary>Loads a sprite that the caller shows. Tie it to an owner with <see cref="AddTo(SceneObject)"/>.</summary>
    public SpriteLoader(LoadingType loadingType = LoadingType.None) => this.loadingType = loadingType;

    public enum LoadingType
    {
        Mini = 0,
        Normal = 1,
        None = 2,
    }

    /// <summary>The object on which the sprite is shown.</summary>
    public SceneObject? Transform => renderer.Alive()?.Object ?? uiSprite.Alive()?.Object;

    public SpriteLoader AddTo(SceneObject owner)
    {
        owner.Own(disposer);
        return this;
    }

    public SpriteLoader AddTo(Component owner) => AddTo(owner.Object);

    /// <summary>Shows nothing until the sprite is there. Resolves after it is shown; none when there is no such picture.</summary>
    public Promise<Sprite?> Load(string sourcePath)
    {
        disposer.Clear();
        SetSprite(null);
        var assetPath = AssetPath(sourcePath);
        var assetKey = AssetKey(sourcePath);
        var load = AssetPool.Load<object>(assetPath, disposer).Select(asset =>
        {
            ClearLoadingIcon();
            var sprite = ExtractSprite(asset, assetPath, assetKey);
            SetSprite(sprite);
            return sprite;
        });
        if (load.IsPending)
        {
            PrepareLoadingIconIfNeed();
        }

        return load;
    }

    public void SetSprite(Sprite? sprite)
    {
        if (renderer.IsAlive())
        {
            renderer.Sprite = sprite;
        }

        if (uiSprite.IsAlive())
        {
            uiSprite.Sprite = sprite;
        }
    }

    /// <summary>Many thumbnails of costumes lie in one table.</summary>
    private static string AssetPath(string sourcePath) =>
        MstCostume.IsBindThumbnailAsset(sourcePath) ? MstCostume.ThumbnailAssetPath(sourcePath)! : sourcePath;

    private static string? AssetKey(string sourcePath) =>
        MstCostume.IsBindThumbnailAsset(sourcePath) ? MstCostume.ThumbnailName(sourcePath) : null;

    private void PrepareLoadingIconIfNeed()
    {
        if (loadingType != LoadingType.None && !loading.IsAlive() && Transform is { } parent)
        {
            loading = LoadingIcon.InstantiateTo(parent, loadingType == LoadingType.Mini);
        }
    }

    private void ClearLoadingIcon()
    {
        loading?.Destroy();
        loading = null;
    }

    private static Sprite? ExtractSprite(object? asset, string assetPath, string? assetKey) => asset switch
    {
        BindAsset table => BindAssetUtil.GetAsset<Sprite>(table, assetKey, $"{assetPath}({assetKey})"),
        _ => AssetUtil.Convert<Sprite>(asset),
    };
}
