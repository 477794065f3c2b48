using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The shop of the field: a panel beside the town, out of which the player draws what he wants to have. It makes room while he
/// looks for a place.
/// </summary>
public partial class Shop : BaseUI
{
    private const string openSe = "se_common_shop_open";
    private const string closeSe = "se_common_shop_close";

    [Authored("An article.")]
    private Prefab contentPrefab = null!;

    [Authored("The tab of each list, in their order.")]
    private List<Toggle> tabs = [];

    [Authored("Holds the articles of each list.")]
    private List<Grid> grids = [];

    [Authored("Shown on a tab with something new.")]
    private List<SceneObject> newIcons = [];

    [Authored("What the list is called.")]
    private Label titleLabel = null!;

    [Authored("Moves the lists.")]
    private ScrollView scrollView = null!;

    private readonly List<Contents> allContents = [];
    private UserModel? user;
    private ShopContent? dragContent;
    private bool resuming;
    private bool suspending;

    public enum Status
    {
        Normal = 0,

        /// <summary>Something is being bought: the player looks for its place.</summary>
        Purchase = 1,

        /// <summary>Something from the store gets a place again.</summary>
        Rebirth = 2,
    }

    public Action? OnOpen { get; set; }

    public Action? OnClose { get; set; }

    public Status CurrentStatus { get; private set; }

    private int OpenTab => Math.Max(0, tabs.FindIndex(static tab => tab.Value));

    /// <summary>Once, in the player's own town.</summary>
    public void Initialize(UserModel userModel)
    {
        user = userModel;
        foreach (var category in (ReadOnlySpan<MstShopEnums.Categories>)
            [MstShopEnums.Categories.Farm, MstShopEnums.Categories.Animal, MstShopEnums.Categories.Manufacturer, MstShopEnums.Categories.Tree, MstShopEnums.Categories.Decoration])
        {
            var rows = MstShop.FindAllAvailableByCategory(category);
            rows.Sort(static (a, b) => b.DisplayOrder.CompareTo(a.DisplayOrder));
            allContents.Add(new Contents(rows, grids[allContents.Count], newIcons[allContents.Count], category));
        }
    }

    /// <summary>Shows what the player may have now. In other towns there is nothing to show.</summary>
    public void UpdateMenuItem()
    {
        if (user is null)
        {
            return;
        }

        var anyNew = false;
        foreach (var contents in allContents)
        {
            var isNew = contents.Rows.Exists(row => IsShown(row) && ShopStorage.ShouldShowNewIcon(row));
            contents.NewIcon.SetActive(isNew);
            anyNew |= isNew;
        }

        IngameController.IngamePanel?.Normal.SetActiveNewIcon(anyNew);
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
        UpdateMenuItem();
        OnOpen?.Invoke();
    }

    public override void Close(bool animation)
    {
        if (!IsOpen)
        {
            return;
        }

        Sound(closeSe);
        OnClose?.Invoke();
        base.Close(animation);
    }

    /// <summary>Makes room. One that still comes goes as soon as it is there.</summary>
    public override void Suspend(bool animation)
    {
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
        PrepareLesson();
    }

    protected override void OnAppear()
    {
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

    /// <summary>The articles of a list are made when it is looked at first.</summary>
    private void ShowTab(int index)
    {
        for (var i = 0; i < allContents.Count; i++)
        {
            allContents[i].Grid.Object.SetActive(i == index);
        }

        var contents = allContents[index];
        titleLabel.Text = Localization.Get("Shop.Title." + contents.Category);
        if (contents.Items.Count == 0)
        {
            contents.Rows.ForEach(row => contents.Items.Add(MakeItem(contents.Grid, row)));
            PrepareLesson();
        }

        foreach (var item in contents.Items)
        {
            var isShown = IsShown(item.mstShop);
            item.Object.SetActive(isShown);
            if (isShown)
            {
                item.UpdateVisual();
            }
        }

        contents.Grid.Reposition();
    }

    private ShopContent MakeItem(Grid grid, MstShop row)
    {
        var item = contentPrefab.InstantiateTo<ShopContent>(grid.Object);
        item.Object.Name = $"item{row.DisplayOrder:000}";
        item.Initialize(row);
        item.OnSelect = OnShopItemSelect;
        item.OnDragStart = dragged => dragContent = dragged;
        item.OnDragRelease = _ => dragContent = null;
        item.OnPress = OnPress;
        return item;
    }

    /// <summary>One list of the shop.</summary>
    private sealed class Contents(List<MstShop> rows, Grid grid, SceneObject newIcon, MstShopEnums.Categories category)
    {
        public List<MstShop> Rows => rows;

        public Grid Grid => grid;

        public SceneObject NewIcon => newIcon;

        public MstShopEnums.Categories Category => category;

        public List<ShopContent> Items { get; } = [];
    }
}
