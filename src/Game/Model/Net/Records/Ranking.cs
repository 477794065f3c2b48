#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A line of the popularity ranking.</summary>
public class Ranking
{
    public int userId;

    /// <summary>The family name.</summary>
    public string nickname;

    public int level;
    public int mstRankId;

    /// <summary>The ranked value.</summary>
    public int popularity;

    /// <summary>Movement since the last ranking.</summary>
    public RankingModelEnums.Situations situation;

    /// <summary>The place in the ranking.</summary>
    public int number;

    /// <summary>Carried, not read by the client.</summary>
    public int index;

    /// <summary>The family head, for the portrait.</summary>
    public AvatarModel headAvatar;
}
