/*
 * Shows one page of praise summaries at a time, in one of two modes that Initialize sets. Each
 * page change goes through LoadPage, which empties the view and asks for the page, and then
 * UpdateView, which keeps the answer and builds a row for each entry. The bulk window works from
 * the ids of the page kept last.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Those who have praised the children, page by page: either with rewards that still wait, or as a chronicle.</summary>
public class NurseryPraiseContents : Component
{
    [Authored]
    private Prefab unreceivedItemPrefab = null!;

    [Authored]
    private Prefab receivedItemPrefab = null!;

    [Authored("Holds the rows.")]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Nobody has praised.")]
    private SceneObject noneLabelObject = null!;

    [Authored]
    private PagerItem pagerItem = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loadingIconPosition = null!;

    [Authored]
    private SceneObject bulkReceiveButtonObject = null!;

    private NurseryPraisePagerModel page = null!;
    private bool received;

    /// <summary>The chronicle opens where the player left it.</summary>
    private int receivedPage = 1;

    public Action<int>? onGotoOtherButtonClicked { get; set; }

    public void Initialize(bool received)
    {
        this.received = received;
        pagerItem.onPrevPage = pagerItem.onNextPage = LoadPage;
        pagerItem.Object.SetActive(false);
        LoadPage(received ? receivedPage : 1);
    }

    public void OnBulkReceiveButtonClicked()
    {
        var window = UIManager.Instance.PresentUI<NurseryPraiseBulkRewardsWindow>();
        window.Initialize(page.PraiserIds, page.SummaryIds);
        // Taking the rewards can empty the page on view, so the reload goes no further than the
        // last page but one, and never below 1: from page 3 of 3 it loads 2, from 1 of 1 it loads
        // 1.
        window.onReceived = () => this.Alive()?.LoadPage(Math.Max(1, Math.Min(page.CurrentPage, page.TotalPages - 1)));
    }

    private void LoadPage(int number)
    {
        Util.DeleteAllChildren(grid.Object);
        noneLabelObject.SetActive(false);
        // Hidden until the answer is there, since its handler reads the page, which is null before
        // the first load.
        bulkReceiveButtonObject.SetActive(false);
        LoadingIcon.InstantiateTo(loadingIconPosition);
        NurseryPraiseSummaryModel.Index(received, number).WithLock().AddTo(this).Done(UpdateView).Conflict(static message => ConfirmWindow.GenerateOK(message));
    }

    private void UpdateView(NurseryPraisePagerModel loaded)
    {
        page = loaded;
        // Only the chronicle's page is remembered; browsing the waiting rewards must not move it.
        receivedPage = received ? page.CurrentPage : receivedPage;
        Util.DeleteAllChildren(loadingIconPosition);
        pagerItem.Object.SetActive(true);
        // With no entries the total may be 0, and the pager still gets one page.
        pagerItem.Initialize(page.CurrentPage, Math.Max(1, page.TotalPages));
        noneLabelObject.SetActive(page.Entries.Count == 0);
        bulkReceiveButtonObject.SetActive(!received && page.Entries.Count > 0);
        foreach (var summary in page.Entries)
        {
            var row = (received ? receivedItemPrefab : unreceivedItemPrefab).InstantiateTo<NurseryPraiseListItem>(grid.Object);
            row.Initialize(summary);
            row.onGotoOtherButtonClicked = onGotoOtherButtonClicked;
        }

        // The rows must exist before they are laid out, and the scroll position is reset on the
        // finished layout.
        grid.Reposition();
        scrollView.ResetPosition();
    }
}
