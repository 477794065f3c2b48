using Marrowby.Engine;

namespace Marrowby;

/// <summary>Something that the player could sell.</summary>
public class KioskInventoryItem : Component, IPressHandler, IDragHandler
{
    [Authored]
    private KioskGoodsIcon goodsIcon = null!;

    [Authored("Shown while it is chosen.")]
    private SceneObject selectItem = null!;

    private bool longPressing;

    public KioskGoods Goods { get; private set; } = null!;

    public Action<KioskInventoryItem>? OnTap { get; set; }

    /// <summary>A finger has come to rest on it, or has left it again.</summary>
    public Action<KioskInventoryItem, bool>? OnLongPress { get; set; }

    public void Initialize(KioskGoods goods)
    {
        Goods = goods;
        goodsIcon.Show(goods, goods.Held);

        // Only clothes have more to tell to a finger that rests.
        Object.GetComponent<UILongPress>()!.Enabled = goods.Costume is not null;
    }

    public void SetActiveSelectCursor(bool isActive) => selectItem.SetActive(isActive);

    public void KioskSelectItem() => OnTap?.Invoke(this);

    public void LongPressEvent(float pressedTime) => Rest(true);

    public void OnPress(bool isPressed) => Rest(false);

    public void OnDrag(System.Numerics.Vector2 delta)
    {
        Object.GetComponent<UILongPress>()!.StopPress();
        Rest(false);
    }

    private void Rest(bool rests)
    {
        if (rests != longPressing)
        {
            longPressing = rests;
            OnLongPress?.Invoke(this, rests);
        }
    }
}
