/*
 * Puts the HUD into one of three forms, for the own town, a visited one or layout editing, by
 * switching its widgets on or off and handing CloseAllUI to those that need it. Leaving the edit
 * through SetActiveLayoutEdit(false) rebuilds the own town's form without a new
 * InitializeForMyTerritory. Between such changes the class passes news on to the widgets and fades
 * the corners. Two fields link the calls: Hide leaves its pattern for Show, and
 * SetActiveLayoutEdit leaves isEditingLayout for UpdateCrystalSale.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The HUD of the town that is played in: the player's own, or a visited one. Every control first closes what is open.</summary>
public class PanelNormal : Component
{
    [Authored]
    private UserStatusWidget statusWidget = null!;

    [Authored]
    private IngameMenuWidget menuWidget = null!;

    [Authored("Ways that only the own town has.", Optional = true)]
    private SceneObject? addedMenuWidget;

    [Authored]
    private UserRankWidget rankWidget = null!;

    [Authored]
    private FriendStatusWidget friendStatus = null!;

    [Authored]
    private EventSummary eventSummary = null!;

    [Authored]
    private CrystalTimeSaleButton crystalTimeSaleButton = null!;

    [Authored]
    private ShopWidget shopWidget = null!;

    [Authored("Leaves a visited town.")]
    private Button homeButton = null!;

    [Authored]
    private FadeWidget bottomLeft = null!;

    [Authored]
    private FadeWidget bottomRight = null!;

    [Authored]
    private FadeWidget topLeft = null!;

    [Authored]
    private FadeWidget topRight = null!;

    /// <summary>
    /// Written by Hide and read by Show, which sets it back to None only once its fades have
    /// resolved.
    /// </summary>
    private ControllablePattern pattern;
    private bool isEditingLayout;

    /// <summary>What fades in the upper right corner.</summary>
    public enum ControllablePattern
    {
        /// <summary>All of it.</summary>
        None = 0,

        /// <summary>Only the counters.</summary>
        TopRight = 1,
    }

    public UserStatusWidget Status => statusWidget;

    public IngameMenuWidget Menu => menuWidget;

    public UserRankWidget Rank => rankWidget;

    public Button HomeButton => homeButton;

    public Button ShopButton => shopWidget.ShopButton;

    public SceneObject ParadeSummary => eventSummary.ParadeSummary;

    public SceneObject BalloonSummary => eventSummary.BalloonSummary;

    public SceneObject BusinessSummary => eventSummary.BusinessSummary;

    public SceneObject GiftedSummary => eventSummary.GiftedSummary;

    // ---- The forms of the HUD

    public void InitializeForMyTerritory(Action? onShopButtonClick)
    {
        statusWidget.Initialize(false, CloseAllUI);
        menuWidget.Initialize(false, CloseAllUI);
        ShowAddedMenu();
        rankWidget.Object.SetActive(true);
        rankWidget.Initialize();
        friendStatus.Object.SetActive(false);
        // The widget keeps this action. After a change to or from layout editing it shows its
        // button only if the action is not null.
        shopWidget.InitializeForMyTerritory(onShopButtonClick);
        homeButton.Object.SetActive(false);
        UpdateCrystalSale();
        eventSummary.UpdateEventSummaries();
    }

    public void InitializeForOtherTerritory(NeighborUserModel owner)
    {
        statusWidget.Initialize(true, CloseAllUI);
        menuWidget.Initialize(true, CloseAllUI);
        addedMenuWidget?.SetActive(false);
        rankWidget.Object.SetActive(false);
        friendStatus.Object.SetActive(true);
        // The owner is handed on only here; the status and menu widgets just learn from their flag
        // that this is not the plain own-town form.
        friendStatus.Initialize(owner, CloseAllUI);
        shopWidget.InitializeForOtherTerritory();
        homeButton.Object.SetActive(true);
        // The sale is offered in visited towns too, under the same time limit as at home.
        UpdateCrystalSale();
        eventSummary.UpdateEventSummaries();
    }

    /// <summary>Purse and shop stay; the tools take the place of the rest.</summary>
    public void SetActiveLayoutEdit(bool isActive)
    {
        // Set before anything else, because UpdateCrystalSale at the end reads it: if it were
        // still true on leaving the edit, the sale button would stay hidden.
        isEditingLayout = isActive;
        statusWidget.Initialize(isActive, CloseAllUI);
        menuWidget.Object.SetActive(!isActive);
        // Goes off in both directions. On leaving the edit, ShowAddedMenu below switches it on
        // again and sends it Initialize.
        addedMenuWidget?.SetActive(false);
        // Only switched, not initialised again. Initialize would hide the beginners' support,
        // whereas switching lets words that were still unfolded start their time anew.
        rankWidget.Object.SetActive(!isActive);
        // Off in both directions, like the home button below, since an edit returns to the own
        // town's form.
        friendStatus.Object.SetActive(false);
        shopWidget.SetActiveLayoutEdit(isActive);
        homeButton.Object.SetActive(false);
        eventSummary.SetActiveLayoutEdit(isActive);
        if (isActive)
        {
            // The rest of the method is the way back to play, so entering the edit ends here with
            // the sale button hidden whatever the time is.
            crystalTimeSaleButton.HideView();
            return;
        }

        menuWidget.Initialize(false, CloseAllUI);
        ShowAddedMenu();
        UpdateCrystalSale();
    }

    // ---- What others tell the HUD

    /// <summary>The button stays away from the tools while the town is rearranged, because the shop's crystals can be bought then, too.</summary>
    public void UpdateCrystalSale()
    {
        // Told in each case, even while the town is rearranged; the condition below concerns only
        // the separate button.
        statusWidget.UpdateCrystalSale();
        // The clock is compared only when this method is called, so the button needs another call
        // to vanish once the time is up. At exactly BuyStopTime it is already hidden.
        if (!isEditingLayout && GameTime.Now < Game.Config.BuyStopTime)
        {
            crystalTimeSaleButton.Initialize(CloseAllUI);
        }
        else
        {
            crystalTimeSaleButton.HideView();
        }
    }

    public void SetActiveBalloonSummary(bool isActive) => eventSummary.SetActiveBalloonSummary(isActive);

    public void SetActiveBusinessSummary(bool isActive) => eventSummary.SetActiveBusinessSummary(isActive);

    public void SetActiveParadeSummary(bool isActive) => eventSummary.SetActiveParadeSummary(isActive);

    public void SetActiveGiftedSummary(bool enable) => eventSummary.SetActiveGiftedSummary(enable);

    public void SetActiveNewIcon(bool isActive) => shopWidget.SetActiveNewIcon(isActive);

    public void UpdateShopTotalCountIcon() => shopWidget.UpdateShopTotalCountIcon();

    public void UpdateShopCountIcon(MstFacility mstFacility) => shopWidget.UpdateShopCountIcon(mstFacility);

    // ---- Fading

    /// <summary>Resolves when all corners have gone.</summary>
    public Promise<Unit> Hide(ControllablePattern pattern)
    {
        // Show has to bring back the same fourth part that goes here: after Hide(TopRight) that is
        // statusWidget, while the topRight fade was never touched.
        this.pattern = pattern;
        return Fades.All(bottomLeft.Hide(), bottomRight.Hide(), topLeft.Hide(), pattern == ControllablePattern.TopRight ? statusWidget.Hide() : topRight.Hide());
    }

    /// <summary>Brings back what the last <see cref="Hide"/> took.</summary>
    public Promise<Unit> Show() =>
        Fades.All(bottomLeft.Show(), bottomRight.Show(), topLeft.Show(), pattern == ControllablePattern.TopRight ? statusWidget.Show() : topRight.Show())
            .Done(_ => pattern = ControllablePattern.None);

    /// <summary>The shop takes the left side.</summary>
    public void MakeRoomForShop(bool isOpen) => _ = isOpen ? Fades.All(topLeft.Hide(), bottomLeft.Hide()) : Fades.All(topLeft.Show(), bottomLeft.Show());

    // ---- Buttons

    public void OnHomeButtonClicked()
    {
        CloseAllUI();
        // Reset before the move, which would otherwise set out with the visited town's context
        // still in place.
        SceneContext.Reset();
        SceneController.Current.MoveIngame();
    }

    public void CloseAllUI() => UIManager.Instance.CloseAllUI();

    private void ShowAddedMenu()
    {
        addedMenuWidget?.SetActive(true);
        // Called by name, so the compiler does not notice when the receiving method is renamed.
        // Where the optional object is not authored, both lines do nothing.
        addedMenuWidget?.SendMessage("Initialize");
    }
}
