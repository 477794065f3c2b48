/*
 * Drives screens and windows through opening, closing, suspending and stacking, and checks what is
 * open, visible or destroyed after a given stretch of simulated time. The templates handed to the
 * base constructor supply the screens. Most tests present one, let the host run until its
 * transition is over, act on it, and let the host run again, since an animation moves on only with
 * further frames. Where a test acts without running the host in between, that gap is its subject.
 * The two small classes at the end hold an opening back through IsFilled.
 */
namespace Marrowby.Tests;

/// <summary>
/// PlainScreen has no Animator, which lets it open and close within one call, while MovingScreen
/// and SlowScreen play the View controller. SlowScreen and SlowWindow name the classes at the end
/// as their component, so the template is what brings their IsFilled into play. MovingScreen leaves
/// the back button enabled because tests send it the escape key.
/// </summary>
public class ScreenTests() : UiTest("""
    <Template name="PlainScreen" component="BaseUI"><Node name="MainPanel"><Panel depth="5"/><Widget width="100" height="100"/></Node></Template>
    <Template name="MovingScreen" component="BaseUI" disableBackButton="false">
      <Animator controller="View"/>
      <Node name="MainPanel"><Panel/><Widget width="300" height="300"/><GreenButton name="go" text="go" width="100"/></Node>
    </Template>
    <Template name="SlowScreen" component="SlowScreen"><Animator controller="View"/><Node name="MainPanel"><Panel/><Widget width="300" height="300"/></Node></Template>
    <Template name="TestWindow" use="Window" component="WindowUI" title="Shelf"><GreenButton name="inside" text="inside"/></Template>
    <Template name="SlowWindow" use="Window" component="SlowWindow"><GreenButton name="inside" text="inside"/></Template>
    """)
{
    [Fact]
    public void AScreenWithoutTransitionsIsThereAndGoneWithinTheCall()
    {
        var heard = new List<string>();
        var ui = Screens.GenerateUI("PlainScreen");
        ui.OnAppeared = () => heard.Add("appeared");
        ui.OnDisappearing = () => heard.Add("disappearing");
        ui.OnDisappeared = () => heard.Add("disappeared");
        Assert.False(ui.IsOpen);
        ui.Open();
        Assert.True(ui.IsOpen && !ui.IsAnimating);
        ui.Close();
        Assert.Equal("appeared disappearing disappeared", string.Join(' ', heard));
        Host.Step();
        Assert.True(ui.AlreadyDestroyed());
        // A destroyed screen must ignore both calls: the count stays at the three callbacks of the
        // first round.
        ui.Open();
        ui.Close();
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void AScreenTakesNoTouchWhileItMoves()
    {
        var ui = Screens.PresentUI("MovingScreen");
        var clicks = 0;
        var button = ui.Object.FindDeep("go")!;
        button.GetComponent<Button>()!.Click.Add(() => clicks++);
        // A single step leaves the screen in the middle of its transition, so the tap and the
        // escape key both arrive while it still moves and both must be refused.
        Host.Step();
        Assert.True(ui.IsAnimating);
        Player.TapAt(Driver.PointOf(button));
        Assert.Equal(0, clicks);
        Assert.False(ui.OnEscapeKeyPress());

        Host.RunFor(0.5);
        Assert.False(ui.IsAnimating);
        Player.Tap(button);
        Assert.Equal(1, clicks);

        // Touch is shut off by Close itself: the tap follows with no step between, and the count
        // stays at 1.
        ui.Close();
        Player.TapAt(Driver.PointOf(button));
        Assert.Equal(1, clicks);
        Host.RunFor(0.5);
        Assert.True(ui.AlreadyDestroyed());
    }

    [Fact]
    public void OnlyTheUpperOfTwoTitlesThatCrossIsRead()
    {
        var below = Screens.PresentUI("TestWindow");
        Host.RunFor(1);
        var above = Screens.PresentUI("TestWindow");
        Host.RunFor(1);
        // The pair reads lower, then upper. Both windows come from one template, so the lower
        // title has to fade to 0 while the upper stands at 1, and gets its 1 back once the upper
        // has closed.
        Assert.Equal((0, 1), (TitleOf(below).Alpha, TitleOf(above).Alpha));
        above.Close();
        Host.RunFor(1);
        Assert.Equal(1, TitleOf(below).Alpha);

        static Widget TitleOf(BaseUI window) => window.GetComponentInChildren<WindowTitle>()!.Object.GetComponent<Widget>()!;
    }

    /// <summary>As a page does whose window makes room for another while the page still waits for its pictures.</summary>
    [Fact]
    public void AScreenThatWasSwitchedOffWhileItWaitedStillOpens()
    {
        // IsFilled stays false here for good, so after half a second the screen is still waiting.
        // The last half second must end the wait without the content, even though the object was
        // inactive for a whole second in the middle.
        var ui = Screens.PresentUI("SlowScreen");
        Host.RunFor(0.5);
        Assert.True(ui.IsAnimating);
        ui.Object.SetActive(false);
        Host.RunFor(1);
        ui.Object.SetActive(true);
        Host.RunFor(0.5);
        Assert.False(ui.IsAnimating);
    }

    /// <summary>Both within one frame, as when a view below closes with the one above it.</summary>
    [Fact]
    public void AScreenThatClosesWhileItComesBackIsGone()
    {
        var ui = Screens.PresentUI("MovingScreen");
        Host.RunFor(0.5);
        ui.Suspend(true);
        Host.RunFor(0.5);
        // Resume starts the way back and Close follows before any frame has run. The later call
        // must win, or the screen would finish appearing and stay.
        ui.Resume(true);
        ui.Close();
        Host.RunFor(1);
        Assert.True(ui.AlreadyDestroyed());
    }

    /// <summary>Its animator has arrived by then, but that is told a moment later.</summary>
    [Fact]
    public void AScreenThatClosesOnItsArrivalIsNotToldToHaveCome()
    {
        var heard = new List<string>();
        var ui = Screens.PresentUI("MovingScreen");
        ui.OnAppeared = () => heard.Add("appeared");
        ui.OnDisappeared = () => heard.Add("gone");
        // This stops in the gap where the animator has reached its show state but IsAnimating is
        // still true, so OnAppeared is still due. Closing now must drop that callback and leave
        // only the one for being gone.
        Host.RunUntil(() => ui.Animator!.GetState().FullPathHash == BaseUI.showState);
        Assert.True(ui.IsAnimating);
        ui.Close();
        Host.RunFor(1);
        Assert.Equal(["gone"], heard);
    }

    /// <summary>Coming back into sight, it would flash up. That may happen on its way as well as after it.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    [InlineData(30)]
    public void AScreenThatClosesTwiceGoesOnce(int framesBetween)
    {
        var ui = Screens.PresentUI("MovingScreen");
        // With CloseType.None the object outlives its closing, so the second Close and the alpha
        // readings still have something to work on.
        ui.closeAction = BaseUI.CloseType.None;
        Host.RunFor(0.5);
        var seen = 1f;
        for (var frame = 0; frame < 60; frame++)
        {
            if (frame == 0 || frame == framesBetween)
            {
                ui.Close();
            }

            Host.Step();
            // Alpha may fall or stay from frame to frame but not rise: after a reading of 0.4, one
            // of 0.6 would fail. Starting from 1 lets the first frame pass, and the loop has to
            // end at 0.
            Assert.True(ui.MainPanel!.Alpha <= seen);
            seen = ui.MainPanel.Alpha;
        }

        Assert.Equal(0, seen);
    }

    /// <summary>As <see cref="AScreenThatClosesOnItsArrivalIsNotToldToHaveCome"/>, the other way round.</summary>
    [Fact]
    public void AScreenThatComesBackJustWhenItHasGoneStays()
    {
        var ui = Screens.PresentUI("MovingScreen");
        Host.RunFor(0.5);
        ui.Suspend(true);
        // Here the animator has just reached its hide state. Resume has to take the screen back
        // from there, leaving it open, at rest and not destroyed.
        Host.RunUntil(() => ui.Animator!.GetState().FullPathHash == BaseUI.hideState);
        ui.Resume(true);
        Host.RunFor(0.5);
        Assert.True(ui is { IsOpen: true, IsAnimating: false } && !ui.AlreadyDestroyed());
    }

    [Fact]
    public void AScreenThatOpensBelowASleepingOneComesWithIt()
    {
        var outer = Screens.GenerateUI("MovingScreen");
        var inner = Screens.GenerateUI("MovingScreen");
        outer.AddChild(inner, true);
        // The inner screen is told to open while its parent hasn't been opened yet. Once the
        // parent opens, both must come to rest, with the inner one fully visible.
        inner.Open();
        Host.RunFor(0.5);
        outer.Open();
        Host.RunFor(1);
        Assert.False(outer.IsAnimating || inner.IsAnimating);
        Assert.Equal(1, inner.MainPanel!.FinalAlpha);
        Assert.Empty(Failures);
    }

    [Fact]
    public void PanelsMoveByTheDifferenceAndLocksDoNotCount()
    {
        var ui = Screens.GenerateUI("PlainScreen");
        var sleeping = new SceneObject("sleeping", ui.MainPanel!.Object);
        sleeping.AddComponent<Panel>().Depth = 7;
        sleeping.SetActive(false);
        ui.Open();
        // Each new BaseDepth moves the panels by its difference from the last one. The main panel
        // goes 5, 15, 30 and the inactive one 7, 17, 32; setting 25 again adds nothing. Adding the
        // whole value each time would bring the main panel to 65.
        ui.BaseDepth = 10;
        ui.BaseDepth = 25;
        ui.BaseDepth = 25;
        Assert.Equal((30, 32, 32), (ui.MainPanel.Depth, sleeping.GetComponent<Panel>()!.Depth, ui.MaxDepth));
        ui.LockUI();
        Host.Step();
        var guard = ui.MainPanel.Object.Find("Lock")!.GetComponent<Panel>()!;
        // The lock's panel lies above the main one but is left out of MaxDepth, which stays at 32.
        Assert.True(guard.Depth > 30);
        Assert.Equal(32, ui.MaxDepth);
        // This moves both panels by -75, to -45 and -43, yet MaxDepth doesn't go below 0.
        ui.BaseDepth = -50;
        Assert.Equal(0, ui.MaxDepth);
    }

    [Fact]
    public void FreePlacesLieAboveWhatIsOpen()
    {
        // With no panels the first free depth is 0 and the first homing icon depth is 930. The
        // middle value is worked out after Free has run, so it also shows that the root was
        // switched on again.
        Assert.Equal((0, 3000, 930), (Free(), Root.IsActive ? 3000 : 0, UIManager.NextUnusedHomingIconDepth()));
        // The answer is the highest depth that counts, plus ten: 40 gives 50 and 899 gives 909.
        // Depths of 905 and 950 don't count, so 950 alone gives 0.
        Assert.Equal((50, 0, 909), (Free(5, 40, 950), Free(950), Free(899, 905)));
        // Homing icons go one above the highest, 960 giving 961, but stop at 999.
        Assert.Equal(961, Homing(930, 960));
        Assert.Equal(999, Homing(999));

        int Free(params int[] depths) => With(depths, static () => UIManager.NextUnusedPanelDepth());
        int Homing(params int[] depths) => With(depths, UIManager.NextUnusedHomingIconDepth);
        int With(int[] depths, Func<int> ask)
        {
            // Switching the root off keeps its own panels out of the count, so the answer rests on
            // the given depths alone. The test panels hang outside the root and are destroyed
            // before it comes back, so none is left for the next question.
            Root.SetActive(false);
            var panels = new SceneObject();
            foreach (var depth in depths)
            {
                new SceneObject("", panels).AddComponent<Panel>().Depth = depth;
            }

            var answer = ask();
            panels.DestroyNow();
            Root.SetActive(true);
            return answer;
        }
    }

    [Fact]
    public void AStackOfViewsShowsOneAtATime()
    {
        var window = Screens.PresentUI<WindowUI>("TestWindow", null);
        var first = Screens.GenerateUI("MovingScreen");
        var second = Screens.GenerateUI("MovingScreen");
        window.SetRootUI(first);
        Host.RunFor(0.5);
        // The window itself counts as the top while it shows just its root view; a view pushed
        // onto its local navigation takes over that place.
        Assert.Same(window, Screens.RootNavigationController.AllTopUI);

        window.LocalNavigation!.PushUI(second, true);
        Host.RunFor(0.5);
        // A push closes the view below without destroying it, because going back opens the same
        // object again.
        Assert.True(!first.IsOpen && second.IsOpen && !first.AlreadyDestroyed());
        Assert.Same(second, Screens.RootNavigationController.AllTopUI);

        Assert.True(second.OnEscapeKeyPress());
        Host.RunFor(0.5);
        Assert.True(first.IsOpen && second.AlreadyDestroyed());

        // Only the root view is left, so escape now closes the window as a whole, and its view
        // goes with it.
        Assert.True(window.OnEscapeKeyPress());
        Host.RunFor(1);
        Assert.True(window.AlreadyDestroyed());
        Assert.Equal(0, Screens.UICount);
    }

    [Fact]
    public void GoingBackToAScreenEndsAllAboveIt()
    {
        var uis = new List<BaseUI>();
        for (var i = 0; i < 4; i++)
        {
            uis.Add(Screens.PresentUI("MovingScreen"));
        }

        Host.RunFor(0.5);
        var stack = Screens.RootNavigationController;
        stack.PopToUI(uis[0], true);
        // The two screens in the middle are destroyed within the call, and just the topmost plays
        // its way out. PopToRoot then runs while that one is still leaving and must cope with it.
        Assert.True(uis[1].AlreadyDestroyed() && uis[2].AlreadyDestroyed() && uis[3].IsAnimating);
        stack.PopToRoot(true);
        Assert.Same(uis[0], Assert.Single(stack.UIs));
    }

    [Fact]
    public void ScreensAreFilledBeforeTheyOpenAndToldAfter()
    {
        var heard = new List<string>();
        Screens.OnUIOpen = ui => heard.Add($"open {ui.IsOpen} {Screens.RootNavigationController.TopUI == ui}");
        Screens.OnUIClose = ui => heard.Add($"close {ui.IsOpen}");
        Screens.PresentUI<BaseUI>("PlainScreen", ui => heard.Add($"fill {ui.IsOpen}"));
        Screens.CloseAllUI();
        // The fill callback sees a screen that isn't open yet, OnUIOpen one that is open and on
        // top, and OnUIClose one that still counts as open.
        Assert.Equal(["fill False", "open True True", "close True"], heard);

        Screens.PresentUI("PlainScreen");
        Screens.Clear();
        // The second PresentUI adds one "open" to the three entries. Clear adds nothing, so it
        // takes screens away without reporting a close.
        Assert.Equal(4, heard.Count);
        Assert.Null(Screens.PresentUI("NoSuchScreen"));
        Assert.Equal(["Not found UI - NoSuchScreen", "UI Prefab is not found."], Failures.Select(failure => failure.Text));
    }

    [Fact]
    public void ThereIsOneLock()
    {
        var window = Screens.PresentUI<WindowUI>("TestWindow", null);
        Host.RunFor(0.5);
        var taps = 0;
        Screens.Lock(UIManager.LockType.Transparent, false);
        // The second Lock neither replaces the first nor adds to it: the transparent one stays,
        // and a single Unlock releases both.
        Screens.Lock();
        Screens.OnTapScreenLock = () => taps++;
        Host.Step();
        Assert.NotNull(Root.FindDeep("ScreenLockTransparent"));
        Assert.Null(Root.FindDeep("ScreenLock"));
        Player.Tap(window.Object.FindDeep("inside")!);
        Assert.Equal(1, taps);
        Screens.Unlock();
        Assert.False(Screens.IsLocked);
        Host.Step();
        Assert.Null(Root.FindDeep("ScreenLockTransparent"));

        Screens.Lock();
        Host.RunFor(1);
        Assert.NotNull(Scenes.FindFirst<LoadingIcon>());
        Assert.Equal(1000, Scenes.FindFirst<ScreenLock>()!.MainPanel!.Depth);
        Screens.Unlock();
        Host.RunFor(0.5);
        Assert.Null(Scenes.FindFirst<ScreenLock>());
    }

    [Fact]
    public void AWindowStandsAboveItsBackdropAndGoesWithIt()
    {
        // This has to be asked before the window is presented. The backdrop takes the free depth
        // and the window the one above it.
        var below = UIManager.NextUnusedPanelDepth();
        var window = Screens.PresentUI<WindowUI>("TestWindow", null);
        var backdrop = window.Object.FindDeep("Halftone")!.GetComponent<Halftone>()!;
        Assert.Equal((below + 1, below), (window.MainPanel!.Depth, backdrop.MainPanel!.Depth));
        Assert.False(backdrop.IsOpen);
        Host.RunFor(0.5);
        Assert.True(backdrop.IsOpen);

        window.disableHalftoneClose = true;
        // The tap lands on the backdrop, clear of the window. It closes the window only while
        // disableHalftoneClose is false.
        Player.TapAt(new(20, 20));
        Host.RunFor(0.5);
        Assert.True(window.IsOpen);
        window.disableHalftoneClose = false;
        Player.TapAt(new(20, 20));
        Assert.True(window.IsAnimating);
        Host.RunFor(1);
        Assert.True(window.AlreadyDestroyed());
    }

    /// <summary>What lies below both would flash up between them.</summary>
    [Fact]
    public void AWindowThatAnAnswerOpensTakesThePlaceOfTheQuestion()
    {
        SlowWindow? next = null;
        var question = ConfirmWindow.GenerateYesNo("Shall we?");
        question.onOK = _ => next = Screens.PresentUI<SlowWindow>("SlowWindow", null);
        Host.RunFor(1);
        Player.Tap(question.OkButton);
        Host.RunFor(0.5);
        // The answer has been given, but the next window isn't filled yet, so the question has to
        // stay. Setting IsThere lets the next one open, and only then may the question go.
        Assert.False(question.AlreadyDestroyed());

        next!.IsThere = true;
        Host.RunFor(0.5);
        Assert.True(question.AlreadyDestroyed());
        next.Close();
        Host.RunFor(1);
        Assert.True(next.AlreadyDestroyed());
        Assert.Empty(Failures);
    }

    [Fact]
    public void ADoubleTapOpensOneWindow()
    {
        var button = Screens.PresentUI("MovingScreen").Object.FindDeep("go")!;
        button.LocalPosition = new(-400, -250, 0);
        var windows = 0;
        button.GetComponent<Button>()!.Click.Add(() =>
        {
            windows++;
            Screens.PresentUI("TestWindow");
        });
        Host.RunFor(0.5);
        // The two taps follow each other with no running of the host between them. The handler
        // does the counting, so a second click that got through would show as 2.
        Player.Tap(button);
        Player.Tap(button);
        Assert.Equal(1, windows);
    }

    [Fact]
    public void AWindowTakenAwayWhileItOpensClosesAsSoonAsItCan()
    {
        var window = Screens.PresentUI<WindowUI>("TestWindow", null);
        Host.Step();
        // Close comes one frame into the opening and the window is still counted. CloseAllUI,
        // called in the same state, must still see it gone within the second.
        window.Close();
        Assert.Equal(1, Screens.UICount);
        Screens.CloseAllUI();
        Host.RunFor(1);
        Assert.True(window.AlreadyDestroyed());
    }

    [Fact]
    public void AWindowMayAskBeforeItCloses()
    {
        var window = Screens.PresentUI<WindowUI>("TestWindow", null);
        window.ConfirmClose = true;
        Host.RunFor(0.5);
        window.OnCloseButtonClicked();
        // The first answer means to carry on and keeps the window open; the one tapped further
        // down means to close and lets it go.
        Player.Tap("つづける");
        Host.RunFor(1);
        Assert.True(window.IsOpen);
        window.OnCloseButtonClicked();
        Player.Tap("とじる");
        Host.RunFor(1);
        Assert.True(window.AlreadyDestroyed());
        Assert.Empty(Failures);
    }
}

/// <summary>What it opens with never comes.</summary>
public sealed class SlowScreen : BaseUI
{
    protected override bool IsFilled => false;
}

/// <summary>What it opens with comes late.</summary>
public sealed class SlowWindow : WindowUI
{
    /// <summary>
    /// The test sets this to choose the moment at which the window's opening may go on.
    /// </summary>
    public bool IsThere { get; set; }

    protected override bool IsFilled => IsThere;
}
