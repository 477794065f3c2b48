/*
 * Checks the two ways in which news reaches the player: banners, which wait in a queue and are
 * shown in turn, and popup words, which appear at a place. The constructor puts both notifiers
 * into the scene. Banners can be added at any time but are shown only between Activate and
 * Deactivate, and what Add returns resolves when its banner is shown. Popup words are reached
 * through PopupMessageNotifier.Instance and vanish by themselves.
 */
using System.Numerics;

namespace Marrowby.Tests;

/// <summary>News that comes while the player does something else.</summary>
public class NoticeTests : UiTest
{
    private readonly SimpleMessageNotifier banners;

    public NoticeTests()
    {
        var camera = UIManager.Instance.Camera.Object;
        banners = ShippedContent.Templates.Create("SimpleMessageNotifier", camera).GetComponent<SimpleMessageNotifier>()!;
        banners.Object.SetActive(true);
        ShippedContent.Templates.Create("PopupMessageNotifier", camera).SetActive(true);
        Host.Step();
    }

    [Fact]
    public void ThreeBannersAreShownOneASecondAndTheNextWhenOneHasGone()
    {
        var shown = new List<int>();
        for (var i = 0; i < 5; i++)
        {
            // The loop has one i for all callbacks, so each needs its own copy; without it they
            // would all add 5.
            var number = i;
            banners.Add($"news {i}", SimpleMessage.Pattern.Default).Done(_ => shown.Add(number));
        }

        Host.RunFor(1);
        Assert.Empty(shown);
        banners.Activate();
        Host.RunFor(0.5);
        Assert.Equal([0], shown);
        // After 3.5 seconds three banners stand, and the fourth waits although its second has
        // come. It follows once news 0 has gone.
        Host.RunFor(3);
        Assert.Equal([0, 1, 2], shown);
        Assert.True(Player.Sees("news 0") && Player.Sees("news 2"));
        Host.RunFor(1.2);
        Assert.Equal([0, 1, 2, 3], shown);
        Assert.False(Player.Sees("news 0"));

        // News 4 is still queued at this point. Deactivate keeps it there, so the count stays at 4
        // and the queue isn't empty, while the banners already shown still go away.
        banners.Deactivate();
        Host.RunFor(10);
        Assert.Equal(4, shown.Count);
        Assert.False(banners.Empty || Player.Sees("news 3"));
    }

    [Fact]
    public void NewsOfSomebodyWhoLeftIsWithdrawn()
    {
        var gone = banners.AddWithAvatarCategory(12, "baby", SimpleMessage.Pattern.Default);
        var other = banners.AddWithTradeCategory("ship", 12, SimpleMessage.Pattern.Trade);
        banners.Add("plain", SimpleMessage.Pattern.Default);
        // Both entries carry the id 12, so the category must match as well: the ship stays. The
        // second call, for None and 0, must not take the plain news with it.
        banners.Delete(SimpleMessageNotifier.Entry.Category.Avatar, 12);
        banners.Delete(SimpleMessageNotifier.Entry.Category.None, 0);
        Assert.True(gone.IsDisposed && other.IsPending);
        banners.Activate();
        Host.RunFor(2);
        Assert.True(Player.Sees("ship") && Player.Sees("plain"));
    }

    [Fact]
    public void WordsAboutSomethingAtTheEdgeOfTheWindowAreReadWhole()
    {
        var window = WidgetRoot.Current!;
        // Five units inside the upper right corner. Words centred there would run over the edge,
        // so they must be pushed inwards, and the same distance serves as the margin in the check
        // below.
        var corner = new Vector3(window.Width / 2 - 5, window.Height / 2 - 5, 0);
        foreach (var place in (Vector3[])[corner, -corner, Vector3.Zero])
        {
            var words = PopupMessageNotifier.Instance.Notice("One day this ship will sail\nto the other side of the wide sea!", place, AwakeSeType.SeType.Silence);
            // Looks three times, half a second apart, since the words must stay inside the whole
            // time and not just at the start.
            for (var time = 0f; time < 1.5f; time += 0.5f)
            {
                Host.RunFor(0.5);
                var seen = Widget.BoundsOf(words.Object, window.Object)!.Value;
                Assert.True(seen.IsWithin(new Box(-corner.X, -corner.Y, corner.X, corner.Y)), $"{place}: {seen}");
            }
        }
    }

    [Fact]
    public void TheSameWordsAtTheSamePlaceReplaceTheOldOnes()
    {
        var notifier = PopupMessageNotifier.Instance;
        var first = notifier.Notice("full", Vector3.Zero, AwakeSeType.SeType.Normal);
        var far = notifier.Notice("full", new(4, 0, 0), AwakeSeType.SeType.Silence);
        var other = notifier.Notice("closed", Vector3.Zero, AwakeSeType.SeType.Silence);
        // Two units from the first "full" still counts as the same place, so that one is replaced.
        // The "full" at 4 units and the "closed" at the same spot stay, because place and words
        // must both match.
        notifier.Notice("full", new(0, 2, 0), AwakeSeType.SeType.Silence);
        Host.RunFor(0.3);
        Assert.Equal((true, false, false), (first.AlreadyDestroyed(), far.AlreadyDestroyed(), other.AlreadyDestroyed()));
        Host.RunFor(3);
        Assert.True(far.AlreadyDestroyed() && other.AlreadyDestroyed());
    }
}
