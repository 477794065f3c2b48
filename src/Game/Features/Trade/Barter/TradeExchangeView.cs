/*
 * Runs the barter screen of one city, from choosing goods and containers to carrying out the deal.
 * Initialize sets the city and the shelf, and UpdateView clears the offer. Changes to the goods,
 * containers, coins or crystals lead to OnUpdateContainerSelection, which weighs the offer again
 * and updates the outcome. Decide checks the offer, opens the confirmation window and starts the
 * barter from its onOK; success clears the screen through UpdateView. Goods and containers are
 * read from their own controls, while coins and crystals are kept here.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>Barter: ticked containers, with coins and crystals on top, are weighed against some of a city's goods. Coal may go straight into the tank.</summary>
public partial class TradeExchangeView : NavigationUI
{
    /// <summary>
    /// Holds which containers are ticked, apart from the cells, which ask it through IsSelected
    /// whenever they are filled.
    /// </summary>
    private readonly MultiSelector<TradeShipProductContainerModel> productContainerSelector = new();

    [Authored("A container on board.")]
    private Prefab containerPrefab = null!;

    [Authored]
    private UIMultiColumnRollScrollView containerScrollView = null!;

    [Authored("Cells that are made for them.")]
    private int scrollViewDispCount = 12;

    [Authored("The ship has nothing to give.")]
    private SceneObject noticeLabel = null!;

    [Authored]
    private TradeCityIcon cityFlagIcon = null!;

    [Authored]
    private Label currentFriendShipLabel = null!, currentTalkingSkillLabel = null!;

    [Authored]
    private CityProductShelf productSelectViews = null!;

    [Authored]
    private TradeExchangeProductAmountView productAmountView = null!;

    [Authored]
    private TradeBalanceView balanceView = null!;

    [Authored]
    private CityDealOutcome outcome = null!;

    private TradeShipCityModel currentCity = null!;
    /// <summary>
    /// Numbers of coins and crystals in the offer, not their worth; they are converted each time
    /// they are weighed.
    /// </summary>
    private int money;
    private int crystal;

    public bool CanExchange => IsExchangeable(currentCity, selectedCityProduct, selectedProductAmount, selectedContainers, currentCity.GetMoneyRaisingValue(money), CalcRaisingValueByCrysral(crystal));

    /// <summary>
    /// Containers given away make room for the goods, one for each unit: 2 empty and 3 given are
    /// enough for 5 units, not for 6.
    /// </summary>
    public bool HasExchangeableContainerSpace => Ship.EmptyContainerCount + selectedContainers.Count >= selectedProductAmount;

    private static TradeShipModel Ship => Game.User.TradeShip;

    /// <summary>
    /// Read from the amount view at each access, so after UpdateView has cleared that view the
    /// earlier choice is gone. Decide therefore copies it first.
    /// </summary>
    private MstCityProduct? selectedCityProduct => productAmountView.SelectingProduct;

    private int selectedProductAmount => productAmountView.ProductOrderAmount;

    private List<TradeShipProductContainerModel> selectedContainers => productContainerSelector.Selecteds;

    /// <summary>What can be had soonest stands first.</summary>
    public void Initialize(TradeShipCityModel city)
    {
        // Has to be set before UpdateView, whose cells price their containers by this city.
        currentCity = city;
        cityFlagIcon.MstCity = city.MstCity;
        (currentFriendShipLabel.Text, currentTalkingSkillLabel.Text) = ($"{city.FriendshipLevel}", $"{Ship.TotalTalkingSkill}");
        // The lambda reads the offer when the button is pressed, so the details match what lies on
        // the scales then.
        balanceView.Initialize(city, () => UIManager.Instance.PresentUI<TradeValueDetailWindow>().Initialize(city, selectedContainers, money, crystal));
        // Sorted by required friendship, then by talking skill. False sorts before true, so within
        // one friendship level the goods with IsTopDisplay lead.
        productSelectViews.Initialize(
            city,
            [.. city.MstCity.AvailableExchangeProducts.OrderBy(static product => (product.RequireFriendship, !product.IsTopDisplay, product.RequireTalkingSkill))],
            productAmountView.SetItemElement);
        productAmountView.Changed = OnUpdateProductAmount;
        UpdateView();
    }

    /// <summary>Begins anew, with nothing on the scales.</summary>
    public void UpdateView()
    {
        (money, crystal) = (0, 0);
        // Cleared before the cells are filled, or they would show old ticks.
        productContainerSelector.UnselectAll();
        var cargo = Ship.ProductContainers;
        noticeLabel.SetActive(cargo.Count == 0);
        containerScrollView.Initialize<TradeExhangeContainerElement>(
            cargo.Count, containerPrefab!, scrollViewDispCount, (index, cell) => cell.Initialize(cargo[index], currentCity, IsSelected(cargo[index]), OnSelectContainer));
        // Takes the chosen goods away, so that selectedCityProduct starts out empty again.
        productAmountView.SetItemElement(null);
    }

    public bool IsSelected(TradeShipProductContainerModel container) => productContainerSelector.IsSelected(container);

    public void OnSelectContainer(TradeShipProductContainerModel container, bool selectState)
    {
        // The selector must know the new state before the offer is weighed, since the sums are
        // read from it.
        productContainerSelector.Set(container, selectState);
        OnUpdateContainerSelection();
    }

    /// <summary>
    /// The window is given the present amounts and returns new totals, so they replace the old ones
    /// rather than being added. After Cancel nothing changes.
    /// </summary>
    public void OnValueRaiseButton() => UIManager.Instance.PresentUI<TradeExchangeValueRaiseWindow>().Initialize(
        currentCity, selectedCityProduct, selectedProductAmount, selectedContainers, money, crystal, (coins, crystals) =>
        {
            (money, crystal) = (coins, crystals);
            OnUpdateContainerSelection();
        });

    public void OnDecideExchange() => Decide(isCharge: false);

    public void OnDecideCharge() => Decide(isCharge: true);

    public bool IsTooManySelectedFuel() => CityDealOutcome.IsTooManySelectedFuel(selectedCityProduct, selectedProductAmount);

    private void OnUpdateProductAmount()
    {
        // The shelf is shown only while no goods are chosen.
        productSelectViews.Show(selectedCityProduct is null);
        OnUpdateContainerSelection();
    }

    private void OnUpdateContainerSelection()
    {
        // Known and hidden values are split inside the balance view, so it gets the containers
        // themselves and not a sum.
        balanceView.SetValues(selectedCityProduct, selectedProductAmount, selectedContainers, currentCity.GetMoneyRaisingValue(money), CalcRaisingValueByCrysral(crystal));
        outcome.Show(selectedCityProduct, selectedProductAmount, selectedContainers.Count);
    }

    private void Decide(bool isCharge)
    {
        // The first obstacle that applies is the one reported. An empty ship comes before missing
        // ticks, as it would otherwise be told to tick something. Tank size matters only when
        // charging and free containers only when exchanging, because charged coal never enters the
        // hold.
        var obstacle = Ship.ProductContainers.Count == 0 ? "Container.Empty"
            : selectedContainers.Count == 0 ? "Container.Unselected"
            : !CanExchange ? "Value.NotEnough"
            : isCharge && IsTooManySelectedFuel() ? "Fuel.TooManySelect"
            : !isCharge && !HasExchangeableContainerSpace ? "Container.Space.NotEnough"
            : null;
        if (obstacle is not null)
        {
            TradeConfirm.GenerateOK(TradeDecorator.Text("Exchange." + obstacle), TradeConfirm.Tired);
            return;
        }

        // Copied because UpdateView clears the selection after success, while Celebrate still
        // needs the goods and containers of the finished deal.
        var (product, amount, given) = (selectedCityProduct!, selectedProductAmount, selectedContainers.ToList());
        var request = new CrystalRequest(Game.User, crystal);
        var window = TradeExchangeConfirmWindow.Generate();
        if (isCharge)
        {
            window.InitializeCharge(Ship, currentCity, product, amount, given, money, request);
            // Nothing is sent until the player confirms. Coins and crystals are read at that
            // moment from the fields, which only the raise window and UpdateView change.
            window.onOK = _ => Perform(TradeManager.CityController.ChargeFuelByExchange(product, amount, given, money, crystal));
        }
        else
        {
            window.InitializeExchange(currentCity, product, amount, given, money, request);
            window.onOK = _ => Perform(TradeManager.ShipContainerController.Exchange(product, amount, given, money, crystal, productAmountView.SelectingProductSubId));
        }

        // The crystal request is executed only once the barter has succeeded. A conflict shows its
        // message through LeaveAfter instead, and the offer isn't cleared here.
        void Perform(Promise<Unit> barter) => barter.AddTo(this).Conflict(message => TradeConfirm.LeaveAfter(message, this)).Done(_ =>
        {
            request.Execute();
            // Kept aside because UpdateView sets money to 0 before Celebrate uses it.
            var paid = money;
            UpdateView();
            outcome.Celebrate(product, amount, given, paid, isCharge);
        });
    }
}

/// <summary>The goods that are wanted in a barter, with what one of them is worth.</summary>
public class TradeExchangeProductAmountView : CityProductAmount
{
    [Authored]
    private Label exchangeSelectProductValueLabel = null!;

    /// <summary>
    /// Priced by the city the ship is in, for one unit whatever amount is ordered.
    /// </summary>
    protected override void ShowPrice(MstCityProduct product) => exchangeSelectProductValueLabel.Text = TradeDecorator.LocalPrice(product, Game.User.TradeShip.CurrentCity);
}

/// <summary>A container with what it is worth here.</summary>
public class TradeExhangeContainerElement : Component
{
    [Authored]
    private TradeShipProductContainerWidget containerWidget = null!;

    [Authored]
    private Label valueLabel = null!;

    [Authored]
    private SelectionMark mark = null!;

    public TradeShipProductContainerModel Container { get; private set; } = null!;

    /// <param name="onSelect">Without it the container is only shown.</param>
    public void Initialize(TradeShipProductContainerModel container, TradeShipCityModel city, bool isSelected, Action<TradeShipProductContainerModel, bool>? onSelect) =>
        Show(container, TradeDecorator.LocalPrice(container, city), isSelected, onSelect);

    /// <summary>
    /// Takes the value as finished text, so a subclass can show a container with another figure.
    /// Each call overwrites the whole cell, which lets it be filled again with another container.
    /// </summary>
    protected void Show(TradeShipProductContainerModel container, string value, bool isSelected, Action<TradeShipProductContainerModel, bool>? onSelect)
    {
        Container = container;
        containerWidget.Initialize(container);
        valueLabel.Text = value;
        // onSelect may be null here. The mark is then disabled just below, so that no tick reaches
        // this callback.
        mark.Initialize(isTicked => onSelect!(container, isTicked));
        (mark.Enabled, mark.Selected) = (onSelect is not null, isSelected);
    }
}
