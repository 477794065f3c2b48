/*
 * Shows the month's login rewards and hands out the one for today. Of lists the calendar, and
 * Receive accepts only the id that IdOf gives for the current month. Both take the reward from
 * RewardOf, so what is shown is what is given. Books.LoginBonusAt holds the time of the last
 * receipt, and TurnPage derives the "received" mark from it.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>The monthly calendar of login rewards. Its rows come from the master data, day by day.</summary>
internal static class LoginCalendar
{
    public static void Map(Routes routes) => routes.Post("/api/login_bonus/receive", Receive);

    /// <summary>The calendar of this month as the operation data carries it.</summary>
    public static object Of(Call call)
    {
        var today = call.World.Clock.DayOf(call.Now);
        // The month runs from midnight of its first day, in the offset of the server's clock, to
        // one second before the next month: 30 days end on the 30th at 23:59:59.
        var first = new DateTimeOffset(today.Year, today.Month, 1, 0, 0, 0, call.World.Clock.Now.Offset);
        return new
        {
            id = IdOf(today),
            isSpecial = false,
            startAt = (GameTime)first,
            endAt = (GameTime)first.AddMonths(1).AddSeconds(-1),
            year = today.Year,
            month = today.Month,
            rewards = Enumerable.Range(1, DateTime.DaysInMonth(today.Year, today.Month)).Select(day =>
            {
                var reward = RewardOf(call, day);
                return new
                {
                    id = (IdOf(today) * 100) + day,
                    oprLoginBonusId = IdOf(today),
                    day,
                    rewardCategory = CategoryOf(reward.rewardCategory),
                    mstItemId = reward.rewardCategory == LoginBonusRewardCategory.Item ? reward.rewardId : null,
                    mstDecorationFacilityId = reward.rewardCategory == LoginBonusRewardCategory.Facility ? reward.rewardId : null,
                    mstCostumeId = reward.rewardCategory == LoginBonusRewardCategory.Costume ? reward.rewardId : null,
                    mstCostumeColorId = reward.rewardCategory == LoginBonusRewardCategory.Costume ? reward.rewardSubId : null,
                    amount = reward.amount,
                    isRecommended = day % 7 == 0,
                };
            }),
        };
    }

    /// <summary>Brings "received today" up to date. Belongs before every snapshot.</summary>
    public static void TurnPage(Call call)
    {
        var bonus = call.Home.User.LoginBonus;
        // Calendar days are compared, not 24 hours: a reward taken at 23:59 leaves the next one
        // open at 00:00.
        bonus.NormalReceived = call.Home.Books.LoginBonusAt is { } last && call.World.Clock.DayOf(last) == call.World.Clock.DayOf(call.Now);
        // Histories of other months go, so the list holds this month's receipts only.
        bonus.NormalLoginBonusHistories.RemoveAll(entry => entry.OprLoginBonusId != IdOf(call.World.Clock.DayOf(call.Now)));
    }

    /// <summary>
    /// Items, facilities and costumes need a rewardId and throw without one; money and crystals use
    /// the amount alone. A costume without a rewardSubId is given in colour 1. A category not named
    /// here gives nothing.
    /// </summary>
    public static void Give(Call call, MstLoginBonusReward reward)
    {
        switch (reward.rewardCategory)
        {
            case LoginBonusRewardCategory.Money:
                call.Earn(reward.amount);
                break;
            case LoginBonusRewardCategory.Crystal:
                call.Give(MasterData.CrystalItem, reward.amount);
                break;
            case LoginBonusRewardCategory.Item:
                call.Give(reward.rewardId!.Value, reward.amount);
                break;
            case LoginBonusRewardCategory.Facility:
                Storage.Receive(call, reward.rewardId!.Value, reward.amount);
                break;
            case LoginBonusRewardCategory.Costume:
                call.Home.Wardrobe.Add(reward.rewardId!.Value, reward.rewardSubId ?? 1, reward.amount);
                break;
        }
    }

    private static LoginBonusHistory Receive(Call call)
    {
        // Has to come before the check below, or yesterday's mark would still refuse today's
        // reward.
        TurnPage(call);
        var today = call.World.Clock.DayOf(call.Now);
        // A client that still shows last month's calendar sends an old id and gets the same
        // refusal as one that asks twice in a day.
        if (call.Form.Int("opr_login_bonus_id") != IdOf(today) || call.Home.User.LoginBonus.NormalReceived)
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.LoginBonusReceived"]);
        }

        Give(call, RewardOf(call, today.Day));
        // This is the lasting record of the receipt. Without it the next TurnPage would clear the
        // mark set below, and the reward could be taken again on the same day.
        call.Home.Books.LoginBonusAt = call.Now;
        call.Achieve(MstAchievementEnums.Categories.TotalLoginDay);
        PanelMissions.CountLogin(call);
        var entry = new LoginBonusHistory
        {
            UserId = call.Home.Id,
            OprLoginBonusId = IdOf(today),
            OprLoginBonusRewardId = (IdOf(today) * 100) + today.Day,
            CreatedAt = call.Now,
        };
        call.Home.User.LoginBonus.NormalLoginBonusHistories.Add(entry);
        // Set at once, so that the state is right without another TurnPage.
        call.Home.User.LoginBonus.NormalReceived = true;
        return entry;
    }

    private static MstLoginBonusReward RewardOf(Call call, int day)
    {
        var rows = call.Master.Mst.loginBonusRewards;
        var row = Array.Find(rows, row => row.dayNumber == day);
        // When no row carries the day's number, Find gives an empty row with id 0, and the rows
        // start again from the front: with 28 rows, day 30 takes index 29 % 28 = 1, the second
        // row. The table must not be empty.
        return row.id > 0 ? row : rows[(day - 1) % rows.Length];
    }

    /// <summary>
    /// Year 2000 and month 4 give 200004. Of and Receive add two digits for the day to name a
    /// single reward, 20000405 for the fifth, and must go on doing so alike.
    /// </summary>
    private static int IdOf(DateTime day) => (day.Year * 100) + day.Month;

    /// <summary>The operation data numbers the same kinds in another order.</summary>
    private static int CategoryOf(LoginBonusRewardCategory category) => category switch
    {
        LoginBonusRewardCategory.Crystal => 0,
        LoginBonusRewardCategory.Money => 1,
        LoginBonusRewardCategory.Item => 2,
        LoginBonusRewardCategory.Costume => 3,
        _ => 4,
    };
}
