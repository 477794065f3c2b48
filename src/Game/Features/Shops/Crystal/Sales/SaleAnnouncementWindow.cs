/*
 * Announces a sale with its best discount and leads to the crystal shop at that sale's tab.
 * Initilize has to set the type before OnStarted builds the text from it. The button presents the
 * shop, and this window closes only if the shop reports a purchase when it disappears.
 */
using System.Globalization;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The butler rings a bell: crystals are cheaper for a while.</summary>
public class SaleAnnouncementWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label discountLabel = null!;

    [Authored("The same words once more, as their shadow.", Optional = true)]
    private Label? shadowLabel;

    private CrystalChargeWindow? chargeWindow;
    /// <summary>
    /// Stays TimeSale, the value 0, if Initilize is not called.
    /// </summary>
    private Type type;

    public enum Type
    {
        TimeSale = 0,
        AssortmentSale = 1,
    }

    /// <summary>Call it right after presenting.</summary>
    public void Initilize(Type type) => this.type = type;

    /// <summary>Opens the sale. The announcement closes when the player has bought something.</summary>
    public void OnCrystalWindowButtonClick()
    {
        // A second tap while the shop is open must not present another one.
        if (chargeWindow.IsAlive())
        {
            return;
        }

        chargeWindow = UIManager.Instance.PresentUI<CrystalChargeWindow>();
        // The wish has to be set right away: the shop waits one frame, and reads it when it shows
        // the packs.
        if (type == Type.AssortmentSale)
        {
            chargeWindow.ForceAssortmentSale();
        }
        else
        {
            chargeWindow.ForceTimeSale();
        }

        chargeWindow.OnDisappeared = () =>
        {
            // Leaving the shop without buying keeps the announcement open, and its button works
            // again.
            if (chargeWindow.Charged)
            {
                Close();
            }
        };
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (!Game.IsReady)
        {
            return;
        }

        avatarView.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);
        avatarView.AnimationRequest = AnimationRequest.Avatar.Idle("Bell");
        // The two texts take different numbers: bundles a discount with separators, such as 1,200,
        // in the same form in every culture, and the time sale a percentage.
        var text = type == Type.AssortmentSale
            ? string.Format(Localization.Get("AnnouncementWindow.Assortment.Text"), OprAssortmentSale.MaxDiscount().ToString("#,0", CultureInfo.InvariantCulture))
            : string.Format(Localization.Get("TimeSaleAnnouncementWindow.Discount"), OprTimeSale.MaxIncreasePercentage());
        discountLabel.Text = text;
        if (shadowLabel.IsAlive())
        {
            shadowLabel.Text = text;
        }
    }
}
