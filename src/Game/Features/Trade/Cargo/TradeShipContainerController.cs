/*
 * Gives the screens one entry for each change of crew and cargo, and passes it on to the user's
 * TradeShipContainerAction. Most changes are begun at once and their promise is handed to
 * TradeManager.Locked. Lock and Discard, which can also be asked for at sea, go through the voyage
 * controller instead. Initialize must have set the user before any of them is called.
 */
using Model;
using R3;

namespace Marrowby;

/// <summary>How screens change crew and cargo: with the screen locked, and no longer than the town is shown.</summary>
public class TradeShipContainerController
{
    private UserModel user = null!;

    /// <summary>
    /// Read from the user at each call, so nothing is kept here that could grow old.
    /// </summary>
    private TradeShipContainerAction Action => user.TradeShipContainerAction;

    public void Initialize(UserModel user) => this.user = user;

    public Promise<Unit> EditProductContainers(List<TradeShipStagingProductContainerModel> addContainers, List<TradeShipStagingProductContainerModel> removeContainers) =>
        TradeManager.Locked(Action.EditProductContainers(addContainers, removeContainers));

    /// <summary>
    /// The visits are cancelled only after the request has succeeded, and only for sailors who come
    /// aboard; a refused change leaves them planned.
    /// </summary>
    public Promise<Unit> EditAvatarContainers(List<TradeShipAvatarContainerModel> addContainers, List<TradeShipAvatarContainerModel> removeContainers) =>
        TradeManager.Locked(Action.EditAvatarContainers(addContainers, removeContainers)).Done(_ => RemoveNpcSpouseSchedules(addContainers));

    /// <summary>Cancels the visits of friends planned for sailors, because they are at sea.</summary>
    public void RemoveNpcSpouseSchedules(List<TradeShipAvatarContainerModel> containers)
    {
        // An empty list changes nothing, nor does a sailor without a planned visit.
        foreach (var place in containers)
        {
            user.NpcSpouseSchedules.RemoveAll(visit => visit.AvatarId == place.AvatarId);
        }
    }

    /// <summary>
    /// Takes goods and sailors in one request; pass an empty list for the side that stays.
    /// </summary>
    public Promise<Unit> RemoveContainers(List<TradeShipProductContainerModel> removeProducts, List<TradeShipAvatarContainerModel> removeAvatars) =>
        TradeManager.Locked(Action.RemoveContainers(removeProducts, removeAvatars));

    public Promise<Unit> Exchange(
        MstCityProduct cityProduct, int amount, List<TradeShipProductContainerModel> exchangeContainers, int money, int crystal, int? costumeColorId) =>
        TradeManager.Locked(Action.Exchange(cityProduct, amount, exchangeContainers, money, crystal, costumeColorId));

    /// <summary>Makes cargo safe from the sea, even on the way.</summary>
    public Promise<Unit> Lock(List<TradeShipProductContainerModel> lockContainers) => TradeManager.VoyageController.Change(() => Action.Lock(lockContainers));

    /// <summary>
    /// Handed over as a function and not as a begun promise, so the request isn't sent before the
    /// voyage controller calls it.
    /// </summary>
    public Promise<Unit> Discard(List<TradeShipProductContainerModel> discardContainers) => TradeManager.VoyageController.Change(() => Action.DiscardContainers(discardContainers));

    /// <summary>
    /// The caller works out the proceeds; they are passed on as they are.
    /// </summary>
    public Promise<Unit> Sell(List<TradeShipProductContainerModel> sellContainers, int money) => TradeManager.Locked(Action.Sell(sellContainers, money));

    public Promise<Unit> Buy(int mstCityProductId, int amount, int price, int? mstCostumeColorId) =>
        TradeManager.Locked(Action.Buy(mstCityProductId, amount, price, mstCostumeColorId));

    /// <summary>
    /// Takes no price, unlike the purchase with coins.
    /// </summary>
    public Promise<Unit> BuyWithCrystal(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        TradeManager.Locked(Action.BuyWithCrystal(mstCityProductId, amount, mstCostumeColorId));

    public Promise<Unit> FuelBuy(int mstCityProductId, int amount, int price, int? mstCostumeColorId) =>
        TradeManager.Locked(Action.FuelBuy(mstCityProductId, amount, price, mstCostumeColorId));

    public Promise<Unit> FuelBuyWithCrystal(int mstCityProductId, int amount, int? mstCostumeColorId) =>
        TradeManager.Locked(Action.FuelBuyWithCrystal(mstCityProductId, amount, mstCostumeColorId));
}
