/*
 * Drives the shop panel: its tabs, their article cards, and its coming and going beside the town.
 * Initialize has to run first; it builds four facility lists and the decoration tabs, after which
 * UpdateMenuItem refreshes the icons and, while the shop is open, the chosen tab. Placing an
 * article sets CurrentStatus and calls Suspend, and Resume brings the panel back. Either may be
 * called while the other is still under way, so resuming and suspending hold the request until
 * OnAppear or OnDisappear can act on it. The same hooks start and end the tutorial's guidance.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The shop of the field: a panel beside the town, out of which the player draws articles. It makes room while the player
/// looks for a place.
/// </summary>
public partial class Shop : FieldShop
{
    private const string openSe = "se_common_shop_open";
    private const string closeSe = "se_common_shop_close";
    /// <summary>
    /// Tabs 0 to 3 are also indexes into allContents; these two have no entry there and must be
    /// handled before it is indexed.
    /// </summary>
    private const int decoTab = 4, havingTab = 5;

    [Authored("An article.")]
    private Prefab contentPrefab = null!;

    [Authored("The tab of each list, in their order.")]
    private List<Toggle> tabs = [];

    [Authored("The four lists of what works for the town.")]
    private SceneObject facilityPage = null!;

    [Authored("Holds the articles of each of them.")]
    private List<Grid> grids = [];

    /// <summary>
    /// Indexed by tab, decorations and store included, so it needs six entries, while grids and
    /// countIcons are read only for the first four.
    /// </summary>
    [Authored("Shown on a tab with something new.")]
    private List<SceneObject> newIcons = [];

    [Authored("Shown on a tab of which the edited layout has things in store.")]
    private List<Badge> countIcons = [];

    [Authored("What the list is called.")]
    private Label titleLabel = null!;

    [Authored("Moves the lists.")]
    private ScrollView scrollView = null!;

    private readonly List<Contents> allContents = [];
    /// <summary>
    /// Null until Initialize; UpdateMenuItem and OnTabClicked do nothing before that.
    /// </summary>
    private UserModel? user;
    /// <summary>
    /// Set and cleared by the drag callbacks that Fill attaches to each card.
    /// </summary>
    private ShopContent? dragContent;
    /// <summary>
    /// True from Resume until OnAppear, also while the return has to wait for the panel to finish
    /// leaving.
    /// </summary>
    private bool resuming;
    /// <summary>
    /// True from Suspend until OnDisappear, also while the departure has to wait for the panel to
    /// finish coming.
    /// </summary>
    private bool suspending;

    public enum Status
    {
        Normal = 0,

        /// <summary>Something is being bought: the player looks for its place.</summary>
        Purchase = 1,

        /// <summary>Something from the store gets a place again.</summary>
        Rebirth = 2,
    }

    /// <summary>
    /// Set before Suspend when an article is dropped, because LeaveLesson reads it as the panel
    /// goes. It must return to Normal, or the escape key will no longer close the shop.
    /// </summary>
    public Status CurrentStatus { get; private set; }

    public override bool IsBrowsing => CurrentStatus == Status.Normal;

    /// <summary>
    /// FindIndex gives -1 when no tab is on, which becomes 0, the first list.
    /// </summary>
    private int OpenTab => Math.Max(0, tabs.FindIndex(static tab => tab.Value));

    public override void Initialize(UserModel userModel)
    {
        user = userModel;
        foreach (var category in (ReadOnlySpan<MstShopEnums.Categories>)
            [MstShopEnums.Categories.Farm, MstShopEnums.Categories.Animal, MstShopEnums.Categories.Manufacturer, MstShopEnums.Categories.Tree])
        {
            var rows = MstShop.FindAllAvailableByCategory(category);
            rows.Sort(static (a, b) => b.DisplayOrder.CompareTo(a.DisplayOrder));
            // Count is read before Add takes effect, so the categories get 0, 1, 2 and 3 in turn.
            // Their order above must therefore match the order of tabs, grids and icons.
            allContents.Add(new Contents(rows, grids[allContents.Count], newIcons[allContents.Count], countIcons[allContents.Count], category));
        }

        InitializeDecorations();
    }

    public override void UpdateMenuItem()
    {
        if (user is null)
        {
            return;
        }

        var anyNew = ShopStorage.ShouldShowNewIconExists(decorations);
        newIcons[decoTab].SetActive(anyNew);
        // Marks only the store tab; this result doesn't go into anyNew, which decides the icon on
        // the town's panel.
        newIcons[havingTab].SetActive(ShopStorage.ShouldShowNewIconExists(ShopDecorator.GetSortedList()));
        foreach (var contents in allContents)
        {
            var isNew = contents.Rows.Exists(row => IsShown(row) && ShopStorage.ShouldShowNewIcon(row));
            contents.NewIcon.SetActive(isNew);
            // Counts stored things only while a layout is being edited, and is 0 otherwise.
            contents.CountIcon.Count = IngameController.Layout?.EditTarget is null ? 0 : contents.Rows.Sum(ShopContent.StockAmount);
            anyNew |= isNew;
        }

        IngameController.IngamePanel?.Normal.SetActiveNewIcon(anyNew);
        IngameController.IngamePanel?.Normal.UpdateShopTotalCountIcon();
        // A closed shop gets its icons refreshed but no cards; Open and Resume call this method
        // again.
        if (IsOpen)
        {
            ShowTab(OpenTab);
        }
    }

    public void OnCloseButtonClicked() => Close(true);

    /// <summary>Another list is chosen.</summary>
    public void OnTabClicked()
    {
        if (user is not null && IsOpen && Toggle.Current?.Value == true)
        {
            ShowTab(OpenTab);
            scrollView.ResetPosition();
            // Follows ShowTab, which creates the cards among which the lesson's article is looked
            // for.
            GuideToItem();
        }
    }

    /// <summary>Lets go of what the player has in hand.</summary>
    public void ReleaseDrag() => dragContent.Alive()?.Release();

    // ---- Coming and going

    public override void Open(bool animation)
    {
        if (IsOpen)
        {
            return;
        }

        Sound(openSe);
        base.Open(animation);
        // After base.Open, because the tab is drawn only when IsOpen holds.
        UpdateMenuItem();
        OnOpen?.Invoke();
    }

    public override void Close(bool animation)
    {
        if (!IsOpen)
        {
            return;
        }

        // Otherwise a shop that was still coming back would come back once more when it has gone.
        (resuming, suspending) = (false, false);
        Sound(closeSe);
        OnClose?.Invoke();
        decoSortWindow.Alive()?.Close();
        base.Close(animation);
    }

    /// <summary>Makes room. One that still comes goes as soon as it is there.</summary>
    public override void Suspend(bool animation)
    {
        // If resuming is still true, only the wish is noted: OnAppear then clears resuming and
        // calls Suspend(true), which this time gets through to base.Suspend.
        if (IsOpen)
        {
            suspending = true;
            if (!resuming)
            {
                base.Suspend(animation);
            }
        }
        else if (resuming)
        {
            suspending = true;
        }
    }

    /// <summary>Comes back. One that still goes comes as soon as it has gone.</summary>
    public override void Resume(bool animation)
    {
        // Called before OnDisappear, this only sets resuming; OnDisappear then clears suspending
        // and starts the return itself. An open shop that isn't leaving ignores the call.
        if (!IsOpen)
        {
            resuming = true;
            if (!suspending)
            {
                base.Resume(animation);
                UpdateMenuItem();
            }
        }
        else if (suspending)
        {
            resuming = true;
        }
    }

    /// <summary>Closes the shop, unless the player looks for a place.</summary>
    public override bool OnEscapeKeyPress(bool animation)
    {
        // The sort window lies on top, so it takes the key and the shop stays as it is.
        if (decoSortWindow.IsAlive())
        {
            return decoSortWindow.OnEscapeKeyPress(animation);
        }

        if (disableBackButton || !IsOpen || IsAnimating || CurrentStatus != Status.Normal)
        {
            return false;
        }

        ReleaseDrag();
        Close(animation);
        return true;
    }

    protected override void WillAppear()
    {
        base.WillAppear();
        // Locks the cards that exist already, before BeginLesson unlocks the one that is meant.
        // Cards made later are locked in ShowFacilities.
        PrepareLesson();
    }

    protected override void OnAppear()
    {
        // Must be cleared before the Suspend below, which would otherwise only set its flag again
        // and leave the panel standing.
        resuming = false;
        base.OnAppear();
        if (suspending)
        {
            Suspend(true);
        }
        else
        {
            BeginLesson();
        }
    }

    protected override void WillDisappear()
    {
        base.WillDisappear();
        LeaveLesson();
    }

    protected override void OnDisappear()
    {
        suspending = false;
        base.OnDisappear();
        if (resuming)
        {
            base.Resume(true);
            // Stock and new marks may have changed while the panel was away, for instance through
            // a purchase.
            UpdateMenuItem();
        }
    }

    private static void Sound(string name)
    {
        if (SoundManager.Exist)
        {
            SoundManager.Instance.PlaySound(name);
        }
    }

    /// <summary>Gifts show when the player has one; other things from their level on.</summary>
    private bool IsShown(MstShop row) =>
        !(row.IsGift && ShopContent.HavingAmount(row) < 1) && !(row.IconDisplayLevel > user!.Level);

    private void ShowTab(int index)
    {
        facilityPage.SetActive(index < decoTab);
        decoPage.SetActive(index == decoTab);
        havingPage.SetActive(index == havingTab);
        // The enum name is part of the text key: tab 1 holds Animal and so asks for
        // "Shop.Title.Animal". Renaming a category needs a matching key.
        titleLabel.Text = Localization.Get("Shop.Title." + index switch { decoTab => "Decoration", havingTab => "Having", _ => allContents[index].Category.ToString() });
        switch (index)
        {
            case decoTab:
                UpdateMenuDecoItem();
                break;
            case havingTab:
                UpdateMenuHavingItem();
                break;
            default:
                ShowFacilities(allContents[index]);
                break;
        }
    }

    /// <summary>The articles of a list are made when it is looked at first.</summary>
    private void ShowFacilities(Contents contents)
    {
        allContents.ForEach(other => other.Grid.Object.SetActive(other == contents));
        if (contents.Items.Count == 0)
        {
            contents.Rows.ForEach(row => contents.Items.Add(MakeItem(contents.Grid, row)));
            // Cards made just now missed the call in WillAppear, so the lesson's lock is applied
            // again here.
            PrepareLesson();
        }

        foreach (var item in contents.Items)
        {
            // Asked at each showing, as level and amounts change. A card with IconDisplayLevel 5
            // stays hidden at level 4 and appears at 5; a gift must be owned as well.
            var isShown = IsShown(item.mstShop);
            item.Object.SetActive(isShown);
            if (isShown)
            {
                item.UpdateVisual();
            }
        }

        // Only after the cards are switched on or off, so that the layout is worked out from the
        // final set.
        contents.Grid.Reposition();
    }

    private ShopContent MakeItem(Grid grid, MstShop row)
    {
        var item = contentPrefab.InstantiateTo<ShopContent>(grid.Object);
        // Padded to three digits: a DisplayOrder of 7 gives "item007".
        item.Object.Name = $"item{row.DisplayOrder:000}";
        // Set here and not in Fill, so the hand's label follows presses on facility cards only.
        item.OnPress = OnPress;
        Fill(item, row);
        return item;
    }

    private void Fill(ShopContent item, MstShop row)
    {
        // A card that already carries this row keeps its setup and callbacks. Callers run
        // UpdateVisual themselves to renew what it displays.
        if (item.mstShop == row)
        {
            return;
        }

        item.Initialize(row);
        item.OnSelect = OnShopItemSelect;
        item.OnDragStart = dragged => dragContent = dragged;
        item.OnDragRelease = _ => dragContent = null;
    }

    /// <summary>One list of the shop.</summary>
    private sealed class Contents(List<MstShop> rows, Grid grid, SceneObject newIcon, Badge countIcon, MstShopEnums.Categories category)
    {
        public List<MstShop> Rows => rows;

        public Grid Grid => grid;

        public SceneObject NewIcon => newIcon;

        public Badge CountIcon => countIcon;

        public MstShopEnums.Categories Category => category;

        /// <summary>
        /// Empty until ShowFacilities first shows the list; then one card per row in the order of
        /// Rows, hidden ones included.
        /// </summary>
        public List<ShopContent> Items { get; } = [];
    }
}
