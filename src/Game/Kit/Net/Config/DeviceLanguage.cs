using System.Runtime.InteropServices;

namespace Marrowby;

/// <summary>The device's language as servers like to hear it.</summary>
public static class DeviceLanguage
{
    private static readonly Dictionary<string, string> known = new()
    {
        ["af"] = "Afrikaans",
        ["ar"] = "Arabic",
        ["eu"] = "Basque",
        ["be"] = "Belarusian",
        ["bg"] = "Bulgarian",
        ["ca"] = "Catalan",
        ["zh"] = "Chinese",
        ["cs"] = "Czech",
        ["da"] = "Danish",
        ["nl"] = "Dutch",
        ["en"] = "English",
        ["et"] = "Estonian",
        ["fo"] = "Faroese",
        ["fi"] = "Finnish",
        ["fr"] = "French",
        ["de"] = "German",
        ["el"] = "Greek",
        ["he"] = "Hebrew",
        ["hu"] = "Hungarian",
        ["is"] = "Icelandic",
        ["id"] = "Indonesian",
        ["it"] = "Italian",
        ["ja"] = "Japanese",
        ["ko"] = "Korean",
        ["lv"] = "Latvian",
        ["lt"] = "Lithuanian",
        ["no"] = "Norwegian",
        ["pl"] = "Polish",
        ["pt"] = "Portuguese",
        ["ro"] = "Romanian",
        ["ru"] = "Russian",
        ["hr"] = "Croatian",
        ["sk"] = "Slovak",
        ["sl"] = "Slovenian",
        ["es"] = "Spanish",
        ["sv"] = "Swedish",
        ["th"] = "Thai",
        ["tr"] = "Turkish",
        ["uk"] = "Ukrainian",
        ["vi"] = "Vietnamese",
    };

    /// <summary>The English name of the player's language.</summary>
    public static string FindLanguageName() => known[FindLanguageCode()];

    /// <summary>Two letters; "en" for all languages that servers don't expect.</summary>
    public static string FindLanguageCode() => FindLanguageCode(SystemLocale());

    /// <summary>From a name such as "hu_HU.UTF-8" or "zh-TW".</summary>
    public static string FindLanguageCode(string locale)
    {
        var name = locale.Split('.', '@')[0].Replace('_', '-');
        var code = name.Split('-')[0].ToLowerInvariant() switch
        {
            // Chinese of a place names its script, and servers know only Chinese as such.
            "zh" when name.Length > 2 => "en",
            "nb" or "nn" => "no",
            "sr" or "bs" or "sh" => "hr",
            "iw" => "he",
            "in" => "id",
            var other => other,
        };
        return known.ContainsKey(code) ? code : "en";
    }

    private static string SystemLocale()
    {
        foreach (var variable in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
        {
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } locale)
            {
                return locale;
            }
        }

        return OperatingSystem.IsWindows() ? WindowsLocale() : "";
    }

    /// <summary>The program knows no cultures, so it can't ask the runtime.</summary>
    private static string WindowsLocale()
    {
        Span<char> name = stackalloc char[85]; // LOCALE_NAME_MAX_LENGTH
        var length = GetUserDefaultLocaleName(ref name[0], name.Length);
        return new string(name[..Math.Max(0, length - 1)]);
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName(ref char name, int size);
}
