#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>More crystals in a pack for a while.</summary>
public class OprBonusCrystalSale
{
    public string productId;
    public int increaseBonusAmount;
    public GameTime startAt;
    public GameTime endAt;

    public static bool IsCrystalCampaign => Game.Opr.BonusCrystalSales.Exists(sale => sale.IsActive);

    /// <summary>Unlike other sales it is over at the very end.</summary>
    public bool IsActive
    {
        get
        {
            var now = GameTime.Now;
            return startAt <= now && now < endAt;
        }
    }

    public int BeforeCrystalAmount => CrystalPacks.Crystals(productId);

    public int AfterCrystalAmount => BeforeCrystalAmount + increaseBonusAmount;

    /// <summary>In percent, cut off.</summary>
    public int IncreasePercentage => (int)(IncreaseRate() * 100);

    public static OprBonusCrystalSale FindByProductId(string productId) =>
        Game.Opr.BonusCrystalSales.Find(sale => sale.productId == productId);

    public float IncreaseRate() => BeforeCrystalAmount == 0 ? 0 : increaseBonusAmount / (float)BeforeCrystalAmount;
}
