/*
 * Adds arrows and rarity to the base figure: Initialize hides the arrows when there is nobody else
 * to switch to, and UpdateWidget sets glow and animation for the avatar now shown.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The large figure of the page about somebody.</summary>
public class AvatarSwitchWidget : AvatarSwitchBase
{
    [Authored("Shines around rare candidates.")]
    private SceneObject effect = null!;

    public override void Initialize(AvatarModel model, List<AvatarModel> allAvatarModels)
    {
        base.Initialize(model, allAvatarModels);
        leftButton?.Object.SetActive(allAvatarModels.Count > 1);
        rightButton?.Object.SetActive(allAvatarModels.Count > 1);
    }

    public override void UpdateWidget()
    {
        base.UpdateWidget();
        var isRare = avatar is NpcAvatarModel { rare: true };
        // Set for both outcomes, so the shine goes out when the next avatar isn't rare.
        effect.SetActive(isRare);
        if (avatar is NpcAvatarModel)
        {
            avatarPanel.AvatarView.AnimationRequest = isRare ? AnimationRequest.Avatar.Idle("Rarity") : AnimationRequest.Idle();
        }
    }
}
