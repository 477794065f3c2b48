/*
 * Numbers the line kinds for TradeShipVoyageBattleHistory.actionCategory; an unset field reads
 * NormalAttack.
 */
namespace Marrowby;

public enum BattleHistoryActionCategory
{
    NormalAttack = 0,
    ShipRecover = 1,
    TurnDetail = 2,
}
