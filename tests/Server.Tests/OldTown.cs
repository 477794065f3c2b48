using System.Net;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>
/// A town that has been played for three years. Its player asks for what real ones ask for: people marry, hand down the house and retire, and
/// what can grow has grown. Some faults come only then, from long lines of ancestors, full stores and hundreds of relatives.
/// </summary>
internal sealed class OldTown
{
    /// <summary>The device on which it is played.</summary>
    public const string Device = "0b7d3c52-5f0e-4c1b-9c39-7f3c6a1e2d44";

    private const int Days = 3 * 365, BetweenLooks = 30;

    private const int HandsDownAt = 38, RetiresAt = 44;

    /// <summary>Families live through three days of an absence, which are six years of their life.</summary>
    private static readonly TimeSpan BetweenVisits = TimeSpan.FromDays(3);

    private static readonly Lazy<Task<string>> Played = new(Play);

    private readonly Town town;
    private readonly Home home;

    private OldTown(Town town, Home home) => (this.town, this.home) = (town, home);

    /// <summary>When its last visit ended.</summary>
    public static DateTimeOffset Now { get; } = new(2026, 12, 26, 12, 0, 0, TimeSpan.Zero);

    /// <summary>Folder of its save file. Played once for all tests of a run.</summary>
    public static Task<string> Save => Played.Value;

    private Client Player => home.Client;

    private IEnumerable<JToken> People => home.Snapshot["avatars"]!.Where(static person => (string?)person["state"] == "Unassigned");

    private static async Task<string> Play()
    {
        var shared = Environment.GetEnvironmentVariable("MARROWBY_SHARED");
        var folder = shared is null ? Directory.CreateTempSubdirectory("marrowby-old").FullName : Path.Combine(shared, "..", "old-town");
        if (shared is null)
        {
            AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        }

        // The turn belongs to a thread, so nothing in it may be awaited.
        await Task.Run(() => BuiltContent.Alone(() =>
        {
            if (!File.Exists(Path.Combine(folder, "town.db")))
            {
                Live(folder).GetAwaiter().GetResult();
            }
        }, Path.GetFullPath(folder).Replace(Path.DirectorySeparatorChar, '-')));
        return folder;
    }

    private static async Task Live(string folder)
    {
        await using var town = await Town.Open(begins: Now.AddDays(-Days));
        await (await town.Player(Device)).Post("/api/user/modernize");
        await town.Change("user", static _ => true, static user =>
        {
            // So near to the highest level and rank that the next good deed brings all that lies between.
            var status = user["status"]!;
            status["expPoint"] = BuiltContent.Master.Mst.levels.Single(static row => row.level == 99).expPoint;
            status["rankPoint"] = BuiltContent.Master.Mst.ranks.Max(static row => row.rangeMin);
            status["money"] = status["crystal"] = 9_000_000;
        });
        var player = new OldTown(town, await Home.Of(town, await town.Player(Device)));
        for (var day = 0; day < Days; day += BetweenVisits.Days)
        {
            await player.Visit();
            if (day == 0)
            {
                await player.BuildOut();
            }

            if (day % BetweenLooks == 0)
            {
                await player.LookAtEverything();
            }

            town.Pass(BetweenVisits);
            await player.Player.SignIn();
        }

        await player.Visit();
        await player.FillStores();
        await town.SaveTo(folder);
    }

    private async Task Visit()
    {
        await home.Finish();
        await Sow();
        await HandDown();
        foreach (var person in People.Where(person => !(bool)person["isHead"]! && home.Age(person) >= RetiresAt))
        {
            await Try("PATCH", $"/api/avatars/{person["id"]}/retire");
        }

        await Marry();
    }

    private async Task Sow()
    {
        var field = home.The("Field");
        if (field["slots"]!.Any())
        {
            await home.Collect((int)field["id"]!);
        }

        var farmer = People.First(person => LifeStages.CanWork(home.Age(person)));
        await home.Start("wheat", "Field", (int)farmer["id"]!, (int)field["id"]!);
    }

    private async Task HandDown()
    {
        var head = home.Snapshot["avatars"]!.Single(static person => (bool)person["isHead"]!);
        if (home.Age(head) < HandsDownAt)
        {
            return;
        }

        // A child of the head, if one is old enough.
        var heir = People.Where(person => home.Age(person) is >= LifeStages.RetireAgeMin and < HandsDownAt)
            .MinBy(person => JToken.DeepEquals(head["id"], person["fatherId"]) || JToken.DeepEquals(head["id"], person["motherId"]) ? 0 : 1);
        if (heir is not null)
        {
            await Player.Put($"/api/avatars/{heir["id"]}/inherit");
            await home.Load();
        }
    }

    /// <summary>The head brings a spouse home; the others follow those who have asked for them.</summary>
    private async Task Marry()
    {
        foreach (var person in People.Where(static person => person["spouseId"] is null or { Type: JTokenType.Null }))
        {
            if ((bool)person["isHead"]!)
            {
                if (await Try("PATCH", "/api/avatars/fiance/candidates", ("avatar_id", person["id"]!)) is { } found)
                {
                    await Player.Post("/api/avatars/fiance/propose", ("avatar_id", person["id"]!), ("hash_code", found[0]!["hashCode"]!));
                }
            }
            else if (home.Snapshot["proposals"]!.FirstOrDefault(proposal => JToken.DeepEquals(person["id"], proposal["toAvatarId"])) is { } offer)
            {
                await Try("PATCH", $"/api/avatars/{person["id"]}/received_proposals/accept", ("from_avatar_id", offer["fromAvatarId"]!));
            }
        }
    }

    private async Task BuildOut()
    {
        foreach (var facility in home.Snapshot["facilities"]!.Where(facility => Player.KindOf(facility) != "Board"))
        {
            while (await Try("PATCH", $"/api/facilities/{facility["id"]}/alchemize_expand") is not null)
            {
            }
        }

        for (var place = 1; place <= 20; place++)
        {
            await Try("PATCH", "/api/orders/expand", ("number", place));
        }
    }

    /// <summary>Opens each page once, so that every event of the calendar has been seen.</summary>
    private async Task LookAtEverything()
    {
        foreach (var question in town.Server.Questions.Where(static question => question.StartsWith("GET ", StringComparison.Ordinal) && !question.Contains('{', StringComparison.Ordinal)))
        {
            await Ask("GET", question[4..]);
        }
    }

    /// <summary>Leaves no room in barn and silo, and has one of each ornament in store.</summary>
    private async Task FillStores()
    {
        await home.Load();
        var goods = BuiltContent.Master.Mst.items.Where(static item => StorageRules.TakesRoom(item) && item.crystal > 0).ToList();
        foreach (var (store, kind) in new[] { (Model.ItemStoreType.InBarn, "Barn"), (Model.ItemStoreType.InSilo, "Silo") })
        {
            var kept = goods.FindAll(item => item.stored == store).ToDictionary(static item => item.id);
            var room = home.All(kind).Sum(static facility => (int)facility["capacity"]!)
                - home.Snapshot["items"]!.Where(item => kept.ContainsKey((int)item["mstItemId"]!)).Sum(static item => (int)item["amount"]!);
            foreach (var (i, item) in kept.Keys.Index())
            {
                var share = room / (kept.Count - i);
                await Player.Post("/api/items/vend", ("mst_item_id", item), ("amount", share));
                room -= share;
            }
        }

        foreach (var shop in BuiltContent.Master.Mst.shops.Where(static row => row.category.ToString() == "Decoration"))
        {
            var bought = await Try("POST", "/api/facilities/bulk_buy_and_set",
                ("mst_facility_id", shop.purchasableId), ("pay_with", "money"), ("u_v_array[0][u]", 60), ("u_v_array[0][v]", 40), ("u_v_array[0][direction]", 0));
            if (bought is not null)
            {
                await Player.Patch($"/api/facilities/{bought[0]!["id"]}/unset");
            }
        }
    }

    /// <summary>Asks for something that the town may have good reasons to refuse. Null if it does.</summary>
    private async Task<JToken?> Try(string verb, string path, params (string, object)[] fields) =>
        await Ask(verb, path, fields) is { } answer ? answer.Length > 0 ? JToken.Parse(answer) : new JObject() : null;

    private async Task<string?> Ask(string verb, string path, params (string, object)[] fields)
    {
        var (status, answer) = await Player.Send(verb, path, Client.Encode(fields));
        Assert.True(status < HttpStatusCode.InternalServerError, $"{verb} {path}: {town.Log.LastOrDefault()}");
        return status < HttpStatusCode.BadRequest ? answer : null;
    }
}
