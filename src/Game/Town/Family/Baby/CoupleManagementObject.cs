using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Watches a couple that wants a child: lets the two meet on the square and go up to the church together. The end comes when
/// the husband is home again, or one of them is gone.
/// </summary>
public class CoupleManagementObject : Component
{
    private const float checkSeconds = 1;
    private const string lovingSet = "LoveLoveCouple";

    private bool alreadyMet;

    /// <summary>Called once at the end. Not called when the town is left before.</summary>
    public Action? onFinish;

    public AvatarControl? Female { get; set; }

    public AvatarControl? Male { get; set; }

    /// <summary>They are on their ways to the square.</summary>
    public void Initialize(AvatarControl female, AvatarControl male)
    {
        (Female, Male) = (female, male);
        StartRoutine(Routine());
    }

    /// <summary>The head of the family goes back to where the player finds it.</summary>
    private static void ResetAvatar(AvatarControl? control)
    {
        if (control.IsAlive() && control.ModelData.IsHead)
        {
            control.ReturnToHeadPoint(AvatarManager.Instance.WaitPointForHead, null, 0);
            control.SetArrivedToHome(null);
            control.ResetAnimator();
        }
    }

    /// <summary>While the town is rearranged there are no figures on the field; that is no end.</summary>
    private IEnumerator Routine()
    {
        var pause = new WaitForSeconds(checkSeconds);
        while (true)
        {
            yield return pause;
            if (IngameController.Layout?.EditTarget is not null)
            {
                continue;
            }

            if (!CheckExistAvatars())
            {
                DestroyMyself();
                yield break;
            }

            if (!alreadyMet && CheckMet())
            {
                MeetAvatars();
            }
        }
    }

    private bool CheckExistAvatars() => Female.IsAlive() && Male.IsAlive();

    /// <summary>Both stand on the square. Avatars whose pictures are still on their way haven't set out yet.</summary>
    private bool CheckMet() => Female is { IsReady: true, ActStatus: ActionStatus.Wait } && Male is { IsReady: true, ActStatus: ActionStatus.Wait };

    private void MeetAvatars()
    {
        alreadyMet = true;
        foreach (var control in new[] { Female!, Male! })
        {
            control.SetComStatus(ComStatus.GoToPraingBaby);
            control.OverrideAnimation(lovingSet);
        }

        // Not before: the husband may have been called in the door of the house.
        Male!.SetArrivedToHome(OnArrivedMyHouse);
    }

    private void OnArrivedMyHouse(AvatarControl control) => DestroyMyself();

    private void DestroyMyself()
    {
        ResetAvatar(Female);
        ResetAvatar(Male);
        onFinish?.Invoke();
        onFinish = null;
        Object.Destroy();
    }
}
