using Model;

namespace Marrowby;

/// <summary>Money, crystals, level and rank. They never leave their bounds, whatever they are set to.</summary>
public partial class UserModel
{
    public static readonly int MoneyMax = 999999999;
    public static readonly int CrystalMax = 999999999;
    public static readonly int ExpPointMax = 2080591079;
    public static readonly int RankPointMax = 999999999;

    public int Money
    {
        get => data.status.money;
        set => data.status.money = Math.Clamp(value, 0, MoneyMax);
    }

    public int Crystal
    {
        get => data.status.crystal;
        set => data.status.crystal = Math.Clamp(value, 0, CrystalMax);
    }

    /// <summary>
    /// Setting it sets the level too. The rank of the town limits the level; experience beyond that is lost, and a later
    /// rise in rank doesn't bring it back.
    /// </summary>
    public int ExpPoint
    {
        get => data.status.expPoint;
        set
        {
            var limit = MstLevel.FindByLevel(Rank.UserLevelLimit - 1)?.ExpPoint ?? ExpPointMax;
            data.status.expPoint = Math.Clamp(value, 0, Math.Min(limit, ExpPointMax));
            data.status.level = (MstLevel.LevelForExpPoint(data.status.expPoint) ?? Game.Mst.Levels[^1]).Level;
        }
    }

    public int Level => data.status.level;

    /// <summary>Setting it sets the rank too.</summary>
    public int RankPoint
    {
        get => data.status.rankPoint;
        set
        {
            data.status.rankPoint = Math.Clamp(value, 0, RankPointMax);
            Rank = MstRank.RankForPoint(data.status.rankPoint);
            data.status.mstRankId = Rank.Id;
        }
    }

    public MstRank Rank { get; set; }

    /// <summary>The level can't rise before the rank does.</summary>
    public bool IsLevelRestricted => Level >= Rank.UserLevelLimit;

    /// <summary>There is no higher rank, and this one is full.</summary>
    public bool IsRankMax =>
        MstRank.FindByRankLevel(Rank.Level + 1) is null
        && RankPoint >= MstRank.FindByRankLevel(Rank.Level)!.RangeMax;

    public bool IsLessThanMiddleRank => Rank.Category < MstRank.Categories.Middle;

    public bool IsEnoughMoney(int amount) => Money >= amount;

    public bool IsEnoughCrystal(int amount) => Crystal >= amount;
}
