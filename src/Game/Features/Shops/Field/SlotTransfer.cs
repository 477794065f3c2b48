/*
 * Moves an animal slot with the fingers and settles the purchase where it is let go. Initialize
 * suspends the talk controllers and sets the camera to carrying; OnUpdate then moves the slot
 * until no finger is down, and gives the facility under it to DropToField. That buys, cancels or
 * explains, then destroys this object and gives the camera back. Initialize must come before the
 * first update, which already reads the slot.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>An animal in the player's hand, from the shop to its pen.</summary>
public class SlotTransfer : Component
{
    private StockSlot slot = null!;
    private Shop shop = null!;
    private MstShop mstShop = null!;

    public void Initialize(StockSlot slot, Shop shop, MstShop mstShop, Vector3 dropPosition)
    {
        (this.slot, this.shop, this.mstShop) = (slot, shop, mstShop);
        slot.DropStart();

        // A balloon would cover the pens.
        AvatarManager.Court?.SuspendTalkControllers();
        IngameCamera.Instance.ToNormalCamera(TransferUI.CarryMode, clearDrag: true);
        UpdatePosition(new Vector2(dropPosition.X, dropPosition.Y));
    }

    /// <summary>
    /// Keeps the slot's Z, so carrying never changes its depth.
    /// </summary>
    public void UpdatePosition(Vector2 position) => slot.Object.Position = new Vector3(position, slot.Object.Position.Z);

    /// <summary>Into a pen of its kind that has room for it. Anywhere else it isn't bought.</summary>
    public void DropToField(FacilityBase? facility)
    {
        // A tile without a facility gives null, which fails the pattern and counts as outside too.
        if (facility is not StockFarmFacility pen || pen.MstData?.Id != mstShop.PurchasableId)
        {
            DropToOutside();
        }
        else if (pen.IsAnimalSlotMax)
        {
            Notice(string.Format(Localization.Get("SlotTransfer.Notice.AnimalSlotMax"), pen.MstData.Name));
            shop.BuyCancel();
        }
        else if (pen.CanAddAnimalSlot(AvatarManager.Instance.MaxFamilyWorkload))
        {
            // Bound to the shop, because this object is destroyed below without waiting for the
            // answer.
            shop.BuyAnimal(pen).AddTo(shop).Done(_ =>
            {
                shop.OnPurchaseCompleted();
                TutorialManager.Instance.CompleteOneStep();
            });
        }
        else
        {
            // Here the purchase is cancelled by the popup's callback, not at once as in the two
            // cases above.
            ButlerMessagePopup.Generate(
                Localization.Get("ButlerMessagePopup.CannotBuyFarmSlot"), () => shop.BuyCancel(), Localization.Get("ButlerMessagePopup.CannotBuyFarmSlot.Supplement"));
        }

        // Reached from each case above, while a purchase or popup may still be open.
        Object.Destroy();
        IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
        if (UIManager.Instance.UICount == 0)
        {
            AvatarManager.Court?.ResumeTalkControllers();
        }
    }

    /// <summary>Follows the middle of all fingers, and is let go with the last one.</summary>
    protected override void OnUpdate()
    {
        // Fingers at (100, 200) and (300, 200) carry the slot to (200, 200) on the screen, which
        // is then turned into a point of the field.
        var (sum, count) = (Vector2.Zero, 0);
        for (var i = 0; i < FingerTable.Count; i++)
        {
            if (FingerTable.Get(i) is { IsDown: true } finger)
            {
                sum += finger.Position;
                count++;
            }
        }

        // Also keeps the division below from meeting a count of zero.
        if (count > 0)
        {
            UpdatePosition(IngameCamera.Instance.Camera.ScreenToWorld(sum / count));
            return;
        }

        // With no finger left to ask, the slot's last position decides the tile.
        var tile = FarmRoot.Territory.Tiles.WorldToUV(slot.Object.Position);
        DropToField(FarmRoot.Territory.GetAttribute(tile)?.Facility as FacilityBase);
    }

    private void DropToOutside()
    {
        Notice(Localization.Get("SlotTransfer.Notice.DropToOutside"));
        shop.BuyCancel();
    }

    private void Notice(string message) => PopupMessageNotifier.Instance.NoticeMessage(message, slot.Object.Position, AwakeSeType.SeType.Normal);
}
