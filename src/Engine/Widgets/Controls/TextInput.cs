using System.Drawing;
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Lets the player type into a label: caret, selection by mouse and keys, clipboard, and the system's input method, whose
/// unfinished text shows underlined in its place. Enter submits, and so does leaving a changed text; Escape brings the text
/// back that stood there.
/// </summary>
public sealed class TextInput : Component, IPressHandler, IDragHandler, IDragTaker, IFocusable, ICursorHandler
{
    private const double DoubleClick = 0.4, BlinkTime = 1.06;

    [Authored("The label that shows the text.")] private Label label = null!;
    [Authored("What is in it.")] private string value = "";
    [Authored("Shown while it is empty.")] private string placeholder = "";
    [Authored("Colour of what is shown while it is empty.")] private Color placeholderColor = new(0.541f, 0.416f, 0.333f);
    [Authored("Colour behind selected text.")] private Color selectionColor = new(0.31f, 0.65f, 0.85f, 0.4f);
    [Authored("The most characters, in UTF-16 units; 0: any number.")] private int limit;
    [Authored("Enter begins a new line instead of submitting.")] private bool lines;
    [Authored("Runs when a text is submitted.")] private EventList submit = new();
    [Authored("Runs at every change.")] private EventList change = new();

    private readonly TextEditing _editing = new();
    private Picture? _caret, _selection, _underline;
    private Color _textColor;
    private string _before = "", _composition = "";
    private int _compositionCaret, _first;
    private double _lastPress = double.MinValue, _blinkStart;
    private bool _isSet, _hasFocus;

    /// <summary>Who hears of a submitted text.</summary>
    public EventList Submit => submit;

    /// <summary>Who hears of every change.</summary>
    public EventList Change => change;

    public Label Label
    {
        get => label;
        set => label = value;
    }

    public bool HasFocus => _hasFocus;
    CursorShape ICursorHandler.Cursor => CursorShape.Text;
    bool IFocusable.TakesFocusByTouch => true;
    public bool TakesDrag(Vector2 moved) => true;

    public string Value
    {
        get => value;
        set
        {
            value ??= "";
            if (this.value == value) return;
            this.value = value;
            _editing.Set(value);
            _first = 0;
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

    public int Limit
    {
        get => limit;
        set => _editing.Limit = limit = value;
    }

    protected internal override void OnCreated()
    {
        Object.NeedComponent<TouchBox>();
        Show();
    }

    protected internal override void OnDisabled()
    {
        if (!_hasFocus) return;
        // Whoever closes a window submits nothing.
        _before = value;
        if (Keyboard.Focused == Object) Keyboard.Focus(null);
        else ((IFocusable)this).OnFocus(false);
    }

    // ---- Focus

    void IFocusable.OnFocus(bool hasFocus)
    {
        if (hasFocus == _hasFocus) return;
        _hasFocus = hasFocus;
        _composition = "";
        if (hasFocus)
        {
            _before = value;
            _editing.Set(value);
            Show();
            return;
        }
        FingerTable.Source?.StopTextInput();
        _first = 0;
        Show();
        if (value != _before) submit.Invoke(this, value);
    }

    // ---- Keys

    bool IFocusable.OnKey(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.Text:
                _composition = "";
                _editing.Insert(input.Text ?? "");
                Take();
                return true;
            case InputKind.Composition:
                if (_editing.HasSelection && !string.IsNullOrEmpty(input.Text)) _editing.Insert("");
                _composition = input.Text ?? "";
                _compositionCaret = Math.Clamp(input.Cursor, 0, _composition.Length);
                Take();
                return true;
            case InputKind.KeyDown when _composition.Length > 0:
                // The keys belong to the input method.
                return true;
            case InputKind.KeyDown:
                return TakeKey(input);
            default:
                return false;
        }
    }

    private bool TakeKey(in InputEvent input)
    {
        var hasControl = input.Modifiers.HasFlag(KeyModifiers.Control);
        switch (input.Key)
        {
            case Key.Enter when lines && !hasControl:
                _editing.Insert("\n");
                break;
            case Key.Enter:
                _before = value;
                submit.Invoke(this, value);
                if (_hasFocus && value == _before) Keyboard.Focus(null);
                return true;
            case Key.Escape:
                Value = _before;
                Keyboard.Focus(null);
                return true;
            case Key.Backspace or Key.Delete:
                _editing.Delete(input.Key is Key.Delete);
                break;
            case Key.A when hasControl:
                _editing.SelectAll();
                break;
            case Key.C or Key.X when hasControl:
                if (_editing.HasSelection) Platform.Clipboard.Text = _editing.Selected;
                if (input.Key is Key.X && _editing.HasSelection) _editing.Insert("");
                break;
            case Key.V when hasControl:
                _editing.Insert(Platform.Clipboard.Text.ReplaceLineEndings(lines ? "\n" : " "));
                break;
            case Key.Up or Key.Down when lines:
                var step = new Vector2(0, (input.Key is Key.Up ? 0.5f : -1.5f) * label.FontSize * label.LineHeight);
                _editing.MoveTo(label.IndexAt(label.CursorAt(_editing.Caret) + step), input.Modifiers.HasFlag(KeyModifiers.Shift));
                break;
            case Key.Tab:
                return false;
            default:
                // Letters come as text; their keys mean nothing here, and nothing elsewhere either while somebody types.
                if (_editing.Move(input.Key, input.Modifiers.HasFlag(KeyModifiers.Shift), hasControl)) break;
                return true;
        }
        Take();
        return true;
    }

    private void Take()
    {
        _lastPress = double.MinValue;
        var isNew = value != _editing.Text;
        value = _editing.Text;
        Show();
        if (isNew) change.Invoke(this, value);
    }

    // ---- Mouse

    public void OnPress(bool isPressed)
    {
        if (!isPressed || WidgetEvents.CurrentFinger is not { } finger) return;
        var index = IndexAt(finger);
        if (FrameClock.Time - _lastPress < DoubleClick) _editing.SelectWordAt(index);
        else _editing.MoveTo(index);
        _lastPress = FrameClock.Time;
        Show();
    }

    public void OnDrag(Vector2 delta)
    {
        if (WidgetEvents.CurrentFinger is not { } finger) return;
        _editing.MoveTo(IndexAt(finger), selects: true);
        Show();
    }

    private int IndexAt(Finger finger)
    {
        var at = label.Object.ToLocal(new Vector3(WidgetRoot.ScreenToWorld(finger.Position), 0));
        return value.Length == 0 ? 0 : _first + label.IndexAt(new Vector2(at.X, at.Y));
    }

    // ---- Showing

    private void Show()
    {
        if (Object?.Scene is null || !label.IsAlive()) return;
        if (!_isSet)
        {
            _isSet = true;
            _textColor = label.Color;
            _editing.Set(value);
            (_editing.Limit, _editing.HasLines) = (limit, lines);
            label.Markup = TextMarkup.None;
            label.Wraps = lines;
            if (label.Fit is TextFit.Spill) label.Fit = TextFit.Cut;
        }
        _blinkStart = FrameClock.RealTime;
        var isEmpty = value.Length == 0 && _composition.Length == 0;
        label.Color = isEmpty ? placeholderColor : _textColor;
        if (!_hasFocus)
        {
            label.Text = isEmpty ? placeholder : value;
            ShowMarks(false);
            return;
        }
        var shown = _composition.Length == 0 ? value : value.Insert(_editing.Caret, _composition);
        var caret = _editing.Caret + _compositionCaret * (_composition.Length > 0 ? 1 : 0);
        ScrollTo(caret, shown);
        label.Text = isEmpty ? "" : shown[_first..];
        ShowMarks(true);
        var at = label.CursorAt(caret - _first);
        var height = label.FontSize * 1.2f;
        var top = at.Y - (label.FontSize * label.LineHeight - height) / 2;
        Place(_caret!, new Box(at.X - 1, top - height, at.X + 1, top), _textColor);
        Mark(_selection!, _editing.Start, _editing.End, height, selectionColor);
        Mark(_underline!, _editing.Caret, _editing.Caret + _composition.Length, 2, _textColor);
        TellPlace(at, height);
    }

    /// <summary>A text longer than its line is shown from a later character on, so that the caret is always in sight.</summary>
    private void ScrollTo(int caret, string shown)
    {
        _first = Math.Min(_first, caret);
        if (lines) return;
        while (_first > 0 && Fits(_first - 1)) _first--;
        while (_first < caret && !Fits(_first)) _first++;

        bool Fits(int first)
        {
            label.Text = shown[first..];
            return !label.IsCut || first + label.IndexAt(new Vector2(label.LocalBox.Right, 0)) >= caret;
        }
    }

    private void ShowMarks(bool isShown)
    {
        if (_caret is null)
        {
            if (!isShown) return;
            _selection = NewMark("selection");
            _underline = NewMark("underline");
            _caret = NewMark("caret");
        }
        foreach (var mark in (ReadOnlySpan<Picture>)[_caret, _selection!, _underline!]) mark.Enabled = isShown;
    }

    private Picture NewMark(string name)
    {
        var mark = new SceneObject(name, label.Object).AddComponent<Picture>();
        mark.Texture = Texture.White;
        return mark;
    }

    private void Mark(Picture mark, int from, int to, float height, Color color)
    {
        var (start, end) = (label.CursorAt(Math.Max(0, from - _first)), label.CursorAt(Math.Max(0, to - _first)));
        // One mark can't follow a selection over several lines; its first line tells enough.
        var right = end.Y < start.Y ? label.LocalBox.Right : end.X;
        var middle = start.Y - label.FontSize * label.LineHeight / 2;
        var bottom = height < 3 ? middle - label.FontSize * 0.6f : middle - height / 2;
        mark.Enabled = to > from;
        if (to > from) Place(mark, new Box(start.X, bottom, MathF.Max(right, start.X + 1), bottom + height), color);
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
        var low = WidgetRoot.WorldToScreen(label.Object.ToWorld(new Vector2(at.X, at.Y - height)));
        var high = WidgetRoot.WorldToScreen(label.Object.ToWorld(new Vector2(at.X + 2, at.Y)));
        FingerTable.Source?.StartTextInput(new RectangleF(low.X, low.Y, MathF.Max(1, high.X - low.X), MathF.Max(1, high.Y - low.Y)));
    }

    protected internal override void OnUpdate()
    {
        if (_hasFocus && _caret is not null) _caret.Alpha = (FrameClock.RealTime - _blinkStart) % BlinkTime < BlinkTime / 2 ? 1 : 0;
    }
}
