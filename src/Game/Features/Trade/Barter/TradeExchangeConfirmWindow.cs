/*
 * Shows a barter for confirmation in one of three forms: goods for the hold, coal for the hold, or
 * coal for the tank. The caller gets a window from Generate, then calls either InitializeExchange
 * or InitializeCharge, and both end in the private Initialize that fills the common parts. The
 * barter itself is not carried out here; the caller attaches that to onOK.
 */
using Marrowby.Engine;
using Model;
using R3;
using Cargo = System.Collections.Generic.List<Marrowby.TradeShipProductContainerModel>;

namespace Marrowby;

/// <summary>The last look at a barter: what is given, and what is got.</summary>
public class TradeExchangeConfirmWindow : CrystalRequestConfirmWindow
{
    [Authored]
    private TradeCityIcon cityIcon = null!;

    [Authored]
    private Label cityNameLabel = null!, productAmountLabel = null!, productValueLabel = null!, currentFuelLabel = null!, chargeFuelLabel = null!;

    [Authored]
    private TradeCityProductElement product = null!;

    [Authored("A container that is given.")]
    private Prefab containerPrefab = null!;

    [Authored]
    private Container containerRoot = null!;

    [Authored]
    private TradeValueDetailView tradeValueDetailView = null!;

    [Authored("Where it goes: goods into the hold, coal into the hold, coal into the tank.")]
    private SceneObject exchangeProduct = null!, exchangeCoal = null!, chargeCoal = null!;

    public static TradeExchangeConfirmWindow Generate() => Generate<TradeExchangeConfirmWindow>(
        Localization.Get("TradeExchangeConfirmWindow.Line.Message"), Localization.Get("Common.ConfirmWindow.Default.Yes"), Localization.Get("Common.ConfirmWindow.Default.Cancel"));

    /// <summary>
    /// Coal that is exchanged goes into the hold like other goods, so only the heading differs.
    /// </summary>
    public void InitializeExchange(TradeShipCityModel city, MstCityProduct targetProduct, int targetProductAmount, Cargo containers, int additionalMoney, CrystalRequest crystalRequest) =>
        Initialize(targetProduct.IsCoal ? exchangeCoal : exchangeProduct, city, targetProduct, targetProductAmount, containers, additionalMoney, crystalRequest);

    public void InitializeCharge(
        TradeShipModel tradeShip, TradeShipCityModel city, MstCityProduct targetProduct, int targetProductAmount, Cargo containers, int additionalMoney, CrystalRequest crystalRequest)
    {
        currentFuelLabel.Text = TradeDecorator.StatusFuel(tradeShip, false);
        // Capped at the tank's size: with 80 in a tank of 100, 10 units of 5 fuel each give 130,
        // shown as 100.
        chargeFuelLabel.Text = TradeDecorator.StatusFuel(Math.Min(tradeShip.CurrentFuel + (targetProduct.FuelPerUnit * targetProductAmount), tradeShip.MaxFuel));
        Initialize(chargeCoal, city, targetProduct, targetProductAmount, containers, additionalMoney, crystalRequest);
    }

    private void Initialize(SceneObject heading, TradeShipCityModel city, MstCityProduct goods, int amount, Cargo containers, int money, CrystalRequest crystalRequest)
    {
        // Exactly the given heading stays on. It must be one of these three, or none would show.
        foreach (var one in (ReadOnlySpan<SceneObject>)[exchangeProduct, exchangeCoal, chargeCoal])
        {
            one.SetActive(one == heading);
        }

        CrystalRequest = crystalRequest;
        // Takes the number of coins, not their worth in this city. It also stores the crystal
        // count that the subscription below relies on.
        tradeValueDetailView.Initialize(city, containers, money, crystalRequest.Crystal);
        (cityIcon.MstCity, cityNameLabel.Text) = (city.MstCity, city.MstCity.Name);
        (productAmountLabel.Text, productValueLabel.Text) = ($"×{amount}", TradeDecorator.LocalPrices(goods, city, amount));
        product.Initialize(city, goods, false, null);
        // Elements are added and none removed, so a second Initialize would list the containers
        // twice. Without a callback their marks are disabled.
        containers.ForEach(cargo => containerPrefab.InstantiateTo<TradeExhangeContainerElement>(containerRoot.Object).Initialize(cargo, city, false, null));
        // Laid out only once all the elements are in the container.
        containerRoot.Reposition();
        ReConfirmMessage = TradeProductContainerConfirmWindow.SecondQuestion(containers);
        // A charge of crystals while the window is open can make the offer affordable, so the
        // label's colour is worked out again. The subscription ends with the window.
        crystalRequest.OnChargeObservable.Subscribe(_ => tradeValueDetailView.UpdateCrystalLabelColor()).AddTo(this);
    }
}
