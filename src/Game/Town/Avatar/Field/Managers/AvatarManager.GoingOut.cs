using Marrowby.Engine;

namespace Marrowby;

// Who of the family goes to another town.
public partial class AvatarManager
{
    private AvatarSelectWindow? avatarSelectWindow;

    private static List<AvatarModel> Travellers => [.. Game.User.Avatars.CollectAbleToGoOut(Game.User.Proposals)
        .FindAll(static avatar => !avatar.IsVoyaging && !Game.User.GiftedAction.IsGiftedAvatar(avatar))];

    /// <summary>
    /// The butler says first when no avatar can go, or when there would be no bed for a spouse who is brought home. Then the player
    /// chooses.
    /// </summary>
    public void GoOut(bool isHouseFull, Action<AvatarModel> onSelected)
    {
        if (Travellers.Count == 0)
        {
            ButlerMessagePopup.Generate(Localization.Get("ButlerMessagePopup.NoneAvatarGotoOther"));
        }
        else if (isHouseFull)
        {
            ButlerMessagePopup.Generate(Localization.Get("ButlerMessagePopup.MyHouseInventoryMax"), () => SelectAvatarForOtherTerritory(onSelected));
        }
        else
        {
            SelectAvatarForOtherTerritory(onSelected);
        }
    }

    /// <summary>Lets the player choose who goes. Nothing happens while the choice is open already.</summary>
    public void SelectAvatarForOtherTerritory(Action<AvatarModel>? onSelected)
    {
        if (avatarSelectWindow.IsAlive())
        {
            return;
        }

        avatarSelectWindow = UIManager.Instance.PresentUI<AvatarSelectWindow>(static window =>
        {
            var travellers = Travellers;
            window.SetIdleAnimation(travellers);
            window.StaysOnDecision = true;
            window.ReceiveSettingsProposal(Localization.Get("AvatarSelectWindow.Title.GoOtherTerritory"), AvatarSelectWindow.DisplayNumType.None, travellers, null, 1);
        });
        avatarSelectWindow.onDecide = chosen => onSelected?.Invoke(chosen[0]);
    }
}
