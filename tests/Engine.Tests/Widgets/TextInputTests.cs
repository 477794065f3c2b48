/*
 * Tests a text field through taps, keys, typed text and input-method compositions, comparing
 * Value, the text the label shows and what is submitted. The constructor configures the field
 * while its object is inactive and collects submissions in a list. The field is 200 x 40 in the
 * middle, so taps near zero enter it and a tap at (400, 200) leaves it. Value holds what has been
 * entered, while the label may also show the placeholder, an unfinished composition or just the
 * part that fits.
 */
namespace Marrowby.Tests;

public class TextInputTests : WidgetTest
{
    private readonly TextInput input;
    private readonly List<string> submitted = [];

    public TextInputTests()
    {
        var box = AddBox(null, 200, 40);
        var label = Add<Label>(box.Object, "label", l => l.AnchorTo(null, 4));
        box.Object.SetActive(false);
        input = box.Object.AddComponent<TextInput>();
        input.Label = label;
        input.Placeholder = "なまえ";
        input.Submit.Add(value => submitted.Add((string)value!));
        box.Object.SetActive(true);
        Frames();
    }

    /// <summary>
    /// Stands for the underlined text of an input method, with the cursor at its end; an empty text
    /// ends the composition.
    /// </summary>
    private static InputEvent Compose(string text) => new(InputKind.Composition) { Text = text, Cursor = text.Length };

    private void Keys(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            Send(Down(key));
        }
    }

    [Fact]
    public void TypingEditsAtTheCaret()
    {
        Assert.Equal("なまえ", input.Label.Text);
        Tap(default);
        Assert.True(input.HasFocus && WantsText);
        // Focus alone doesn't remove the placeholder; the field is still empty.
        Assert.Equal("なまえ", input.Label.Text);
        Send(Type("ab"), Type("👪"), Type("c"));
        Assert.Equal("ab👪c", input.Value);
        // Left steps over "c", and Backspace removes the whole emoji although it is two chars
        // long. Home and Delete then take the "a", leaving "bc".
        Keys(Key.Left, Key.Backspace, Key.Home, Key.Delete);
        Assert.Equal("bc", input.Value);

        Send(Down(Key.A, KeyModifiers.Control), Down(Key.C, KeyModifiers.Control), Down(Key.End), Down(Key.V, KeyModifiers.Control));
        Assert.Equal("bcbc", input.Value);
        // Shift with Left twice selects the last "bc", and the typed "x" replaces it.
        Send(Down(Key.Left, KeyModifiers.Shift), Down(Key.Left, KeyModifiers.Shift), Type("x"));
        Assert.Equal("bcx", input.Value);
        Keys(Key.Enter);
        Assert.Equal(["bcx"], submitted);
        Assert.False(input.HasFocus || WantsText);
    }

    [Fact]
    public void TheInputMethodWritesInPlace()
    {
        Tap(default);
        Send(Type("山さん"));
        Keys(Key.Left, Key.Left);
        Send(Compose("かわ"));
        // The composition appears at the caret, after the first character, but only in the label;
        // Value waits until the text is final.
        Assert.Equal(("山さん", "山かわさん"), (input.Value, input.Label.Text));
        // Its own keys must not edit the text.
        Keys(Key.Backspace, Key.Enter);
        Assert.Empty(submitted);
        Send(Compose(""), Type("川"));
        // Had the earlier Backspace reached the field, the first character would be missing here.
        Assert.Equal("山川さん", input.Value);
    }

    /// <summary>Chinese input methods keep a whole name underlined until Enter, but the player has written it.</summary>
    [Fact]
    public void WhatIsStillUnderlinedStaysWhenTheFieldIsLeft()
    {
        Tap(default);
        Send(Type("王"), Compose("小美"));
        // A press into the field leaves the input method alone.
        Tap(new(-90, 0));
        Assert.Equal(("王", "王小美"), (input.Value, input.Label.Text));
        Tap(new(400, 200));
        // Leaving the field turns the composition into entered text, but submits nothing because
        // SubmitsWhenLeft is still off.
        Assert.Equal(("王小美", "王小美"), (input.Value, input.Label.Text));
        Assert.Empty(submitted);

        input.SubmitsWhenLeft = true;
        input.Limit = 4;
        Tap(new(90, 0));
        Send(Compose("はな"));
        Tap(new(400, 200));
        // Three characters are there and the limit is 4, so only the first of the two underlined
        // ones fits.
        Assert.Equal(["王小美は"], submitted);

        // Closing the window submits nothing.
        Tap(default);
        Keys(Key.Backspace);
        Send(Compose("な"));
        input.Object.SetActive(false);
        Assert.Single(submitted);
        Assert.False(WantsText || input.HasFocus);
    }

    [Fact]
    public void LeavingMaySubmitAndEscapeTakesBack()
    {
        Tap(default);
        Send(Type("left to a button"));
        Tap(new(400, 200));
        Assert.Empty(submitted);

        input.Value = "";
        input.SubmitsWhenLeft = true;
        input.Limit = 5;
        Tap(default);
        Send(Type("abc\ndefg"));
        // The line break is dropped and doesn't count towards the limit: "abc" and "de" make five.
        Assert.Equal("abcde", input.Value);
        Tap(new(400, 200));
        Assert.Equal(["abcde"], submitted);
        Tap(default);
        Keys(Key.Backspace, Key.Escape);
        // Escape brings back the text the field had when it was entered, and leaves it without
        // submitting even though SubmitsWhenLeft is on.
        Assert.Equal("abcde", input.Value);
        Assert.Single(submitted);
        Assert.False(input.HasFocus);

        // What code sets instead of a refused text isn't the player's.
        Tap(default);
        Send(Type("x"));
        input.Value = "name";
        Tap(new(400, 200));
        // Leaving would normally submit a changed text, but this change came from an assignment to
        // Value.
        Assert.Single(submitted);

        // Closing the window submits nothing and ends the system's text input.
        Tap(default);
        Send(Down(Key.Backspace));
        input.Object.SetActive(false);
        Assert.Single(submitted);
        Assert.False(WantsText || input.HasFocus);
    }

    [Fact]
    public void TheCaretStaysInSight()
    {
        Tap(default);
        var text = string.Concat(Enumerable.Range(0, 40).Select(i => (char)('a' + i % 26)));
        Send(Type(text));
        // Forty letters run once through the alphabet and on to "n". The label holds only the
        // stretch around the caret, so it must end there.
        Assert.EndsWith("lmn", input.Label.Text);
        Assert.True(input.Label.Text.Length < 30);
        Keys(Key.Home);
        Assert.StartsWith("abc", input.Label.Text);
        // A press puts the caret where it hits.
        Tap(new(0, 0));
        Send(Type("|"));
        Assert.InRange(input.Value.IndexOf('|'), 5, 20);
        Tap(new(0, 0));
        Tap(new(0, 0));
        Send(Type("all"));
        // Two taps on the same spot select everything, so the typed word replaces the whole text.
        Assert.Equal("all", input.Value);

        // A whole book, pasted by mistake, mustn't hold the game up.
        Platform.Clipboard.Text = new string('x', 299 - input.Value.Length) + string.Concat(Enumerable.Repeat("👪", 100_000));
        Send(Down(Key.V, KeyModifiers.Control));
        // The x's fill the text to 299 chars. Each emoji needs two, and the exact length shows
        // that not even half of one was let in.
        Assert.Equal(299, input.Value.Length);
    }
}
