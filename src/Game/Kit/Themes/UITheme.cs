using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Looks by key. Themed parts of a screen take theirs from the theme of that screen, so that one template serves several
/// places of the game.
/// </summary>
public class UITheme : Component
{
    [Authored("\"key sprite\" for each sprite, between commas.")]
    private List<SpriteTheme> spriteThemes = [];

    [Authored("\"key colour\" for each colour of letters, between commas.")]
    private List<LabelTheme> labelThemes = [];

    /// <summary>None when the theme says nothing about the key.</summary>
    public SpriteTheme? GetSpriteTheme(string key) => key.Length == 0 ? null : spriteThemes.Find(theme => theme.key == key);

    /// <inheritdoc cref="GetSpriteTheme"/>
    public LabelTheme? GetLabelTheme(string key) => key.Length == 0 ? null : labelThemes.Find(theme => theme.key == key);

    /// <summary>Lets template files write themes.</summary>
    internal static void Register()
    {
        TemplateValues.Register<List<SpriteTheme>>((text, _) =>
            TemplatePairs.Read(text).Select(pair => new SpriteTheme(pair.Key, SpriteAtlas.Common, pair.Value)).ToList());
        TemplateValues.Register<List<LabelTheme>>((text, context) =>
            TemplatePairs.Read(text).Select(pair => new LabelTheme(pair.Key, (Color)TemplateValues.Read(pair.Value, typeof(Color), context)!)).ToList());
    }
}

public sealed record SpriteTheme(string key, SpriteAtlas atlas, string spriteName);

public sealed record LabelTheme(string key, Color colorTint);
