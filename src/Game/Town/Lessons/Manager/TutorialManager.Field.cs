using Marrowby.Engine;
using Model;

namespace Marrowby;

// What the player can touch during the lessons, and how old the family is meanwhile.
public partial class TutorialManager
{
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
