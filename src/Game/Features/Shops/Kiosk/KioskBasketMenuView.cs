/*
 * Places a bubble at a basket and reports the owner's two choices through callbacks.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the owner can do with a basket that is on sale.</summary>
public class KioskBasketMenuView : WindowUI
{
    [Authored("It is for friends only.")]
    private SceneObject checkIcon = null!;

    [Authored("Points at the basket.")]
    private SceneObject bubble = null!;

    public Action? onFriendOnly { get; set; }

    public Action? onSaleCancel { get; set; }

    public void Initialize(bool friendOnly, SceneObject target)
    {
        checkIcon.SetActive(friendOnly);
        // The target's world position is turned into this menu's local space, and Z is dropped so
        // that the bubble stays in its plane.
        bubble.LocalPosition = Object.ToLocal(target.Position) with { Z = 0 };
    }

    public void OnFriendOnly()
    {
        checkIcon.SetActive(!checkIcon.IsActiveSelf);
        onFriendOnly?.Invoke();
    }

    public void OnSaleCancel()
    {
        Close();
        onSaleCancel?.Invoke();
    }
}
