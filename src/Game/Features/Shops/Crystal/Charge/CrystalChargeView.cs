/*
 * Holds the shelves of the crystal shop and shows one at a time. Initialize must come first: it
 * sets the sale flags that decide which tabs exist, and the age and month's total that are handed
 * to a list when it is generated. After that the tabs, the two ForceOpen methods and OnStarted
 * lead to OpenShelf, which closes the open list, generates the next one on its first use and opens
 * it. OnUpdate keeps the countdown going while a sale shelf is open. A tapped pack comes back from
 * its list through OnClickContent, which starts the purchase and reports success through OnPaid.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The shelves of the crystal shop: the usual one, and one for each sale that runs, with how long it lasts.</summary>
public class CrystalChargeView : BaseUI
{
    /// <summary>
    /// Lists generated so far. An entry stays when its shelf is closed, so going back opens the
    /// same list, and a missing key tells OpenShelf that the shelf still has to load.
    /// </summary>
    private readonly Dictionary<Shelf, ProductListView> lists = [];

    [Authored]
    private Prefab inAppProductListViewPrefab = null!;

    [Authored]
    private Prefab timeSaleProductListViewPrefab = null!;

    [Authored]
    private Prefab assortmentSaleProductViewPrefab = null!;

    [Authored("The tabs; shown while there is a sale.")]
    private SceneObject buttonGrid = null!;

    [Authored]
    private SmallTab normalButton = null!;

    [Authored]
    private SmallTab timeButton = null!;

    [Authored]
    private SmallTab assortmentButton = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private SceneObject remainTimeObject = null!;

    [Authored]
    private Label remainTimeLabel = null!;

    [Authored("What a young player may still spend.")]
    private Label limitLabel = null!;

    [Authored("Lead to the legal pages, where there are any.")]
    private SceneObject termsButtons = null!;

    [Authored("Asks for the player's age.")]
    private SceneObject ageButton = null!;

    private AgeVerificationView.Age age;
    private int monthTotalPrice;
    private bool forceTimeSale;
    private bool assortmentSaleActive;
    /// <summary>
    /// Null until the first OpenShelf. OnStarted reads null as a sign that no shelf has been forced
    /// open yet.
    /// </summary>
    private Shelf? shelf;
    /// <summary>
    /// The seconds that stand on the label now. Shown values are clamped to 0 or more, so -1 makes
    /// the first one count as a change.
    /// </summary>
    private int shownSeconds = -1;

    private enum Shelf
    {
        Normal = 0,
        TimeSale = 1,
        AssortmentSale = 2,
    }

    /// <summary>The crystals are in the purse, and the window is about to close.</summary>
    public Action? OnPaid { get; set; }

    /// <summary>The player wants to enter an age.</summary>
    public Action? OnAgeAsked { get; set; }

    public bool IsSale => assortmentSaleActive || IsTimeSale;

    public bool IsTimeSale => forceTimeSale;

    public void Initialize(AgeVerificationView.Age age, int monthTotalPrice)
    {
        (this.age, this.monthTotalPrice) = (age, monthTotalPrice);
        // Both flags are read once, here. The tabs, the ForceOpen methods and the first shelf go
        // by them and not by the user's data of a later moment.
        forceTimeSale = !BuyStop.HasCome && Game.User.timeSale is { active: true };
        assortmentSaleActive = !BuyStop.HasCome && Game.User.assortmentSale is { active: true };
        buttonGrid.SetActive(IsSale);
        timeButton.Object.SetActive(forceTimeSale);
        assortmentButton.Object.SetActive(assortmentSaleActive);
        ageButton.SetActive(!LocalShelf.GivesAllowance);
        termsButtons.SetActive(OfficialSite.IsThere && !IsSale);
        var limit = AgeVerificationView.PurchaseLimit(age);
        // A limit below 0 means there is none, and the label stays empty. Otherwise it shows what
        // is left: with a limit of 5000, 4200 spent gives 800, and 6000 spent gives 0 and not
        // -1000.
        limitLabel.Text = limit < 0 ? "" : string.Format(Localization.Get("CrystalChargeView.Limit"), Math.Max(limit - monthTotalPrice, 0));
    }

    /// <summary>
    /// Without a running time sale this does nothing, and the choice stays with OnStarted. When it
    /// opens the shelf before OnStarted runs, OnStarted leaves that shelf alone.
    /// </summary>
    public void ForceOpenTimeSaleView()
    {
        if (forceTimeSale)
        {
            OpenShelf(Shelf.TimeSale);
        }
    }

    public void ForceOpenAssortmentView()
    {
        if (assortmentSaleActive)
        {
            OpenShelf(Shelf.AssortmentSale);
        }
    }

    public void OnInAppProductToggleChange() => OpenShelf(Shelf.Normal);

    public void OnTimeSaleProductToggleChange() => OpenShelf(Shelf.TimeSale);

    public void OnAssortmentSaleProductToggleChange() => OpenShelf(Shelf.AssortmentSale);

    public void OnAgeButton() => OnAgeAsked?.Invoke();

    public void ShowActOnSettlementPolicy() => OfferPage(OfficialSite.ActOnSettlementPolicyURL);

    public void ShowSpecifiedCommercialTransactionActPolicy() => OfferPage(OfficialSite.SpecifiedCommercialTransactionActPolicyURL);

    /// <summary>
    /// The view closes only in the first callback, after OnPaid, so the window already counts as
    /// charged when the navigation goes. The two empty callbacks leave the shelf as it is, and the
    /// player can choose again.
    /// </summary>
    public void OnClickContent(InAppProduct product) => GameController.Instance.BeginPurchase(
        product,
        (purchase, amount) =>
        {
            PurchaseDelivery.LaunchIcon(amount, purchase.productId);
            OnPaid?.Invoke();
            navigation?.BaseUI?.Close();
            PurchaseDelivery.UseUpOffers(purchase.productId);
        },
        static () => { },
        static () => { });

    protected override void OnStarted()
    {
        base.OnStarted();
        if (shelf is null && Game.IsReady)
        {
            // With both sales running the time sale wins, then the bundles, and the usual packs
            // come last.
            OpenShelf(forceTimeSale ? Shelf.TimeSale : assortmentSaleActive ? Shelf.AssortmentSale : Shelf.Normal);
        }
    }

    protected override void OnUpdate()
    {
        if (shelf is Shelf.TimeSale or Shelf.AssortmentSale)
        {
            // A sale can run out while its shelf is open; the countdown then rests at 0 instead of
            // going negative.
            ShowSaleRemainingTime(Math.Max(shelf == Shelf.TimeSale ? Game.User.timeSale.RemainTime : Game.User.assortmentSale.RemainTime, 0));
        }
    }

    private static void OfferPage(string address) =>
        ConfirmWindow.GenerateOKCancel(Localization.Get("Common.ComfirmWindow.OpenURL")).onOK = _ => Platform.Browser.Open(address);

    private void ShowSaleRemainingTime(int seconds)
    {
        // This runs on every update, but the text is built and set only when the second changes.
        if (seconds != shownSeconds)
        {
            shownSeconds = seconds;
            remainTimeLabel.Text = GameTimeHelper.GetHHMMSSTimeText(seconds);
        }
    }

    private void OpenShelf(Shelf next)
    {
        // Must come before the field changes, since the old value is the key of the list to close.
        if (shelf is { } open)
        {
            lists[open].Close(false);
        }

        // Set before MarkTabs, which compares each tab with this field to find the open one.
        shelf = next;
        // Asked before the next line stores the new list. A shelf opened for the first time locks
        // the tabs until its list reports the end of loading; one that is already there locks
        // nothing.
        MarkTabs(isLoading: !lists.ContainsKey(next));
        (lists.GetValueOrDefault(next) ?? (lists[next] = GenerateList(next))).Open();
        titleLabel.Text = Localization.Get($"CrystalChargeView.Title.{next}");
        remainTimeObject.SetActive(next != Shelf.Normal);
    }

    private ProductListView GenerateList(Shelf of)
    {
        var list = UIManager.Instance.GenerateUI<ProductListView>(of switch
        {
            Shelf.TimeSale => timeSaleProductListViewPrefab,
            Shelf.AssortmentSale => assortmentSaleProductViewPrefab,
            _ => inAppProductListViewPrefab,
        });
        // The list needs age and total before its packs are made, because they decide which of
        // them may be bought.
        list.Initialize(age, monthTotalPrice, OnClickContent);
        // Subscribed before OpenShelf opens the list: the signal is not replayed, and a late
        // subscriber would miss it and leave the tabs locked.
        list.LoadEndObservable().Subscribe(_ => MarkTabs(isLoading: false)).AddTo(this);
        AddChild(list, true);
        return list;
    }

    /// <summary>The store answers one question at a time, so no other shelf can be opened while one waits for it.</summary>
    private void MarkTabs(bool isLoading)
    {
        foreach (var (tab, of) in new[] { (normalButton, Shelf.Normal), (timeButton, Shelf.TimeSale), (assortmentButton, Shelf.AssortmentSale) })
        {
            tab.IsOpen = of == shelf;
            if (isLoading)
            {
                tab.Lock();
            }
        }
    }
}
