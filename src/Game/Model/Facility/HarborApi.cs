/*
 * Sends the harbour's requests and, for all but Load, reduces the answer to the harbour's new
 * operationalAt. HarborModel writes that time into its facility and counts the ship's hours in
 * port and at sea from it. The four purchases go through Buy, which posts a single id to one of
 * two routes.
 */
#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Api;

/// <summary>The ship with the costume patterns.</summary>
public sealed class HarborApi : ServerApi
{
    private const string path = "/api/harbor";

    public static Promise<Data.Harbor> Load() => Get<Data.Harbor>(path);

    public static Promise<GameTime> ShipForceLeave() => TimeOf(Patch<Operational>(MakePath(path, "ship", "force_leave")));

    public static Promise<GameTime> ShipForceEnter() => TimeOf(Patch<Operational>(MakePath(path, "ship", "force_enter")));

    public static Promise<GameTime> Trade(CostumePatternLineupModel lineup) => Buy("trade", "costume_pattern_lineup_id", lineup.Id);

    public static Promise<GameTime> TradeByCrystal(CostumePatternLineupModel lineup) => Buy("trade_by_crystal", "costume_pattern_lineup_id", lineup.Id);

    /// <summary>
    /// Shares its route with Trade; only the field name tells that the id is an item's and not a
    /// lineup's.
    /// </summary>
    public static Promise<GameTime> EvtTrade(CostumePatternLineupModel lineup) => Buy("trade", "mst_item_id", lineup.mstItemId);

    public static Promise<GameTime> EvtTradeByCrystal(CostumePatternLineupModel lineup) => Buy("trade_by_crystal", "mst_item_id", lineup.mstItemId);

    private static Promise<GameTime> Buy(string action, string field, int id) =>
        TimeOf(Post<Operational>(MakePath(path, action), new HTTPForm { { field, id } }));

    private static Promise<GameTime> TimeOf(Promise<Operational> answer) => answer.Select(static harbor => harbor.operationalAt);

    public class Operational
    {
        public GameTime operationalAt;
    }
}
