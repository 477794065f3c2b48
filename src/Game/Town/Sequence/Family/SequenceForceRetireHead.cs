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
        var (isGone, retireWorking) = (false, false);
        AvatarManager.Instance.Retire(retireAvatar, true, handoff => (isGone, retireWorking) = (true, handoff));
        while (!isGone)
        {
            yield return null;
        }

        yield return RetirementSteps.SupplementTutorialForceRetire();
        yield return RetirementSteps.SupplementTutorialInheritance();

        // The window can be closed from the page of a candidate. The family needs a head, so the player is asked again.
        while (inheritAvatar is null && SceneController.Current.IsAtRest)
        {
            var candidates = AvatarManager.Instance.Workers.CollectInheritable();
            selectWindow = candidates.Count > 0 ? SelectInherit(candidates) : SelectAdopted();
            while (inheritAvatar is null && !selectWindow.AlreadyDestroyed())
            {
                yield return null;
            }
        }

        if (inheritAvatar is not { } heir)
        {
            yield break;
        }

        yield return RetirementSteps.PlayInheritCutin(this, retireAvatar, heir, retireWorking, newAdopted, () => inheritConflict = true);
        if (selectWindow?.AlreadyDestroyed() == false)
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

        // Other children are offered then.
        window.View.onCreateConflicted = window.Close;
        window.View.ReceiveSettings(inherit: true, forceRetire: true);
        return window;
    }
}
