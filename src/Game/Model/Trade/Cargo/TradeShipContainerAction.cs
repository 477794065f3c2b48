/*
 * Sends changes of crew and cargo to the server and carries the answers over to the ship and the
 * player's stores. Most cargo calls answer with a list of containers, which Stowed hands to the
 * ship; Replanned also fetches the voyage while the ship is at sea. Crew edits, fuel and
 * RemoveContainers have answers of their own kind, and Sell gets no cargo back. What the answer
 * doesn't tell, such as coins spent or goods returned to storage, is booked here in a further
 * Done.
 */
using Api;
using Model;
using R3;
using Category = Model.MstCityProductEnums.Category;

namespace Marrowby;

/// <summary>What can be done with crew and cargo. Crystals are booked by the screen that has asked for them.</summary>
public class TradeShipContainerAction(UserModel user)
{
    /// <summary>
    /// Taken once: an instance keeps working on the ship that the user had when it was made.
    /// </summary>
    private readonly TradeShipModel tradeShip = user.TradeShip;

    public Promise<Unit> EditProductContainers(
        List<TradeShipStagingProductContainerModel>? addContainers, List<TradeShipStagingProductContainerModel>? removeContainers)
    {
        var (added, removed) = (addContainers ?? [], removeContainers ?? []);
        // Added containers go out as whole records, since Build gives them no id; for removed ones
        // the id is enough.
        return Stowed(TradeShipProductContainerApi.Edit(added.ConvertAll(static cargo => cargo.Data), Ids(removed))).Done(_ =>
        {
            // Returned goods are booked before the loaded ones are taken. If storage holds none of
            // a product and one piece is swapped for another, the count goes from 0 to 1 and back
            // to 0, not below.
            removed.ForEach(AddUserItem);
            // Pieces bought for this loading were never in storage, so they mustn't be taken from
            // it: of three added pieces, one of them bought, two are deducted.
            added.FindAll(static cargo => !cargo.IsBoughtMoney).ForEach(RemoveUserItem);
        });
    }

    public Promise<Unit> EditAvatarContainers(List<TradeShipAvatarContainerModel> addContainers, List<TradeShipAvatarContainerModel> removeContainers) =>
        TradeShipAvatarContainerApi.Edit(addContainers.ConvertAll(static place => place.Data), Ids(removeContainers)).Done(tradeShip.UpdateAvatarContainers).AsUnit();

    /// <summary>
    /// The answer is the ship itself, not a list of containers. Only goods go back to the player's
    /// stores; crew have nothing to return.
    /// </summary>
    public Promise<Unit> RemoveContainers(List<TradeShipProductContainerModel> removeProducts, List<TradeShipAvatarContainerModel> removeAvatars) =>
        TradeShipApi.RemoveContainers(Ids(removeProducts), Ids(removeAvatars)).Done(tradeShip.UpdateTradeShip).Done(_ => removeProducts.ForEach(AddUserItem)).AsUnit();

    /// <summary>
    /// The containers given in exchange don't return to the player's stores. Both money and crystal
    /// are sent, but only the money is booked here.
    /// </summary>
    public Promise<Unit> Exchange(
        MstCityProduct cityProduct, int amount, List<TradeShipProductContainerModel> exchangeContainers, int money, int crystal, int? costumeColorId) =>
        Stowed(TradeShipProductContainerApi.Exchange(cityProduct, amount, Ids(exchangeContainers), money, crystal, costumeColorId)).Done(_ => tradeShip.SpendMoney(money));

    public Promise<Unit> Lock(List<TradeShipProductContainerModel> lockContainers) => Replanned(TradeShipProductContainerApi.Lock(Ids(lockContainers)));

    /// <summary>
    /// Unlike RemoveContainers, this puts nothing back into the player's stores.
    /// </summary>
    public Promise<Unit> DiscardContainers(List<TradeShipProductContainerModel> discardContainers) =>
        Replanned(TradeShipProductContainerApi.Discard(Ids(discardContainers)));

    public Promise<Unit> Sell(List<TradeShipProductContainerModel> sellContainers, int money)
    {
        var sold = Ids(sellContainers);
        // Sell's answer brings no cargo, so what stays is worked out here from the ids: with 4, 5
        // and 6 on board and 5 sold, the records of 4 and 6 remain.
        var remaining = tradeShip.ProductContainers.FindAll(cargo => !sold.Contains(cargo.Id)).ConvertAll(static cargo => cargo.Data);
        return TradeShipProductContainerApi.Sell(sold).Done(_ =>
        {
            // Earnings are booked as negative spending, so a sale for 300 calls SpendMoney(-300).
            // The sum is the caller's; the server isn't sent it.
            tradeShip.SpendMoney(-money);
            tradeShip.UpdateProductContainers(remaining);
        });
    }

    /// <summary>
    /// The price isn't sent. It is booked as given and not multiplied by the amount.
    /// </summary>
    public Promise<Unit> Buy(int mstCityProductId, int amount, int price, int? mstCostumeColorId) =>
        Stowed(TradeShipProductContainerApi.Buy(mstCityProductId, amount, mstCostumeColorId)).Done(_ => tradeShip.SpendMoney(price));

    public Promise<Unit> BuyWithCrystal(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        Stowed(TradeShipProductContainerApi.BuyWithCrystal(mstCityProductId, amount, mstCostumeColorId));

    /// <summary>The answer tells what money is left, whatever the price was said to be.</summary>
    public Promise<Unit> FuelBuy(int mstCityProductId, int amount, int price, int? mstCostumeColorId) =>
        TradeShipProductContainerApi.FuelBuy(mstCityProductId, amount, mstCostumeColorId).Done(tradeShip.UpdateTradeShip).AsUnit();

    public Promise<Unit> FuelBuyWithCrystal(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        TradeShipProductContainerApi.FuelBuyWithCrystal(mstCityProductId, amount, mstCostumeColorId).Done(tradeShip.UpdateTradeShip).AsUnit();

    /// <summary>Removes a retired avatar from the crew; the server has done so with the retirement.</summary>
    public void DeleteAvatarContainer(AvatarModel retireAvatar) =>
        tradeShip.UpdateAvatarContainers([.. tradeShip.AvatarContainers.Where(place => place.AvatarId != retireAvatar.id).Select(static place => place.Data)]);

    public void AddUserItem(TradeShipProductContainerModel container) =>
        Move(container, user.Items.ObtainItem, user.Costumes.IncreaseAmount, user.StoredFacilities.IncreaseAmount);

    /// <summary>
    /// Shares Move with AddUserItem, so that a piece is taken from the same store to which it would
    /// return.
    /// </summary>
    public void RemoveUserItem(TradeShipProductContainerModel container) =>
        Move(container, user.Items.UseItem, user.Costumes.DecreaseAmount, user.StoredFacilities.DecreaseAmount);

    /// <summary>No container can hold anything but these three.</summary>
    internal static void Move(TradeShipProductContainerModel container, Action<int, int> item, Action<MstCostume, MstCostumeColor, int> costume, Action<int, int> facility)
    {
        const int one = TradeShipProductContainerModel.ContentsAmount;
        if (container.Category == Category.Costume)
        {
            costume(container.MstCostume, container.MstCostumeColor!, one);
        }
        else
        {
            (container.IsItem ? item : facility)(container.ProductId, one);
        }
    }

    private static List<int> Ids<T>(List<T> containers)
        where T : IIdentifiedModel => containers.ConvertAll(static container => container.Id);

    private Promise<Unit> Stowed(Promise<List<Data.TradeShipProductContainer>> answer) => answer.Done(tradeShip.UpdateProductContainers).AsUnit();

    /// <summary>At sea the server plans the voyage anew around the changed cargo, so the ship takes over the new plan with it.</summary>
    private Promise<Unit> Replanned(Promise<List<Data.TradeShipProductContainer>> answer) => tradeShip.IsVoyaging
        ? Stowed(answer).Then(_ => TradeShipVoyageApi.Fetch()).Done(tradeShip.UpdateVoyage).AsUnit()
        : Stowed(answer);
}
