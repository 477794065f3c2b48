/*
 * Asks for the split of the crystals when it is initialized and writes both amounts with the same
 * text pattern.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>How many of the player's crystals were bought, and how many were given.</summary>
public class PurchaseHistoryView : BaseUI
{
    [Authored]
    private Label purchaseCrystalLabel = null!;

    [Authored]
    private Label freeCrystalLabel = null!;

    public void Initialize()
    {
        // Emptied first, so that no old text passes for an amount. They stay empty until the
        // request succeeds.
        purchaseCrystalLabel.Text = freeCrystalLabel.Text = "";
        Api.UserApi.CrystalDistribution().WithLock().AddTo(this).Done(crystals =>
        {
            purchaseCrystalLabel.Text = string.Format(Localization.Get("PurchaseHistoryView.CrystalAmount"), crystals.paidCrystal);
            freeCrystalLabel.Text = string.Format(Localization.Get("PurchaseHistoryView.CrystalAmount"), crystals.freeCrystal);
        });
    }

    public void OnBackButtonClicked() => navigation?.PopUI(true);
}
