/*
 * Town days are set through CalendarDay before the town loads, and the figure standing in for the
 * butler is then followed from the field to his desk. The model's atlas name tells who he is in
 * both places. A reload three days later must bring the butler's own atlas back, with no
 * complaints gathered on the way.
 */
using System.Numerics;

namespace Marrowby.Tests;

/// <summary>Guests of the town stand in for the butler for some days.</summary>
public sealed class TownGuestTests : TownFacilityTest
{
    /// <summary>
    /// Looked up afresh at each use, so after a reload it gives the new town's figure and not the
    /// old one.
    /// </summary>
    private static AvatarControl Butler => AvatarManager.NpcAvatars.Find(DummyType.Butler)!;

    [Theory]
    [InlineData(3, "MopselAtlas")]
    [InlineData(3 + 28, "QuilletAtlas")]
    public void AGuestStrollsSlowlyKeepsTheDeskAndLeavesItToTheButlerAgain(int day, string atlas)
    {
        CalendarDay = day;
        EnterTown();
        var guest = Butler;
        Assert.Equal(atlas, AtlasOf(guest.ModelData));
        Player.WaitUntil(() => guest is { IsReady: true, ActStatus: ActionStatus.Walk }, "The guest on his way", 20);
        var longestStep = 0f;
        for (var i = 0; i < Host.FrameRate * 4; i++)
        {
            var before = guest.Position;
            Host.Step();
            // The longest step is taken, not the mean, so frames in which he stands still do not
            // lower the result.
            longestStep = MathF.Max(longestStep, Vector2.Distance(before, guest.Position));
        }

        // Distance per frame times frames per second is his speed: at 10 frames a second, a step
        // of 4.5 would give 45.
        Assert.InRange(longestStep * Host.FrameRate, 40, 50);
        Show(guest, atlas + "-field");

        guest.OnTap(isHome: true);
        Player.WaitFor(EvtCollaboration.Current.menuMessage);
        var window = Assert.IsType<ButlerMenuWindow>(UIManager.Instance.RootNavigationController.TopUI);
        var figure = Assert.Single(window.Object.GetComponentsInChildren<WidgetAvatarBase>());
        Player.WaitUntil(() => figure.IsReady, "The guest at the desk");
        Assert.Equal(atlas, AtlasOf(figure.ModelData!));
        Assert.False(figure.IsLeft, "The template turns him to the services.");
        Look(atlas + "-desk");

        UIManager.Instance.CloseAllUI();
        Reload(TimeSpan.FromDays(3));
        Assert.Equal("ButlerAtlas", AtlasOf(Butler.ModelData));
        Assert.Empty(Complaints);
    }

    private static string AtlasOf(AvatarModel model) => Assert.IsType<DummyAvatarModel>(model).atlasName;
}
