using System.Collections;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

// What the player can touch during the lessons, and how old the family is meanwhile.
public partial class TutorialManager
{
    /// <summary>For so long the player may look around.</summary>
    private const float awaySeconds = 3;

    private static readonly SceneObject[] cachedEmpty = [];

    private FieldObject[]? fos;

    /// <summary>Nothing on the field can be tapped.</summary>
    public void LockAllFieldObject() => LockAllFieldObject(cachedEmpty);

    /// <summary>Nothing but one thing can be tapped.</summary>
    public void LockAllFieldObject(SceneObject? unlockObj) => LockAllFieldObject(unlockObj is null ? cachedEmpty : [unlockObj]);

    /// <summary>Nothing but these can be tapped.</summary>
    public void LockAllFieldObject(SceneObject[] unlockObjArray)
    {
        if (!FarmRoot.Exist)
        {
            return;
        }

        fos = [.. FarmRoot.Instance.GetComponentsInChildren<FieldObject>()];
        foreach (var thing in fos)
        {
            if (thing.GetComponent<TouchShape>() is { } touch)
            {
                touch.Enabled = Array.IndexOf(unlockObjArray, thing.Object) >= 0;
            }
        }
    }

    /// <summary>Leads the camera back when the player has pulled the town away from what the step is about.</summary>
    private IEnumerator KeepInSight(StepGroup group, SceneObject target)
    {
        // The step, or the whole town, may have gone in each frame.
        var away = 0f;
        yield return null;
        while (InTutorial && CurrentStepGroup == group && target.IsAlive() && FarmRoot.Exist)
        {
            var isFree = (IngameController.IsNormalState || IngameController.FieldShop is { IsOpen: true, IsBrowsing: true }) && !FingerTable.Get(0).IsDown;
            away = isFree && !FieldPoints.IsInSight(target.Position) ? away + FrameClock.Delta : 0;
            if (away > awaySeconds)
            {
                away = 0;
                FocusOn(group, target, static () =>
                {
                    SceneController.Current.UnlockInput();
                    IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
                });
            }

            yield return null;
        }
    }

    private void UnlockAllFieldObject()
    {
        foreach (var thing in fos ?? [])
        {
            if (thing.IsAlive() && thing.GetComponent<TouchShape>() is { } touch)
            {
                touch.Enabled = true;
            }
        }

        fos = null;
    }

    /// <summary>Stops the family's ageing during the lessons, also for members who have come since the last step.</summary>
    private static void FixAvatarAge()
    {
        if (AvatarManager.Exist)
        {
            foreach (var avatar in AvatarManager.Instance.Collection)
            {
                avatar.fixedAge = avatar.Age;
            }
        }
    }

    /// <summary>Lets the family age again, each member from the present age.</summary>
    private static void UnfixAvatarAge()
    {
        if (!AvatarManager.Exist)
        {
            return;
        }

        foreach (var avatar in AvatarManager.Instance.Collection)
        {
            if (avatar.fixedAge is { } age)
            {
                avatar.birthday = GameTime.Now - TimeSpan.FromSeconds(unchecked(age * Game.Config.GameYear));
                avatar.fixedAge = null;
            }
        }
    }
}
