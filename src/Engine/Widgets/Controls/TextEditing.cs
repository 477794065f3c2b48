using System.Globalization;

namespace Marrowby.Engine;

/// <summary>
/// A text with a caret and a selection, and what the keys do to it. Characters that consist of several units are never
/// taken apart.
/// </summary>
internal sealed class TextEditing
{
    /// <summary>A whole book, pasted by mistake, would take minutes to lay out.</summary>
    private const int Most = 300;

    public string Text { get; private set; } = "";

    /// <summary>Where typing goes on, in UTF-16 units.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; equal to the caret when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string Selected => Text[Start..End];

    /// <summary>The most units that typing may make of the text; 0: more than any field here is for.</summary>
    public int Limit { get; set; }

    public bool HasLines { get; set; }

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    public void MoveTo(int index, bool selects = false)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        // Between the halves of a character there is no place.
        if (Caret > 0 && Caret < Text.Length && char.IsLowSurrogate(Text[Caret]))
        {
            Caret--;
        }

        if (!selects)
        {
            Anchor = Caret;
        }
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    public void SelectWordAt(int index)
    {
        var start = Math.Clamp(index, 0, Text.Length);
        var end = start;
        while (start > 0 && !char.IsWhiteSpace(Text[start - 1]))
        {
            start--;
        }

        while (end < Text.Length && !char.IsWhiteSpace(Text[end]))
        {
            end++;
        }

        (Anchor, Caret) = (start, end);
    }

    /// <summary>Puts a text in the place of the selection. What is too long is left out at its end.</summary>
    public void Insert(string typed)
    {
        Span<char> clean = typed.Length <= 256 ? stackalloc char[typed.Length] : new char[typed.Length];
        var count = 0;
        foreach (var character in typed)
        {
            if (!char.IsControl(character) || HasLines && character == '\n')
            {
                clean[count++] = character;
            }
        }

        var room = Math.Max(0, (Limit > 0 ? Limit : Most) - (Text.Length - (End - Start)));
        if (count > room)
        {
            count = room > 0 && char.IsHighSurrogate(clean[room - 1]) ? room - 1 : room;
        }

        Text = string.Concat(Text.AsSpan(0, Start), clean[..count], Text.AsSpan(End));
        Caret = Anchor = Start + count;
    }

    public void Delete(bool forwards)
    {
        if (!HasSelection)
        {
            Caret = forwards ? Next(Caret) : Previous(Caret);
        }

        if (HasSelection)
        {
            Insert("");
        }
    }

    /// <summary>A key that moves the caret. False for any other key.</summary>
    public bool Move(Key key, bool selects, bool byWord)
    {
        switch (key)
        {
            // Without Shift the arrows first go to the end of the selection.
            case Key.Left: MoveTo(HasSelection && !selects ? Start : byWord ? PreviousWord(Caret) : Previous(Caret), selects); return true;
            case Key.Right: MoveTo(HasSelection && !selects ? End : byWord ? NextWord(Caret) : Next(Caret), selects); return true;
            case Key.Home: MoveTo(Text.LastIndexOf('\n', Math.Max(0, Caret - 1), Math.Max(0, Caret)) + 1, selects); return true;
            case Key.End: MoveTo(Text.IndexOf('\n', Caret) is >= 0 and var end ? end : Text.Length, selects); return true;
            default: return false;
        }
    }

    private int Next(int index) => index >= Text.Length ? index : index + StringInfo.GetNextTextElementLength(Text, index);

    private int Previous(int index)
    {
        var at = 0;
        while (at < index && Next(at) is var next && next < index)
        {
            at = next;
        }

        return at;
    }

    private int NextWord(int index)
    {
        while (index < Text.Length && !char.IsWhiteSpace(Text[index]))
        {
            index++;
        }

        while (index < Text.Length && char.IsWhiteSpace(Text[index]))
        {
            index++;
        }

        return index;
    }

    private int PreviousWord(int index)
    {
        while (index > 0 && char.IsWhiteSpace(Text[index - 1]))
        {
            index--;
        }

        while (index > 0 && !char.IsWhiteSpace(Text[index - 1]))
        {
            index--;
        }

        return index;
    }
}
