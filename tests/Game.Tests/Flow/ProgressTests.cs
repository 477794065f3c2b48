/*
 * Pushes experience or rank points over a threshold in a running town, waits for the celebration
 * window, closes it and waits for the normal state to return. Points go through IngameController
 * as they would in play, while the rank tests first set the total to one point below the
 * threshold. GainLevels works out the experience needed from the level table.
 */
using Model;

namespace Marrowby.Tests;

/// <summary>New levels and ranks, from the points to the freedom after the party.</summary>
public sealed class ProgressTests : FlowTest
{
    /// <summary>Turns off the comparison with the server, because these tests add points at the client only.</summary>
    public ProgressTests() => ComparesBooks = false;

    [Fact]
    public void SeveralLevelsAtOnceAreCelebratedOnceWithAllThatTheyBring()
    {
        Enter();
        var (level, crystal) = (Game.User.Level, Game.User.Crystal);
        // Adds up the crystals of both levels gained: from level 5 these are the rewards of 6 and
        // 7. The check for more than zero keeps the later comparison of crystals from passing
        // without any gift.
        var gifts = Enumerable.Range(level + 1, 2).SelectMany(MstLevelupReward.FindAllByLevel).Where(static gift => gift.MstItemId == MstItem.CRYSTAL_ID).Sum(static gift => gift.Amount);
        Assert.True(gifts > 0);

        GainLevels(2);
        Player.WaitUntil(() => UIManager.Instance.RootNavigationController.TopUI is CutinLevelUpWindow, "The party");
        Assert.Equal(IngameController.SceneState.State.Sequence, IngameController.CurrentState);

        // First the light, then what it brings.
        var party = UIManager.Instance.RootNavigationController.TopUI!.Object;
        var (light, list) = (party.FindDeep("rays")!.GetComponent<Widget>()!, party.FindDeep("scroll")!.GetComponent<Panel>()!);
        // Catches the rays halfway through their fade, the moment at which the list must still be
        // hidden.
        Player.WaitUntil(() => light.Alpha is > 0.2f and < 0.8f, "The light");
        Assert.True(list.FinalAlpha < 0.1f, $"The gifts already show: {list.FinalAlpha}");
        Assert.Equal($"{level + 2}", Player.WaitFor("newLvLabel").GetComponent<Label>()!.Text);
        // The crystals are already credited while the window is open, not when it closes.
        Assert.Equal(crystal + gifts, Game.User.Crystal);

        // The back key can't close the window before the player has seen it.
        UIManager.Instance.RootNavigationController.TopUI!.OnEscapeKeyPress();
        Host.RunFor(0.5);
        Assert.IsType<CutinLevelUpWindow>(UIManager.Instance.RootNavigationController.TopUI);
        Host.RunFor(1);
        Assert.Equal(1, list.FinalAlpha);
        Player.Tap("closeButton");
        Player.WaitUntil(() => IngameController.IsNormalState, "Freedom");
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Starting one point short of rank 6, 1 point lands exactly on its lower bound, while 60
    /// points end 59 above it, which is already rank 7.
    /// </summary>
    [Theory]
    [InlineData(1, 6)]
    [InlineData(60, 7)]
    public void ANewClassOfRanksChangesTheTown(int points, int rank)
    {
        Enter();

        // The server doesn't know of these points; here it is asked for nothing that depends on them.
        Game.User.RankPoint = MstRank.FindByRankLevel(6)!.RangeMin - 1;
        IngameController.AddRankPoint(points, default, IconLauncher.Type.Homing, false);
        Player.WaitUntil(static () => UIManager.Instance.RootNavigationController.TopUI is CutinRankUpWindow, "The party");
        Host.RunFor(2);
        Player.WaitFor(Localization.Get("UnlockIcon.Room.Barn"));
        Player.Tap("closeButton");
        Player.WaitUntil(
            static () =>
            {
                // New things are explained, and have to be read.
                if (UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } page and not CutinRankUpWindow)
                {
                    // The condition is polled, so several pages in a row are closed one by one;
                    // the rank window is left out because it may still be on its way out after the
                    // tap.
                    page.Close(false);
                }

                return IngameController.IsNormalState;
            },
            "Freedom",
            60);
        Assert.Empty(Complaints);
        Assert.Equal(rank, Game.User.Rank.Level);
        Assert.Equal(rank, SoundUtil.LoadPlayingBGMRank());
    }

    [Fact]
    public void TheTownStaysDimBetweenTwoCelebrations()
    {
        Enter();
        Game.User.RankPoint = MstRank.FindByRankLevel(8)!.RangeMin - 1;
        GainLevels(1);
        // Both gains are made before any window is closed, so the rank party has to wait behind
        // the level party.
        IngameController.AddRankPoint(1, default, IconLauncher.Type.Homing, false);
        Player.WaitUntil(static () => UIManager.Instance.RootNavigationController.TopUI is CutinLevelUpWindow, "The first party");
        Host.RunFor(2);
        Player.Tap("closeButton");
        Player.WaitUntil(
            static () =>
            {
                // Checked at every poll, so a single bright moment between the two windows fails
                // the test.
                Assert.InRange(Leftovers.Light, 0, 0.62f);
                return UIManager.Instance.RootNavigationController.TopUI is CutinRankUpWindow { IsAnimating: false };
            },
            "The second party");
        Host.RunFor(2);
        Player.Tap("closeButton");
        Player.WaitUntil(static () => IngameController.IsNormalState, "Freedom");
        Assert.Null(Scenes.FindFirst<Halftone>());
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// The row of a level holds the total at which that level ends, hence the - 1: two levels from
    /// 5 need the total of row 6, which brings level 7. Points already earned are subtracted.
    /// </summary>
    private static void GainLevels(int count) => IngameController.AddExp(
        MstLevel.FindByLevel(Game.User.Level + count - 1)!.ExpPoint - Game.User.ExpPoint, default, IconLauncher.Type.Homing, false);
}
