using System.Collections;

namespace Marrowby;

/// <summary>
/// The head of the family retires because the player wishes it. First the player chooses the heir; until then the player can go
/// back and nothing has changed.
/// </summary>
public class SequenceRetireHead : SequenceBase
{
    private AvatarModel retireAvatar = null!;
    private List<ProposalModel> proposalModels = [];
    private NavigationController navigation = null!;
    private AvatarModel? inheritAvatar;
    private bool newAdopted;
    private bool inheritConflict;

    protected internal override int Priority => 4;

    /// <param name="proposals">Shown beside those who can follow.</param>
    /// <param name="navi">The screens on which the choice is made.</param>
    public void SetParameters(AvatarModel avatar, List<ProposalModel> proposals, NavigationController navi) =>
        (retireAvatar, proposalModels, navigation) = (avatar, proposals, navi);

    protected override IEnumerator Flow()
    {
        yield return RetirementSteps.SupplementTutorialInheritance();
        if (navigation.BaseUI?.Navigation is null)
        {
            // A wedding that waited has closed the screens. Nothing has changed, so the player can ask again.
            yield return SequenceStop;
            yield break;
        }

        var candidates = AvatarManager.Instance.Workers.CollectInheritable();
        yield return candidates.Count > 0 ? SelectInherit(candidates) : SelectAdopted();
        if (inheritAvatar is not { } heir)
        {
            yield return SequenceStop;
            yield break;
        }

        RetirementSteps.PutChoiceAway(navigation);
        var retireWorking = false;
        yield return Await(done => AvatarManager.Instance.Retire(retireAvatar, false, handoff =>
        {
            retireWorking = handoff;
            done();
        }));

        yield return RetirementSteps.PlayInheritCutin(this, retireAvatar, heir, retireWorking, newAdopted, () => inheritConflict = true);
        if (inheritConflict)
        {
            SequenceManager.Instance.Generate<SequenceForceRetireHead>().SetParameters(heir);
        }
    }

    private IEnumerator SelectInherit(AvatarCollection candidates)
    {
        var view = Push<InheritSelectView>();
        view.ReceiveSettings(retireAvatar, candidates, proposalModels, disableBack: false);
        view.onInherit = heir => inheritAvatar = heir;
        return WaitForChoice(view);
    }

    private IEnumerator SelectAdopted()
    {
        var view = Push<AdoptedChildSelectView>();
        view.onDecide = child => (inheritAvatar, newAdopted) = (child, true);
        view.onCreateConflicted = () => navigation.Back(true);
        view.ReceiveSettings(inherit: true, forceRetire: false);
        return WaitForChoice(view);
    }

    private T Push<T>()
        where T : BaseUI
    {
        var view = UIManager.Instance.GenerateUI<T>();
        navigation.BaseUI!.AddChild(view, true);
        navigation.PushUI(view, true);
        return view;
    }

    private IEnumerator WaitForChoice(BaseUI view)
    {
        while (inheritAvatar is null && !view.AlreadyDestroyed())
        {
            yield return null;
        }
    }
}
