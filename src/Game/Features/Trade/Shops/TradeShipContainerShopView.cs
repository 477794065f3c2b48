/*
 * Lets the player tick containers of the ship's cargo and sell them to the current city. The ticks
 * live in `checkContainers` and not in the cells, which only show them and report clicks to
 * `OnClick`. `Total` adds up the prices of what is ticked, for the label as well as for the sale.
 * After a successful sale `Initialize` runs again, which empties the selection and rebuilds the
 * list from the cargo that is left.
 */
using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A city buys cargo for half of what it is worth there, as long as the ship has room for coins.</summary>
public class TradeShipContainerShopView : NavigationUI
{
    private readonly MultiSelector<TradeShipProductContainerModel> checkContainers = new();

    [Authored("A container.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView scrollView = null!;

    [Authored("Cells that are made.")]
    private int displayCount = 20;

    [Authored("There is nothing to sell.")]
    private SceneObject emptyLabel = null!;

    [Authored]
    private Label freeSpaceLabel = null!, tradeItemLabel = null!, currentMoneyLabel = null!, expectMoneyLabel = null!;

    private static TradeShipModel Ship => Game.User.TradeShip;

    /// <summary>
    /// Uses the same `PriceOf` that the cells display: ticking containers shown at 40 and 25 gives
    /// 65.
    /// </summary>
    private int Total => checkContainers.Selecteds.Sum(TradeShipContainerShopItem.PriceOf);

    public void Initialize()
    {
        // Has to come before the cells are filled, since each asks the selection whether it is
        // ticked.
        checkContainers.UnselectAll();
        SetScrollViewItems();
        SetLabel();
    }

    public void SetScrollViewItems()
    {
        var cargo = Ship.ProductContainers;
        emptyLabel.SetActive(cargo.Count == 0);
        scrollView.Initialize<TradeShipContainerShopItem>(
            cargo.Count, itemPrefab!, displayCount, (index, cell) => cell.Initialize(cargo[index], checkContainers.IsSelected(cargo[index]), OnClick));
    }

    public void SetLabel()
    {
        (freeSpaceLabel.Text, tradeItemLabel.Text) = ($"{Ship.EmptyContainerCount}", $"{Ship.ProductContainers.Count}");
        (currentMoneyLabel.Text, expectMoneyLabel.Text) = ($"{Ship.CurrentMoney:N0}", $"{Ship.CurrentMoney + Total:N0}");
    }

    public void OnClick(bool isCheck, TradeShipProductContainerModel container)
    {
        // Recording the tick here lets a cell that is filled again for this container show it
        // correctly.
        checkContainers.Set(container, isCheck);
        SetLabel();
    }

    public void OnSellButton()
    {
        // A missing selection is reported before full coffers. Only the present money is compared
        // with the limit: at 999 of 1,000 the sale is still let through, at 1,000 it isn't.
        if ((!checkContainers.IsAnySelected ? "NotSelectItem" : Ship.CurrentMoney >= Ship.MaxMoney ? "MoneyLimit" : null) is { } obstacle)
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("City.ContainerShop." + obstacle), TradeConfirm.Tired);
            return;
        }

        // Taken once, so that the question, the request and the falling coins all name the same
        // sum.
        var total = Total;
        var question = ConfirmWindow.GenerateOKCancel(TradeDecorator.Text("City.ContainerShop.Confirmation", total));
        question.ReConfirmMessage = TradeProductContainerConfirmWindow.SecondQuestion(checkContainers.Selecteds);
        question.onOK = _ => TradeManager.ShipContainerController
            .Sell(checkContainers.Selecteds, total).AddTo(this)
            .Conflict(message => TradeConfirm.LeaveAfter(message, this))
            .Done(_ =>
            {
                IconLauncher.Instance.CreateFallMoneyIcon(Vector3.Zero, total);
                Initialize();
            });
    }
}

/// <summary>A container with the coins that it fetches.</summary>
public class TradeShipContainerShopItem : TradeExhangeContainerElement
{
    /// <summary>
    /// Depends on the city where the ship is now, so the same container can fetch another price
    /// elsewhere.
    /// </summary>
    public static int PriceOf(TradeShipProductContainerModel container) => ShipRules.SalePrice(container.LocalPrice(Game.User.TradeShip.CurrentCity));

    /// <summary>
    /// The element reports the container first and the tick second; the shop's callback wants them
    /// the other way round.
    /// </summary>
    public void Initialize(TradeShipProductContainerModel container, bool isCheck, Action<bool, TradeShipProductContainerModel> onClick) =>
        Show(container, $"{PriceOf(container):N0}", isCheck, (ticked, isTicked) => onClick(isTicked, ticked));
}
