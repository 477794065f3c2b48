namespace Marrowby;

/// <summary>What the friend list shows.</summary>
public enum FriendListTabType
{
    Friend = 0,
    FriendSent = 1,
    FriendReceived = 2,

    /// <summary>Friends of the game, out of one's relatives.</summary>
    Ferrowmate = 3,

    Relative = 4,
    Bookmark = 5,

    /// <summary>A player who may be a stranger.</summary>
    Other = 6,

    /// <summary>Players who can't propose.</summary>
    Block = 7,
}
