/*
 * Sends repair requests for the player's ship and passes each answer to UpdateRepair, so the
 * repair model that others hold changes in place.
 */
using Api;
using R3;

namespace Marrowby;

/// <summary>What can be done about damage.</summary>
public class TradeShipRepairAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;

    public Promise<Unit> CreateRepair(List<int> addAvatarIds) => TradeShipRepairApi.Create(addAvatarIds).Done(tradeShip.UpdateRepair).AsUnit();

    public Promise<Unit> RepairAddAvatar(List<int> addAvatarIds) => TradeShipRepairApi.AddAvatar(addAvatarIds).Done(tradeShip.UpdateRepair).AsUnit();
}
