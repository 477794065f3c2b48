/*
 * Adds to the paged figure what marks special people: a shine, a newcomer's campaign and a gifted
 * child's background. The base calls UpdateWidget from Initialize and after each turn, so these
 * marks are decided afresh for whoever is shown.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The large figure of an avatar's page.</summary>
public class AvatarSwitchWidget : AvatarSwitchBase
{
    [Authored("Shines around rare candidates.")]
    private SceneObject effect = null!;

    [Authored("Lies behind the gifted child.")]
    private SceneObject giftedBackground = null!;

    [Authored("Until when newcomers can be met.")]
    private NewComerCampaignView campaignView = null!;

    private bool CanDisplayGiftedBackground =>
        GiftedEvent.EventVisible && (IngameController.IsGiftedAvatar(avatar) || Game.User.GiftedAction.IsReturnGiftedAvatar(avatar));

    public override void Initialize(AvatarModel model, List<AvatarModel> allAvatarModels)
    {
        base.Initialize(model, allAvatarModels);
        // The base only disables the buttons; here they vanish when there is nobody to turn to.
        leftButton?.Object.SetActive(allAvatarModels.Count > 1);
        rightButton?.Object.SetActive(allAvatarModels.Count > 1);
    }

    public override void UpdateWidget()
    {
        base.UpdateWidget();
        var isRare = avatar is NpcAvatarModel { rare: true };
        EnableEffect(isRare);
        campaignView.Object.SetActive(avatar is NpcAvatarModel { IsNewComer: true });
        // Candidates are ruled out before the gifted event is even asked.
        giftedBackground.SetActive(avatar is not NpcAvatarModel && CanDisplayGiftedBackground);
        if (avatar is NpcAvatarModel)
        {
            // Common candidates get the plain idle explicitly, so that paging on from a rare one
            // doesn't leave its "Rarity" request standing.
            avatarPanel.AvatarView.AnimationRequest = isRare ? AnimationRequest.Avatar.Idle("Rarity") : AnimationRequest.Idle();
        }
    }

    private void EnableEffect(bool active) => effect.SetActive(active);
}
