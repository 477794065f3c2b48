using Marrowby.Engine;

namespace Marrowby;

/// <summary>The languages of the editions, and the files in which authors write their texts.</summary>
public static class Localizer
{
    private static readonly Dictionary<Language, string[]> tables = new()
    {
        [Language.Japanese] = ["content/texts/ja.csv"],
        [Language.TraditionalChinese] = ["content/texts/zh-tw.csv"],
    };

    public enum Language
    {
        Japanese = 0,
        TraditionalChinese = 1,
    }

    public static IEnumerable<Language> Languages => tables.Keys;

    public static Language GetCurrentLanguage() => Enum.TryParse<Language>(Localization.Language, out var language) ? language : Language.Japanese;

    /// <summary>The language that a build is made for.</summary>
    public static Language DefineToLanguage(string defineSymbols) =>
        defineSymbols.Contains("LOCALIZE_TAIWAN", StringComparison.Ordinal) ? Language.TraditionalChinese : Language.Japanese;

    /// <summary>The authors' file, seen from the folder of the project. Throws when there is none.</summary>
    public static string GetLocalizationFilepath(Language language) =>
        Array.Find(tables.GetValueOrDefault(language, []), File.Exists)
        ?? throw new FileNotFoundException(language + "のローカライズファイルが存在しません");
}
