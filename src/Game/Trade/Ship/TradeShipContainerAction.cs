namespace Marrowby;

/// <summary>What can be done with the cargo.</summary>
public class TradeShipContainerAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;
}
