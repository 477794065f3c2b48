/*
 * Measures how light the screen gets while windows, locks and late server answers overlap. The
 * first test plays random orders of actions: Act does one of them, Later delays its consequences,
 * IsNeeded tells whether the dim has to stay, and Demand fails with the log of the order. The
 * other tests play one fixed course each and compare the light frame by frame. LateWindow and
 * LatePage count as filled only from ThereAt on, which stands for content that loads slowly. A
 * light of 1 means that nothing dims.
 */
using Xunit.Abstractions;

namespace Marrowby.Tests;

/// <summary>How windows follow each other: nothing lights up between two of them, and nothing is left when all have gone.</summary>
public sealed class WindowOrderTests(ITestOutputHelper output) : UiTest("""
    <Template name="LateWindow" use="Window" component="LateWindow"><GreenButton name="inside" text="inside"/></Template>
    <Template name="LatePage" component="LatePage" disableBackButton="false"><Animator controller="View"/><Node name="MainPanel"><Panel/><Widget width="300" height="300"/></Node></Template>
    """)
{
    /// <summary>
    /// The number of an order is also the seed of its dice, so an order rolls from the same
    /// sequence in each run.
    /// </summary>
    private const int orders = 3000;
    /// <summary>
    /// The lightest value that still counts as dim: what a halftone at its visible alpha lets
    /// through, with 0.01 to spare for rounding.
    /// </summary>
    private const float dim = 1 - Halftone.visibleAlpha + 0.01f;

    /// <summary>
    /// Questions that the server has yet to answer. IsNeeded drops those that are no longer
    /// pending.
    /// </summary>
    private readonly List<Deferred<int>> requests = [];
    private readonly List<IDisposable> holds = [];
    /// <summary>
    /// Windows whose disappearance sets off another action. They count as a reason for the dim
    /// until they are destroyed.
    /// </summary>
    private readonly List<BaseUI> followed = [];
    /// <summary>
    /// Windows told to close as soon as they are shown. By the end of the order they must be
    /// destroyed.
    /// </summary>
    private readonly List<BaseUI> doomed = [];
    private readonly List<string> log = [];
    /// <summary>
    /// The first test replaces it for each order. In the others Present rolls this unseeded one, so
    /// there the lateness of a window differs from run to run.
    /// </summary>
    private Random dice = new();
    /// <summary>
    /// Makes Act do nothing, so that callbacks still to come can't open new windows while an order
    /// is wound up.
    /// </summary>
    private bool isOver;

    /// <summary>
    /// Somebody opens, answers, closes, replaces, nests and destroys windows in any order, and the server answers when it likes. What is
    /// dim stays dim as long as there is a window, a question for the server or a next window.
    /// </summary>
    [Fact]
    public void NothingFlashesUpOrStaysInAnyOrder()
    {
        var light = 1f;
        // Measure runs in the draw phase of each Host.Step, so after a step light holds what that
        // frame showed.
        EngineLoop.Add(FramePhase.Draw, Measure);
        for (var seed = 0; seed < orders; seed++)
        {
            (dice, isOver) = (new Random(seed), false);
            log.Clear();
            var (isKept, former) = (false, 1f);
            for (var frame = dice.Next(20, 120); frame > 0; frame--)
            {
                if (dice.Next(6) == 0)
                {
                    Act(dice.Next(12));
                }

                var needed = IsNeeded;
                Host.Step();
                // The dusk needs some frames to fall, so the demand begins only with the first
                // frame that is dim and no lighter than the one before. From then on a lighter
                // frame is a flash, as long as there was a need both before and after the step. A
                // frame without need starts the wait anew.
                isKept = needed && IsNeeded && (isKept || (light <= dim && light <= former));
                Demand(!isKept || light <= dim, seed, $"It lights up to {light}");
                former = light;
            }

            // Has to come before the answers below: an action that they set off could add to the
            // list that ForEach is walking, which throws.
            isOver = true;
            requests.ForEach(static request => request.Resolve(0));
            holds.ForEach(static hold => hold.Dispose());
            // Long enough for the latest timer of Later, which comes after 1.45 seconds, and for
            // the windows to finish moving.
            Host.RunFor(2.5);
            Demand(Leftovers.Find() is null, seed, Leftovers.Find());
            Demand(doomed.TrueForAll(static window => window.AlreadyDestroyed()), seed, "A window that was to close is open");
            // Windows that nobody closed may still stand here. The checks above hold with them
            // open; those below want an empty screen, no lock and full light.
            Screens.CloseAllUI();
            Host.RunFor(2.5);
            Demand(Leftovers.Find() is null, seed, Leftovers.Find());
            Demand(Screens.UICount == 0 && !Screens.IsLocked && Leftovers.Light == 1, seed, "Something is left");
            Demand(!Screens.Camera.Object.GetComponentsInChildren<HalftoneBaseUI>().Exists(static window => window.Object.IsActive), seed, "A window is left");
            requests.Clear();
            holds.Clear();
            followed.Clear();
            doomed.Clear();
        }

        EngineLoop.Remove(FramePhase.Draw, Measure);
        Assert.Empty(Failures);

        // What a frame destroys at its end is still drawn.
        void Measure() => light = Leftovers.Light;
    }

    /// <summary>Also in a window that stands on no stack itself, as that of the butler's first questions.</summary>
    [Fact]
    public void AViewStaysUntilTheNextOneCanBeSeen()
    {
        var window = Screens.GenerateUI<LateWindow>();
        window.Open();
        Host.RunFor(1);
        // The second page is there 1.5 seconds from now. One second passes before it is pushed, so
        // the first page has to stay fully opaque for the remaining half second.
        var (first, there) = (window.LocalNavigation!.Push<LatePage>(), FrameClock.Time + 1.5);
        Host.RunFor(1);
        window.LocalNavigation!.Push<LatePage>(page => page.ThereAt = there);
        while (FrameClock.Time < there)
        {
            Assert.Equal(1, first.MainPanel!.FinalAlpha);
            Host.Step();
        }

        Host.RunFor(1);
        Assert.False(first.Object.IsActive);
        window.Close();
        Host.RunFor(1);
    }

    /// <summary>The dim lies where it lay: over the window with the question, and no longer than the answer takes.</summary>
    [Fact]
    public void AWindowStaysDimWhileTheServerAnswersAQuestionOverIt()
    {
        var window = Present();
        Host.RunFor(1);
        var question = ConfirmWindow.GenerateYesNo("?");
        var request = new Deferred<int>();
        // The answer takes the lock that comes without a type, and the question closes while the
        // request is still pending.
        question.onOK = _ => request.WithLock();
        Host.RunFor(1);
        question.OnOKButtonClicked();
        // 50 frames are one second, since the host runs at 50 frames a second.
        for (var frame = 0; frame < 50; frame++)
        {
            Host.Step();
            Assert.InRange(Leftovers.LightOn(window.MainPanel!.Depth), 0, dim);
        }

        request.Resolve(1);
        Host.RunFor(0.5);
        // The window itself is light again, while the town below it stays dim because the window
        // is still open.
        Assert.Equal(1, Leftovers.LightOn(window.MainPanel!.Depth));
        Assert.InRange(Leftovers.Light, 0, dim);
    }

    /// <summary>A lock that has become visible dims the window below it, and so does the backdrop of the next one.</summary>
    [Fact]
    public void AWindowStaysDimBetweenALateAnswerAndTheWindowThatShowsIt()
    {
        var window = Present();
        Host.RunFor(1);
        var request = new Deferred<int>();
        LateWindow? next = null;
        request.WithLock(UIManager.LockType.Normal).Done(_ => next = Present());
        Host.RunFor(1);
        // The light that the lock leaves on the window after a second. From the answer on it may
        // not rise above this, even while the lock gives way to the backdrop of the next window.
        var light = Leftovers.LightOn(window.MainPanel!.Depth);
        request.Resolve(1);
        for (var frame = 0; frame < 50; frame++)
        {
            Host.Step();
            Assert.InRange(Leftovers.LightOn(window.MainPanel!.Depth), 0, light + 0.001f);
        }

        Assert.InRange(Leftovers.LightOn(window.MainPanel!.Depth), 0, dim);
        Assert.Equal(1, Leftovers.LightOn(next!.MainPanel!.Depth));
    }

    /// <summary>The lock dims less than the question did, and comes over what is still dim.</summary>
    [Fact]
    public void TheTownStaysDimFromAQuestionToItsLateResult()
    {
        // Tries 15 moments for the answer, from frame 1 to frame 57, so that it falls before,
        // during and after the appearance of the lock.
        for (var frames = 1; frames < 60; frames += 4)
        {
            var request = new Deferred<int>();
            LateWindow? result = null;
            var question = ConfirmWindow.GenerateYesNo("?");
            question.onOK = _ => request.WithLock(UIManager.LockType.Normal).Done(_ => result = Present());
            // Lets the question's own dusk come down first, so that the limit holds from the first
            // measured frame.
            Host.RunFor(1);
            question.OnOKButtonClicked();
            for (var frame = 0; frame < 120; frame++)
            {
                if (frame == frames)
                {
                    request.Resolve(1);
                }

                Host.Step();
                Assert.InRange(Leftovers.Light, 0, dim);
            }

            result!.Close();
            Host.RunFor(1);
        }
    }

    /// <summary>However late the answer comes, the window that asked goes with it, and another one takes its place.</summary>
    [Fact]
    public void TheTownStaysDimWhenALateAnswerReplacesTheWindow()
    {
        for (var frames = 1; frames < 60; frames++)
        {
            var window = Present();
            Host.RunFor(1);
            var request = new Deferred<int>();
            LateWindow? next = null;
            request.WithLock(UIManager.LockType.Normal).Done(_ =>
            {
                // The old window starts to go before the new one is made, so for a while one dusk
                // fades as the other falls.
                window.Close();
                next = Present();
            });
            for (var frame = 0; frame < 120; frame++)
            {
                if (frame == frames)
                {
                    request.Resolve(1);
                }

                // Over a lock that has just begun to dim, the dusk takes some frames, too.
                Host.Step();
                Assert.InRange(Leftovers.Light, 0, dim + 0.05f);
            }

            next!.Close();
            Host.RunFor(1);
        }
    }

    /// <summary>However late the answer comes, the window that asked dims without a jump, and only gets lighter once it is there.</summary>
    [Fact]
    public void ALateAnswerLeavesNoFlash()
    {
        var window = Present();
        Host.RunFor(1);
        for (var frames = 1; frames < 50; frames++)
        {
            var (request, light) = (new Deferred<int>(), 1f);
            request.WithLock(UIManager.LockType.Normal);
            for (var frame = 0; frame < 90; frame++)
            {
                if (frame == frames)
                {
                    request.Resolve(1);
                }

                Host.Step();
                var now = Leftovers.LightOn(window.MainPanel!.Depth);
                Assert.InRange(now, light - 0.1f, light + 0.1f);
                // With an answer at frame 10, frames 0 to 10 may still darken the window, but from
                // frame 11 on the light may only stay or rise.
                Assert.True(frame <= frames || now >= light, $"An answer after {frames} frames darkens the window to {now}");
                light = now;
            }

            // The latest answer comes at frame 49 and leaves 40 frames, or 0.8 seconds, to get
            // back to full light.
            Assert.Equal(1, light);
        }
    }

    [Fact]
    public void TheLastOfALongRowLiesWhereTheFirstDid()
    {
        var depths = new List<int>();
        for (var i = 0; i < 100; i++)
        {
            var window = Screens.PresentUI<LateWindow>();
            Host.RunFor(0.5);
            depths.Add(window.MainPanel!.Depth);
            Assert.InRange(Leftovers.Light, 0, dim);
            window.OnDisappeared = static () => { };
            window.Close();
            Host.RunUntil(() => window.AlreadyDestroyed());
            Host.Step();
        }

        // One step of depth is allowed for. If each window left its step behind, the hundredth
        // would lie 99 steps above the first.
        Assert.InRange(depths.Max(), depths[0], depths[0] + UIManager.incrementDepth + 1);
    }

    /// <summary>A window that opens with the server's answer comes while the lock has just gone.</summary>
    [Fact]
    public void TheLastOfManyThatOpenWithAnAnswerLiesWhereTheFirstDid()
    {
        var depths = new List<int>();
        for (var i = 0; i < 100; i++)
        {
            var request = new Deferred<int>();
            LateWindow? window = null;
            request.WithLock().Done(_ => window = Screens.PresentUI<LateWindow>());
            // The answer comes after only five frames, so the window opens while the lock is
            // hardly there or just going.
            Host.RunFor(0.1);
            request.Resolve(1);
            Host.RunFor(0.7);
            depths.Add(window!.MainPanel!.Depth);
            window.Close();
            Host.RunUntil(() => window.AlreadyDestroyed());
            Host.RunFor(0.5);
        }

        Assert.InRange(depths.Max(), depths[0], depths[0] + UIManager.incrementDepth + 1);
    }

    /// <summary>
    /// Tells whether something still calls for the dim: a pending question, a hold, a window with a
    /// successor, or a living window on the root stack. Reading it also clears the lists of what is
    /// over.
    /// </summary>
    private bool IsNeeded
    {
        get
        {
            requests.RemoveAll(static request => !request.IsPending);
            followed.RemoveAll(static window => window.AlreadyDestroyed());
            return requests.Count > 0 || holds.Count > 0 || followed.Count > 0 || Screens.RootNavigationController.UIs.Exists(static ui => !ui.AlreadyDestroyed());
        }
    }

    /// <summary>
    /// Does the action with the given number, from 0 to 11. Where the guard of a case doesn't hold,
    /// such as an answer without a question on top, nothing happens, though the log still names the
    /// number. Actions that follow later are rolled when they are set up, not when they run.
    /// </summary>
    private void Act(int what)
    {
        if (isOver)
        {
            return;
        }

        log.Add($"{FrameClock.Count % 100_000}: {what}");
        var stack = Screens.RootNavigationController;
        var top = stack.TopUI.Alive();
        switch (what)
        {
            case 0 or 1:
                Present();
                break;
            case 2:
                var first = Present();
                var next = dice.Next(12);
                followed.Add(first);
                first.OnDisappeared = () => Act(next);
                break;
            case 3 or 4:
                var question = ConfirmWindow.GenerateYesNo("?");
                question.ReConfirmMessage = dice.Next(3) == 0 ? "!" : null;
                question.OKWithoutClose = dice.Next(6) == 0;
                var (yes, no) = (dice.Next(12), dice.Next(12));
                question.onOK = _ => Act(yes);
                question.onCancel = _ => Act(no);
                break;
            // A question can be answered only once it has stopped moving. One answer in four is
            // no.
            case 5 or 6 when top is ConfirmWindow { IsAnimating: false } asked:
                (dice.Next(4) == 0 ? (Action)asked.OnCancelButtonClicked : asked.OnOKButtonClicked)();
                break;
            case 7:
                stack.AllTopUI.Alive()?.OnEscapeKeyPress();
                break;
            // Takes a window from anywhere in the stack, not just the top, and closes it at once
            // or when it has been shown. Half the time another one opens in the same frame.
            case 8 when stack.Count > 0:
                if (stack.UIs[dice.Next(stack.Count)].Alive() is not { } one)
                {
                    break;
                }

                if (dice.Next(2) == 0)
                {
                    one.Close();
                }
                else
                {
                    one.CloseWhenShown();
                    doomed.Add(one);
                }

                if (dice.Next(2) == 0)
                {
                    Present();
                }

                break;
            case 9 when top is LateWindow window:
                window.LocalNavigation!.Push<LatePage>(page => page.ThereAt = FrameClock.Time + (dice.Next(3) * 0.1));
                break;
            case 10:
                var request = new Deferred<int>();
                var then = dice.Next(12);
                requests.Add(request);
                request.WithLock().Done(_ => Act(then)).Fail(_ => Act(then));
                // The kind of answer is rolled only when the timer fires: success, failure or a
                // request that is dropped.
                Later(() => (dice.Next(3) switch { 0 => (Action)(() => request.Resolve(1)), 1 => () => request.Reject(new Exception()), _ => request.Dispose })());
                break;
            // The guards roll in turn. With a window on top, a quarter of the cases destroy it
            // without closing, a quarter close everything, and half take a hold on the dusk.
            case 11 when dice.Next(4) == 0 && top is not null:
                top.Object.Destroy();
                break;
            case 11 when dice.Next(3) == 0:
                Screens.CloseAllUI();
                break;
            case 11:
                var hold = Screens.Dusk.Hold("a test");
                holds.Add(hold);
                // The hold leaves the list in the same callback that releases it, so IsNeeded
                // doesn't ask for a dim that nobody holds any more.
                Later(() =>
                {
                    holds.Remove(hold);
                    hold.Dispose();
                });
                break;
        }
    }

    /// <summary>
    /// The window is filled 0 to 0.3 seconds after it is asked for.
    /// </summary>
    private LateWindow Present() => Screens.PresentUI<LateWindow>(window => window.ThereAt = FrameClock.Time + (dice.Next(4) * 0.1));

    /// <summary>
    /// Runs the action once, after 0.05 to 1.45 seconds on the engine's clock.
    /// </summary>
    private void Later(Action act) => EngineTimeProvider.Instance.CreateTimer(_ => act(), null, TimeSpan.FromSeconds(dice.Next(1, 30) * 0.05), Timeout.InfiniteTimeSpan);

    /// <summary>
    /// Writes out the actions of the order before failing. The frame is counted as in the log, so
    /// the two can be laid side by side.
    /// </summary>
    private void Demand(bool isWell, int seed, string? fault)
    {
        if (!isWell)
        {
            output.WriteLine(string.Join('\n', log));
            Assert.Fail($"Order {seed}, frame {FrameClock.Count % 100_000}: {fault}");
        }
    }
}

/// <summary>What it opens with comes late.</summary>
public sealed class LateWindow : WindowUI
{
    /// <summary>
    /// Left at 0 it delays nothing, as FrameClock.Time has already reached it.
    /// </summary>
    public double ThereAt { get; set; }

    protected override bool IsFilled => FrameClock.Time >= ThereAt && base.IsFilled;
}

/// <inheritdoc cref="LateWindow"/>
public sealed class LatePage : BaseUI
{
    public double ThereAt { get; set; }

    protected override bool IsFilled => FrameClock.Time >= ThereAt;
}
