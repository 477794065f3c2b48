using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The badge of a town's rank: five ranks share one and are told apart by their stars.</summary>
public class RankIcon : Component
{
    [Authored]
    private Picture starSprite = null!;

    [Authored]
    private Picture bgSprite = null!;

    [Authored("The name as a picture.", Optional = true)]
    private Picture? nameSprite;

    public void Initialize(MstRank mstRank)
    {
        starSprite.SpriteName = MstRank.GetRankStarIconPath(mstRank.Level);
        bgSprite.SpriteName = MstRank.GetRankBgIconPath(mstRank.Level);
        if (nameSprite.IsAlive())
        {
            nameSprite.SpriteName = MstRank.GetRankIconPath(mstRank.Level);
        }
    }
}
