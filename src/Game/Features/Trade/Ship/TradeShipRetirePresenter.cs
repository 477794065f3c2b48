using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Asks the player to confirm giving up a voyage, and has the ship towed home.</summary>
/// <param name="context">What it has begun ends with this screen.</param>
/// <param name="onRetire">The server has agreed.</param>
public class TradeShipRetirePresenter(Component context, Action onRetire)
{
    public AttentionConfirmWindow Confirm(Action onOK)
    {
        var attention = TradeDecorator.Text("Retire.Confirm.Attention");
        if (Game.User.TradeShip is { IsVoyaging: true, Voyage: { ToCity.IsHome: true, IsEncounteringEvent: false } })
        {
            attention = $"{TradeDecorator.Text("Retire.Confirm.Homeward")}\n{attention}";
        }

        var window = AttentionConfirmWindow.GenerateYesNo(TradeDecorator.Text("Retire.Confirm.Messaage"), attention, "AttentionSmallConfirmWindow");
        window.onOK = _ =>
        {
            if (!Game.User.TradeShip.IsRetiring.CurrentValue)
            {
                onOK();
            }
        };
        return window;
    }

    public void RetireInCity() => Retire(TradeManager.ShipController.RetireInCity);

    public void RetireFromEvent(TradeShipVoyageEventModel voyageEvent) => Retire(() => TradeManager.VoyageController.RetireOnEvent(voyageEvent.Id));

    /// <summary>The question goes away when the ship arrives meanwhile.</summary>
    public void RetireInVoyage()
    {
        var window = Retire(TradeManager.VoyageController.Retire);
        Observable.EveryUpdate()
            .Where(_ => !TradeManager.ShipController.ReactiveIsVoyaging.CurrentValue && !window.IsAnimating)
            .Take(1)
            .Subscribe(_ => window.Close())
            .AddTo(window);
    }

    private AttentionConfirmWindow Retire(Func<Promise<Unit>> send) => Confirm(() => send().AddTo(context).ToldIfRefused().Done(_ => onRetire()));
}
