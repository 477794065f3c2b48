/*
 * Shows a message spoken by the butler, with an optional second line. Both Generate overloads end
 * in the same steps: present the popup, fill it through Initialize, then attach the callback for
 * its disappearance. Derived popups can call the same Initialize to fill the common parts.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler brings news.</summary>
public class ButlerMessagePopup : WindowUI
{
    [Authored("Where the butler stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("What he says.")]
    private Label messageLabel = null!;

    [Authored("What he adds.", Optional = true)]
    private Label? supplementLabel;

    /// <summary>
    /// Uses the idle pose; the overload below does the work.
    /// </summary>
    public static ButlerMessagePopup Generate(string message, Action? onDisappeared = null, string? supplementaryText = null) =>
        Generate(message, AnimationRequest.Idle(), onDisappeared, supplementaryText);

    public static ButlerMessagePopup Generate(
        string message, AnimationRequest animRequest, Action? onDisappeared = null, string? supplementaryText = null)
    {
        var popup = UIManager.Instance.PresentUI<ButlerMessagePopup>();
        popup.Initialize(message, supplementaryText, animRequest);
        // Handed over as it is, so null means that nothing follows the closing.
        popup.OnDisappeared = onDisappeared;
        return popup;
    }

    public void Initialize(string message, string? supplementaryText, AnimationRequest animRequest)
    {
        avatarView.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);
        avatarView.AnimationRequest = animRequest;
        messageLabel.Text = message;
        // The template may have no such label, and the added text is then dropped.
        if (supplementLabel.IsAlive())
        {
            supplementLabel.Text = supplementaryText ?? "";
            // Null and empty text both hide the label's object, so an unused line isn't left
            // active.
            supplementLabel.Object.SetActive(!string.IsNullOrEmpty(supplementaryText));
        }
    }

    public void OnCloseButttonTap() => Close(true);
}
