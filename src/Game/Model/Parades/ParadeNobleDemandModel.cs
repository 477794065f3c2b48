/*
 * Joins the numbers of the current wish with the goods that ParadeDemandBase looks up. After a
 * delivery or a call for help has been answered, the change is written into data here, without
 * loading the noble again.
 */
using Api;
using R3;

namespace Marrowby;

/// <summary>What the noble in the player's town wishes for.</summary>
public class ParadeNobleDemandModel : ParadeDemandBase
{
    private Data.ParadeNobleDemand data;

    public ParadeNobleDemandModel(Data.ParadeNobleDemand data)
    {
        this.data = data;
        Update(data);
    }

    public override int RequiredAmount => data.requiredAmount;

    public override int DeliveredAmount => data.deliveredAmount;

    /// <summary>It is left to the friends for now.</summary>
    public bool HelpRequested => data.helpRequested;

    public void Update(Data.ParadeNobleDemand data)
    {
        this.data = data;
        // The goods are looked up once and kept, so they must be set again whenever data is
        // replaced, or a changed wish would still show the old ones.
        SetGoods(data.mstItemId, data.mstCostumeId, data.mstCostumeColorId);
    }

    public override int ParadePoint(int n) => n * data.paradePoint;

    public override int RankPoint(int n) => n * data.rankPoint;

    public override int Exp(int n) => n * data.exp;

    public override int Money(int n) => n * data.money;

    /// <summary>
    /// With 10 required and 4 delivered, 6 more complete the wish. The amount isn't capped here.
    /// </summary>
    public Promise<Unit> Deliver(int amount) => ParadeNobleDemandApi.Deliver(amount).Done(_ => data.deliveredAmount += amount);

    /// <summary>What is missing is paid with crystals.</summary>
    public Promise<Unit> DeliverWithCrystal(int amount) => ParadeNobleDemandApi.DeliverWithCrystal(amount).Done(_ => data.deliveredAmount += amount);

    public Promise<Unit> RequestHelp() => ParadeNobleDemandApi.RequestHelp().Done(_ => data.helpRequested = true);

    public Promise<Unit> CancelHelp() => ParadeNobleDemandApi.CancelHelp().Done(_ => data.helpRequested = false);
}
