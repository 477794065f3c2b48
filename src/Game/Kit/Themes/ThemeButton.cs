/*
 * Puts the theme's sprite names on the four states of the Button beside it. ThemeWidget calls
 * UpdateTheme at the start, and only once it has found a theme, hence the null-forgiving access.
 */
using Marrowby.Engine;

namespace Marrowby;

public class ThemeButton : ThemeWidget
{
    [Authored("Key of the usual look.")]
    private string nornalKey = "";

    [Authored("Key of the look under the mouse.")]
    private string hoverKey = "";

    [Authored("Key of the pressed look.")]
    private string pressedKey = "";

    [Authored("Key of the disabled look.")]
    private string disabledKey = "";

    protected override void UpdateTheme()
    {
        if (Object.GetComponent<Button>() is not { } button)
        {
            return;
        }

        // An empty key, or one the theme lacks, yields null and the state keeps its present name.
        // The atlas of the entry is not used.
        button.NormalSpriteName = theme!.GetSpriteTheme(nornalKey)?.spriteName ?? button.NormalSpriteName;
        button.HoverSpriteName = theme.GetSpriteTheme(hoverKey)?.spriteName ?? button.HoverSpriteName;
        button.PressedSpriteName = theme.GetSpriteTheme(pressedKey)?.spriteName ?? button.PressedSpriteName;
        button.DisabledSpriteName = theme.GetSpriteTheme(disabledKey)?.spriteName ?? button.DisabledSpriteName;
    }
}
