/*
 * Fetches the butler's gifts from the server while his message is already on screen, and hands
 * them out after the window has closed. Initialize sends the request; its answer goes to Show, or
 * to Refuse on a conflict. Until one of them has set giftCropItemModels, Close does nothing.
 * Closing locks the interface, and HomingGiftItems, run when the window has disappeared, unlocks
 * it, launches the icons and books the gifts.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The butler brings gifts. They fly into the barn when the window has gone.</summary>
public class ButlerGiftMessagePopup : ButlerMessagePopup
{
    private const float betweenIcons = 0.2f;

    [Authored("The gifts.")]
    private Container grid = null!;

    [Authored("One of them.")]
    private Prefab inventoryItem = null!;

    // Null until the server has answered.
    private ItemModel[]? giftCropItemModels;

    public static ButlerGiftMessagePopup Generate(string message)
    {
        var popup = UIManager.Instance.PresentUI<ButlerGiftMessagePopup>();
        popup.Initialize(message);
        return popup;
    }

    public void Initialize(string message)
    {
        Initialize(message, null, AnimationRequest.Idle());
        Api.UserApi.ButlerAid().WithLock().Done(Show).Conflict(Refuse).AddTo(this);
    }

    /// <summary>Ignored until it is known what the gifts are.</summary>
    public override void Close(bool animation)
    {
        // Besides waiting for the answer, this drops a close during an animation, so the lock
        // below isn't taken a second time for one window.
        if (giftCropItemModels is null || IsAnimating)
        {
            return;
        }

        // The lock lasts until HomingGiftItems releases it; if that callback were replaced, the
        // interface would stay locked and the gifts would not be booked.
        UIManager.Instance.Lock(UIManager.LockType.Transparent, true);
        // Set before the base class starts closing, so it is in place when the window disappears.
        OnDisappeared = HomingGiftItems;
        base.Close(animation);
    }

    /// <summary>Hands the gifts out.</summary>
    public void HomingGiftItems()
    {
        UIManager.Instance.Unlock();
        // The flying icons are mere show. Without a launcher the gifts are booked all the same.
        if (IconLauncher.Exist)
        {
            IconLauncher.Instance.CreateHomingProductIcons(
                [.. giftCropItemModels!.Where(gift => gift.Mst is not null).Select(gift => new IconLauncher.HomingProductIconInfo(default, gift.Mst!, gift.amount))],
                betweenIcons);
        }

        // Gifts without an Mst got no icon above but are booked here too.
        foreach (var gift in giftCropItemModels!)
        {
            Game.User.Items.ObtainItem(gift.mstItemId, gift.amount);
        }
    }

    private void Show(ItemModel[] gifts)
    {
        giftCropItemModels = gifts;
        foreach (var gift in gifts)
        {
            var cell = inventoryItem.InstantiateTo<InventoryItem>(grid.Object);
            cell.Initialize(gift);
            // Comes after Initialize, which has just written the amount into the same label.
            cell.SetAmountLabelText("+1");
        }

        grid.Reposition();
    }

    private void Refuse(string message) => ConfirmWindow.GenerateOK(message).Then(this, () =>
    {
        // An empty list, unlike null, lets Close through; the usual way out then runs with nothing
        // to hand out.
        giftCropItemModels = [];
        Close();
    });
}
