namespace Marrowby;

/// <summary>The player's ship with all that is on it.</summary>
public class TradeShipModel(UserModel user, Data.TradeShip data)
{
    private readonly UserModel user = user;
    private readonly Data.TradeShip data = data;

    /// <summary>Some of an item is on board.</summary>
    public bool Carries(int mstItemId) => data.productContainers?.Exists(cargo =>
        cargo.category == Model.MstCityProductEnums.Category.Item && cargo.productId == mstItemId) == true;
}
