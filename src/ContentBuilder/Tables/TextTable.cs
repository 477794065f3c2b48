using System.Text;

namespace Marrowby.ContentBuilder;

/// <summary>All texts of one language by key. A line of the file is a key, a comma and the text; \n is a line break.</summary>
public sealed class TextTable
{
    private readonly Dictionary<string, (string Text, Place Place)> texts = [];

    public TextTable(string path, string name, Faults faults)
    {
        Name = name;
        int line = 0;
        foreach (string row in File.ReadLines(path, Encoding.UTF8))
        {
            line++;
            if (line == 1 || row.Length == 0 || row[0] == '#')
            {
                continue;
            }

            var place = new Place(name, line);
            int comma = row.IndexOf(',');
            string text = comma < 0 ? "" : Unquoted(row[(comma + 1)..]);
            if (string.IsNullOrWhiteSpace(text))
            {
                faults.Add(place, "there is no text after the key");
            }
            else if (!texts.TryAdd(row[..comma], (text, place)))
            {
                faults.Add(place, $"{row[..comma]} already has a text");
            }
        }
    }

    public string Name { get; }

    public IEnumerable<string> Keys => texts.Keys;

    public Place PlaceOf(string key) => texts[key].Place;

    /// <summary>The text as it is read, for documents that don't pass through the client's table.</summary>
    public string? Find(string key) => texts.TryGetValue(key, out var found) ? found.Text.Replace("\\n", "\n") : null;

    /// <summary>The table as the client reads it, its language named in the first line.</summary>
    public string Write(string language)
    {
        var table = new StringBuilder("KEY,").Append(language).Append('\n');
        foreach (var (key, (text, _)) in texts.OrderBy(t => t.Key, StringComparer.Ordinal))
        {
            table.Append(key).Append(',').Append(text.AsSpan().ContainsAny(',', '"') ? $"\"{text.Replace("\"", "\"\"")}\"" : text).Append('\n');
        }

        return table.ToString();
    }

    private static string Unquoted(string text) =>
        text.Length > 1 && text[0] == '"' && text[^1] == '"' ? text[1..^1].Replace("\"\"", "\"") : text;
}
