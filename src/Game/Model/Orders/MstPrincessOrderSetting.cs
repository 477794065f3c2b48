/*
 * Exposes the rules for the princess's orders read-only, straight from the wrapped data, without
 * checking or converting them.
 */
namespace Model;

/// <summary>The rules of the princess's orders.</summary>
public sealed class MstPrincessOrderSetting(Data.MstPrincessOrderSetting data)
{
    public int ReduceEnjoyment => data.reduceEnjoyment;

    /// <summary>Seconds.</summary>
    public int FailSecond => data.failSecond;

    /// <summary>Seconds.</summary>
    public int RecoverSecond => data.recoverSecond;

    public int ActivateLimitCount => data.activateLimitCount;

    public int MinEnjoyment => data.minEnjoyment;

    public int MaxEnjoyment => data.maxEnjoyment;

    public int AddEnjoymentBase => data.addEnjoymentBase;

    /// <summary>
    /// Can hold a fraction, unlike the other values here, which are whole numbers.
    /// </summary>
    public double RewardRankPointCoef => data.rewardRankPointCoef;
}
