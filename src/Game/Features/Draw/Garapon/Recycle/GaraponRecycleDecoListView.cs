/*
 * Fills two scroll views, rows and catalogue, from one sorted list of decorations and reports taps
 * and drags on their icons. Initialize fetches the list by the static sort info, sets up both
 * views and only then gathers their items; the two observables read those items, so subscribe
 * after it. The InitFor callbacks fill the cells, a decision in the sort window fetches the list
 * anew, and a changed selection comes in through SelectedMstShopIds. The sort info also holds
 * which tab is open, so that choice outlives the view.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The stored decorations that the truck takes, as rows or as a catalogue. Trophies are never among them.</summary>
public class GaraponRecycleDecoListView : BaseUI
{
    private const int detailRows = 8, catalogCells = 32;

    private readonly List<GaraponRecycleCatalogItem> items = [];

    [Authored]
    private Prefab detailContentPrefab = null!;

    [Authored]
    private UIRollScrollView detailScrollView = null!;

    [Authored]
    private SceneObject detailScrollContent = null!;

    [Authored]
    private Prefab catalogContentPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView catalogScrollView = null!;

    [Authored]
    private SceneObject catalogScrollContent = null!;

    [Authored]
    private SmallTab detailToggle = null!;

    [Authored]
    private SmallTab catalogToggle = null!;

    [Authored]
    private SceneObject emptyLabel = null!;

    private List<MstShop> havingDecoList = [];
    private int[] selectedMstShopIds = [];
    private DecoSortWindow? decoSortWindow;

    /// <summary>What lies in the slots. Set it after every change.</summary>
    public int[] SelectedMstShopIds
    {
        // The controller goes on changing the very array that Initialize was given, so the items
        // learn of a change only through this assignment, which hands them the selection again.
        set
        {
            selectedMstShopIds = value;
            RefreshAmmount();
        }
    }

    /// <summary>
    /// Merges the items known at the moment it is read. Before Initialize that list is empty, and a
    /// subscriber would hear nothing.
    /// </summary>
    public Observable<(MstShop? Shop, SceneObject? Surface)> OnDragRelease => items.Select(static item => item.DraggableIcon.OnIconDragRelease).Merge();

    public Observable<MstShop?> OnTapIcon => items.Select(static item => item.DraggableIcon.OnTapIcon).Merge();

    public void Initialize(int[] selectedMstShopIds)
    {
        this.selectedMstShopIds = selectedMstShopIds;
        ShopDecorator.recycleSortInfo.isTrophy = false;
        havingDecoList = ShopDecorator.GetSortedRecycleList(ShopDecorator.recycleSortInfo);
        detailScrollView.Initialize(havingDecoList.Count, detailContentPrefab.gameObject!, detailRows);
        // The callback is set after the view's own Initialize, so the cells that are already there
        // are filled by the call below.
        detailScrollView.onUpdateItem = InitForDetailItemAtIndex;
        detailScrollView.UpdateCurrentItems();
        catalogScrollView.Initialize(havingDecoList.Count, catalogContentPrefab.gameObject!, catalogCells);
        catalogScrollView.onUpdateItem = InitForCatalogItemAtIndex;
        catalogScrollView.RefleshCurrentShowIndex();
        // Gathered once both scroll views are set up. Inactive ones are included because surplus
        // cells and the content of the closed tab are switched off, yet must report taps once they
        // are shown. It appends, so Initialize is meant to run once.
        items.AddRange(Object.GetComponentsInChildren<GaraponRecycleCatalogItem>(includeInactive: true));
        Present(ShopDecorator.recycleSortInfo.isDetailScroll);
    }

    public void OnDetailButton() => Present(asRows: true);

    public void OnCatalogButton() => Present(asRows: false);

    public void OnSortButton()
    {
        // A press while the sort window is open does nothing, so there is one at a time.
        if (decoSortWindow.IsAlive())
        {
            return;
        }

        decoSortWindow = UIManager.Instance.PresentUI<DecoSortWindow>();
        decoSortWindow.Initialize(ShopDecorator.recycleSortInfo, false);
        decoSortWindow.onDecision = info =>
        {
            ShopDecorator.recycleSortInfo = info;
            UpdateMenuHavingItem();
        };
    }

    private void Present(bool asRows)
    {
        // Kept in the static sort info, from which the next Initialize takes the tab to open. The
        // toggles must be set before SetActiveEmptyLabel, which reads them.
        ShopDecorator.recycleSortInfo.isDetailScroll = asRows;
        (detailToggle.IsOpen, catalogToggle.IsOpen) = (asRows, !asRows);
        SetActiveEmptyLabel();
    }

    private void RefreshAmmount() => items.ForEach(item => item.Initialize(null, selectedMstShopIds));

    private void UpdateMenuHavingItem()
    {
        havingDecoList = ShopDecorator.GetSortedRecycleList(ShopDecorator.recycleSortInfo);
        detailScrollView.Reload(havingDecoList.Count);
        catalogScrollView.ResetView(havingDecoList.Count);
        catalogScrollView.RefleshCurrentShowIndex();
        SetActiveEmptyLabel();
    }

    /// <summary>
    /// With an empty list the label alone shows, whichever tab is open; otherwise the label goes
    /// and the content of the open tab appears.
    /// </summary>
    private void SetActiveEmptyLabel()
    {
        var isEmpty = havingDecoList.Count == 0;
        emptyLabel.SetActive(isEmpty);
        detailScrollContent.SetActive(!isEmpty && detailToggle.IsOpen);
        catalogScrollContent.SetActive(!isEmpty && catalogToggle.IsOpen);
    }

    /// <summary>
    /// Serves the catalogue cells too. A place past the end of the list is hidden and left
    /// unfilled, since reading havingDecoList there would throw.
    /// </summary>
    private void InitForDetailItemAtIndex(int index, SceneObject row)
    {
        row.SetActive(index < havingDecoList.Count);
        if (row.IsActiveSelf)
        {
            row.GetComponent<GaraponRecycleCatalogItem>()!.Initialize(havingDecoList[index], selectedMstShopIds);
        }
    }

    /// <summary>
    /// The list index of the first cell is start. With 10 decorations, start 8 and four cells, two
    /// cells take 8 and 9, and those for 10 and 11 are hidden.
    /// </summary>
    private void InitForCatalogItemAtIndex(int start, List<SceneObject> cells)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            InitForDetailItemAtIndex(start + i, cells[i]);
        }
    }
}
