namespace Model;

/// <summary>A day's reward of a login bonus, whichever table it comes from.</summary>
public abstract class LoginBonusRewardBase
{
    public abstract int DayNumber { get; }

    public abstract LoginBonusRewardCategory RewardCategory { get; }

    /// <summary>The item, facility or costume.</summary>
    public abstract int? RewardId { get; }

    /// <summary>The colour of a costume.</summary>
    public abstract int? RewardSubId { get; }

    public abstract int Amount { get; }
}

/// <summary>A reward of the regular login bonus.</summary>
public sealed class MstLoginBonusReward(Data.MstLoginBonusReward data) : LoginBonusRewardBase
{
    public override int DayNumber => data.dayNumber;

    public override LoginBonusRewardCategory RewardCategory => data.rewardCategory;

    public override int? RewardId => data.rewardId;

    public override int? RewardSubId => data.rewardSubId;

    public override int Amount => data.amount;
}
