using Marrowby.Engine;

namespace Marrowby;

/// <summary>The shelf of a sale: its packs pass by one at a time, and one button buys the one in the middle.</summary>
public abstract class SaleProductListView : ProductListView
{
    private readonly List<SaleProductContent> contents = [];

    [Authored]
    private SnapToChild carousel = null!;

    [Authored]
    private SceneObject leftPager = null!;

    [Authored]
    private SceneObject rightPager = null!;

    [Authored]
    private Button byButton = null!;

    private int currentPage = 1;

    public void OnTapLeftPager() => TurnTo(currentPage - 1);

    public void OnTapRightPager() => TurnTo(currentPage + 1);

    public void OnByButtonClick() => Buy(contents[currentPage - 1].Product);

    protected override void OnStarted()
    {
        carousel.ChildCentered = OnSliderOnCenter;
        ShowPager();
        base.OnStarted();
    }

    protected sealed override void CreateProducts(List<InAppProduct> products)
    {
        var offers = Offers(id => products.Find(product => product.productId == id && product.Mst is not null)).ToList();

        // A sale that is set up wrongly is not held at all.
        if (offers.TrueForAll(static offer => offer.Product is not null))
        {
            foreach (var (product, fill) in offers.OrderBy(static offer => offer.Product!.Mst!.Price))
            {
                var content = contentPrefab.InstantiateTo<SaleProductContent>(grid.Object);
                fill(content);
                content.SetEnable(MayBuy(product!.Mst!));
                contents.Add(content);
            }
        }

        grid.Reposition();
        TurnTo(1);
    }

    /// <summary>What the sale offers: the pack that is bought, null if anything of the offer is missing, and what fills its entry.</summary>
    /// <param name="find">Gives the store's pack of an id, if the tables know it too.</param>
    protected abstract IEnumerable<(InAppProduct? Product, Action<SaleProductContent> Fill)> Offers(Func<string, InAppProduct?> find);

    private void TurnTo(int page)
    {
        if (contents.ElementAtOrDefault(page - 1) is { } content)
        {
            carousel.CenterOn(content.Object);
            OnSliderOnCenter(content.Object);
        }
    }

    private void OnSliderOnCenter(SceneObject entry)
    {
        currentPage = entry.SiblingIndex + 1;
        ShowPager();
    }

    private void ShowPager()
    {
        leftPager.SetActive(currentPage > 1);
        rightPager.SetActive(currentPage < contents.Count);
        byButton.Enabled = contents.ElementAtOrDefault(currentPage - 1)?.Enable == true;
    }
}

/// <summary>Fuller packs for the price of the usual ones.</summary>
public class TimeSaleProductListView : SaleProductListView
{
    protected override IEnumerable<(InAppProduct? Product, Action<SaleProductContent> Fill)> Offers(Func<string, InAppProduct?> find)
    {
        foreach (var sale in Game.Opr.TimeSales)
        {
            var (before, after) = (find(sale.beforeProductId), find(sale.afterProductId));
            yield return (before is null ? null : after, content => ((TimeSaleProductContent)content).Initialize(sale, before!, after!));
        }
    }
}

/// <summary>Bundles, each of which can be bought once.</summary>
public class AssortmentSaleProductView : SaleProductListView
{
    protected override IEnumerable<(InAppProduct? Product, Action<SaleProductContent> Fill)> Offers(Func<string, InAppProduct?> find)
    {
        foreach (var sale in Game.Opr.AssortmentSales.Where(static sale => Game.User.assortmentSale?.purchasedProductIds?.Contains(sale.productId) != true))
        {
            var product = find(sale.productId);
            yield return (product, content => ((AssortmentSaleProductContent)content).Initialize(sale, product!));
        }
    }
}
