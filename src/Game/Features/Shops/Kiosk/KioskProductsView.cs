/*
 * Loads the products of one stall and builds a basket for each number below its capacity, empty
 * ones included. Initialize starts the request, Fill turns the answer into baskets, and a conflict
 * reported by a basket starts all of it again. The player's own stall ends with an extra basket
 * for as long as it can be expanded. When the view is disabled, the state of the baskets decides
 * whether the sign over the stall in town is shown.
 */
using System.Collections;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The baskets of one stall, as the server has them.</summary>
public class KioskProductsView : Component
{
    private static readonly WaitForSeconds beforeNewBasket = new(0.5f);

    [Authored]
    private Prefab basketPrefab = null!;

    [Authored("Holds the baskets.")]
    private Grid grid = null!;

    [Authored]
    private ScrollView scrollview = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loadingIcon = null!;

    /// <summary>
    /// Numbered baskets only, each at the index of its number; the extra one is kept apart in
    /// expansionBasket.
    /// </summary>
    private readonly List<KioskBasket> baskets = [];
    /// <summary>
    /// Null for a bookmark's stall, which then has neither an extra basket nor a sign to update.
    /// </summary>
    private FacilityModel? kioskFacility;
    private int userId;
    private KioskBasket? expansionBasket;
    private IDisposable? request;

    /// <summary>The stall of a bookmark has arrived; gets the head of its family, if there is one.</summary>
    public Action<AvatarModel?>? OnOwnerKnown { get; set; }

    public IReadOnlyList<KioskBasket> Baskets => baskets;

    /// <summary>
    /// Being at home is not enough, as bookmarks' stalls are looked at from there too.
    /// </summary>
    private bool IsOwn => SceneContext.IsHome && userId == Game.User.Id;

    /// <summary>Shows the stall of the town in which the player is or, without a facility, that of a bookmark.</summary>
    public void Initialize(FacilityModel? kioskFacility, int userId)
    {
        (this.kioskFacility, this.userId) = (kioskFacility, userId);
        GenerateBaskets();
    }

    protected override void OnDisabled() => CheckEffectDraw();

    private void GenerateBaskets()
    {
        // A new load may start before the last has ended, as when sliding on quickly; without this
        // the old answer would add its baskets to the new ones.
        request?.Dispose();
        baskets.Clear();
        Util.DeleteAllChildren(grid.Object);
        Util.DeleteAllChildren(loadingIcon);
        LoadingIcon.InstantiateTo(loadingIcon);
        // For the town's stall, capacity and friendship are known here; for a bookmark's they come
        // with the answer, as does the owner's head.
        request = kioskFacility is not null
            ? KioskProductModel.Index(userId).WithLock().AddTo(this)
                .Done(products => Fill(products, kioskFacility.Capacity, IngameController.Instance!.User is NeighborUserModel { IsFriend: true }))
            : NeighberKioskProductModel.NeigherKioskProducts(userId).AddTo(this).Done(stall =>
            {
                Fill(stall.KioskProducts, stall.Capacity, stall.IsFriend);
                OnOwnerKnown?.Invoke(stall.ownerAvatar);
            });
    }

    private void Fill(List<KioskProductModel> products, int basketAmount, bool isFriend)
    {
        Util.DeleteAllChildren(loadingIcon);
        for (var number = 0; number < basketAmount; number++)
        {
            // With a capacity of 3 and products for 0 and 2, nothing is found for 1, and an empty
            // basket fills the gap.
            GenerateBasketObject(products.Find(product => product.basketNumber == number), isFriend);
        }

        GenerateExpansionBasketObject();
        scrollview.ResetPosition();
    }

    private KioskBasket GenerateBasketObject(KioskProductModel? product, bool isFriend)
    {
        var basket = basketPrefab.InstantiateTo<KioskBasket>(grid.Object);
        basket.Object.Name = $"Basket_{baskets.Count:0000}";
        // The count is read before the basket is added, so it is the new basket's own number.
        basket.Initialize(product ?? new KioskProductModel { basketNumber = baskets.Count }, IsOwn, isFriend);
        basket.OnConflict = GenerateBaskets;
        baskets.Add(basket);
        return basket;
    }

    private void GenerateExpansionBasketObject()
    {
        if (IsOwn && kioskFacility?.NextExpansion is not null)
        {
            expansionBasket = basketPrefab.InstantiateTo<KioskBasket>(grid.Object);
            expansionBasket.Object.Name = "Basket_expansion";
            expansionBasket.Initialize(null, isHome: true, isFriend: false);
            expansionBasket.onExtension = OnExpandButton;
        }

        grid.Reposition();
    }

    private void OnExpandButton() =>
        UIManager.Instance.PresentUI<InventoryExtensionWindow>(window => window.Initialize(kioskFacility!, OnExpanded, null));

    private void OnExpanded() => this.Alive()?.StartRoutine(AddBasket());

    private IEnumerator AddBasket()
    {
        yield return beforeNewBasket;
        expansionBasket.Alive()?.Object.DestroyNow();
        // If the capacity has grown from 4 to 6, first is 4, and baskets 4 and 5 are added and
        // play the effect.
        var first = baskets.Count;
        while (baskets.Count < kioskFacility!.Capacity)
        {
            GenerateBasketObject(null, isFriend: false);
        }

        GenerateExpansionBasketObject();
        baskets[first..].ForEach(static basket => basket.increaseEffect());
    }

    /// <summary>The sign over the stall in the town follows what the player has seen here.</summary>
    private void CheckEffectDraw()
    {
        if (kioskFacility is not null && baskets.Count > 0 && FacilityManager.Exist)
        {
            FacilityManager.Instance.Find<KioskFacillity>().Alive()?.SetActiveEffect(
                baskets.Exists(basket => IsOwn ? basket.Kiosk!.IsGone : basket.Kiosk is { IsExhibit: true, IsGone: false }));
        }
    }
}
