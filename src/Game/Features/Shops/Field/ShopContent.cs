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

    /// <summary>Lets go of the picture if the player has it in hand.</summary>
    public void Release() => itemIcon.ForceRelease();

    public virtual void SetPurchaseActive(bool enable) => itemIcon.SetPurchaseActive(enable);

    /// <summary>While the player edits a layout, only decorations are sold.</summary>
    protected bool IsShutForLayout => IngameController.Layout?.EditTarget is not null && !mstShop.IsDecoration && StockAmount(mstShop) == 0;

    /// <summary>What cards of all sizes show. True when the article is new. Lessons decide themselves what can be bought.</summary>
    protected bool UpdateMarks()
    {
        if (!TutorialManager.InTutorial)
        {
            SetPurchaseActive(CanBuy());
        }

        var isNew = ShopStorage.ShouldShowNewIcon(mstShop);
        actionIcon.SetActive(mstShop.Playable);
        newIcon.SetActive(isNew);
        return isNew;
    }

    /// <summary>Whether the player may have another one.</summary>
    private bool CanBuy()
    {
        if (IsShutForLayout)
        {
            return false;
        }

        return StockAmount(mstShop) > 0 || (!mstShop.IsGift && mstShop.IsAvailable() && mstShop.CanPurchase(Game.User.Level, HavingAmount(mstShop)));
    }

    private void OnFieldDrop()
    {
        var place = itemIcon.Object.Position;
        var screen = WidgetRoot.Camera!.WorldToScreen(new Vector2(place.X, place.Y));
        OnSelect?.Invoke(mstShop, new Vector3(IngameCamera.Instance.Camera.ScreenToWorld(screen), 0));
    }
}
