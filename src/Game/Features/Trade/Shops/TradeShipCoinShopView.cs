/*
 * Sells a city's products to the ship, either into its containers or straight into its fuel. The
 * products list holds the choice and the amount, and its `Changed` callback redraws the coins, the
 * deal and the shelf. Both buttons end in `Order`, which refuses, offers crystals or asks for
 * coins, in that sequence. `Perform` then finishes either way of paying by clearing the choice and
 * celebrating the deal. `Resume` runs `Initialize` again, so that must stay repeatable.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A city that sells for the ship's coins, cheaper to its friends. What the coins can't pay is offered for crystals as a whole.</summary>
public class TradeShipCoinShopView : NavigationUI
{
    /// <summary>
    /// Used for the label only: friendship level 3 is shown as 30. The price charged comes from
    /// `TradeDecorator.CalculateCoinShopPrice`, so the two have to be kept in step.
    /// </summary>
    private const int discountALevel = 10;

    [Authored]
    private TradeCityIcon cityFlagIcon = null!;

    [Authored]
    private Label discountLabel = null!, friendShipLabel = null!, currentMoneyLable = null!;

    [Authored]
    private CityProductShelf shelf = null!;

    [Authored]
    private CoinShopProductsListContent productsList = null!;

    [Authored]
    private CityDealOutcome transact = null!;

    private static TradeShipModel Ship => Game.User.TradeShip;

    public void Initialize()
    {
        var city = Ship.CurrentCity;
        cityFlagIcon.MstCity = city.MstCity;
        friendShipLabel.Text = $"{city.FriendshipLevel}";
        discountLabel.Text = city.FriendshipLevel < 1 ? "" : Text("Discount", city.FriendshipLevel * discountALevel);
        shelf.Initialize(city, city.MstCity.CoinShopProducts, productsList.SetItemElement);
        // Set before the choice is cleared, so that a change reported by that call already reaches
        // `UpdateView`.
        productsList.Changed = UpdateView;
        productsList.SetItemElement(null);
    }

    /// <summary>Containers may have been sold meanwhile.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        Initialize();
    }

    /// <summary>
    /// Each piece ordered takes an empty container: 5 pieces with 4 empty are refused, 4 with 4 go
    /// through.
    /// </summary>
    public void OnBuyButton() => Order(isCharge: false, productsList.ProductOrderAmount > Ship.EmptyContainerCount ? "Container.Space.NotEnough" : null);

    public void OnChargeFuelButton() => Order(isCharge: true, CityDealOutcome.IsTooManySelectedFuel(productsList.SelectingProduct, productsList.ProductOrderAmount) ? "Fuel.TooManySelect" : null);

    public void OnContainerShipButton() => Navigation!.Push<TradeShipContainerShopView>(static shop => shop.Initialize());

    private static string Text(string key, params object[] values) => TradeDecorator.Text("City.CoinShop." + key, values);

    private void UpdateView()
    {
        currentMoneyLable.Text = $"{Ship.CurrentMoney:N0}";
        transact.Show(productsList.SelectingProduct, productsList.ProductOrderAmount);
        shelf.Show(productsList.SelectingProduct is null);
    }

    /// <summary>
    /// The obstacle is the end of a text key, and null means that nothing stands in the way. With
    /// no product chosen and no obstacle given, the player is told to choose one.
    /// </summary>
    private void Order(bool isCharge, string? obstacle)
    {
        if (productsList.SelectingProduct is not { } product || obstacle is not null)
        {
            TradeConfirm.GenerateOK(Text(obstacle ?? "Product.Unselected"), TradeConfirm.Tired);
            return;
        }

        // Copied now because the player answers later, and because success clears the choice that
        // these are read from.
        var (hold, amount, price, color) = (TradeManager.ShipContainerController, productsList.ProductOrderAmount, productsList.TotalPrice, productsList.SelectingProductSubId);
        var deed = isCharge ? "ChargeFuel" : "Buy";
        Promise<Unit> Perform(Promise<Unit> purchase, int coins, int crystals = 0) => purchase.AddTo(this).Done(_ =>
        {
            productsList.SetItemElement(null);
            transact.Celebrate(product, amount, null, coins, isCharge, crystals);
        });

        // Having exactly the price is enough for coins. With 250 coins and a price of 300 the
        // whole order goes to crystals, not the missing 50, and the celebration is told of 0
        // coins.
        if (Ship.CurrentMoney < price)
        {
            var crystals = CrystalCalculator.TradeCityCoinShop(amount, productsList.ProductOrderPrice);
            var window = UseDiamondWindow.GenerateYesNo(Text(deed + ".UseCristal"), crystals);
            // The window stays open until the purchase succeeds. On a conflict the shop is closed
            // first, and then the window with the reason.
            window.onUseCrystal = _ => Perform(isCharge ? hold.FuelBuyWithCrystal(product.Id, amount, color) : hold.BuyWithCrystal(product.Id, amount, color), 0, crystals)
                .Done(_ => window.Close())
                .Conflict(reason =>
                {
                    CloseNavigationUI();
                    window.CloseRefused(reason);
                });
            return;
        }

        // Coal gets a window with an additional warning, whether it is bought as cargo or burnt as
        // fuel.
        var question = product.IsCoal
            ? AttentionConfirmWindow.GenerateOKCancel(Text(deed + ".UseCoin"), Text(deed + ".Attention"), "AttentionSmallConfirmWindow")
            : ConfirmWindow.GenerateOKCancel(Text(deed + ".UseCoin"));
        // The total that the player saw goes along with the order; the crystal requests above
        // carry no price.
        question.onOK = _ => Perform(isCharge ? hold.FuelBuy(product.Id, amount, price, color) : hold.Buy(product.Id, amount, price, color), price)
            .Conflict(message => TradeConfirm.LeaveAfter(message, this));
    }
}

/// <summary>The goods that are wanted in a coin shop, with the price of one and of all.</summary>
public class CoinShopProductsListContent : CityProductAmount
{
    [Authored]
    private Label totalPriceLabel = null!, afterPriceLabel = null!;

    [Authored("What strangers pay; only friends see it.")]
    private Label beforePriceLabel = null!;

    public int ProductOrderPrice => TradeDecorator.CalculateCoinShopPrice(SelectingProduct);

    /// <summary>
    /// Three pieces at 120 make 360. `Order` charges this same number, so label and bill agree.
    /// </summary>
    public int TotalPrice => ProductOrderAmount * ProductOrderPrice;

    protected override void ShowPrice(MstCityProduct product)
    {
        beforePriceLabel.Text = $"{product.LocalPrice:N0}";
        // Strangers, at level 0, pay the local price, so there is no earlier price to show them.
        beforePriceLabel.SetActive(Game.User.TradeShip.CurrentCity.FriendshipLevel > 0);
        (afterPriceLabel.Text, totalPriceLabel.Text) = ($"{ProductOrderPrice:N0}", $"{TotalPrice:N0}");
        // The same comparison by which `Order` turns to crystals, so a warning here foretells that
        // offer.
        totalPriceLabel.Warn(Game.User.TradeShip.CurrentMoney < TotalPrice);
    }
}
