/*
 * Checks how fingers, mouse and keys turn into presses, clicks, hovering and drags on widgets.
 * AddButton makes the targets, and a Diary or DragDiary on the same object writes down each
 * callback in the order it comes. Input goes in through WidgetTest's Send and Tap, with positions
 * measured from the middle of the screen. After a widget or panel is moved or given a new depth,
 * Frames must run before the next touch, so that the touch meets the new arrangement.
 */
using System.Numerics;

namespace Marrowby.Tests;

public class WidgetEventTests : WidgetTest
{
    private sealed class Diary : Component, IPressHandler, IClickHandler, IHoverHandler
    {
        public readonly List<string> Lines = [];
        public void OnPress(bool isPressed) => Lines.Add(isPressed ? "press" : "release");
        public void OnClick() => Lines.Add("click");
        public void OnHover(bool isOver) => Lines.Add(isOver ? "over" : "left");
    }

    private sealed class DragDiary : Component, IDragStartHandler, IDragHandler, IDragEndHandler
    {
        public readonly List<string> Lines = [];
        public void OnDragStart() => Lines.Add("start");
        public void OnDrag(Vector2 delta) => Lines.Add($"{delta.X:0},{delta.Y:0}");
        public void OnDragEnd() => Lines.Add("end");
    }

    /// <summary>
    /// The button reaches 50 to each side of its place and 25 up and down. A frame runs before it
    /// is returned, so it can be touched at once.
    /// </summary>
    private Button AddButton(Vector2 at, SceneObject? parent = null, int depth = 0)
    {
        var box = AddBox(parent, 100, 50, w => w.Depth = depth);
        box.Object.LocalPosition = new Vector3(at, 0);
        var button = box.Object.AddComponent<Button>();
        Frames();
        return button;
    }

    [Fact]
    public void APressShorterThanAFrameCounts()
    {
        var button = AddButton(default);
        var diary = button.Object.AddComponent<Diary>();
        var clicks = 0;
        button.Click.Add(() => clicks++);
        // All four events arrive in one frame, but only the first press is handled in it. The rest
        // is spread over later frames, so the button is seen pressed each time and both clicks
        // count.
        Send(Press(default), Release(default), Press(default), Release(default));
        Assert.Equal(["press"], diary.Lines);
        Assert.True(FingerTable.Get(0).IsDown);
        Assert.Equal(ButtonState.Pressed, button.State);
        Frames(4);
        Assert.Equal(["press", "release", "click", "press", "release", "click"], diary.Lines);
        Assert.Equal(2, clicks);
        Assert.Equal(ButtonState.Normal, button.State);
    }

    [Fact]
    public void OnlyTheTopmostObjectIsTouched()
    {
        var below = AddButton(default);
        // Spans 10 to 110 and the other -50 to 50, so a tap at 30 lies on both. At equal depth the
        // one added later is on top.
        var above = AddButton(new(60, 0));
        int belowClicks = 0, aboveClicks = 0;
        below.Click.Add(() => belowClicks++);
        above.Click.Add(() => aboveClicks++);
        Tap(new(30, 0));
        Assert.Equal((0, 1), (belowClicks, aboveClicks));

        below.GetComponent<Widget>()!.Depth = 5;
        Frames();
        Tap(new(30, 0));
        Assert.Equal((1, 1), (belowClicks, aboveClicks));

        // A panel one step above everything swallows the taps, as input locks do.
        var cover = Add<Panel>(set: p => p.Depth = 1);
        // The panel's depth counts before the widget's, so 1 here beats the 5 of the button. The
        // box has no handler and takes the touch all the same.
        AddBox(cover.Object, 1000, 600).Object.AddComponent<TouchBox>();
        Frames();
        Tap(new(30, 0));
        Assert.Equal((1, 1), (belowClicks, aboveClicks));
        cover.Depth = -1;
        Frames();
        Tap(new(30, 0));
        Assert.Equal((2, 1), (belowClicks, aboveClicks));
    }

    [Fact]
    public void DisabledCutOffAndEmptyThingsGiveNoClick()
    {
        var clicks = 0;
        // The clip is a middle and a size, so it shows -100 to 100. The button spans 50 to 150: at
        // 90 it can be touched, while at 110 it is cut off.
        var view = Add<Panel>(set: p => (p.Depth, p.Clip) = (1, new Vector4(0, 0, 200, 100)));
        var button = AddButton(new(100, 0), view.Object);
        button.Click.Add(() => clicks++);
        Tap(new(90, 0));
        Tap(new(110, 0));
        Assert.Equal(1, clicks);

        button.Enabled = false;
        Assert.Equal(ButtonState.Disabled, button.State);
        Tap(new(90, 0));
        button.Enabled = true;
        button.GetComponent<TouchBox>()!.Size = Vector3.Zero;
        Tap(new(90, 0));
        Assert.Equal(1, clicks);
        // The box takes its size from the widget again, which undoes the zero size above.
        button.GetComponent<TouchBox>()!.Fits = true;
        WidgetEvents.IsEnabled = false;
        Tap(new(90, 0));
        // The switch is static and would stay off for later tests.
        WidgetEvents.IsEnabled = true;
        Tap(new(90, 0));
        // Only the first tap and the last one count.
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void TheReleaseGoesToWhoTookThePress()
    {
        var diary = AddButton(default).Object.AddComponent<Diary>();
        Send(Press(default));
        // The finger leaves the button, which still hears the release, but no click, since that
        // needs the finger to be let go over it.
        Send(Move(new(200, 0)));
        Send(Release(new(200, 0)));
        Assert.Equal(["press", "release"], diary.Lines);
    }

    [Fact]
    public void GoingToSleepLetsEverythingGo()
    {
        var button = AddButton(default);
        var diary = button.Object.AddComponent<Diary>();
        Send(Press(default));
        // The pause itself lets the finger go: the button hears a release without a click and does
        // not stay pressed after waking.
        EngineLoop.SetPaused(true);
        EngineLoop.SetPaused(false);
        Assert.Equal(["press", "release"], diary.Lines);
        Assert.Equal(ButtonState.Normal, button.State);
        Assert.False(FingerTable.Get(0).IsDown);
    }

    [Fact]
    public void ADragGivesNoClick()
    {
        var button = AddButton(default);
        var (diary, drags) = (button.Object.AddComponent<Diary>(), button.Object.AddComponent<DragDiary>());
        Send(Press(default));
        Send(Move(new(5, 0)));
        // A movement of 5 is too small to start a drag, and this one is enough. The first delta
        // runs from the last position and not from the press: 20 - 5 = 15.
        Send(Move(new(20, 3)));
        Send(Move(new(10, 3)));
        // Still over the button, yet the drag has used up the press and no click follows.
        Send(Release(new(10, 3)));
        Assert.Equal(["start", "15,3", "-10,0", "end"], drags.Lines);
        Assert.Equal(["press", "release"], diary.Lines);
    }

    [Fact]
    public void TheMouseHoversAndShowsAHand()
    {
        var diary = AddButton(default).Object.AddComponent<Diary>();
        Send(Move(new(10, 0)));
        Assert.Equal(["over"], diary.Lines);
        Assert.Equal(CursorShape.Hand, Cursor);
        // The widget goes away from under a resting mouse.
        diary.Object.LocalPosition = new Vector3(300, 0, 0);
        // No movement is sent, so what lies under the mouse must be looked up again in the frame
        // itself.
        Frames();
        Assert.Equal(["over", "left"], diary.Lines);
        Assert.Equal(CursorShape.Arrow, Cursor);
    }

    [Fact]
    public void KeysReachWhatFingersReach()
    {
        var first = AddButton(new(-200, 0));
        var main = AddButton(new(200, 0));
        // Enter goes to the main button as long as nothing has the focus.
        main.IsMain = true;
        var pressed = new List<string>();
        first.Click.Add(() => pressed.Add("first"));
        main.Click.Add(() => pressed.Add("main"));
        Keyboard.FocusMark = SceneObject.NewTemplate("mark");
        Keyboard.FocusMark.AddComponent<Picture>();
        Send(Down(Key.Enter));
        Send(Down(Key.Tab));
        // The mark is copied from the template onto the focused button and takes its size of 100 x
        // 50.
        Assert.Equal(new Vector2(100, 50), first.Object.Find("mark")!.GetComponent<Picture>()!.Size);
        Send(Down(Key.Enter));
        Send(Down(Key.Tab));
        Send(Down(Key.Space));
        // Enter without focus, Enter on the first button after one Tab, then Space on the main
        // button after another.
        Assert.Equal(["main", "first", "main"], pressed);

        var cover = Add<Panel>(set: p => p.Depth = 1);
        AddBox(cover.Object, 1000, 600).Object.AddComponent<TouchBox>();
        Frames();
        Send(Down(Key.Enter));
        // Enter was just tried on the covered button with the focus; now it is tried without one,
        // where it would go to the main button. Neither may get through the cover.
        Keyboard.Focus(null);
        Send(Down(Key.Enter));
        Assert.Equal(3, pressed.Count);
    }

    [Fact]
    public void CallbacksAreHeardOneByOne()
    {
        var button = AddButton(default);
        var heard = new List<int>();
        // Kept in a variable because Remove has to be given the same delegate that was added.
        Action two = () => heard.Add(2);
        button.Click.Add(() => heard.Add(1));
        button.Click.Add(() => throw new InvalidOperationException("broken"));
        button.Click.Add(two);
        button.Click.Add(two);
        // Takes away one of the two entries, so 2 is heard once.
        button.Click.Remove(two);
        Tap(default);
        Assert.Equal([1, 2], heard);
        // The broken callback is noted as one failure and does not stop those after it.
        Assert.Single(Failures);

        // A copy keeps what the template bound, and none of the callbacks of code.
        button.Click.Set(() => heard.Add(3));
        // Unlike the callback above, this is stored as target, method name and argument, which is
        // what a copy can carry over.
        button.Click.Bind(button, nameof(Button.OnHover), false);
        var copy = button.Copy(Root.Object);
        // The binding pointed at the template itself, so in the copy it must point at the copy and
        // not back at the template.
        Assert.Equal(copy, Assert.Single(copy.Click.Bindings).Target);
        copy.Click.Invoke();
        // No 3 was added, so the callback given to Set did not come along.
        Assert.Equal([1, 2], heard);
    }
}
