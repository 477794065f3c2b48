/*
 * Checks the rewarded video, the wall of offers, pages shipped with the program and the reports to
 * the analytics and attribution services. Watch leads from the mushroom in the town to a running
 * video, and the tests go on from there. Where calls to the outside matter, a Witness takes the
 * place of the services in Platform and writes down what it is told. Those places are static, so
 * the former services are kept before each test and put back in Dispose.
 */
using System.Drawing;
using System.Numerics;

namespace Marrowby.Tests;

public sealed class AdTests : FairTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so these three hold what was there before the
    /// test's body replaced anything.
    /// </summary>
    private readonly IAnalytics analytics = Platform.Analytics;
    private readonly IAttribution attribution = Platform.Attribution;
    private readonly IBrowser browser = Platform.Browser;

    public override void Dispose()
    {
        (Platform.Analytics, Platform.Attribution, Platform.Browser) = (analytics, attribution, browser);
        base.Dispose();
    }

    /// <summary>
    /// Goes through one day in order: a video closed early earns nothing, the next is watched to
    /// its end, and its reward outlasts a reload. Once that is fetched the mushroom is inactive
    /// even after the next look, until a day has been skipped.
    /// </summary>
    [Fact]
    public void AVideoPaysOnceADayAndOnlyWhenWatchedToItsEnd()
    {
        Enter();
        Watch();
        Player.Tap("closeButton");
        Player.WaitFor(Localization.Get("VideoRewardEvent.CanNotShow"));
        Host.RunFor(0.5);
        Player.Tap("okButton");
        Assert.False(Game.User.VideoReward!.IsCompleted);

        Watch();
        Look("video-1", 1.5);
        Look("video-2", 2.5);
        Look("video-3", 1.8);
        // Completion alone isn't enough: the flow that shows the video must have ended too before
        // the town's panel can be checked.
        Player.WaitUntil(static () => Game.User.VideoReward!.IsCompleted && !SequenceVideoReward.InFlow, "The town's return");
        Assert.True(IngameController.IngamePanel!.IsOpen);
        Look("video-reward");

        // The reward waits.
        Reload();
        var mushroom = Approach<VideoRewardMushroom>();
        Touch(mushroom.Object.GetComponentInChildren<FacilityProduct>()!);
        Player.WaitUntil(static () => Game.User.VideoReward!.IsReceived, "The reward");
        AssertServerAgrees();
        Assert.False(Approach<VideoRewardMushroom>().Active);

        Host.Skip(TimeSpan.FromDays(1));
        Reload();
        mushroom = Approach<VideoRewardMushroom>();
        Player.WaitUntil(() => mushroom.Active, "The next day's mushroom");
    }

    /// <summary>
    /// The reward belongs to yesterday's video. Fetching it must leave IsCompleted false and the
    /// mushroom active, or the player would lose the new day's video.
    /// </summary>
    [Fact]
    public void ARewardThatIsFetchedADayLaterLeavesThatDayItsOwnVideo()
    {
        Enter();
        Watch();
        Player.WaitUntil(static () => Game.User.VideoReward!.IsCompleted && !SequenceVideoReward.InFlow, "The town's return");
        Host.Skip(TimeSpan.FromDays(1));
        Reload();
        var mushroom = Approach<VideoRewardMushroom>();
        Touch(mushroom.Object.GetComponentInChildren<FacilityProduct>()!);
        Player.WaitUntil(() => Game.User.VideoReward is { IsCompleted: false } && mushroom.Active, "The new day's mushroom");
    }

    [Fact]
    public void TheWallIsEmptyWithoutAServiceAndNamesThePlayerToOne()
    {
        var witness = new Witness();
        Platform.Browser = witness;
        Enter();
        FeatureScreens.Present("WallAdsWindow");
        Player.WaitFor(Localization.Get("WallAdsView.Empty"));
        Await<WallAdsWindow>();
        Look("wall");
        Player.Press(Key.Escape);
        Player.WaitForEnd("webViewRect");
        Assert.Empty(witness.Heard);
        if (BuiltContent.Edition != "ja")
        {
            // No other edition has such a service.
            return;
        }

        // With an address and a key set, the same window must open a page. Its address carries the
        // player's code and 40 lower-case hex digits.
        Deployment.Current = new Deployment { Servers = Deployment.Current.Servers, OfferWallUrl = "https://wall.example/", OfferWallKey = "0123456789abcdef" };
        FeatureScreens.Present("WallAdsWindow");
        Player.WaitUntil(() => witness.Heard.Count > 0, "The page");
        Assert.Matches($@"^https://wall\.example/\?user_id={Game.User.UserCode}&crypt=[0-9a-f]{{40}}$", Assert.Single(witness.Heard));
        Player.Tap("urlButton");
        Player.WaitFor(witness.Heard[0]);
        Look("wall-address");
        // The corners span 10 to 310 across and 20 to 520 upwards on a screen of 320 by 568. That
        // leaves 10 at either side, 568 - 520 = 48 for the second figure and 20 for the fourth.
        Assert.Equal((10, 48, 10, 20), WebViewHandler.Margins([new(10, 20, 0), new(10, 520, 0), new(310, 520, 0), new Vector3(310, 20, 0)], new Size(320, 568)));
    }

    [Fact]
    public void APageThatShipsWithTheProgramIsOpenedFromThePlayersFolder()
    {
        var witness = new Witness();
        Platform.Browser = witness;
        string[] names = ["trial wall.html", "trial wall.jpg"];
        Array.ForEach(names, static name => File.WriteAllText(Path.Join(Folders.Shipped, name), name));
        var page = WebViewHandler.GenerateTo(new SceneObject("wall"));
        page.IsVisible = true;
        // Only the last may reach the browser: the first doesn't exist, the second leads out of
        // the folder and the third is a picture, not a page.
        foreach (var url in new[] { "missing.html", "../trial wall.html", "trial wall.jpg", "trial wall.html?user_id=a" })
        {
            page.LoadURL(url);
        }

        // Deleted before the checks, so that the files read below must be the copies in the
        // player's folder. The picture has to be there as well as the page.
        Array.ForEach(names, static name => File.Delete(Path.Join(Folders.Shipped, name)));
        Assert.Matches(@"^file:///.*/trial%20wall\.html\?user_id=a$", Assert.Single(witness.Heard));
        Assert.All(names, static name => Assert.Equal(name, File.ReadAllText(Path.Join(DataPath.InternalFilesPath, name))));
        // The same file address is refused by Open and accepted by OpenOwnPage, so a caller has to
        // say that the page is the program's own.
        Assert.False(new SystemBrowser().Open(witness.Heard[0]));
        Assert.True(new SystemBrowser().OpenOwnPage(witness.Heard[0]));
    }

    /// <summary>
    /// One Witness stands in for both services, so that a single list shows the order between them.
    /// The tokens are set before Enter, since entering already sends the login.
    /// </summary>
    [Fact]
    public void OnlyMilestonesAreReported()
    {
        var witness = new Witness();
        (Platform.Analytics, Platform.Attribution) = (witness, witness);
        Deployment.Current = new Deployment
        {
            AttributionTest = new() { applicationToken = "app", token = new() { login = "in", arrivalLevelTargets = { [10] = "ten" } } },
        };
        Enter();
        Assert.Equal(["start", "login login", "start app", "in"], witness.Heard);

        witness.Heard.Clear();
        // Level 9 must leave no trace. Level 10 is told to both, to attribution as "ten", the
        // token set for it above.
        foreach (var level in new[] { 9, 10 })
        {
            AnalyticsHelper.TrackEventArrivalLevel(level);
            AttributionHelper.AppEventArrivalLevel(level);
        }

        AnalyticsHelper.TrackEventArrivalRank(6);
        AnalyticsHelper.TrackEventArrivalRank(7);
        // The service is running already, so a second call must not add another "start app".
        AttributionHelper.Initialize();
        Assert.Equal(["arrival_level 10", "ten", "arrival_rank 6"], witness.Heard);
    }

    /// <summary>
    /// Needs a town that has been entered, and returns while the video is still running: the caller
    /// closes it or waits for its end.
    /// </summary>
    private void Watch()
    {
        var mushroom = Approach<VideoRewardMushroom>();
        Player.WaitUntil(() => mushroom.Active, "The mushroom");
        Look("mushroom", 1);
        Touch(mushroom);
        Look("mushroom-asks");
        Confirm<VideoRewardConfirmWindow>();
        Player.WaitUntil(static () => UIManager.Instance.RootNavigationController.TopUI is FairCommercialWindow { IsAnimating: false }, "The video");
    }

    private sealed class Witness : IAnalytics, IAttribution, IBrowser
    {
        public List<string> Heard { get; } = [];

        /// <summary>
        /// Set by the start with a token alone; the one without arguments leaves it false.
        /// </summary>
        public bool IsRunning { get; private set; }

        public void Start() => Heard.Add("start");

        public void Start(string token, bool isProduction, bool isSilent)
        {
            IsRunning = true;
            Heard.Add("start " + token);
        }

        public void SendEvent(string category, string name) => Heard.Add($"{category} {name}");

        public void SendPurchase(string product, double price, string currency) => Heard.Add(product);

        public void Track(string token) => Heard.Add(token);

        public void TrackRevenue(string token, double price, string currency, string transaction) => Heard.Add(token);

        /// <summary>
        /// Answers true, so that the caller takes the page as opened.
        /// </summary>
        public bool Open(string address)
        {
            Heard.Add(address);
            return true;
        }
    }
}
