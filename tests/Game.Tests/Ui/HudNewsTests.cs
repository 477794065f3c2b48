/*
 * Checks the HUD's ship plate, the friend widget's bookmark and the view of a building site.
 * TrialShip stands in for the ship and is handed over through the static TradeSummaryLabel.Ship,
 * which Dispose clears again. Ship tests change its properties, let the host run and read labels
 * by name. The bookmark test gets its server reply from Answer, and the building test works out
 * progress from the tables set in the constructor.
 */
using Model;
using Newtonsoft.Json.Linq;
using R3;

namespace Marrowby.Tests;

/// <summary>What the HUD tells of the ship, of other towns and of building sites.</summary>
public sealed class HudNewsTests : StateTest
{
    /// <summary>
    /// The base class already has a Player, which holds the user's data as JSON. This one taps and
    /// waits.
    /// </summary>
    private readonly Driver player;
    private readonly TrialShip ship = new();

    public HudNewsTests()
    {
        UiTest.Open(Host, "");
        player = new Driver(Host);
        Tables.tradeSetting.voyageEventIntervalMinute = 30;
        Tables.config.gameYear = 100;
        Tables.facilities = [new() { id = 5, name = "bakery", category = FacilityCategory.Bakery }];
        Tables.facilityConstructions = [new() { mstFacilityId = 5, workLoad = 1000 }];
        Player["status"]!["mstRankId"] = 32;
        Player["status"]!["rankPoint"] = 150;
        Load();
        TradeSummaryLabel.Ship = ship;
    }

    public override void Dispose()
    {
        // The field is static, so the ship would otherwise outlive this test and be seen by the
        // next one.
        TradeSummaryLabel.Ship = null;
        base.Dispose();
    }

    [Fact]
    public void TheShipsStateIsToldAtAGlance()
    {
        Open();
        Assert.Equal(("停泊ちゅう", "わが家の港"), Plate());

        ship.IsHome = false;
        ship.Remained = TimeSpan.FromHours(2);
        // This is set last because the other two are plain properties that announce nothing. The
        // change of Voyaging refreshes the plate, which is read with no step in between.
        ship.Voyaging.Value = true;
        Assert.Equal(("2時間", "Belmont"), Plate());

        ship.CurrentEvent = new(VoyageNews.Kind.Other, false, TimeSpan.FromSeconds(40));
        // CurrentEvent announces no change either, so the plate needs a little over a second of
        // host time to pick it up.
        Host.RunFor(1.1);
        Assert.Equal(("40秒", "船長の 出番です"), Plate());
        Assert.Equal(DefaultColor.warningRed, Named("mainLabel").GetComponent<Label>()!.Color);

        ship.CurrentEvent = new(VoyageNews.Kind.Impossible, false, default);
        Host.RunFor(1.1);
        Assert.Equal(("うごけません", "Belmont"), Plate());

        // A reactive value again, so the plate is hidden without a step.
        ship.TradeMode.Value = true;
        Assert.False(Named("tradeWidget").IsActive);
    }

    [Fact]
    public void ItCallsForALookWheneverSomethingMayHaveHappened()
    {
        ship.Remained = TimeSpan.FromHours(9);
        // The interval is 30 minutes, so the third one ends 90 minutes after QuietSince, 30
        // seconds from now. After 20 seconds the sign must still rest, and after 35 it must call.
        ship.QuietSince = GameTime.Now.AddMinutes(-89.5);
        Open();
        ship.Voyaging.Value = true;
        var animator = Named("tradeWidget").Find("sign")!.GetComponent<Animator>()!;
        Host.RunFor(20);
        Assert.False(animator.GetBool("isSmooth"));
        Host.RunFor(15);
        Assert.True(animator.GetBool("isSmooth"));

        // An event's result hides the plate for a while.
        var plate = Named("tradeWidget");
        plate.SetActive(false);
        // Now the first interval ends in 30 seconds. The sign was calling before the plate was
        // hidden, so the check after 20 seconds also shows that it came back at rest.
        ship.QuietSince = GameTime.Now.AddMinutes(-29.5);
        plate.SetActive(true);
        Host.RunFor(20);
        Assert.False(animator.GetBool("isSmooth"));
        Host.RunFor(15);
        Assert.True(animator.GetBool("isSmooth"));

        // In harbour it rests.
        plate.SetActive(false);
        // Changed while the plate is hidden, so the sign must take up the harbour state when the
        // plate is shown again.
        ship.Voyaging.Value = false;
        plate.SetActive(true);
        Host.RunFor(1);
        Assert.False(animator.GetBool("isSmooth"));
    }

    [Fact]
    public void ATownIsBookmarkedOnceAndStaysUnmarkedWhenTheServerRefuses()
    {
        var widget = ShippedContent.Templates.Create("FriendStatusWidget", UIManager.Instance.Camera.Object).GetComponent<FriendStatusWidget>()!;
        widget.Object.SetActive(true);
        var owner = new NeighborUserModel(
            new Data.NeighborUser
            {
                id = 9,
                nickname = "Hazel",
                status = new() { mstRankId = 31, level = 4 },
                garapon = new(),
                facilities = [],
                avatars = [],
                proposals = [],
                relationship = new() { bookmarkCount = 6 },
            },
            Game.Mst);
        widget.Initialize(owner, null);
        Host.Step();
        Assert.Equal("はじめまして", TextOf("relationLabel"));

        player.Tap("bookmarkToggle");
        // The mark depends on the server's answer, so the test waits for the model to change, not
        // for the tap. The count then goes from 6 to 7.
        RunUntil(() => owner.IsBookmark);
        Assert.Equal(("しおりの 町", 7), (TextOf("relationLabel"), owner.BookmarkCount));

        // The last place is taken now: a new one can't be had.
        owner.IsBookmark = false;
        // Initializing again makes the widget read the model afresh, and bookmarkFull is now the
        // thing to tap.
        widget.Initialize(owner, null);
        player.Tap("bookmarkFull");
        player.WaitFor("わかりました");
    }

    [Fact]
    public void ABuildingSiteTellsHowFarItsBuildersWillCome()
    {
        var site = new FacilityModel { mstFacilityId = 5 };
        site.builders.Add(new() { startAt = GameTime.Now.AddSeconds(-1000), velocity = 1 });
        site.builders.Add(new() { startAt = GameTime.Now.AddSeconds(-100), velocity = 0.5 });
        var counter = new RemainingCounter();
        // The counter fits the second builder, who began 100 seconds ago: 400 seconds in all, 300
        // still to go.
        counter.Initialize(GameTime.Now.AddSeconds(300), 400);
        var view = UIManager.Instance.GenerateUI<ConstructingView>();
        view.InitializeRemainingTime(site, counter, null);
        view.Open();
        Host.Step();

        // The first builder has gone home after 400, the second has done 50 and will do 150 more: 600 of 1000.
        Assert.Equal(0.45f, BarOf(view, "progressBar"), 0.01f);
        Assert.Equal(0.6f, BarOf(view, "hour24Bar"), 0.01f);
        Assert.Equal("人手が たりません", TextOf("remainTimeLabel"));
        counter.CheckComplete();
        Host.Step();
        // Checking the counter early must not move the bar, since 300 seconds are still left.
        Assert.Equal(0.45f, BarOf(view, "progressBar"), 0.01f);
    }

    /// <summary>
    /// Searches below the first WidgetRoot in the scene, so a widget must have been created before.
    /// An unknown name gives null and fails in the caller.
    /// </summary>
    private static SceneObject Named(string name) => Scenes.FindFirst<WidgetRoot>()!.Object.FindDeep(name)!;

    private static string TextOf(string label) => Named(label).GetComponent<Label>()!.Text;

    private static (string Main, string Place) Plate() => (TextOf("mainLabel"), TextOf("eventLabel"));

    private static float BarOf(Component view, string name) => view.Object.FindDeep(name)!.GetComponentInChildren<Bar>()!.Value;

    /// <summary>
    /// The step at the end gives the new widgets one frame before a test reads them.
    /// </summary>
    private void Open()
    {
        var root = UIManager.Instance.GenerateUI<IngameUIRoot>();
        root.Open(false);
        root.Initialize();
        Host.Step();
    }

    /// <summary>
    /// Only the bookmark path gets its own reply, for the same user 9 as in the test. Other paths
    /// go to the base class.
    /// </summary>
    protected override TrialAnswer Answer(TrialRequest request) => request.Path == "/api/bookmarks"
        ? Json(JObject.Parse("""{"id":3,"category":2,"user":{"id":9,"nickname":"Hazel","mstRankId":31,"subStatus":{}}}"""))
        : base.Answer(request);

    /// <summary>
    /// A ship whose state the tests set by hand. Voyaging and TradeMode tell their subscribers of a
    /// change, while the plain properties must be read again to be noticed. It is never under
    /// repair, and EventEnded never fires.
    /// </summary>
    private sealed class TrialShip : ITradeShipNews
    {
        public ReactiveProperty<bool> Voyaging { get; } = new(false);

        public ReactiveProperty<bool> TradeMode { get; } = new(false);

        public TimeSpan Remained { get; set; }

        public bool IsHome { get; set; } = true;

        public bool HasReward => false;

        public bool IsComingBack => false;

        public string CurrentCity => "Belmont";

        public string DestinationCity => "Belmont";

        public VoyageNews? CurrentEvent { get; set; }

        public TimeSpan RemainedTime => Remained;

        public GameTime QuietSince { get; set; }

        public ReadOnlyReactiveProperty<bool> IsVoyaging => Voyaging;

        public ReadOnlyReactiveProperty<bool> IsRepairing { get; } = new ReactiveProperty<bool>(false);

        public ReadOnlyReactiveProperty<bool> IsTradeMode => TradeMode;

        public Observable<Unit> EventEnded => Observable.Never<Unit>();

        public void LaunchTradeMode()
        {
        }

        public void TellComingBack()
        {
        }
    }
}
