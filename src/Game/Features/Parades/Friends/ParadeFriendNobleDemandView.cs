/*
 * Lists friends' requests and delivers goods for them. A tap on a row goes to OnSelect, which
 * opens the confirm window if anything is in store, and the window's OK comes back to OnDeliver. A
 * successful delivery credits the gains, lowers the local stock and redraws the rows on the page
 * without asking the server again. A refused one goes to Refresh, which reloads the page.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Wishes of nobles for which friends have asked for help.</summary>
public class ParadeFriendNobleDemandView : ParadeFriendListView<FriendParadeNobleDemandModel>
{
    public void Initialize()
    {
        SetTitle("ParadeFriendNobleDemandView.Navigation.Text");
        SetupPager();
    }

    /// <summary>
    /// Select changes no data; it turns the promise's type into the one that the base class
    /// declares.
    /// </summary>
    protected override Promise<ParadePagerModel<FriendParadeNobleDemandModel>> Index(int page) =>
        FriendParadeNobleDemandModel.Index(page).Select<ParadePagerModel<FriendParadeNobleDemandModel>>(static pager => pager);

    protected override void InitializeItem(SceneObject item, FriendParadeNobleDemandModel entry) => item.GetComponent<ParadeFriendNobleDemandItem>()!.Initialize(entry, OnSelect);

    private void OnSelect(FriendParadeNobleDemandModel nobleDemand)
    {
        // Keeps the window from opening with an upper limit of 0 under its lower limit of 1.
        if (nobleDemand.Stock.Amount() < 1)
        {
            ConfirmWindow.GenerateOK(Localization.Get("ParadeFriendNobleDemandView.Nothing.Message"));
        }
        else
        {
            UIManager.Instance.PresentUI<ParadeFriendNobleDemandConfirmWindow>().Initialize(nobleDemand, OnDeliver);
        }
    }

    /// <summary>
    /// The lock covers the request, and the gains and the stock change wait for its success.
    /// </summary>
    private void OnDeliver(FriendParadeNobleDemandModel nobleDemand, int amount) => nobleDemand.Deliver(amount).WithLock().Conflict(Refresh).AddTo(this).Done(_ =>
    {
        ParadeGains.Gain(nobleDemand.RankPoint(amount), nobleDemand.Exp(amount), nobleDemand.Money(amount), nobleDemand.FriendParadePoint(amount));
        // Must come before the loop, because UpdateView reads the stock anew. With 5 in store and
        // 3 given, rows for the same product then show 2.
        nobleDemand.Stock.Decrease(amount);

        // Others may ask for the same.
        foreach (var item in grid.Object.GetComponentsInChildren<ParadeFriendNobleDemandItem>())
        {
            item.UpdateView();
        }
    });

    /// <summary>The wish has changed or gone, and so may others.</summary>
    private void Refresh(string refusal)
    {
        ParadeManager.ShowConflict(refusal);
        // Loads the page that is on show, so the player keeps the place in the list.
        LoadModels(CurrentPage);
    }
}

/// <summary>
/// Shows one request and picks between its two buttons. Initialize stores the model and draws the
/// fixed parts once; UpdateView redraws what a delivery can change, and the list calls it on every
/// row after one.
/// </summary>
public class ParadeFriendNobleDemandItem : ParadeFriendItem
{
    [Authored]
    private ProductItemIcon demandIcon = null!;

    [Authored]
    private Label demandName = null!;

    [Authored("What the player has, and what is missing.")]
    private Label demandAmount = null!;

    [Authored]
    private Button selectButton = null!;

    [Authored("In its place while the player has none; it says so.")]
    private SceneObject emptyHandedButton = null!;

    private FriendParadeNobleDemandModel nobleDemand = null!;
    private Action<FriendParadeNobleDemandModel> onSelect = null!;

    public void Initialize(FriendParadeNobleDemandModel nobleDemand, Action<FriendParadeNobleDemandModel> onSelect)
    {
        (this.nobleDemand, this.onSelect) = (nobleDemand, onSelect);
        ShowUser(nobleDemand.User);
        nobleDemand.ShowIn(demandIcon);
        demandName.Text = nobleDemand.Name;
        UpdateView();
    }

    /// <summary>
    /// Needs nobleDemand, so Initialize has to come first.
    /// </summary>
    public void UpdateView()
    {
        var stock = nobleDemand.Stock.Amount();
        demandAmount.Text = $"{stock}/{nobleDemand.RemainAmount}";
        selectButton.Enabled = !nobleDemand.IsCompleted;
        // A completed request never counts as empty-handed. With 0 in store, an open request shows
        // emptyHandedButton, while a completed one shows selectButton, disabled. With 2 in store,
        // an open request shows selectButton, enabled.
        var isEmptyHanded = stock < 1 && !nobleDemand.IsCompleted;
        selectButton.Object.SetActive(!isEmptyHanded);
        emptyHandedButton.SetActive(isEmptyHanded);
    }

    public void OnSelectButton() => onSelect(nobleDemand);
}
