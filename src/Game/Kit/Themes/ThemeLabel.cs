using Marrowby.Engine;

namespace Marrowby;

public class ThemeLabel : ThemeWidget
{
    [Authored("Key of the colour.")]
    private string key = "";

    protected override void UpdateTheme()
    {
        if (theme!.GetLabelTheme(key) is { } found && Object.GetComponent<Label>() is { } label)
        {
            label.Color = found.colorTint;
        }
    }
}
