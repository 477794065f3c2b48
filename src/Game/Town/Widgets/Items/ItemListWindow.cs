/*
 * Builds a window with one cell for each entry, in the order given. Generate presents the window
 * and then calls Initialize, which fills the cells, lays out the grid and sets the scroll view.
 */
using System.Globalization;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Lists items: what is in a packet, what a deed brings.</summary>
public class ItemListWindow : WindowUI
{
    [Authored("The title with its frame.")]
    private SceneObject title = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private Grid grid = null!;

    [Authored("An item.")]
    private Prefab itemAndLabelIcon = null!;

    /// <summary>What there is none of has no number, unless that is asked for.</summary>
    public static ItemListWindow Generate(IEnumerable<MstItemAndAmount> items, bool showZero, string? titleMessage = null)
    {
        var window = UIManager.Instance.PresentUI<ItemListWindow>();
        window.Initialize(items, showZero, titleMessage);
        return window;
    }

    public void Initialize(IEnumerable<MstItemAndAmount> items, bool showZero, string? titleMessage)
    {
        title.SetActive(!string.IsNullOrEmpty(titleMessage));
        titleLabel.Text = titleMessage ?? "";
        var count = 0;
        foreach (var item in items)
        {
            var cell = itemAndLabelIcon.InstantiateTo<ItemAndLabelIcon>(grid.Object);

            // Grids that sort by name keep the order.
            cell.Object.Name = string.Format(CultureInfo.InvariantCulture, "{0:D4}_{1}", count, cell.Object.Name);
            if (item.MstItem is { } mst)
            {
                // Without showZero an amount below 1 becomes empty text, which makes the cell hide
                // its label. Otherwise 0 reads "0" and 12500 reads "12,500".
                cell.Initialize(mst, !showZero && item.Amount < 1 ? "" : item.Amount.ToString("#,0", CultureInfo.InvariantCulture));
            }

            count++;
        }

        grid.Reposition();
        // More cells than columns means a second row, and then the content hangs from the top.
        // With four columns, four cells are centred and five start at the top. The pivot is set
        // before ResetPosition so that the reset uses it.
        scrollView.ContentPivot = count > grid.Columns ? Pivot.Top : Pivot.Center;
        scrollView.ResetPosition();
    }
}
