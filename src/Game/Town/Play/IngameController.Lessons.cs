using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

// The two weddings of the first lessons: a spouse joins the head, and a relative goes to another family.
public partial class IngameController
{
    /// <summary>For so long the banner of the offer is all there is to see.</summary>
    private const float offerSeconds = 2;

    public void OnEnterTutorial(Tutorial.Event e)
    {
        if (e.stepGroup.EventTag == "BringFriend")
        {
            FeatureScreens.Present("BringFriendWindow", AvatarManager.Instance.FamilyHead!, "InitializeForTutorial");
        }
        else if (e.stepGroup.EventTag == "Marriage")
        {
            StartRoutine(BringTutorialOffer());
        }
    }

    private IEnumerator BringTutorialOffer()
    {
        // After a load the step is entered before the family is there.
        while (!Loaded)
        {
            yield return null;
        }

        var relative = AvatarManager.Instance.Workers.Where(static avatar => avatar is { IsHead: false, IsMarried: false }).MaxBy(static avatar => avatar.Age)!;
        SimpleMessageNotifier.Instance.Activate();
        SimpleMessageNotifier.Instance.AddWithAvatarCategory(
            relative.id!.Value, string.Format(Localization.Get("SimpleMessage.MarriageOffer"), relative.name), SimpleMessage.Pattern.Default);
        if (Game.User.Proposals.Received.Count == 0)
        {
            Game.User.Proposals.Add(ProposalModel.CreateTutorialDummyModel(relative));
        }

        UIManager.Instance.Lock(UIManager.LockType.Transparent);
        yield return new WaitForSeconds(offerSeconds);
        UIManager.Instance.Unlock();
        TutorialManager.Instance.CompleteOneStep();
    }
}
