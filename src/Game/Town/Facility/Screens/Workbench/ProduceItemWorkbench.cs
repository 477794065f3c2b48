using System.Numerics;
using Marrowby.Engine;
using Tutorial;

namespace Marrowby;

/// <summary>
/// The places at which a facility makes things, ten at a time: first what is being made, in the order in which it was begun,
/// then as many free places as the worker has strength for. Finished things wait outside and don't show.
/// </summary>
public class ProduceItemWorkbench : Component
{
    private const int MaxVisibleStockCount = 10;

    private readonly List<ProduceStock> stocks = [];

    /// <summary>The free places of the page, in their order.</summary>
    private readonly List<ProduceStock> emptyProduceStocks = [];

    [Authored("A place.")]
    private Prefab stockPrefab = null!;

    [Authored("Holds the places, by their names.")]
    private Grid produceGrid = null!;

    [Authored("Leads through the pages.")]
    private PagerItem pagerItem = null!;

    private static readonly Vector2 stockHand = new(0, -20);

    protected AvatarModel avatar = null!;
    private Indicator? indicator;
    private int currentPage = 1;

    /// <summary>Something was begun.</summary>
    public Action? OnUtilize { get; set; }

    /// <summary>The first free place of the page.</summary>
    protected ProduceStock? FreeStock => emptyProduceStocks.FirstOrDefault();

    private int ProducingCount => stocks.Count(static stock => stock.Slot.IsUtilizing);

    public void Initialize(AvatarModel avatar, List<FacilitySlot> slots)
    {
        this.avatar = avatar;
        foreach (var slot in slots)
        {
            var stock = InstantiateToStock();
            stock.Initialize(slot);
            stock.OnCompleted = OnCompleted;
            stocks.Add(stock);
        }

        pagerItem.onNextPage = pagerItem.onPrevPage = UpdateStocks;
        UpdateStocks(1);
    }

    /// <summary>Shows a new player where the recipe belongs.</summary>
    public void CreateIndicator()
    {
        if (!indicator.IsAlive() && emptyProduceStocks.Count > 0)
        {
            indicator = IndicatorFactory.GenerateForUI(emptyProduceStocks[0].Object, stockHand, Indicator.Direction.Up, popOnDestroy: true, Indicator.LabelType.None);
        }
    }

    public void RemoveIndicator() => IndicatorFactory.Remove(indicator);

    /// <summary>Begins in the first free place of the page; does nothing without one.</summary>
    public void StartProduce(MstItemRecipe recipe)
    {
        if (FreeStock is { } stock)
        {
            // A new player doesn't have to wait for the first bread. The slot outlives the lessons, so it must forget them.
            stock.Slot.OnUtilizeSuccessCallBack = !TutorialManager.InTutorial ? null : () =>
            {
                stock.Slot.Counter?.ExecuteShortenTime();
                UIManager.Instance.Unlock();
            };
            stock.Slot.Utilize(recipe, avatar, allowAlchemize: true, () => ExecuteAfterUtilize(stock, recipe), null, () => ExecuteAfterUtilize(stock, recipe));
        }
    }

    private ProduceStock InstantiateToStock() => stockPrefab.InstantiateTo<ProduceStock>(produceGrid.Object);

    protected void ExecuteAfterUtilize(ProduceStock stock, MstItemRecipe recipe)
    {
        RecipeStorage.UpdateRecord(recipe);
        if (IsDestroyed)
        {
            return;
        }

        stock.UpdateDropItemView();
        emptyProduceStocks.Remove(stock);
        OnUtilize?.Invoke();
        EnableToNextPage();
    }

    private int CalcMaxPage() => (ProducingCount + avatar.AvailableWorkload() - 1) / MaxVisibleStockCount + 1;

    private List<ProduceStock> GenerateVisibleStockList(int start) =>
    [
        .. stocks.Where(static stock => stock.Slot.IsUtilizing).OrderBy(static stock => stock.Slot.SlotModel!.startAt)
            .Concat(stocks.Where(static stock => stock.Slot.IsWaiting).Take(avatar.AvailableWorkload()))
            .Skip(start).Take(TutorialManager.InTutorial ? 1 : MaxVisibleStockCount),
    ];

    private void UpdateStocks(int page)
    {
        currentPage = page;
        emptyProduceStocks.Clear();
        var start = (page - 1) * MaxVisibleStockCount;
        UpdateVisibleStock(GenerateVisibleStockList(start), start);
        RepositionPager();
    }

    private void UpdateVisibleStock(List<ProduceStock> shown, int start)
    {
        foreach (var stock in stocks)
        {
            stock.Object.SetActive(shown.Contains(stock));
        }

        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].UpdateSlotNumber(start + i + 1);
            shown[i].Object.Name = $"{start + i:0000}";
            if (shown[i].Slot.IsWaiting)
            {
                emptyProduceStocks.Add(shown[i]);
            }

            shown[i].UpdateDropItemView();
        }

        produceGrid.Reposition();
    }

    private void RepositionPager()
    {
        var pages = CalcMaxPage();
        pagerItem.Object.SetActive(pages > 1);
        pagerItem.Initialize(currentPage, pages);
        EnableToNextPage();
    }

    /// <summary>The next page only matters when this one is full.</summary>
    private void EnableToNextPage() => pagerItem.SetNextEnable(emptyProduceStocks.Count == 0);

    private void OnCompleted(ProduceStock stock)
    {
        if (!IsDestroyed)
        {
            UpdateStocks(Math.Min(currentPage, CalcMaxPage()));
        }
    }
}
