/*
 * Drives a running server over HTTP and checks how it answers requests that are repeated,
 * unsigned, malformed, oversized or cut off. A test opens a Town, which holds the server, its
 * clock, its log and its data folder, and takes clients from it. The usual proof that nothing
 * happened is the answer of /api/user/modernize, read before and after and compared as JSON.
 * Several tests reach behind the requests to restart the server, move its clock, copy or delete
 * its files or set its faults, and the order of those steps is part of what they prove.
 */
using System.Net;
using Marrowby.Server;
using Newtonsoft.Json.Linq;

namespace Marrowby.Tests;

/// <summary>The way of every request: who may ask, what is refused, and that nothing happens twice or gets lost.</summary>
public class RoadTests
{
    [Fact]
    public async Task AResentWriteHappensOnce()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // Encoded once, so that both sends carry the same form under the same request id.
        var form = Client.Encode(("mst_item_id", Home.Item("wheat")), ("amount", 5));
        var first = await player.Send("POST", "/api/items/vend", form, "AAAAAAAAAAAAAAAAAAAAAA");
        var crystals = await Crystals(player);
        // The restart lies between the two sends, so the second answer has to come from what was
        // kept on disk and not from the first server's memory.
        await town.Restart();

        using var again = await town.Player(player.Device);
        // Status and body are compared together as one tuple. The crystals are read as well,
        // because an equal answer alone would not show whether the vend was charged again.
        Assert.Equal(first, await again.Send("POST", "/api/items/vend", form, "AAAAAAAAAAAAAAAAAAAAAA"));
        Assert.Equal(crystals, await Crystals(again));

        // The same id for something else is no re-send.
        var (status, _) = await again.Send("POST", "/api/items/vend", Client.Encode(("mst_item_id", Home.Item("wheat")), ("amount", 1)), "AAAAAAAAAAAAAAAAAAAAAA");
        // Only the amount differs, 1 in place of 5. An id stays bound to the form it first came
        // with, so this gets neither the old answer nor a new vend.
        Assert.Equal(HttpStatusCode.BadRequest, status);
        Assert.Equal(crystals, await Crystals(again));
    }

    /// <summary>Copies the save file while the server runs, as a kill at that moment would leave it.</summary>
    [Fact]
    public async Task WhatWasAnsweredSurvivesAKill()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var left = Directory.CreateTempSubdirectory("marrowby-killed-").FullName;
        for (var i = 0; i < 20; i++)
        {
            await player.Post("/api/items/vend", ("mst_item_id", Home.Item("wheat")), ("amount", 1));
        }

        var answered = await player.Post("/api/user/modernize");
        // The server is not stopped first: an orderly close could still write out what a kill
        // would lose, and the test would prove less.
        foreach (var file in Directory.GetFiles(town.Options.DataFolder))
        {
            File.Copy(file, Path.Combine(left, Path.GetFileName(file)));
        }

        await using var revived = await GameServer.StartAsync(town.Options with { DataFolder = left });
        Assert.Null(revived.SetAside);
        // town.Player would reach the town's own server, so the client for the revived one is
        // built by hand. It takes over the device of the first player and has to sign in itself.
        using var again = new Client(revived.Address, revived.SharedSecret, town.Log, player.Device);
        await again.SignIn();
        Assert.True(JToken.DeepEquals(answered, await again.Post("/api/user/modernize")));
    }

    [Fact]
    public async Task ASecondServerLeavesTheSaveFileAlone()
    {
        await using var town = await Town.Open();
        // The town's own server still runs on the same data folder, so this start must fail with
        // an IOException.
        var refusal = await Assert.ThrowsAsync<IOException>(() => GameServer.StartAsync(town.Options));
        Assert.Contains("Another game", refusal.Message);
    }

    [Fact]
    public async Task StrangersAndForgersChangeNothing()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var before = await player.Post("/api/user/modernize");
        using var stranger = town.Device();
        await stranger.Refused(401, "POST", "/api/user/modernize");
        // First no token, then a made-up one. Both end in 401, while the bad signatures of a
        // signed-in player below end in 400.
        stranger.Token = "0123456789abcdef";
        await stranger.Refused(401, "PATCH", "/api/user", ("nickname", "Thief"));

        var form = Client.Encode(("nickname", "Thief"));
        // An empty signature, 32 hex digits that fit nothing, a signature for a form with an extra
        // x, and one for the path /api/users. The last two are made by the player's own client, so
        // they show that both form and path are covered.
        foreach (var signature in new[] { "", "0123456789abcdef0123456789abcdef", player.Sign("/api/user", form + "x"), player.Sign("/api/users", form) })
        {
            Assert.Equal(HttpStatusCode.BadRequest, (await player.Send("PATCH", "/api/user", form, signature: signature)).Status);
        }

        Assert.True(JToken.DeepEquals(before, await player.Post("/api/user/modernize")));

        // Another device's word for the challenge is no password.
        using var forger = new Client(town.Server.Address, new string('0', 128), town.Log);
        await Assert.ThrowsAnyAsync<Exception>(() => forger.SignIn());
    }

    [Fact]
    public async Task AnExpiredSessionAsksForANewSignIn()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // Moves the town's clock, so that the test need not wait. The same client then signs in
        // again and goes on.
        town.Pass(TimeSpan.FromDays(31));
        await player.Refused(401, "GET", "/api/polling");
        await player.SignIn();
        await player.Get("/api/polling");
    }

    /// <summary>Fields that no sound client sends. Each is refused and the household stays as it was.</summary>
    [Fact]
    public async Task NonsenseChangesNothing()
    {
        (string Verb, string Path, string Form)[] nonsense =
        [
            ("POST", "/api/items/vend", "mst_item_id=101&amount=-5"),
            ("POST", "/api/items/vend", "mst_item_id=101&amount=2147483647"),
            ("POST", "/api/items/vend", "mst_item_id=101&amount=99999999999999"),
            ("POST", "/api/items/vend", "mst_item_id=abc&amount=1"),
            ("POST", "/api/items/vend", "amount=1"),
            ("POST", "/api/items/vend", "%%%=%zz&&&=="),
            ("POST", "/api/facilities", "mst_facility_id=21&u=-1&v=5&direction=0&pay_with=money"),
            ("POST", "/api/facilities", "mst_facility_id=1&u=5&v=5&direction=0&pay_with=money"),
            ("POST", "/api/facilities", "mst_facility_id=99999&u=5&v=5&direction=0&pay_with=money"),
            ("POST", "/api/slots/utilize", "slots[0][id]=99999999999999999999&slots[0][avatar_id]=1"),
            ("POST", "/api/slots/utilize", "slots[0][id]=14001&slots[0][avatar_id]=2000001&slots[0][mst_item_recipe_id]=1&slots[0][start_at]=2025-06-10 09:00:00Z"),
            ("DELETE", "/api/slots/collect", "slot_ids[]=14301"),
            ("PATCH", "/api/slots/complete", "slot_ids[]=14301"),
            ("PATCH", "/api/avatars/1000002/power_up", "mst_item_id=101"),
            ("PATCH", "/api/avatars/2000001/retire", ""),
            ("PATCH", "/api/layouts/save", "layout_number=1&positions=[{]&stocks=[]"),
            ("PATCH", "/api/layouts/save", "layout_number=1&positions=[]&stocks=[]"),
            ("POST", "/api/lands", "land_id=1"),
            ("POST", "/api/login_bonus/receive", "opr_login_bonus_id=1"),
            ("DELETE", "/api/orders/999999", ""),
        ];
        await using var town = await Town.Open();
        using var player = await town.Player();
        var before = await player.Post("/api/user/modernize");
        // The numbers are chosen by size: 2147483647 is the greatest 32-bit integer,
        // 99999999999999 no longer fits 32 bits, and 99999999999999999999 no longer fits 64. Other
        // rows leave a field out, break the encoding or the JSON, or name ids that the household
        // cannot use.
        foreach (var (verb, path, form) in nonsense)
        {
            var (status, body) = await player.Send(verb, path, form);
            // Either 400 or 409 will do. The failure text carries the last line of the server's
            // log, which helps to find the row that went wrong.
            Assert.True(status is HttpStatusCode.BadRequest or HttpStatusCode.Conflict, $"{verb} {path} {form}: {status} {body} {town.Log.LastOrDefault()}");
            Assert.NotEmpty((string)JObject.Parse(body)["message"]!);
        }

        // One comparison covers the whole table, so a difference here does not tell which row
        // caused it.
        Assert.True(JToken.DeepEquals(before, await player.Post("/api/user/modernize")));
    }

    [Fact]
    public async Task OnlyTheSignedFieldsOfAWriteCount()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // The nickname stands in the query and the form is empty. The name is read back as well,
        // because a refusal alone would not show that it was left unchanged.
        await player.Refused(400, "PATCH", "/api/user?nickname=Thief");
        Assert.NotEqual("Thief", (string?)(await player.Post("/api/user/modernize"))!["user"]!["nickname"]);
    }

    [Fact]
    public async Task AWebPageByAnotherNameLearnsNothing()
    {
        await using var town = await Town.Open();
        // A plain HttpClient, since the Host header has to differ from the address. The connection
        // still goes to the real server, so the answer 421 depends on the header alone.
        using var http = new HttpClient { BaseAddress = new Uri(town.Server.Address) };
        http.DefaultRequestHeaders.Host = "elsewhere.example";
        Assert.Equal(HttpStatusCode.MisdirectedRequest, (await http.GetAsync("/api/game/check_version")).StatusCode);
    }

    /// <summary>The system lets a program write on into a deleted file, but all of that is gone at the end.</summary>
    [Fact]
    public async Task WhatCannotBeKeptIsRefused()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // The pattern takes in the twin and whatever else begins with town.db, so no file of the
        // save is left under its name while the server runs on.
        foreach (var file in Directory.GetFiles(town.Options.DataFolder, "town.db*"))
        {
            File.Delete(file);
        }

        // The player must be told with 503 and a message about the file (ファイル), and not get a
        // success for a name that would be lost.
        var (status, body) = await player.Send("PATCH", "/api/user", "nickname=Poppy");
        Assert.True(status == HttpStatusCode.ServiceUnavailable && body.Contains("ファイル", StringComparison.Ordinal), $"{status} {body}");
    }

    [Fact]
    public async Task AnOversizedBodyIsRefused()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var (status, _) = await player.Send("PATCH", "/api/user", "nickname=" + new string('a', 2_000_000));
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, status);
        // The server has to go on serving the same session after it has refused the big body.
        await player.Get("/api/polling");
    }

    [Fact]
    public async Task FaultsComeOnDemand()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var wheat = Home.Item("wheat");
        town.Server.Faults = Faults.Parse("status=503");
        await player.Refused(503, "POST", "/api/items/vend", ("mst_item_id", wheat), ("amount", 1));
        town.Server.Faults = Faults.None;
        // Read only after the faults are off, because this is a request too and would meet the 503
        // itself.
        var before = await Crystals(player);

        // Whether the work was done before the line broke or not: sent again, it is done once.
        town.Server.Faults = Faults.Parse("drop=100%");
        // All eight attempts use one id and lose their answer, so the client cannot know whether
        // the work was done.
        for (var i = 0; i < 8; i++)
        {
            await Assert.ThrowsAsync<HttpRequestException>(() => player.Send("POST", "/api/items/vend", Client.Encode(("mst_item_id", wheat), ("amount", 1)), "BBBBBBBBBBBBBBBBBBBBBB"));
        }

        town.Server.Faults = Faults.None;
        await player.Send("POST", "/api/items/vend", Client.Encode(("mst_item_id", wheat), ("amount", 1)), "BBBBBBBBBBBBBBBBBBBBBB");
        // Nine sends under one id cost one crystal in all, the price of a single wheat.
        Assert.Equal(before - 1, await Crystals(player));
        Assert.Throws<FormatException>(() => Faults.Parse("latency=soon"));
    }

    /// <summary>
    /// Asks the server anew at each call, so it shows the present state, but it fails while faults
    /// are set.
    /// </summary>
    private static async Task<int> Crystals(Client player) => (int)(await player.Post("/api/user/modernize"))!["user"]!["status"]!["crystal"]!;
}
