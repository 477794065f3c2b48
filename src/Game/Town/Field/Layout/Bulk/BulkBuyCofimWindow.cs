/*
 * Shows amount, price and currency of a bulk purchase and passes the player's consent to onOK.
 * Buying stays disabled until the toggle is ticked; paying and closing are left to the subscriber.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a line of things costs. The player has to tick the price before buying.</summary>
public class BulkBuyCofimWindow : WindowUI
{
    [Authored]
    private Label amountLabel = null!;

    [Authored]
    private Label priceLabel = null!;

    [Authored]
    private Picture itemIcon = null!;

    [Authored("He has seen the price.")]
    private Toggle toggle = null!;

    [Authored]
    private Button buyButton = null!;

    [Authored]
    private SceneObject crystalIcon = null!;

    [Authored]
    private SceneObject moneyIcon = null!;

    public Action? onOK;

    public void Initialize(MstShop shop, int amount, int price, bool isMoney)
    {
        new SpriteLoader(itemIcon, SpriteLoader.LoadingType.Normal).Load(shop.ImagePath);
        (amountLabel.Text, priceLabel.Text) = (amount.ToString(), price.ToString("N0"));
        toggle.Value = false;
        crystalIcon.SetActive(!isMoney);
        moneyIcon.SetActive(isMoney);
        // Brings the button in line with the cleared toggle, so that each Initialize demands a new
        // tick.
        OnToggle();
    }

    public void OnToggle() => buyButton.Enabled = toggle.Value;

    public void OnOK()
    {
        // Checked again here, so that a call arriving without the tick buys nothing.
        if (toggle.Value)
        {
            onOK?.Invoke();
        }
    }
}
