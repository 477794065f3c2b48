using Marrowby.Engine;

namespace Marrowby;

/// <summary>Buttons that the menu has only now and then: small tasks outside the game, and invitations.</summary>
public class AddedMenuWidget : Component
{
    [Authored]
    private SceneObject missionButton = null!;

    [Authored]
    private SceneObject inviteButton = null!;

    public void Initialize()
    {
        missionButton.SetActive(Game.User.subStatus is { AppearSocialMission: true } && Game.Mst.SocialMissions.Exists(static mission => mission.IsPossible));
        inviteButton.SetActive(Game.Evt.IsInvitationEvent && Deployment.IsServerShared);
        Object.SetActive(!Game.User.InTutorial);
    }

    public void OnClickMissionButton() => UIManager.Instance.PresentUI<SocialMissionWindow>();

    public void OnClickInviteButton() => WebPage.Invite();
}
