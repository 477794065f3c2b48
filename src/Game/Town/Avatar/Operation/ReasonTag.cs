using Marrowby.Engine;

namespace Marrowby;

/// <summary>Lies on a button that can't be pressed, and says in a few words why.</summary>
public class ReasonTag : Component
{
    [Authored]
    private Label label = null!;

    /// <summary>Null hides the tag.</summary>
    public void Show(string? reason)
    {
        Object.SetActive(reason is not null);
        label.Text = reason ?? "";
    }
}
