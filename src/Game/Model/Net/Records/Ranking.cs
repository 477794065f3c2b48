#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>A row of a ranking: by level, by rank or by popularity.</summary>
public class Ranking
{
    public int userId;

    /// <summary>The family name.</summary>
    public string nickname;

    public int level;
    public int mstRankId;

    /// <summary>The town's popularity, whatever the ranking goes by.</summary>
    public int popularity;

    /// <summary>Movement since the last ranking.</summary>
    public RankingModelEnums.Situations situation;

    /// <summary>The place that is shown. Equals share one.</summary>
    public int number;

    /// <summary>The row, from 1: pages are put together by it.</summary>
    public int index;

    /// <summary>The family head, for the portrait.</summary>
    public AvatarModel headAvatar;
}
