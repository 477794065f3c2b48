/*
 * Shows a costume's name and its thumbnail in the colour that was won. The picture's loader is
 * made on the first Initialize and used again by later ones.
 */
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

    public void Initialize(LuckyBagResultModel item)
    {
        nameLine.Show(item.MstCostume);
        (loader ??= new SpriteLoader(iconSprite, SpriteLoader.LoadingType.None)).Load(item.MstCostume.ThumbnailPath(item.MstCostumeColor));
    }
}
