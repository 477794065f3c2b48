namespace Marrowby.ContentBuilder;

/// <summary>One of the two editions of the game: its name on disk, the name its language has in the game, its text file.</summary>
public sealed record Edition(string Name, string Language)
{
    public static readonly IReadOnlyList<Edition> All = [new("ja", "Japanese"), new("zh-tw", "TraditionalChinese")];

    public string TextFile => $"texts/{Name}.csv";
}
