using Marrowby.Engine;

namespace Marrowby;

/// <summary>A line that a noble says in a situation, in towns from a rank on. {0} is the noble's wish, {1} the class of the town.</summary>
public sealed record ParadeNobleWord(string NobleName, string Key, int Rank, string Description)
{
    public bool IsMatch(string nobleName, string key, int rank) => NobleName == nobleName && Key == key && Rank == rank;
}

/// <summary>All lines of the nobles. They stand in the text table as "ParadeWord.Queen.Normal1.8": who, when, and from which rank on.</summary>
public sealed class ParadeNobleWordsData
{
    private const string prefix = "ParadeWord.";

    public readonly List<ParadeNobleWord> paradeNobleWords = [.. Localization.Texts.Where(static text => text.Key.StartsWith(prefix, StringComparison.Ordinal)).Select(Read)];

    private static ParadeNobleWord Read(KeyValuePair<string, string> text)
    {
        var parts = text.Key[prefix.Length..].Split('.');
        return new ParadeNobleWord(parts[0], string.Join('.', parts[1..^1]), int.Parse(parts[^1], System.Globalization.CultureInfo.InvariantCulture), text.Value);
    }
}
