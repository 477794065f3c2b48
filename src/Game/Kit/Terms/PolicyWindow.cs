/*
 * Fills the window with a title and a text from the caller, then resets the scroll position, last
 * so that it follows the new contents.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A text to read, with its title.</summary>
public class PolicyWindow : WindowUI
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label contentsLabel = null!;

    [Authored]
    private ScrollView scrollView = null!;

    public void Initialize(string title, string policy)
    {
        titleLabel.Text = title;
        contentsLabel.Text = policy;
        scrollView.ResetPosition();
    }
}
