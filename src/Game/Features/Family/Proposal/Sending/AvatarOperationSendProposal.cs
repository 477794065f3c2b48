/*
 * Carries a proposal from the button to the server and into the player's collection.
 * OnSendProposal opens the approach window, whose onOK leads to SendProposal; that checks affinity
 * and the right to marry before it calls the static Send. Send can also be used without an
 * instance, and then the caller does those checks and shows the result.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Lets an avatar of the family propose to one that is chosen already.</summary>
public class AvatarOperationSendProposal : AvatarOperationBase
{
    private AvatarModel toAvatar = null!;
    private UserProfileModel to_player = null!;
    private Action? onOK;
    private Action<string>? onError;

    /// <summary>The avatar doesn't like the other enough to propose.</summary>
    public static AvatarCommentWindow Refuse(AvatarModel avatar) => Courtship.Comment(
        avatar, "AvatarOperationNeighborWidget.AvatarComment.RejectPropose.Comment", "AvatarOperationNeighborWidget.AvatarComment.RejectPropose.Message", Courtship.Hate);

    /// <summary>Proposes without the church. The family's list has the proposal before the returned promise resolves.</summary>
    public static Promise<ProposalModel> Send(AvatarModel from, AvatarModel to) => ProposalModel.Create(from.id!.Value, to.id!.Value, ProposalModel.Approach.Direct)
        .WithLock(UIManager.LockType.Normal)
        .Done(static proposal =>
        {
            // A new try takes the place of one that was refused.
            Game.User.Proposals.RemoveIds(old => old.IsSent && old.fromAvatarId == proposal.fromAvatarId);
            // Added after the removal, whose test looks only at the sender and would otherwise
            // match the new proposal too.
            Game.User.Proposals.Add(proposal);
            IngameController.Achieve(MstAchievement.Categories.SendProposal, 1);
        });

    public void Initialize(AvatarModel from_avatar, AvatarModel to_avatar, UserProfileModel to_player, Action? onOK, Action<string>? onError) =>
        (avatar, toAvatar, this.to_player, this.onOK, this.onError) = (from_avatar, to_avatar, to_player, onOK, onError);

    public override void UpdateWidget()
    {
    }

    public void OnSendProposal() => ProposeApproachWindow.Present("AvatarListProposeWindow", avatar, toAvatar).SetProposeView().onOK = SendProposal;

    /// <summary>
    /// A refusal for affinity or age returns without calling onOK or onError, so whoever opened
    /// this isn't told and its page stays open.
    /// </summary>
    private void SendProposal(AvatarModel from)
    {
        if (ProposalModel.AffinityPoint(from, toAvatar, Game.User.Rank, to_player.MstRank) < 0)
        {
            Refuse(from);
            return;
        }

        // Asked again at this point, since the avatar may have grown too old after the list of
        // suitors was made.
        if (!from.CanMarry)
        {
            ConfirmWindow.GenerateOK(Localization.Get("ConfirmArrangedMarriage.OverAge.Message"));
            return;
        }

        Send(from, toAvatar).AddTo(this)
            .Done(proposal =>
            {
                ProposeRequestSuccessWindow.Present("AvatarListRequestSuccessWindow", from, proposal.toAvatar);
                onOK?.Invoke();
            })
            .Conflict(message =>
            {
                // onError follows at once and doesn't wait until the player has closed the
                // conflict window; onOK likewise runs while the success window is still open.
                Courtship.ShowConflict(from, message).onClose = Courtship.ExplainRebel;
                onError?.Invoke(message);
            });
    }
}
