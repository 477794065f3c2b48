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
        var files = Directory.GetFiles(town.Options.DataFolder).ToDictionary(static file => Path.GetFileName(file), File.ReadAllBytes);
        var chance = new Random(1);
        for (var i = 0; i < 40; i++)
        {
            var folder = Directory.CreateTempSubdirectory("marrowby-bit-").FullName;
            var (name, bytes) = files.Where(static file => file.Value.Length > 0).ElementAt(i % files.Count(static file => file.Value.Length > 0));
            var bit = chance.NextInt64(bytes.Length * 8L);
            foreach (var file in files)
            {
                var copy = (byte[])file.Value.Clone();
                copy[bit / 8 % copy.Length] ^= (byte)(file.Key == name ? 1 << (int)(bit % 8) : 0);
                await File.WriteAllBytesAsync(Path.Combine(folder, file.Key), copy);
            }

            await using (var revived = await GameServer.StartAsync(town.Options with { DataFolder = folder }))
            {
                using var again = new Client(revived.Address, revived.SharedSecret, town.Log, player.Device);
                await again.SignIn();
                Assert.True(JToken.DeepEquals(before, await again.Post("/api/user/modernize")), $"bit {bit} of {name}");
            }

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
        foreach (var file in new[] { "town.db", "town.db.twin" })
        {
            using var save = new SQLiteConnection(Path.Combine(town.Options.DataFolder, file));
            save.Execute("UPDATE record SET body = replace(body, '\"u\":', '\"u\";') WHERE kind = 'facility' AND id = (SELECT min(id) FROM record WHERE kind = 'facility')");
        }

        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Contains("一部", await again.Refused(418, "POST", "/api/user/modernize"));
        var after = (await again.Post("/api/user/modernize"))!;
        Assert.Equal("Poppy", (string?)after["user"]!["nickname"]);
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
        foreach (var file in Directory.GetFiles(town.Options.DataFolder, "town.db*"))
        {
            File.Delete(file);
            if (!isGone)
            {
                await File.WriteAllBytesAsync(file, [.. Enumerable.Repeat((byte)0x5A, 9000)]);
            }
        }

        await town.Restart();
        town.Server.Rehearse();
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
            save.Execute("UPDATE record SET body = '' WHERE kind = 'user'");
        }

        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Contains("一部", await again.Refused(418, "POST", "/api/user/modernize"));
        Assert.NotEmpty((await again.Post("/api/user/modernize"))!["avatars"]!);
    }

    [Fact]
    public async Task ATownOfTheFirstProgramOpensWithoutANotice()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        await player.Patch("/api/user", ("nickname", "Poppy"));
        await town.Server.DisposeAsync();
        var file = Path.Combine(town.Options.DataFolder, "town.db");
        File.Delete(file + ".twin");
        using (var save = new SQLiteConnection(file))
        {
            save.Execute("ALTER TABLE record DROP COLUMN digest");
            save.Execute("DROP TABLE transfer");
            save.Execute("DROP TABLE social");
        }

        await town.Restart();
        using var again = await town.Player(player.Device);
        Assert.Equal("Poppy", (string?)(await again.Post("/api/user/modernize"))!["user"]!["nickname"]);
    }

    [Fact]
    public async Task TheFilesAreForTheUserAlone()
    {
        await using var town = await Town.Open();
        using var player = await town.Player();
        Assert.DoesNotContain(Directory.GetFiles(town.Options.DataFolder), file => File.ReadAllText(file).Contains(player.Token!, StringComparison.Ordinal));
        foreach (var file in Directory.GetFiles(town.Options.DataFolder))
        {
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite), file);
        }
    }
}
