#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A better pack while a short sale runs.</summary>
public class OprTimeSale
{
    public string beforeProductId;
    public string afterProductId;

    /// <summary>In percent, cut off.</summary>
    public int IncreasePercentage => (int)(IncreaseRate() * 100);

    public static bool IsSaleAfterProduct(string afterProductId) =>
        Game.Opr.TimeSales.Exists(sale => sale.afterProductId == afterProductId);

    /// <summary>0 without sales.</summary>
    public static int MaxIncreasePercentage() =>
        Game.Opr.TimeSales.Select(sale => sale.IncreasePercentage).DefaultIfEmpty().Max();

    public float IncreaseRate() => CrystalPacks.IncreaseRate(beforeProductId, afterProductId);
}
