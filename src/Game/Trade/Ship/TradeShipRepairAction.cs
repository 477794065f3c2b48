namespace Marrowby;

/// <summary>What can be done about damage.</summary>
public class TradeShipRepairAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;
}
