/*
 * Lists the contents of a sale pack, one line for each kind of thing. Both windows start with
 * ShowCrystals, and the bundle window then adds coins and items. Lines are appended in the order
 * of the calls to Add, which formats the amount with the subclass's AmountKey. Each window is
 * meant to be filled once after it is presented, since nothing clears earlier lines.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a pack of a sale holds, line by line.</summary>
public abstract class SaleItemListWindow : WindowUI
{
    [Authored("A line.")]
    private Prefab contentPrefab = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Grid grid = null!;

    /// <summary>The text that makes an amount of a number.</summary>
    protected abstract string AmountKey { get; }

    /// <summary>
    /// Needs a product with a table row, because the amounts come from Mst. It adds two lines, paid
    /// and bonus crystals, under the same picture, and the bonus line comes even at 0.
    /// </summary>
    protected void ShowCrystals(InAppProduct product)
    {
        nameLabel.Text = product.title;
        var crystal = MstItem.FindById(MstItem.CRYSTAL_ID)!;
        Add(crystal, Localization.Get("AssortmentContent.CrystalName"), product.Mst!.Amount);
        Add(crystal, Localization.Get("AssortmentContent.CrystalBonusName"), product.Mst.BonusAmount);
    }

    protected void Add(MstItem picture, string name, int amount)
    {
        contentPrefab.InstantiateTo<AssortmentItemListContent>(grid.Object).Initialize(picture, name, string.Format(Localization.Get(AmountKey), amount));
        // Done after each line, so a caller can add any number and need not lay out the grid
        // itself.
        grid.Reposition();
    }
}

/// <summary>Crystals, and those that are given on top.</summary>
public class TimeSaleItemListWindow : SaleItemListWindow
{
    protected override string AmountKey => "CrystalChargeView.TimeSaleListWindow.Content";

    public void Initilaize(InAppProduct product) => ShowCrystals(product);
}

/// <summary>What a bundle holds: crystals, then coins and things.</summary>
public class AssortmentItemListWindow : SaleItemListWindow
{
    protected override string AmountKey => "CrystalChargeView.AssortmentListWindow.Content";

    public void Initilaize(OprAssortmentSale sale, InAppProduct product)
    {
        ShowCrystals(product);
        // A bundle without coins gets no coin line, rather than one that says 0.
        if (sale.money > 0)
        {
            Add(MstItem.FindById(MstItem.COIN_ID)!, Localization.Get("AssortmentContent.CoinName"), sale.money);
        }

        // A missing item list counts as an empty one.
        foreach (var thing in sale.assortmentItems ?? [])
        {
            // An id that the tables do not know is passed over, and the rest is still listed. With
            // 500 coins and two items, one of them unknown, the window has four lines: two for
            // crystals, one for coins, one for the item.
            if (MstItem.FindById(thing.mstItemId) is { } item)
            {
                Add(item, item.Name, thing.amount);
            }
        }
    }
}

/// <summary>A line of such a list.</summary>
public class AssortmentItemListContent : Component
{
    [Authored]
    private ProductItemIcon icon = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label amountLabel = null!;

    public void Initialize(MstItem picture, string name, string amount)
    {
        icon.Initialize(picture);
        (nameLabel.Text, amountLabel.Text) = (name, amount);
    }
}
