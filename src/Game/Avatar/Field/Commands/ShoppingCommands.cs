/*
 * Walks an avatar to his assigned cart and along the way out, and later back to the cart and home.
 * Both states build a path in the station's local coordinates and know the cart by its place in
 * it: first on the way out, last but one on the way back. There they notify the cart, drop the
 * reference and change the animation set.
 */
using System.Numerics;
using Quorrel;

namespace Marrowby;

public partial class AvatarControl
{
    private const string shoppingSet = "Shopping";

    /// <summary>Goes to his cart, and off with it. He stays at the end of the way until the shopping is done.</summary>
    private sealed class ComStateGotoShopping(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        private const string cartSe = "se_etc_shopping_cart";

        /// <summary>Whoever is so near to where the trip ends was put there.</summary>
        private const float samePlace = 0.01f;

        private ICart? cart;

        public override void Reset()
        {
            cart = (Com.targetTileObject as ICartStation)?.GetAssignedCart(avatar.ModelData);
            if (cart is null)
            {
                avatar.SetComStatus(ComStatus.Invalid);
                return;
            }

            // The cart has to stay the first point, since ComUpdate takes index 0 for it. Without
            // a way out, the path is the cart alone.
            var path = new Path2D([cart.LocalPosition], false);
            path.AddRange(((ICartStation)Com.targetTileObject!).GotoLocalPath ?? []);
            // An avatar who already stands at the end of the way isn't sent to the cart again.
            if (IsRestore(Com.targetTileObject.Object.ToWorld(path[^1])))
            {
                avatar.SetComStatus(ComStatus.Invalid);
                return;
            }

            Begin(path, Com.targetTileObject.Object);
        }

        public override void ComUpdate()
        {
            var isAtCart = cart is not null && IsArrived && pathTracer.CurrentIndex == 0;
            if (isAtCart)
            {
                cart!.OnAvatarArrived();
                // Cleared so that later updates at this point don't announce the arrival again.
                cart = null;
                avatar.OverrideAnimation(shoppingSet);
                SoundManager.Instance.PlaySound(cartSe);
                avatar.OnArrivedTarget();
            }

            base.ComUpdate();
        }

        protected override void OnEndPoint() => avatar.SetComStatus(ComStatus.Invalid);

        private bool IsRestore(Vector2 endOfWay) => Vector2.Distance(endOfWay, avatar.Position) < samePlace;
    }

    /// <summary>Brings the cart back, and goes home.</summary>
    private sealed class ComStateReturnShopping(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        private ICart? cart;

        public override void Reset()
        {
            cart = null;
            if (Com.fromTileObject is ICartStation { ReturnLocalPath: { } back } station)
            {
                cart = station.GetAssignedCart(avatar.ModelData);
                // A way of 3 points becomes 5, with the cart at index 3. BeginNearby may drop
                // points at the front, so ComUpdate counts from the end.
                var path = new Path2D(back) { cart?.LocalPosition ?? default, avatar.EntranceOf(Com.fromTileObject) };
                if (BeginNearby(path, Com.fromTileObject.Object))
                {
                    return;
                }
            }

            // Reached when there is no way back or he is too far from it; the trip then ends at
            // once, as if walked.
            OnEndPoint();
        }

        public override void ComUpdate()
        {
            // The last way leads from the cart to the road.
            if (IsArrived && pathTracer.CurrentIndex == pathTracer.PathCount - 2)
            {
                cart?.OnAvatarReturned();
                cart = null;
                avatar.ResetAnimator();
            }

            base.ComUpdate();
        }

        protected override void OnEndPoint()
        {
            avatar.OnArrivedTarget();
            avatar.ReturnToStartPoint(null, immediate: false, 0);
        }
    }
}
