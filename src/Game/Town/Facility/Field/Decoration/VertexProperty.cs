using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Marrowby;

/// <summary>
/// A point of an object at which an avatar stands, and where it looks. Templates write the two numbers and then, in any order,
/// what else there is to say: "40,-96,Up,Left,WorkSkip".
/// </summary>
public readonly record struct VertexProperty(Vector2 vertex, VertexProperty.Vertical vertical, VertexProperty.Horizon horizon, VertexProperty.Option[]? options) : IParsable<VertexProperty>
{
    public enum Vertical
    {
        /// <summary>The avatar keeps its direction.</summary>
        Keep = 0,
        Up = 1,
        Down = 2,
    }

    public enum Horizon
    {
        /// <summary>The avatar keeps its direction.</summary>
        Keep = 0,
        Left = 1,
        Right = 2,
    }

    public enum Option
    {
        /// <summary>Avatars never choose this point by chance.</summary>
        WorkSkip = 0,
        UpOnly = 1,
        DownOnly = 2,
    }

    public static VertexProperty Parse(string text, IFormatProvider? provider) => TryParse(text, provider, out var point)
        ? point
        : throw new FormatException($"'{text}' is no point with directions.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out VertexProperty point)
    {
        point = default;
        if (text?.Split(',') is not [var x, var y, .. var words] || !TryNumber(x, out var left) || !TryNumber(y, out var height))
        {
            return false;
        }

        var (vertical, horizon, options) = (Vertical.Keep, Horizon.Keep, new List<Option>());
        foreach (var word in words)
        {
            if (Enum.TryParse(word, out Option option))
            {
                options.Add(option);
            }
            else if (Enum.TryParse(word, out Vertical up))
            {
                vertical = up;
            }
            else if (Enum.TryParse(word, out Horizon side))
            {
                horizon = side;
            }
            else
            {
                return false;
            }
        }

        point = new VertexProperty(new Vector2(left, height), vertical, horizon, [.. options]);
        return true;
    }

    public bool ContainsOption(Option option) => options is not null && Array.IndexOf(options, option) >= 0;

    private static bool TryNumber(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
}
