using System.Numerics;

namespace Marrowby.Tests;

public class TextInputTests : WidgetTest
{
    private readonly TextInput _input;
    private readonly List<string> _submitted = [];

    public TextInputTests()
    {
        var box = AddBox(null, 200, 40);
        var label = Add<Label>(box.Object, "label", l => l.AnchorTo(null, 4));
        box.Object.SetActive(false);
        _input = box.Object.AddComponent<TextInput>();
        _input.Label = label;
        _input.Placeholder = "なまえ";
        _input.Submit.Add(value => _submitted.Add((string)value!));
        box.Object.SetActive(true);
        Frames();
    }

    private void Keys(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys) Send(Down(key));
    }

    [Fact]
    public void TypingEditsAtTheCaret()
    {
        Assert.Equal("なまえ", _input.Label.Text);
        Tap(default);
        Assert.True(_input.HasFocus && WantsText);
        Assert.Equal("", _input.Label.Text);
        Send(Type("ab"), Type("👪"), Type("c"));
        Assert.Equal("ab👪c", _input.Value);
        Keys(Key.Left, Key.Backspace, Key.Home, Key.Delete);
        Assert.Equal("bc", _input.Value);

        Send(Down(Key.A, KeyModifiers.Control), Down(Key.C, KeyModifiers.Control), Down(Key.End), Down(Key.V, KeyModifiers.Control));
        Assert.Equal("bcbc", _input.Value);
        Send(Down(Key.Left, KeyModifiers.Shift), Down(Key.Left, KeyModifiers.Shift), Type("x"));
        Assert.Equal("bcx", _input.Value);
        Keys(Key.Enter);
        Assert.Equal(["bcx"], _submitted);
        Assert.False(_input.HasFocus || WantsText);
    }

    [Fact]
    public void TheInputMethodWritesInPlace()
    {
        Tap(default);
        Send(Type("山さん"));
        Keys(Key.Left, Key.Left);
        Send(new InputEvent(InputKind.Composition) { Text = "かわ", Cursor = 2 });
        Assert.Equal(("山さん", "山かわさん"), (_input.Value, _input.Label.Text));
        // Its own keys must not edit the text.
        Keys(Key.Backspace, Key.Enter);
        Assert.Empty(_submitted);
        Send(new InputEvent(InputKind.Composition) { Text = "" }, Type("川"));
        Assert.Equal("山川さん", _input.Value);
    }

    [Fact]
    public void LeavingSubmitsAndEscapeTakesBack()
    {
        _input.Limit = 5;
        Tap(default);
        Send(Type("abc\ndefg"));
        Assert.Equal("abcde", _input.Value);
        Tap(new(400, 200));
        Assert.Equal(["abcde"], _submitted);
        Tap(default);
        Keys(Key.Backspace, Key.Escape);
        Assert.Equal("abcde", _input.Value);
        Assert.Single(_submitted);
        Assert.False(_input.HasFocus);

        // Closing the window submits nothing and ends the system's text input.
        Tap(default);
        Send(Down(Key.Backspace));
        _input.Object.SetActive(false);
        Assert.Single(_submitted);
        Assert.False(WantsText || _input.HasFocus);
    }

    [Fact]
    public void TheCaretStaysInSight()
    {
        Tap(default);
        var text = string.Concat(Enumerable.Range(0, 40).Select(i => (char)('a' + i % 26)));
        Send(Type(text));
        Assert.EndsWith("lmn", _input.Label.Text);
        Assert.True(_input.Label.Text.Length < 30);
        Keys(Key.Home);
        Assert.StartsWith("abc", _input.Label.Text);
        // A press puts the caret where it hits.
        Tap(new(0, 0));
        Send(Type("|"));
        Assert.InRange(_input.Value.IndexOf('|'), 5, 20);
        Tap(new(0, 0));
        Tap(new(0, 0));
        Send(Type("all"));
        Assert.Equal("all", _input.Value);
    }
}
