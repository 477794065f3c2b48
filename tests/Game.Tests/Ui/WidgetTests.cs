/*
 * Tries small widgets on a shelf template that the constructor hands to UiTest. The tests fetch
 * one component from it through Present, drive it by taps or direct calls, and let the host run so
 * that animations and windows can follow. What they check is the callbacks, the deferreds and what
 * the player sees.
 */
namespace Marrowby.Tests;

/// <summary>Small widgets that many screens share.</summary>
public class WidgetTests() : UiTest("""
    <Template name="WidgetShelf" component="BaseUI"><Node name="MainPanel"><Panel/>
      <PagerItem name="pager"/>
      <Widget name="fading" width="50" height="50"><Node name="MainPanel"><Panel/></Node><Animator controller="Fade"/><FadeWidget/></Widget>
      <Entry name="entry" input="field"><InputCharacterLimiter characterLimit="3"/></Entry>
      <InnerUIRemainingTime name="time" at="0,-250"/>
    </Node></Template>
    """)
{
    [Fact]
    public void PagesAreToldBeforeTheButtonsFollow()
    {
        var pager = Present<PagerItem>("pager");
        var asked = new List<int>();
        pager.onNextPage = asked.Add;
        pager.onPrevPage = asked.Add;
        // From page 2 of 3 one tap leads to the last page, which has no next button; two taps back
        // then ask for 2 and 1.
        pager.Initialize(2, 3);
        Player.Tap("nextPageButton");
        Assert.False(Player.Sees("nextPageButton"));
        Player.Tap("prevPageButton");
        Player.Tap("prevPageButton");
        Assert.Equal([3, 2, 1], asked);
        Assert.True(Player.Sees("1 / 3"));
        pager.Initialize(1, 1);
        Assert.True(Player.Sees("1 / 1"));
        // No pages at all hide the label and both buttons, while a single page still shows its
        // number.
        pager.Initialize(1, 0);
        Assert.False(Player.Sees("pageLabel") || Player.Sees("nextPageButton") || Player.Sees("prevPageButton"));
    }

    [Fact]
    public void AFadeTellsItsEndToEverybodyWhoWaits()
    {
        var widget = Present<FadeWidget>("fading");
        var animator = widget.Object.GetComponent<Animator>()!;
        Assert.False(animator.Enabled);
        var shown = widget.Show();
        // The hiding cuts the showing short, and yet both deferreds have to resolve, or whoever
        // waits for the first would hang.
        var hidden = widget.Hide();
        Assert.True(animator.Enabled && shown.IsPending);
        Host.RunFor(1);
        Assert.True(shown.IsResolved && hidden.IsResolved);
        Assert.False(animator.Enabled);
        // An inactive widget can't play its fade, so Show has to resolve at once, without a step
        // of the host.
        widget.Object.SetActive(false);
        Assert.True(widget.Show().IsResolved);
    }

    [Fact]
    public void APartThatIsWantedAgainInTheMomentInWhichItHasGoneComesBack()
    {
        var widget = Present<FadeWidget>("fading");
        var animator = widget.Object.GetComponent<Animator>()!;
        widget.Hide();
        Player.WaitUntil(() => animator.GetState().FullPathHash == FadeWidget.hideState, "Its going");
        widget.Show();
        Host.RunFor(1);
        Assert.Equal(FadeWidget.showState, animator.GetState().FullPathHash);
    }

    /// <summary>
    /// The limit is 3. "abc" just fits, but the tree takes two UTF-16 units, which makes "a🌳b" four
    /// long.
    /// </summary>
    [Theory]
    [InlineData("abc", false)]
    [InlineData("a🌳b", true)]
    public void TooLongANameIsEmptiedAfterAWord(string text, bool isTooLong)
    {
        var limiter = Present<InputCharacterLimiter>("entry");
        var input = limiter.Object.GetComponentInChildren<TextInput>()!;
        input.Value = text;
        input.Submit.Invoke();
        Host.RunFor(0.5);
        Assert.Equal(isTooLong, Player.Sees("わかりました"));
        if (isTooLong)
        {
            Player.Tap("わかりました");
            Player.WaitUntil(() => input.Value.Length == 0, "The empty field");
        }
    }

    [Fact]
    public void AWaitCanBeEndedForCrystalsWhileItLasts()
    {
        var time = Present<InnerUIRemainingTime>("time");
        var counter = new RemainingCounter();
        var paid = new List<int>();
        time.OnCrystalUsed = (crystals, _) => paid.Add(crystals);
        // 11130 seconds are 3 hours, 5 minutes and 30 seconds, and the label drops the seconds. Of
        // 20000 seconds 8870 are over, so the bar stands at about 0.44.
        counter.Initialize(GameTime.Now.AddSeconds((3 * 3600) + 330), 20000);
        time.Initialize(counter);
        Host.Step();
        Assert.Equal("3時間5分", time.Object.FindDeep("remainTimeLabel")!.GetComponent<Label>()!.Text);
        Assert.InRange(time.Object.FindDeep("remainTimeSlider")!.GetComponentInChildren<Bar>()!.Value, 0.4f, 0.5f);

        var window = UseDiamondWindow.GenerateYesNo("faster", counter);
        time.OnExecuteShortenTime(window, 10, (_, _) => { });
        Assert.True(counter.IsCompleted());
        // The counter is already complete, so this second call must not take crystals again.
        time.OnExecuteShortenTime(window, 10, (_, _) => { });
        Assert.Equal([10], paid);
    }

    /// <summary>
    /// Opens a new shelf at each call and gives it one frame before looking for the part, which may
    /// sit on the named node or below it.
    /// </summary>
    private T Present<T>(string name)
        where T : Component
    {
        var shelf = Screens.PresentUI("WidgetShelf");
        Host.Step();
        return shelf.Object.FindDeep(name)!.GetComponentInChildren<T>(true)!;
    }
}
