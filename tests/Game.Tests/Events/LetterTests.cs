/*
 * Takes one letter through its life: unread over the mailbox, opened for its presents, read again
 * without any, and thrown away. OpenLetter does both openings from the mailbox's list, and the
 * player's money and crystals are compared with the figures from before the first. At the end the
 * server is asked whether the mailbox is really empty.
 */
namespace Marrowby.Tests;

/// <summary>Letters in the mailbox of the town.</summary>
public sealed class LetterTests : FlowTest
{
    [Fact]
    public void ALetterGivesItsPresentsOnceAndCanBeThrownAway()
    {
        Enter();
        var mailbox = (MailboxFacility)FacilityManager.Instance.Find(static facility => facility is MailboxFacility)!;
        var sign = mailbox.Object.FindDeep("unreadEffectObject")!;
        Assert.True(sign.IsActiveSelf);
        // The starting figures for both readings: the first adds 500 and 5, the second nothing.
        var (money, crystals) = (Game.User.Money, Game.User.Crystal);

        // The letter that floats over the mailbox is as good as the mailbox.
        var arrived = false;
        IngameCamera.Instance.ToFollowCamera(new FollowCamera.Target(mailbox.Object, default), () => arrived = true);
        // The sign's place on the screen is right only once the camera has stopped.
        Player.WaitUntil(() => arrived, "The camera");
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        Host.RunFor(0.3);
        Player.TapAt(Driver.PointOf(sign));
        OpenLetter();
        Player.WaitUntil(() => (Game.User.Money, Game.User.Crystal) == (money + 500, crystals + 5), "The presents");
        Assert.False(sign.IsActiveSelf);
        Look("letter");
        Assert.False(Player.Sees("webButtonObject"));
        Player.Tap("okButtonSprite");
        Player.WaitForEnd("MessageDialog");

        // Read again, it is only words.
        OpenLetter();
        Player.WaitFor("MessageDialog");
        // Gives presents that came a second time the chance to show before the figures are
        // compared.
        Host.RunFor(1);
        Assert.Equal((money + 500, crystals + 5), (Game.User.Money, Game.User.Crystal));
        Player.Tap(Player.WaitFor("MessageDialog").FindDeep("deleteButton")!);
        Player.Tap("okButton");
        Player.WaitFor("nothingMailMessageLabel");
        // Null means that no answer has come yet, which an empty mailbox must not be confused
        // with.
        List<Model.LetterModel>? kept = null;
        Model.LetterModel.Load().Done(letters => kept = letters);
        Player.WaitUntil(() => kept is not null, "The mailbox on the server");
        Assert.Empty(kept!);
        Assert.Empty(Complaints);
    }

    /// <summary>Letters are named by the time at which they came.</summary>
    private void OpenLetter()
    {
        Player.WaitFor("sentAtLabel");
        Host.RunFor(0.5);
        Player.Tap(Scenes.FindFirst<MailboxItem>()!.Object);
    }
}
