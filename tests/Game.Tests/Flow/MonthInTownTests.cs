/*
 * Plays one town through a rising list of days, once with the starting rank and once with a high
 * one. For each day the town is reloaded, the clock moved on and every greeting cleared by the
 * guide; on chosen days the layout is edited or a neighbour visited as well. The field today holds
 * the day reached, which sets the next skip and names pictures and failures, so ComeBackOn has to
 * run before the other steps of a day.
 */
using State = Marrowby.IngameController.SceneState.State;

namespace Marrowby.Tests;

/// <summary>All events of the calendar together, as they meet a player who looks in every few days.</summary>
public sealed class MonthInTownTests : SocialTest
{
    private const int ParadeDay = 8, TrainDay = 22;

    private readonly Guide guide;
    private int today;

    public MonthInTownTests()
    {
        guide = new Guide(Player, Host, Complaints);
        // Reads today at the time of the call, so pictures carry the current day; the number
        // starts again at 1 after each successful GetFree.
        guide.Seen = (number, name) => Look($"month-{today:D2}-{number:D2}-{name}");
    }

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

            // The first run visits on day 8 and the second on day 22, though both edit the layout
            // on day 22.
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
        // Skips only the difference, so days must ascend: from 2 to 8 it is six days.
        Host.Skip(TimeSpan.FromDays(day - today));
        today = day;
        // Until the old town is gone, GetFree could take it for the new one.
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
        // Only confirmations are answered here; the guide would otherwise close the layout windows
        // themselves.
        guide.GoOnUntil(static () => IngameController.CurrentState == State.LayoutEdit, "Editing", static top => top is ConfirmWindow);
        Look($"month-layout-{today:D2}");
        Player.Tap(Localization.Get("PanelLayoutEdit.Back"));
        guide.GoOnUntil(() => Player.Sees("LayoutWindow"), "The list of layouts", static top => top is ConfirmWindow);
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

    private void GetFree()
    {
        guide.When = $"day {today}";
        guide.GetFree();
        WaitForFacilities();
        // A width of 0 passes, as does exactly 10.
        Assert.Empty(FarmRoot.Instance.GetComponentsInChildren<TouchShape>().Where(IsTooSmallForAFinger).Select(static shape => shape.Object.Path));

        static bool IsTooSmallForAFinger(TouchShape shape) => shape.LocalBounds.Width is > 0 and < 10;
    }
}
