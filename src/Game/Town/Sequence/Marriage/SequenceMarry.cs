using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A member of the family marries into another one, and leaves the town.</summary>
public class SequenceMarry : SequenceBase
{
    protected AvatarModel? toAvatar;
    protected int rankPoint;

    protected internal override int Priority => 1;

    public void Initialize(AvatarModel? to, int rankPoint) => (toAvatar, this.rankPoint) = (to, rankPoint);

    protected override IEnumerator Flow()
    {
        yield return PlayMarryCutin();
        MarriageSteps.Reward(rankPoint);
    }

    /// <summary>Shows the wedding. Other proposals of the avatar end with it.</summary>
    protected IEnumerator PlayMarryCutin() => Await(done =>
    {
        Game.User.Proposals.RemoveIds(proposal => proposal.toAvatarId == toAvatar!.id || proposal.fromAvatarId == toAvatar.id);
        AvatarManager.Instance.MarryInto(toAvatar!, done);
    });
}

/// <summary>The avatar has been proposed to by another family.</summary>
public class SequenceProposalMarry : SequenceMarry
{
    private ProposalModel? receivedModel;

    /// <param name="to">Fetched from the server when null.</param>
    public void Initialize(AvatarModel? to, ProposalModel received) => (toAvatar, rankPoint, receivedModel) = (to, received.toRewardRankPoint, received);

    public bool IsEqual(ProposalModel? proposal) => MarriageSteps.IsSame(receivedModel, proposal);

    protected override IEnumerator Flow()
    {
        if (toAvatar is null && receivedModel is not { IsReceived: true })
        {
            Debug.LogError("Error: invalid parameters.");
            yield break;
        }

        if (toAvatar is not null && (toAvatar.IsHead || !Game.User.Avatars.ExistsAvatar(toAvatar)))
        {
            // The avatar has retired, or taken over the family, while the scene waited for its turn.
            yield return SequenceStop;
        }

        if (toAvatar is null)
        {
            yield return Await(done => Api.AvatarApi.Show(receivedModel!.toAvatarId).AddTo(this).Done(avatar => toAvatar = avatar).Done(_ => done()).Fail(_ => done()));
        }

        yield return toAvatar is null ? SequenceStop : PlayMarryCutin();
        MarriageSteps.Reward(rankPoint);
    }
}
