/*
 * Shows one of two pairs of answers, depending on whether the proposal is hesitant, and hands it
 * to onAccept or onReject. Initialize sets the field avatar, not the property, so the buttons stay
 * as they are until UpdateWidget runs.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Answers a suitor.</summary>
public class AvatarOperationMarriageOfferWidget : AvatarOperationBase
{
    [Authored("The answers to a new proposal.")]
    private SceneObject offerButtons = null!;

    [Authored("The answers to one that is still thought about.")]
    private SceneObject agonyButtons = null!;

    private ProposalModel proposal = null!;
    private List<ProposalModel> proposals = [];

    public Action<ProposalModel>? onAccept { get; set; }

    public Action<ProposalModel>? onReject { get; set; }

    public void Initialize(List<ProposalModel> proposals, int index)
    {
        (this.proposals, proposal) = (proposals, proposals[index]);
        avatar = proposal.fromAvatar;
    }

    public void OnAcceptButton() => onAccept?.Invoke(proposal);

    public void OnRejectButton() => onReject?.Invoke(proposal);

    public override void UpdateWidget()
    {
        // Found anew by the suitor's id, because Avatar may have been set to another suitor;
        // without a match the last proposal stays.
        proposal = proposals.Find(offer => offer.fromAvatar.id == avatar.id) ?? proposal;
        agonyButtons.SetActive(proposal.Hesitant);
        offerButtons.SetActive(!proposal.Hesitant);
    }
}
