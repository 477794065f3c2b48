namespace Marrowby;

/// <summary>The looks of the player's ship and of one other, as harbour, chart and screens share them.</summary>
public class TradeShipResources
{
    public const string MyShipAssetRootPath = "Prefabs/TradeShip/";
    public const string RepairShipAssetPath = MyShipAssetRootPath + "RepairShip";

    public static TradeShipResources Instance { get; } = new();

    public Prefab GetMyShipWithGrade(int tradeShipGrade) => GetOhterShip($"{MyShipAssetRootPath}TradeShip{tradeShipGrade:00}");

    /// <summary>The library keeps each template once, and all ships lie on one sheet: there is nothing to release between them.</summary>
    public Prefab GetOhterShip(string otherShipAssetPath) =>
        new(ShippedContent.Templates.Find(otherShipAssetPath) ?? throw new ArgumentException("There is no ship " + otherShipAssetPath));
}
