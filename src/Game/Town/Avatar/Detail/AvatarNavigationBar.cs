using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The head of an avatar's page: name, gender, age, and the rank of the family.</summary>
public class AvatarNavigationBar : UINavigationBar
{
    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    private AvatarModel? avatar;
    private MstRank? mstRank;

    public void Set(AvatarModel? avatar)
    {
        this.avatar = avatar;
        mstRank = GetMstRank(avatar);
        UpdateView();
    }

    public void UpdateView()
    {
        if (avatar is not null)
        {
            nameView.Initialize(avatar);
        }

        rankIcon.Object.SetActive(avatar is not null && mstRank is not null);
        if (mstRank is not null)
        {
            rankIcon.Initialize(mstRank);
        }
    }

    /// <summary>Candidates have a rank of their own; the player's family shows none.</summary>
    private static MstRank? GetMstRank(AvatarModel? avatar) =>
        avatar is NpcAvatarModel candidate ? Game.Mst.Ranks.Find(rank => rank.Level == candidate.rankLevel) : avatar?.UserProfile?.MstRank;
}
