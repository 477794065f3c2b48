using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>What the screens of orders call, and the watch on the time of the order that the ship carries.</summary>
public sealed class TradeOrderController : IDisposable
{
    private readonly CompositeDisposable disposalble = [];
    private readonly SerialDisposable orderObserver = new();
    private readonly UserModel user;

    public TradeOrderController(UserModel user)
    {
        this.user = user;
        disposalble.Add(orderObserver);
        disposalble.Add(user.TradeShip.CityOrder.Subscribe(CreateOrderObserver));
    }

    /// <summary>Has the city where the ship lies write its orders, unless it has.</summary>
    public Promise<Unit> PrepareOrder() => user.TradeShip.CurrentCity!.OrderDrawn || user.TradeShip.IsHome
        ? Promises.Resolved(Unit.Default)
        : user.TradeShipOrderAction.Show().AddTo(disposalble);

    public Promise<Unit> Receive(MstCityOrder mstCityOrder) => TradeManager.Locked(user.TradeShipOrderAction.Receive(mstCityOrder));

    public Promise<Unit> Deliver() => TradeManager.Locked(user.TradeShipOrderAction.Deliver());

    public Promise<Unit> DeliverWithCrystal() => TradeManager.Locked(user.TradeShipOrderAction.DeliverWithCrystal());

    public void Dispose() => disposalble.Dispose();

    private void CreateOrderObserver(TradeShipCityOrderModel? order) =>
        orderObserver.Disposable = order?.EndingTimer.Subscribe(static _ => { }, _ => OnOrderFail(order));

    /// <summary>The bad news waits until the player looks at the town, the chart or a city.</summary>
    private void OnOrderFail(TradeShipCityOrderModel order)
    {
        SequenceManager.Instance.Generate<SequenceOrderFailure>().SetParameters(order, order.ReceivedCity!);
        Debug.Log("registed OrderFailureEvent from controller");
        disposalble.Add(Observable.Merge(IngameController.ReactiveIsNormal, TradeManager.State.IsNormal, TradeManager.State.IsCityMenuPopupable)
            .Where(static _ => IngameController.IsNormalState || TradeManager.State.IsNormal.CurrentValue || TradeManager.State.IsCityMenuPopupable.CurrentValue)
            .Take(1)
            .Subscribe(static _ =>
            {
                SequenceManager.Instance.StartSequence();
                Debug.Log("fired StartSequence() from controller");
            }));
    }
}
