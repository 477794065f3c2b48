using System.Text.Json.Nodes;
using Marrowby.Server;

namespace Marrowby.Tests;

/// <summary>
/// The whole game without a window, from its title on, on simulated time and with its real server. It runs as many frames a
/// second as a screen does, because cameras, people and windows may behave otherwise between fewer.
/// </summary>
public abstract class FlowTest : IDisposable
{
    /// <summary>
    /// Folder for the pictures that tests take with <see cref="Look"/>, from the environment variable PICTURES. Null: no
    /// pictures.
    /// </summary>
    protected static readonly string? Pictures = Environment.GetEnvironmentVariable("PICTURES");

    /// <summary>
    /// Speed of a test that plays in a window, from the environment variable WATCH. 2 is twice as fast as a player; 0 shows no
    /// window.
    /// </summary>
    private static readonly double WatchedSpeed =
        double.TryParse(Environment.GetEnvironmentVariable("WATCH"), System.Globalization.CultureInfo.InvariantCulture, out var speed) ? speed : 0;

    private readonly string folder = Directory.CreateTempSubdirectory("marrowby").FullName;
    private GameServer? town;

    protected FlowTest()
    {
        Unfinished.End();

        // Every run starts at one moment with one seed, so that it plays out in one way.
        Dice.Seed(1);
        Brackwood.IListExtension.Chance = new Random(1);
        var noon = new SettableClock(new DateTimeOffset(2026, 12, 26, 12, 0, 0, TimeSpan.Zero));
        Host = new HeadlessHost(new HostOptions { Title = GetType().Name, Draws = Pictures is not null || WatchedSpeed > 0, WatchedSpeed = WatchedSpeed, Time = noon })
        {
            IsWatched = WatchedSpeed > 0,
        };
        Line = new BadLine();
        Unfinished.Begin(Close);
        Player = new Driver(Host);
        DataPath.Use(folder);
        IODispatcher.Reset(); // The last test may have ended while a file was being written.
        Deployment.Current = new Deployment();
        AppConfig.ResetEnvironment();
        Log.Written += Listen;
        CopyContent();
    }

    protected HeadlessHost Host { get; }

    protected Driver Player { get; }

    protected GameServer Town => town!;

    /// <summary>The line to the server. It is good until a test spoils it.</summary>
    protected BadLine Line { get; }

    private string SaveFolder => Path.Combine(folder, "server");

    /// <summary>Folder of the tables that the server reads, with the town that it gives to a new player.</summary>
    protected string ServerContent => Path.Combine(folder, "content");

    protected FirstHousehold FirstHousehold { get; set; } = FirstHousehold.Sample;

    /// <summary>Whether the player comes back to the <see cref="OldTown"/> instead of beginning a new one.</summary>
    protected bool IsOld { get; set; }

    /// <summary>The day of the calendar of events on which the player comes.</summary>
    protected int CalendarDay { get; set; }

    /// <summary>Whether the store sells crystals. Otherwise it takes no money and gives a small allowance.</summary>
    protected bool SellsCrystals { get; set; } = true;

    /// <summary>Whether the introduction to the sea trade is still to come. Otherwise the game takes it as seen.</summary>
    protected bool IsNewToTrade { get; set; }

    /// <summary>Whether new weeds sprout. Off by default, because a new weed may take the tap that was meant for a house.</summary>
    protected bool WeedsSprout { get; set; }

    /// <summary>Events that aren't held, because knight and maid would hold up every test that plays on another day than the first.</summary>
    protected List<string> PausedEvents { get; } = ["gifted", "loginBonus", "specialLoginBonus"];

    /// <summary>Errors that the game has logged. A test that expects none asserts that the list is empty.</summary>
    protected List<string> Complaints { get; } = [];

    /// <summary>What the server has refused, and why.</summary>
    protected System.Collections.Concurrent.ConcurrentQueue<string> Refusals { get; } = [];

    /// <summary>From now on the player looks elsewhere. The list takes what the desktop announces meanwhile.</summary>
    protected static List<string> HearNotices()
    {
        var notices = new List<string>();
        Platform.Notifications = new DesktopNotifications((_, text) => notices.Add(text));
        Platform.Notifications.SetFocus(false);
        return notices;
    }

    /// <summary>
    /// Whether the test ends by comparing the client's figures with the server's. False if the test changes them at one end only.
    /// </summary>
    protected bool ComparesBooks { get; set; } = true;

    public virtual void Dispose()
    {
        Line.End();
        try
        {
            LookForLeftovers();
            CompareBooks();
        }
        finally
        {
            Unfinished.End();
        }

        GC.SuppressFinalize(this);
    }

    /// <summary>Checks that no window has left anything behind in the town.</summary>
    private void LookForLeftovers()
    {
        if (town is not null && IngameController.Instance is { Loaded: true } && !ErrorHandler.Showing)
        {
            Host.RunUntil(static () => Leftovers.Find() is null, 4);
            Assert.Null(Leftovers.Find());
        }
    }

    /// <summary>
    /// Checks that the client has counted as the server did, because otherwise the player would see figures change with the next
    /// load. Skipped if the test ends outside of the player's own town, or in a window.
    /// </summary>
    private void CompareBooks()
    {
        if (!ComparesBooks || town is null || !SceneContext.IsHome || IngameController.Instance is not { Loaded: true } || !IngameController.IsNormalState)
        {
            return;
        }

        Host.RunUntil(static () => !ServerApi.HasUnansweredWrites && SlotRequestQueue.RequestCount == 0);
        Dictionary<string, string>? kept = null;
        Api.ModernizeApi.Load().Done(answer => kept = Books.Of(new UserModel(answer, Game.Mst)));
        if (Host.RunUntil(() => kept is not null))
        {
            // The server counts work that is about to end; the client counts it when its people are home.
            var differences = "";
            Host.RunUntil(() => (differences = string.Join('\n', Books.Compare(kept!, Books.Of(Game.User)))).Length == 0);
            Assert.True(differences.Length == 0, differences);
        }
    }

    private void Close()
    {
        Log.Written -= Listen;
        Line.Dispose();
        ServerApi.Clear();
        HTTPConnectionPool.ClearConnections();
        AssetPool.Cleanup();
        AssetPool.UnloadUntouchedAssets();
        Host.Dispose();
        if (Pictures is not null)
        {
            Resources.Clear(); // The next test draws with a driver of its own, which has none of the textures that this one was given.
        }

        LocalDataBase.DataService.ClearDBFile();
        Preferences.DeleteAll();
        SceneContext.Reset();
        Platform.Store = null;
        ErrorHandler.Showing = false;
        Task.Run(async () => await (town?.DisposeAsync() ?? default)).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Opens the game as the program does.</summary>
    protected void Open()
    {
        // In its own context the test runner would wait for all tasks of the game, and a game never comes to rest.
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

        if (IsOld)
        {
            // In a task, because this thread waits and so can't go on with anything.
            Tests.Town.CopyFiles(Task.Run(static () => OldTown.Save).GetAwaiter().GetResult(), SaveFolder);
        }

        GameStart.Run(() => Task.Run(StartTown));
    }

    private async Task StartTown()
    {
        town = await GameServer.StartAsync(new ServerOptions
        {
            DataFolder = SaveFolder,
            IsHome = IsOld,
            ContentFolder = ServerContent,
            Time = Host.Time,
            Dice = new Random(1),
            FirstHousehold = FirstHousehold,
            CalendarDay = CalendarDay,
            PausedEvents = PausedEvents,
            SellsCrystals = SellsCrystals,
            Log = line =>
            {
                Refusals.Enqueue(line);
                Console.Error.WriteLine(line);
            },
        });
        Deployment.Current.UseLocalServer(town.Address, town.SharedSecret);
        LocalShelf.Open(town.SharedSecret, givesAllowance: !SellsCrystals);
    }

    /// <summary>Locks the save file, as a second game on the same folder would. Dispose the result to unlock it.</summary>
    protected IDisposable HoldTown()
    {
        var save = new SQLite.SQLiteConnection(Path.Combine(Directory.CreateDirectory(SaveFolder).FullName, "town.db"));
        save.Execute("BEGIN EXCLUSIVE");
        return save;
    }

    /// <summary>Changes the sample town that the server gives to the player. Call it before the player enters.</summary>
    protected void ChangeTown(Action<JsonNode> change) => ChangeTowns(towns => change(towns["established"]!));

    private void ChangeTowns(Action<JsonNode> change)
    {
        var plans = Path.Combine(ServerContent, BuiltContent.Edition, "new-town.json");
        var towns = JsonNode.Parse(File.ReadAllText(plans))!;
        change(towns);
        File.WriteAllText(plans, towns.ToJsonString());
    }

    /// <summary>A tree that the player may fell in a friend's town.</summary>
    protected (int Friend, int Tree) FindWitheredTree()
    {
        (int, int)? found = null;
        FriendModel.RealUsers(1, [], "rank", true, "").Done(Search);
        FriendModel.GameUsers(1, [], "rank", true, "").Done(Search);
        Player.WaitUntil(() => found is not null, "A withered tree", 60);
        return found!.Value;

        void Search(FriendPagerModel friends) => friends.Entries.ForEach(friend =>
            Api.NeighborApi.Visit(friend.User.Id, SceneContext.Type.Guest, concurrent: false).Done(town =>
            {
                if (town.user.facilities.Find(static facility => facility.IsWithered) is { id: { } tree })
                {
                    found ??= (friend.User.Id, tree);
                }
            }));
    }

    /// <summary>Copies the tables, so that the test can change them, and links to everything else.</summary>
    private void CopyContent()
    {
        var tables = Directory.CreateDirectory(Path.Combine(ServerContent, BuiltContent.Edition)).FullName;
        var shared = Directory.GetDirectories(Path.Combine(BuiltContent.Whole, BuiltContent.Edition)).Append(Path.Combine(BuiltContent.Whole, "assetbundles"));
        foreach (var original in shared)
        {
            Directory.CreateSymbolicLink(Path.Combine(ServerContent, Path.GetRelativePath(BuiltContent.Whole, original)), Path.GetFullPath(original));
        }

        foreach (var file in Directory.GetFiles(Path.Combine(BuiltContent.Whole, BuiltContent.Edition)))
        {
            File.Copy(file, Path.Combine(tables, Path.GetFileName(file)));
        }
    }

    /// <summary>Takes all work from the avatars; a change for <see cref="ChangeTown"/>.</summary>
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

    /// <summary>Opens the game and waits in the town until the player is free.</summary>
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

    /// <summary>The player closes the laptop with the game open. The window tells of the pause only after the computer has woken up.</summary>
    protected void SleepFor(TimeSpan span)
    {
        Host.Skip(span);
        EngineLoop.SetPaused(true);
        EngineLoop.SetPaused(false);
    }

    /// <summary>
    /// Saves a picture of the screen if <see cref="Pictures"/> are wanted, after some seconds in which the screen comes to rest.
    /// </summary>
    protected void Look(string name, double afterSeconds = 0.6)
    {
        if (Pictures is not null)
        {
            Host.RunFor(afterSeconds);
            Player.Save(Path.Combine(Pictures, name + ".png"));
        }
    }

    /// <summary>Closes the gift and the news with which the first visit of a day begins, if one of them is shown.</summary>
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
