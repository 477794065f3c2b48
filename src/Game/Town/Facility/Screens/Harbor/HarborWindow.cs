/*
 * Runs the harbour shop from the ship's arrival on screen to its departure. Initialize asks the
 * harbour for its state and only then fills the list and starts the countdown. A tap on a cell
 * makes it currentItem, which the price panel, the colour picker and the purchase button follow. A
 * purchase goes by plain trade or by crystals; both end in OnPurchaseSuccess, which updates the
 * player's goods and sends the ship away once nothing is left to buy. Whether onLeave or onClosed
 * is called depends on Leave having swapped OnDisappeared before the window closes.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The ship's patterns. They cost goods, coins or crystals; what is missing can be paid in crystals. When everything is sold, or the
/// time is over, the ship leaves.
/// </summary>
public class HarborWindow : WindowUI
{
    private const float ColorPickerPosY = 60;

    [Authored("How long the ship stays.")]
    private Label timerLabel = null!;

    [Authored("A pattern.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds the patterns.")]
    private Grid grid = null!;

    [Authored]
    private Button purchaseButton = null!;

    [Authored]
    private HarborPurchaseDetail purchaseDetail = null!;

    [Authored("Turns until the patterns are there.")]
    private SceneObject loadingIconPos = null!;

    [Authored("Shown during a campaign.")]
    private SceneObject campaignObj = null!;

    [Authored("When it ends.")]
    private Label campaignDateLabel = null!;

    [Authored("Where a press lets go of what is chosen.")]
    private List<ApparelPressDetector> pressDetectors = [];

    [Authored("Heard for a purchase."), Names(NamesAttribute.Sound)]
    private string decideButtonSE = "se_common_decide";

    /// <summary>
    /// The cell that is chosen, or null. The purchase button is enabled only while there is one.
    /// </summary>
    private HarborItem? currentItem;
    private HarborModel harbor = null!;
    private RemainingCounter? counter;
    private CostumeColorPicker? colorPicker;
    private Action? onLeaveListener;
    /// <summary>
    /// The seconds last written to the timer label. It starts at -1, which no running countdown
    /// shows, so the first update writes the text.
    /// </summary>
    private int shownSeconds = -1;

    private static ItemCollection Belongings => Game.User.Items;

    /// <param name="onLeave">Called when the window has gone and the player has sent the ship away or bought it empty.</param>
    /// <param name="onClosed">Called when the window has gone otherwise: the ship's time may have ended while it was open.</param>
    public void Initialize(HarborModel harbor, Action onLeave, Action onClosed)
    {
        (this.harbor, onLeaveListener, OnDisappeared) = (harbor, onLeave, onClosed);
        // Nothing is chosen and nothing is known of the ship yet, so everything starts empty until
        // the harbour answers.
        purchaseButton.Enabled = false;
        purchaseDetail.ClearItem();
        campaignObj.SetActive(false);
        timerLabel.Text = "";
        // A press on the bare ground lets go of the choice. The grid must lie inside a ScrollView,
        // since the ground below that one is added to the authored list.
        foreach (var ground in pressDetectors.Append(ApparelPressDetector.Below(grid.GetComponentInParent<ScrollView>()!)))
        {
            ground.onPressed = (_, _) => ResetSelect();
        }

        var loading = LoadingIcon.InstantiateTo(loadingIconPos);
        // The three steps inside read the lineup, the leave time and the campaign from harbor, so
        // they wait for its answer.
        harbor.Update().Done(_ =>
        {
            loading.Destroy();
            StartCounter();
            ShowLineup();
            ShowCampaign();
        }).AddTo(this);
    }

    /// <summary>Chooses a pattern and shows its colours; a second tap lets go.</summary>
    public void OnTapItem(HarborItem item)
    {
        // Must be read before ClosePicker, which sets colorPicker to null. A long press closes the
        // picker but keeps currentItem, so the next tap on that cell opens the picker again
        // instead of letting go of the cell.
        var wasOpen = colorPicker.IsAlive();
        ClosePicker();
        if (item == currentItem && wasOpen)
        {
            ResetSelect();
            return;
        }

        // Only one cell may carry the frame, so the old one loses it before currentItem changes.
        currentItem?.SetCheckFrame(false);
        currentItem = item;
        item.SetCheckFrame(true);
        purchaseDetail.SelectItem(item);
        purchaseButton.Enabled = true;
        colorPicker = CostumeColorPicker.FittingRoom(item.Costume, item.Object, new Vector2(0, ColorPickerPosY));
        colorPicker.Open(true);
    }

    /// <summary>
    /// Picks one of three ways to pay: patterns sold for crystals ask for confirmation, a price the
    /// player can meet is traded at once, and anything else offers crystals for what is missing.
    /// </summary>
    public void OnPurchaseButton()
    {
        // Keeps the cell in a local variable, because the answers come later and ResetSelect may
        // have emptied currentItem by then.
        if (currentItem is not { } item)
        {
            return;
        }

        ClosePicker();
        if (item.Model.IsCrystalTrade)
        {
            BuyWithCrystals(item);
        }
        else if (item.Model.IsTradable(Game.User.Crystal, Belongings))
        {
            SoundManager.Instance.PlaySound(decideButtonSE);
            // The server's answer decides: goods and money are taken only on success, and a
            // conflict marks the cell as sold and shows the message.
            harbor.Trade(item.Model).WithLock().Done(_ => OnPurchaseSuccess(item, takeMoney: true)).Conflict(message => ShowGone(item, message)).AddTo(this);
        }
        else
        {
            ShowShortageDialog(item);
        }
    }

    /// <summary>Sends the ship away for new patterns, if there are any. Its horn answers, and no click.</summary>
    public void OnLeaveButton()
    {
        var question = ConfirmWindow.GenerateYesNo(
            Localization.Get(harbor.HasOthersToBring(Game.User.Rank.Level) ? "Harbor.ConfirmWindow.Leave" : "Harbor.ConfirmWindow.LeaveInVain"));
        question.OkButton.GetComponent<UIButtonSe>()!.Enabled = false;
        question.onOK = _ =>
        {
            // The harbour is told first; Leave then closes the window, and onLeave follows when it
            // has gone.
            harbor.ShipForceLeave();
            Leave();
        };
    }

    /// <summary>
    /// The colour picker is a view of its own, so it is closed along with the window.
    /// </summary>
    public override void Close(bool animation)
    {
        ClosePicker();
        base.Close(animation);
        StopCounter();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Writes the label only when the second changes. After completion it stays away, so the
        // closing text set by OnCompleted isn't overwritten.
        if (counter is not null && !counter.IsCompleted() && counter.RemainSeconds != shownSeconds)
        {
            shownSeconds = counter.RemainSeconds;
            timerLabel.Text = string.Format(Localization.Get("HarborWindow.Label2"), GameTimeHelper.GetTimeText(shownSeconds));
        }
    }

    protected override void OnDestroyed()
    {
        StopCounter();
        base.OnDestroyed();
    }

    private void StartCounter()
    {
        counter = new RemainingCounter();
        counter.Initialize(GameTime.Now, harbor.LeaveTime());

        // The player may look on; the ship waits until the window closes.
        counter.OnCompleted = () => timerLabel.Text = Localization.Get("HarborWindow.Label2.Completed");
        RemainingTimeExecuter.StartTimer(counter);
    }

    /// <summary>
    /// Both Close and OnDestroyed come here, so it can run twice for one window, and with counter
    /// still null if the harbour hasn't answered.
    /// </summary>
    private void StopCounter() => RemainingTimeExecuter.StopTimer(counter);

    private void ShowLineup()
    {
        foreach (var lineup in harbor.Lineups)
        {
            // A pattern that no costume belongs to gets no cell.
            if (MstCostume.FindByPatternID(lineup.mstItemId) is { } costume)
            {
                var item = itemPrefab.InstantiateTo<HarborItem>(grid.Object);
                item.Initialize(lineup, Game.User.Costumes.FindByMstCostume(costume));
                item.SetSoldOut(IsGone(lineup));
                item.onTap = OnTapItem;
                // Makes way for the costume's detail view; the cell stays chosen.
                item.onLongPress = ClosePicker;
            }
        }

        grid.Reposition();
    }

    private void ShowCampaign()
    {
        // Needs both the flag and the event. Otherwise the badge stays hidden, as Initialize left
        // it.
        if (harbor is { IsCampaign: true, Evt: { } campaign })
        {
            campaignObj.SetActive(true);
            campaignDateLabel.Text = campaign.endAt.ToString(Localization.Get("HarborWindow.Campaign.EndAt.Format"));
        }
    }

    private void BuyWithCrystals(HarborItem item)
    {
        // Read once, so the amount in the question is also the amount that is taken.
        var price = item.Model.NeedCrystal;
        // Adds a warning when nobody in the family can sew the costume, but still lets the player
        // buy.
        var window = UseDiamondWindow.GenerateYesNo(
            Localization.Get("Shop.UseDiamondWindow.Message"), price,
            item.Model.IsSkillFulCostume() ? "" : Localization.Get("Shop.UseDiamondWindow.SkillPoor.Message"));
        window.SetItemIcon(item.Model.mstItemId);
        window.SetGenderIcon(item.Costume.MstCostume.Gender);
        window.onUseCrystal = apply =>
        {
            SoundManager.Instance.PlaySound(decideButtonSE);
            PayWithCrystals(item, window, price, apply);
        };
        // Draws the price panel again after crystals were bought.
        window.onChargeCrystal = purchaseDetail.CheckItem;
    }

    private void ShowShortageDialog(HarborItem item)
    {
        var dialog = ShortageItemDialog.Generate(
            Localization.Get("ShortageItemDialog.Notice"), Localization.Get("Harbor.ShortageItemDialog.OK"), Localization.Get("Harbor.ShortageItemDialog.Cancel"),
            item.Model.MstItemRecipe);
        // The price is read when the player agrees, not when the dialog opens.
        dialog.onUseCrystal = apply => PayWithCrystals(item, dialog, dialog.NeedCrystalAmount, apply);
    }

    /// <summary>
    /// Shared by the crystal question and the shortage dialog. The crystals are taken through apply
    /// only once the harbour has agreed, so a refused trade costs nothing.
    /// </summary>
    private void PayWithCrystals(HarborItem item, UseDiamondWindow offer, int price, Action<int, Vector3> apply) => harbor.TradeByCrystal(item.Model).WithLock().Done(_ =>
    {
        apply(price, Vector3.Zero);
        OnPurchaseSuccess(item, takeMoney: false);
    }).Conflict(_ => offer.Close()).Conflict(message => ShowGone(item, message)).AddTo(this);

    /// <summary>
    /// Brings the player's side in line with a finished trade. Money is paid here only when
    /// takeMoney is true, which is the plain trade.
    /// </summary>
    private void OnPurchaseSuccess(HarborItem item, bool takeMoney)
    {
        IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.BuyCostumePattern);
        IngameController.ObtainCostumePatternWithHomingIcon(item.Model.MstItem, 1, item.Object.Position);
        ResetSelect();
        item.SetSoldOut(true);
        foreach (var price in item.Model.MstItemRecipe.Ingredients)
        {
            if (price.MstItemId == CostumePatternLineupModel.moneyItemId)
            {
                if (takeMoney)
                {
                    IngameController.PayMoney(price.Amount);
                }
            }
            else if (Belongings.FindByMstID(price.MstItemId) is { } owned)
            {
                // After a crystal purchase the player may own less than the price: with 3 owned of
                // 5 needed, 3 are taken and the amount ends at 0.
                owned.DecreaseAmount(Math.Min(price.Amount, owned.amount));
            }
        }

        // Asks the lineup and the belongings rather than the cells. One pattern still for sale
        // keeps the window open.
        if (harbor.Lineups.TrueForAll(IsGone))
        {
            Leave();
        }
    }

    /// <summary>
    /// A pattern the player already owns counts as gone, even if the ship still has it.
    /// </summary>
    private static bool IsGone(CostumePatternLineupModel lineup) => lineup.soldout || Belongings.AmountOfItem(lineup.mstItemId) > 0;

    /// <summary>The ship hasn't got the pattern any more.</summary>
    private void ShowGone(HarborItem item, string message)
    {
        ResetSelect();
        item.SetSoldOut(true);
        ConfirmWindow.GenerateOK(message);
    }

    /// <summary>
    /// Also runs when nothing is chosen, since any press on the ground leads here.
    /// </summary>
    private void ResetSelect()
    {
        currentItem?.SetCheckFrame(false);
        currentItem = null;
        ClosePicker();
        purchaseDetail.ClearItem();
        purchaseButton.Enabled = false;
    }

    private void ClosePicker()
    {
        colorPicker.Alive()?.Close();
        colorPicker = null;
    }

    private void Leave()
    {
        // Replaces onClosed, so only one of the two listeners is called. It must come before
        // Close, which leads to OnDisappeared.
        OnDisappeared = onLeaveListener;
        Close();
    }
}
