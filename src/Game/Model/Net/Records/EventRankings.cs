#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A page of the balloon ranking.</summary>
public class BalloonRankingPage
{
    /// <summary>The number of pages, for the pager.</summary>
    public int max;

    /// <summary>This page's number, for the pager.</summary>
    public int current;

    /// <summary>The page's lines.</summary>
    public List<BalloonRanking> rankings;
}

/// <summary>A line of the balloon ranking.</summary>
public class BalloonRanking
{
    public int point;
    public int rankNum;
    public UserProfile player;
}

/// <summary>A line of the knights' ranking.</summary>
public class GiftedRanking
{
    public int point;
    public int rankNumber;
    public UserProfile user;
}

/// <summary>A new gifted knight.</summary>
public class GiftedAndAvatar
{
    /// <summary>The new gifted avatar.</summary>
    public AvatarModel avatar;

    /// <summary>The new gifted state.</summary>
    public Gifted gifted;
}
