/*
 * Colours the letters and rim of the Label beside it by two independent keys, once ThemeWidget has
 * found a theme.
 */
using Marrowby.Engine;

namespace Marrowby;

public class ThemeLabel : ThemeWidget
{
    [Authored("Key of the colour.")]
    private string key = "";

    [Authored("Key of the colour of the letters' rim.")]
    private string rimKey = "";

    protected override void UpdateTheme()
    {
        if (Object.GetComponent<Label>() is not { } label)
        {
            return;
        }

        // A colour the theme lacks stays as it was.
        label.Color = theme!.GetLabelTheme(key)?.colorTint ?? label.Color;
        label.EffectColor = theme.GetLabelTheme(rimKey)?.colorTint ?? label.EffectColor;
    }
}
