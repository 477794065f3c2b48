/*
 * Fills one cell of the reward window with an amount and either the fixed rank icon or a picture
 * picked from the drop.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>One kind of find beneath the weeds, or the rank points for clearing them.</summary>
public class LayoutCutWeedsRewardItem : Component
{
    [Authored]
    private Picture iconSprite = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("Stands for rank points.")]
    private SceneObject rankIcon = null!;

    public void Initialize(bool isRankIcon, int amount, MstObstacleDrop? drop)
    {
        rankIcon.SetActive(isRankIcon);
        iconSprite.Object.SetActive(!isRankIcon);
        amountLabel.Text = amount.ToString();
        // Coins and crystals use fixed pictures, and other drops use the picture of their item. A
        // null drop, as for rank points, ends in the last arm and gives null, so nothing is
        // loaded.
        var path = drop switch
        {
            { Money: not null } => "Icons/Item/Coin_0000",
            { Crystal: not null } => "Icons/Item/Crystal_0000",
            _ => drop?.MstItem?.ImagePath,
        };
        if (path is not null)
        {
            new SpriteLoader(iconSprite).Load(path);
        }
    }
}
