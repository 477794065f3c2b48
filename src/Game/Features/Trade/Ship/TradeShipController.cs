/*
 * Mirrors the ship's state for the screens and sends their orders for it. `Initialize` must run
 * before anything else, because the user and the ship are unset until then; from there `Sample`
 * copies four values of the model into reactive properties on every frame. The orders go the other
 * way, through the user's `TradeShipAction` and wrapped in `TradeManager.Locked`. Their effects
 * reach the screens by the next sample and not through the promise.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>How screens deal with the ship: under a lock, and no longer than the town is shown. It also tells when the ship changes.</summary>
public class TradeShipController
{
    private readonly ReactiveProperty<int> durability = new();
    private readonly ReactiveProperty<int> fuel = new();
    private readonly ReactiveProperty<bool> isVoyaging = new();
    private readonly ReactiveProperty<List<TradeShipAvatarContainerModel>> reactiveAvatarContainers = new([]);
    private UserModel user = null!;
    private TradeShipModel tradeShip = null!;

    public ReadOnlyReactiveProperty<int> ReactiveDurability => durability;

    /// <summary>At sea it sinks by itself.</summary>
    public ReadOnlyReactiveProperty<int> ReactiveFuel => fuel;

    public ReadOnlyReactiveProperty<bool> ReactiveIsVoyaging => isVoyaging;

    public ReadOnlyReactiveProperty<List<TradeShipAvatarContainerModel>> ReactiveAvatarContainers => reactiveAvatarContainers;

    private TradeShipAction Action => user.TradeShipAction;

    public void Initialize(UserModel user)
    {
        this.user = user;
        tradeShip = user.TradeShip;
        // Fills the properties at once, so that whoever subscribes right after `Initialize`
        // doesn't first see 0 and false.
        Sample();
        Observable.EveryUpdate().Subscribe(_ => Sample()).AddTo(TradeManager.Instance);
    }

    /// <summary>
    /// The answer itself is dropped; the caller gets the ship held here, the same object that is
    /// sampled.
    /// </summary>
    public Promise<TradeShipModel> ChangeName(string name) => TradeManager.Locked(Action.ChangeName(name)).Select(_ => tradeShip);

    public Promise<Unit> SelectDestination(MstCity city) => TradeManager.Locked(Action.SelectDestination(city));

    public Promise<Unit> EditMoney(int money) => TradeManager.Locked(Action.EditMoney(money));

    public Promise<Unit> ChargeFuelInCity(int coal, int refinedCoal, int crystal, bool useContainer) =>
        TradeManager.Locked(Action.ChargeFuel(coal, refinedCoal, crystal, useContainer));

    public Promise<Unit> Upgrade(UpgradeCategory category) => TradeManager.Locked(Action.Upgrade(category));

    public Promise<Unit> UpgradeWithCrystal(UpgradeCategory category) => TradeManager.Locked(Action.UpgradeWithCrystal(category));

    public Promise<Unit> UpgradeItemVend(MstItem item, int requireAmount) => TradeManager.Locked(Action.UpgradeItemVend(item, requireAmount));

    /// <summary>
    /// The voyage is reset only when the request succeeds; after a refusal it stays as it was.
    /// </summary>
    public Promise<Unit> RetireInCity() => TradeManager.Locked(Action.Retire()).Done(_ => TradeManager.VoyageController.Reset(user));

    public Promise<Unit> RetireCompleteWithCrystal() =>
        TradeManager.Locked(Action.RetireCompleteWithCrystal()).Done(static _ => TradeManager.VoyageController.ClearVoyageAndNotify());

    public Promise<Unit> CityRepair(bool withCrystal) => TradeManager.Locked(Action.CityRepair(withCrystal));

    public Promise<Unit> TutorialDone() => TradeManager.Locked(Action.TutorialDone());

    /// <summary>Each change of the crew brings a list of its own.</summary>
    private void Sample()
    {
        // Assigning an equal value notifies nobody, so polling on every frame stays silent until
        // something really changes.
        fuel.Value = tradeShip.CurrentFuel;
        durability.Value = tradeShip.CurrentDurability;
        isVoyaging.Value = tradeShip.IsVoyaging;
        // Lists are compared by reference here, so a crew list changed in place would go
        // unnoticed.
        reactiveAvatarContainers.Value = tradeShip.AvatarContainers;
    }
}
