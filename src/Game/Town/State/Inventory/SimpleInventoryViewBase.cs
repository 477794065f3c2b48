/*
 * Shows a store's items as cells in one scrolling grid, with the filling in the navigation bar. A
 * derived class supplies the facility, the count and the items, and may override FillGrid to call
 * AddItems in its own way. OnStarted sets the bar without movement and then runs UpdateView, which
 * later calls use to rebuild the whole list.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A store of items, all in one list.</summary>
public abstract class SimpleInventoryViewBase : InventoryBase
{
    [Authored("A cell of the list.")]
    protected Prefab inventoryItemTemplate = null!;

    [Authored("Holds the cells.")]
    protected Grid grid = null!;

    [Authored("Moves the list.")]
    protected ScrollView scrollView = null!;

    /// <summary>How much of the room is taken.</summary>
    protected abstract int itemCount { get; }

    protected abstract List<ItemModel> items { get; }

    public override void UpdateView()
    {
        NavigationBar?.SetTarget(itemCount, Facility.Capacity);
        NavigationBar?.UpdateView();
        // The list is built anew, so the old cells must go first, or the items would appear twice.
        Util.DeleteAllChildren(grid.Object);
        FillGrid();
        // Cells are placed once they all exist, and the scroll position is reset after that, when
        // the content has its new size.
        grid.Reposition();
        scrollView.ResetPosition();
    }

    protected override void OnStarted()
    {
        NavigationBar?.SetValue(itemCount, Facility.Capacity);
        NavigationBar?.SetTitle(Facility.MstFacility.Name + "：");
        UpdateView();
    }

    protected virtual void FillGrid() => AddItems("");

    /// <summary>The names order the cells.</summary>
    protected void AddItems(string prefix)
    {
        foreach (var item in items)
        {
            // Items that are used up stay in the data with amount 0 and get no cell.
            if (item.amount != 0)
            {
                var cell = inventoryItemTemplate.InstantiateTo<InventoryItem>(grid.Object);
                // Padding to four digits makes the order of text match the order of numbers: 42
                // becomes "0042" and stands before "0100". A prefix sorts ahead of the id.
                cell.Object.Name = $"{prefix}{item.mstItemId:0000}";
                cell.Initialize(item);
            }
        }
    }
}
