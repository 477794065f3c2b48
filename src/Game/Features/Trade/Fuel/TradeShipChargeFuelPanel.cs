/*
 * Previews and sends a refuelling of the player's ship, with one variant for home and one for
 * elsewhere. InitializeWithEvent hands over the view and the voyage event, then Setup resets the
 * amounts; later changes of an amount come back through ApplyChargeView, which redraws the tank
 * and the button. A click passes the amounts to a fresh presenter, and success leads back to
 * Setup.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>What is in the tank, what the way needs, and what there will be after the charge.</summary>
public abstract class TradeShipChargeFuelPanel : Component
{
    [Authored("The amounts that are set now.")]
    protected TradeShipFuelAmountView fuelAmountView = null!;

    protected TradeShipChargeView parentView = null!;
    protected TradeShipVoyageEventModel? voyageEvent;

    [Authored]
    private Button chargeFuelButton = null!;

    [Authored]
    private Label maxFuelLabel = null!, requiredFuelLabel = null!, beforeFuelLabel = null!, afterFuelLabel = null!;

    [Authored]
    private Bar beforeBar = null!, afterBar = null!;

    public Button ChargeFuelButton => chargeFuelButton;

    protected static TradeShipModel Ship => Game.User.TradeShip;

    /// <summary>
    /// Made anew at each use, so the crystal window and callback that a presenter remembers belong
    /// to a single charge.
    /// </summary>
    protected TradeShipFuelPresenter Presenter => new(Game.User, this);

    public void InitializeWithEvent(TradeShipChargeView parentView, TradeShipVoyageEventModel? voyageEvent) => (this.parentView, this.voyageEvent) = (parentView, voyageEvent);

    /// <summary>Begins anew, with nothing set.</summary>
    public void Setup()
    {
        // Must come before ApplyChargeView, which reads the total of the amounts that are reset
        // here.
        InitializeFuelView();
        maxFuelLabel.Text = TradeDecorator.StatusMaxFuel(Ship, false);
        requiredFuelLabel.Text = TradeDecorator.StatusRequiredFuel(Ship);
        ApplyChargeView();
    }

    public void ApplyChargeView()
    {
        // Clamped because the last piece may spill: with 80 of 100 in the tank and 30 set, the
        // preview shows 100, not 110.
        var after = Math.Clamp(Ship.CurrentFuel + fuelAmountView.TotalChargeFuel, 0, Ship.MaxFuel);
        (beforeFuelLabel.Text, afterFuelLabel.Text) = (TradeDecorator.StatusFuel(Ship, false), TradeDecorator.StatusFuel(after));
        (beforeBar.Value, afterBar.Value) = ((float)Ship.CurrentFuel / Ship.MaxFuel, (float)after / Ship.MaxFuel);
        chargeFuelButton.Enabled = fuelAmountView.TotalChargeFuel > 0;
    }

    /// <summary>
    /// Only a charge that went through reads the tank again and clears the amounts; if the player
    /// declines, what was set stays.
    /// </summary>
    public void OnChargeFuelButtonClick() => ChargeFuel().Done(_ =>
    {
        Setup();
        ShowChargeEffect();
    });

    public void ShowChargeEffect() => beforeFuelLabel.Emphasize();

    protected abstract void InitializeFuelView();

    protected abstract Promise<Unit> ChargeFuel();

    /// <param name="canOver">More may be asked for than there is.</param>
    protected void Offer(Func<Model.MstItem, int> stock, bool canOver) => fuelAmountView.Initialize(
        stock(Game.Mst.TradeSetting.CoalItem!), stock(Game.Mst.TradeSetting.RefinedCoalItem!), canOver, Ship.MaxFuel - Ship.CurrentFuel, ApplyChargeView);
}

/// <summary>At home coal comes from the barn, or from the ship's own containers.</summary>
public class TradeShipHomeChargeFuelPanel : TradeShipChargeFuelPanel
{
    [Authored]
    private Label changeSupplierButtonLabel = null!;

    private bool isFromBarn = true;

    public void ChangeSupplierButton()
    {
        // The supplier outlives Setup, but the amounts don't: they start again from zero against
        // the other stock.
        isFromBarn = !isFromBarn;
        Setup();
    }

    protected override void InitializeFuelView()
    {
        changeSupplierButtonLabel.Text = TradeDecorator.Text(isFromBarn ? "ChargeFuel.Supplier.Inventory" : "ChargeFuel.Supplier.Container");
        // Only the barn lets the player ask for more than there is, since the presenter turns what
        // is missing there into crystals.
        Offer(isFromBarn ? static coal => Game.User.Items.AmountOfItem(coal.Id) : Ship.CountInContainer, canOver: isFromBarn);
    }

    protected override Promise<Unit> ChargeFuel() => isFromBarn
        ? Presenter.ChargeFuelFromBarn(fuelAmountView.ChargeCoalAmount, fuelAmountView.ChargeRefineCoalAmount)
        : Presenter.ChargeFuelFromContainer(fuelAmountView.ChargeCoalAmount, fuelAmountView.ChargeRefineCoalAmount, 0);
}

/// <summary>Elsewhere there are only the containers, and crystals. A ship that lay still at sea goes on at once.</summary>
public class TradeShipCityChargeFuelPanel : TradeShipChargeFuelPanel
{
    [Authored]
    private SpriteIcon shipIcon = null!;

    protected override void InitializeFuelView()
    {
        shipIcon.Load(Ship.ImagePath);
        Offer(Ship.CountInContainer, canOver: false);
    }

    protected override Promise<Unit> ChargeFuel()
    {
        // The authored view must be the kind with crystals, or this cast throws.
        var amounts = (TradeShipFuelWithCrystalAmountView)fuelAmountView;
        var (coal, refined, crystals) = (amounts.ChargeCoalAmount, amounts.ChargeRefineCoalAmount, amounts.ChargeCrystalAmount);
        // Only a ship out of fuel charges through its event and then leaves the screen; with no
        // event, or one of another kind, the fuel goes the ordinary way and the screen stays.
        return voyageEvent is { IsOutOfFuel: true }
            ? Presenter.ChargeFuelInVoyageEvent(voyageEvent, coal, refined, crystals).Done(_ => parentView.Navigation?.Back(true))
            : Presenter.ChargeFuelFromContainer(coal, refined, crystals);
    }
}
