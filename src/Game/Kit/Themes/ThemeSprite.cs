/*
 * Gives the Picture beside it the atlas and sprite that the screen's theme holds under one key.
 */
using Marrowby.Engine;

namespace Marrowby;

public class ThemeSprite : ThemeWidget
{
    [Authored("Key of the sprite.")]
    private string key = "";

    [Authored("Not seen in themes that say nothing about it.")]
    private bool disableIfThemeNotFound;

    protected override void UpdateTheme()
    {
        if (Object.GetComponent<Picture>() is not { } sprite)
        {
            return;
        }

        if (theme!.GetSpriteTheme(key) is { } found)
        {
            sprite.Enabled = true;
            sprite.Atlas = found.atlas;
            sprite.SpriteName = found.spriteName;
        }
        else if (disableIfThemeNotFound)
        {
            // Reached only with a theme that lacks the key; without any theme UpdateTheme isn't
            // called and the picture stays as it was.
            sprite.Enabled = false;
        }
    }
}
