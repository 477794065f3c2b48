using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Shows how an event ended that the player had chosen to wait out, as soon as the town or the chart is in view.</summary>
public class TradeVoyageEventUIPresenter
{
    private readonly CompositeDisposable disposer = [];

    public void Initialize(TradeShipVoyageEventModel voyageEvent)
    {
        if (UIManager.Instance.RootNavigationController.UIs.Exists(static ui => ui is TradeVoyageHappeningWindow))
        {
            return;
        }

        TradeManager.Instance.Own(disposer);

        // Of several who wait for that moment, another one may have taken it.
        disposer.Add(IngameController.ReactiveIsNormal.Where(static isNormal => isNormal && IngameController.IsNormalState).Take(1).Subscribe(_ =>
        {
            ShowTradeSummary(false);
            GenerateWindow(voyageEvent, static () => ShowTradeSummary(true));
        }));
        if (!disposer.IsDisposed)
        {
            // What is asked of the server may change the plan. In each frame this comes before the chart, which would open the next event.
            disposer.Add(Observable.EveryUpdate(EngineLoop.FixedFrames).Where(static _ => TradeManager.State.IsNormal.CurrentValue && !UIManager.Instance.IsLocked).Take(1)
                .Subscribe(_ => GenerateWindow(voyageEvent, null)));
        }
    }

    private static void ShowTradeSummary(bool isShown) => IngameController.IngamePanel?.Normal.Status.SetActiveTradeSummary = isShown;

    private void GenerateWindow(TradeShipVoyageEventModel voyageEvent, Action? onClose)
    {
        disposer.Dispose();

        // The ship may have turned back, or left on another voyage, before the player looked.
        if (Game.User.TradeShip.Voyage.Latest(voyageEvent) is null)
        {
            onClose?.Invoke();
            return;
        }

        var window = UIManager.Instance.PresentUI<TradeVoyageHappeningWindow>();
        window.InitializeEventResult(voyageEvent);
        window.OnDisappeared = onClose;
    }
}
