/*
 * Shows a shopper's wish and sells the goods to him. Initialize must come first, since everything
 * else reads the shopper it stores; his Purchased flag picks between the offer and the thanks, and
 * between selling and visiting on a tap. A sale checks the player's stock, asks the server, and
 * only on success takes the goods, pays the price and tells onSold. Costumes and items follow
 * separate paths, chosen by whether the cart has an MstCostume.
 */
using System.Globalization;
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a visitor with a cart asks for. After the sale the button leads to the visitor's town.</summary>
public class ShoppingAvatarWindow : WindowUI
{
    /// <summary>The visitor's movement with a full cart.</summary>
    public const string soldSet = "ShoppingComplete";

    private const string shoppingSet = "Shopping";

    [Authored("Colour of what he asks for.")]
    private Color color = Color.Parse("#C14444");

    [Authored]
    private Prefab inventoryItemPrefab = null!;

    [Authored]
    private Prefab costumeItemPrefab = null!;

    [Authored]
    private Label playerName = null!;

    [Authored("His own name.")]
    private Label generation = null!;

    [Authored]
    private RankIcon rankIcon = null!;

    [Authored]
    private Label buttonLabel = null!;

    [Authored("What he says.")]
    private Label messageLabel = null!;

    [Authored("Things and price.")]
    private SceneObject itemInfoContents = null!;

    [Authored]
    private Label moneyAmountLabel = null!;

    [Authored("The place for the picture of what he asks for.")]
    private SceneObject itemIconPos = null!;

    [Authored("Where he stands.")]
    private UIAvatarView avatarView = null!;

    private VisitingShopperModel shopper = null!;

    /// <summary>The item that he asks for; null for clothes, and after the sale.</summary>
    private InventoryItem? requested;

    /// <summary>The visitor has got the goods.</summary>
    public Action? onSold { get; set; }

    /// <summary>
    /// Read through the shopper each time, so it can't be used before Initialize.
    /// </summary>
    private VisitingShopperRequestModel Cart => shopper.Cart;

    public void Initialize(VisitingShopperModel shopper)
    {
        this.shopper = shopper;
        avatarView.Load(shopper.Avatar);
        playerName.Text = UserDecorator.FamilyName(shopper.Nickname);
        generation.Text = shopper.Avatar.name;
        rankIcon.Initialize(shopper.Rank);
        UpdateView(shopper.Purchased);
    }

    /// <summary>
    /// The flag is read at the tap, not when the window was filled, so one button serves both
    /// states.
    /// </summary>
    public void OnButtonTap()
    {
        if (shopper.Purchased)
        {
            GoNeihborHomeButtonClicked();
        }
        else
        {
            SaleButtonClicked();
        }
    }

    /// <summary>What he says is larger than the picture, and tells of the item as well.</summary>
    public void OnPressDownMessageBalloon() => requested.Alive()?.OpenDetailUI();

    public void OnPressUpMessageBalloon() => requested.Alive()?.CloseDetailUI();

    public void SaleButtonClicked()
    {
        // Checked against the player's own stock first, so a sale that can't be met never reaches
        // the server.
        if (!IsEnough())
        {
            ButlerMessagePopup.Generate(Localization.Get("ShoppingAvatarWindow.Sell.NotEnough"));
            return;
        }

        // Stock and money change only in Done. A conflict changes neither: the player is told, and
        // the window closes after that message.
        Api.ShoppingCartApi.Sell(Cart)
            .WithLock(UIManager.LockType.Normal)
            .Done(_ =>
            {
                IngameController.Achieve(MstAchievement.Categories.PurchaseFriendCart, 1);
                // Set on the shared model, so the avatar on the field also counts as served, and
                // the next window opened for him shows the thanks.
                shopper.Purchased = true;
                SoldItem();
                // Told before closing, so that the figure on the field can change its movement.
                onSold?.Invoke();
                CloseIfAlive();
            })
            .Conflict(_ => ConfirmWindow.GenerateOK(Localization.Get("ShoppingAvatarWindow.Sell.Conflict")).Then(CloseIfAlive));
    }

    public void GoNeihborHomeButtonClicked()
    {
        OnCloseButtonClicked();
        OpenAvatarMenu();
    }

    /// <summary>
    /// The callback runs once an avatar has been chosen, by which time this window may be closed;
    /// it needs only the shopper's Id.
    /// </summary>
    public void OpenAvatarMenu() =>
        AvatarManager.Instance.GoOut(AvatarManager.Instance.IsCapacityOver, avatar => IngameController.Instance!.VisitFriend(avatar, shopper.Id));

    /// <summary>
    /// Initialize calls this once. Another call for an unsold cart would put a second icon beside
    /// the first, as nothing here removes the old one.
    /// </summary>
    private void UpdateView(bool isSold)
    {
        avatarView.AnimationRequest = AnimationRequest.Avatar.Idle(isSold ? soldSet : shoppingSet);
        buttonLabel.Text = Localization.Get("ShoppingAvatarWindow.ButtonText." + (isSold ? "Sold" : "Shopping"));
        itemInfoContents.SetActive(!isSold);
        // The thanks need neither price nor picture, so the rest is skipped and requested stays
        // null.
        if (isSold)
        {
            SetThankYouComment();
            return;
        }

        SetBeggarComment();
        // The invariant culture groups by commas whatever the device's language: 12500 becomes
        // "12,500", and 0 stays "0".
        moneyAmountLabel.Text = Cart.Price.ToString("#,0", CultureInfo.InvariantCulture);
        if (Cart.MstCostume is { } costume)
        {
            CreateCostumeIcon(costume);
        }
        else
        {
            CreateItemIcon(Cart.GetProduct(Game.User.Items));
        }
    }

    private void SetThankYouComment() => messageLabel.Text = Localization.Get("ShoppingAvatarWindow.ThanksComment");

    private void SetBeggarComment() => messageLabel.Text =
        Coloured("ProductName", Cart.ProductName) + Localization.Get("ShoppingAvatarWindow.BeggarComment.Particle")
        + Coloured("ProductAmount", Cart.Amount) + Localization.Get("ShoppingAvatarWindow.BeggarComment.PleaseSell");

    /// <summary>
    /// The cell isn't kept in requested, so pressing the balloon opens no details for clothes.
    /// </summary>
    private void CreateCostumeIcon(MstCostume costume) =>
        costumeItemPrefab.InstantiateTo<InventoryCostumeItem>(itemIconPos).Initialize(Game.User.Costumes.FindByMstCostume(costume), Cart.MstCostumeColor);

    private void CreateItemIcon(ItemModel? item)
    {
        requested = inventoryItemPrefab.InstantiateTo<InventoryItem>(itemIconPos);
        requested.Initialize(item);
    }

    /// <summary>
    /// The value goes into the localized text first, then the whole is coloured; "[-]" ends the
    /// colour, so that the words after it keep their own.
    /// </summary>
    private string Coloured(string key, object value) =>
        Util.FormatTextColorBBCode(string.Format(Localization.Get("ShoppingAvatarWindow.BeggarComment." + key), value), color) + "[-]";

    /// <summary>
    /// A costume is counted in the colour asked for, an item by its whole stock.
    /// </summary>
    private bool IsEnough() => Cart.MstCostume is { } costume
        ? Game.User.Costumes.FindByMstCostume(costume).IsEnough(Cart.MstCostumeColor!, Cart.Amount)
        : Cart.GetProduct(Game.User.Items)!.IsEnough(Cart.Amount);

    /// <summary>
    /// Runs only after the server has agreed. Both branches take the goods from the local stock and
    /// leave the picture for the falling icon.
    /// </summary>
    private void SoldItem()
    {
        string picture;
        if (Cart.MstCostume is { } costume)
        {
            Game.User.Costumes.DecreaseAmount(costume, Cart.MstCostumeColor!, Cart.Amount);
            picture = costume.ThumbnailPath(Cart.MstCostumeColor!);
        }
        else
        {
            var item = Cart.GetProduct(Game.User.Items)!;
            item.DecreaseAmount(Cart.Amount);
            picture = item.Mst!.ImagePath;
        }

        IngameController.ObtainMoneyWithHomingIcon(Cart.Price, Vector3.Zero);
        // The amount is negated because goods leave the stock: three sold are shown as -3.
        IconLauncher.Instance.CreateFallProductIcon(Vector3.Zero, -Cart.Amount, picture);
    }

    /// <summary>
    /// The player may have closed the window while the server was being asked.
    /// </summary>
    private void CloseIfAlive()
    {
        if (!AlreadyDestroyed())
        {
            Close();
        }
    }
}
