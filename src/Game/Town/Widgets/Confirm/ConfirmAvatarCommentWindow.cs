/*
 * Each factory lets the base window build the question and then chains Initialize, which adds the
 * avatar and the comment and returns the same window.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A question with a member of the family and their comment on it.</summary>
public class ConfirmAvatarCommentWindow : ConfirmWindow
{
    [Authored("Where he stands.")]
    private UIAvatarView avatarView = null!;

    [Authored("What he thinks.")]
    private Label commentLabel = null!;

    /// <summary>The window has gone, whatever ended it.</summary>
    public Action? onClose;

    public static ConfirmAvatarCommentWindow GenerateYesNo(
        string message, AvatarModel avatar, string avatarComment, AnimationRequest? animRequest = null) =>
        GenerateYesNo<ConfirmAvatarCommentWindow>(message).Initialize(avatar, avatarComment, animRequest);

    public static ConfirmAvatarCommentWindow GenerateOK(
        string message, AvatarModel avatar, string avatarComment, AnimationRequest? animRequest = null) =>
        GenerateOK<ConfirmAvatarCommentWindow>(message).Initialize(avatar, avatarComment, animRequest);

    private ConfirmAvatarCommentWindow Initialize(AvatarModel avatar, string avatarComment, AnimationRequest? animRequest)
    {
        avatarView.Load(avatar);
        // Without a request the view's AnimationRequest is left as it stands after Load.
        if (animRequest is { } request)
        {
            avatarView.AnimationRequest = request;
        }

        commentLabel.Text = avatarComment;
        // This assignment replaces any handler the window had for disappearing. onClose is read
        // only when the window has gone, so a caller can still set it after the factory has
        // returned.
        OnDisappeared = Disappeared;
        return this;
    }

    private void Disappeared() => onClose?.Invoke();
}
