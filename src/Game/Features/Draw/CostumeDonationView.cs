/*
 * Lets the player pick a costume from the list, then a colour in a floating picker, then an
 * amount, and sends the donation after a confirmation. The chosen item, colour and amounts are
 * shared state: ChooseColor sets the colour and amounts and redraws the right side, while
 * ResetSelect undoes the whole choice. A donation lowers the local amounts and rebuilds the list,
 * which also clears the choice. Long presses show a separate detail view until the finger lifts or
 * drags.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// The clothes in the cabin. The player chooses a costume, a colour and how many to give away. Each earns a point of experience, or
/// one for the town's rank if its pattern costs coins or crystals.
/// </summary>
public class CostumeDonationView : BaseUI
{
    private const float ColorPickerPosY = 60, CostumeDetailPivotTop = 166, CostumeDetailPivotBottom = -164;
    private const int cellCount = 30;

    [Authored]
    private TermNavigationBar navigationBar = null!;

    [Authored("How full the cabin is.")]
    private Label costumeAmountLabel = null!;

    [Authored]
    private Bar slider = null!;

    [Authored("How many are given away.")]
    private Label possesionAmountLabel = null!;

    [Authored]
    private Label gainRewardTitleLabel = null!;

    [Authored]
    private Label gainRewardAmountLabel = null!;

    [Authored("Stands for the reward until a colour is chosen.")]
    private Label nothingSelectLabel = null!;

    [Authored("Stands for the list when the cabin is empty.")]
    private Label emptyLabel = null!;

    [Authored]
    private SceneObject rankIcon = null!;

    [Authored]
    private SceneObject expIcon = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("A costume.")]
    private Prefab listItemPrefab = null!;

    [Authored("Where a press lets go of what is chosen.")]
    private List<ApparelPressDetector> pressDetectors = [];

    private CostumeItemCollection costumeItems = [];
    private CostumeDonationListItem? currentListItem;
    private CostumeColorPicker? colorPicker;
    private MstCostumeColor? currentCostumeColor;
    private CostumeDetailView? detailView;
    /// <summary>
    /// Stays between 1 and maxAmount while a chosen colour has pieces, and both are 0 without a
    /// colour.
    /// </summary>
    private int possesionAmount;
    private int maxAmount;
    private bool isFreeCostume = true;

    private bool IsSelectingColor => currentCostumeColor is not null;

    public void Initialize()
    {
        var donation = EvtCostumeDonation.Current!;
        navigationBar.SetTitle(Localization.Get("CostumeDonationView.Title"), donation.startAt, donation.endAt);
        pressDetectors.ForEach(detector => detector.onPressed = OnPressOther);
        // Presses below the list count as presses elsewhere too, and let go of the choice.
        ApparelPressDetector.Below(scrollView).onPressed = OnPressOther;
        UpdateView();
    }

    public void UpdateView()
    {
        // The list comes first because it reloads costumeItems, from which the total on the right
        // is then counted by way of ResetSelect.
        UpdateLeftContents();
        ResetSelect();
    }

    public void UpdateLeftContents()
    {
        costumeItems = Game.User.Costumes.Avilable;
        emptyLabel.Object.SetActive(costumeItems.Count == 0);
        // The list is built anew inside KeepPlace, so that a donation doesn't lose the player's
        // scroll position.
        scrollView.KeepPlace(() => scrollView.Initialize<CostumeDonationListItem>(costumeItems.Count, listItemPrefab.gameObject!, cellCount, InitForItemAtIndex));
    }

    public void UpdateRightContents()
    {
        var (total, capacity) = (costumeItems.TotalAmount, Game.User.Facilities.CostumeCabin?.Capacity ?? 0);
        costumeAmountLabel.Text = $"{total}/{capacity}";
        // Without a cabin the capacity is 0, and the bar stays empty instead of dividing by zero.
        // With 45 pieces in a cabin for 60 it stands at 0.75.
        slider.Value = capacity > 0 ? (float)total / capacity : 0;

        possesionAmountLabel.Text = gainRewardAmountLabel.Text = $"{possesionAmount}";
        gainRewardTitleLabel.Text = Localization.Get(isFreeCostume ? "CostumeDonationView.GainReward.Exp" : "CostumeDonationView.GainReward.Rank");
        gainRewardTitleLabel.Object.SetActive(IsSelectingColor);
        gainRewardAmountLabel.Object.SetActive(IsSelectingColor);
        expIcon.SetActive(IsSelectingColor && isFreeCostume);
        rankIcon.SetActive(IsSelectingColor && !isFreeCostume);
        nothingSelectLabel.Object.SetActive(!IsSelectingColor);
    }

    public void OnPlusButtonClicked(float pressedTime) => ChangeAmount(1);

    public void OnMinusButtonClicked(float pressedTime) => ChangeAmount(-1);

    public void OnDonateButtonClicked()
    {
        if (currentCostumeColor is not { } color)
        {
            ConfirmWindow.GenerateOK(Localization.Get("CostumeDonationView.Error.Message"));
            return;
        }

        // The choice is copied before the window opens, because the fields may be reset while the
        // player confirms or the server answers.
        var (costume, amount, isFree) = (currentListItem!.CostumeItemModel, possesionAmount, isFreeCostume);
        var window = UIManager.Instance.PresentUI<CostumeDonationConfirmWindow>();
        window.Initialize(costume.MstCostume, color, amount, isFree);
        window.OnOK = () => Donate(costume, color, amount, isFree);
    }

    /// <summary>The colour is forgotten with it.</summary>
    public void CloseColorPicker()
    {
        colorPicker.Alive()?.Close();
        colorPicker = null;
        ChooseColor(null);
    }

    private static bool CostsNoMoney(MstCostume costume) =>
        costume.CostumePattern is not { } pattern || MstItemRecipe.FindByMstItemId(pattern.Id) is not { } recipe
        || !recipe.Ingredients.Any(static price => price.MstItemId is CostumePatternLineupModel.crystalItemId or CostumePatternLineupModel.moneyItemId);

    private void InitForItemAtIndex(int index, CostumeDonationListItem item)
    {
        // The scroll list can hand a chosen item another index. The choice is dropped first, or
        // the picker and amounts would belong to a costume no longer shown there.
        if (item == currentListItem)
        {
            ResetSelect();
        }

        item.Initialize(costumeItems[index]);
        (item.onTap, item.onLongPress, item.onPressUp) = (OnTapItem, OnLongPressItem, CloseDetail);
        item.onDrag = () =>
        {
            ResetSelect();
            CloseDetail();
        };
    }

    private void OnTapItem(CostumeDonationListItem item)
    {
        // Must be read before ResetSelect clears both values. A second tap on the same item with
        // its picker open only closes it; a tap on another item moves the choice there.
        var letsGo = item == currentListItem && colorPicker.IsAlive();
        ResetSelect();
        if (letsGo)
        {
            return;
        }

        currentListItem = item;
        item.SetCheckFrame(true);
        colorPicker = UIManager.Instance.GenerateUI<CostumeColorPicker>();
        colorPicker.offset = new Vector2(0, ColorPickerPosY);
        colorPicker.OnColorSelected = OnSelectCostumeColor;
        colorPicker.OnPickerMoved = _ => ResetSelect();
        colorPicker.Initialize(item.CostumeItemModel, item.Object, CostumeColorPicker.Option.Selectable(invalidateEmpty: true));
        colorPicker.Open(true);
    }

    private void OnSelectCostumeColor(MstCostume costume, MstCostumeColor color)
    {
        isFreeCostume = CostsNoMoney(costume);
        // Tapping the chosen colour again lets go of it, and the picker's own mark then has to be
        // reset as well.
        ChooseColor(color.Id == currentCostumeColor?.Id ? null : color);
        if (!IsSelectingColor)
        {
            colorPicker.Alive()?.ResetSelectColor();
        }
    }

    private void ChooseColor(MstCostumeColor? color)
    {
        currentCostumeColor = currentListItem is null ? null : color;
        // The amount starts at everything owned in that colour, so the player counts down from
        // there.
        possesionAmount = maxAmount = currentCostumeColor is null ? 0 : currentListItem!.CostumeItemModel.AmountOfColor(currentCostumeColor);
        UpdateRightContents();
    }

    private void ChangeAmount(int step)
    {
        // With 3 owned, plus at 3 stays 3 and minus at 1 stays 1. The lower bound is Min(1,
        // maxAmount) because with nothing chosen the maximum is 0, and Clamp throws when the
        // minimum exceeds the maximum.
        possesionAmount = Math.Clamp(possesionAmount + step, Math.Min(1, maxAmount), maxAmount);
        UpdateRightContents();
    }

    private void Donate(CostumeItemModel costume, MstCostumeColor color, int amount, bool isFree) =>
        CostumeDonationModel.Donate(costume.MstCostume.Id, color.Id, amount).WithLock().Done(_ =>
        {
            if (isFree)
            {
                IngameController.AddExp(amount, Vector3.Zero, IconLauncher.Type.Homing, isSupportActive: true);
            }
            else
            {
                IngameController.AddRankPoint(amount, Vector3.Zero, IconLauncher.Type.Homing, isSupportActive: true);
            }

            // The local amount is lowered before UpdateView, which reads the costumes again for
            // the list and the total.
            costume.DecreaseAmount(color, amount);
            UpdateView();
        }).ToldIfRefused().AddTo(this);

    private void ResetSelect()
    {
        // The frame is removed while the item is still known; closing the picker afterwards also
        // clears the colour and redraws the right side.
        currentListItem.Alive()?.SetCheckFrame(false);
        currentListItem = null;
        CloseColorPicker();
    }

    private void OnPressOther(ApparelPressDetector detector, bool isPressed) => ResetSelect();

    private void OnLongPressItem(CostumeDonationListItem item)
    {
        // Only the picker and colour go; the item keeps its frame. As letting go also needs a
        // living picker, the next tap on it opens the picker again.
        CloseColorPicker();
        if (detailView.IsAlive())
        {
            return;
        }

        detailView = UIManager.Instance.GenerateUI<CostumeDetailView>();
        AddChild(detailView, true);
        detailView.BaseDepth += 2;
        // The details move away from the item's half of the screen: at a height of 1000, an item
        // at Y 300 gets the offset 166, and one at Y 500 gets -164.
        var isLow = UIManager.WorldToScreenPoint(item.Object.Position).Y < UIManager.Instance.Camera.PixelHeight / 2;
        detailView.Offset = new Vector3(0, isLow ? CostumeDetailPivotTop : CostumeDetailPivotBottom, 0);
        detailView.Initialize(item.CostumeItemModel.MstCostume, item.Object, CostumeDetailView.ShowType.Description);
        detailView.Open();
    }

    private void CloseDetail()
    {
        detailView.Alive()?.Close();
        detailView = null;
    }
}
