using System.Numerics;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The picture of an article. Drawn to the right it leaves the list; drawn up or down it lets the list move.</summary>
public class ShopItemIcon : DragItem
{
    /// <summary>From here on it is on the field.</summary>
    private const float fieldDistance = 30;

    /// <summary>A finger that trembles has no direction yet.</summary>
    private const float trembling = 8;

    [Authored("Shows it.")]
    private Picture itemIcon = null!;

    private SpriteLoader? iconLoader;
    private Vector3 startPos;
    private Vector3 startLocalPos;

    public Action? OnDrop { get; set; }

    public Action? OnIconDragStart { get; set; }

    public Action? OnIconDragRelease { get; set; }

    public Action<bool>? OnIconPress { get; set; }

    public void Initialize(MstShop mstShop) => (iconLoader ??= new SpriteLoader(itemIcon)).Load(mstShop.ImagePath);

    /// <summary>A grey one can't be drawn away.</summary>
    public void SetPurchaseActive(bool enable)
    {
        Enabled = enable;
        Object.GetComponent<TouchBox>()!.Enabled = enable;
        itemIcon.Color = enable ? Color.White : Color.Grey;
    }

    public override bool TakesDrag(Vector2 moved) => moved.X > MathF.Abs(moved.Y) && base.TakesDrag(moved);

    public void ForceRelease() => Stop(null);

    public override void OnPress(bool isPressed)
    {
        base.OnPress(isPressed);
        OnIconPress?.Invoke(isPressed);
    }

    protected override void Lift()
    {
        startLocalPos = Object.LocalPosition;
        base.Lift();
        startPos = Object.LocalPosition;
        OnIconDragStart?.Invoke();
    }

    protected override void Carry(Vector2 delta)
    {
        base.Carry(delta);
        var carried = Object.LocalPosition - startPos;
        var distance = new Vector2(carried.X, carried.Y).Length();

        // It counts from the press on, because who has begun to the right may go on steeply.
        var way = CarryingFinger is { } finger ? finger.Position - finger.StartPosition : default;
        if (distance >= trembling && way.X <= MathF.Abs(way.Y))
        {
            // The player meant to move the list.
            Stop(null);
        }
        else if (distance >= fieldDistance)
        {
            // The point counts, so the field hears of it before the picture goes back.
            OnDrop?.Invoke();
            Stop(null);
        }
    }

    protected override void Drop(SceneObject? surface)
    {
        base.Drop(surface);
        Object.LocalPosition = startLocalPos;
        OnIconDragRelease?.Invoke();
    }
}
