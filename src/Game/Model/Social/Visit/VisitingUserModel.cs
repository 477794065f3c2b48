using Model;

namespace Marrowby;

/// <summary>A player who looks around in the player's town.</summary>
public class VisitingUserModel(Data.VisitingUser data) : IIdentifiedModel
{
    /// <summary>Which head of that family rules, from 1.</summary>
    public int generationNumber => data.generationNumber;

    public virtual int Id => data.id;

    public string Nickname => data.nickname;

    public MstRank Rank { get; } = Game.Mst.Ranks.FetchById(data.mstRankId);

    /// <summary>The head of the family, who walks about.</summary>
    public AvatarModel Avatar => data.avatar;
}
