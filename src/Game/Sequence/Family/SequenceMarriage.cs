/*
 * Plays the two outcomes of a proposal. Each sequence takes its avatars through Initialize, which
 * must come before Flow, starts its scene, and polls a local flag once per frame until a callback
 * sets it. Without that callback the sequence does not end.
 */
using System.Collections;
using System.Numerics;

namespace Marrowby;

/// <summary>Somebody has said yes, and comes to live with the family.</summary>
public class SequenceMarriageSuccess : SequenceBase
{
    private AvatarModel fromAvatar = null!;
    private AvatarModel toAvatar = null!;
    private int rankPoint;

    protected internal override int Priority => 2;

    public void Initialize(AvatarModel from, AvatarModel to, int rankPoint) => (fromAvatar, toAvatar, this.rankPoint) = (from, to, rankPoint);

    protected override IEnumerator Flow()
    {
        var isFinished = false;
        AvatarManager.Instance.ReceiveSpouse(fromAvatar, toAvatar, true, () => isFinished = true);
        while (!isFinished)
        {
            yield return null;
        }

        // Given after the wait, so that the points follow the arrival of the spouse.
        IngameController.AddRankPoint(rankPoint, Vector3.Zero, IconLauncher.Type.Homing, false);
    }
}

/// <summary>Somebody has said no.</summary>
public class SequenceMarriageFail : SequenceBase
{
    private AvatarModel fromAvatar = null!;
    private AvatarModel toAvatar = null!;
    private int? mstRejectMessageId;

    public void Initialize(AvatarModel from, AvatarModel to, int? mstRejectMsgId) => (fromAvatar, toAvatar, mstRejectMessageId) = (from, to, mstRejectMsgId);

    protected override IEnumerator Flow()
    {
        var isClosed = false;
        var window = UIManager.Instance.PresentUI<CutinAvatarWindow>("CutinProposeFail", null);
        window.InitializeProposalReject(fromAvatar, toAvatar, mstRejectMessageId);
        // The flag is set when the window has disappeared, so what follows this sequence does not
        // start while the refusal is still shown.
        window.OnDisappeared = () => isClosed = true;
        while (!isClosed)
        {
            yield return null;
        }
    }
}
