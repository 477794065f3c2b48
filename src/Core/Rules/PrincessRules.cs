namespace Marrowby;

/// <summary>What the princess's joy is worth. The sooner she gets what she was promised, the gladder she is.</summary>
public static class PrincessRules
{
    /// <summary>Percent that a delivery adds to her joy, with so many seconds of the promise left.</summary>
    public static int Bonus(double secondsLeft, int failSecond, int addEnjoymentBase) => (int)Math.Ceiling(addEnjoymentBase * secondsLeft / failSecond);

    /// <summary>Rank points for a delivery, before her joy counts.</summary>
    public static int RewardBase(int rankLevel, double rewardRankPointCoef) => (int)Math.Floor(rankLevel * rewardRankPointCoef);

    /// <summary>Rank points for a delivery, with her joy in percent.</summary>
    public static int Reward(int rankLevel, double rewardRankPointCoef, int enjoyment) =>
        (int)Math.Ceiling(RewardBase(rankLevel, rewardRankPointCoef) * (decimal)enjoyment / 100);
}
