/*
 * Walks through what a client needs before play: the server's rehearsal, the first requests of a
 * session, finding or taking over a household by device, and the download of bundles. Each test
 * opens a town with its own server and clock, and talks to it through signed-in clients, through a
 * bare device, or through a plain HttpClient for bundles. Where something must have been saved,
 * the server is stopped or restarted, so that the answer can only come from the database.
 */
using System.Net;
using Marrowby.Server;
using Newtonsoft.Json.Linq;
using SQLite;

namespace Marrowby.Tests;

/// <summary>What a client asks between its start and the moment when the town is shown.</summary>
public class StartTests
{
    [Theory]
    [InlineData(FirstHousehold.Sample)]
    [InlineData(FirstHousehold.New)]
    public async Task ARehearsalLeavesNothingBehind(FirstHousehold first)
    {
        await using var town = await Town.Open(first);
        // The first rehearsal runs before anybody has played, so even an account or household made
        // for it would show here.
        Assert.Empty(await RehearsedRecords());
        using (var player = await town.Player())
        {
            await player.Post("/api/user/modernize");
        }

        // With a day gone by, a rehearsal that carried the household forward and saved it would
        // change the records compared below.
        town.Pass(TimeSpan.FromDays(1));
        var before = await Records();
        // Two empty lists would be equal too, so the comparison needs records to begin with.
        Assert.NotEmpty(before);
        Assert.Equal(before, await RehearsedRecords());
        Assert.Empty(town.Log);

        async Task<List<string>> RehearsedRecords()
        {
            town.Server.Rehearse();
            return await Records();
        }

        // The server ends with its rehearsal, and lets nobody else read meanwhile.
        async Task<List<string>> Records()
        {
            // The order matters: the server is stopped before the file is opened, and started
            // again for whatever the test does next.
            await town.Server.DisposeAsync();
            using var save = new SQLiteConnection(Path.Combine(town.Options.DataFolder, "town.db"));
            // Each row becomes one string, and the sorting makes two readings comparable one by
            // one. Accounts are included, so a device left over from a rehearsal would be noticed
            // as well.
            var records = save.QueryScalars<string>("SELECT household || kind || id || body FROM record UNION ALL SELECT device || household FROM account ORDER BY 1");
            // Closed by hand, because the using would only let go of the file at the end of the
            // method, after the server has started on it again.
            save.Close();
            await town.Restart();
            return records;
        }
    }

    [Theory]
    [InlineData(FirstHousehold.Sample)]
    [InlineData(FirstHousehold.New)]
    public async Task ATownLoads(FirstHousehold first)
    {
        await using var town = await Town.Open(first);
        // This client has not signed in yet. The environment must be answered without that.
        using var player = town.Device();
        var environment = await player.Get("/api/game/environment");
        // Compared exactly, so the answer has to come from the town's clock and not from that of
        // the machine.
        Assert.Equal(town.Time.GetUtcNow(), DateTimeOffset.Parse((string)environment!["serverTime"]!));
        await player.SignIn();
        foreach (var path in new[] { "/api/operation_data", "/api/event_data", "/api/automatic_generations" })
        {
            Assert.IsType<JObject>(await player.Get(path));
        }

        var snapshot = await player.Post("/api/user/modernize");
        // Both sides are booleans: a new household must have no avatars yet, and the sample
        // household must have some.
        Assert.Equal(first == FirstHousehold.New, (int)snapshot!["avatars"]!.Count() == 0);
        Assert.All(["House", "Barn", "Silo", "Harbor", "Workshop", "School"], kind => Assert.Single(snapshot["facilities"]!, facility => player.KindOf(facility) == kind));

        // These have to be lists even when there is nothing in them, and the next group has to be
        // single objects.
        foreach (var path in new[] { "/api/announcements", "/api/avatars/fiance", "/api/npc_spouse_schedules", "/api/obstacles", "/api/lands", "/api/weeds", "/api/school", "/api/shopping_carts", "/api/nursery", "/api/panel_missions" })
        {
            Assert.IsType<JArray>(await player.Get(path));
        }

        foreach (var path in new[] { "/api/tutor", "/api/orders", "/api/universities", "/api/user/visitor_bundle", "/api/polling" })
        {
            Assert.IsType<JObject>(await player.Get(path));
        }

        await player.Post("/api/user/flush_pooling_point");
        await player.Post("/api/invitation/receive_reward");
        await player.Post("/api/log_clients", ("key", "load"), ("value", "1.5"));
    }

    [Fact]
    public async Task ADeviceFindsItsHouseholdAgain()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        using var other = await town.Player();
        // The ampersand, the spaces and the umlaut have to survive both the request and the save.
        await player.Patch("/api/user", ("nickname", "Miller & Söhne"));
        await town.Restart();

        using var again = await town.Player(player.Device);
        Assert.Equal("Miller & Söhne", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
        // The other device must not end up in the first household after the restart.
        using var stranger = await town.Player(other.Device);
        Assert.NotEqual("Miller & Söhne", (string?)(await stranger.Post("/api/user/modernize"))!["user"]!["nickname"]);
    }

    [Fact]
    public async Task AnotherDeviceTakesAHouseholdOverOnce()
    {
        await using var town = await Town.Open();
        using var old = await town.Player();
        await old.Patch("/api/user", ("nickname", "Poppy"));
        // Asking a second time makes the first pair of codes worthless, which the first attempt
        // below shows.
        var stale = await old.Get("/api/setting/linking_code");
        var codes = await old.Get("/api/setting/linking_code");

        using var fresh = town.Device();
        Assert.Equal(HttpStatusCode.Conflict, (await TakeOver(fresh, stale!)).Status);
        Assert.Equal("Poppy", (string?)(await (await TakeOver(fresh, codes!)).Post("/api/user/modernize"))!["user"]!["nickname"]);
        using var thief = town.Device();
        // The codes were used up by the device before, so a second one is turned away with the
        // same pair.
        Assert.Equal(HttpStatusCode.Conflict, (await TakeOver(thief, codes!)).Status);

        // Signs the device in with the codes as extra headers. A refusal does not throw here; the
        // callers read it from the status of the returned client.
        static Task<Client> TakeOver(Client device, JToken codes) => device.SignIn(
            ("X-ACTION", "link-device"), ("X-LINKING-CODE", (string)codes["linkingCode"]!), ("X-LINKING-PASS", (string)codes["passCode"]!));
    }

    /// <summary>
    /// The platform in the path makes no difference to the file served, and a file named like its
    /// platform stands for manifest.vbundle.
    /// </summary>
    [Theory]
    [InlineData("/assetbundles/osx/osx", "the list")]
    [InlineData("/assetbundles/windows/icons/item.vbundle", "the icons")]
    public async Task AllPlatformsShareTheBundles(string path, string expected)
    {
        await using var town = await Town.Open();
        var folder = Path.Combine(town.Options.ContentFolder, "assetbundles");
        Directory.CreateDirectory(Path.Combine(folder, "icons"));
        await File.WriteAllTextAsync(Path.Combine(folder, "manifest.vbundle"), "the list");
        await File.WriteAllTextAsync(Path.Combine(folder, "icons", "item.vbundle"), "the icons");
        using var http = new HttpClient { BaseAddress = new Uri(town.Server.Address.ToString()) };
        Assert.Equal(expected, await http.GetStringAsync(path));
    }

    [Fact]
    public async Task WhatIsStillBeingPaintedIsServedWhenItIsThere()
    {
        await using var town = await Town.Open();
        var folder = Path.Combine(town.Options.ContentFolder, "assetbundles", "late");
        Directory.CreateDirectory(folder);
        using var http = new HttpClient { BaseAddress = new Uri(town.Server.Address.ToString()) };
        // While this is held, a request for a missing bundle waits instead of failing. Once it is
        // disposed, the same request gets a 404.
        using (UnfinishedContent.Begin(town.Options.ContentFolder))
        {
            var song = http.GetStringAsync("/assetbundles/linux/late/song.vbundle");
            var never = http.GetAsync("/assetbundles/linux/late/never.vbundle");
            // Written under another name and then moved, so that the bundle appears under its
            // final name only when it is complete. Otherwise the waiting request could read half a
            // file.
            await File.WriteAllTextAsync(Path.Combine(folder, "draft"), "the song");
            File.Move(Path.Combine(folder, "draft"), Path.Combine(folder, "song.vbundle"));
            Assert.Equal("the song", await song);
            Assert.False(never.IsCompleted);
        }

        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("/assetbundles/linux/late/never.vbundle")).StatusCode);
        Directory.Delete(folder, recursive: true);
    }
}
