/*
 * Finds what a town rank unlocks and what it rewards by scanning the lists in Game.Mst for rows of
 * exactly that rank, while the unlocking of order board places comes from a fixed array.
 */
using Marrowby;

namespace Model;

/// <summary>What a rank unlocks.</summary>
public sealed class MstRankupActivation(Data.MstRankupActivation data)
{
    /// <summary>
    /// The position is the place on the board, so the order matters: index 7 gives Upper, and index
    /// 9 is past the end and gives null.
    /// </summary>
    private static readonly MstRank.Categories[] orderBoardRanks =
    [
        MstRank.Categories.Under,
        MstRank.Categories.Middle,
        MstRank.Categories.Under,
        MstRank.Categories.Under,
        MstRank.Categories.Under,
        MstRank.Categories.Lower,
        MstRank.Categories.Middle,
        MstRank.Categories.Upper,
        MstRank.Categories.Rich,
    ];

    public int RankLevel => data.rankLevel;

    public string ImagePath => data.imagePath;

    public int? MstFacilityId => data.mstFacilityId;

    public int? Amount => data.amount;

    public static List<MstRankupActivation> FindAllByRank(int rank) =>
        Game.Mst.RankupActivations.FindAll(row => row.RankLevel == rank);

    /// <summary>The class from which a place of the order board is open; null for a place that it lacks.</summary>
    public static MstRank.Categories? OrderBoardUnlockRank(int orderItemIndex) =>
        orderItemIndex >= 0 && orderItemIndex < orderBoardRanks.Length ? orderBoardRanks[orderItemIndex] : null;
}

/// <summary>What reaching a rank brings.</summary>
public sealed class MstRankupReward(Data.MstRankupReward data)
{
    public int mstItemId => data.mstItemId;

    public int amount => data.amount;

    public static List<MstRankupReward> FindAllByRank(int rank) =>
        Game.Mst.RankupRewards.FindAll(row => row.BelongsTo(rank));

    /// <summary>
    /// A static method can't reach another instance's primary constructor parameter, so
    /// FindAllByRank asks the row through this method.
    /// </summary>
    private bool BelongsTo(int rank) => data.rankLevel == rank;
}
