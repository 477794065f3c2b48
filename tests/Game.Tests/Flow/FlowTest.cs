using System.Text.Json.Nodes;
using Marrowby.Server;
using Microsoft.Extensions.Time.Testing;

namespace Marrowby.Tests;

/// <summary>The whole game without a window, from its title on, on simulated time and with its real server.</summary>
public abstract class FlowTest : IDisposable
{
    /// <summary>With PICTURES=folder the tests draw, and keep what they <see cref="Look"/> at.</summary>
    protected static readonly string? Pictures = Environment.GetEnvironmentVariable("PICTURES");

    /// <summary>With WATCH=2 a test plays in a window, twice as fast as a player would. 0: it isn't shown.</summary>
    private static readonly double WatchedSpeed =
        double.TryParse(Environment.GetEnvironmentVariable("WATCH"), System.Globalization.CultureInfo.InvariantCulture, out var speed) ? speed : 0;

    private readonly string folder = Directory.CreateTempSubdirectory("marrowby").FullName;
    private GameServer? town;

    protected FlowTest()
    {
        // Every run is the same game: the same noon, the same luck.
        Dice.Seed(1);
        Brackwood.IListExtension.Chance = new Random(1);
        var noon = new FakeTimeProvider(new DateTimeOffset(2026, 12, 26, 12, 0, 0, TimeSpan.Zero));
        Host = new HeadlessHost(new HostOptions { Title = GetType().Name, Draws = Pictures is not null || WatchedSpeed > 0, WatchedSpeed = WatchedSpeed, Time = noon })
        {
            IsWatched = WatchedSpeed > 0,
            HighestFrameRate = WatchedSpeed > 0 ? 60 : 20,
        };
        Player = new Driver(Host);
        DataPath.Use(folder);
        Deployment.Current = new Deployment();
        AppConfig.ResetEnvironment();
        Log.Written += Listen;
        CopyContent();
    }

    protected HeadlessHost Host { get; }

    protected Driver Player { get; }

    protected GameServer Town => town!;

    /// <summary>What the server knows about the world, and the town that it gives to the player.</summary>
    protected string ServerContent => Path.Combine(folder, "content");

    protected FirstHousehold FirstHousehold { get; set; } = FirstHousehold.Sample;

    /// <summary>The day of the calendar of events on which the player comes.</summary>
    protected int CalendarDay { get; set; }

    /// <summary>Without it there is only the small allowance of a store that takes no money.</summary>
    protected bool SellsCrystals { get; set; } = true;

    /// <summary>Unless he is, a player of high rank is spared the introduction to the sea trade.</summary>
    protected bool IsNewToTrade { get; set; }

    /// <summary>Unless they do, there are only the weeds that stand already: a new one may take the tap that was meant for a house.</summary>
    protected bool WeedsSprout { get; set; }

    /// <summary>Events that aren't held. Knight and maid would hold up every test that plays on another day than the first.</summary>
    protected List<string> PausedEvents { get; } = ["gifted", "loginBonus", "specialLoginBonus"];

    /// <summary>What the game found wrong with itself. A test that expects nothing leaves it empty.</summary>
    protected List<string> Complaints { get; } = [];

    /// <summary>False for a test that has changed the player's figures at one end by hand.</summary>
    protected bool ComparesBooks { get; set; } = true;

    public virtual void Dispose()
    {
        try
        {
            CompareBooks();
        }
        finally
        {
            Close();
        }
    }

    /// <summary>
    /// Whatever a test has done, the client must have counted as the server did: a difference shows the player figures that change
    /// with the next load. A test that ends outside of the player's own town, or in a window, isn't asked.
    /// </summary>
    private void CompareBooks()
    {
        if (!ComparesBooks || town is null || !SceneContext.IsHome || IngameController.Instance is not { Loaded: true } || !IngameController.IsNormalState)
        {
            return;
        }

        Host.RunUntil(static () => !ServerApi.HasUnansweredWrites && SlotRequestQueue.RequestCount == 0);
        Dictionary<string, string>? kept = null;
        var counted = Books.Of(Game.User);
        Api.ModernizeApi.Load().Done(answer => kept = Books.Of(new UserModel(answer, Game.Mst)));
        if (Host.RunUntil(() => kept is not null))
        {
            Assert.Empty(Books.Compare(kept!, counted));
        }
    }

    private void Close()
    {
        Log.Written -= Listen;
        ServerApi.Clear();
        HTTPConnectionPool.ClearConnections();
        AssetPool.Cleanup();
        AssetPool.UnloadUntouchedAssets();
        Host.Dispose();
        LocalDataBase.DataService.ClearDBFile();
        Preferences.DeleteAll();
        SceneContext.Reset();
        Platform.Store = null;
        ErrorHandler.Showing = false;
        Task.Run(async () => await (town?.DisposeAsync() ?? default)).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Opens the game as the program does.</summary>
    protected void Open()
    {
        // The runner would wait for all that goes on in the game, and a game never comes to rest.
        SynchronizationContext.SetSynchronizationContext(new MainThread());
        GameStart.Read(Path.Combine(BuiltContent.Whole, "resources"));
        if (!IsNewToTrade)
        {
            Preferences.SetInt(TradeShipTutorialStatus.ShownTutorialKeyOf(1), 1);
        }

        if (!WeedsSprout)
        {
            ChangeTowns(static towns =>
            {
                foreach (var town in (ReadOnlySpan<string>)["brandNew", "established"])
                {
                    towns[town]!["weeds"]!.AsArray().RemoveAll(static weed => weed!["posU"] is null);
                }
            });
        }

        GameStart.Run(() => Task.Run(StartTown));
    }

    private async Task StartTown()
    {
        town = await GameServer.StartAsync(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "server"),
            ContentFolder = ServerContent,
            Time = Host.Time,
            Dice = new Random(1),
            FirstHousehold = FirstHousehold,
            CalendarDay = CalendarDay,
            PausedEvents = PausedEvents,
            SellsCrystals = SellsCrystals,
        });
        Deployment.Current.UseLocalServer(town.Address, town.SharedSecret);
        LocalShelf.Open(town.SharedSecret, givesAllowance: !SellsCrystals);
    }

    /// <summary>Keeps the save file as a second game does that runs on the same folder.</summary>
    protected IDisposable HoldTown()
    {
        var save = new SQLite.SQLiteConnection(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "server")).FullName, "town.db"));
        save.Execute("BEGIN EXCLUSIVE");
        return save;
    }

    /// <summary>Lets the player find another sample town than the one that the content describes. Call it before he enters.</summary>
    protected void ChangeTown(Action<JsonNode> change) => ChangeTowns(towns => change(towns["established"]!));

    private void ChangeTowns(Action<JsonNode> change)
    {
        var plans = Path.Combine(ServerContent, "ja", "new-town.json");
        var towns = JsonNode.Parse(File.ReadAllText(plans))!;
        change(towns);
        File.WriteAllText(plans, towns.ToJsonString());
    }

    /// <summary>The tables are the test's own, to change as it likes; everything else is shared.</summary>
    private void CopyContent()
    {
        var tables = Directory.CreateDirectory(Path.Combine(ServerContent, "ja")).FullName;
        var shared = Directory.GetDirectories(Path.Combine(BuiltContent.Whole, "ja")).Append(Path.Combine(BuiltContent.Whole, "assetbundles"));
        foreach (var original in shared)
        {
            Directory.CreateSymbolicLink(Path.Combine(ServerContent, Path.GetRelativePath(BuiltContent.Whole, original)), Path.GetFullPath(original));
        }

        foreach (var file in Directory.GetFiles(Path.Combine(BuiltContent.Whole, "ja")))
        {
            File.Copy(file, Path.Combine(tables, Path.GetFileName(file)));
        }
    }

    /// <summary>A change for <see cref="ChangeTown"/>: nobody has work in hand.</summary>
    protected static void FreeEverybody(JsonNode town)
    {
        foreach (var facility in town["facilities"]!.AsArray().Select(static one => one!.AsObject()))
        {
            foreach (var work in new[] { "slots", "builders", "explorers" }.Where(facility.ContainsKey))
            {
                facility[work]!.AsArray().RemoveAll(static share => share!["avatarId"] is not null);
            }

            facility.Remove("assignedAvatarId");
        }
    }

    /// <summary>From the title into the town, up to the moment when the player is free.</summary>
    protected void Enter()
    {
        Open();
        Player.Tap("startButton");
        WaitForTown();
    }

    protected void WaitForTown() => Player.WaitUntil(
        () =>
        {
            TakeGift();
            return IngameController.Instance?.Loaded == true && IngameController.IsNormalState;
        },
        "Freedom in the town",
        60);

    /// <summary>Keeps a picture of the screen once it has come to rest, if pictures are asked for.</summary>
    protected void Look(string name, double afterSeconds = 0.6)
    {
        if (Pictures is not null)
        {
            Host.RunFor(afterSeconds);
            Player.Save(Path.Combine(Pictures, name + ".png"));
        }
    }

    /// <summary>The first visit of a day begins with a gift, and with news if there are any.</summary>
    protected static void TakeGift()
    {
        if (UIManager.Exist && UIManager.Instance is { IsLocked: false } screens
            && screens.RootNavigationController.TopUI is { IsAnimating: false } top and (CalendarWindow or CalendarCutinWindow or SaleAnnouncementWindow or AnnouncementWindow))
        {
            top.Close(false);
        }
    }

    private void Listen(LogEntry entry)
    {
        if (entry.Kind is LogKind.Error or LogKind.Exception)
        {
            Complaints.Add(entry.Text + "\n" + entry.Trace);
        }
    }
}
