using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who of the family goes to somebody else's town.</summary>
public static class GoingOut
{
    /// <summary>The butler says first when nobody can go, or when there would be no bed for somebody who is brought home.</summary>
    public static void Choose(int travellers, bool isHouseFull, Action<AvatarModel> onSelected)
    {
        if (travellers == 0)
        {
            ButlerMessagePopup.Generate(Localization.Get("ButlerMessagePopup.NoneAvatarGotoOther"));
        }
        else if (isHouseFull)
        {
            ButlerMessagePopup.Generate(Localization.Get("ButlerMessagePopup.MyHouseInventoryMax"), () => Select(onSelected));
        }
        else
        {
            Select(onSelected);
        }
    }

    private static void Select(Action<AvatarModel> onSelected)
    {
        var travellers = Game.User.Avatars.CollectAbleToGoOut(Game.User.Proposals)
            .FindAll(static avatar => !avatar.IsVoyaging && !Game.User.GiftedAction.IsGiftedAvatar(avatar));
        var window = UIManager.Instance.PresentUI<AvatarSelectWindow>();
        window.ReceiveSettingsProposal(Localization.Get("AvatarSelectWindow.Title.GoOtherTerritory"), AvatarSelectWindow.DisplayNumType.None, [.. travellers], null, 1);
        window.onDecide = chosen => onSelected(chosen[0]);
    }
}
