namespace Marrowby.Tests;

/// <summary>Links by which other towns invite the player.</summary>
public sealed class InvitationTests : FlowTest
{
    private static string Accept => Localization.Get("RecieveInvite.Accept");

    private static string Known => Localization.Get("FriendList.AlreadyFriend");

    [Fact]
    public void AnInvitationWaitsForTheTownAndMakesAFriend()
    {
        var town = 1150;
        Open();
        Follow(town);
        Player.Tap("startButton");
        WaitForAnswer();

        // Some neighbours are friends from the beginning.
        while (Player.Sees(Known))
        {
            Leave();
            Follow(++town);
            WaitForAnswer();
        }

        Player.Tap(Accept);
        Player.WaitFor(Localization.Get("FriendList.BecomeRealFriend"));
        Leave();

        // Once the towns are friends, the link has nothing more to give.
        Follow(town);
        Player.WaitFor(Known);
        Leave();
        Assert.Empty(Complaints);
    }

    private static void Follow(int town) => URLSchemeHandler.OnOpenURL(new Uri($"marrowbyfolk://invitation/{town:D9}"));

    private void WaitForAnswer() => Player.WaitUntil(
        () =>
        {
            TakeGift();
            return Player.Sees(Accept) || Player.Sees(Known);
        },
        "The answer to the invitation",
        60);

    private void Leave()
    {
        Player.Tap(Localization.Get("Common.ConfirmWindow.Default.OK"));
        WaitForTown();
    }
}
