/*
 * Numbers the text colours for TradeShipVoyageBattleHistory.textColorType; an unset field reads
 * DefaultColor.
 */
namespace Marrowby;

public enum BattleHistoryColorType
{
    DefaultColor = 0,
    UserColor = 1,
    EnemyColor = 2,
}
