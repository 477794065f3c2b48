using System.Collections;
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The station of the shopping carts. An avatar takes a cart to other towns and brings back the goods that the player has chosen.</summary>
public class ShoppingCartFacility : FacilityBase, ICartStation
{
    private const string shoppingAnimation = "Shopping";

    /// <summary>By the ids of those who are out with them. A butler who takes over from an avatar keeps that avatar's id.</summary>
    private readonly Dictionary<int, ShoppingCart> cartDict = [];

    [Authored("The carts.")]
    private List<ShoppingCart> shoppingCart = [];

    [Authored("Heard when goods are taken; empty: nothing."), Names(NamesAttribute.Sound)]
    private string collectionSe = "se_common_item_get";

    [Authored("Calls the player who has never been here.")]
    private SceneObject shinningEffect = null!;

    private ShoppingCartWindow? window;

    public IReadOnlyList<ShoppingCart> Carts => shoppingCart;

    /// <summary>Over the roads and out of the town, whatever the player has built there.</summary>
    public Path2D GotoLocalPath
    {
        get
        {
            var (start, end) = (GetEntranceTile(null), FarmRoot.FixedObjects.FarmEntranceUV);
            var way = TerritoryPath.SearchPath(start, end);
            return way.Count > 0
                ? new Path2D(way.Select(point => LocalOf(new Vector3(point, 0))), false)
                : new Path2D(LocalOf(FarmRoot.Territory.Tiles.TileCenter(start)), LocalOf(FarmRoot.FixedObjects.FarmEntrance));
        }
    }

    public Path2D ReturnLocalPath
    {
        get
        {
            var path = GotoLocalPath;
            path.Reverse();
            return path;
        }
    }

    public override ComStatus GetArrivalCommand(AvatarControl control) => ComStatus.GoToShopping;

    public override ComStatus GetDepartureCommand(AvatarControl control) => ComStatus.ReturnShopping;

    public ICart? GetAssignedCart(AvatarModel avatar) => avatar.id is { } id ? cartDict.GetValueOrDefault(id) : null;

    public override void SetFront()
    {
        base.SetFront();
        shoppingCart.ForEach(static cart => cart.TurnGoods(isFront: true));
    }

    public override void SetBack()
    {
        base.SetBack();
        shoppingCart.ForEach(static cart => cart.TurnGoods(isFront: false));
    }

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
            TutorialManager.Instance.Insert(SupplementalTutorialModel.Categories.ShoppingCartTap, OpenWindow, extraTerm: true);
        }
    }

    public override bool IsCallChangeRankLevel() => true;

    public override void OnChangeRankLevel(int beforeRankLevel, int currentRankLevel)
    {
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
        var models = SceneContext.IsHome ? IngameController.Instance!.ShoppingCarts : [];
        UpdateFieldCart(models);
        foreach (var model in models.Where(static model => model.IsShopping))
        {
            LinkAvatar(AvatarManager.Instance.Collection.FindByID(model.avatarId ?? 0) ?? GetHandoffButler(), GetShoppingCart(model.cartNumber)!, restore: true);
        }
    }

    public override void RestoreResting() => shoppingCart.ForEach(static cart => cart.StopRemainingTimer());

    public AvatarControl? LinkAvatar(AvatarModel avatar, ShoppingCart cart, bool restore)
    {
        cartDict[avatar.id!.Value] = cart;
        return cart.Avatar = LinkAvatar(avatar, restore, restore ? shoppingAnimation : null);
    }

    /// <summary>Ends a trip. Only a shopper who has to vanish at once is sent home here; all others are on the way already.</summary>
    public override void UnlinkAvatar(AvatarControl control, bool immediate, float delaySeconds = 0)
    {
        if (!AvatarControls.Contains(control))
        {
            return;
        }

        cartDict.Remove(control.Id!.Value);
        if (immediate)
        {
            LeaveAvatar(control, immediate: true, delaySeconds);
        }

        control.Unassign();
        control.ModelData.Unassign();
        control.TileObject = null;
        control.SetArrivedTarget(null);
        control.CleaningTransform();
        control.ResetAnimator();
        AvatarControls.Remove(control);
    }

    /// <summary>A shopper who is away stands at the end of the path.</summary>
    public override RestoreAvatarParameter GetRestoreAvatarParameter(AvatarControl control) => new(new Vector2(FarmRoot.FixedObjects.FarmEntrance.X, FarmRoot.FixedObjects.FarmEntrance.Y), 1);

    /// <summary>The shopping is done: the shopper comes back with a full cart, or, if <paramref name="direct"/>, goes home without it.</summary>
    public void OnShoppingReturned(ShoppingCart cart, bool direct)
    {
        if (cart.Avatar.Alive() is not { } shopper)
        {
            return;
        }

        LeaveAvatar(shopper, immediate: false, 0);
        if (direct)
        {
            UnlinkAvatar(shopper, immediate: false);
        }
        else
        {
            shopper.OverrideAnimation("ShoppingComplete");
            shopper.SetArrivedTarget(control => UnlinkAvatar(control, immediate: false));
        }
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

    private bool IsNotice() => SceneContext.IsHome && Model.IsAvailableRank(IngameController.Instance!.User)
        && TutorialManager.Instance.FindSupplementalTutorial(SupplementalTutorialModel.Categories.ShoppingCartTap) is { IsIncompleted: true };

    private void Shine(bool shine) => shinningEffect.SetActive(shine);

    private void OpenWindow()
    {
        Shine(false);
        window = UIManager.Instance.PresentUI<ShoppingCartWindow>();
        window.Initialize(shoppingCart);
    }

    private ShoppingCart? GetShoppingCart(int number) => shoppingCart.Find(cart => cart.IsInitialized && cart.Model.cartNumber == number);

    private void UpdateFieldCart(List<ShoppingCartModel> models)
    {
        foreach (var (cart, model) in shoppingCart.Zip(models))
        {
            cart.Initialize(this, model);
        }
    }

    private IEnumerator CartReturn(int[] numbers, List<ShoppingCartModel> loaded)
    {
        var filled = loaded.FindAll(model => numbers.Contains(model.cartNumber));
        shoppingCart.ForEach(ShareRecord);
        foreach (var model in filled)
        {
            if (GetShoppingCart(model.cartNumber) is { } cart)
            {
                cart.BoughtFromUser(model);
                ShareRecord(cart);
                yield return new WaitForSeconds(1);
            }
        }
    }

    /// <summary>The town's list must hold the very record that the cart keeps, or it would bring back goods that were taken out.</summary>
    private static void ShareRecord(ShoppingCart cart)
    {
        var records = IngameController.Instance!.ShoppingCarts;
        if (cart.IsInitialized && records.FindIndex(model => model.cartNumber == cart.Model.cartNumber) is >= 0 and var place)
        {
            records[place] = cart.Model;
        }
    }

    private Vector2 LocalOf(Vector3 place)
    {
        var local = Object.ToLocal(place);
        return new Vector2(local.X, local.Y);
    }
}
