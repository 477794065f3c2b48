namespace Marrowby;

/// <summary>What can be done with the ship.</summary>
public class TradeShipAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;
}
