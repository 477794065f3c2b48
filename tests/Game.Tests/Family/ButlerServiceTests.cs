/*
 * Orders services from the butler's menu and checks what they cost and what they change. Choose
 * opens the menu and taps a service by the end of its text key, and each test then follows the
 * windows that come up. Costs are checked by noting the crystals beforehand and comparing
 * afterwards.
 */
namespace Marrowby.Tests;

/// <summary>What the butler does for crystals.</summary>
public sealed class ButlerServiceTests : FamilyTest
{
    [Fact]
    public void WhomHeWasPaidToBringWaitsForTheNextVisitAndSaysYes()
    {
        EnterWithDaughter();
        var crystals = Game.User.Crystal;
        Choose("ButlerBringFriend");
        Player.WaitFor("decideButton");
        // Single fails unless exactly one person can be chosen, so the test also proves that the
        // daughter's entry stands alone.
        Await<AvatarSelectWindow>().Object.GetComponentsInChildren<AvatarSelectItem>().Single().OnTap();
        TapText("AvatarSelectWindow.Decide");
        Await<ButlerUseCrystalWindow>();
        Player.Tap("okButton");
        var brought = Brought();
        Look("butler-fiances");
        Assert.Equal(crystals - Game.Config.Price.fianceCandidates, Game.User.Crystal);

        IngameController.Instance!.RestartAndReload();
        Player.WaitUntil(static () => IngameController.Instance?.Loaded != true, "The move");
        Player.WaitUntil(static () => IngameController.Instance?.Loaded == true, "The town", 60);
        // The lists before and after the restart must match in order too, which shows that the
        // paid candidates are kept and not drawn anew.
        Assert.Equal(brought, Brought());
        Player.Tap("proposalButton");
        TapText("ProposeApproachWindow.Propose.OK");
        Player.Tap("ringButton");
        WatchScenes();
        Assert.True(Daughter.IsMarried);
        WaitForTown();
        AssertServerAgrees();

        // Awaits the window on each call, so it works both right after the payment and once the
        // town has loaded again.
        List<string> Brought() => [.. Await<ButlerBringFriendWindow>().Object.GetComponentsInChildren<BringFriendItem>().Select(static item => item.Avatar.hashCode)];
    }

    [Fact]
    public void HisRoomIsFreeAtFirstCheaperWhenRenewedAndNotLentForever()
    {
        EnterWithDaughter();
        var (beds, crystals) = (Game.User.HouseCapacityWithBonus, Game.User.Crystal);
        Rent(3);
        Assert.Equal((beds + 3, crystals), (Game.User.HouseCapacityWithBonus, Game.User.Crystal));
        Rent(21);
        // The first loan left the crystals untouched, so the 32 missing from the starting amount
        // are the price of the renewal alone.
        Assert.Equal(crystals - 32, Game.User.Crystal);
        // A third request in a row is met with the butler's refusal in place of the period window.
        Choose("MyhouseBonusExpansion.Continue");
        Player.WaitFor(Localization.Get("ButlerMenuView.MyHouseExpansion.Hate.Comment"));
        AssertServerAgrees();

        // The number only names the picture; the period taken is the last one in the window. The
        // service key depends on whether the house is already expanded, and the final wait clears
        // the windows before the next request.
        void Rent(int days)
        {
            Choose(Game.User.IsHouseExpanded ? "MyhouseBonusExpansion.Continue" : "MyhouseBonusExpansion");
            Await<AvatarPeriodWindow>().Object.GetComponentsInChildren<AvatarPeriodItem>().Last().OnClicked();
            Look($"butler-room-{days}");
            Player.Tap("okButton");
            Await<AvatarListWindow>().Close();
            Player.WaitUntil(static () => Scenes.FindFirst<WindowUI>() is null, "The town");
        }
    }

    [Fact]
    public void HeExplainsAgainWhatHasBeenSeen()
    {
        EnterWithDaughter();
        // Reading a lesson again mustn't count as seeing a new one, so this number has to be the
        // same at the end.
        var seen = Game.User.supplementalTutorials.Count;
        Choose("SupplementalTutorialAgain");
        Look("butler-again");
        TapText("SupplementTutorial.MyHouse.Title");
        Await<SupplementTutorialWindow>();
        Look("butler-lesson");
        Assert.Equal(seen, Game.User.supplementalTutorials.Count);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void HeMakesWayForTheWheelOfTickets()
    {
        EnterWithDaughter();
        Choose("TicketRoulette");
        Player.WaitUntil(static () => Scenes.FindFirst<RouletteWindow>() is { IsOpen: true, IsAnimating: false }, "The wheel");
        Assert.Null(Scenes.FindFirst<ButlerMenuWindow>());
        Assert.Empty(Complaints);
    }

    private void Choose(string service)
    {
        UIManager.Instance.PresentUI<ButlerMenuWindow>();
        Await<ButlerMenuWindow>();
        Look("butler-menu");
        TapText("ButlerMenuButton.Title." + service);
    }
}
