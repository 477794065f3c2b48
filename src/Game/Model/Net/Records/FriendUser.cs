#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>Another player in the form that friend lists show.</summary>
public class FriendUser
{
    public int id;

    /// <summary>The family name.</summary>
    public string nickname;

    public GameTime lastAccessedAt;

    /// <summary>The town rank (id of a rank row).</summary>
    public int mstRankId;

    public int level;

    /// <summary>The head of the family, for the portrait.</summary>
    public AvatarModel headAvatar;

    /// <summary>The player's secondary status values.</summary>
    public UserSubStatus subStatus;
}

/// <summary>A player related by marriage or request.</summary>
public class RelationUser : FriendUser
{
    /// <summary>The pending friend request with this player, absent when there is none.</summary>
    public FriendRequest friendRequest;
}

/// <summary>A friend or bookmark.</summary>
public class Friend
{
    /// <summary>The friendship's id, used to delete it.</summary>
    public int id;

    /// <summary>The kind of link: real friend, game friend, bookmark, or friend through the Facebook link.</summary>
    public FriendCategory category;

    public FriendUser user;

    /// <summary>Avatars the user has sent to this friend.</summary>
    public int sentAvatarCount;

    /// <summary>Avatars received from this friend.</summary>
    public int receivedAvatarCount;
}

/// <summary>A request to be friends.</summary>
public class FriendRequest
{
    public int id;

    /// <summary>The kind of friendship asked for.</summary>
    public FriendCategory category;

    public FriendUser user;

    /// <summary>Whether the user sent or received the request.</summary>
    public Direction direction;

    public enum Direction
    {
        sent = 0,
        received = 1,
    }
}
