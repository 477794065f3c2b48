using Model;

namespace Marrowby;

/// <summary>What an event pays. Of its things the first that is named counts: decoration, item, coins, crystals, talisman.</summary>
public interface IEvtRewardStandard
{
    int Id { get; }

    int? MstItemId { get; }

    int? Money { get; }

    int? Crystal { get; }

    int? MstDecorationFacilityId { get; }

    int? MstTalismanId { get; }

    /// <summary>How many of the item, the decoration or the talisman.</summary>
    int? Amount { get; }
}

/// <summary>A reward for reaching a number: points, shipments, departures.</summary>
public interface IEvtRewardPoint
{
    IEvtRewardStandard Reward { get; }

    /// <summary>The number to reach.</summary>
    int? Point { get; }

    /// <summary>The number is reached, whether or not the reward was taken.</summary>
    bool IsReceivable { get; }

    bool IsReceived { get; }
}

/// <summary>A reward for a range of places. It is only shown; the server sends it when the event is over.</summary>
public interface IEvtRewardRanking : IEvtRewardStandard
{
    /// <summary>The best place of the range.</summary>
    int? RankingUpper { get; }

    /// <summary>The worst.</summary>
    int? RankingLower { get; }
}

/// <summary>What the rows of all events' reward tables have in common. Answers are read straight into it.</summary>
public abstract class EvtReward : IEvtRewardRanking
{
    public int id;
    public int? mstItemId;
    public int? money;
    public int? crystal;
    public int? mstDecorationFacilityId;
    public int? mstTalismanId;
    public int? amount;
    public int? rankingLower;
    public int? rankingUpper;

    int IEvtRewardStandard.Id => id;

    int? IEvtRewardStandard.MstItemId => mstItemId;

    int? IEvtRewardStandard.Money => money;

    int? IEvtRewardStandard.Crystal => crystal;

    int? IEvtRewardStandard.MstDecorationFacilityId => mstDecorationFacilityId;

    int? IEvtRewardStandard.MstTalismanId => mstTalismanId;

    int? IEvtRewardStandard.Amount => amount;

    int? IEvtRewardRanking.RankingUpper => rankingUpper;

    int? IEvtRewardRanking.RankingLower => rankingLower;
}

/// <summary>Crystals that are paid instead of another reward.</summary>
public sealed record EvtCrystalReward(int Id, int? Crystal) : IEvtRewardStandard
{
    public int? MstItemId => null;

    public int? Money => null;

    public int? MstDecorationFacilityId => null;

    public int? MstTalismanId => null;

    public int? Amount => null;
}

public static class EvtRewards
{
    /// <summary>What the family would get for it now: crystals instead of a costume pattern or a talisman that it has already.</summary>
    public static IEvtRewardStandard Due(this IEvtRewardStandard reward) => CrystalsInstead(reward) is { } crystals ? new EvtCrystalReward(reward.Id, crystals) : reward;

    private static int? CrystalsInstead(IEvtRewardStandard reward) => reward switch
    {
        { MstDecorationFacilityId: not null } => null,
        { MstItemId: { } item } => PrizeRules.CrystalsInstead(MstItem.FindById(item)!.Type, Game.User.Items.AmountOfItem(item)),
        { MstTalismanId: { } talisman } when Game.User.Talismans.Any(owned => owned.MstTalismanId == talisman) => PrizeRules.CrystalsForCopy,
        _ => null,
    };
}

/// <summary>A reward with the number that it asks for, and where the player stands.</summary>
/// <param name="Reward">What it pays.</param>
/// <param name="Point">The number to reach.</param>
/// <param name="Total">The player's number.</param>
/// <param name="WasTaken">Asked anew whenever the reward is shown.</param>
public sealed record EvtRewardGoal(IEvtRewardStandard Reward, int? Point, int Total, Func<bool> WasTaken) : IEvtRewardPoint
{
    public bool IsReceivable => Total >= Point;

    public bool IsReceived => WasTaken();
}
