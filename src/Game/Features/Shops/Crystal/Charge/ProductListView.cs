/*
 * Runs the loading that the shelves share. After Initialize, OnStarted leads to LoadProductList,
 * which asks the store; LoadSaleOpr then asks the server for the current sales, and Show lets the
 * subclass create its entries before it signals the end. A subclass supplies CreateProducts, and
 * uses MayBuy and Buy for its entries.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A shelf of the crystal shop. It asks the store for its packs and the server for the offers of the moment.</summary>
public abstract class ProductListView : BaseUI
{
    [Authored("A pack.")]
    protected Prefab contentPrefab = null!;

    [Authored]
    protected Container grid = null!;

    private readonly Subject<Unit> loadEndObservable = new();

    [Authored("Where the leaves turn until both have answered.")]
    private SceneObject loadingIcon = null!;

    [Authored]
    private SceneObject noItemLabel = null!;

    private AgeVerificationView.Age age;
    private int monthTotalPrice;
    private Action<InAppProduct>? onClickCallback;
    /// <summary>
    /// Null until LoadProductList has run.
    /// </summary>
    private LoadingIcon? loading;

    public void Initialize(AgeVerificationView.Age age, int monthTotalPrice, Action<InAppProduct> onClickCallback) =>
        (this.age, this.monthTotalPrice, this.onClickCallback) = (age, monthTotalPrice, onClickCallback);

    /// <summary>It shows its packs, or that it has none.</summary>
    public Observable<Unit> LoadEndObservable() => loadEndObservable;

    protected void Buy(InAppProduct product) => onClickCallback?.Invoke(product);

    /// <summary>
    /// Counts the pack on top of what was spent: with 3000 spent, a pack of 980 is allowed only if
    /// the age allows 3980.
    /// </summary>
    protected bool MayBuy(MstInAppProduct pack) => AgeVerificationView.Allows(age, monthTotalPrice + pack.Price);

    protected override void OnStarted()
    {
        base.OnStarted();
        // Hidden at first, so the shelf does not claim to be empty while the answers are awaited.
        noItemLabel.SetActive(false);
        if (Game.IsReady)
        {
            LoadProductList();
        }
    }

    protected virtual void LoadProductList()
    {
        loading = LoadingIcon.InstantiateTo(loadingIcon);
        // A failed request goes on as an empty list, so it too ends in Show, which removes the
        // loading icon and fires the signal.
        InAppPurchase.ProductList(LoadSaleOpr, _ => LoadSaleOpr([]));
    }

    /// <summary>Puts those of the store's packs under the grid that belong on this shelf, the cheapest first.</summary>
    protected abstract void CreateProducts(List<InAppProduct> products);

    private void LoadSaleOpr(List<InAppProduct> products)
    {
        // The store may answer after the view has gone, when there is nothing left to fill.
        if (IsDestroyed)
        {
            return;
        }

        // With no packs no offer can be matched, so the server is not asked.
        if (products.Count == 0)
        {
            Show(products);
            return;
        }

        Game.Opr.UpdateSale().AddTo(this).Done(_ =>
        {
            SceneController.Current.OnUpdatedOperationData();
            Show(products);
        });
    }

    private void Show(List<InAppProduct> products)
    {
        loading?.Destroy();
        CreateProducts(products);
        grid.Reposition();
        noItemLabel.SetActive(grid.Object.ChildCount == 0);
        if (LocalShelf.GivesAllowance)
        {
            noItemLabel.GetComponentInChildren<Label>()?.Text = Localization.Get("LocalShelf.Empty");
        }

        // Comes last, so listeners find the packs already in place.
        loadEndObservable.OnNext(Unit.Default);
    }
}
