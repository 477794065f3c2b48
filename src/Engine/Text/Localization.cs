using System.Text;

namespace Marrowby.Engine;

/// <summary>
/// The text table: texts by key in one language at a time. Its source is CSV: "key,text" a line, "#" begins a comment,
/// quotes enclose a text with commas, \n is a line break.
/// </summary>
public static class Localization
{
    private static Dictionary<string, string> texts = [];
    private static string language = "";

    public static IReadOnlyDictionary<string, string> Texts => texts;

    /// <summary>The name of the present language. Setting it tells all listeners that texts may have changed.</summary>
    public static string Language
    {
        get => language;
        set
        {
            language = value;
            Changed?.Invoke();
        }
    }

    public static event Action? Changed;

    public static bool Has(string key) => texts.ContainsKey(key);

    /// <summary>The text of a key; the key itself when the table lacks it.</summary>
    public static string Get(string key)
    {
        if (texts.TryGetValue(key, out var text))
        {
            return text;
        }

        if (texts.Count > 0)
        {
            Log.Warning($"There is no text '{key}'.");
        }

        return key;
    }

    /// <summary>Replaces the table. Of two lines with one key the later one holds.</summary>
    public static void LoadCsv(string csv)
    {
        var texts = new Dictionary<string, string>();
        foreach (var raw in csv.AsSpan().TrimStart('\uFEFF').EnumerateLines())
        {
            var comma = raw.IndexOf(',');
            if (comma <= 0 || raw[0] == '#')
            {
                continue;
            }

            texts[raw[..comma].Trim().ToString()] = ReadText(raw[(comma + 1)..]);
        }

        Localization.texts = texts;
    }

    private static string ReadText(ReadOnlySpan<char> text)
    {
        if (text.Length >= 2 && text[0] == '"' && text[^1] == '"')
        {
            text = text[1..^1];
        }

        if (!text.Contains('\\') && !text.Contains('"'))
        {
            return text.ToString();
        }

        var made = new StringBuilder(text.Length);
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\\' && i + 1 < text.Length && text[i + 1] == 'n')
            {
                made.Append('\n');
                i++;
            }
            else if (text[i] == '"' && i + 1 < text.Length && text[i + 1] == '"')
            {
                made.Append(text[++i]);
            }
            else
            {
                made.Append(text[i]);
            }
        }

        return made.ToString();
    }
}
