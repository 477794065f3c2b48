/*
 * Checks how confirm windows report a player's answer and how promises hold the screen lock. Ask
 * opens a window whose callbacks write the message, the answer and the window's animation state
 * into the caller's list, so the list shows order and timing at once. Player taps and waits, while
 * Host.RunFor moves time on between the taps.
 */
namespace Marrowby.Tests;

/// <summary>Questions, answered as a player would.</summary>
public class ConfirmTests : UiTest
{
    [Fact]
    public void AQuestionHasTheButtonsOfItsForm()
    {
        Assert.Equal((true, false), Buttons(ConfirmWindow.GenerateOK("a")));
        Assert.Equal((true, true), Buttons(ConfirmWindow.GenerateOKCancel("a")));
        Assert.Equal((true, true), Buttons(ConfirmWindow.GenerateYesNo("a")));
        Assert.Equal((true, false), Buttons(ConfirmWindow.Generate("a", "Go", "")));
        Assert.Equal((true, true), Buttons(CommonIconConfirmWindow.Generate("a")));

        static (bool, bool) Buttons(ConfirmWindow window)
        {
            // The cancel button is found by name and must exist even in the forms with one button,
            // where it is merely inactive.
            var cancel = window.Object.FindDeep("cancelButton")!;
            return (window.OkButton.IsActiveSelf, cancel.IsActiveSelf);
        }
    }

    [Fact]
    public void CallersHearOfAnAnswerAfterTheWindowBeganToClose()
    {
        var heard = new List<string>();
        Player.Tap(Ask("first", heard).OkButton);
        Player.WaitForEnd("first");
        Player.Tap(Ask("second", heard).Object.FindDeep("cancelButton")!);
        Player.WaitForEnd("second");

        var dismissed = Ask("third", heard);
        Player.Press(Key.Escape);
        // Escape comes twice, as a key and as a direct call, yet the window ends with IsOK false
        // and neither callback adds a line for "third".
        dismissed.OnEscapeKeyPress();
        Player.WaitForEnd("third");
        Assert.False(dismissed.IsOK);
        Assert.Equal("first ok closing, second cancel closing", string.Join(", ", heard));
    }

    [Fact]
    public void AWeightyAnswerIsAskedForTwice()
    {
        var heard = new List<string>();
        var window = Ask("sure", heard);
        window.ReConfirmMessage = "really";
        Player.Tap(window.OkButton);
        Player.WaitFor("really");
        Host.RunFor(0.5);
        Player.Tap("いいえ");
        Player.WaitForEnd("really");
        // Refusing the second question leaves the first window open and unanswered, so its OK
        // button can be tapped again below.
        Assert.False(window.IsOK || window.AlreadyDestroyed());

        Player.Tap(window.OkButton);
        Player.WaitFor("really");
        Host.RunFor(0.5);
        Player.Tap("はい");
        Player.WaitForEnd("sure");
        Player.WaitForEnd("really");
        Assert.Equal(["sure ok closing"], heard);
    }

    [Fact]
    public void AWindowCanStayOpenForFurtherAnswers()
    {
        var heard = 0;
        var window = ConfirmWindow.GenerateOK("more");
        window.OKWithoutClose = true;
        window.onOK = _ => heard++;
        Host.RunFor(0.5);
        Player.Tap(window.OkButton);
        Player.Tap(window.OkButton);
        Host.RunFor(0.5);
        Assert.Equal((2, true, false), (heard, window.IsOK, window.AlreadyDestroyed()));
    }

    [Fact]
    public void ALockEndsWithItsRequestBeforeTheCallerHears()
    {
        var locked = new List<bool>();
        // A promise can end in three ways. Each one runs just one of the handlers chained after
        // WithLock, so three entries of false show that the lock was gone before the handler ran.
        foreach (var end in new Action<Deferred<int>>[] { d => d.Resolve(1), d => d.Reject(new Exception()), d => d.Dispose() })
        {
            var request = new Deferred<int>();
            request.WithLock().Done(_ => locked.Add(Screens.IsLocked)).Fail(_ => locked.Add(Screens.IsLocked)).Disposed(() => locked.Add(Screens.IsLocked));
            Assert.True(Screens.IsLocked);
            end(request);
        }

        // A promise that has already ended must not leave the lock behind, because no later end
        // would release it.
        Promises.Resolved(1).WithLock();
        Assert.Equal([false, false, false], locked);
        Assert.False(Screens.IsLocked);
    }

    [Fact]
    public void ARoutineGoesOnWhenItsPromiseIsResolved()
    {
        var promise = new Deferred<int>();
        var wait = promise.AsYield();
        Assert.False(wait.IsDone);
        promise.Resolve(1);
        Assert.True(wait.IsDone);
    }

    private ConfirmWindow Ask(string message, List<string> heard)
    {
        var window = ConfirmWindow.GenerateOKCancel(message);
        window.onOK = w => heard.Add($"{message} ok {(w.IsAnimating ? "closing" : "open")}");
        window.onCancel = w => heard.Add($"{message} cancel {(w.IsAnimating ? "closing" : "open")}");
        // The callbacks read IsAnimating as "closing", which is only right once the opening is
        // over, so time passes before the window is handed out.
        Host.RunFor(0.5);
        return window;
    }
}
