/*
 * Asks the server for the purchases and shows them in a rolling list, or a notice if there are
 * none. Initialize hides both until the answer arrives, and a successful block loads the list
 * again through ResetView. Rows are reused, so each gets its record and callbacks whenever the
 * scroll view updates it.
 */
using Api;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What other players have bought at the player's stall.</summary>
public class KioskHistoryView : KioskPage
{
    private const int rows = 8;

    [Authored("A sale.")]
    private Prefab itemPrefab = null!;

    [Authored("Nothing was sold yet.")]
    private SceneObject emptyContent = null!;

    [Authored("Holds the list.")]
    private SceneObject scrollContent = null!;

    [Authored]
    private UIRollScrollView scrollView = null!;

    [Authored]
    private Label title = null!;

    public void Initialize()
    {
        title.Text = string.Format(Localization.Get("Kiosk.HistoryView.Title"), Game.User.Nickname);
        emptyContent.SetActive(false);
        scrollContent.SetActive(false);
        ResetView();
    }

    /// <summary>
    /// A null answer counts as an empty list.
    /// </summary>
    public void ResetView() => KioskApi.KioskPurchaseHistory().WithLock(UIManager.LockType.Normal).AddTo(this).Done(history => InitializeView(history ?? []));

    private void InitializeView(List<Data.KioskPurchaseHistory> history)
    {
        emptyContent.SetActive(history.Count == 0);
        scrollContent.SetActive(history.Count > 0);
        scrollView.Initialize(history.Count, itemPrefab.gameObject!, rows);
        // Assigned only after scrollView.Initialize, hence the UpdateCurrentItems call below,
        // which fills the rows through it.
        scrollView.onUpdateItem = (index, row) =>
        {
            var item = row.GetComponent<KioskHistoryItem>()!;
            item.Initialize(history[index]);
            (item.onVisitNeighbor, item.onBlock) = (Visit, OnBlock);
        };
        scrollView.UpdateCurrentItems();
    }

    private void OnBlock(int id) => KioskApi.Block(id).WithLock().AddTo(this).Done(_ => ResetView());
}
