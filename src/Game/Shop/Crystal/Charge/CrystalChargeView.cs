/*
 * Shows the packs on one of three shelves and carries a purchase through to the flying icons.
 * OnCreated picks the shelf and asks the store; Show keeps the answer and Choose builds the tiles,
 * again at each change of shelf. A press on a tile leads to Buy, which launches the icons, marks
 * used offers in Game.User and then calls OnPaid. The chosen shelf and the product list are the
 * state that these steps share.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>
/// The packs of crystals that the store has now, the cheapest first. A sale shows its own packs and how long it lasts; without one
/// there is only the usual shelf.
/// </summary>
public class CrystalChargeView : BaseUI
{
    private const int MaxItem = 6;
    private static readonly TimeSpan iconInterval = TimeSpan.FromSeconds(0.1);

    [Authored("A pack.")]
    private Prefab contentPrefab = null!;

    [Authored]
    private Grid grid = null!;

    [Authored("Turns until the store has answered.")]
    private SceneObject loadingIcon = null!;

    [Authored("The store has nothing.")]
    private SceneObject noItemLabel = null!;

    [Authored("Nothing is sold any more.")]
    private Label stopLabel = null!;

    [Authored("The shelves; shown while there is a sale.")]
    private SceneObject buttonGrid = null!;

    [Authored]
    private Button normalButton = null!;

    [Authored]
    private Button timeButton = null!;

    [Authored]
    private Button assortmentButton = null!;

    [Authored("How long the sale lasts.")]
    private Label remainTimeLabel = null!;

    /// <summary>
    /// Null until the store has answered, and an empty list when it had nothing or failed. Choose
    /// relies on the difference.
    /// </summary>
    private List<InAppProduct>? products;
    private Shelf shelf;

    /// <summary>The crystals are on their way to the purse.</summary>
    public Action? OnPaid;

    private enum Shelf
    {
        Normal = 0,
        TimeSale = 1,
        Assortment = 2,
    }

    private static bool HasTimeSale => Game.User.timeSale is { IsActive: true };

    private static bool HasAssortmentSale => Game.User.assortmentSale is { IsActive: true };

    /// <summary>
    /// Keeps the present shelf when the wanted sale is not active. It may come before the store's
    /// answer, as Choose remembers the shelf for Show.
    /// </summary>
    public void ForceSale(bool isAssortment) => Choose(
        isAssortment && HasAssortmentSale ? Shelf.Assortment : !isAssortment && HasTimeSale ? Shelf.TimeSale : shelf);

    public void OnInAppProductToggleChange() => Choose(Shelf.Normal);

    public void OnTimeSaleProductToggleChange() => Choose(Shelf.TimeSale);

    public void OnAssortmentSaleProductToggleChange() => Choose(Shelf.Assortment);

    protected override void OnCreated()
    {
        base.OnCreated();
        noItemLabel.SetActive(false);
        buttonGrid.SetActive(HasTimeSale || HasAssortmentSale);
        timeButton.Object.SetActive(HasTimeSale);
        assortmentButton.Object.SetActive(HasAssortmentSale);
        // The time sale goes before the bundles when both run. The shelf must be set before the
        // store is asked, because Show fills whichever shelf is set by then.
        shelf = HasTimeSale ? Shelf.TimeSale : HasAssortmentSale ? Shelf.Assortment : Shelf.Normal;
        // From the stop time on the store is not asked at all, so products stays null and no shelf
        // is ever filled.
        var isStopped = GameTime.Now >= Game.Config.BuyStopTime;
        stopLabel.Object.SetActive(isStopped);
        loadingIcon.SetActive(!isStopped);
        if (isStopped)
        {
            stopLabel.Text = string.Format(Localization.Get("CrystalCharge.BuyStop"), Game.Config.BuyStopTime.ToLocalTime().ToString("M/d HH:mm"));
            return;
        }

        // A failure is shown like an empty store: the turning icon goes and the label for no items
        // appears.
        InAppPurchase.ProductList(Show, _ => Show([]));
    }

    protected override void OnUpdate()
    {
        var sale = shelf switch
        {
            Shelf.TimeSale => Game.User.timeSale.RemainingTimeToString(),
            Shelf.Assortment => Game.User.assortmentSale.RemainingTimeToString(),
            _ => "",
        };
        // The label is written only when the text has changed, not at each update.
        if (remainTimeLabel.Text != sale)
        {
            remainTimeLabel.Text = sale;
        }
    }

    private void Show(List<InAppProduct> list)
    {
        // The answer can come after the window has closed, when the labels and the grid are gone.
        if (!IsDestroyed)
        {
            products = list;
            loadingIcon.SetActive(false);
            Choose(shelf);
        }
    }

    private void Choose(Shelf next)
    {
        shelf = next;
        // The button of the open shelf is switched off, so only the other two can be pressed.
        normalButton.Enabled = next != Shelf.Normal;
        timeButton.Enabled = next != Shelf.TimeSale;
        assortmentButton.Enabled = next != Shelf.Assortment;
        // Without an answer there is nothing to lay out yet. Show calls again with the remembered
        // shelf.
        if (products is null)
        {
            return;
        }

        Util.DeleteAllChildren(grid.Object);
        // PacksOf drops sale packs that the store did not list. On the normal shelf a
        // first-purchase pack replaces the usual one only while its sale is active and the store
        // lists it. Sorting comes before the cut to MaxItem, so the dearest drop out; a product
        // without a master row has no price and sorts first.
        foreach (var (product, before) in PacksOf(next).OrderBy(static pack => Find(pack.Product)?.Price).Take(MaxItem))
        {
            contentPrefab.InstantiateTo<CrystalChargeContent>(grid.Object).Initialize(product, before, Buy);
        }

        grid.Reposition();
        noItemLabel.SetActive(grid.Object.ChildCount == 0);
    }

    /// <summary>With each pack the one whose place it takes, if it holds more for the same price.</summary>
    private IEnumerable<(InAppProduct Product, MstInAppProduct? Before)> PacksOf(Shelf shelf) => shelf switch
    {
        Shelf.TimeSale => from sale in Game.Opr.TimeSales
                          let product = products!.Find(product => product.productId == sale.afterProductId)
                          where product is not null
                          select (product, MstInAppProduct.FindByProductID(sale.beforeProductId)),
        Shelf.Assortment => from sale in Game.Opr.AssortmentSales
                            let product = products!.Find(product => product.productId == sale.productId)
                            where product is not null && Game.User.assortmentSale.purchasedProductIds?.Contains(sale.productId) != true
                            select (product, (MstInAppProduct?)null),
        _ => from product in products!
             where Find(product) is { IsNormalProduct: true }
             let sale = OprFirstCrystalSale.FindByBeforeProductId(product.productId)
             let better = sale is not null && Game.User.IsFirstCrystalSaleActive(sale.afterProductId)
                 ? products!.Find(other => other.productId == sale.afterProductId)
                 : null
             select better is null ? (product, null) : (better, Find(product)),
    };

    private static MstInAppProduct? Find(InAppProduct product) => MstInAppProduct.FindByProductID(product.productId);

    /// <summary>
    /// Only the first callback changes anything here; after the other two the shelf stays as it
    /// was. OnPaid comes last because it closes the window.
    /// </summary>
    private void Buy(InAppProduct product) => GameController.Instance.BeginPurchase(
        product,
        (purchase, amount) =>
        {
            LaunchIcons(amount, purchase.ProductId);
            Remember(purchase.ProductId);
            OnPaid?.Invoke();
        },
        static () => { },
        static () => { });

    /// <summary>Large sums fly in few pieces. They fly on when the window has closed.</summary>
    private static void LaunchIcons(int amount, string productId)
    {
        if (!IconLauncher.Exist)
        {
            return;
        }

        var count = 0;
        while (amount > 0)
        {
            // The piece shrinks with what is left: 1250 flies as 1000, two of 100 and five of 10,
            // eight icons in all. Math.Min keeps the last piece from exceeding the rest, so 5
            // flies as 5.
            var chunk = Math.Min(amount, amount > 1000 ? 1000 : amount > 100 ? 100 : 10);
            amount -= chunk;
            After(count++, () => IconLauncher.Instance.CreateHomingCrystalIcon(default, chunk));
        }

        // Only a bundle brings more than crystals. Its icons go on counting places, so after the
        // eight of 1250 crystals the money starts at 0.8 seconds and the first item at 0.9.
        if (OprAssortmentSale.GetSale(productId) is not { } bundle)
        {
            return;
        }

        if (bundle.money > 0)
        {
            After(count++, () =>
            {
                // The purse grows when the icon starts, not when the purchase is reported.
                IconLauncher.Instance.CreateHomingMoneyIcon(default, bundle.money);
                Game.User.Money += bundle.money;
            });
        }

        foreach (var item in bundle.assortmentItems ?? [])
        {
            After(count++, () => IngameController.ObtainItemWithHomingIcon(MstItem.FindById(item.mstItemId)!, item.amount, default));
        }
    }

    /// <summary>
    /// The timer is tied to the launcher and not to this view; tied to the view, it would end with
    /// the window that OnPaid closes.
    /// </summary>
    private static void After(int place, Action launch) =>
        Observable.Timer(iconInterval * place).Subscribe(_ => launch()).AddTo(IconLauncher.Instance);

    /// <summary>Offers that can be taken once are over.</summary>
    private static void Remember(string productId)
    {
        var user = Game.User;
        if (OprFirstCrystalSale.IsSaleAfterProduct(productId))
        {
            user.PurchasedFirstCrystalSale(productId);
        }

        // One purchase ends the whole time sale, whatever other packs it offered.
        if (OprTimeSale.IsSaleAfterProduct(productId))
        {
            user.timeSale.active = false;
        }

        // The bundles stay on sale until each has been bought: with three on offer, the second
        // purchase leaves the sale active and the third ends it.
        if (OprAssortmentSale.ExistsSale(productId))
        {
            (user.assortmentSale.purchasedProductIds ??= []).Add(productId);
            user.assortmentSale.active = Game.Opr.AssortmentSales.Exists(sale => !user.assortmentSale.purchasedProductIds.Contains(sale.productId));
        }

        // Comes after the flags above, so that what reacts to it finds the offers already changed.
        SceneController.Current.OnUpdatedOperationData();
    }
}
