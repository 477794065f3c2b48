/*
 * Shows the butler's message above either a plain OK button or the choice between adopting and
 * marrying. The window decides nothing itself: it reports the choice through the two callbacks and
 * closes.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler says what becomes of the child that has come home, or lets the player choose.</summary>
public class GiftedAvatarConfirmWindow : WindowUI
{
    [Authored]
    private Label messageLabel = null!;

    [Authored]
    private SceneObject okButton = null!;

    [Authored("To adopt, or to marry.")]
    private SceneObject branchButton = null!;

    public Action? onAdoptButton { get; set; }

    public Action? onMarryButton { get; set; }

    public void Initialize(string message, bool showBranchButton)
    {
        messageLabel.Text = message;
        okButton.SetActive(!showBranchButton);
        branchButton.SetActive(showBranchButton);
    }

    public void OnOKButton() => Close();

    public void OnAdoptButton()
    {
        // Called before Close, so that whoever waits for the window to go finds the choice already
        // made.
        onAdoptButton?.Invoke();
        Close();
    }

    public void OnMarryButton()
    {
        onMarryButton?.Invoke();
        Close();
    }
}
