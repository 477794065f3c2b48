using Model;

namespace Marrowby;

/// <summary>Another player, as lists of friends show them.</summary>
public class FriendUserModel : IIdentifiedModel
{
    private readonly Data.FriendUser data;

    /// <summary>Throws when the tables lack the player's rank.</summary>
    public FriendUserModel(Data.FriendUser data)
    {
        this.data = data;
        MstRank = Game.Mst.Ranks.FetchById(data.mstRankId);
        SubStatus = new UserSubStatusModel(data.subStatus);
    }

    public int Id => data.id;

    public string Nickname => data.nickname;

    public GameTime LastAccessedAt => data.lastAccessedAt;

    public int Level => data.level;

    public AvatarModel HeadAvatar => data.headAvatar;

    public MstRank MstRank { get; set; }

    public UserSubStatusModel SubStatus { get; set; }
}
