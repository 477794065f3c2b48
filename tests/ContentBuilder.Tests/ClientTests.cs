/*
 * Searches the source code of the client for quoted names and looks each of them up in the content
 * that should provide it. Every test hands one of the patterns at the end to Literals, which
 * yields the names with file and line, and expects the list of unknown names to be empty. A
 * failure therefore prints where the wrong names stand.
 */
using System.Text;
using System.Text.RegularExpressions;
using Marrowby.ContentBuilder;
using Marrowby.ContentBuilder.Sound;
using Marrowby.Engine;

namespace Marrowby.Tests;

/// <summary>The client asks for sounds and texts by names in its code. Each of them has to exist.</summary>
public sealed partial class ClientTests
{
    private static readonly ContentFolder Content = new(Path.Combine(TableTests.Repository, "content"));

    [Fact]
    public void EverySoundThatTheClientNamesIsComposed()
    {
        var effects = SoundLibrary.EffectsOf(Content).Select(e => e.Name).ToHashSet();
        Assert.Empty(Literals(SoundName()).Where(name => !effects.Contains(name.Text)).Select(name => $"{name.Place}: {name.Text}"));
    }

    [Fact]
    public void EveryTextThatTheClientNamesIsWritten()
    {
        // Asks the Japanese table alone. The build of the tables reports a text that the Chinese
        // one lacks.
        var texts = new TextTable(Content.PathOf("texts/ja.csv"), "ja", new());
        Assert.Empty(Literals(TextKey()).Where(key => texts.Find(key.Text) is null).Select(key => $"{key.Place}: {key.Text}"));
    }

    [Fact]
    public void EveryPictureThatTheClientNamesIsPainted()
    {
        var pictures = UiPictures.Names.ToHashSet();
        Assert.Empty(Literals(PictureName()).Where(name => !pictures.Contains(name.Text)).Select(name => $"{name.Place}: {name.Text}"));
    }

    [Fact]
    public void EveryScreenThatTheClientOpensByNameHasATemplate()
    {
        var templates = new TemplateSources();
        foreach (var (name, text) in Templates.FilesOf(Content).Where(static file => file.Name.EndsWith(".xml")))
        {
            templates.Add(name, Encoding.UTF8.GetString(text));
        }

        var opened = Literals(ScreenName()).ToList();
        // Without this, a pattern that no longer fits the code would find nothing, and the test
        // would pass.
        Assert.NotEmpty(opened);
        Assert.Empty(opened.Where(name => templates.Find(name.Text) is null).Select(name => $"{name.Place}: {name.Text}"));
    }

    /// <summary>
    /// Reads line by line, so a pattern has to fit within one line. The name has to be its group 1,
    /// which is why the other groups are written as (?:...). Folders named obj are left out.
    /// </summary>
    private static IEnumerable<(string Text, Place Place)> Literals(Regex pattern) =>
        from file in Directory.GetFiles(Path.Combine(TableTests.Repository, "src", "Game"), "*.cs", SearchOption.AllDirectories)
        where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")
        from line in File.ReadLines(file).Select((text, i) => (Text: text, Number: i + 1))
        from Match match in pattern.Matches(line.Text)
        select (match.Groups[1].Value, new Place(Path.GetRelativePath(TableTests.Repository, file), line.Number));

    /// <summary>
    /// A name with a brace doesn't match, as its value is known only at run time: "se_{kind}" is
    /// passed over.
    /// </summary>
    [GeneratedRegex("\"((?:se|jingle)_[^\"{]+)\"")]
    private static partial Regex SoundName();

    [GeneratedRegex("Localization\\.Get\\(\"([^\"{]+)\"\\)")]
    private static partial Regex TextKey();

    [GeneratedRegex("\"((?:Icon|Round|Sign|Ui|Point|Stage)/[^\"{]+)\"")]
    private static partial Regex PictureName();

    /// <summary>
    /// Allows for one list of type arguments before the bracket. What follows the name is left
    /// open, as more arguments may come.
    /// </summary>
    [GeneratedRegex("(?:PresentUI|GenerateUI|FeatureScreens\\.Present|Templates\\.Find|Templates\\.Create)(?:<[^>]*>)?\\(\"([^\"{]+)\"")]
    private static partial Regex ScreenName();
}
