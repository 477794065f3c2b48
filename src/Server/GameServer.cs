using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Marrowby.Server;

/// <summary>
/// The game server of the environment Local. Runs inside the game's process or alone, keeps every household in one file and
/// decides everything that happens in them.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    private readonly WebApplication app;
    private readonly Database database;
    private Action rehearse = static () => { };
    private Task rehearsal = Task.CompletedTask;

    private GameServer(WebApplication app, Database database, string sharedSecret, Faults faults)
    {
        this.app = app;
        this.database = database;
        SharedSecret = sharedSecret;
        Faults = faults;
    }

    /// <summary>Where the game's requests go, without a slash at the end.</summary>
    public string Address { get; private set; } = "";

    /// <summary>The text with which clients of this server sign.</summary>
    public string SharedSecret { get; }

    /// <summary>Trouble made on purpose; can be changed while the server runs.</summary>
    public Faults Faults { get; set; }

    /// <summary>All that a signed-in player can ask, each as verb and path.</summary>
    public IReadOnlyCollection<string> Questions { get; private set; } = [];

    /// <summary>Where a save file is kept that was damaged at the start, or gave way to a newer one; null when all was well.</summary>
    public string? SetAside => database.SetAside;

    /// <summary>
    /// Starts a server; it answers when the task is done. Throws <see cref="IOException"/> with a reason for the player when
    /// the save file cannot be used or the content is missing.
    /// </summary>
    public static async Task<GameServer> StartAsync(ServerOptions options)
    {
        var clock = new Clock(options.Time);
        var content = Task.Run(() => GameContent.Read(options.ContentFolder, options.Edition));
        Database database;
        try
        {
            database = Database.Open(options.DataFolder, clock.Now, wasHere: () => Quorrel.TwinFile.Exists(SecretPath(options.DataFolder)), options.Log);
        }
        catch (Exception closed) when (closed is UnauthorizedAccessException or SQLite.SQLiteException)
        {
            throw new IOException(closed.Message, closed);
        }

        try
        {
            var app = Build(options);
            var server = new GameServer(app, database, options.SharedSecret ?? OwnSecret(options.DataFolder), options.Faults);
            server.Lay(options, clock, await content);
            await app.StartAsync();
            server.Address = app.Urls.First();
            return server;
        }
        catch (Exception fault)
        {
            database.Dispose();
            if (fault is UnauthorizedAccessException or SQLite.SQLiteException)
            {
                throw new IOException(fault.Message, fault);
            }

            throw;
        }
    }

    /// <summary>Prepares in the background for the first player, who comes soon. A request that comes meanwhile is answered after it.</summary>
    public void Rehearse() => rehearsal = Task.Run(rehearse);

    /// <summary>Finishes the requests under way and closes the save file.</summary>
    public async ValueTask DisposeAsync()
    {
        await rehearsal;
        await app.DisposeAsync();
        database.Dispose();
    }

    private static WebApplication Build(ServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddRoutingCore();

        // The caller decides when the server ends, so signals to the process are not handled here.
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = null;
            kestrel.Listen(options.Listen, options.Port);
        });
        return builder.Build();
    }

    /// <summary>A random secret that stays with the save file, so that no build carries one.</summary>
    private static string OwnSecret(string folder)
    {
        var path = SecretPath(folder);
        if (Quorrel.TwinFile.Read(path, static text => text.Trim() is { Length: 128 } kept && kept.All(char.IsAsciiHexDigitLower) ? kept : null) is { } secret)
        {
            return secret;
        }

        secret = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(64));
        Quorrel.TwinFile.Write(path, secret);
        return secret;
    }

    private static string SecretPath(string folder) => Path.Combine(folder, "secret.txt");

    private void Lay(ServerOptions options, Clock clock, GameContent content)
    {
        var signature = new Signature(SharedSecret);
        var store = new HouseholdStore(database, options.Log);
        var world = new World(content, clock, store, Founding.Find(database, clock), options);
        var settlers = new Settlers(world, options.FirstHousehold);
        var accounts = new Accounts(database, signature, clock, content.Texts) { Found = () => store.LastId() < Settlers.LastHousehold ? Found().Id : 0, IsHome = options.IsHome };
        var road = new Road(world, database, accounts, signature, options.Log);

        app.Use(async (http, next) =>
        {
            try
            {
                await next(http);
            }
            catch (Exception fault) when (!http.RequestAborted.IsCancellationRequested)
            {
                options.Log($"{http.Request.Method} {http.Request.Path}: {fault}");
                throw;
            }
        });
        if (IPAddress.IsLoopback(options.Listen))
        {
            app.Use(RefuseForeignNames);
        }

        app.UseWebSockets();
        var roomServer = new RoomServer();
        var line = new RoomLine(roomServer, road.WhoAsks);
        app.Map("/socket.io", rooms => rooms.Run(line.Serve));
        app.Use(Misbehave);
        app.UseWhen(http => ContentHost.Serves(http.Request.Path), host => ContentHost.Serve(host, options));
        app.Use((http, next) =>
        {
            // Nothing here may be kept: the fields of a GET travel in its body, where caches do not look.
            http.Response.Headers.CacheControl = "no-store";

            // Some paths have two slashes in a row. Only the signature cares.
            var path = http.Request.Path.Value!;
            http.Request.Path = path.Contains("//", StringComparison.Ordinal) ? path.Replace("//", "/") : path;
            return next(http);
        });
        app.UseRouting();

        var routes = new Routes(app, road);
        GameRequests.Map(app, routes, road, accounts, world, options.Log);
        UserRequests.Map(routes, new SaveNotice(database.Loss, content.Texts));
        new Purchases(SharedSecret).Map(routes);
        SettingRequests.Map(routes, accounts);
        EventCalendar.Map(routes);
        Balloons.Map(routes);
        GiftedChildren.Map(routes);
        News.Map(routes);
        Tutorial.Map(routes);
        LandRequests.Map(routes);
        ObstacleRequests.Map(routes);
        WeedRequests.Map(routes);
        FacilityRequests.Map(routes);
        Expansion.Map(routes);
        ConstructionSites.Map(routes);
        Exploration.Map(routes);
        Trees.Map(routes);
        SlotRequests.Map(routes);
        HarborRequests.Map(routes);
        OrderRequests.Map(routes);
        PrincessOrders.Map(routes);
        School.Map(routes);
        Nursery.Map(routes);
        Tutors.Map(routes);
        Universities.Map(routes);
        UniversityGifts.Map(routes);
        CartRequests.Map(routes);
        ShipRequests.Map(routes);
        Kiosks.Map(routes);
        Visitors.Map(routes);
        Visits.Map(routes);
        Praises.Map(routes);
        Friends.Map(routes);
        Invitations.Map(routes);
        Relatives.Map(routes);
        SocialAccounts.Map(routes, accounts);
        Rankings.Map(routes);
        BusinessRequests.Map(routes);
        AvatarRequests.Map(routes);
        Adoptions.Map(routes);
        FriendVisits.Map(routes);
        Fiances.Map(routes);
        Singles.Map(routes);
        ProposalRequests.Map(routes);
        new Meetings(roomServer, (member, player) => new PassingFamily(member, player, roomServer, road, world, options.Time, options.Log)).Map(routes);
        CostumeRequests.Map(routes);
        LayoutRequests.Map(routes);
        LoginCalendar.Map(routes);
        LoginWalk.Map(routes);
        PanelMissions.Map(routes);
        Parades.Map(routes);
        Scenarios.Map(routes);
        GaraponRequests.Map(routes);
        Roulettes.Map(routes);
        SlotMachineRequests.Map(routes);
        LuckyBags.Map(routes);
        VideoRewards.Map(routes);
        Letters.Map(routes);
        Achievements.Map(routes);
        Questions = routes.Questions;
        rehearse = new Rehearsal(road, routes, database, world, Found).Run;

        Household Found()
        {
            var next = 1 + store.LastId();
            return settlers.Found(Neighbourhood.IsNeighbour(next) ? Neighbourhood.FirstId + Neighbourhood.Count : next);
        }
    }

    private sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }

    /// <summary>
    /// A page in the player's browser can reach this server by a name of its own that leads to this machine. The game uses none.
    /// </summary>
    private static Task RefuseForeignNames(HttpContext http, RequestDelegate next)
    {
        if (http.Request.Host.Host is "localhost" || (IPAddress.TryParse(http.Request.Host.Host, out var address) && IPAddress.IsLoopback(address)))
        {
            return next(http);
        }

        http.Response.StatusCode = StatusCodes.Status421MisdirectedRequest;
        return Task.CompletedTask;
    }

    private async Task Misbehave(HttpContext http, RequestDelegate next)
    {
        var faults = Faults;
        if (faults == Faults.None)
        {
            await next(http);
            return;
        }

        // The work is done at once, as on any slow line the answer may find the player elsewhere.
        http.Response.OnStarting(() => Task.Delay(faults.Latency));
        var dropped = Random.Shared.NextDouble() < faults.Drop;
        if (dropped && Random.Shared.Next(2) == 0)
        {
            http.Abort();
            return;
        }

        if (faults.Status is { } status && !ContentHost.Serves(http.Request.Path))
        {
            http.Response.StatusCode = status;
            await http.Response.Body.WriteAsync(Json.Write(new { message = "This is a trial.", trace = "" }));
            return;
        }

        if (dropped)
        {
            // The work is done, but the client doesn't learn of it.
            http.Response.Body = Stream.Null;
            await next(http);
            http.Abort();
            return;
        }

        await next(http);
    }
}
