/*
 * Lets the player choose a married couple to pray for a child, and takes the price in crystals.
 * OnConceptionPray gathers the couples and opens the selection; a decision there first fetches the
 * price, which ConfirmBearBaby then puts to the player.
 */
using System.Numerics;
using Marrowby.Engine;
using Vowline;

namespace Marrowby;

/// <summary>What the butler can do for the family.</summary>
public class ButlerMenuWindow : WindowUI
{
    private MarriedCoupleSelectWindow? coupleSelectWindow;

    /// <summary>A couple prays for a child. Both must have time for it.</summary>
    public void OnConceptionPray()
    {
        // A second tap while the selection is still open does nothing.
        if (coupleSelectWindow.IsAlive())
        {
            return;
        }

        var couples = Game.User.Avatars.CollectCouples().FindAll(static couple => couple.husband.IsAvailable && couple.wife.IsAvailable);
        if (couples.Count == 0)
        {
            ButlerMessagePopup.Generate(Localization.Get("BornBaby.NoCouple.Message"));
            return;
        }

        // The swapped arguments sort downwards, so a couple with a MaxAge of 40 comes before one
        // with 25.
        couples.Sort(static (one, other) => other.MaxAge.CompareTo(one.MaxAge));
        coupleSelectWindow = UIManager.Instance.PresentUI<MarriedCoupleSelectWindow>();
        coupleSelectWindow.Initialize(couples);
        coupleSelectWindow.onDecide = couple => couple.wife.CheckCrystalsRequiredForImpregnate().WithLock().AddTo(this).Done(price => ConfirmBearBaby(couple, price));
    }

    private static void GoToChurch(AvatarCouple couple, AvatarModel baby) => AvatarManager.Avatars.GoPraingBaby(couple, baby);

    private void ConfirmBearBaby(AvatarCouple couple, int price)
    {
        var dialog = UseDiamondWindow.GenerateYesNo(string.Format(Localization.Get("BornBaby.Confirm.Message"), price), price);
        dialog.onUseCrystal = apply => couple.wife.Impregnate(price)
            .WithLock()
            .AddTo(this)
            .Done(baby =>
            {
                // The price is applied only once the request is done; a conflict closes the dialog
                // without applying it.
                apply(price, Vector3.Zero);
                GoToChurch(couple, baby);
                Close();
            })
            .Conflict(message =>
            {
                dialog.Close();
                ButlerMessagePopup.Generate(message, () => Close());
            });
    }
}
