namespace Marrowby;

/// <summary>What can be done in a city.</summary>
public class TradeShipCityAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;
}
