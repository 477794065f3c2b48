/*
 * Shows a bag's name, price and number of costumes, and passes the bag to the caller's callback
 * when it is bought.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A bag with its price.</summary>
public class LuckyBagItem : Component
{
    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label priceLabel = null!;

    [Authored("How many costumes it holds.")]
    private Label productValueLabel = null!;

    [Authored]
    private UI2DSpriteLoader loader = null!;

    private Action? onBuy;

    public void Initialize(EvtLuckyBag bag, Action<EvtLuckyBag> onBuy)
    {
        // OnBuy takes no argument, so the bag is bound to the callback here. Until then OnBuy does
        // nothing.
        this.onBuy = () => onBuy(bag);
        nameLabel.Text = bag.name;
        priceLabel.Text = $"{bag.crystal}";
        productValueLabel.Text = string.Format(Localization.Get("LuckyBagItem.ProductUnit"), bag.amount);
        loader.Load(bag.assetPath);
    }

    public void OnBuy() => onBuy?.Invoke();
}
