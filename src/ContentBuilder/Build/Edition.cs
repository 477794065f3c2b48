namespace Marrowby.ContentBuilder;

/// <summary>One of the two editions of the game: its name on disk, the name its language has in the game, that of its text table.</summary>
public sealed record Edition(string Name, string Language, string TextTable)
{
    public static readonly IReadOnlyList<Edition> All = [new("ja", "Japanese", "Localization"), new("zh-tw", "TraditionalChinese", "Localization_zh-tw")];

    public string TextFile => $"texts/{Name}.csv";
}
