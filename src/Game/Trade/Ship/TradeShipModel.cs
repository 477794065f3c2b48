namespace Marrowby;

/// <summary>The player's ship with all that is on it.</summary>
public class TradeShipModel(UserModel user, Data.TradeShip data)
{
    private readonly UserModel user = user;
    private readonly Data.TradeShip data = data;
}
