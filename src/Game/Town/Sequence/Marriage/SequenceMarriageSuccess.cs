using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A proposal has been accepted, and the spouse comes to live with the family.</summary>
public class SequenceMarriageSuccess : SequenceBase
{
    protected AvatarModel fromAvatar = null!;
    protected AvatarModel toAvatar = null!;
    protected int rankPoint;

    /// <summary>It was asked with the ring that can't be refused.</summary>
    public bool IsBetterRing { get; set; }

    protected internal override int Priority => 2;

    public virtual void Initialize(AvatarModel from, AvatarModel to, int rankPoint) => (fromAvatar, toAvatar, this.rankPoint) = (from, to, rankPoint);

    protected override IEnumerator Flow()
    {
        yield return MarriageSteps.PlaySuccessCutin(fromAvatar, toAvatar, IsBetterRing);
        yield return PlayMarriageCutin();
        MarriageSteps.Reward(rankPoint);
    }

    protected virtual IEnumerator PlayMarriageCutin() => Await(done =>
    {
        Game.User.Proposals.RemoveIds(proposal => proposal.toAvatarId == fromAvatar.id || proposal.fromAvatarId == fromAvatar.id);
        AvatarManager.Instance.ReceiveSpouse(fromAvatar, toAvatar, true, done);
    });
}

/// <summary>The spouse comes from another family, to which a proposal was sent.</summary>
public class SequenceProposalMarriageSuccess : SequenceMarriageSuccess
{
    private ProposalModel? sentModel;

    public void Initialize(AvatarModel from, ProposalModel proposal)
    {
        Initialize(from, proposal.toAvatar, proposal.fromRewardRankPoint);
        sentModel = proposal;
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.MarriageInChurch);
    }

    public bool IsEqual(ProposalModel? proposal) => MarriageSteps.IsSame(sentModel, proposal);

    /// <summary>
    /// Breaks off when the avatar has retired, or married another one, while the scene waited for its turn, because the server has dropped the
    /// proposal then.
    /// </summary>
    protected override IEnumerator Flow()
    {
        if (fromAvatar.IsMarried || !Game.User.Avatars.ExistsAvatar(fromAvatar))
        {
            yield return SequenceStop;
        }

        for (var wedding = base.Flow(); wedding.MoveNext();)
        {
            yield return wedding.Current;
        }
    }
}

/// <summary>The wedding of the first lessons. The server hears of the choice only after the yes.</summary>
public class SequenceTutorialMarriageSuccess : SequenceMarriageSuccess
{
    private int npcAvatarIndex;

    /// <param name="npcAvatarIndex">The place of the chosen one among those who were offered.</param>
    public override void Initialize(AvatarModel from, AvatarModel to, int npcAvatarIndex)
    {
        base.Initialize(from, to, TutorialModel.marriageNpcRankPoint);
        this.npcAvatarIndex = npcAvatarIndex;
    }

    protected override IEnumerator Flow()
    {
        // Told at once: a game that is closed during the scene keeps the chosen one.
        var wedding = TutorialModel.CreateSpouseAvatars(npcAvatarIndex).WithDusk().AddTo(this);
        yield return MarriageSteps.PlaySuccessCutin(fromAvatar, toAvatar);
        AvatarModel? spouse = null;
        yield return Await(done => wedding.Done(avatar => spouse = avatar).Done(_ => done()).Fail(_ => done()));
        toAvatar = spouse ?? toAvatar;
        yield return spouse is null ? SequenceStop : PlayMarriageCutin();
        MarriageSteps.Reward(rankPoint);
        TutorialManager.Instance.CompleteOneStep();
    }
}

/// <summary>The spouse was met at a party in a far city.</summary>
public class SequenceCityPartyMarriageSuccess : SequenceMarriageSuccess
{
    protected override IEnumerator PlayMarriageCutin()
    {
        yield return base.PlayMarriageCutin();
        yield return Await(static done => ButlerMessagePopup.Generate(Localization.Get("TreadShip.CityParty.Partner.Bort"), done));
    }
}
