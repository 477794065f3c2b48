/*
 * Draws the panel for the chosen cargo and passes its button presses on as callbacks. Initialize
 * has to come before UpdateView, which reads the balloon and takes a missing player as the sign of
 * the own one. UpdateView picks the owner's or the visitor's layout, and both end in ShowCargo,
 * which fills in the item and its rewards or hides that part. No model is changed here, so whoever
 * changes one has to call UpdateView again.
 */
using System.Globalization;
using Marrowby.Engine;
using HelpType = Marrowby.BalloonCargoModel.HelpType;

namespace Marrowby;

/// <summary>The chosen cargo with what can be done with it; when all are packed, the way into the air. The screen asks the server.</summary>
public class BalloonViewDetail : Component
{
    [Authored("Shown while a cargo is chosen.")]
    private SceneObject selectingDetail = null!;

    [Authored("Packs it.")]
    private Button sellbutton = null!;

    [Authored("What it asks for.")]
    private InventoryItem inventoryItem = null!;

    [Authored]
    private Label itemNameLabel = null!;

    [Authored]
    private Label cargoRewardPointLabel = null!;

    [Authored]
    private Label cargoRewardRankPointLabel = null!;

    [Authored]
    private Label cargoRewardExpLabel = null!;

    [Authored]
    private Label cargoRewardMoneyLabel = null!;

    [Authored("Holds those four; it pales when they go to a helper.")]
    private Widget cargoRewards = null!;

    [Authored("Says that a helper gets them.")]
    private SceneObject helpRewardNote = null!;

    [Authored("Shown while nothing is chosen.")]
    private SceneObject helper = null!;

    [Authored("What to do next.")]
    private Label helperLabel = null!;

    [Authored("Shown when all is packed.")]
    private SceneObject flightDetail = null!;

    [Authored]
    private Button flightBalloonButton = null!;

    [Authored]
    private SceneObject flightHelperLabel = null!;

    [Authored("Flights left today.")]
    private Label flightRemainCountLabel = null!;

    [Authored("What only the owner can do.")]
    private SceneObject helpButtons = null!;

    [Authored("What a visitor is told instead.")]
    private SceneObject neighborHelpLabel = null!;

    [Authored]
    private Label friendHelpButtonLabel = null!;

    [Authored]
    private Label globalHelpButtonLabel = null!;

    [Authored]
    private Button changeCargoButton = null!;

    private BalloonModel balloonModel = null!;
    private UserProfileModel? playerModel;

    public Action? onShippingButtonTap { get; set; }

    public Action? onPackButtonTap { get; set; }

    public Action<HelpType>? onHelpButtonTap { get; set; }

    public Action? onChangeButtonTap { get; set; }

    /// <summary>Without a player the balloon is the own one.</summary>
    public void Initialize(BalloonModel balloonModel, UserProfileModel? player) => (this.balloonModel, playerModel) = (balloonModel, player);

    /// <summary>
    /// Sets each part anew on every call, so it can be repeated after any change. The visitor's
    /// layout takes no notice of isAllPacked.
    /// </summary>
    public void UpdateView(BalloonCargoModel? selectingCargo, bool isAllPacked)
    {
        helpButtons.SetActive(playerModel is null);
        neighborHelpLabel.SetActive(playerModel is not null);
        if (playerModel is null)
        {
            UpdateViewOwner(selectingCargo, isAllPacked);
        }
        else
        {
            UpdateViewNeighbor(selectingCargo, playerModel);
        }
    }

    /// <summary>
    /// The screen uses this too, to block the button while a flight is being requested. The next
    /// update for the owner sets it again according to the flights left.
    /// </summary>
    public void ShippingButtonActive(bool active) => flightBalloonButton.Enabled = active;

    public void OnPackButton() => onPackButtonTap?.Invoke();

    public void OnFriendHelpButton() => onHelpButtonTap?.Invoke(HelpType.FriendHelp);

    public void OnGlobalHelpButton() => onHelpButtonTap?.Invoke(HelpType.GlobalHelp);

    public void OnChangeButton() => onChangeButtonTap?.Invoke();

    public void OnShippingButton() => onShippingButtonTap?.Invoke();

    private void UpdateViewOwner(BalloonCargoModel? cargo, bool isAllPacked)
    {
        var isOver = balloonModel.IsShippingEnd;
        // No flight left counts as full even if cargos are still unpacked. The pack button and the
        // hint then disappear, and the flight part shows 0 with its button disabled.
        var isFull = isOver || isAllPacked;
        flightDetail.SetActive(isFull);
        flightHelperLabel.SetActive(!isOver);
        flightRemainCountLabel.Text = (isOver ? 0 : balloonModel.GetRemainShipCount(true)).ToString(CultureInfo.InvariantCulture);
        ShippingButtonActive(!isOver);
        sellbutton.Object.SetActive(!isFull);
        // The pattern also fails for null, so both buttons are off without a choice. A cargo that
        // calls for help can't be packed or swapped by the owner until the call is taken back:
        // with FriendHelp both are off, and once it is NoHelp again both are on.
        sellbutton.Enabled = changeCargoButton.Enabled = cargo is { IsPacked: false, helpType: HelpType.NoHelp };
        helper.SetActive(!isFull && cargo is null);
        helperLabel.Text = Localization.Get("BalloonViewDetail.Owner.SelectingHelpLabel");
        // A full balloon hides the cargo even when one was passed in, so that its details never
        // share the panel with the flight part.
        ShowCargo(isFull ? null : cargo);
        friendHelpButtonLabel.Text = HelpText(HelpType.FriendHelp, "BalloonViewDetail.FriendHelpButtonLabel");
        globalHelpButtonLabel.Text = HelpText(HelpType.GlobalHelp, "BalloonViewDetail.GlobalHelpButtonLabel");

        // The button of the running call offers to cancel it, since pressing it again does just
        // that. With FriendHelp on the cargo, the friend button reads as cancel and the global one
        // keeps its own text. Without a cargo the comparison is false and both keep theirs.
        string HelpText(HelpType type, string key) => Localization.Get(cargo?.helpType == type ? "BalloonViewDetail.HelpButtonLabel.Cancel" : key);
    }

    private void UpdateViewNeighbor(BalloonCargoModel? cargo, UserProfileModel player)
    {
        // Looks at all the cargos, not only the chosen one. If none is open to this visitor, the
        // choice is ignored, the pack button disappears and the hint says so. If some are but none
        // is chosen, the button is visible yet disabled.
        var canHelp = balloonModel.Cargos.Exists(one => !one.IsPacked && one.IsOpenToHelper(player));
        cargo = canHelp ? cargo : null;
        flightDetail.SetActive(false);
        sellbutton.Object.SetActive(canHelp);
        sellbutton.Enabled = cargo is not null;
        helper.SetActive(cargo is null);
        helperLabel.Text = Localization.Get(canHelp ? "BalloonViewDetail.Neighbors.HelperText" : "BalloonViewDetail.Neighbors.NotHelperText");
        ShowCargo(cargo);
    }

    /// <summary>
    /// Null only hides the part; the old texts stay in it unseen until the next cargo overwrites
    /// them.
    /// </summary>
    private void ShowCargo(BalloonCargoModel? cargo)
    {
        selectingDetail.SetActive(cargo is not null);
        if (cargo is not null)
        {
            SetItemIcon(cargo);
            SetCargoRewardLabel(cargo);
        }
    }

    private void SetItemIcon(BalloonCargoModel cargo)
    {
        var stock = cargo.Stock;
        var isEnough = stock.IsEnough(cargo.amount);
        itemNameLabel.Text = cargo.MstItem.Name;
        inventoryItem.Initialize(stock);
        inventoryItem.SetColor(isEnough ? Color.White : new Color(0.7f, 0.7f, 0.7f));
        // The colour code tints only the stock and ends at [-], so the wanted amount stays white.
        // With 3 in stock and 5 wanted the text is [FF7A70]3[-]/5, a reddish 3 before a white /5.
        inventoryItem.SetAmountLabelText($"[{(isEnough ? "FFFFFF" : "FF7A70")}]{stock.amount}[-]/{cargo.amount}", Color.White);
    }

    private void SetCargoRewardLabel(BalloonCargoModel cargo)
    {
        // Only the owner gives the rewards away by calling for help. For a visitor playerModel is
        // set, so the amounts are shown even though the cargo carries a call.
        var isHelpers = playerModel is null && cargo.helpType != HelpType.NoHelp;
        // Changes the alpha alone and keeps the tint. The 1 is needed to undo the paling when the
        // next cargo has no call.
        cargoRewards.Color = cargoRewards.Color with { A = isHelpers ? 0.55f : 1 };
        helpRewardNote.SetActive(isHelpers);
        cargoRewardPointLabel.Text = Text(cargo.RewardPoint);
        cargoRewardRankPointLabel.Text = Text(cargo.RewardRankPoint);
        cargoRewardExpLabel.Text = Text(cargo.RewardExp);
        cargoRewardMoneyLabel.Text = Text(cargo.RewardMoney);

        // While a helper is to get the rewards, a text takes the place of all four amounts.
        // Otherwise 12500 becomes 12,500, whatever the device's culture.
        string Text(int amount) => isHelpers ? Localization.Get("BalloonViewDetail.HelpReward") : amount.ToString("N0", CultureInfo.InvariantCulture);
    }
}
