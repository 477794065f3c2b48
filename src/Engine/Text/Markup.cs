using System.Globalization;

namespace Marrowby.Engine;

/// <summary>Which marks within a text change its look.</summary>
public enum TextMarkup
{
    /// <summary>None: every character is shown.</summary>
    None,
    /// <summary><c>[rrggbb]</c> colours what follows until <c>[-]</c>, which brings the colour before it back.</summary>
    Brackets,
    /// <summary><c>&lt;color=#rrggbb&gt;</c>, <c>&lt;size=20&gt;</c>, <c>&lt;b&gt;</c> and <c>&lt;i&gt;</c>, each until its closing tag.</summary>
    Tags,
}

/// <summary>Reads marks out of a text and keeps the look that they leave. Anything that is no whole mark is ordinary text.</summary>
internal struct Markup(TextMarkup kind, float size)
{
    public struct Look
    {
        /// <summary>0: the text's own colour.</summary>
        public uint Color;
        public float Scale;
        public GlyphStyle Style;
    }

    private const int Deepest = 16;

    [System.Runtime.CompilerServices.InlineArray(Deepest)]
    private struct Looks { private Look first; }

    private Looks before;
    private int depth;
    public Look Now = new() { Scale = 1 };

    /// <summary>Length of the mark at the beginning of a text; 0 if there is none.</summary>
    public int Read(ReadOnlySpan<char> text) => kind switch
    {
        TextMarkup.Brackets when text[0] == '[' => ReadBracket(text),
        TextMarkup.Tags when text[0] == '<' => ReadTag(text),
        _ => 0,
    };

    private int ReadBracket(ReadOnlySpan<char> text)
    {
        if (text.StartsWith("[-]"))
        {
            Pop();
            return 3;
        }

        if (text.Length < 8 || text[7] != ']' || !TryReadColor(text[1..7], out var color))
        {
            return 0;
        }

        Push();
        Now.Color = color;
        return 8;
    }

    private int ReadTag(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf('>');
        if (end < 0)
        {
            return 0;
        }

        var tag = text[1..end];
        if (tag is "/color" or "/size" or "/b" or "/i")
        {
            Pop();
            return end + 1;
        }

        var look = Now;
        if (tag is "b")
        {
            look.Style |= GlyphStyle.Bold;
        }
        else if (tag is "i")
        {
            look.Style |= GlyphStyle.Italic;
        }
        else if (tag.StartsWith("color=") && TryReadColor(tag[6..].Trim('"').TrimStart('#'), out var color))
        {
            look.Color = color;
        }
        else if (tag.StartsWith("size=") && float.TryParse(tag[5..], NumberStyles.Float, CultureInfo.InvariantCulture, out var wanted) && wanted > 0)
        {
            look.Scale = wanted / size;
        }
        else
        {
            return 0;
        }

        Push();
        Now = look;
        return end + 1;
    }

    private void Push()
    {
        // Text nested deeper keeps its colours but loses the way back to the first ones.
        if (depth == Deepest)
        {
            return;
        }

        before[depth++] = Now;
    }

    private void Pop()
    {
        if (depth > 0)
        {
            Now = before[--depth];
        }
    }

    private static bool TryReadColor(ReadOnlySpan<char> digits, out uint color)
    {
        color = 0;
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
        {
            return false;
        }

        if (digits.Length == 6)
        {
            value = value << 8 | 0xFF;
        }

        color = System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(value);
        // Nothing may look like "no colour".
        if (color == 0)
        {
            color = 1;
        }

        return true;
    }
}
