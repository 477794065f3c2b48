using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An article in a list of the field shop. Its picture is drawn out of the list and onto the field.</summary>
public abstract class ShopContent : Component
{
    [Authored("How many the player has.")]
    protected Label numLabel = null!;

    [Authored("Its picture.")]
    private ShopItemIcon itemIcon = null!;

    [Authored("People play with it.")]
    private SceneObject actionIcon = null!;

    [Authored("Something new.")]
    private SceneObject newIcon = null!;

    public MstShop mstShop { get; private set; } = null!;

    protected MstFacility mstFacility { get; private set; } = null!;

    /// <summary>Gets the article and the point of the field on which it was dropped.</summary>
    public Action<MstShop, Vector3>? OnSelect { get; set; }

    public Action<ShopContent>? OnDragStart { get; set; }

    public Action<ShopContent>? OnDragRelease { get; set; }

    public Action<bool>? OnPress { get; set; }

    /// <summary>How many the player owns. Animals count by the room that their pens have for them.</summary>
    public static int HavingAmount(MstShop mstShop) => mstShop.Category == MstShopEnums.Categories.Animal
        ? Game.User.Facilities.GetOrCreateFacilities(mstShop.PurchasableId).Sum(static pen => pen.Capacity)
        : Game.User.AmountOfHavingFacility(mstShop.PurchasableId);

    /// <summary>How many can be put up without buying.</summary>
    public static int StockAmount(MstShop mstShop) => mstShop.Category == MstShopEnums.Categories.Animal ? 0
        : IngameController.Layout?.EditTarget is { } layout ? layout.FindStocks(mstShop.PurchasableId).Count
        : Game.User.StoredFacilities.AmountOfFacility(mstShop.PurchasableId);

    public virtual void Initialize(MstShop mstShop)
    {
        (this.mstShop, mstFacility) = (mstShop, mstShop.MstFacility!);
        itemIcon.Initialize(mstShop);
        itemIcon.OnDrop = OnFieldDrop;
        itemIcon.OnIconDragStart = () => OnDragStart?.Invoke(this);
        itemIcon.OnIconDragRelease = () => OnDragRelease?.Invoke(this);
        itemIcon.OnIconPress = isPressed => OnPress?.Invoke(isPressed);
    }

    /// <summary>Shows what holds now. True when the article is marked as new.</summary>
    public abstract bool UpdateVisual();

    /// <summary>Tells who only taps how the article is taken, or why it can't be. Lessons have their own hands and words for that.</summary>
    public void OnTap()
    {
        if (!TutorialManager.InTutorial)
        {
            var words = WhyClosed() ?? Localization.Get("ShopContent.HowToTake");
            PopupMessageNotifier.Instance.NoticeMessageOnUI(words, itemIcon.Object.Position, AwakeSeType.SeType.Normal);
        }
    }

    /// <summary>Lets go of the picture if the player has it in hand.</summary>
    public void Release() => itemIcon.ForceRelease();

    public virtual void SetPurchaseActive(bool enable) => itemIcon.SetPurchaseActive(enable);

    /// <summary>While the player edits a layout, only decorations are sold.</summary>
    protected bool IsShutForLayout => IngameController.Layout?.EditTarget is not null && !mstShop.IsDecoration && StockAmount(mstShop) == 0;

    /// <summary>From which level on the player may have more; null when there won't be more, or when it isn't told yet.</summary>
    protected string? NoticeOfRelease => mstShop.Configs.Find(static config => config.RequiredLevel > Game.User.Level) is { } next && Game.User.Level >= next.DisplayLevel
        ? string.Format(Localization.Get(HavingAmount(mstShop) > 0 ? "ShopContent.NoticeOfMore" : "ShopContent.NoticeOfReleaseRank"), next.RequiredLevel)
        : null;

    /// <summary>What cards of all sizes show. True when the article is new. Lessons decide themselves what can be bought.</summary>
    protected bool UpdateMarks()
    {
        if (!TutorialManager.InTutorial)
        {
            SetPurchaseActive(WhyClosed() is null);
        }

        var isNew = ShopStorage.ShouldShowNewIcon(mstShop);
        actionIcon.SetActive(mstShop.Playable);
        newIcon.SetActive(isNew);
        return isNew;
    }

    /// <summary>Why the player can't have another one now; null when he can.</summary>
    private string? WhyClosed()
    {
        if (StockAmount(mstShop) > 0)
        {
            return null;
        }

        if (mstShop.IsGift)
        {
            return Localization.Get("ShopContent.NotForSale");
        }

        if (!mstShop.IsAvailable())
        {
            return Localization.Get("Shop.Buy.LimitedTimeOver");
        }

        return !mstShop.CanPurchase(Game.User.Level, HavingAmount(mstShop)) ? NoticeOfRelease ?? Localization.Get("ShopContent.HasAll")
            : IsShutForLayout ? Localization.Get("ShopContent.NotWhileEditing")
            : null;
    }

    private void OnFieldDrop()
    {
        var place = itemIcon.Object.Position;
        var screen = WidgetRoot.Camera!.WorldToScreen(new Vector2(place.X, place.Y));
        OnSelect?.Invoke(mstShop, new Vector3(IngameCamera.Instance.Camera.ScreenToWorld(screen), 0));
    }
}
