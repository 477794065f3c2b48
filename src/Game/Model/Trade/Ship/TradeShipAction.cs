/*
 * Sends the player's orders for the ship to the server and brings the local state in line with the
 * answer. Orders that return a whole ship go through Kept, which hands it to UpdateTradeShip.
 * Coins in the purse and items in the barn are booked here, in a further Done step, so nothing is
 * taken before the answer has come.
 */
using Api;
using Model;
using R3;

namespace Marrowby;

/// <summary>What can be done with the ship. Crystals are booked by the screen that has asked for them.</summary>
public class TradeShipAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;

    public Promise<Unit> ChangeName(string name) => Kept(TradeShipApi.ChangeName(name));

    public Promise<Unit> SelectDestination(MstCity city) => Kept(TradeShipApi.SelectDestination(city));

    public Promise<Unit> VoyageComplete() => Kept(TradeShipApi.VoyageComplete());

    public Promise<Unit> ChargeFuel(int coal, int refinedCoal, int crystal, bool useContainer) =>
        Kept(TradeShipApi.ChargeFuel(coal, refinedCoal, crystal, useContainer)).Done(_ =>
        {
            // Coal from the hold isn't booked here, because the cargo comes with the ship in the
            // answer.
            if (!useContainer)
            {
                ConsumeFuelFromBarn(coal, refinedCoal);
            }
        });

    /// <summary>From the purse into the ship; back when it is negative.</summary>
    public Promise<Unit> EditMoney(int money) => Kept(TradeShipApi.EditMoney(money)).Done(_ => user.Money -= money);

    public Promise<Unit> RepairComplete() => Kept(TradeShipApi.RepairComplete());

    public Promise<Unit> RepairCompleteWithCrystal() => Kept(TradeShipApi.RepairCompleteWithCrystal());

    public Promise<Unit> Upgrade(UpgradeCategory category) => Upgrade(category, TradeShipApi.Upgrade);

    public Promise<Unit> UpgradeWithCrystal(UpgradeCategory category) => Upgrade(category, TradeShipApi.UpgradeWithCrystal);

    /// <summary>
    /// The answer carries no ship; only the player's stock grows, by the amount asked for.
    /// </summary>
    public Promise<Unit> UpgradeItemVend(MstItem item, int requireAmount) =>
        TradeShipApi.UpgradeItemVend(item.Id, requireAmount).Done(_ => user.Items.ObtainItem(item.Id, requireAmount));

    public Promise<Unit> Retire() => Kept(TradeShipApi.Retire());

    public Promise<Unit> RetireCompleteWithCrystal() => Kept(TradeShipApi.RetireCompleteWithCrystal());

    /// <summary>
    /// The answer holds only the status, so cargo, voyage and cities stay as they are.
    /// </summary>
    public Promise<Unit> CityRepair(bool withCrystal) => TradeShipApi.CityRepair(withCrystal).Done(tradeShip.UpdateStatus).AsUnit();

    public Promise<Unit> TutorialDone() => TradeShipApi.TutorialDone().Done(_ => tradeShip.Tutorial.Done());

    /// <summary>The materials are looked up first: afterwards the next level is another.</summary>
    private Promise<Unit> Upgrade(UpgradeCategory category, Func<UpgradeCategory, Promise<Data.TradeShip>> send)
    {
        // At level 3 this picks the row of level 4; read after Kept, it would be the row of level
        // 5. The part must have a next level, or booking the materials fails on null.
        var nextUpgrade = tradeShip.NextMstTradeShipUpgrade(category)!;
        return Kept(send(category)).Done(_ => ConsumeUpgradeItem(nextUpgrade));
    }

    private void ConsumeFuelFromBarn(int coalAmount, int refinedCoalAmount)
    {
        Use(Game.Mst.TradeSetting.CoalItem!, coalAmount);
        Use(Game.Mst.TradeSetting.RefinedCoalItem!, refinedCoalAmount);
    }

    /// <summary>What was missing has been paid in crystals.</summary>
    private void ConsumeUpgradeItem(MstTradeShipUpgrade nextUpgrade)
    {
        foreach (var (item, amount) in nextUpgrade.GenerateMaterialItems())
        {
            // With 3 in stock and 5 needed, only 3 are taken.
            Use(item, Math.Min(amount, user.Items.AmountOfItem(item.Id)));
        }
    }

    private void Use(MstItem item, int amount)
    {
        // Fuel bought with crystals alone comes here with zero coal and books nothing.
        if (amount > 0)
        {
            user.Items.UseItem(item.Id, amount);
        }
    }

    private Promise<Unit> Kept(Promise<Data.TradeShip> answer) => answer.Done(tradeShip.UpdateTradeShip).AsUnit();
}
