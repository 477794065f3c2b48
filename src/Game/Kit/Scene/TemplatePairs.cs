/*
 * Cuts text lazily at commas, so a piece without a space throws only when the enumeration reaches
 * it.
 */
namespace Marrowby;

/// <summary>Reads lists of pairs from templates: "key value, key value".</summary>
public static class TemplatePairs
{
    public static IEnumerable<(string Key, string Value)> Read(string text)
    {
        foreach (var pair in text.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // At most two parts, so "a b c" gives "a" and "b c".
            var words = pair.Split(' ', 2, StringSplitOptions.TrimEntries);
            yield return words is [var key, var value] ? (key, value) : throw new FormatException($"'{pair}' is no pair.");
        }
    }
}
