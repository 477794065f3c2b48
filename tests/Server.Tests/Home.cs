/*
 * Wraps a client and the latest snapshot of its household, so that tests can name things by kind
 * or keyword and not by id. Queries read the snapshot alone, while work is sent to the server
 * without renewing it. After an action a test must therefore call Load, or Finish, which loads by
 * itself, before it looks at the result.
 */
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>A household as its player plays it: finds things by their kind and does whole pieces of work.</summary>
internal sealed class Home(Town town, Client client)
{
    public Client Client => client;

    /// <summary>
    /// Empty until the first Load, when queries would fail on missing fields; Of returns a
    /// household that is already loaded.
    /// </summary>
    public JToken Snapshot { get; private set; } = new JObject();

    public JToken Status => Snapshot["user"]!["status"]!;

    public static async Task<Home> Of(Town town, Client client)
    {
        var home = new Home(town, client);
        await home.Load();
        return home;
    }

    public async Task Load() => Snapshot = (await client.Post("/api/user/modernize"))!;

    public IEnumerable<JToken> All(string kind) => Snapshot["facilities"]!.Where(facility => client.KindOf(facility) == kind);

    /// <summary>
    /// Takes the first in the snapshot's order and throws if the household has none of this kind.
    /// </summary>
    public JToken The(string kind) => All(kind).First();

    public int Id(string kind) => (int)The(kind)["id"]!;

    /// <summary>
    /// An item that the snapshot doesn't list counts as 0.
    /// </summary>
    public int Items(string keyword) => (int?)Snapshot["items"]!.FirstOrDefault(item => (int)item["mstItemId"]! == Item(keyword))?["amount"] ?? 0;

    public JToken Avatar(int id) => Snapshot["avatars"]!.Single(avatar => (int)avatar["id"]! == id);

    /// <summary>Reports all work whose time is over, as the game does when the town is shown.</summary>
    public async Task Finish()
    {
        await Load();
        // Work that ends at this very moment counts as over. The query runs when the request below
        // is built, so it still sees the first snapshot.
        var done = Snapshot["facilities"]!.SelectMany(facility => facility["slots"]!)
            .Where(slot => slot["avatarId"] is not null && !(bool)slot["completed"]! && (DateTimeOffset)slot["endAt"]! <= town.Time.GetUtcNow());
        await client.Patch("/api/slots/complete", [.. done.Select(slot => ("slot_ids[]", (object)slot["id"]!))]);
        await Load();
    }

    /// <summary>Id of an avatar of working age who has nothing to do.</summary>
    public int Idle() => Snapshot["avatars"]!.Where(avatar => Age(avatar) is >= 10 and <= 45 && (int)avatar["work"]!["count"]! == 0).Select(avatar => (int)avatar["id"]!).First();

    /// <summary>
    /// The fraction is cut off: with a game year of 43,200 seconds, 1,948,320 seconds make 45.1
    /// years and give 45.
    /// </summary>
    public int Age(JToken avatar) => (int)((town.Time.GetUtcNow() - (DateTimeOffset)avatar["birthday"]!).TotalSeconds / BuiltContent.Master.Config.gameYear);

    /// <summary>
    /// Throws if the keyword is unknown or stands for more than one item.
    /// </summary>
    public static int Item(string keyword) => BuiltContent.Master.Mst.items.Single(item => item.keyword == keyword).id;

    /// <summary>
    /// A product can have several recipes, so the kind of facility chooses among them; rows without
    /// a facility are passed over.
    /// </summary>
    public static int Recipe(string product, string kind) =>
        BuiltContent.Master.Mst.itemRecipes.First(row => row.productId == Item(product) && row.mstFacilityId is { } id && BuiltContent.Master.Facility(id).category.ToString() == kind).id;

    /// <summary>
    /// The index ties the four fields of one slot together in the form. The start is sent in UTC
    /// and in whole seconds.
    /// </summary>
    public static (string, object)[] Slot(int index, long id, int avatar, int recipe, DateTimeOffset start) =>
    [
        ($"slots[{index}][id]", id), ($"slots[{index}][avatar_id]", avatar), ($"slots[{index}][mst_item_recipe_id]", recipe),
        ($"slots[{index}][start_at]", start.ToString("u")),
    ];

    /// <summary>Starts work in the first slots of some facilities.</summary>
    public Task Start(string product, string kind, int avatar, params IEnumerable<int> facilities) =>
        client.Post("/api/slots/utilize", [.. facilities.SelectMany((id, i) => Slot(i, (id * 100L) + 1, avatar, Recipe(product, kind), town.Time.GetUtcNow()))]);

    public Task Complete(params IEnumerable<int> facilities) => client.Patch("/api/slots/complete", Slots(facilities));

    public Task Collect(params IEnumerable<int> facilities) => client.Delete("/api/slots/collect", Slots(facilities));

    /// <summary>
    /// The first slot's id is the facility's id times 100 plus 1, so facility 7 has slot 701. Start
    /// counts the same way. The product is a long, which keeps large ids from overflowing.
    /// </summary>
    private static (string, object)[] Slots(IEnumerable<int> facilities) => [.. facilities.Select(id => ("slot_ids[]", (object)((id * 100L) + 1)))];
}
