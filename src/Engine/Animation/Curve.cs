using System.Globalization;

namespace Marrowby.Engine;

/// <summary>
/// An authored curve: values at times and the way between them. Before its first and after its last key it keeps their
/// values. Written as <c>0: 0  0.4: 1 out  1: 0 smooth</c>; the word says how the value comes to this key.
/// </summary>
public sealed class Curve
{
    private readonly float[] times, values;
    private readonly Ease[] eases;

    public Curve(params ReadOnlySpan<(float Time, float Value, Ease Ease)> keys)
    {
        if (keys.Length == 0)
        {
            throw new ArgumentException("A curve needs a key.");
        }

        times = new float[keys.Length];
        values = new float[keys.Length];
        eases = new Ease[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            if (i > 0 && keys[i].Time < keys[i - 1].Time)
            {
                throw new ArgumentException("The keys of a curve go forward in time.");
            }

            (times[i], values[i], eases[i]) = keys[i];
        }
    }

    /// <summary>From 0 to 1 in the given way.</summary>
    public static Curve Of(Ease ease) => new((0, 0, Ease.Linear), (1, 1, ease));

    public static Curve Parse(string text)
    {
        var keys = KeyText.Read(text);
        return new([.. keys.Select(static k => (k.Time, KeyText.Numbers(k.Words) is [var value] ? value : throw new FormatException($"'{string.Join(' ', k.Words)}' is no number."), k.Ease))]);
    }

    public float Length => times[^1];

    public float Evaluate(float time)
    {
        var (index, part) = Find(times, eases, time);
        return part <= 0 ? values[index] : values[index] + (values[index + 1] - values[index]) * part;
    }

    /// <summary>The last key at or before a time, and how far the value is on its way to the next one.</summary>
    internal static (int Key, float Part) Find(float[] times, Ease[] eases, float time)
    {
        var next = 0;
        while (next < times.Length && times[next] <= time)
        {
            next++;
        }

        if (next == 0)
        {
            return (0, 0);
        }

        if (next == times.Length)
        {
            return (next - 1, 0);
        }

        var span = times[next] - times[next - 1];
        return (next - 1, eases[next].Apply((time - times[next - 1]) / span));
    }
}

/// <summary>Reads rows of keys: <c>TIME: VALUE ... [EASE]</c>, again and again.</summary>
internal static class KeyText
{
    public readonly record struct Key(float Time, string[] Words, Ease Ease);

    public static List<Key> Read(string text)
    {
        var keys = new List<Key>();
        var words = new List<string>();
        float? time = null;
        foreach (var word in text.Split([' ', '\t', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (word.EndsWith(':') && float.TryParse(word.AsSpan(0, word.Length - 1), NumberStyles.Float, CultureInfo.InvariantCulture, out var next))
            {
                Close();
                time = next;
            }
            else
            {
                words.Add(word);
            }
        }

        Close();
        if (keys.Count == 0)
        {
            throw new FormatException("There are no keys: \"0: 0  1: 1 smooth\" has two.");
        }

        return keys;

        void Close()
        {
            if (time is not { } at)
            {
                if (words.Count > 0)
                {
                    throw new FormatException($"'{words[0]}' has no time before it.");
                }

                return;
            }

            var ease = Ease.Linear;
            if (words.Count > 1 && char.IsLetter(words[^1][0]) && Enum.TryParse(words[^1], true, out ease))
            {
                words.RemoveAt(words.Count - 1);
            }

            if (words.Count == 0)
            {
                throw new FormatException($"There is no value at {at}.");
            }

            if (keys.Count > 0 && at < keys[^1].Time)
            {
                throw new FormatException($"{at} comes after {keys[^1].Time}.");
            }

            keys.Add(new(at, [.. words], ease));
            words.Clear();
        }
    }

    /// <summary>Up to four numbers, a colour as four, true and false as 1 and 0; null for anything else.</summary>
    public static float[]? Numbers(string[] words)
    {
        if (words is [var only])
        {
            if (only is "true" or "yes")
            {
                return [1];
            }

            if (only is "false" or "no")
            {
                return [0];
            }

            if (only.StartsWith('#') && Color.TryParse(only, null, out var c))
            {
                return [c.R, c.G, c.B, c.A];
            }
        }

        if (words.Length > 4)
        {
            return null;
        }

        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
            {
                // Taken for a name, "24,10" would move nothing, and nobody would notice.
                return words[i][0] is '-' or (>= '0' and <= '9') ? throw new FormatException($"'{words[i]}' is no number. Numbers stand apart: \"24 10\".") : null;
            }
        }

        return numbers;
    }
}
