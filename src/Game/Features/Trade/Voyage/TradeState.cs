using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Where in the trade's screens the player is. It switches nothing; others wait for its flags.</summary>
public sealed class TradeState : IDisposable
{
    private readonly ReactiveProperty<bool> isTradeMode = new();
    private readonly ReactiveProperty<bool> isNormal = new();
    private readonly ReactiveProperty<bool> isCityMenuPopupable = new();
    private readonly CompositeDisposable disposable = [];
    private readonly SerialDisposable pendingUpdate = new();
    private IngameController.SceneState.State ingameState;
    private TradeWindow? window;

    public TradeState()
    {
        var root = UIManager.Instance.RootNavigationController;
        root.OnPushUI += OnUIChange;
        root.OnPopUI += OnUIChange;
        disposable.Add(pendingUpdate);
        disposable.Add(Disposable.Create(() =>
        {
            root.OnPushUI -= OnUIChange;
            root.OnPopUI -= OnUIChange;
        }));
        disposable.Add(IngameController.ReactiveState.Subscribe(state =>
        {
            ingameState = state;
            UpdateState();
        }));
    }

    /// <summary>The trade window is open.</summary>
    public ReadOnlyReactiveProperty<bool> IsTradeMode => isTradeMode;

    /// <summary>Nothing lies over its first screen: what happens at sea may be shown.</summary>
    public ReadOnlyReactiveProperty<bool> IsNormal => isNormal;

    /// <summary>Nothing lies over the menu of a city.</summary>
    public ReadOnlyReactiveProperty<bool> IsCityMenuPopupable => isCityMenuPopupable;

    public void Dispose() => disposable.Dispose();

    private void OnUIChange(BaseUI ui)
    {
        if (ui is TradeWindow opened && window is null)
        {
            window = opened;
            window.LocalNavigation!.OnPushUI += OnTradeUIChange;
            window.LocalNavigation.OnPopUI += OnTradeUIChange;
        }
        else if (ui is TradeWindow)
        {
            window!.LocalNavigation!.OnPushUI -= OnTradeUIChange;
            window.LocalNavigation.OnPopUI -= OnTradeUIChange;
            window = null;
        }

        isTradeMode.Value = window is not null;
        OnTradeUIChange(ui);
    }

    /// <summary>One screen often goes as another comes, so the stack is looked at when the frame is over.</summary>
    private void OnTradeUIChange(BaseUI ui) => pendingUpdate.Disposable = Observable.EveryUpdate(EngineLoop.EndFrames).Take(1).Subscribe(_ => UpdateState());

    private void UpdateState()
    {
        var top = window is not null && ingameState == IngameController.SceneState.State.UI ? UIManager.Instance.RootNavigationController.AllTopUI : null;
        isNormal.Value = top is TradeWindow;
        isCityMenuPopupable.Value = top is TradeVoyageCityMenuView;
    }
}
