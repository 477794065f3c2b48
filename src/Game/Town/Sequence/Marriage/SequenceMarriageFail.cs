/*
 * Shows that a proposal between two avatars was refused. Initialize has to come before Flow, which
 * gathers both pictures and then holds the sequence until the window has closed.
 */
using System.Collections;

namespace Marrowby;

/// <summary>A proposal has been refused.</summary>
public class SequenceMarriageFail : SequenceBase
{
    private AvatarModel fromAvatar = null!;
    private AvatarModel toAvatar = null!;
    private int? mstRejectMessageId;

    public void Initialize(AvatarModel from, AvatarModel to, int? mstRejectMsgId) => (fromAvatar, toAvatar, mstRejectMessageId) = (from, to, mstRejectMsgId);

    protected override IEnumerator Flow()
    {
        // Waits about a second at most for each picture size, so a slow download delays the window
        // but can't block it.
        yield return FamilyCheer.Gather([fromAvatar, toAvatar]);
        yield return PlayFailCutin();
    }

    private IEnumerator PlayFailCutin() => Await(done =>
    {
        var window = UIManager.Instance.PresentUI<CutinAvatarWindow>("CutinProposeFail", null);
        window.InitializeProposalReject(fromAvatar, toAvatar, mstRejectMessageId);
        // Only this callback lets Await end, so the sequence stands still while the window is
        // open.
        window.onWindowClose = done;
    });
}

/// <summary>The no has come from another family.</summary>
public class SequenceProposalMarriageFail : SequenceMarriageFail
{
    /// <summary>Both people have to be in the proposal.</summary>
    public void Initialize(ProposalModel proposal) => Initialize(proposal.fromAvatar, proposal.toAvatar, proposal.mstProposalRejectMessageId);
}
