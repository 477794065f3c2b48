/*
 * Turns each command of a voyage into a request under one common path. Fetch and Create use the
 * bare path, the lists are read from below it, and changes are sent as PATCH. Commands about a
 * single event begin with the form from About, add their own fields and pass it to Change, which
 * returns the voyage from the answer. No state is kept here, so storing the answer is up to the
 * caller.
 */
using Marrowby;

namespace Api;

public sealed class TradeShipVoyageApi : ServerApi
{
    private const string path = "/api/trade_ship/voyage";

    /// <summary>The present voyage or the last, as the server plans it now.</summary>
    public static Promise<Data.TradeShipVoyage> Fetch() => Get<Data.TradeShipVoyage>(path);

    /// <summary>Sets sail for the destination that was chosen before.</summary>
    public static Promise<Data.TradeShipVoyageBundle> Create() => Post<Data.TradeShipVoyageBundle>(path);

    public static Promise<Data.TradeShipVoyage> EventActionDecide(int voyageEventId, VoyageEventSelection selection)
    {
        var form = About(voyageEventId);
        // Sent as a number, so the numeric values of the enum are part of what the server is told.
        form.Add("voyage_event_selection", (int)selection);
        return Change("event_action_decide", form);
    }

    public static Promise<Data.TradeShipVoyage> ChargeFuel(int voyageEventId, List<int> containerIds, int crystalAmount)
    {
        var form = About(voyageEventId);
        // Repeats the same field once for each container; an empty list adds none, as when only
        // crystals pay.
        containerIds.ForEach(id => form.Add("container_ids[]", id));
        form.Add("crystal_amount", crystalAmount);
        return Change("charge_fuel", form);
    }

    public static Promise<Data.TradeShipVoyage> Repair(int voyageEventId, bool withCrystal)
    {
        var form = About(voyageEventId);
        form.AddFlag("with_crystal", withCrystal);
        return Change("repair", form);
    }

    public static Promise<List<Data.TradeShipVoyageDiary>> Diaries() => Get<List<Data.TradeShipVoyageDiary>>(MakePath(path, "diaries"));

    public static Promise<List<Data.TradeShipVoyageBattleHistory>> BattleHistories(int voyageEventId) =>
        Get<List<Data.TradeShipVoyageBattleHistory>>(MakePath(path, "battle_histories"), About(voyageEventId));

    /// <summary>
    /// Answered with a reward and not a voyage, which is why it doesn't go through Change.
    /// </summary>
    public static Promise<Data.TradeShipVoyageReward> ReceiveReward() => Patch<Data.TradeShipVoyageReward>(MakePath(path, "receive_reward"));

    /// <summary>
    /// Shares its address with RetireFromEvent; only the missing event id tells the two apart.
    /// </summary>
    public static Promise<Data.TradeShipVoyage> Retire() => Change("retire", null);

    public static Promise<Data.TradeShipVoyage> RetireFromEvent(int voyageEventId) => Change("retire", About(voyageEventId));

    public static Promise<Data.TradeShipVoyage> EncountNextHappening() => Change("encount_next_happening", null);

    public static Promise<Data.TradeShipVoyage> ReduceWaitingTime(int voyageEventId) => Change("reduce_waiting_time", About(voyageEventId));

    /// <summary>
    /// A new form at each call, so the caller may add fields to it freely.
    /// </summary>
    private static HTTPForm About(int voyageEventId) => new() { { "voyage_event_id", voyageEventId } };

    /// <summary>
    /// The form is null for actions that need no values.
    /// </summary>
    private static Promise<Data.TradeShipVoyage> Change(string action, HTTPForm? form) => Patch<Data.TradeShipVoyage>(MakePath(path, action), form);
}
