using Marrowby.Engine;

namespace Marrowby;

/// <summary>A part of a screen that looks as the screen's theme says. It asks once, before its first frame.</summary>
public abstract class ThemeWidget : Component
{
    protected UITheme? theme;

    protected override void OnStarted() => Apply();

    protected abstract void UpdateTheme();

    private void Apply()
    {
        theme = Object.GetComponentInParent<BaseUI>()?.Theme.Alive();
        if (theme is not null)
        {
            UpdateTheme();
        }
    }
}
