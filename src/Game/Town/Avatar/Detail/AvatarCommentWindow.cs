/*
 * Shows an avatar with its comment and a text on what happened, all filled in by one call to
 * Initialize.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar's comment, above what happened.</summary>
public class AvatarCommentWindow : WindowUI
{
    [Authored("Where the avatar stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("The avatar's comment.")]
    private Label commentLabel = null!;

    [Authored("What happened.")]
    private Label textLabel = null!;

    /// <summary>The window has gone.</summary>
    public Action? onClose { get; set; }

    public void Initialize(AvatarModel avatar, string comment, string text, AnimationRequest animRequest)
    {
        avatarView.Load(avatar);
        avatarView.Flip = true;
        avatarView.AnimationRequest = animRequest;
        commentLabel.Text = comment;
        textLabel.Text = text;
        // Looks up onClose only when the window has gone, so a caller may set it after Initialize.
        OnDisappeared = () => onClose?.Invoke();
    }
}
