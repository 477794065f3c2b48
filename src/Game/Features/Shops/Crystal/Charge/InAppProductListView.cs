/*
 * Fills the usual shelf from the store's packs, swapping in a first-purchase pack where one is
 * active, and shows a notice instead of loading once selling has stopped.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The usual packs. One that the player has never bought may have a fuller one in its place.</summary>
public class InAppProductListView : ProductListView
{
    private const int MaxItem = 6;

    [Authored("Nothing is sold any more.")]
    private Label stopLabel = null!;

    [Authored("Tells how often there is an allowance.")]
    private Label allowanceNote = null!;

    protected override void LoadProductList()
    {
        // The base method is skipped, so the store is not asked and LoadEndObservable does not
        // fire.
        if (BuyStop.HasCome)
        {
            stopLabel.Text = BuyStop.Notice(Game.Config.BuyStopTime);
        }
        else
        {
            base.LoadProductList();
        }
    }

    protected override void CreateProducts(List<InAppProduct> products)
    {
        // Six packs are taken in the store's order, before sorting by price. One is replaced only
        // if its first sale is active for the player and the store also returned the fuller pack
        // with a table row; otherwise it stays, with a null sale.
        var shelf = products.Where(static product => product.Mst is { IsNormalProduct: true }).Take(MaxItem).Select(product =>
            OprFirstCrystalSale.FindByBeforeProductId(product.productId) is { } sale && Game.User.IsFirstCrystalSaleActive(sale.afterProductId)
            && products.Find(other => other.productId == sale.afterProductId) is { Mst: not null } fuller
                ? (Product: fuller, Sale: sale)
                : (Product: product, Sale: (OprFirstCrystalSale?)null));
        foreach (var (product, sale) in shelf.OrderBy(static pack => pack.Product.Mst!.Price))
        {
            var content = contentPrefab.InstantiateTo<CrystalChargeContent>(grid.Object);
            content.Initialize(product, sale, Buy);
            content.SetEnable(MayBuy(product.Mst!));
        }

        allowanceNote.Object.SetActive(LocalShelf.GivesAllowance && grid.Object.ChildCount > 0);
    }
}
