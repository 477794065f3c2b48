using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A costume out of a bag, in its colour.</summary>
public class LuckyBagResultItem : Component
{
    [Authored]
    private Picture iconSprite = null!;

    [Authored]
    private CostumeNameLine nameLine = null!;

    private SpriteLoader? loader;

    /// <summary>Resolves when the picture is there, or known to be missing.</summary>
    public Promise<Sprite?> Initialize(LuckyBagResultModel item)
    {
        nameLine.Show(item.MstCostume);
        return (loader ??= new SpriteLoader(iconSprite, SpriteLoader.LoadingType.None)).Load(item.MstCostume.ThumbnailPath(item.MstCostumeColor));
    }
}
