using Marrowby;

namespace Model;

/// <summary>A rank of the town. Five ranks make a class, shown as one icon with one to five stars.</summary>
public sealed class MstRank(Data.MstRank data) : MstRankEnums, IIdentifiedModel
{
    /// <summary>On reaching it the player is asked for an opinion of the game.</summary>
    public const int ASK_FOR_STORE_REVIEW_RANK = 6;

    private const int starsOfCategory = 5;

    /// <summary>The highest rank there is.</summary>
    public static int UserRankLimit => Game.Mst.Ranks.Max(row => row.Level);

    public int Id => data.id;

    /// <summary>From 1.</summary>
    public int Level => data.level;

    public string Name => data.name;

    public Categories Category => data.category;

    /// <summary>The lowest rank points that belong to it.</summary>
    public int RangeMin => data.rangeMin;

    /// <summary>The highest rank points that belong to it.</summary>
    public int RangeMax => data.rangeMax;

    public int AvatarModifier => data.avatarModifier;

    /// <summary>The highest level of the player while the town has this rank.</summary>
    public int UserLevelLimit => data.userLevelLimit;

    public List<MstRankupActivation> RankupActivations => MstRankupActivation.FindAllByRank(Level);

    public List<MstRankupReward> RankupRewards => MstRankupReward.FindAllByRank(Level);

    public static MstRank? FindByID(int id) => Game.Mst.Ranks.FindById(id);

    public static MstRank? FindByRankLevel(int rankLevel) => Game.Mst.Ranks.Find(row => row.Level == rankLevel);

    /// <summary>Points beyond the last rank belong to it.</summary>
    public static MstRank RankForPoint(int rankPoint) =>
        Game.Mst.Ranks.Find(row => row.RangeMax >= rankPoint) ?? Game.Mst.Ranks[^1];

    /// <summary>The number of the class to which a rank belongs, from 1.</summary>
    public static int CalcRankValue(int rank) => ((rank - 1) / starsOfCategory) + 1;

    /// <summary>The stars of a rank, 1 to 5.</summary>
    public static int CalcRankStarValue(int rank) => ((rank - 1) % starsOfCategory) + 1;

    /// <summary>The first rank of a class, here counted from 0.</summary>
    public static int CalcRank(int rankValue) => (rankValue * starsOfCategory) + 1;

    public static string GetRankIconPath(int rank) => $"UserRank0{CalcRankValue(rank)}Ico";

    public static string GetRankBgIconPath(int rank) => $"UserRank0{CalcRankValue(rank)}Img";

    public static string GetRankStarIconPath(int rank) => $"UserRankStar0{CalcRankStarValue(rank)}Ico";
}
