/*
 * Sends the player's decisions at sea to the server and brings the answers into the ship. Commands
 * answered with a whole voyage go through Store, which hands it to UpdateVoyage; setting sail,
 * burning coal and taking the reward have further steps of their own. Diaries and battle histories
 * are only converted to models and given to the caller, and the ship isn't touched.
 */
using Api;
using R3;

namespace Marrowby;

/// <summary>What can be done at sea. The ship knows the answer before the promise resolves; a failure changes nothing.</summary>
public class TradeShipVoyageAction(UserModel user)
{
    /// <summary>
    /// Taken once, so this object keeps working on the ship that the user had when it was built.
    /// </summary>
    private readonly TradeShipModel tradeShip = user.TradeShip;

    public Promise<Unit> VoyageToCity()
    {
        // Comes before the request, while Voyage is still the one from before the answer.
        tradeShip.Voyage.DeleteVoyageStorage();
        return TradeShipVoyageApi.Create().Done(tradeShip.UpdateVoyageBundle).AsUnit();
    }

    /// <summary>With pirates the negative answer tries to escape.</summary>
    public Promise<Unit> EventActionDecide(int voyageEventId, VoyageEventSelection selection) =>
        Store(TradeShipVoyageApi.EventActionDecide(voyageEventId, selection));

    /// <summary>Burns coal from the cargo, what isn't locked first.</summary>
    public Promise<Unit> ChargeFuel(int voyageEventId, int coalAmount, int refinedCoalAmount, int crystalAmount)
    {
        var setting = Game.Mst.TradeSetting;
        var coal = tradeShip.ContainersOf(setting.CoalItem, coalAmount).Concat(tradeShip.ContainersOf(setting.RefinedCoalItem, refinedCoalAmount));
        // The list fixes the ids now. A lazy query would run again when the answer arrives, by
        // which time the cargo may differ from what was sent.
        var burnt = coal.Select(static cargo => cargo.Id).ToList();
        // The answer holds only the voyage, so the burnt cargo is taken out here: of containers 4,
        // 7 and 9 with 7 burnt, the records of 4 and 9 are passed on.
        return Store(TradeShipVoyageApi.ChargeFuel(voyageEventId, burnt, crystalAmount)).Done(_ =>
            tradeShip.UpdateProductContainers([.. tradeShip.ProductContainers.Where(cargo => !burnt.Contains(cargo.Id)).Select(static cargo => cargo.Data)]));
    }

    public Promise<Unit> Repair(int voyageEventId, bool withCrystal) => Store(TradeShipVoyageApi.Repair(voyageEventId, withCrystal));

    public Promise<Unit> Retire() => Store(TradeShipVoyageApi.Retire());

    public Promise<Unit> RetireFromEvent(int voyageEventId) => Store(TradeShipVoyageApi.RetireFromEvent(voyageEventId));

    public Promise<Unit> EncountNextHappening() => Store(TradeShipVoyageApi.EncountNextHappening());

    public Promise<Unit> ReduceWaitingTime(int voyageEventId) => Store(TradeShipVoyageApi.ReduceWaitingTime(voyageEventId));

    /// <summary>Counts the arrival; abroad the friendship grows, and with it the cities that the ship knows.</summary>
    public Promise<Unit> RewardReceive()
    {
        // Held from before the request, so that the arrival and the friendship go to the same city
        // even if the ship's current city changes meanwhile.
        var city = tradeShip.CurrentCity!;
        return TradeShipVoyageApi.ReceiveReward().Done(answer =>
        {
            // Must come first, because the reward is read back from the voyage further down.
            tradeShip.Voyage.UpdateRewardReceive(answer);
            city.IncrementArrivalCount();
            if (city.MstCity.IsHome)
            {
                return;
            }

            var reward = tradeShip.Voyage.Reward!;
            city.FriendshipPoint += reward.FriendshipPoint;
            if (reward.IsExistsRewardActivateCities)
            {
                tradeShip.ActivateTradeShipCities(reward.GetRewardActivateCities());
            }
        }).AsUnit();
    }

    public Promise<List<TradeShipVoyageDiaryModel>> ReceiveDiaries() =>
        TradeShipVoyageApi.Diaries().Select(static entries => entries.ConvertAll(static entry => new TradeShipVoyageDiaryModel(entry)));

    public Promise<List<TradeShipVoyageBattleHistoryModel>> ReceiveBattleHistories(int voyageEventId) =>
        TradeShipVoyageApi.BattleHistories(voyageEventId).Select(static lines => lines.ConvertAll(static line => new TradeShipVoyageBattleHistoryModel(line)));

    /// <summary>
    /// AsUnit drops the record from the promise; callers read the outcome from the ship.
    /// </summary>
    private Promise<Unit> Store(Promise<Data.TradeShipVoyage> request) => request.Done(tradeShip.UpdateVoyage).AsUnit();
}
