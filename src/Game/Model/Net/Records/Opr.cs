/*
 * Holds the sales, roulettes, login bonuses, missions and landscape of the moment as plain fields
 * without logic. A list or object that the answer leaves out is null, so a reader must allow for
 * that.
 */
#nullable disable // What an answer leaves out stays null.

using Marrowby;

namespace Data;

/// <summary>The campaigns of the moment.</summary>
public class Opr
{
    public List<OprFirstCrystalSale> firstCrystalSales;
    public List<OprBonusCrystalSale> bonusCrystalSales;
    public List<OprTimeSale> timeSales;

    /// <summary>The roulettes on offer.</summary>
    public List<OprRoulette> roulettes;

    public List<OprAssortmentSale> assortmentSales;
    public OprLoginBonus normalLoginBonus;
    public OprLoginBonus specialLoginBonus;
    /// <summary>
    /// Stays 0 when the answer leaves it out, since an int can't be null.
    /// </summary>
    public int recommendedRouletteId;
    public List<OprBeginnerSupport> beginnerSupports;
    public OprPanelMission panelMission;

    /// <summary>The town's seasonal landscape.</summary>
    public Model.OprEnums.LandscapeType landscape;

    public OprGarapon garapon;
}
