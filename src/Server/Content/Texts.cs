namespace Marrowby.Server;

/// <summary>The few texts of the edition that the server says itself: names of computer-run people and messages to players.</summary>
public sealed class Texts
{
    private static readonly string[] Wanted = ["Server.", "Avatar.", "Banner.", "User.FamilyName"];

    private readonly Dictionary<string, string> texts = [];

    /// <summary>Reads the client's text table, a line "key,text" each.</summary>
    public Texts(IEnumerable<string> lines)
    {
        foreach (var line in lines)
        {
            var cut = line.IndexOf(',');
            if (cut > 0 && Array.Exists(Wanted, prefix => line.StartsWith(prefix, StringComparison.Ordinal)))
            {
                var text = line[(cut + 1)..];
                texts[line[..cut]] = (text is ['"', .., '"'] ? text[1..^1].Replace("\"\"", "\"") : text).Replace("\\n", "\n");
            }
        }
    }

    /// <summary>The text of a key; the key itself when it has none, so that the gap shows.</summary>
    public string this[string key] => texts.GetValueOrDefault(key, key);

    /// <summary>The texts of a key that ends in numbers, from 1 on without a gap.</summary>
    public IReadOnlyList<string> Numbered(string key)
    {
        var found = new List<string>();
        while (texts.TryGetValue(key + (found.Count + 1), out var text))
        {
            found.Add(text);
        }

        return found;
    }
}
