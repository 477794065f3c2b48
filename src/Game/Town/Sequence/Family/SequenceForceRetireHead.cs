using System.Collections;

namespace Marrowby;

/// <summary>The head of the family has led it long enough. Then the player chooses who follows; there is no way around it.</summary>
public class SequenceForceRetireHead : SequenceBase
{
    private AvatarModel retireAvatar = null!;
    private AvatarModel? inheritAvatar;
    private bool newAdopted;
    private bool inheritConflict;
    private WindowUI? selectWindow;

    protected internal override int Priority => 4;

    public void SetParameters(AvatarModel avatar) => retireAvatar = avatar;

    protected override IEnumerator Flow()
    {
        var retireWorking = false;
        yield return Await(done => AvatarManager.Instance.Retire(retireAvatar, true, handoff =>
        {
            retireWorking = handoff;
            done();
        }));

        yield return RetirementSteps.SupplementTutorialForceRetire();
        yield return RetirementSteps.SupplementTutorialInheritance();
        var candidates = AvatarManager.Instance.Workers.CollectInheritable();
        selectWindow = candidates.Count > 0 ? SelectInherit(candidates) : SelectAdopted();
        while (inheritAvatar is null && !selectWindow.AlreadyDestroyed())
        {
            yield return null;
        }

        if (inheritAvatar is not { } heir)
        {
            // No error for the player to see: the next look at who is too old asks again.
            Debug.LogWarning("Error: 相続者が選ばれていません.");
            yield break;
        }

        RetirementSteps.PutChoiceAway(selectWindow.LocalNavigation);
        yield return RetirementSteps.PlayInheritCutin(this, retireAvatar, heir, retireWorking, newAdopted, () => inheritConflict = true);
        if (!selectWindow.AlreadyDestroyed())
        {
            selectWindow.Close();
        }

        if (inheritConflict)
        {
            SequenceManager.Instance.Generate<SequenceForceRetireHead>().SetParameters(heir);
        }
    }

    private InheritSelectWindow SelectInherit(AvatarCollection candidates)
    {
        var window = UIManager.Instance.PresentUI<InheritSelectWindow>();
        window.View.ReceiveSettings(retireAvatar, candidates, Game.User.Proposals.Received, disableBack: true);
        window.View.onInherit = heir => inheritAvatar = heir;
        return window;
    }

    private AdoptedChildSelectWindow SelectAdopted()
    {
        var window = UIManager.Instance.PresentUI<AdoptedChildSelectWindow>();
        window.View.onDecide = child => (inheritAvatar, newAdopted) = (child, true);

        // The family is without a head until the next look at who is too old.
        window.View.onCreateConflicted = window.Close;
        window.View.ReceiveSettings(inherit: true, forceRetire: true);
        return window;
    }
}
