namespace Marrowby.Tests;

/// <summary>A link from another town.</summary>
public sealed class InvitationTests : FlowTest
{
    [Fact]
    public void AnInvitationWaitsForTheTownAndMakesAFriend()
    {
        Open();
        URLSchemeHandler.OnOpenURL(new Uri("marrowbyfolk://invitation/000001150"));
        Player.Tap("startButton");
        Player.WaitUntil(
            () =>
            {
                TakeGift();
                return Player.Sees(Localization.Get("RecieveInvite.Accept"));
            },
            "The invitation",
            60);
        Player.Tap(Localization.Get("RecieveInvite.Accept"));
        Player.WaitFor(Localization.Get("FriendList.BecomeRealFriend"));
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        WaitForTown();

        // The same link once more has nothing to give.
        URLSchemeHandler.OnOpenURL(new Uri("marrowbyfolk://invitation/000001150"));
        Player.WaitFor("もう 友だちです。");
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        WaitForTown();
        Assert.Empty(Complaints);
    }
}
