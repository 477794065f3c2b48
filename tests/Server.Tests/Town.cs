using System.Collections.Concurrent;
using Marrowby.Server;
using Microsoft.Extensions.Time.Testing;
using Newtonsoft.Json.Linq;
using SQLite;

namespace Marrowby.Tests;

/// <summary>A server of its own for one test, with a clock that the test winds.</summary>
internal sealed class Town : IAsyncDisposable
{
    private Town(GameServer server, ServerOptions options, FakeTimeProvider time, ConcurrentQueue<string> log)
    {
        Server = server;
        Options = options;
        Time = time;
        Log = log;
    }

    public GameServer Server { get; private set; }

    public ServerOptions Options { get; }

    public FakeTimeProvider Time { get; }

    /// <summary>What went wrong, for the messages of failing tests.</summary>
    public ConcurrentQueue<string> Log { get; }

    public static async Task<Town> Open(FirstHousehold first = FirstHousehold.Sample, DateTimeOffset? begins = null)
    {
        var time = new FakeTimeProvider(begins ?? new DateTimeOffset(2025, 6, 10, 9, 0, 0, TimeSpan.Zero));
        var log = new ConcurrentQueue<string>();
        var options = new ServerOptions
        {
            DataFolder = Directory.CreateTempSubdirectory("marrowby-").FullName,
            ContentFolder = BuiltContent.Folder,
            Time = time,
            Dice = new Random(1),
            FirstHousehold = first,
            Log = log.Enqueue,
        };
        return new Town(await GameServer.StartAsync(options), options, time, log);
    }

    public Client Device(string? id = null) => new(Server.Address, Server.SharedSecret, Log, id);

    public async Task<Client> Player(string? id = null) => await Device(id).SignIn();

    /// <summary>Closes the server and opens it again on the same save file.</summary>
    public async Task Restart()
    {
        await Server.DisposeAsync();
        Server = await GameServer.StartAsync(Options);
    }

    /// <summary>Gives the only player another level and rank, in the save file itself. Restarts the server.</summary>
    public Task Promote(int level, int rankLevel) => Change("user", static _ => true, user =>
    {
        var rank = BuiltContent.Master.Mst.ranks.Single(row => row.level == rankLevel);
        user["status"]!["level"] = level;
        user["status"]!["expPoint"] = BuiltContent.Master.Mst.levels.Single(row => row.level == level).expPoint;
        user["status"]!["rankPoint"] = rank.rangeMin;
        user["status"]!["mstRankId"] = rank.id;
        user["status"]!["money"] = 1_000_000;
        user["status"]!["crystal"] = 10_000;
    });

    /// <summary>Changes the one record of a kind that is meant, in the save file itself. Restarts the server.</summary>
    public async Task Change(string kind, Func<JObject, bool> isMeant, Action<JObject> change)
    {
        await Server.DisposeAsync();
        using (var file = new SQLiteConnection(Path.Combine(Options.DataFolder, "town.db")))
        {
            var before = file.QueryScalars<string>("SELECT body FROM record WHERE kind = ?", kind).Single(body => isMeant(JObject.Parse(body)));
            var record = JObject.Parse(before);
            change(record);
            file.Execute("UPDATE record SET body = ? WHERE kind = ? AND body = ?", record.ToString(Newtonsoft.Json.Formatting.None), kind, before);

            // Now it looks like the file of an older program, whose records had neither digest nor twin.
            file.Execute("ALTER TABLE record DROP COLUMN digest");
            File.Delete(Path.Combine(Options.DataFolder, "town.db.twin"));
        }

        Server = await GameServer.StartAsync(Options);
    }

    /// <summary>Damages a household's own record in the save file and its twin. Restarts the server.</summary>
    public async Task Lose(int household)
    {
        await Server.DisposeAsync();
        foreach (var file in new[] { "town.db", "town.db.twin" })
        {
            using var save = new SQLiteConnection(Path.Combine(Options.DataFolder, file));
            save.Execute("UPDATE record SET body = '' WHERE kind = 'user' AND household = ?", household);
        }

        Server = await GameServer.StartAsync(Options);
    }

    /// <summary>What the save file holds of a household, by kind and id. Restarts the server.</summary>
    public async Task<Dictionary<string, string>> Records(int household)
    {
        Dictionary<string, string> records;
        await Server.DisposeAsync();
        using (var file = new SQLiteConnection(Path.Combine(Options.DataFolder, "town.db")))
        {
            const string those = "FROM record WHERE household = ? ORDER BY kind, id";
            records = file.QueryScalars<string>($"SELECT kind || ' ' || id {those}", household).Zip(file.QueryScalars<string>($"SELECT body {those}", household)).ToDictionary();
        }

        Server = await GameServer.StartAsync(Options);
        return records;
    }

    public void Pass(TimeSpan span) => Time.Advance(span);

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(Options.DataFolder, recursive: true);
    }
}
