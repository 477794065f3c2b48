using Data;

namespace Marrowby.Server;

/// <summary>What the rows of all events' reward tables have in common. Of its things the first that is named counts.</summary>
public class EventPrize
{
    public int Id { get; init; }

    public string Category { get; init; } = "";

    public int? MstDecorationFacilityId { get; init; }

    public int? MstItemId { get; init; }

    public int? Money { get; init; }

    public int? Crystal { get; init; }

    public int? MstTalismanId { get; init; }

    public int? Amount { get; init; }

    /// <summary>The best place that wins it.</summary>
    public int? RankingUpper { get; init; }

    /// <summary>The worst.</summary>
    public int? RankingLower { get; init; }
}

/// <summary>Pays what events promise.</summary>
internal static class EventPrizes
{
    public static void Give(this Call call, EventPrize prize)
    {
        prize = call.Due(prize);
        if (prize.MstDecorationFacilityId is { } decoration)
        {
            Storage.Receive(call, decoration, prize.Amount ?? 0);
        }
        else if (prize.MstItemId is { } item)
        {
            call.Give(item, prize.Amount ?? 0);
        }
        else if (prize.MstTalismanId is { } talisman)
        {
            Talismans.Receive(call, talisman, prize.Amount ?? 1);
        }
        else
        {
            call.GiveDrop(prize.Money is null ? prize.Crystal : null, prize.Money, null);
        }
    }

    /// <summary>The crystals that the household gets instead of an item, if it has no use for that.</summary>
    public static int? CrystalsInstead(this Call call, int mstItemId) =>
        PrizeRules.CrystalsInstead(call.Master.Item(mstItemId).type, call.Home.Items.Of(mstItemId));

    /// <summary>
    /// Gives a reward that is due, and notes its id among those that the household has taken in this round. One that isn't due, or
    /// was taken before, is a conflict.
    /// </summary>
    public static void GiveOnce<T>(this Call call, IEnumerable<T> table, int id, List<int> received, Func<T, bool> isReached)
        where T : EventPrize
    {
        var prize = table.FirstOrDefault(row => row.Id == id) ?? throw new Refusal(Refusal.NotFound, $"no reward {id}");
        if (received.Contains(id) || !isReached(prize))
        {
            throw Refusal.Conflict(call.World.Content.Texts[received.Contains(id) ? "Server.Event.Received" : "Server.Event.NotReached"]);
        }

        received.Add(id);
        call.Give(prize);
    }

    /// <summary>
    /// Sends what a final place wins in a letter, under the name that the text gives the ranking. The caller sees to it that this
    /// happens once a round.
    /// </summary>
    public static void SendRankingPrizes(this Call call, IEnumerable<EventPrize> table, string category, int place, string titleKey)
    {
        var won = table.Where(row => row.Category == category && row.RankingUpper <= place && place <= row.RankingLower).Select(call.Due).ToList();
        if (won.Count == 0)
        {
            return;
        }

        var texts = call.World.Content.Texts;
        var decoration = won.Find(static prize => prize.MstDecorationFacilityId is not null);
        var item = won.Find(static prize => prize.MstItemId is not null);
        Letters.Send(call, new Letter
        {
            title = string.Format(texts["Server.Event.Ranking.Title"], texts[titleKey]),
            message = string.Format(texts["Server.Event.Ranking.Text"], texts[titleKey], place),
            mstDecorationFacilityId = decoration?.MstDecorationFacilityId,
            mstDecorationFacilityAmount = decoration?.Amount,
            mstItemId = item?.MstItemId,
            mstItemAmount = item?.Amount,
            money = won.Find(static prize => prize.Money is not null)?.Money,
            crystal = won.Find(static prize => prize.Crystal is not null)?.Crystal,
        });
    }

    private static EventPrize Due(this Call call, EventPrize prize)
    {
        int? crystals = prize switch
        {
            { MstDecorationFacilityId: not null } => null,
            { MstItemId: { } item } => call.CrystalsInstead(item),
            { MstTalismanId: { } talisman } when call.Home.Books.Talismans.Exists(owned => owned.mstTalismanId == talisman) => PrizeRules.CrystalsForCopy,
            _ => null,
        };
        return crystals is null ? prize : new EventPrize { Crystal = crystals };
    }
}
