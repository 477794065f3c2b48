using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the player can do for an avatar of the family, on any page about it.</summary>
public static class AvatarCare
{
    /// <summary>Asks for a name until the server takes one. The request ends with the page.</summary>
    public static void NameChange(AvatarModel avatar, Component page, Action onRenamed)
    {
        var input = UIManager.Instance.PresentUI<NameInputWindow>();
        input.ReceiveSettings(avatar);
        input.onOK = (window, newName) =>
        {
            if (string.IsNullOrWhiteSpace(newName))
            {
                Tell("NoChange", window, () => window.AskAgain(avatar));
                return;
            }

            avatar.UpdateName(newName)
                .WithLock(UIManager.LockType.Normal)
                .AddTo(page)
                .Done(_ =>
                {
                    onRenamed();
                    Tell("Confirm.Success", window, window.Close);
                })
                .Conflict(_ => Tell("Confirm.Failed", window, () => window.AskAgain(avatar)));
        };
    }

    /// <summary>Shows what a baby will look like, and the way to change it.</summary>
    public static void ShowFuture(AvatarModel child)
    {
        var popup = DNAManipulateConfirm.GeneratePopup();
        popup.SetupView(child);
        popup.onManipulate = () =>
        {
            AvatarManager.DNAManipulateAvatarId = child.id;
            IngameController.Instance?.MoveDNAManipulate();
        };
    }

    /// <summary>Returns false for an avatar at sea, which tells the player so.</summary>
    public static bool MayChangeClothes(AvatarModel avatar)
    {
        if (avatar.IsVoyaging)
        {
            AvatarConfirmWindow.GenerateOK(Localization.Get("ChangeClothes.AvatarVoyaging"), avatar, new AnimationRequest(AnimationRequest.hateTag));
            SoundManager.Instance.PlaySound("se_common_hate");
        }

        return !avatar.IsVoyaging;
    }

    private static void Tell(string key, NameInputWindow input, Action next) => ConfirmWindow
        .Generate(Localization.Get("AvatarDetailView.AvatarName." + key), Localization.Get("AvatarDetailView.AvatarName.Confirm.Close"))
        .Then(input, next);
}
