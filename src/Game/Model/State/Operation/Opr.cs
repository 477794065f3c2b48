using Marrowby;
using R3;

namespace Model;

/// <summary>
/// The campaigns of the moment. What the server leaves out reads as empty, and stays the same object until the next
/// update.
/// </summary>
public class Opr : OprEnums
{
    private Data.Opr data;
    private OprGarapon garapon;

    public Opr(Data.Opr data)
    {
        this.data = data;
        garapon = new OprGarapon(data.garapon);
    }

    public List<OprFirstCrystalSale> FirstCrystalSales => data.firstCrystalSales ??= [];

    public List<OprBonusCrystalSale> BonusCrystalSales => data.bonusCrystalSales ??= [];

    public List<OprTimeSale> TimeSales => data.timeSales ??= [];

    public List<OprRoulette> Roulettes => data.roulettes ??= [];

    public List<OprAssortmentSale> AssortmentSales => data.assortmentSales ??= [];

    public List<OprBeginnerSupport> BeginnerSupports => data.beginnerSupports ??= [];

    public OprLoginBonus NormalLoginBonus => data.normalLoginBonus ??= new();

    public OprLoginBonus SpecialLoginBonus => data.specialLoginBonus ??= new();

    public OprPanelMission PanelMission => data.panelMission ??= new();

    public int RecommendedRouletteId => data.recommendedRouletteId;

    public LandscapeType Landscape => data.landscape;

    public IOprGarapon Garapon => garapon;

    public IOprGaraponAction GaraponAction => garapon;

    /// <summary>Asks for the campaigns anew. After a failure the old ones stay.</summary>
    public Promise<Unit> UpdateSale() => Api.OprApi.Index().Select(answer =>
    {
        // The answer tells of resets to come only. Sales that have begun anew since the last one stay open.
        Game.User.roulettes.RemoveAll(used => Roulettes.Exists(
            roulette => roulette.id == used.oprRouletteId && roulette is { IsSaleActive: true, ExistsPassedResetAt: true }));
        data = answer;
        garapon = new OprGarapon(answer.garapon);
        return Unit.Default;
    });
}
