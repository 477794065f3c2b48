using System.Numerics;
using Marrowby.Engine;
using Quorrel;

namespace Marrowby;

/// <summary>The station of the shopping carts. Somebody takes a cart, goes to other towns, and brings what the player has asked for.</summary>
public class ShoppingCartFacility : FacilityBase, ICartStation
{
    private readonly Dictionary<AvatarModel, ShoppingCart> cartDict = [];

    [Authored("The carts.")]
    private List<ShoppingCart> shoppingCart = [];

    [Authored("Heard when goods are taken; empty: nothing."), Names(NamesAttribute.Sound)]
    private string collectionSe = "se_common_item_get";

    private ShoppingCartWindow? window;

    public IReadOnlyList<ShoppingCart> Carts => shoppingCart;

    /// <summary>Over the crossing, and out by the road.</summary>
    public Path2D GotoLocalPath => new(LocalOf(FarmRoot.FixedObjects.Junction), LocalOf(FarmRoot.FixedObjects.SchoolRoad));

    public Path2D ReturnLocalPath => new(LocalOf(FarmRoot.FixedObjects.SchoolRoad), LocalOf(FarmRoot.FixedObjects.Junction));

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.GoToShopping;

    public override ComStatus GetDepartureCommand(AvatarControl control) => ComStatus.ReturnShopping;

    public ICart? GetAssignedCart(AvatarModel avatar) => cartDict.GetValueOrDefault(avatar);

    /// <summary>Takes goods out of the first full cart; otherwise shows the carts.</summary>
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        if (!Model.IsAvailableRank(IngameController.Instance!.User))
        {
            NoticeFieldMessage(FacilityDecorator.LockedMessage(Model)!);
        }
        else if (shoppingCart.Find(static cart => cart.HasFieldProduct) is { } full)
        {
            full.Collect();
        }
        else if (!window.IsAlive())
        {
            TutorialManager.Instance.Insert(
                SupplementalTutorialModel.Categories.ShoppingCartTap, () => window = UIManager.Instance.PresentUI<ShoppingCartWindow>(view => view.Initialize(this)), extraTerm: true);
        }
    }

    /// <summary>Brings back the carts, and who is out with them. A butler takes the place of those who have left the family.</summary>
    public override void RestoreWorking()
    {
        var models = SceneContext.IsHome ? IngameController.Instance!.ShoppingCarts : [];
        for (var i = 0; i < shoppingCart.Count && i < models.Count; i++)
        {
            shoppingCart[i].Initialize(this, models[i]);
            if (models[i].IsShopping)
            {
                LinkAvatar(AvatarManager.Instance.Collection.FindByID(models[i].avatarId ?? 0) ?? GetHandoffButler(), shoppingCart[i], restore: true);
            }
        }
    }

    public override void RestoreResting() => shoppingCart.ForEach(static cart => cart.StopRemainingTimer());

    public AvatarControl? LinkAvatar(AvatarModel avatar, ShoppingCart cart, bool restore)
    {
        cartDict[avatar] = cart;
        return LinkAvatar(avatar, restore);
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        base.UnlinkAvatar(control, immediate, delaySeconds);
        if (immediate)
        {
            cartDict.Remove(control.ModelData);
        }
    }

    /// <summary>Whoever is away stands at the end of the way.</summary>
    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control) => new(Object.ToWorld(GotoLocalPath[^1]), 1);

    /// <summary>The trip is over: he comes back with the cart, and goes home.</summary>
    public void OnShoppingReturned(ShoppingCart cart)
    {
        if (AvatarControls.Find(control => GetAssignedCart(control.ModelData) == cart) is { } shopper)
        {
            UnlinkAvatar(shopper, immediate: false);
        }
        else
        {
            cart.OnAvatarReturned();
        }
    }

    public void OnCollect()
    {
        if (collectionSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(collectionSe);
        }
    }

    private Vector2 LocalOf(Vector3 place)
    {
        var local = Object.ToLocal(place);
        return new Vector2(local.X, local.Y);
    }
}
