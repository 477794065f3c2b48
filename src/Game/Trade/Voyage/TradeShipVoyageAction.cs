namespace Marrowby;

/// <summary>What can be done at sea.</summary>
public class TradeShipVoyageAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;
}
