/*
 * Builds the login calendars for the client and hands out one gift a day from each. Receive finds
 * out which calendar an id means, compares the day with the time of the last gift in Books, gives
 * the reward and notes it in a history. TurnPage derives the "received" marks from those same
 * times and drops the histories of calendars that are over. RewardId ties the two sides together:
 * described rewards and history entries match by it. Give also serves the login event.
 */
using Data;
using Model;

namespace Marrowby.Server;

/// <summary>
/// The calendars of login rewards, each with one a day: that of the month, whose rows come from the master data, and now and then
/// that of a feast. A day of the feast with several rows keeps it a secret which of them it brings.
/// </summary>
internal static class LoginCalendar
{
    private const string Feast = "specialLoginBonus";

    public static void Map(Routes routes) => routes.Post("/api/login_bonus/receive", Receive);

    /// <summary>The calendar of this month as the operation data carries it.</summary>
    public static object Of(Call call)
    {
        var today = call.World.Clock.DayOf(call.Now);
        // Midnight of the first, in the offset the clock has now. The end is a second before the
        // next month, so a month of 30 days ends at 23:59:59 on the 30th.
        var first = new DateTimeOffset(today.Year, today.Month, 1, 0, 0, 0, call.World.Clock.Now.Offset);
        return new
        {
            id = IdOf(today),
            isSpecial = false,
            startAt = (GameTime)first,
            endAt = (GameTime)first.AddMonths(1).AddSeconds(-1),
            year = today.Year,
            month = today.Month,
            rewards = Enumerable.Range(1, DateTime.DaysInMonth(today.Year, today.Month)).Select(day => Describe(IdOf(today), day, day, RewardOf(call, day), day % 7 == 0)),
        };
    }

    /// <summary>The calendar of the feast that is held now, if there is one.</summary>
    public static object? OfFeast(Call call)
    {
        if (call.World.Events.Running(Feast, call.Now) is not { } round)
        {
            return null;
        }

        // Rewards of a feast are numbered by their place in this list and not by day, since a day
        // may have several rows. A row already given is shown as planned; the others go through
        // Due, which may put crystals in place of an item.
        var gifts = FeastGifts(call);
        return new
        {
            id = round.Id,
            isSpecial = true,
            startAt = round.StartAt,
            endAt = round.EndAt,
            year = round.StartAt.Year,
            month = round.StartAt.Month,
            rewards = gifts.Select((gift, place) => Describe(round.Id, place + 1, gift.dayNumber, WasGiven(place) ? gift : Due(call, gift), gift.dayNumber == gifts[^1].dayNumber)),
        };

        // The place counts from 0 here, but from 1 in the reward ids.
        bool WasGiven(int place) => call.Home.User.LoginBonus.SpecialLoginBonusHistories.Exists(entry => entry.OprLoginBonusRewardId == RewardId(round.Id, place + 1));
    }

    /// <summary>Brings "received today" up to date. Belongs before every snapshot.</summary>
    public static void TurnPage(Call call)
    {
        var (bonus, books, today) = (call.Home.User.LoginBonus, call.Home.Books, call.World.Clock.DayOf(call.Now));
        var feast = call.World.Events.Running(Feast, call.Now);
        bonus.NormalReceived = IsReceived(call, books.LoginBonusAt, today);
        bonus.NormalLoginBonusHistories.RemoveAll(entry => entry.OprLoginBonusId != IdOf(today));
        bonus.SpecialReceived = IsReceived(call, books.FeastBonusAt, today);
        // Without a running feast the id is null, which no noted calendar equals, so the list is
        // emptied.
        bonus.SpecialLoginBonusHistories.RemoveAll(entry => entry.OprLoginBonusId != feast?.Id);
    }

    /// <summary>
    /// Items, facilities and costumes need a rewardId, without which reading its value throws;
    /// money and crystals need none. A costume without a rewardSubId is added with 1.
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
        TurnPage(call);
        var (id, bonus) = (call.Form.Int("opr_login_bonus_id"), call.Home.User.LoginBonus);

        // Who came shortly before midnight may open a calendar that has ended since, and still gets its last gift.
        var at = IsOpen(call, id, call.Now) ? call.Now : call.Now.AddDays(-1);
        // From here on the day is that of the chosen time. If id 203005 is sent at 00:10 on the
        // first of June, the time lies on the 31st of May, and the gift of the 31st is given.
        var today = call.World.Clock.DayOf(at);
        if (call.World.Events.Running(Feast, at) is { } feast && feast.Id == id)
        {
            return ReceiveOfFeast(call, feast, at);
        }

        if (id != IdOf(today))
        {
            throw Refusal.Conflict(call.World.Content.Texts["Server.LoginBonusOver"]); // The client loads anew, and then asks for today's gift.
        }

        if (IsReceived(call, call.Home.Books.LoginBonusAt, today))
        {
            throw Received(call);
        }

        Give(call, RewardOf(call, today.Day));
        // Books the chosen time and not the present one: a late gift counts for yesterday, so
        // today's can still be fetched.
        call.Home.Books.LoginBonusAt = at;
        bonus.NormalReceived = true;
        call.Achieve(MstAchievementEnums.Categories.TotalLoginDay);
        PanelMissions.Count(call, PanelMissions.Login);
        // An entry for last month's calendar lasts only until the next TurnPage, which keeps this
        // month's alone.
        return Note(call, bonus.NormalLoginBonusHistories, id, today.Day);
    }

    private static bool IsOpen(Call call, int id, GameTime at) => id == IdOf(call.World.Clock.DayOf(at)) || id == call.World.Events.Running(Feast, at)?.Id;

    /// <summary>
    /// A gift taken on the day in question counts, and so does one taken today. The second matters
    /// when Receive has gone back a day: whoever has had today's gift cannot fetch yesterday's
    /// afterwards. Without an earlier gift the answer is no.
    /// </summary>
    private static bool IsReceived(Call call, GameTime? last, DateTime day) =>
        last is { } at && call.World.Clock.DayOf(at) is var received && (received == day || received == call.World.Clock.DayOf(call.Now));

    private static LoginBonusHistory ReceiveOfFeast(Call call, EventRound feast, GameTime at)
    {
        var (gifts, bonus) = (FeastGifts(call), call.Home.User.LoginBonus);
        var today = call.World.Clock.DayOf(at);
        // Counts days from 1: a feast that began on the 10th is at day 3 on the 12th.
        var day = (today - call.World.Clock.DayOf(feast.StartAt)).Days + 1;
        var todays = gifts.FindAll(gift => gift.dayNumber == day);
        // A day for which the plan has no row is refused just like one whose gift was taken, so
        // the draw below has at least one row.
        if (IsReceived(call, call.Home.Books.FeastBonusAt, today) || todays.Count == 0)
        {
            throw Received(call);
        }

        // Rows that would turn into crystals stay out of the draw while another is left. If all of
        // them would, the draw is among all, and Due makes crystals of the one picked.
        var useful = todays.FindAll(gift => InsteadOf(call, gift) is null);
        var gift = Luck.Pick(call.Dice, useful.Count > 0 ? useful : todays);
        Give(call, Due(call, gift));
        call.Home.Books.FeastBonusAt = at;
        bonus.SpecialReceived = true;
        // Looks for the row drawn and not for what Due made of it, which is not in the list. The
        // place is then the one under which OfFeast describes the row.
        var entry = Note(call, bonus.SpecialLoginBonusHistories, feast.Id, gifts.IndexOf(gift) + 1);
        entry.IsSpecial = true;
        return entry;
    }

    /// <summary>
    /// Null means that the gift is given as it is; only items can have crystals in their stead.
    /// </summary>
    private static int? InsteadOf(Call call, MstLoginBonusReward gift) =>
        gift is { rewardCategory: LoginBonusRewardCategory.Item, rewardId: { } item } ? call.CrystalsInstead(item) : null;

    /// <summary>
    /// The substitute keeps the dayNumber of the gift and takes its amount from InsteadOf.
    /// </summary>
    private static MstLoginBonusReward Due(Call call, MstLoginBonusReward gift) => InsteadOf(call, gift) is not { } crystals ? gift
        : new() { dayNumber = gift.dayNumber, rewardCategory = LoginBonusRewardCategory.Crystal, amount = crystals };

    private static Refusal Received(Call call) => Refusal.Conflict(call.World.Content.Texts["Server.LoginBonusReceived"]);

    private static LoginBonusHistory Note(Call call, List<LoginBonusHistory> histories, int calendar, int place)
    {
        var entry = new LoginBonusHistory { UserId = call.Home.Id, OprLoginBonusId = calendar, OprLoginBonusRewardId = RewardId(calendar, place), CreatedAt = call.Now };
        histories.Add(entry);
        return entry;
    }

    /// <summary>
    /// Calendar 203005 and place 7 give 20300507. Places must stay below 100, or the ids would run
    /// into those of the next calendar.
    /// </summary>
    private static int RewardId(int calendar, int place) => (calendar * 100) + place;

    private static object Describe(int calendar, int place, int day, MstLoginBonusReward reward, bool isRecommended) => new
    {
        id = RewardId(calendar, place),
        oprLoginBonusId = calendar,
        day,
        rewardCategory = CategoryOf(reward.rewardCategory),
        mstItemId = reward.rewardCategory == LoginBonusRewardCategory.Item ? reward.rewardId : null,
        mstDecorationFacilityId = reward.rewardCategory == LoginBonusRewardCategory.Facility ? reward.rewardId : null,
        mstCostumeId = reward.rewardCategory == LoginBonusRewardCategory.Costume ? reward.rewardId : null,
        mstCostumeColorId = reward.rewardCategory == LoginBonusRewardCategory.Costume ? reward.rewardSubId : null,
        amount = reward.amount,
        isRecommended,
    };

    private static List<MstLoginBonusReward> FeastGifts(Call call) => call.World.Content.Events.Record<Plan>(Feast).Gifts;

    /// <summary>
    /// A row made for the day comes first. A day without one goes round the table again: with 28
    /// rows, day 30 takes index 29 % 28 = 1, the second row. The table must not be empty, or the
    /// remainder would divide by zero.
    /// </summary>
    private static MstLoginBonusReward RewardOf(Call call, int day)
    {
        var rows = call.Master.Mst.loginBonusRewards;
        var row = Array.Find(rows, row => row.dayNumber == day);
        return row.id > 0 ? row : rows[(day - 1) % rows.Length];
    }

    /// <summary>
    /// Year and month in one number: May of 2030 is 203005. Receive compares the id sent by the
    /// client with it.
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

    private sealed record Plan(List<MstLoginBonusReward> Gifts);
}
