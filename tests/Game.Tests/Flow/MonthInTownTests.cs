using System.Numerics;
using State = Marrowby.IngameController.SceneState.State;

namespace Marrowby.Tests;

/// <summary>All events of the calendar together, as they meet a player who looks in every few days.</summary>
public sealed class MonthInTownTests : SocialTest
{
    private const int ParadeDay = 8, TrainDay = 16;

    /// <summary>What leads on in the screens that greet a player, the most decisive first.</summary>
    private static readonly string[] WaysOn =
        ["closeObject", "maleButton", "adoptButton", "まかせる", "rightPagerButton", "rightPager", "receiveButton", "okButton", "closeButton", "tapArea"];

    private static readonly Vector2 Anywhere = new(300, 300);

    private readonly List<string> greetings = [];
    private int today;

    [Theory]
    [InlineData(false, new[] { 2, ParadeDay, 13, 22, 29 })]
    [InlineData(true, new[] { 4, TrainDay, 26 })]
    public void ThePlayerIsFreeOnEveryDay(bool isGreat, int[] days)
    {
        PausedEvents.Clear();
        if (isGreat)
        {
            ChangeTown(static town =>
            {
                var status = town["user"]!["status"]!;
                (status["mstRankId"], status["rankPoint"], status["expPoint"]) = (22, 2200, 6700);
            });
        }

        Host.FrameRate = 10;
        Open();
        Player.Tap("startButton");
        GetFree();
        foreach (var day in days)
        {
            ComeBackOn(day);
            Look($"month-{isGreat}-{day:D2}");
            if (day is ParadeDay or TrainDay)
            {
                EditLayout();
            }

            if (day == (isGreat ? TrainDay : ParadeDay))
            {
                VisitNeighbour();
            }
        }
    }

    private void ComeBackOn(int day)
    {
        var before = IngameController.Instance!;
        before.RestartAndReload();
        Host.Skip(TimeSpan.FromDays(day - today));
        today = day;
        Player.WaitUntil(() => !before.IsAlive(), "The end of the town");
        GetFree();
    }

    private void EditLayout()
    {
        if (!Player.Sees("3-layout"))
        {
            Player.Tap("closedMenuIcon");
        }

        Player.Tap("3-layout");
        var first = Player.WaitFor("0001_LayoutItem");
        Host.RunFor(0.5);
        Player.Tap(first.FindDeep("ownedContents")!);
        if (IngameController.Layout!.Layouts![0].IsDummy)
        {
            Player.Tap("firstSaveButton");
        }

        Player.Tap("editButton");
        GoOnUntil(static () => IngameController.CurrentState == State.LayoutEdit, "Editing", static top => top is ConfirmWindow);
        Look($"month-layout-{today:D2}");
        Player.Tap(Localization.Get("PanelLayoutEdit.Back"));
        GoOnUntil(() => Player.Sees("LayoutWindow"), "The list of layouts", static top => top is ConfirmWindow);
        GetFree();
    }

    private void VisitNeighbour()
    {
        OpenFriendList();
        Host.RunFor(0.5);
        Player.Tap("gotoOtherButton");
        Leave();
        GetFree();
        Look($"month-visit-{today:D2}");
        Player.Tap("homeButton");
        Player.WaitUntil(static () => SceneContext.IsHome, "The way home");
        GetFree();
    }

    /// <summary>Reads and closes everything, until the town has been left to the player for some seconds.</summary>
    private void GetFree()
    {
        var calm = 0;
        GoOnUntil(
            () => (calm = IngameController.Instance?.Loaded == true && IngameController.IsNormalState && SequenceManager.Instance.Empty ? calm + 1 : 0) > 5,
            "Freedom",
            static _ => true);
        WaitForFacilities();
        Assert.True(GestureInput.Current is { Object.IsActive: true } && WidgetEvents.IsEnabled, $"The town doesn't answer on day {today}.");
        Assert.True(Player.Sees(SceneContext.IsHome ? "shopButton" : "homeButton"), $"The HUD is missing on day {today}.");
        Assert.Empty(FarmRoot.Instance.GetComponentsInChildren<TouchShape>().Where(IsTooSmallForAFinger).Select(static shape => shape.Object.Path));
        greetings.Clear();

        static bool IsTooSmallForAFinger(TouchShape shape) => shape.LocalBounds.Width is > 0 and < 10;
    }

    private void GoOnUntil(Func<bool> isThere, string what, Predicate<BaseUI> isInTheWay)
    {
        for (var turn = 0; ; turn++)
        {
            Host.RunFor(0.5);
            Assert.True(Complaints.Count == 0, $"Day {today}: {string.Join("\n", Complaints.Take(2))}");
            Assert.True(turn < 300, $"{what} did not come on day {today}, after {string.Join(", ", greetings.TakeLast(4))}. On the screen: {Driver.Describe()}");
            if (Scenes.FindFirst<LoginBonusView>() is not null)
            {
                // The maid waits for a tap on the locked screen.
                Player.TapAt(Anywhere);
            }

            if (!UIManager.Exist || UIManager.Instance.IsLocked)
            {
                continue;
            }

            if (isThere())
            {
                return;
            }

            if (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } top && isInTheWay(top))
            {
                GoOn(top);
            }
        }
    }

    /// <summary>Leaves a screen by touch and back key only, because a screen that answers neither has trapped the player.</summary>
    private void GoOn(BaseUI screen)
    {
        if (greetings.LastOrDefault() != screen.Object.Name)
        {
            greetings.Add(screen.Object.Name);
            Look($"month-{today:D2}-{greetings.Count:D2}-{screen.Object.Name}");
        }

        var parts = screen.Object.GetComponentsInChildren<Widget>().Select(static widget => widget.Object).ToList();
        if (WaysOn.SelectMany(name => parts.Where(part => part.Name == name || Driver.TextOf(part) == name)).FirstOrDefault(CanBeTouched) is { } way)
        {
            Player.Tap(way);
            return;
        }

        Player.Press(Key.Escape);
        if (screen.IsAlive() && !screen.IsAnimating)
        {
            Player.TapAt(Anywhere);
        }

        static bool CanBeTouched(SceneObject part) => WidgetEvents.Pick(Driver.PointOf(part))?.Object is { } hit && (hit.IsWithin(part) || part.IsWithin(hit));
    }
}
