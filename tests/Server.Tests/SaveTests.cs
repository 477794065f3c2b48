/*
 * Damages, deletes, swaps or copies the files of a save and checks what the next start of the
 * server makes of them. The save is the SQLite file town.db with a second copy, town.db.twin, in
 * one data folder. Most tests play a little, stop the server, change the files, restart and sign
 * in again with the same device, so that the same player comes back. When something was lost or
 * two towns were found, the first request for the household is refused with 418 and a notice, and
 * the next one succeeds. Server.SetAside names the file that was put aside, or is null.
 */
using Marrowby.Server;
using Newtonsoft.Json.Linq;
using SQLite;

namespace Marrowby.Tests;

/// <summary>What becomes of a town whose save file is damaged, lost or left behind.</summary>
public class SaveTests
{
    /// <summary>Turns single bits anywhere in the folder of a game that was killed.</summary>
    [Fact]
    public async Task NoSingleBitCostsATown()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        var before = (await player.Post("/api/user/modernize"))!;
        // Read while the server still runs, so the copies show the folder as a kill would leave
        // it, with whatever lies beside the two databases.
        var files = Directory.GetFiles(town.Options.DataFolder).ToDictionary(static file => Path.GetFileName(file), File.ReadAllBytes);
        // The fixed seed picks the same bits in each run, so a failure can be repeated.
        var chance = new Random(1);
        for (var i = 0; i < 40; i++)
        {
            var folder = Directory.CreateTempSubdirectory("marrowby-bit-").FullName;
            // Goes round the files that are not empty. With three of them, rounds 0, 3, 6 and so
            // on damage the first.
            var (name, bytes) = files.Where(static file => file.Value.Length > 0).ElementAt(i % files.Count(static file => file.Value.Length > 0));
            // The long factor keeps the count of bits from overflowing an int.
            var bit = chance.NextInt64(bytes.Length * 8L);
            foreach (var file in files)
            {
                // Each round starts from a fresh clone, so that the damage never adds up to more
                // than one bit.
                var copy = (byte[])file.Value.Clone();
                if (file.Key == name)
                {
                    // Bit 19, for example, lies in byte 2 under the mask 1 << 3, which is 8.
                    copy[bit / 8] ^= (byte)(1 << (int)(bit % 8));
                }

                await File.WriteAllBytesAsync(Path.Combine(folder, file.Key), copy);
            }

            await using (var revived = await GameServer.StartAsync(town.Options with { DataFolder = folder }))
            {
                using var again = new Client(revived.Address, revived.SharedSecret, town.Log, player.Device);
                await again.SignIn();
                Assert.True(JToken.DeepEquals(before, await again.Post("/api/user/modernize")), $"bit {bit} of {name}");
            }

            // The server above is already disposed and has let go of its files. After a failed
            // assertion this line is not reached, and the folder stays for a closer look.
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public async Task WhatTwoDamagedFilesStillTellIsKept()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        var facilities = (await player.Post("/api/user/modernize"))!["facilities"]!.Count();
        await town.Server.DisposeAsync();
        // Both files get the same damage, because a sound one could still make good what the other
        // lost.
        foreach (var file in new[] { "town.db", "town.db.twin" })
        {
            using var save = new SQLiteConnection(Path.Combine(town.Options.DataFolder, file));
            // Turns the colon after "u" into a semicolon in the facility with the lowest id, so
            // that its JSON no longer parses while the database itself stays readable.
            save.Execute("UPDATE record SET body = replace(body, '\"u\":', '\"u\";') WHERE kind = 'facility' AND id = (SELECT min(id) FROM record WHERE kind = 'facility')");
        }

        await town.Restart();
        using var again = await town.Player(player.Device);
        // The notice says that a part (一部) was lost. It is given once, so the same request
        // succeeds on the next line.
        Assert.Contains("一部", await again.Refused(418, "POST", "/api/user/modernize"));
        var after = (await again.Post("/api/user/modernize"))!;
        Assert.Equal("Poppy", (string?)after["user"]!["nickname"]);
        // Only the spoilt facility may be missing; the nickname and the others have to come
        // through.
        Assert.Equal(facilities - 1, after["facilities"]!.Count());
        Assert.True(File.Exists(town.Server.SetAside));
    }

    [Theory]
    [InlineData(false, "こわれて")]
    [InlineData(true, "見つかりません")]
    public async Task ATownThatIsLostIsTold(bool isGone, string expected)
    {
        await using var town = await Town.Open();
        using (var player = await town.Player())
        {
            await player.Post("/api/user/modernize");
        }

        await town.Server.DisposeAsync();
        // The list of files is complete before the loop begins, so deleting and rewriting them
        // does not disturb it.
        foreach (var file in Directory.GetFiles(town.Options.DataFolder, "town.db*"))
        {
            File.Delete(file);
            if (!isGone)
            {
                // 9000 equal bytes lack the header of an SQLite file, so both copies exist but
                // neither can be opened. This is told as broken (こわれて), a missing file as not
                // found (見つかりません).
                await File.WriteAllBytesAsync(file, [.. Enumerable.Repeat((byte)0x5A, 9000)]);
            }
        }

        await town.Restart();
        town.Server.Rehearse();
        // A new device, not the one from before: the notice is due even to a client that the new
        // save has never seen.
        using var device = await town.Player();
        Assert.Contains(expected, await device.Refused(418, "POST", "/api/user/modernize"));
        await device.Post("/api/user/modernize");
    }

    /// <summary>The server was killed after it had put two damaged files aside, and before it took the new one.</summary>
    [Fact]
    public async Task AnInterruptedRescueGoesOn()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        await town.Server.DisposeAsync();
        var file = Path.Combine(town.Options.DataFolder, "town.db");
        File.Delete(file + ".twin");
        // What remains is town.db.new alone, without town.db or a twin. The town in it must be
        // taken up under its proper name.
        File.Move(file, file + ".new");

        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Equal("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
    }

    [Fact]
    public async Task APlayerWhoseOwnRecordIsLostBeginsAnew()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Post("/api/user/modernize");
        await town.Server.DisposeAsync();
        foreach (var file in new[] { "town.db", "town.db.twin" })
        {
            using var save = new SQLiteConnection(Path.Combine(town.Options.DataFolder, file));
            // Empties the user record in both files, so that neither can restore it from the
            // other.
            save.Execute("UPDATE record SET body = '' WHERE kind = 'user'");
        }

        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Contains("一部", await again.Refused(418, "POST", "/api/user/modernize"));
        // Having avatars shows that the player got a complete new household and not an empty
        // shell.
        Assert.NotEmpty((await again.Post("/api/user/modernize"))!["avatars"]!);
    }

    [Fact]
    public async Task FriendsOfAPlayerWhoseRecordIsLostPlayOn()
    {
        await using var town = await Town.Open();
        using var first = await town.Player();
        using var lost = await town.Player();
        using var third = await town.Player();
        // The two ask each other, 1 for 2 and 2 for 1, so that the first player's records point to
        // the one who is lost later.
        foreach (var (player, friend) in new[] { (first, 2), (lost, 1) })
        {
            await player.Post("/api/user/modernize");
            await player.Post("/api/friend_requests", ("to_user_id", friend), ("category", 1));
        }

        await third.Post("/api/user/modernize");
        town.Pass(TimeSpan.FromDays(4));
        await town.Lose(2);
        using var again = await town.Player(first.Device);
        await again.Refused(418, "POST", "/api/user/modernize");
        await again.Post("/api/user/modernize");
        // The list must come without the lost friend and must not fail on the id that leads
        // nowhere.
        Assert.DoesNotContain((await again.Get("/api/friends/real_users"))!["entries"]!, static friend => (int)friend["user"]!["id"]! == 2);
        await again.Get("/api/friends/game_users");

        var ranked = new List<int>();
        // Turns the pages until one comes back empty, so that a broken row on any of them would
        // show.
        for (var page = 1; (await again.Get("/api/rankings", ("page", page), ("category", "level"), ("genre", "global")))! is JArray { Count: > 0 } rows; page++)
        {
            ranked.AddRange(rows.Select(static row => (int)row["userId"]!));
        }

        // The ids below ten are the players of this test; the ranking holds others too. Sorting
        // keeps duplicates, so 1 and 3 have to appear once each and 2 not at all.
        Assert.Equal([1, 3], ranked.Where(static id => id < 10).Order());
    }

    [Fact]
    public async Task ATownOfTheFirstProgramOpensWithoutANoticeAndWithTheNeighboursItHad()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        // In a new town these two neighbours have different names. In one of the first program
        // they share a name, and the loop below expects that to stay so.
        Assert.NotEqual(await NameOf(player, Neighbourhood.FirstId), await NameOf(player, Neighbourhood.FirstId + 80));
        await town.Server.DisposeAsync();
        MakeOld(town);
        // The first round opens the old file, and the second opens what the first has made of it.
        // The names must not change in either.
        for (var i = 0; i < 2; i++)
        {
            await town.Restart();
            using var again = await town.Player(player.Device);
            // This succeeds at the first request, which shows that no notice was waiting.
            Assert.Equal("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
            Assert.Equal(await NameOf(again, Neighbourhood.FirstId), await NameOf(again, Neighbourhood.FirstId + 80));
        }

        static async Task<string?> NameOf(Client player, int family) => (string?)(await player.Get("/api/friends/search", ("user_code", family)))!["nickname"];
    }

    /// <summary>The log of the killed game stays behind, and belongs to neither of the files that are copied over its own.</summary>
    [Fact]
    public async Task AKeptFolderComesBackOverAKilledGame()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        var before = (await player.Post("/api/user/modernize"))!;
        await town.Server.DisposeAsync();
        // Taken after an orderly close, so these two files are complete without a log.
        var kept = Files(town, "town.db", "town.db.twin");

        await town.Restart();
        await Build(town, player.Device, 50);
        await town.Restart();
        await Build(town, player.Device, 52);
        // Taken while the server runs, and therefore with the log that a killed game leaves.
        var killed = Files(town);
        await town.Server.DisposeAsync();
        Copy(killed, town);
        // The order matters: the killed game's files go in first, then the kept pair over them.
        // The log of the killed game stays, and its changes must not get into the older town.
        Copy(kept, town);

        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.True(JToken.DeepEquals(before, await again.Post("/api/user/modernize")));
    }

    /// <summary>Files of a town that was played long come to lie over or beside those of a game just begun.</summary>
    [Theory]
    [InlineData("the folder", false)]
    [InlineData("town.db", false)]
    [InlineData("town.db.twin", false)]
    [InlineData("the folder", true)]
    [InlineData("town.db", true)]
    public async Task TheLongerPlayedTownOpensAndTheOtherIsKept(string what, bool isOfTheFirstProgram)
    {
        await using var old = await Town.Open();
        using var player = await old.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        await Build(old, player.Device, 50);
        await old.Server.DisposeAsync();
        if (isOfTheFirstProgram)
        {
            MakeOld(old);
        }

        // This town begins a day later than the old one, so the two differ in their beginning as
        // well as in how much was built.
        await using var town = await Town.Open(begins: old.Time.GetUtcNow().AddDays(1));
        using var beginner = await town.Player();
        await beginner.Patch("/api/user", ("nickname", "Basil"));
        await town.Server.DisposeAsync();
        Copy(what == "the folder" ? Files(old) : Files(old, what), town);

        await town.Restart();
        using var again = await town.Player(player.Device);
        // Only a full folder with both files replaces all of the beginner's town. A save of the
        // first program has no twin, so the beginner's twin stays beside it and two towns are
        // found.
        var isAlone = what == "the folder" && !isOfTheFirstProgram;
        if (!isAlone)
        {
            // The notice speaks of two (ふたつ) towns.
            Assert.Contains("ふたつ", await again.Refused(418, "POST", "/api/user/modernize"));
        }

        Assert.Equal("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
        Assert.Equal(isAlone, town.Server.SetAside is null);
        // The town that did not open must still be readable in the file put aside, which its
        // nickname proves.
        if (town.Server.SetAside is { } aside)
        {
            using var other = new SQLiteConnection(aside);
            Assert.Contains("Basil", other.ExecuteScalar<string>("SELECT body FROM record WHERE kind = 'user'"));
        }
    }

    /// <summary>Two machines have played on with one save, and a cloud drive keeps what came second under a name of its own.</summary>
    [Fact]
    public async Task TheNewerOfTwoStatesOpensWhateverACloudDriveCallsIt()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Post("/api/user/modernize");
        await town.Server.DisposeAsync();
        // The state that both machines start from.
        var shared = Files(town);

        await town.Restart();
        await Build(town, player.Device, 50);
        var longer = (await (await town.Player(player.Device)).Post("/api/user/modernize"))!;
        await town.Server.DisposeAsync();
        var there = Files(town, "town.db")["town.db"];

        // Goes back to the shared state, so that the start and close below stand for the machine
        // that played less.
        Copy(shared, town);
        await town.Restart();
        await town.Server.DisposeAsync();
        // The longer game now lies beside town.db under a name that the server did not give it.
        await File.WriteAllBytesAsync(Path.Combine(town.Options.DataFolder, "town (conflicted copy).db"), there);

        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Contains("ふたつ", await again.Refused(418, "POST", "/api/user/modernize"));
        Assert.True(JToken.DeepEquals(longer, await again.Post("/api/user/modernize")));
        await town.Restart();
        // The matter is settled by the start before, so a further start finds no second town to
        // put aside.
        Assert.Null(town.Server.SetAside);
    }

    /// <summary>A full disk leaves the twin behind, and through the next start as well.</summary>
    [Fact]
    public async Task ATwinThatAFullDiskLeftBehindIsNoOtherTown()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await town.Restart();
        // The twin as it is before either nickname is set. Put back below, it is one change behind
        // town.db.
        var twin = Files(town, "town.db.twin");
        using (var played = await town.Player(player.Device))
        {
            await played.Patch("/api/user", ("nickname", "Basil"));
        }

        await town.Server.DisposeAsync();
        Copy(twin, town);
        // A folder under this name keeps the server from creating a file there, which has the
        // effect of the full disk: the twin cannot be renewed.
        var obstacle = Directory.CreateDirectory(Path.Combine(town.Options.DataFolder, "town.db.twin.new"));
        await town.Restart();
        using (var played = await town.Player(player.Device))
        {
            await played.Patch("/api/user", ("nickname", "Poppy"));
        }

        await town.Server.DisposeAsync();
        // Delete without recursion works only while the folder is empty, so nothing may have been
        // put in it.
        obstacle.Delete();
        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Equal("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
        // The twin has missed two changes by now, but it belongs to the same town and must not
        // count as another.
        Assert.Null(town.Server.SetAside);
    }

    /// <summary>A player who wants to begin anew gives the files another name.</summary>
    [Fact]
    public async Task ATownThatWasPutAwayStaysAway()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        await town.Server.DisposeAsync();
        string folder = town.Options.DataFolder, away = Path.Combine(folder, "town-old.db");

        // Something was rescued long ago, and the town has gone on since.
        File.Copy(Path.Combine(folder, "town.db"), Path.Combine(folder, "town.rescued-1.db"));
        // One start and close with the rescued copy in the folder, so that the town is further on
        // than that copy.
        await town.Restart();
        await town.Server.DisposeAsync();
        File.Move(Path.Combine(folder, "town.db"), away);
        // The twin holds the same town and has to go too, or the town would not really be away.
        File.Delete(Path.Combine(folder, "town.db.twin"));

        await town.Restart();
        using var again = await town.Player(player.Device);
        // Neither the renamed file nor the old rescued copy may be opened in place of the missing
        // town; the player is told that it is not found.
        Assert.Contains("見つかりません", await again.Refused(418, "POST", "/api/user/modernize"));
        Assert.NotEqual("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
        Assert.True(File.Exists(away));

        // The first start of the new town was killed before it had noted when that began.
        await town.Server.DisposeAsync();
        File.Delete(Path.Combine(folder, "town.db.twin"));
        using (var save = new SQLiteConnection(Path.Combine(folder, "town.db")))
        {
            // Leaves a database with its tables but without records and without the two settings,
            // as the killed start would.
            save.Execute("DELETE FROM setting WHERE name IN ('began', 'progress')");
            save.Execute("DELETE FROM record");
        }

        await town.Restart();
        // Even beside such an unfinished town, the file that was put away keeps its name.
        Assert.True(File.Exists(away));
    }

    [Fact]
    public async Task WhatWasAnsweredLastsWhenBothFilesAreReplacedMeanwhile()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Post("/api/user/modernize");
        await town.Server.DisposeAsync();
        var older = Files(town, "town.db", "town.db.twin");
        await town.Restart();
        using var now = await town.Player(player.Device);
        await now.Patch("/api/user", ("nickname", "Poppy"));
        foreach (var (name, bytes) in older)
        {
            var file = Path.Combine(town.Options.DataFolder, name);
            // Each file is written under another name and then moved into place. Writing straight
            // into it would change the file that the server has open, not replace it.
            await File.WriteAllBytesAsync(file + ".part", bytes);
            File.Move(file + ".part", file, overwrite: true);
        }

        // The server must notice that its files are no longer the ones in the folder, and refuse a
        // write that would not last.
        await now.Refused(503, "PATCH", "/api/user", ("nickname", "Basil"));
        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Contains("ふたつ", await again.Refused(418, "POST", "/api/user/modernize"));
        // The name was answered with success before the swap, so it has to survive although both
        // files in the folder came from an older state.
        Assert.Equal("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
    }

    [Fact]
    public async Task OfTwoStartsAtOnceOneOpensTheTown()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        for (var i = 0; i < 5; i++)
        {
            await town.Server.DisposeAsync();
            // Made old again in each round, so that the starts compete while the save still has to
            // be brought up to date.
            MakeOld(town);
            // The array starts all three at once; a lazy sequence would start them again with each
            // pass over it.
            Task<GameServer>[] starts = [.. Enumerable.Range(0, 3).Select(_ => Task.Run(() => GameServer.StartAsync(town.Options)))];
            // WhenAny waits until all have ended but does not throw, as awaiting WhenAll itself
            // would when one of them fails.
            await Task.WhenAny(Task.WhenAll(starts));
            Assert.All(starts.Where(static start => start.IsFaulted), static start => Assert.IsType<IOException>(start.Exception!.InnerException));
            // Single demands exactly one winner. It is disposed so that the restart finds the
            // folder free.
            await (await starts.Single(static start => start.IsCompletedSuccessfully)).DisposeAsync();
            await town.Restart();
            using var again = await town.Player(player.Device);
            Assert.Equal("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
        }
    }

    /// <summary>The folder that a save comes from may have had another name for the device.</summary>
    [Fact]
    public async Task AtHomeTheTownIsThePlayersWhereverItCameFrom()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        await town.Server.DisposeAsync();
        await using var home = await GameServer.StartAsync(town.Options with { IsHome = true });
        // No device is passed, so this client is not the one that played before. With IsHome set
        // it still gets the town of that player.
        using var device = new Client(home.Address, home.SharedSecret, town.Log);
        await device.SignIn();
        Assert.Equal("Poppy", (string?)(await device.Post("/api/user/modernize"))!["user"]!["nickname"]);
    }

    [Fact]
    public async Task TheFilesAreForTheUserAlone()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        // The session token must not be found as plain text in any file of the folder.
        Assert.DoesNotContain(Directory.GetFiles(town.Options.DataFolder), file => File.ReadAllText(file).Contains(player.Token!, StringComparison.Ordinal));
        foreach (var file in Directory.GetFiles(town.Options.DataFolder))
        {
            // Read and write for the owner only, mode 600. Windows is asked about first, because
            // GetUnixFileMode is not supported there.
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite), file);
        }
    }

    /// <summary>Turns a closed save into one of the first program.</summary>
    private static void MakeOld(Town town)
    {
        var file = Path.Combine(town.Options.DataFolder, "town.db");
        File.Delete(file + ".twin");
        using var save = new SQLiteConnection(file);
        // The save must have been opened by the present program since it was last made old;
        // otherwise the column is missing and the statement fails.
        save.Execute("ALTER TABLE record DROP COLUMN digest");
        save.Execute("DELETE FROM setting WHERE name = 'family-names'");
        save.Execute("DROP TABLE transfer");
        save.Execute("DROP TABLE social");
    }

    /// <summary>The files of a save as they lie there now; all of them when none is named.</summary>
    private static Dictionary<string, byte[]> Files(Town town, params string[] names) =>
        (names.Length > 0 ? names : Directory.GetFiles(town.Options.DataFolder).Select(static file => Path.GetFileName(file))).ToDictionary(static name => name, name => File.ReadAllBytes(Path.Combine(town.Options.DataFolder, name)));

    /// <summary>
    /// Overwrites files of the same name and leaves the others where they are, which the tests with
    /// mixed folders rely on.
    /// </summary>
    private static void Copy(Dictionary<string, byte[]> files, Town town)
    {
        foreach (var (name, bytes) in files)
        {
            File.WriteAllBytes(Path.Combine(town.Options.DataFolder, name), bytes);
        }
    }

    /// <summary>Lays a long road.</summary>
    private static async Task Build(Town town, string device, int row)
    {
        using var player = await town.Player(device);
        for (var i = 0; i < 30; i++)
        {
            // Thirty pieces side by side, with u from 60 to 89 at v = row. A second call for the
            // same town needs another row, as 50 and 52 above, since these places are then taken.
            await player.Post("/api/facilities", ("mst_facility_id", 201), ("u", 60 + i), ("v", row), ("direction", 0), ("pay_with", "money"));
        }
    }
}
