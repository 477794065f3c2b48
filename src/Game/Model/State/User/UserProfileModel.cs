/*
 * Wraps one Data.UserProfile without setters or a cache: each property reads the wrapped object,
 * or looks up the rank, on every access.
 */
using Model;

namespace Marrowby;

/// <summary>A player's public profile.</summary>
public class UserProfileModel(Data.UserProfile data)
{
    public int Id => data.id;

    public string Nickname => data.nickname;

    public int Level => data.level;

    public GameTime LastAccessedAt => data.lastAccessedAt;

    public AvatarModel HeadAvatar => data.headAvatar;

    public bool IsRealFriend => data.isRealFriend;

    public bool IsGameFriend => data.isGameFriend;

    /// <summary>
    /// With only one flag set this is false, while IsFriend is already true.
    /// </summary>
    public bool IsBothFriend => IsRealFriend && IsGameFriend;

    public bool IsFriend => IsRealFriend || IsGameFriend;

    /// <summary>Null when the tables lack the rank.</summary>
    public MstRank? MstRank => Model.MstRank.FindByID(data.mstRankId);
}
