/*
 * Holds the purchase being put together, which is product, colour and amount, and shows what it
 * costs. SetItem and SetCostume meet in SetTarget, which starts with the largest amount; the two
 * buttons then change it by one through Step. Both ways end in SetAmount, which rewrites the
 * numbers and calls OnAmountChange, so that the owner can check again. SetAvatar has to come
 * before a target or an amount is set, because the limit is read from the avatar.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The shopper, the goods and their number, the price and the duration. An avatar carries as much as its strength allows.</summary>
public class ShoppingItemDetailView : Component
{
    private const string nothing = "-";

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private AvatarWorkEfficiencySlider avatarWorkEfficiencySlider = null!;

    [Authored("How much more he could carry.")]
    private Label countLabel = null!;

    [Authored]
    private Picture detailIcon = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("What all of it costs.")]
    private Label moneyLabel = null!;

    [Authored("How long he is away.")]
    private Label timeLabel = null!;

    [Authored]
    private Button plusButton = null!;

    [Authored]
    private Button minusButton = null!;

    private AvatarModel avatar = null!;
    private SpriteLoader? iconLoader;

    public Action? OnAmountChange { get; set; }

    public MstProduct? TargetProduct { get; private set; }

    /// <summary>None for goods.</summary>
    public MstCostumeColor? TargetColor { get; private set; }

    public int ItemAmount { get; private set; }

    /// <summary>
    /// Zero while nothing is chosen; 3 pieces at 200 make 600.
    /// </summary>
    public int Price => ItemAmount * (TargetProduct?.KioskDefaultMoney ?? 0);

    public bool IsTargetSelected => TargetProduct is not null;

    public void SetAvatar(AvatarModel avatar)
    {
        this.avatar = avatar;
        avatarView.Load(avatar);
        timeLabel.Text = GameTimeHelper.GetTimeText(ShoppingCartModel.ShoppingTimeSec(avatar));
    }

    /// <summary>
    /// Null clears the choice: no product, no icon, the prompt as the name and an amount of 0.
    /// </summary>
    public void SetItem(MstItem? item) => SetTarget(item is null ? null : MstProduct.FindByMstItem(item), null, item?.Name, item?.ImagePath);

    public void SetCostume(MstCostume costume, MstCostumeColor color) => SetTarget(MstProduct.FindByMstCostume(costume), color, costume.Name, costume.ThumbnailPath(color));

    public void UpdateSlider()
    {
        // Works without an avatar too, with an efficiency of 0.
        avatarWorkEfficiencySlider.SetThumb(avatar is not null);
        avatarWorkEfficiencySlider.SetWorkEfficiency(avatar?.ability.WorkEfficiency ?? 0);
    }

    public void EnableAmountButtons(bool isEnabled) => plusButton.Enabled = minusButton.Enabled = isEnabled;

    public void OnTapPlusAmountButton(float pressedTime) => Step(plusButton, 1);

    public void OnTapMinusAmountButton(float pressedTime) => Step(minusButton, -1);

    private int GetMaxAmount() => avatar.AvailableWorkload();

    private void SetTarget(MstProduct? product, MstCostumeColor? color, string? name, string? iconPath)
    {
        (TargetProduct, TargetColor) = (product, color);
        nameLabel.Text = name ?? Localization.Get("ShoppingWindow.Choose");
        // Without a path the picture is only hidden; the loader is made for the first icon and
        // kept for later ones.
        detailIcon.Object.SetActive(iconPath is not null);
        if (iconPath is not null)
        {
            (iconLoader ??= new SpriteLoader(detailIcon)).Load(iconPath);
        }

        // Comes after the target is set, because SetAmount reads it for the price and the labels.
        SetAmount(IsTargetSelected ? GetMaxAmount() : 0);
    }

    private void Step(Button button, int by)
    {
        // With a limit of 12 the amount stays between 1 and 12. While nothing is chosen it is 0,
        // and a step up would pass this range; the disabled button is what stops it, so the owner
        // must keep EnableAmountButtons up to date.
        if (button.Enabled && ItemAmount + by >= 1 && ItemAmount + by <= GetMaxAmount())
        {
            SetAmount(ItemAmount + by);
        }
    }

    private void SetAmount(int amount)
    {
        ItemAmount = amount;
        // What is left of the limit: 12 less a chosen 5 shows 7.
        countLabel.Text = $"{GetMaxAmount() - amount}";
        amountLabel.Text = IsTargetSelected ? $"{amount}" : nothing;
        moneyLabel.Text = IsTargetSelected ? Price.ToString("N0") : nothing;
        moneyLabel.Warn(!Game.User.IsEnoughMoney(Price));
        OnAmountChange?.Invoke();
    }
}
