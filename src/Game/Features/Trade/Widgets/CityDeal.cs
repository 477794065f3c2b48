using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a deal in a city would leave in hold and tank.</summary>
public class CityDealOutcome : Component
{
    [Authored]
    private Label freeContainersValueLabel = null!, currentProductContainersValueLabel = null!;

    [Authored]
    private Label currentFuelLabel = null!, fuelLimitLabel = null!, chargeFuelLabel = null!;

    [Authored("The fuel afterwards; only for coal.")]
    private SceneObject fuelChargePanel = null!;

    /// <summary>More than a whole piece of coal would not fit into the tank.</summary>
    public static bool IsTooManySelectedFuel(MstCityProduct? product, int amount) =>
        product is { IsCoal: true } && Game.User.TradeShip is var ship && ship.CurrentFuel + (amount * product.FuelPerUnit) - ship.MaxFuel >= product.FuelPerUnit;

    /// <param name="given">Containers that the ship gives for it.</param>
    public void Show(MstCityProduct? product, int amount, int given = 0)
    {
        var ship = Game.User.TradeShip;
        var free = ship.EmptyContainerCount + given - amount;
        currentProductContainersValueLabel.Text = $"{ship.ProductContainers.Count - given + amount}";
        freeContainersValueLabel.Text = $"{free}";
        freeContainersValueLabel.Warn(free < 0);
        (currentFuelLabel.Text, fuelLimitLabel.Text) = (TradeDecorator.StatusFuel(ship, false), "/" + TradeDecorator.StatusMaxFuel(ship, false));
        fuelChargePanel.SetActive(product is { IsCoal: true });
        chargeFuelLabel.Text = product is { IsCoal: true } ? ship.FuelAfter(amount * product.FuelPerUnit) : "";
    }

    /// <summary>Shows the goods change hands, and afterwards the coins or crystals that went with them.</summary>
    public void Celebrate(MstCityProduct product, int amount, List<TradeShipProductContainerModel>? given, int coins, bool isCharge, int crystals = 0)
    {
        var cutin = UIManager.Instance.PresentUI<CutinTradeExchangePerform>();
        if (isCharge)
        {
            cutin.InitializeCharge(product.MstCity!, given, product, amount);
            cutin.onWindowClose += () => currentFuelLabel.Alive()?.Emphasize();
        }
        else
        {
            cutin.InitializeExchange(product.MstCity!, given, product, amount);
        }

        if (coins > 0)
        {
            cutin.onWindowClose += () => IconLauncher.Instance.CreateFallMoneyIcon(default, -coins);
        }

        if (crystals > 0)
        {
            cutin.onWindowClose += () => CrystalSpending.ApplyConsumeCrystal(crystals, default);
        }
    }
}

/// <summary>The goods that were chosen from a city's shelf, and how many of them are wanted.</summary>
public abstract class CityProductAmount : Component
{
    [Authored]
    private SpriteIcon productIcon = null!;

    [Authored]
    private Label productNameLabel = null!;

    [Authored]
    private SetAmountView amountView = null!;

    [Authored("What only coal needs.")]
    private SceneObject coalProduct = null!;

    /// <summary>Null while the shelf is shown instead.</summary>
    public MstCityProduct? SelectingProduct { get; private set; }

    public int? SelectingProductSubId { get; private set; }

    public int ProductOrderAmount => SelectingProduct is null ? 0 : amountView.NumCount;

    /// <summary>The goods or their number have changed.</summary>
    public Action? Changed { get; set; }

    /// <summary>Begins with one; as many can be wanted as there are containers without a sailor. No goods hide it.</summary>
    public void SetItemElement(MstCityProduct? product, int? colorId = null)
    {
        (SelectingProduct, SelectingProductSubId) = (product, colorId);
        Object.SetActive(product is not null);
        if (product is not null)
        {
            var room = Math.Max(1, Game.User.TradeShip.ContainerCapacity - Game.User.TradeShip.AvatarContainers.Count);
            productIcon.Load(new TradeProduct(product.ProductCategory, product.TradeProduct.ProductId, colorId).ImagePath);
            productNameLabel.Text = product.TradeProduct.Name;
            coalProduct.SetActive(product.IsCoal);
            amountView.Initialize(1, room, room, 1, OnUpdateProductAmount);
        }

        OnUpdateProductAmount();
    }

    public void OnBackButton() => SetItemElement(null);

    protected abstract void ShowPrice(MstCityProduct product);

    private void OnUpdateProductAmount()
    {
        if (SelectingProduct is not null)
        {
            ShowPrice(SelectingProduct);
        }

        Changed?.Invoke();
    }
}
