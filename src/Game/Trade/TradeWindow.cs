namespace Marrowby;

/// <summary>Everything about the ship happens in this window: at home the ship's own screen, elsewhere the voyage.</summary>
public class TradeWindow : WindowUI
{
    public void Initialize()
    {
        var view = UIManager.Instance.GenerateUI(Game.User.TradeShip.IsHome ? "TradeShipView" : "TradeVoyageView");
        SetRootUI(view);
        view.Object.SendMessage("Initialize");
    }

    public override void Close(bool animation)
    {
        base.Close(animation);
        TradeManager.MessageNotifier.DeleteAllTradeMessage();
    }
}
