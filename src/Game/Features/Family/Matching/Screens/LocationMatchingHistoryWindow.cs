/*
 * Lists the families page by page and shows the ticket count beside the limit. Initialize loads
 * the first page and the tickets independently, and the pager leads back to ChangePage for the
 * others. Each page replaces the rows of the one before.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The families that were met nearby and married into, and the tickets that this has brought.</summary>
public class LocationMatchingHistoryWindow : WindowUI
{
    private const int PerPage = 10;

    [Authored("A family.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    [Authored]
    private Label ticketAmountLabel = null!;

    [Authored]
    private PagerItem pager = null!;

    [Authored]
    private SceneObject loadingIconPosition = null!;

    [Authored]
    private SceneObject nobodyLabelObject = null!;

    public void Initialize()
    {
        pager.onPrevPage = pager.onNextPage = ChangePage;
        // A single page stands in until the first answer brings the real numbers.
        pager.Initialize(1, 1);
        ChangePage(1);
        Api.LocationMatchingApi.TicketAmount().AddTo(this).Done(tickets => ticketAmountLabel.Text = $"{tickets.current} / {tickets.limit}");
    }

    private void ChangePage(int page)
    {
        Util.DeleteAllChildren(grid.Object);
        // Held off until the answer is in, so that two pages can't load at once and mix their rows
        // in the grid.
        pager.SetButtonEnable(false);
        var icon = LoadingIcon.InstantiateTo(loadingIconPosition);
        Api.LocationMatchingApi.MarriageHistory(page, PerPage).AddTo(this).Done(history =>
        {
            icon.Destroy();
            pager.SetButtonEnable(true);
            // At least one page, also for a player without marriages: 0 total pages become 1, and
            // the label for nobody appears.
            pager.Initialize(history.currentPage, Math.Max(history.totalPages, 1));
            nobodyLabelObject.SetActive(history.entries.Length == 0);
            foreach (var family in history.entries)
            {
                itemPrefab.InstantiateTo<LocationMatchingHistoryListItem>(grid.Object).Initialize(family.nickname);
            }

            grid.Reposition();
        });
    }
}

public class LocationMatchingHistoryListItem : Component
{
    [Authored]
    private Label nameLabel = null!;

    public void Initialize(string name) => nameLabel.Text = string.Format(Localization.Get("LocationMatchingHistoryListItem.UserName"), name);
}
