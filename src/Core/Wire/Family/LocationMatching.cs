#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A player nearby.</summary>
public struct LocationMatchingUser
{
    /// <summary>The room of a sender; no value for a receiver.</summary>
    public int? roomId;

    public int userId;
    public string nickname;
    public int level;

    /// <summary>Town rank row id.</summary>
    public int mstRankId;

    /// <summary>How the signed-in user stands to this user; no value when they are not related.</summary>
    public FriendCategory? friendCategory;
}

/// <summary>How a proposal between players who met went.</summary>
public struct LocationMatchingProposal
{
    public int fromAvatarId;

    /// <summary>Rank points for the proposing side.</summary>
    public int fromRewardRankPoint;

    public int toAvatarId;

    /// <summary>Rank points for the other side.</summary>
    public int toRewardRankPoint;

    /// <summary>Compatibility; 0 or more means the proposal succeeded, below 0 that it failed.</summary>
    public int compatibility;

    /// <summary>The proposing user gets a roulette ticket.</summary>
    public bool rouletteTicketForFromUser;

    /// <summary>The other user gets a roulette ticket.</summary>
    public bool rouletteTicketForToUser;
}

/// <summary>Whether a retry went well.</summary>
public class Result
{
    /// <summary>The retry succeeded, or the withdrawal had its price.</summary>
    public bool result;
}
