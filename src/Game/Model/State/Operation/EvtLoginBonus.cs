/*
 * Holds an event's login calendar and its daily gifts. Current reads it from Game.Evt at each
 * call, so Exist is false while that holds none. The gifts expose their fields through overrides
 * of LoginBonusRewardBase.
 */
#nullable disable // What an answer leaves out stays null.

using Model;

namespace Marrowby;

/// <summary>Gifts for all players who come while an event runs.</summary>
public class EvtLoginBonus
{
    public int id;
    public GameTime startAt;
    public GameTime endAt;
    public List<EvtLoginBonusReward> evtLoginBonusRewards;
    public string name;

    public static bool Exist => Current is not null;

    public static EvtLoginBonus Current => Game.Evt.loginBonus;

    public bool IsActive => Period.IsNow(startAt, endAt);

    /// <summary>Sorted by day.</summary>
    public List<EvtLoginBonusReward> EvtLoginBonusRewards
    {
        get
        {
            // Sorts the stored list itself and hands out that same list, so a change made by one
            // caller reaches the others.
            evtLoginBonusRewards.Sort(static (a, b) => a.DayNumber.CompareTo(b.DayNumber));
            return evtLoginBonusRewards;
        }
    }

    /// <summary>
    /// Counts gifts, so it equals the last day only while days run from 1 without gaps or repeats.
    /// </summary>
    public int MaxDay => evtLoginBonusRewards.Count;
}

/// <summary>The gift of one day.</summary>
public class EvtLoginBonusReward : LoginBonusRewardBase
{
    public int evtLoginBonusId;
    public int dayNumber;
    public LoginBonusRewardCategory rewardCategory;
    public int? rewardId;
    public int? rewardSubId;
    public int amount;

    public int EvtLoginBonusId => evtLoginBonusId;

    public override int DayNumber => dayNumber;

    public override LoginBonusRewardCategory RewardCategory => rewardCategory;

    public override int? RewardId => rewardId;

    public override int? RewardSubId => rewardSubId;

    public override int Amount => amount;
}
