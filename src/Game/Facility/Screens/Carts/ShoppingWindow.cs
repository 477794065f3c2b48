/*
 * Lists the products that an avatar can fetch with a cart, lets the player pick one and an amount,
 * and starts the trip. Initialize must run first, since it stores the cart and the avatar that the
 * other methods use. A tap on a product leads to Choose, the plus and minus buttons lead to
 * Change; both alter the shared choice and amount and then call UpdateView, which redraws from
 * them. GoShopping hands both to the cart and closes the window from the callback that it passes.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What somebody buys in other towns: goods that the town could make itself, as much as he can carry.</summary>
public class ShoppingWindow : WindowUI
{
    [Authored("Something that can be bought.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds the goods.")]
    private Grid goodsGrid = null!;

    [Authored("Who goes.")]
    private UIAvatarView avatarView = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label amountLabel = null!;

    [Authored("What all of it costs.")]
    private Label moneyLabel = null!;

    [Authored("How long he is away.")]
    private Label timeLabel = null!;

    [Authored]
    private Button goButton = null!;

    private readonly List<ShoppingItem> items = [];
    private ShoppingCart cart = null!;
    private AvatarModel avatar = null!;
    private MstProduct? targetProduct;
    private int itemAmount;

    /// <summary>He is on his way.</summary>
    public Action? OnGoShopping { get; set; }

    /// <summary>
    /// Zero while nothing is chosen; otherwise 3 goods at 20 each give 60.
    /// </summary>
    private int Price => itemAmount * (targetProduct?.KioskDefaultMoney ?? 0);

    public void Initialize(ShoppingCart cart, AvatarModel avatar)
    {
        (this.cart, this.avatar) = (cart, avatar);
        avatarView.Load(avatar);
        timeLabel.Text = GameTimeHelper.GetTimeText(ShoppingCartModel.ShoppingTimeSec(avatar));
        foreach (var product in MstProduct.Items)
        {
            // The item also needs a recipe whose level the player has reached: one that requires
            // level 5 keeps its product off the list at level 4.
            if (product is { IsAvailableForShopping: true, MstItem: { } goods } && MstItemRecipe.FindByMstItemId(goods.Id) is { } recipe && recipe.RequiredLevel <= Game.User.Level)
            {
                var item = itemPrefab.InstantiateTo<ShoppingItem>(goodsGrid.Object);
                item.Initialize(product, Game.User.Items.FindByMstID(goods.Id));
                item.onTap = Choose;
                items.Add(item);
            }
        }

        goodsGrid.Reposition();
        UpdateView();
    }

    public void OnTapPlusAmountButton() => Change(1);

    public void OnTapMinusAmountButton() => Change(-1);

    public void GoShopping()
    {
        if (targetProduct is { } product)
        {
            cart.GoToShopping(avatar, product, itemAmount, () =>
            {
                OnGoShopping?.Invoke();
                Close();
            });
        }
    }

    private void Choose(ShoppingItem chosen)
    {
        // The amount starts at the whole available workload; if that is 0, UpdateView leaves the
        // go button disabled.
        items.ForEach(item => item.SetActiveSelectCursor(item == chosen));
        (targetProduct, itemAmount) = (chosen.Product, avatar.AvailableWorkload());
        UpdateView();
    }

    private void Change(int by)
    {
        if (targetProduct is not null)
        {
            // The inner Max keeps the upper bound from falling below 1, where Math.Clamp would
            // throw. With a workload of 5, plus stops at 5 and minus stops at 1.
            itemAmount = Math.Clamp(itemAmount + by, 1, Math.Max(1, avatar.AvailableWorkload()));
            UpdateView();
        }
    }

    private void UpdateView()
    {
        var isAffordable = Game.User.IsEnoughMoney(Price);
        nameLabel.Text = targetProduct?.MstItem?.Name ?? Localization.Get("ShoppingWindow.Choose");
        amountLabel.Text = targetProduct is null ? "-" : itemAmount.ToString();
        moneyLabel.Text = targetProduct is null ? "-" : (isAffordable ? "" : "[C14444]") + Price.ToString("N0");
        goButton.Enabled = targetProduct is not null && itemAmount > 0 && isAffordable;
    }
}
