/*
 * Shows one product as an empty, offered or sold basket, or as the place for another, and turns a
 * tap into what that state allows. LoadProduct changes Kiosk and the whole look together, so each
 * change of state goes through it. OnTap sends the owner to filling, the sale menu or the coins,
 * and a guest to buying. When the server reports a conflict, Refused shows its message and then
 * raises OnConflict.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>One basket of a stall. Its owner fills it and takes the coins out of it; other players buy it.</summary>
public class KioskBasket : Component
{
    private const string selectSe = "se_common_decide";
    private const string cancelSe = "se_common_open";

    private static readonly Color unknownGoods = new(0.5f, 0.5f, 0.5f);

    [Authored("Shown while it is on sale.")]
    private SceneObject type02Item = null!;

    [Authored("Shown once it is sold.")]
    private SceneObject type01Buy = null!;

    [Authored("The look of the place for one more basket.")]
    private SceneObject type03add = null!;

    [Authored("Invites its owner to fill it.")]
    private SceneObject emptyHint = null!;

    [Authored("The basket itself.")]
    private List<SceneObject> wicker = [];

    [Authored]
    private KioskGoodsIcon goodsIcon = null!;

    [Authored("Hangs on it unless it is empty.")]
    private SceneObject priceTag = null!;

    [Authored("What it costs, or has brought.")]
    private Label priceLabel = null!;

    [Authored("Who bought it.")]
    private Label sellUser = null!;

    [Authored]
    private SceneObject friendOnlyIcon = null!;

    [Authored("From which level on a guest can buy it.")]
    private Label lockLabel = null!;

    [Authored("Greets a new basket.")]
    private Effect effect = null!;

    private bool isHome;
    private bool isFriend;
    /// <summary>
    /// Both windows are remembered so that another tap opens no second one while the first is
    /// alive.
    /// </summary>
    private KioskItemSelectWindow? dialog;
    private UseDiamondWindow? diamondWindow;

    /// <summary>The player has bought it, and the money still falls: a second tap means nothing.</summary>
    private bool isPaying;

    /// <summary>None on the place for one more basket.</summary>
    public KioskProductModel? Kiosk { get; private set; }

    /// <summary>The server knows the stall differently.</summary>
    public Action? OnConflict { get; set; }

    public Action? onExtension { get; set; }

    /// <summary>The level that a guest still has to reach for these goods; null when the guest may buy them.</summary>
    private int? MissingLevel => !isHome && MstItemRecipe.FindByMstItemId(Kiosk!.mstItemId) is { } recipe && recipe.RequiredLevel > Game.User.Level
        ? recipe.RequiredLevel
        : null;

    /// <param name="kiosk">None makes it the place for one more basket.</param>
    /// <param name="isHome">The stall is the player's own.</param>
    /// <param name="isFriend">It is a friend's.</param>
    public void Initialize(KioskProductModel? kiosk, bool isHome, bool isFriend)
    {
        (this.isHome, this.isFriend) = (isHome, isFriend);
        // The two flags must be set before this, because the look and MissingLevel depend on
        // isHome.
        LoadProduct(kiosk);
    }

    public void OnTap()
    {
        if (Kiosk is null)
        {
            onExtension?.Invoke();
        }
        else if (isHome)
        {
            TapedInHome(Kiosk);
        }
        else
        {
            TapedInNeighborHome(Kiosk);
        }
    }

    /// <summary>The server has taken the goods.</summary>
    public void Exhibition(KioskProductModel kiosk)
    {
        // Takes the goods from the owner on every call, so this must run once for each filling.
        kiosk.Goods.GiveAway(kiosk.amount);
        LoadProduct(kiosk);
    }

    public void increaseEffect() => effect.Show();

    private void LoadProduct(KioskProductModel? kiosk)
    {
        Kiosk = kiosk;
        // A sold basket may still have IsExhibit set, so IsGone has to be ruled out here. The
        // price tag asks for IsExhibit alone and so stays on to show what the basket brought.
        var isOnSale = kiosk is { IsExhibit: true, IsGone: false };
        type03add.SetActive(kiosk is null);
        wicker.ForEach(part => part.SetActive(kiosk is not null));
        type01Buy.SetActive(kiosk is { IsGone: true });
        type02Item.SetActive(isOnSale);
        priceTag.SetActive(kiosk is { IsExhibit: true });
        emptyHint.SetActive(isHome && kiosk is { IsExhibit: false, IsGone: false });
        friendOnlyIcon.SetActive(kiosk is { friendOnly: true });
        // The patterns above are all false for null apart from the place for another basket; what
        // follows needs a product.
        if (kiosk is null)
        {
            return;
        }

        priceLabel.Text = kiosk.price.ToString("N0");
        sellUser.Text = kiosk.purchasedUserName is { } buyer ? UserDecorator.FamilyName(buyer) : "";
        // Reads Kiosk through MissingLevel, so the field must already be set. Goods from level 12
        // give 12 to a guest of level 9, which locks and greys them; at level 12, or without a
        // recipe, the result is null.
        var missing = isOnSale ? MissingLevel : null;
        lockLabel.Text = missing is null ? "" : string.Format(Localization.Get("Kiosk.Basket.LevelLock"), missing);
        // The owner can tap in any state. A guest can still tap a sold basket that has IsExhibit
        // set, and is then told that it is gone.
        Object.GetComponent<Button>()!.Enabled = isHome || (kiosk.IsExhibit && missing is null);
        if (isOnSale)
        {
            goodsIcon.Show(kiosk.Goods, kiosk.amount);
            goodsIcon.Tint = missing is null ? Color.White : unknownGoods;
        }
    }

    /// <summary>
    /// Only the basket number is carried over, so the emptied basket keeps its place in the stall.
    /// Kiosk must not be null.
    /// </summary>
    private void KioskClear() => LoadProduct(new KioskProductModel { basketNumber = Kiosk!.basketNumber });

    // ---- The player's own

    private void TapedInHome(KioskProductModel kiosk)
    {
        // Asked before IsExhibit, since a sold basket can have both and must pay out rather than
        // open the sale menu.
        if (kiosk.IsGone)
        {
            CollectMoney(kiosk);
        }
        else if (kiosk.IsExhibit)
        {
            var menu = UIManager.Instance.PresentUI<KioskBasketMenuView>();
            menu.Initialize(kiosk.friendOnly, Object);
            (menu.onFriendOnly, menu.onSaleCancel) = (() => OnFriendOnly(menu), OpenCancelWindow);
        }
        else if (!dialog.IsAlive())
        {
            SoundManager.Instance.PlaySound(selectSe);
            dialog = UIManager.Instance.PresentUI<KioskItemSelectWindow>();
            dialog.Initialize(this);
        }
    }

    /// <summary>
    /// Pays out and clears without waiting for an answer to Collect. The parameter still holds the
    /// sold product when KioskClear replaces the field.
    /// </summary>
    private void CollectMoney(KioskProductModel kiosk)
    {
        IngameController.Achieve(MstAchievement.Categories.KioskRevenue, kiosk.price);
        SoundManager.Instance.PlaySound(selectSe);
        IngameController.ObtainMoneyWithHomingIcon(kiosk.price, Object.Position);
        kiosk.Collect();
        KioskClear();
    }

    /// <summary>
    /// The product in the answer replaces the shown one. On a conflict the menu closes first, if it
    /// is still open, so that the message doesn't appear with it.
    /// </summary>
    private void OnFriendOnly(KioskBasketMenuView menu) => Kiosk!.SwithchSellType().WithLock().AddTo(this).Done(LoadProduct).Conflict(message =>
    {
        menu.Alive()?.Close();
        Refused(message);
    });

    private void OpenCancelWindow()
    {
        if (diamondWindow.IsAlive())
        {
            return;
        }

        SoundManager.Instance.PlaySound(cancelSe);
        // The price is read once, so the window shows the same number that is later passed on for
        // payment.
        var (price, goods) = (CrystalCalculator.KioskDestroy, Kiosk!.Goods);
        diamondWindow = UseDiamondWindow.GenerateYesNo(Localization.Get("Kiosk.Basket.Cancel.Description"), price);
        // Goods are either a costume, which also needs its colour and gender shown, or a plain
        // item known by its id.
        if (goods.Costume is { } costume)
        {
            diamondWindow.SetCostumeIcon(costume, goods.Color!);
            diamondWindow.SetGenderIcon(costume.Gender);
        }
        else
        {
            diamondWindow.SetItemIcon(Kiosk.mstItemId);
        }

        // Confirming only starts the deletion; the window's apply callback is handed on to be
        // called later.
        diamondWindow.onUseCrystal = apply => UseDiamondBasket(price, apply);
    }

    /// <summary>
    /// The crystals are applied and the basket cleared only after the deletion succeeds, so a
    /// refusal costs nothing and leaves the basket as it was.
    /// </summary>
    private void UseDiamondBasket(int needCrystal, Action<int, Vector3> applyMethod) => Kiosk!.Delete().WithLock().AddTo(this)
        .Done(_ =>
        {
            applyMethod(needCrystal, Vector3.Zero);
            KioskClear();
        })
        .Conflict(message =>
        {
            diamondWindow.Alive()?.Close();
            Refused(message);
        });

    // ---- A neighbour's basket

    private void TapedInNeighborHome(KioskProductModel kiosk)
    {
        // The flag is set when the purchase is answered and cleared when the coins have fallen, so
        // it covers just that stretch.
        if (isPaying)
        {
            return;
        }

        // WhyNot gives only the first obstacle: sold, too little money, friends only, then no
        // room. A stranger short of coins at a friends' basket hears about the money. For items
        // the text depends on whether barn or silo holds them.
        if (WhyNot(kiosk) is { } reason)
        {
            ConfirmWindow.GenerateOK(Localization.Get(reason));
            return;
        }

        kiosk.Purchase(Game.User.Nickname).WithLock(UIManager.LockType.Normal).AddTo(this).Conflict(Refused).Done(_ =>
        {
            // The goods arrive at once, but the basket keeps its old look until the coins have
            // fallen.
            kiosk.Goods.Obtain(kiosk.amount);
            isPaying = true;
            IngameController.PayMoney(kiosk.price, onFallen: () =>
            {
                isPaying = false;
                // The stall may have been closed while the coins fell, so the basket is redrawn
                // only if it still exists.
                this.Alive()?.LoadProduct(kiosk);
            });
        });
    }

    /// <summary>The text that tells why the player cannot buy it.</summary>
    private string? WhyNot(KioskProductModel kiosk) =>
        kiosk.IsGone ? "Kiosk.Basket.BuyAlready.Message"
        : !Game.User.IsEnoughMoney(kiosk.price) ? "Kiosk.Basket.MoneyShortage.Message"
        : kiosk.friendOnly && !isFriend ? "Kiosk.Basket.NotFriendCantBuy.Message"
        : kiosk.Goods.Item is not { } item ? Game.User.Costumes.CanObtain(kiosk.amount) ? null : "Kiosk.Basket.CostumeInventoryMax.Message"
        : Game.User.Items.CanObtain(item, kiosk.amount) ? null
        : item.Stored == ItemStoreType.InBarn ? "Kiosk.Basket.BarnInventoryMax.Message"
        : "Kiosk.Basket.SiloInventoryMax.Message";

    /// <summary>
    /// OnConflict waits until the message has appeared, and is dropped if the basket is gone by
    /// then.
    /// </summary>
    private void Refused(string message) => ConfirmWindow.GenerateOK(message).OnAppeared = () => this.Alive()?.OnConflict?.Invoke();
}
