namespace Marrowby;

/// <summary>What can be done about parties in a city.</summary>
public class CityPartyAction(UserModel user)
{
    private readonly TradeShipModel tradeShip = user.TradeShip;
}
