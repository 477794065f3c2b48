/*
 * Shows an error text and, where the layout has them, a code and the butler. Initialize is
 * virtual, so derived windows call it first and then add or replace texts.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells that something went wrong. The caller decides what happens afterwards.</summary>
public class ErrorWindow : WindowUI
{
    [Authored("What happened.")]
    protected Label errorLabel = null!;

    [Authored("The butler, who is sorry.", Optional = true)]
    protected UIAvatarView? avatarView;

    [Authored("A number for those who help the player.", Optional = true)]
    protected Label? codeLabel;

    /// <summary>
    /// The detail isn't shown here; it is passed for the derived windows that override this.
    /// </summary>
    public virtual void Initialize(string error, string detail, int? code)
    {
        errorLabel.Text = error;
        if (codeLabel.IsAlive())
        {
            // Code 12 reads "Code: 12"; null empties the label.
            codeLabel.Text = code is { } number ? "Code: " + number : "";
        }

        if (avatarView.IsAlive())
        {
            avatarView.Load(DummyAvatarModelFactory.Butler());
        }
    }

    public void OnOKButton() => Close();
}
