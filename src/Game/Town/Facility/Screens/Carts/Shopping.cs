/*
 * Shows the trip of one cart, with a countdown that is made when first needed and reused
 * afterwards. Initialize only stores the cart, so it has to come before UpdateView, which may then
 * run as often as the cart changes. Crystals used on the countdown lead to the cart's ChopTime,
 * and both of its callbacks end in OnShoppingComplete, so that the owner can redraw.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A trip: the shopper, the goods, and how long it still takes.</summary>
public class Shopping : Component
{
    [Authored]
    private Picture itemIcon = null!;

    [Authored]
    private Label itemAmountLabel = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored("Where the time shows.")]
    private SceneObject remainingTimePosition = null!;

    private ShoppingCart cart = null!;
    private RemainingTime? remainingTime;

    /// <summary>The player has called the shopper home.</summary>
    public Action? OnShoppingComplete { get; set; }

    public void Initialize(ShoppingCart cart) => this.cart = cart;

    public void UpdateView()
    {
        itemAmountLabel.Text = $"{cart.Model.amount}";
        new SpriteLoader(itemIcon, SpriteLoader.LoadingType.None).Load(cart.Model.ProductIconPath);
        // Loads the avatar only if it isn't the one already shown, so that repeated updates don't
        // load it again.
        if (cart.Avatar.Alive()?.ModelData is { } shopper && shopper != avatarView.Avatar)
        {
            avatarView.AnimationRequest = AnimationRequest.Avatar.Walk("Shopping");
            avatarView.Load(shopper);
        }

        SetupTimer();
    }

    private void SetupTimer()
    {
        if (cart.Counter is not { } counter)
        {
            return;
        }

        if (remainingTime is null)
        {
            remainingTime = UIManager.Instance.GenerateUI<RemainingTime>("CartRemainingTime");
            Util.Reparent(remainingTimePosition, remainingTime.Object);
            remainingTime.OnCrystalUsed = OnCrystalUsed;
            remainingTime.Open(false);
            // One above the surrounding UI, so that the countdown lies in front of it; this needs
            // a BaseUI among the parents.
            remainingTime.BaseDepth = Object.GetComponentInParent<BaseUI>()!.BaseDepth + 1;
        }

        // Runs for a reused countdown too, because the counter may belong to a later trip.
        remainingTime.Initialize(counter);
    }

    private void OnCrystalUsed(int price, Action<int, Vector3> apply) => cart.ChopTime(
        () =>
        {
            apply(price, Vector3.Zero);
            OnShoppingComplete?.Invoke();
        },
        message =>
        {
            // This way skips apply, shows the message and closes the diamond window.
            ConfirmWindow.GenerateOK(message);
            remainingTime.Alive()?.CloseDiamondWindow();
            OnShoppingComplete?.Invoke();
        });
}
