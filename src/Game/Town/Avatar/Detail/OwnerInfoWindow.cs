/*
 * Passes the owner to its view and turns the view's button into a journey, home or to the other
 * town.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The player to whom an avatar belongs, and the way to that town.</summary>
public class OwnerInfoWindow : WindowUI
{
    [Authored]
    private OwnerInfoView view = null!;

    public void Initialize(UserProfileModel owner)
    {
        view.Initialize(owner);
        view.onVisitToButtonClick = VisitTo;
    }

    private static void VisitTo(int playerId)
    {
        if (playerId == Game.User.Id)
        {
            IngameController.Instance?.BackToHome();
            return;
        }

        // True once the workable avatars fill the houses: 10 with a capacity of 10 gives true, 9
        // gives false.
        AvatarManager.Instance.GoOut(
            Game.User.Avatars.FindAll(static avatar => avatar.Workable).Count >= Game.User.HouseCapacityWithBonus,
            traveller => IngameController.Instance?.VisitFriend(traveller, playerId));
    }
}
