#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>Another player in the form that lists show.</summary>
public class UserProfile
{
    public int id;

    /// <summary>The family name.</summary>
    public string nickname;

    /// <summary>The town rank (id of a rank row).</summary>
    public int mstRankId;

    public GameTime lastAccessedAt;
    public int level;
    public bool isGameFriend;
    public bool isRealFriend;

    /// <summary>The head of the family, for the portrait.</summary>
    public AvatarModel headAvatar;
}
