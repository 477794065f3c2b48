/*
 * Shows the goods of a store in a scroll view whose cells are reused. As a cell changes its goods
 * during scrolling, the choice is kept as goods and not as a cell, and the cursor is set again
 * whenever a cell is filled or the choice changes. Both callbacks must be set before Initialize,
 * because a cell takes them over as it is filled.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What lies in one of the player's stores, and how full that is.</summary>
public class KioskItemSelectView : Component
{
    private const int cells = 48;

    [Authored]
    private Prefab cellPrefab = null!;

    [Authored("How many of how many.")]
    private Label numLabel = null!;

    [Authored]
    private Bar itemBar = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("There is nothing to sell.")]
    private SceneObject emptyContent = null!;

    private KioskGoods? selected;

    public Action<KioskInventoryItem>? onSelectItem { get; set; }

    public Action<KioskInventoryItem, bool>? onLongPressItem { get; set; }

    /// <summary>The gold rim stays with the goods, whichever cell shows them.</summary>
    public KioskGoods? Selected
    {
        get => selected;
        set
        {
            selected = value;
            Shown.ForEach(cell => cell.SetActiveSelectCursor(cell.Goods == value));
        }
    }

    /// <summary>None while the chosen goods are out of sight.</summary>
    public KioskInventoryItem? SelectedCell => Shown.Find(cell => cell.Goods == selected);

    private List<KioskInventoryItem> Shown => scrollView.Objects.ConvertAll(static cell => cell.GetComponent<KioskInventoryItem>()!);

    public void Initialize(int count, int capacity, List<KioskGoods> kioskItems)
    {
        // Cleared before any cell is filled, or the cursor could carry over from the former store.
        selected = null;
        numLabel.Text = $"{count}/{capacity}";
        // A missing store has capacity 0, which Math.Max keeps from dividing by zero; 30 of 120
        // gives 0.25.
        itemBar.Value = count / (float)Math.Max(1, capacity);
        emptyContent.SetActive(kioskItems.Count == 0);
        // No more cells than goods: 10 goods ask for 10 cells, 200 for 48.
        scrollView.Initialize<KioskInventoryItem>(kioskItems.Count, cellPrefab.gameObject!, Math.Min(cells, kioskItems.Count), (index, cell) =>
        {
            cell.Object.Name = $"Goods_{index:0000}";
            cell.Initialize(kioskItems[index]);
            cell.SetActiveSelectCursor(cell.Goods == selected);
            (cell.OnTap, cell.OnLongPress) = (onSelectItem, onLongPressItem);
        });
    }
}
