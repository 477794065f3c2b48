/*
 * Draws the figure with the inherited Initialize and then sets the captain's and sailor's signs,
 * which ActivateIcon can also change later without a redraw.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A figure whose only signs are those of the ship.</summary>
public class TradeAvatarPanel : AvatarPanel
{
    [Authored]
    private SceneObject captainIcon = null!;

    [Authored]
    private SceneObject sailorIcon = null!;

    public void Initialize(AvatarModel avatar, bool isCaptain, bool isSailor, List<ProposalModel>? proposals, bool flip, AnimationRequest? animationRequest)
    {
        Initialize(avatar, proposals, flip, animationRequest);
        ActivateIcon(isCaptain, isSailor);
    }

    public void ActivateIcon(bool isCaptain, bool isSailor)
    {
        // Comes first, so that whatever it hides, the two signs below have the last word.
        HideIcon();
        captainIcon.SetActive(isCaptain);
        sailorIcon.SetActive(isSailor);
    }
}
