/*
 * Reads a bag's lineup with GET and draws from it with POST; both send only the bag's id, and the
 * static methods of the models wrap the rows.
 */
using Marrowby;

namespace Api;

public sealed class LuckyBagApi : ServerApi
{
    private const string path = "/api/lucky_bags";

    public static Promise<List<Data.LuckyBagLineup>> Lineups(EvtLuckyBag evtLuckyBag) => Get<List<Data.LuckyBagLineup>>(path + "/lineups", Form(evtLuckyBag));

    public static Promise<List<Data.LuckyBagResult>> Draw(EvtLuckyBag evtLuckyBag) => Post<List<Data.LuckyBagResult>>(path + "/draw", Form(evtLuckyBag));

    private static HTTPForm Form(EvtLuckyBag bag) => new() { { "evt_lucky_bag_id", bag.id } };
}
