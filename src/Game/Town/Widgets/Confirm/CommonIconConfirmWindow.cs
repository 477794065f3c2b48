using System.Drawing;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A question with a picture of what it is about.</summary>
public class CommonIconConfirmWindow : ConfirmWindow
{
    [Authored("Shows what it is about.")]
    private Picture iconSprite = null!;

    public Picture IconSprite => iconSprite;

    /// <summary>Without a text both buttons keep their own, and both are shown.</summary>
    public static CommonIconConfirmWindow Generate(string message, string? okString = null, string? cancelString = null)
    {
        var window = Instanciate<CommonIconConfirmWindow>();
        window.UpdateView(message, okString ?? window.okButtonLabel.Text, cancelString ?? window.cancelButtonLabel.Text);
        return window;
    }

    public static CommonIconConfirmWindow Generate(
        string iconName, Rectangle iconSize, string message, string? okString = null, string? cancelString = null)
    {
        var window = Generate(message, okString, cancelString);
        window.SetIcon(iconName, iconSize);
        return window;
    }

    /// <summary>The picture grows around its place.</summary>
    public void SetIcon(string iconName, Rectangle iconSize)
    {
        iconSprite.SpriteName = iconName;
        iconSprite.Size = new Vector2(iconSize.Width, iconSize.Height);
    }
}
