using System.Numerics;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Everything about the ship happens in this window: at home on the ship's own page, elsewhere on that of the voyage.</summary>
public class TradeWindow : WindowUI
{
    public void Initialize()
    {
        var ship = Game.User.TradeShip;
        if (!ship.IsHome)
        {
            ShowTradeVoyageView();
            return;
        }

        ShowTradeShipView();
        if (!ship.Voyage.IsRewardReceived)
        {
            new TradeShipRewardPresenter(this, ship).Receive(ship.CurrentCity, Vector3.Zero).AddTo(this);
        }
    }

    public void ShowTradeShipView() => Root<TradeShipView>().Initialize();

    public void ShowTradeVoyageView() => Root<TradeVoyageView>().Initialize();

    public override void Close(bool animation)
    {
        base.Close(animation);
        TradeManager.MessageNotifier.DeleteAllTradeMessage();
    }

    private T Root<T>()
        where T : BaseUI
    {
        var view = UIManager.Instance.GenerateUI<T>();
        SetRootUI(view);
        return view;
    }
}
