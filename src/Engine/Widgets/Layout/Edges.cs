/*
 * Holds the insets of a rectangle and reads them from text. Parse only wraps TryParse and throws
 * where that returns false; TryParse collects up to four numbers and then orders them by their
 * count. Numbers are read in the invariant culture, whatever provider is passed.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Marrowby.Engine;

/// <summary>Four distances inwards from the sides. Written "24" (all), "12 24" (top and bottom, sides) or "top right bottom left".</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom) : IParsable<Edges>
{
    public Edges(float all) : this(all, all, all, all) { }

    public float Width => Left + Right;
    public float Height => Top + Bottom;

    public static Edges Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var edges) ? edges : throw new FormatException($"'{text}' are no edges: one, two or four numbers are.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Edges edges)
    {
        edges = default;
        Span<float> numbers = stackalloc float[4];
        var count = 0;
        foreach (var range in text.AsSpan().Split(' '))
        {
            var part = text.AsSpan()[range];
            // Repeated spaces yield empty parts, which don't count as numbers.
            if (part.IsEmpty)
            {
                continue;
            }

            // The count is tested first, so a fifth number fails before it could index past the
            // buffer.
            if (count == 4 || !float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[count++]))
            {
                return false;
            }
        }

        switch (count)
        {
            case 1: edges = new Edges(numbers[0]); return true;
            case 2: edges = new Edges(numbers[1], numbers[0], numbers[1], numbers[0]); return true;
            // Text goes clockwise from the top, the constructor from the left: "1 2 3 4" gives
            // Left 4, Top 1, Right 2, Bottom 3.
            case 4: edges = new Edges(numbers[3], numbers[0], numbers[1], numbers[2]); return true;
            default: return false;
        }
    }
}
