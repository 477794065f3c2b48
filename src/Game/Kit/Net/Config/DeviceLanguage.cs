namespace Marrowby;

/// <summary>The device's language as servers like to hear it.</summary>
public static class DeviceLanguage
{
    private static readonly HashSet<string> known =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is",
        "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro", "ru", "hr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    /// <summary>Two letters; "en" for all languages that nobody expects.</summary>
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
        return known.Contains(code) ? code : "en";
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

        return System.Globalization.CultureInfo.InstalledUICulture.Name;
    }
}
