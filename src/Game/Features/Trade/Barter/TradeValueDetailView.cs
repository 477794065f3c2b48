/*
 * Breaks the player's offer down into clarified value, containers of unknown price, coins and
 * crystals. Initialize fills the labels once from the values it is given, and
 * UpdateCrystalLabelColor can be called again later when the player's crystals change. The window
 * only passes its arguments on to such a view.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What the player's side of a barter is made of.</summary>
public class TradeValueDetailView : Component
{
    [Authored]
    private Label clarifiedValueLabel = null!, unClarifiedCountLabel = null!, coinLabel = null!, addedCrystalLabel = null!;

    [Authored(Optional = true)]
    private Label? oneCrystalValueLabel;

    private int crystal;

    public void Initialize(TradeShipCityModel city, List<TradeShipProductContainerModel> containers, int coin, int crystal)
    {
        this.crystal = crystal;
        oneCrystalValueLabel?.Text = TradeDecorator.Text("Exchange.OneCrystalValue", Game.Mst.TradeSetting.CrystalLocalPrice);
        // Crystals are included, coins are not: containers known at 400 and 3 crystals worth 50
        // each show 550.
        clarifiedValueLabel.Text = $"{TradeExchangeView.CalcContainerValueKnown(city, containers) + TradeExchangeView.CalcRaisingValueByCrysral(crystal):N0}";
        // Only the number of containers with unknown prices is shown, never their worth.
        unClarifiedCountLabel.Text = TradeDecorator.Text("ProductContainer.Amount", containers.Count(cargo => cargo.IsUnknownPrice(city)));
        (coinLabel.Text, addedCrystalLabel.Text) = ($"{coin:N0}", $"{crystal}");
        UpdateCrystalLabelColor();
    }

    /// <summary>
    /// Compares the crystals owned now with those offered: 3 owned for 5 offered warns, 5 owned
    /// doesn't.
    /// </summary>
    public void UpdateCrystalLabelColor() => addedCrystalLabel.Warn(Game.User.Crystal < crystal);
}

/// <summary>The details of an offer in a window of their own.</summary>
public class TradeValueDetailWindow : WindowUI
{
    [Authored]
    private TradeValueDetailView tradeValueDetailView = null!;

    public void Initialize(TradeShipCityModel city, List<TradeShipProductContainerModel> containers, int coin, int crystal) =>
        tradeValueDetailView.Initialize(city, containers, coin, crystal);
}
