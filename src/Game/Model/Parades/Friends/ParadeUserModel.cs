/*
 * Shows a friend's record for reading; the rank is looked up once, on creation, so the master data
 * must be there by then.
 */
using Model;

namespace Marrowby;

/// <summary>A friend who holds a parade.</summary>
public class ParadeUserModel(Data.ParadeUser data)
{
    public int Id => data.id;

    public string Nickname => data.nickname;

    public GameTime LastAccessedAt => data.lastAccessedAt;

    public int Level => data.level;

    public AvatarModel? HeadAvatar => data.headAvatar;

    public MstRank MstRank { get; } = Game.Mst.Ranks.FetchById(data.mstRankId);
}
