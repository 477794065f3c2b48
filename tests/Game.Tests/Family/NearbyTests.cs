/*
 * Plays a whole meeting with a computer-run family, once as the receiver and once as the sender:
 * search, choice of a partner, a cancelled and a repeated proposal, and the wedding. The expected
 * number of workers and tickets is worked out before the search and compared twice, first with the
 * running game and then after AssertServerAgrees has reloaded it. The history window comes last.
 */
namespace Marrowby.Tests;

/// <summary>A player who is alone meets a computer-run family, in the way in which two players meet.</summary>
public sealed class NearbyTests : FamilyTest
{
    [Theory]
    [InlineData("receiverButton", 1)]
    [InlineData("senderButton", -1)]
    public void HoldingAButtonLeadsToAWeddingAndATicket(string role, int growth)
    {
        EnterWithDaughter();
        var ticket = Game.Mst.Items.Find(static item => item.IsRouletteTicket)!.Id;
        // The receiver's household gains a worker and the sender's loses one, while the ticket
        // comes in both roles. Both numbers must be read before the meeting changes them.
        var expected = (AvatarManager.Instance.Workers.Count + growth, Game.User.Items.AmountOfItem(ticket) + 1);
        var search = OpenSearch();
        Look("nearby-search");

        // A short press finds no family, and leaves everything ready for the next.
        Player.Hold(role, 0.4);
        // The button has to be enabled again before the second press, or that press would not test
        // a fresh search.
        Player.WaitUntil(() => Player.Find(role)!.GetComponent<Button>()!.Enabled, "The empty heart");
        // The press goes straight to the listener and is not let go, so the search can run on
        // while the picture is taken and the family is awaited.
        Player.Find(role)!.GetComponent<UIPressEventListener>()!.OnPress(true);
        Look("nearby-heart", 1.2);
        Await<LocationMatchingSelectView>();
        Look("nearby-found");
        Player.Tap("meetButton");
        Player.Tap("selectButton");
        var view = Await<LocationAvatarSelectView>();
        // Both places must be filled, as the other side makes its choice in its own time.
        Player.WaitUntil(() => view.Object.GetComponentsInChildren<LocationAvatarSelectPlaceHolder>().All(static place => place.Avatar is not null), "Their choice");
        Look($"nearby-choice{growth}");

        // A player who cancels the proposal can begin again.
        Player.Tap("marriageButton");
        Await<ProposeApproachWindow>();
        Player.Tap("cancelButton");
        // The old window has to be gone, or the next Await could find it instead of the second
        // proposal.
        Player.WaitUntil(static () => Scenes.FindFirst<ProposeApproachWindow>() is null, "The choice");
        Player.Tap("marriageButton");
        Look("nearby-wait", 0.4);
        Await<ProposeApproachWindow>();
        Player.Tap("okButton");
        Look("nearby-agreed", 0.2);
        WatchScenes($"nearby{growth}");
        Assert.Equal(expected, (AvatarManager.Instance.Workers.Count, Game.User.Items.AmountOfItem(ticket)));

        UIManager.Instance.CloseAllUI();
        // Closing the UI takes a while, and the reload that follows should not meet a search that
        // is still being taken down.
        Player.WaitUntil(() => search.IsDestroyed, "The end of the meeting");
        AssertServerAgrees();
        Assert.Equal(expected, (AvatarManager.Instance.Workers.Count, Game.User.Items.AmountOfItem(ticket)));
        UIManager.Instance.PresentUI<LocationMatchingHistoryWindow>().Initialize();
        Player.WaitFor("1 / 10");
        Look("nearby-history");
    }

    private LocationSearchMatchingView OpenSearch()
    {
        IngameController.IngamePanel!.Normal.Menu.OnLocationMatchingButtonClicked();
        var search = Await<LocationSearchMatchingView>();
        Player.WaitFor("historyButton");
        return search;
    }
}
