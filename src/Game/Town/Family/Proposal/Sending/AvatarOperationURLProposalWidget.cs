using Marrowby.Engine;

namespace Marrowby;

/// <summary>On the page about an avatar that has come by a link: the way to the avatars that could propose to it.</summary>
public class AvatarOperationURLProposalWidget : AvatarOperationBase
{
    [Authored("The avatar's comment.")]
    private Label commentLabel = null!;

    private Action<AvatarModel>? onSendProposal;

    public static string CommentOf(AvatarModel avatar) =>
        Localization.Get(avatar.IsFemale ? "AvatarOperationURLProposalWidget.Comment.FromFemaleAvatar" : "AvatarOperationURLProposalWidget.Comment.FromMaleAvatar");

    public void Initialize(AvatarModel avatar, Action<AvatarModel> onSendProposal) => (Avatar, this.onSendProposal) = (avatar, onSendProposal);

    public override void UpdateWidget() => commentLabel.Text = CommentOf(avatar);

    public void OnSendProposal() => onSendProposal?.Invoke(avatar);
}
