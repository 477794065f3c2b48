using System.Numerics;

namespace Marrowby;

public partial class AvatarControl
{
    private const string shoppingSet = "Shopping";

    /// <summary>Goes to the cart, and out of the town with it. The avatar stays away until the shopping is done.</summary>
    private sealed class ComStateGotoShopping(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        private const string cartSe = "se_etc_shopping_cart";

        private ICart? cart;
        private bool cartArrived;

        public override void Reset()
        {
            var station = Com.targetTileObject as ICartStation;
            cart = station?.GetAssignedCart(avatar.ModelData);
            if (cart is null || IsRestore())
            {
                cart?.OnAvatarArrived();
                OnEndPoint();
                return;
            }

            cartArrived = false;
            var path = new Path2D([cart.LocalPosition], false);
            path.AddRange(station!.GotoLocalPath ?? []);
            Begin(path, Com.targetTileObject!.Object);
        }

        public override void ComUpdate()
        {
            if (!cartArrived && IsArrived)
            {
                cartArrived = true;
                cart!.OnAvatarArrived();
                avatar.OverrideAnimation(shoppingSet);
                SoundManager.Instance.PlaySound(cartSe);
                avatar.OnArrivedTarget();
            }

            base.ComUpdate();
        }

        /// <summary>One without a cart just stands there.</summary>
        protected override void OnEndPoint()
        {
            avatar.SetComStatus(ComStatus.Invalid);
            if (cart is not null)
            {
                avatar.SetActionStatus(ActionStatus.Invisible);
            }
        }

        /// <summary>The avatar was put to where the way ends, because the town was loaded or the station carried elsewhere.</summary>
        private bool IsRestore() => Vector2.Distance(Com.targetTileObject!.GetRestoreAvatarParameter(avatar).Position, avatar.Position) < onPoint;
    }

    /// <summary>Brings the cart back, and goes home.</summary>
    private sealed class ComStateReturnShopping(AvatarControl avatar) : ComStateSchoolBase(avatar)
    {
        private ICart? cart;

        public override void Reset()
        {
            cart = (Com.fromTileObject as ICartStation)?.GetAssignedCart(avatar.ModelData);
            if (cart is not null && ((ICartStation)Com.fromTileObject!).ReturnLocalPath is { } back)
            {
                if (JoinPath(new Path2D(back) { cart.LocalPosition, avatar.EntranceOf(Com.fromTileObject) }, Com.fromTileObject.Object))
                {
                    return;
                }
            }

            // The avatar has lost its way, but not the goods.
            cart?.OnAvatarReturned();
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
