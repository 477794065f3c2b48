/*
 * Lists the town's goods that can still be planned for the ship, one tab for each store.
 * Initialize clones the player's items, costumes and stored facilities; Add, Remove and Count work
 * on the clones, so planning leaves the real stores as they are. The owner moves pieces one by one
 * and then calls RefleshView, which leads to Activate. Activate builds the entries of a tab anew
 * and either refreshes the cells or sets up the list again. Each cell is drawn by the element
 * class, which reports a tap through the callback it was given.
 */
using Marrowby.Engine;
using Model;
using Category = Model.MstCityProductEnums.Category;
using Staged = Marrowby.TradeShipStagingProductContainerModel;

namespace Marrowby;

/// <summary>What the town can put on board. It counts in copies of the stores, from which the planned cargo is taken.</summary>
public class TradeShipUserInventoryView : Component
{
    [Authored("One kind of goods.")]
    private Prefab elementPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView productScrollView = null!;

    [Authored("Cells that are made.")]
    private int scrollViewDispCount = 12;

    [Authored("Barn, silo, clothes, decorations.")]
    private UITabBar tabBar = null!;

    [Authored("How full the store is; decorations have none.")]
    private SceneObject itemBar = null!;

    [Authored]
    private Label itemBarTitleLabel = null!, itemCountLabel = null!;

    [Authored]
    private Bar itemBarSlider = null!;

    [Authored("The store is empty.")]
    private SceneObject emptyStore = null!;

    /// <summary>
    /// Made once in Initialize. Call Initialize again to start from the real stores, or earlier
    /// planning stays counted.
    /// </summary>
    private ItemCollection userItemsCopy = null!;
    private CostumeItemCollection userCostumeCopy = null!;
    private StoredFacilityCollection userFacilitiesCopy = null!;
    /// <summary>
    /// The entries of the tab in view. The scroll view's indices point into this list, so it must
    /// be replaced before the cells are drawn.
    /// </summary>
    private List<Staged> currentContainers = [];
    private Staged? currentSelect;
    /// <summary>
    /// Null before the first Activate, so that the first one always sets up the list.
    /// </summary>
    private CurrentTab? currentTab;
    private Action<Staged> onSelect = null!;

    /// <summary>
    /// The order must match the tabs of the tab bar, whose index is cast to this type. The names
    /// are part of the localization keys in ShowBar, so a renamed value needs a renamed key.
    /// </summary>
    private enum CurrentTab
    {
        Barn,
        Silo,
        Costume,
        Deco,
    }

    public void Initialize(Action<Staged> onSelect)
    {
        this.onSelect = onSelect;
        (userItemsCopy, userCostumeCopy, userFacilitiesCopy) = (Game.User.Items.Clone(), Game.User.Costumes.Clone(), Game.User.StoredFacilities.Clone());
        tabBar.Initialize(index => Activate((CurrentTab)index));
        Activate(CurrentTab.Barn);
    }

    /// <summary>
    /// Costumes are counted by colour, the others by id alone. Whatever is neither item nor costume
    /// is looked up among the stored facilities.
    /// </summary>
    public int Count(Staged product) => product.Category switch
    {
        Category.Item => userItemsCopy.AmountOfItem(product.ProductId),
        Category.Costume => userCostumeCopy.AmountOfColor(product.MstCostume, product.MstCostumeColor!),
        _ => userFacilitiesCopy.AmountOfFacility(product.ProductId),
    };

    /// <summary>Puts a piece back. The caller refreshes the view.</summary>
    public void Add(Staged product) =>
        TradeShipContainerAction.Move(product, userItemsCopy.ObtainItem, userCostumeCopy.IncreaseAmount, userFacilitiesCopy.IncreaseAmount);

    /// <summary>Takes a piece for the ship. The caller refreshes the view.</summary>
    public void Remove(Staged product) =>
        TradeShipContainerAction.Move(product, userItemsCopy.UseItem, userCostumeCopy.DecreaseAmount, userFacilitiesCopy.DecreaseAmount);

    public void SetCurrentSelect(Staged product)
    {
        currentSelect = product;
        RefleshView();
    }

    /// <summary>
    /// Compares by kind of goods, because Activate makes new entry objects each time and the chosen
    /// one may come from the hold. Without a choice the result is false.
    /// </summary>
    public bool IsCurrentSelect(Staged product) => currentSelect?.HoldsSame(product) == true;

    /// <summary>
    /// True as soon as the last stored piece has been planned, so the cell changes from a number to
    /// a price.
    /// </summary>
    public bool IsMoneyDeco(Staged product) => product.IsDecoration && Count(product) == 0;

    /// <summary>Turns to the store of the chosen goods.</summary>
    public void RefleshView()
    {
        if (currentSelect is { } chosen)
        {
            // MstItem is read only once costumes and decorations are ruled out.
            Activate(chosen.IsCostume ? CurrentTab.Costume : !chosen.IsItem ? CurrentTab.Deco : chosen.MstItem.Stored == ItemStoreType.InSilo ? CurrentTab.Silo : CurrentTab.Barn);
        }
    }

    /// <summary>
    /// An entry stands for a kind of goods and carries no amount; the number shown comes from
    /// Count.
    /// </summary>
    private static Staged Entry(Category category, int id, int? color = null) => new(new Data.TradeShipProductContainer { category = category, productId = id, productSubId = color });

    /// <summary>
    /// Goods whose last piece is planned drop out of the list here, and come back when a piece is
    /// returned.
    /// </summary>
    private static IEnumerable<Staged> Entries(ItemCollection items) => items.Where(static item => item.amount != 0).Select(static item => Entry(Category.Item, item.Mst!.Id));

    /// <summary>
    /// Costumes give one entry for each colour in stock, without the default costumes. Decorations
    /// come from the shop's list and not from the stores, so they are shown with none in stock as
    /// well and can be bought.
    /// </summary>
    private IEnumerable<Staged> Entries(CurrentTab tab) => tab switch
    {
        CurrentTab.Barn => Entries(userItemsCopy.BarnItems()),
        CurrentTab.Silo => Entries(userItemsCopy.SiloItems()),
        CurrentTab.Costume =>
            from costume in userCostumeCopy
            where !costume.MstCostume.IsDefaultCostume
            from color in costume.MstCostume.Colors
            where costume.AmountOfColor(color) != 0
            select Entry(Category.Costume, costume.MstCostume.Id, color.Id),
        _ => Game.Mst.Shops.Where(static shop => shop is { IsGift: false, IsDecoration: true } && !shop.IsCrystalOnly(1))
            .Select(static shop => Entry(Category.DecorationFacility, shop.PurchasableId)),
    };

    /// <summary>The list stays where it is scrolled to, as long as it holds the same goods. What mustn't go on board comes last.</summary>
    private void Activate(CurrentTab tab)
    {
        // The sort is stable, so within both groups the goods keep the order of their source.
        List<Staged> entries = [.. Entries(tab).OrderBy(static entry => entry.IsKioskDisposable)];
        // The number is enough to tell: between two redraws only one kind of goods changes, so the
        // list can gain or lose one entry but not swap two.
        var isSame = tab == currentTab && entries.Count == currentContainers.Count;
        // Must be read before the next line replaces the old entries. Another tab starts at the
        // top.
        var before = tab == currentTab ? currentContainers.FindIndex(IsCurrentSelect) : 0;
        (currentTab, currentContainers) = (tab, entries);
        tabBar.SelectTab((int)tab);
        emptyStore.SetActive(entries.Count == 0);
        ShowBar(tab);
        if (isSame)
        {
            productScrollView.RefleshCurrentShowIndex();
        }
        else
        {
            productScrollView.Initialize<TradeShipUserInventoryElement>(entries.Count, elementPrefab!, scrollViewDispCount, InitElementAtIndex);
        }

        // Where the last piece was taken, the neighbours stay in sight.
        var chosen = entries.FindIndex(IsCurrentSelect);
        // If the chosen goods are gone, their old place is used, cut to the new length: the last
        // of 6 entries had index 5, and with 5 left the list goes to min(5, 4) = 4.
        productScrollView.ScrollToEntry(chosen < 0 ? Math.Min(before, entries.Count - 1) : chosen);
    }

    private void ShowBar(CurrentTab tab)
    {
        var town = Game.User.Facilities;
        // The counts come from the copies, so the bar sinks while goods are planned. Decorations
        // have no store, and the null hides the bar.
        var (count, store) = tab switch
        {
            CurrentTab.Barn => (userItemsCopy.BarnCount(), town.Barn),
            CurrentTab.Silo => (userItemsCopy.SiloCount(), town.Silo),
            CurrentTab.Costume => (userCostumeCopy.TotalAmount, town.CostumeCabin),
            _ => (0, null),
        };
        itemBarTitleLabel.Text = Localization.Get("TradeShipUserInventoryView.Bar." + tab);
        itemBar.SetActive(store is not null);
        if (store is not null)
        {
            itemCountLabel.Text = $"{count}/{store.Capacity}";
            // The cast comes before the division, as whole numbers would give 0 for 42 of 50
            // instead of 0.84.
            itemBarSlider.Value = (float)count / store.Capacity;
        }
    }

    private void InitElementAtIndex(int index, TradeShipUserInventoryElement element)
    {
        var entry = currentContainers[index];
        // A count of 0 is left blank. It occurs with decorations, since other goods without stock
        // are not listed.
        element.Initialize(entry, Count(entry) != 0, tapped => onSelect(tapped.StagingProductContainer), Count(entry), IsCurrentSelect(entry), IsMoneyDeco(entry));
    }
}

/// <summary>Goods in a store, with their number; or a decoration with its price.</summary>
public class TradeShipUserInventoryElement : Component
{
    [Authored]
    private SpriteIcon iconSprite = null!;

    [Authored]
    private Label amountLabel = null!, priceLabel = null!;

    [Authored]
    private SceneObject priceObject = null!, selectSprite = null!;

    [Authored("What one piece is worth at the destination; hidden while none is chosen.")]
    private SceneObject worthObject = null!;

    [Authored]
    private Label worthLabel = null!;

    [Authored("One is shown: the destination barters, or pays coins.")]
    private SceneObject barterIcon = null!, coinIcon = null!;

    private Action<TradeShipUserInventoryElement>? onSelect;

    public Staged StagingProductContainer { get; private set; } = null!;

    public void Initialize(Staged productModel, bool showAmountLabel, Action<TradeShipUserInventoryElement> onSelect, int amount, bool selected, bool isMoney)
    {
        // Cells are used again for other goods, so the picture is loaded only when the kind
        // changes. A new cell holds null, which also leads to loading.
        if (StagingProductContainer?.HoldsSame(productModel) != true)
        {
            iconSprite.Load(productModel.ImagePath);
        }

        (StagingProductContainer, this.onSelect) = (productModel, onSelect);
        (amountLabel.Text, priceLabel.Text) = (showAmountLabel ? $"{amount}" : "", $"{productModel.ShopPrice:N0}");
        selectSprite.SetActive(selected);
        priceObject.SetActive(isMoney);
        ShowWorth(productModel);
        // The long press component has to sit on the same object as this one.
        GetComponent<LongPressDetailView>()!.Initialize(productModel);
    }

    public void OnSelect() => onSelect?.Invoke(this);

    private void ShowWorth(Staged productModel)
    {
        var ship = Game.User.TradeShip;
        // Null without a destination or when the ship is bound for home; then there is no city to
        // sell in and the worth is hidden.
        var goal = ship.DestinationCity is { IsHome: false } city ? ship.CityOf(city) : null;
        worthObject.SetActive(goal is not null);
        if (goal is not null)
        {
            worthLabel.Text = TradeDecorator.Proceeds(productModel, goal);
            barterIcon.SetActive(!goal.MstCity.CanMoneyTrade);
            coinIcon.SetActive(goal.MstCity.CanMoneyTrade);
        }
    }
}
