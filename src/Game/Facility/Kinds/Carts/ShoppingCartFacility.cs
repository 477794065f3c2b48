/*
 * Runs the station: it hands the records to the carts, opens the window that shows them, and ties
 * each traveller to a cart. The tie has two ends, the entry in cartDict and the cart's Avatar, and
 * LinkAvatar sets both. A trip ends in OnShoppingReturned, which lets the avatar go but normally
 * keeps the entry until an immediate UnlinkAvatar drops it.
 */
using System.Collections;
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

    [Authored("Calls the player who has never been here.")]
    private SceneObject shinningEffect = null!;

    private ShoppingCartWindow? window;

    public IReadOnlyList<ShoppingCart> Carts => shoppingCart;

    /// <summary>Over the crossing, and out by the road.</summary>
    public Path2D GotoLocalPath => new(LocalOf(FarmRoot.FixedObjects.Junction), LocalOf(FarmRoot.FixedObjects.SchoolRoad));

    public Path2D ReturnLocalPath => new(LocalOf(FarmRoot.FixedObjects.SchoolRoad), LocalOf(FarmRoot.FixedObjects.Junction));

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.GoToShopping;

    public override ComStatus GetDepartureCommand(AvatarControl control) => ComStatus.ReturnShopping;

    /// <summary>
    /// Null for anybody who is not tied to a cart.
    /// </summary>
    public ICart? GetAssignedCart(AvatarModel avatar) => cartDict.GetValueOrDefault(avatar);

    /// <summary>Takes goods out of the first full cart; otherwise shows the carts.</summary>
    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        if (!isHome)
        {
            return;
        }

        // The order matters: a locked station gives only its message, and goods waiting on a cart
        // come before the window.
        if (!Model.IsAvailableRank(IngameController.Instance!.User))
        {
            NoticeFieldMessage(FacilityDecorator.LockedMessage(Model)!);
        }
        else if (shoppingCart.Find(static cart => cart.HasFieldProduct) is { } full)
        {
            // One tap empties one cart, so two full carts take two taps.
            full.Collect();
        }
        else if (!window.IsAlive())
        {
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.ShoppingCartTap, OpenWindow, extraTerm: true);
        }
    }

    public override bool IsCallChangeRankLevel() => true;

    public override void OnChangeRankLevel(int beforeRankLevel, int currentRankLevel)
    {
        // True only when this change crosses the required rank: if that is 5, going from 4 to 6
        // shines, but going from 5 to 6 does not.
        if (beforeRankLevel < MstData!.RequiredRankLevel && MstData.RequiredRankLevel <= currentRankLevel)
        {
            Shine(true);
        }
    }

    /// <summary>Other towns have filled these carts. They come home one after the other.</summary>
    public void CartReturnFromOtherTerritory(int[] numbers) =>
        IngameController.Instance!.ReloadShoppingCart().Done(models => StartRoutine(CartReturn(numbers, models))).AddTo(this);

    public void OnShoppingStart(ShoppingCart cart, AvatarModel avatar) => LinkAvatar(avatar, cart, restore: false);

    /// <summary>Brings back the carts, and who is out with them. A butler takes the place of those who have left the family.</summary>
    public override void RestoreWorking()
    {
        // In another town the list is empty, so no cart gets a record and nobody is linked.
        var models = SceneContext.IsHome ? IngameController.Instance!.ShoppingCarts : [];
        // This must come before the loop, because GetShoppingCart finds a cart by the number in
        // the record it is given here.
        UpdateFieldCart(models);
        foreach (var model in models.Where(static model => model.IsShopping))
        {
            LinkAvatar(AvatarManager.Instance.Collection.FindByID(model.avatarId ?? 0) ?? GetHandoffButler(), GetShoppingCart(model.cartNumber)!, restore: true);
        }
    }

    /// <summary>
    /// Only the counters stop; the entries in cartDict stay as they are.
    /// </summary>
    public override void RestoreResting() => shoppingCart.ForEach(static cart => cart.StopRemainingTimer());

    public AvatarControl? LinkAvatar(AvatarModel avatar, ShoppingCart cart, bool restore)
    {
        // The entry is made before the avatar is linked, so GetAssignedCart already has an answer
        // while that goes on.
        cartDict[avatar] = cart;
        return cart.Avatar = LinkAvatar(avatar, restore);
    }

    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        base.UnlinkAvatar(control, immediate, delaySeconds);
        if (immediate)
        {
            // If he leaves in his own time the entry stays, so that GetAssignedCart still finds
            // his cart on the way.
            cartDict.Remove(control.ModelData);
        }
    }

    /// <summary>Whoever is away stands at the end of the way.</summary>
    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control) => new(Object.ToWorld(GotoLocalPath[^1]), 1);

    /// <summary>The trip is over: he comes back with the cart, or, if <paramref name="direct"/>, goes home without it.</summary>
    public void OnShoppingReturned(ShoppingCart cart, bool direct)
    {
        // Without a living shopper there is nobody to send back, and nothing changes.
        if (cart.Avatar.Alive() is not { } shopper)
        {
            return;
        }

        if (direct)
        {
            // Dropped before he is let go, so that GetAssignedCart gives him no cart on the way.
            cartDict.Remove(shopper.ModelData);
        }

        UnlinkAvatar(shopper, immediate: false);
    }

    public void OnCollect()
    {
        if (collectionSe.Length > 0)
        {
            SoundManager.Instance.PlaySound(collectionSe);
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Shine(IsNotice());
    }

    /// <summary>
    /// All three must hold: the player is at home, has the rank, and has a tutorial for this tap
    /// that is not yet completed. If no such tutorial is found, there is no notice.
    /// </summary>
    private bool IsNotice() => SceneContext.IsHome && Model.IsAvailableRank(IngameController.Instance!.User)
        && TutorialManager.Instance.FindSupplementalTutorial(SupplementalTutorialModel.Categories.ShoppingCartTap) is { IsIncompleted: true };

    private void Shine(bool shine) => shinningEffect.SetActive(shine);

    private void OpenWindow()
    {
        Shine(false);
        window = UIManager.Instance.PresentUI<ShoppingCartWindow>();
        window.Initialize(shoppingCart);
    }

    /// <summary>
    /// Carts without a record are passed over, because the number is read from the record.
    /// </summary>
    private ShoppingCart? GetShoppingCart(int number) => shoppingCart.Find(cart => cart.IsInitialized && cart.Model.cartNumber == number);

    private void UpdateFieldCart(List<ShoppingCartModel> models)
    {
        // Carts and records are paired by position, and the shorter list ends it: with three carts
        // and two records the third cart is left alone.
        foreach (var (cart, model) in shoppingCart.Zip(models))
        {
            cart.Initialize(this, model);
        }
    }

    private IEnumerator CartReturn(int[] numbers, List<ShoppingCartModel> models)
    {
        // The other carts keep their records, so the town must know those, too.
        for (var i = 0; i < models.Count; i++)
        {
            if (!numbers.Contains(models[i].cartNumber) && GetShoppingCart(models[i].cartNumber) is { } untouched)
            {
                // The list takes over the very record the cart holds, so a fresh copy from the
                // server does not stand beside it.
                models[i] = untouched.Model;
            }
        }

        foreach (var number in numbers)
        {
            // A number without a cart or without a record is skipped, and costs no waiting.
            if (GetShoppingCart(number) is { } cart && models.Find(model => model.cartNumber == number) is { } filled)
            {
                cart.BoughtFromUser(filled);
                // The second cart starts a second after the first, the third two seconds after it.
                yield return new WaitForSeconds(1);
            }
        }
    }

    private Vector2 LocalOf(Vector3 place)
    {
        // The path is flat, so the depth is dropped.
        var local = Object.ToLocal(place);
        return new Vector2(local.X, local.Y);
    }
}
