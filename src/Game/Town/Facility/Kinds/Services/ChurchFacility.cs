/*
 * Switches two signs over the church and decides what a tap on it does. At the start, in the home
 * town, it hands AvatarEventChecker the callbacks for the signs. A tap at home passes a chain of
 * checks, of which the first that applies shows a message or advances the tutorial; only when none
 * does, the window opens.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The church, where families are founded. Signs above it tell how the family's proposals fare.</summary>
public class ChurchFacility : FacilityBase
{
    [Authored("Somebody can't decide, and may be asked again.")]
    private SceneObject retryIcon = null!;

    [Authored("Somebody has said no.")]
    private SceneObject rejectIcon = null!;

    public void OnActiveRetryIcon(bool isActive) => retryIcon.SetActive(isActive);

    public void OnActiveRejectIcon(bool isActive) => rejectIcon.SetActive(isActive);

    protected override void OnStarted()
    {
        base.OnStarted();
        if (SceneContext.IsHome && AvatarEventChecker.Exist)
        {
            // The checker can keep this callback longer than the church lives; Alive then makes
            // the call do nothing.
            AvatarEventChecker.Instance.noticeRetry = isActive => this.Alive()?.OnActiveRetryIcon(isActive);
            AvatarEventChecker.Instance.noticeReject = isActive => this.Alive()?.OnActiveRejectIcon(isActive);
        }
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        var user = IngameController.Instance!.User;
        if (!Model.IsAvailableRank(user))
        {
            NoticeFieldMessage(FacilityDecorator.LockedMessage(Model)!);
        }
        else if (!AvatarManager.Instance.Workers.Exists(static avatar => avatar.CanMarry && !avatar.IsVoyaging) && !user.Proposals.Sent.Any())
        {
            // One proposal already sent is enough to get past this, even when no worker is free to
            // marry.
            NoticeFieldMessage(Localization.Get("ChurchFacility.Notice.NotExists"));
        }
        else if (TutorialManager.InTutorial)
        {
            TutorialManager.Instance.CompleteOneStep();
        }
        else
        {
            FeatureScreens.Present("ChurchWindow");
        }
    }
}
