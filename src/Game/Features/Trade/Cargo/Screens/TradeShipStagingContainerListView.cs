using Marrowby.Engine;
using Staged = Marrowby.TradeShipStagingProductContainerModel;

namespace Marrowby;

/// <summary>The hold as it will be. It begins with what is on board and not locked.</summary>
public class TradeShipStagingContainerListView : Component
{
    [Authored("A container.")]
    private Prefab elementPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("Cells that are made.")]
    private int selectScrollViewDispCount = 9;

    private Action<Staged> onSelect = null!;

    public List<Staged> OriginalContainers { get; private set; } = [];

    public List<Staged> SelectProductContainers { get; private set; } = [];

    public bool HasDifferences => !OriginalContainers.ToHashSet().SetEquals(SelectProductContainers);

    public bool IsSelectedKioskDisposable => SelectProductContainers.Exists(static cargo => cargo.IsKioskDisposable);

    public void Initialize(Action<Staged> onSelect)
    {
        this.onSelect = onSelect;
        OriginalContainers = [.. Game.User.TradeShip.ProductContainers.Where(static cargo => !cargo.Locked).Select(static cargo => new Staged(cargo.Data))];
        SelectProductContainers = [.. OriginalContainers];
        RefleshView();
    }

    public int Count(Staged product, bool isMoney) => SelectProductContainers.Count(cargo => cargo.HoldsSame(product) && cargo.IsBoughtMoney == isMoney);

    /// <summary>Plans a container more: what was on board and has been taken out goes back in before anything new. The caller refreshes the view.</summary>
    public void Add(Staged product, bool isMoney)
    {
        SelectProductContainers.Add(OriginalContainers.Find(cargo => cargo.HoldsSame(product) && !SelectProductContainers.Contains(cargo))
            ?? Staged.Build(product.Category, product.ProductId, product.ProductSubId, isMoney));
    }

    /// <summary>Gives a container that has left the plan: what would be bought goes first, what is on board last. The caller refreshes the view.</summary>
    public Staged Remove(Staged product)
    {
        var spare = SelectProductContainers.Where(product.HoldsSame).MaxBy(static cargo => (cargo.IsBoughtMoney, cargo.IsNew))!;
        SelectProductContainers.Remove(spare);
        return spare;
    }

    public void RefleshView()
    {
        scrollView.Initialize<TradeShipStagingContainerElement>(SelectProductContainers.Count, elementPrefab!, selectScrollViewDispCount, InitElementAtIndex);
        scrollView.ScrollToEntry(SelectProductContainers.Count - 1);
    }

    private void InitElementAtIndex(int index, TradeShipStagingContainerElement element) =>
        element.Initialize(SelectProductContainers[index], tapped => onSelect(tapped.StagingProductContainer));
}

/// <summary>A planned container, with its price if it must be bought.</summary>
public class TradeShipStagingContainerElement : Component
{
    [Authored]
    private TradeShipProductContainerWidget containerWidget = null!;

    [Authored]
    private SceneObject priceView = null!;

    [Authored]
    private Label priceLabel = null!;

    private Action<TradeShipStagingContainerElement>? onSelect;

    public Staged StagingProductContainer { get; private set; } = null!;

    public void Initialize(Staged container, Action<TradeShipStagingContainerElement> onSelect)
    {
        (StagingProductContainer, this.onSelect) = (container, onSelect);
        containerWidget.Initialize(container);
        priceView.SetActive(container.IsBoughtMoney);
        priceLabel.Text = $"{container.ShopPrice:N0}";
    }

    public void OnSelect() => onSelect?.Invoke(this);
}
