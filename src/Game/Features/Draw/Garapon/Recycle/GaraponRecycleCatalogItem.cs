using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>A stored decoration with how many of it are not on the truck yet.</summary>
public class GaraponRecycleCatalogItem : Component
{
    [Authored]
    private Label numLabel = null!;

    [Authored("What one is worth.")]
    private Label pointLabel = null!;

    [Authored]
    private DraggableItemIcon icon = null!;

    [Authored("People can play with it.")]
    private SceneObject actionIcon = null!;

    [Authored]
    private SceneObject newIcon = null!;

    private MstShop? mstShop;

    public DraggableItemIcon DraggableIcon => icon;

    /// <param name="mstShop">Null: what it shows already.</param>
    /// <param name="selectedShopIds">What lies in the slots.</param>
    public void Initialize(MstShop? mstShop, int[] selectedShopIds)
    {
        if ((this.mstShop = mstShop ?? this.mstShop) is not { IsDecoration: true } shop)
        {
            return;
        }

        var remaining = Game.User.StoredFacilities.AmountOfFacility(shop.PurchasableId) - selectedShopIds.Count(id => id == shop.Id);
        var point = shop.RecyclePoint;
        icon.Initialize(shop);
        icon.SetDraggableActive(remaining > 0 && point > 0);
        numLabel.Text = $"{remaining}";
        pointLabel.Text = string.Format(Localization.Get("GaraponRecycle.Point"), point);
        actionIcon.SetActive(shop.Playable);
        newIcon.SetActive(ShopStorage.ShouldShowNewIcon(shop));
        Describe(shop);
    }

    protected virtual void Describe(MstShop shop)
    {
    }
}

/// <summary>A decoration in a row, with its name and description.</summary>
public class GaraponRecycleDetailItem : GaraponRecycleCatalogItem
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label detailLabel = null!;

    protected override void Describe(MstShop shop) => (titleLabel.Text, detailLabel.Text) = (shop.Name, shop.Description);
}
