/*
 * Connects keys, input method and mouse to a TextEditing, and draws the result with a label and
 * three pictures. Input changes the editing object; Take then copies its text to value, calls Show
 * and tells the listeners if the text is new. Unfinished text of the input method stays apart in
 * composition and is merged for display, until it arrives as text or the focus changes. Show
 * scrolls a single line by way of first, places caret, selection and underline, and tells the
 * platform where typing happens. The focus decides when typing starts and stops, and what Escape
 * or leaving does with the text noted in before.
 */
using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Lets the player type into a label: caret, selection by mouse and keys, clipboard, and the system's input method, whose
/// unfinished text shows underlined in its place. Enter submits; Escape brings the text back that stood there.
/// </summary>
public sealed class TextInput : Component, IPressHandler, IDragHandler, IDragTaker, IFocusable, ICursorHandler
{
    /// <summary>
    /// In seconds. BlinkTime is a whole period: the caret is seen for 0.53 and hidden for 0.53.
    /// </summary>
    private const double DoubleClick = 0.4, BlinkTime = 1.06;

    [Authored("The label that shows the text.")] private Label label = null!;
    [Authored("What is in it.")] private string value = "";
    [Authored("Shown while it is empty.")] private string placeholder = "";
    [Authored("Colour of what is shown while it is empty.")] private Color placeholderColor = new(0.541f, 0.416f, 0.333f);
    [Authored("Colour behind selected text.")] private Color selectionColor = new(0.31f, 0.65f, 0.85f, 0.4f);
    [Authored("The most characters, in UTF-16 units; 0: a few hundred.")] private int limit;
    [Authored("Enter begins a new line instead of submitting.")] private bool lines;
    [Authored("Leaving a changed text submits it, too: for a field without a button.")] private bool submitsWhenLeft;
    [Authored("Runs when a text is submitted.")] private EventList submit = new();
    [Authored("Runs at every change.")] private EventList change = new();

    /// <summary>
    /// Its text equals value between calls: the Value setter and Take keep the two together, and
    /// the first Show fills it from the authored value.
    /// </summary>
    private readonly TextEditing editing = new();
    private Picture? caret, selection, underline;
    /// <summary>
    /// The label's own colour, noted by the first Show, since the placeholder's colour overwrites
    /// it on the label.
    /// </summary>
    private Color textColor;
    /// <summary>
    /// before is what Escape brings back and what leaving compares with; it is renewed on getting
    /// the focus, on submitting with Enter and when code sets Value.
    /// </summary>
    private string before = "", composition = "";
    /// <summary>
    /// compositionCaret counts from the start of the composition. first is the place in the text
    /// where the label begins to show it.
    /// </summary>
    private int compositionCaret, first;
    /// <summary>
    /// The lowest value means that no press counts as the first half of a double click.
    /// </summary>
    private double lastPress = double.MinValue, blinkStart;
    private bool isSet, hasFocus;

    /// <summary>Who hears of a submitted text.</summary>
    public EventList Submit => submit;

    /// <summary>Who hears of every change.</summary>
    public EventList Change => change;

    public Label Label
    {
        get => label;
        set => label = value;
    }

    public bool HasFocus => hasFocus;
    CursorShape ICursorHandler.Cursor => CursorShape.Text;
    bool IFocusable.TakesFocusByTouch => true;
    public bool TakesDrag(Vector2 moved) => true;

    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value)
            {
                return;
            }
            // The player has changed nothing yet of a text that code has set.
            this.value = before = value;
            // Puts the caret at the end and drops the selection. The old scroll place could lie
            // beyond the end of a shorter text, so it starts at 0 again.
            editing.Set(value);
            first = 0;
            Show();
            change.Invoke(this, value);
        }
    }

    public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    public bool SubmitsWhenLeft
    {
        get => submitsWhenLeft;
        set => submitsWhenLeft = value;
    }

    public int Limit
    {
        get => limit;
        // Cuts nothing off a text that is already longer: at a limit of 10, a text of 12 just
        // takes no more letters until it is short enough.
        set => editing.Limit = limit = value;
    }

    /// <summary>Takes the keys. What stands there is selected, so that the first letter replaces it.</summary>
    public void BeginTyping()
    {
        // Must come before SelectAll, because gaining the focus sets the text anew and drops the
        // selection.
        Keyboard.Focus(Object);
        editing.SelectAll();
        Show();
    }

    protected internal override void OnCreated()
    {
        Object.NeedComponent<TouchBox>();
        Show();
    }

    protected internal override void OnDisabled()
    {
        if (!hasFocus)
        {
            return;
        }
        // Closing a window submits nothing.
        before = value;
        // Otherwise OnFocus would insert the unfinished text and report a change.
        composition = "";
        // If the keyboard's focus is elsewhere by now, OnFocus is called directly, so that
        // hasFocus, the marks and the platform's text input are still reset.
        if (Keyboard.Focused == Object)
        {
            Keyboard.Focus(null);
        }
        else
        {
            ((IFocusable)this).OnFocus(false);
        }
    }

    // ---- Focus

    void IFocusable.OnFocus(bool hasFocus)
    {
        if (hasFocus == this.hasFocus)
        {
            return;
        }

        // Done before hasFocus changes, so that the finished text is already in value when it is
        // compared for submitting below.
        if (composition.Length > 0)
        {
            // What the input method still had underlined counts, as if Enter had been pressed.
            editing.Insert(composition);
            composition = "";
            Take();
        }

        this.hasFocus = hasFocus;
        if (hasFocus)
        {
            // Escape leads back to this text, however many changes come after it.
            before = value;
            editing.Set(value);
            Show();
            return;
        }

        FingerTable.Source?.StopTextInput();
        // Without focus the label shows the text from its start, and IndexAt adds first to the
        // label's places, so it must be 0.
        first = 0;
        Show();
        // Enter and OnDisabled make before equal to value, and Escape does the reverse, so none of
        // them submits here.
        if (submitsWhenLeft && value != before)
        {
            submit.Invoke(this, value);
        }
    }

    // ---- Keys

    bool IFocusable.OnKey(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.Text:
                composition = "";
                editing.Insert(input.Text ?? "");
                Take();
                return true;
            case InputKind.Composition:
                // The first unfinished letter replaces the selection, as a typed one would. An
                // empty composition leaves the selection alone.
                if (editing.HasSelection && !string.IsNullOrEmpty(input.Text))
                {
                    editing.Insert("");
                }

                composition = input.Text ?? "";
                // Some input methods don't tell where they are.
                compositionCaret = input.Cursor < 0 ? composition.Length : Math.Min(input.Cursor, composition.Length);
                // Unfinished text isn't part of value, so listeners hear only if a selection was
                // removed above.
                Take();
                return true;
            case InputKind.KeyDown when composition.Length > 0:
                // The keys belong to the input method.
                return true;
            case InputKind.KeyDown:
                return TakeKey(input);
            default:
                return false;
        }
    }

    /// <summary>
    /// Cases that break have changed the text or the caret and end in Take; the others return by
    /// themselves. False lets the key go on to others.
    /// </summary>
    private bool TakeKey(in InputEvent input)
    {
        var hasControl = input.Modifiers.HasFlag(KeyModifiers.Control);
        switch (input.Key)
        {
            // With Control, Enter submits in a field with lines, too.
            case Key.Enter when lines && !hasControl:
                editing.Insert("\n");
                break;
            case Key.Enter:
                // Noted before the listeners run, so that losing the focus afterwards doesn't
                // submit the same text again.
                before = value;
                submit.Invoke(this, value);
                // A listener may have moved the focus itself; hasFocus is false then, and the new
                // focus is left alone.
                if (hasFocus && value == before)
                {
                    Keyboard.Focus(null);
                }

                return true;
            case Key.Escape:
                // Listeners hear of the change back if the text was different.
                Value = before;
                Keyboard.Focus(null);
                return true;
            case Key.Backspace or Key.Delete:
                // Without a selection this removes one whole character beside the caret, even if
                // it has several units.
                editing.Delete(input.Key is Key.Delete);
                break;
            case Key.A when hasControl:
                editing.SelectAll();
                break;
            case Key.C or Key.X when hasControl:
                // Without a selection the clipboard keeps what it has.
                if (editing.HasSelection)
                {
                    Platform.Clipboard.Text = editing.Selected;
                }

                if (input.Key is Key.X && editing.HasSelection)
                {
                    editing.Insert("");
                }

                break;
            case Key.V when hasControl:
                // Insert drops control characters, so a line break pasted into a single line would
                // join two words; as a blank it keeps them apart.
                editing.Insert(Platform.Clipboard.Text.ReplaceLineEndings(lines ? "\n" : " "));
                break;
            case Key.Up or Key.Down when lines:
                // The cursor's place is the top of its line, so half a line up or one and a half
                // down hits the middle of the neighbouring line. At size 20 and line height 1.2
                // that is +12 or -36. With lines, first stays 0, so the label's index is the
                // text's.
                var step = new Vector2(0, (input.Key is Key.Up ? 0.5f : -1.5f) * label.FontSize * label.LineHeight);
                editing.MoveTo(label.IndexAt(label.CursorAt(editing.Caret) + step), input.Modifiers.HasFlag(KeyModifiers.Shift));
                break;
            case Key.Tab:
                // Not used here, even while the player types.
                return false;
            default:
                // Letters come as text, so their keys mean nothing here, and nothing elsewhere either while the player types.
                if (editing.Move(input.Key, input.Modifiers.HasFlag(KeyModifiers.Shift), hasControl))
                {
                    break;
                }

                return true;
        }

        Take();
        return true;
    }

    private void Take()
    {
        // A key between two presses keeps them from counting as a double click.
        lastPress = double.MinValue;
        // Compared before value is overwritten: a mere move of the caret redraws, but isn't
        // reported as a change.
        var isNew = value != editing.Text;
        value = editing.Text;
        Show();
        if (isNew)
        {
            change.Invoke(this, value);
        }
    }

    // ---- Mouse

    public void OnPress(bool isPressed)
    {
        // What the input method writes stays where it began.
        if (!isPressed || composition.Length > 0 || WidgetEvents.CurrentFinger is not { } finger)
        {
            return;
        }

        var index = IndexAt(finger);
        if (FrameClock.Time - lastPress < DoubleClick)
        {
            editing.SelectWordAt(index);
        }
        else
        {
            // Sets the anchor as well, from which OnDrag then stretches the selection.
            editing.MoveTo(index);
        }

        lastPress = FrameClock.Time;
        Show();
    }

    public void OnDrag(Vector2 delta)
    {
        if (composition.Length > 0 || WidgetEvents.CurrentFinger is not { } finger)
        {
            return;
        }

        editing.MoveTo(IndexAt(finger), selects: true);
        Show();
    }

    private int IndexAt(Finger finger)
    {
        var at = label.Object.ToLocal(new Vector3(WidgetRoot.ScreenToWorld(finger.Position), 0));
        // An empty field shows its placeholder, whose places mean nothing. Otherwise the label
        // holds the text from first on: with first at 5, its place 3 is 8 in the text.
        return value.Length == 0 ? 0 : first + label.IndexAt(new Vector2(at.X, at.Y));
    }

    // ---- Showing

    private void Show()
    {
        if (Object?.Scene is null || !label.IsAlive())
        {
            return;
        }

        // Once, as soon as label and scene are there. Later calls must not repeat it, as the label
        // may then carry the placeholder's colour.
        if (!isSet)
        {
            isSet = true;
            textColor = label.Color;
            editing.Set(value);
            (editing.Limit, editing.HasLines) = (limit, lines);
            label.Markup = TextMarkup.None;
            label.Wraps = lines;
            // ScrollTo relies on IsCut, which needs a label that cuts instead of spilling over.
            if (label.Fit is TextFit.Spill)
            {
                label.Fit = TextFit.Cut;
            }
        }

        // Starts the blinking anew, so that the caret is visible right after each key or press.
        blinkStart = FrameClock.RealTime;
        var isEmpty = value.Length == 0 && composition.Length == 0;
        label.Color = isEmpty ? placeholderColor : textColor;
        if (!hasFocus)
        {
            label.Text = isEmpty ? placeholder : value;
            ShowMarks(false);
            return;
        }

        // With "abcd", the caret at 2 and "xy" unfinished with its own caret at 1, this shows
        // "abxycd" with the caret at 3.
        var shown = composition.Length == 0 ? value : value.Insert(editing.Caret, composition);
        var caret = editing.Caret + compositionCaret * (composition.Length > 0 ? 1 : 0);
        // Tries out texts on the label, so the label's text has to be set after it, and the marks
        // measured after that.
        ScrollTo(caret, shown);
        // Until the first letter one still has to see what belongs here.
        label.Text = isEmpty ? placeholder : shown[first..];
        ShowMarks(true);
        var at = label.CursorAt(caret - first);
        var height = label.FontSize * 1.2f;
        // Centres the bar in the line: at size 20 and line height 1.5 the line is 30 and the bar
        // 24 high, so it starts 3 below the line's top.
        var top = at.Y - (label.FontSize * label.LineHeight - height) / 2;
        Place(this.caret!, new Box(at.X - 1, top - height, at.X + 1, top), textColor);
        Mark(selection!, editing.Start, editing.End, height, selectionColor);
        Mark(underline!, editing.Caret, editing.Caret + composition.Length, 2, textColor);
        TellPlace(at with { Y = top }, height);
    }

    /// <summary>A text longer than its line is shown from a later character on, so that the caret is always in sight.</summary>
    private void ScrollTo(int caret, string shown)
    {
        // The caret may have moved to the left of what is shown; the text then begins at the
        // caret.
        this.first = Math.Min(this.first, caret);
        if (lines)
        {
            return;
        }

        // First back as far as the caret stays in sight, so that deleting fills the line again;
        // then forwards until it is in sight, at most up to the caret itself.
        while (this.first > 0 && Fits(this.first - 1))
        {
            this.first--;
        }

        while (this.first < caret && !Fits(this.first))
        {
            this.first++;
        }

        bool Fits(int first)
        {
            label.Text = shown[first..];
            // True if the rest fits whole, or if the last place at the right edge reaches the
            // caret: from 4 on, with 10 places in sight, carets up to 14 fit.
            return !label.IsCut || first + label.IndexAt(new Vector2(label.LocalBox.Right, 0)) >= caret;
        }
    }

    private void ShowMarks(bool isShown)
    {
        // The caret is made last and stands for all three: where it exists, the others do, too.
        // Before the first focus there is nothing to hide.
        if (caret is null)
        {
            if (!isShown)
            {
                return;
            }

            selection = NewMark("selection");
            underline = NewMark("underline");
            caret = NewMark("caret");
        }

        foreach (var mark in (ReadOnlySpan<Picture>)[caret, selection!, underline!])
        {
            mark.Enabled = isShown;
        }
    }

    private Picture NewMark(string name)
    {
        // Lies under the label, so marks are placed in the same coordinates that CursorAt gives.
        var mark = new SceneObject(name, label.Object).AddComponent<Picture>();
        mark.Texture = Texture.White;
        return mark;
    }

    private void Mark(Picture mark, int from, int to, float height, Color color)
    {
        // from and to are places in the whole text; what is scrolled off to the left is clamped to
        // the label's start.
        var (start, end) = (label.CursorAt(Math.Max(0, from - first)), label.CursorAt(Math.Max(0, to - first)));
        // One mark can't follow a selection over several lines; its first line tells enough.
        var right = end.Y < start.Y ? label.LocalBox.Right : end.X;
        var middle = start.Y - label.FontSize * label.LineHeight / 2;
        // A height below 3 means the underline, which lies 0.6 of the font size under the middle
        // of the line: 12 at size 20. Anything higher is centred.
        var bottom = height < 3 ? middle - label.FontSize * 0.6f : middle - height / 2;
        // ShowMarks has switched all marks on, so an empty range has to be switched off again
        // here.
        mark.Enabled = to > from;
        if (to > from)
        {
            Place(mark, new Box(start.X, bottom, MathF.Max(right, start.X + 1), bottom + height), color);
        }
    }

    private static void Place(Picture mark, in Box box, Color color)
    {
        mark.Size = new Vector2(box.Width, box.Height);
        mark.Object.LocalPosition = new Vector3(box.Center, 0);
        mark.Color = color;
    }

    /// <summary>The input method opens its list beside the caret.</summary>
    private void TellPlace(Vector2 at, float height)
    {
        // Takes two opposite corners of the caret to the screen. This also is what starts the
        // platform's text input, and it runs at each Show with focus, so the place follows the
        // caret.
        var low = WidgetRoot.WorldToScreen(label.Object.ToWorld(new Vector2(at.X, at.Y - height)));
        var high = WidgetRoot.WorldToScreen(label.Object.ToWorld(new Vector2(at.X + 2, at.Y)));
        FingerTable.Source?.StartTextInput(new RectangleF(low.X, low.Y, MathF.Max(1, high.X - low.X), MathF.Max(1, high.Y - low.Y)));
    }

    protected internal override void OnUpdate()
    {
        if (hasFocus && caret is not null)
        {
            // 0.6 seconds after the last Show the caret is hidden; after 1.1 the second period has
            // begun and it is seen again.
            caret.Alpha = (FrameClock.RealTime - blinkStart) % BlinkTime < BlinkTime / 2 ? 1 : 0;
        }
    }
}
