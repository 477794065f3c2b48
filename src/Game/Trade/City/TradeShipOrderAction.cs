namespace Marrowby;

/// <summary>What can be done about a city's order.</summary>
public class TradeShipOrderAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;
}
