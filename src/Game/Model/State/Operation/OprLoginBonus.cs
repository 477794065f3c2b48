/*
 * Describes a calendar of login gifts and tells which are taken. A reward finds its calendar by
 * comparing oprLoginBonusId with the two in Game.Opr, then searches the matching history in
 * Game.User.loginBonus, which UserLoginBonus extends after each receipt.
 */
#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A calendar of login gifts.</summary>
public class OprLoginBonus
{
    public int id;
    public bool isSpecial;
    public GameTime startAt;
    public GameTime endAt;
    public int year;
    public int month;
    public List<OprLoginBonusReward> rewards;

    public bool IsActive => Period.IsNow(startAt, endAt);
}

/// <summary>The gift of one day.</summary>
public class OprLoginBonusReward
{
    public int id;
    public int oprLoginBonusId;
    public int day;
    public Category rewardCategory;
    public int? mstItemId;
    public int? mstDecorationFacilityId;
    public int? mstCostumeId;
    public int? mstCostumeColorId;
    public int amount;
    public bool isRecommended;

    /// <summary>The player has taken it. What belongs to neither calendar never is.</summary>
    public bool IsReceived
    {
        get
        {
            var histories = Game.User.loginBonus;
            // The special calendar is tested first, so it wins if both ids are equal. With special
            // 7 and normal 5, a reward of calendar 5 is sought in the normal histories only.
            return oprLoginBonusId == Game.Opr.SpecialLoginBonus.id ? Holds(histories.specialLoginBonusHistories)
                : oprLoginBonusId == Game.Opr.NormalLoginBonus.id && Holds(histories.normalLoginBonusHistories);
        }
    }

    public enum Category
    {
        Crystal = 0,
        Money = 1,
        Item = 2,
        Costume = 3,
        DecorationFacility = 4,
    }

    private bool Holds(List<LoginBonusHistory> histories) =>
        histories.Exists(history => history.oprLoginBonusRewardId == id);
}
