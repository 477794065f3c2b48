/*
 * Puts the proposer and, if there is one, the partner into their avatar and name views, and shows
 * the family head's icon only for a proposer who is one.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who proposes and who is asked, face to face.</summary>
public class ProposingPairView : Component
{
    [Authored]
    private UIAvatarView myAvatarView = null!;

    [Authored]
    private UIAvatarNameView myNameView = null!;

    [Authored]
    private SceneObject familyHeadIcon = null!;

    [Authored]
    private UIAvatarView targetAvatarView = null!;

    [Authored]
    private UIAvatarNameView targetNameView = null!;

    public void Initialize(AvatarModel my, AvatarModel? target)
    {
        myAvatarView.Load(my);
        myAvatarView.Flip = true;
        myNameView.Initialize(my);
        familyHeadIcon.SetActive(my.IsHead);
        // Without a target only the name is switched off here; the target's avatar view is neither
        // loaded nor hidden.
        targetNameView.Object.SetActive(target is not null);
        if (target is not null)
        {
            targetAvatarView.Load(target);
            targetNameView.Initialize(target);
        }
    }
}
