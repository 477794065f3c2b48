using System.Text;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Edits the authors' text files. The running game has no use for it.</summary>
public static class LocalizeUtil
{
    /// <summary>
    /// Replaces the texts of keys that a file has and adds the others at its end. Comments and all other lines stay as they
    /// are.
    /// </summary>
    public static void SaveLocalizationText(Dictionary<string, string> changeDict, string path)
    {
        var missing = new Dictionary<string, string>(changeDict);
        var lines = File.ReadAllLines(path).ToList();
        for (var i = 0; i < lines.Count && missing.Count > 0; i++)
        {
            var comma = lines[i].IndexOf(',');
            if (comma <= 0 || lines[i][0] == '#' || !missing.Remove(lines[i][..comma], out var text))
            {
                continue;
            }

            var key = lines[i][..comma];
            text = FormatLocalizeText(text);
            if (text != lines[i][(comma + 1)..])
            {
                Debug.LogFormat("Replace Localize text (key:{0}, text:{1})", key, text);
                lines[i] = $"{key},{text}";
            }
        }

        foreach (var (key, text) in missing)
        {
            Debug.LogFormat("Regist Localize text (key:{0}, text:{1})", key, FormatLocalizeText(text));
            lines.Add($"{key},{FormatLocalizeText(text)}");
        }

        File.WriteAllLines(path, lines, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
    }

    /// <summary>Gives a text as it is written to a file: on one line, and in quotes if it has a comma.</summary>
    public static string FormatLocalizeText(string text)
    {
        text = text.Replace("\n", "\\n").Replace("\r", "");
        return text.Contains(',') ? $"\"{text.Replace("\"", "\"\"")}\"" : text;
    }

    /// <summary>The keys whose text is this one.</summary>
    public static List<string> SearchDuplicateLocalizeTextKey(string text) =>
        [.. Localization.Texts.Where(pair => pair.Value == text).Select(pair => pair.Key)];

    /// <summary>For each language, whether its file has the key.</summary>
    public static Dictionary<Localizer.Language, bool> SearchSameKeyFlags(string key) => Localizer.Languages.ToDictionary(
        static language => language,
        language => File.ReadLines(Localizer.GetLocalizationFilepath(language)).Any(line => line.StartsWith(key + ",", StringComparison.Ordinal)));
}
