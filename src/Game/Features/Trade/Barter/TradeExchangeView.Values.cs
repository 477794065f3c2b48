using Model;
using Cargo = System.Collections.Generic.List<Marrowby.TradeShipProductContainerModel>;

namespace Marrowby;

// What both sides of a barter are worth, in the city's own measure. Friendship only hides values; it never changes them.
public partial class TradeExchangeView
{
    public static int CalcProductValue(MstCityProduct? product, int amount) => amount * (product?.LocalPrice ?? 0);

    public static int CalcContainerValue(TradeShipCityModel city, Cargo containers) => containers.Sum(cargo => cargo.LocalPrice(city));

    public static int CalcContainerValueKnown(TradeShipCityModel city, Cargo containers) => CalcContainerValue(city, containers.FindAll(cargo => !cargo.IsUnknownPrice(city)));

    public static int CalcContainerValueUnknown(TradeShipCityModel city, Cargo containers) => CalcContainerValue(city, containers.FindAll(cargo => cargo.IsUnknownPrice(city)));

    public static int CalcRaisingValueByCrysral(int crystalAmount) => crystalAmount * Game.Mst.TradeSetting.CrystalLocalPrice;

    public static bool IsExchangeable(TradeShipCityModel city, MstCityProduct? product, int amount, Cargo? containers, int moneyRaisingValue, int crystalRaisingValue) =>
        IsExchangeable(CalcProductValue(product, amount), CalcContainerValue(city, containers ?? []), moneyRaisingValue, crystalRaisingValue);

    public static bool IsExchangeable(int productValue, int containerValue, int raisingMoneyValue, int raisingCrystalValue) =>
        containerValue + raisingMoneyValue + raisingCrystalValue >= productValue;

    /// <summary>Whether the city would be content with one of the containers less, with a crystal less, or without the coins.</summary>
    public static bool IsTooMuch(TradeShipCityModel city, int productValue, Cargo containers, int raisingMoneyValue, int raisingCrystalValue)
    {
        var spare = CalcContainerValue(city, containers) + raisingMoneyValue + raisingCrystalValue - productValue;
        return (containers.Count > 1 && spare >= containers.Min(cargo => cargo.LocalPrice(city)))
            || (raisingCrystalValue > 0 && spare >= Game.Mst.TradeSetting.CrystalLocalPrice)
            || (raisingMoneyValue > 0 && spare >= raisingMoneyValue);
    }

    /// <summary>What is still missing.</summary>
    public static int CalcExchangeableCrystalValue(int productValue, int containerValue, int raisingMoneyValue) => Math.Max(0, productValue - containerValue - raisingMoneyValue);

    /// <summary>The crystals that make up for it.</summary>
    public static int CalcExchangeableCrystalAmount(int productValue, int containerValue, int raisingMoneyValue) =>
        (int)MathF.Ceiling((float)CalcExchangeableCrystalValue(productValue, containerValue, raisingMoneyValue) / Game.Mst.TradeSetting.CrystalLocalPrice);
}
