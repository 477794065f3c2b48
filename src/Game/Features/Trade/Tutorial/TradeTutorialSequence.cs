using System.Collections;
using System.Numerics;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// A step of the first voyage. It only narrows the usual screens down, and waits until the player has reached its goal through them.
/// </summary>
public abstract class TradeTutorialSequence
{
    private readonly List<TutorialButtonLocker> buttonLocks = [];
    private readonly List<BaseUI> indicators = [];

    /// <summary>Asked every frame.</summary>
    public abstract bool IsCompleted { get; }

    protected static TradeShipModel Ship => Game.User.TradeShip;

    /// <summary>Where the ship's page opens for it.</summary>
    protected virtual TradeShipView.Tab? ForcedTab => null;

    protected TradeWindow tradeWindow { get; private set; } = null!;

    /// <summary>
    /// Resolves when the goal is reached. Clearing the disposer breaks the step off, and it begins anew the next time; but one
    /// whose last deed has closed the window still ends in order.
    /// </summary>
    public Promise<Unit> Begin(CompositeDisposable disposer)
    {
        if (IsCompleted)
        {
            return UnitPromise.Resolved;
        }

        var done = new Deferred<Unit>();
        TradeTutorial.ForceSelectedTab = ForcedTab;
        BeforeTask();
        var routine = TradeManager.Instance.StartRoutine(Run());
        disposer.Add(Disposable.Create(() =>
        {
            if (done.IsPending)
            {
                routine.Stop();
                End(IsCompleted && TradeManager.Instance.IsActiveAndEnabled);
            }
        }));
        return done;

        IEnumerator Run()
        {
            yield return null;
            tradeWindow = UIManager.Instance.RootNavigationController.UIs.OfType<TradeWindow>().First();
            yield return Flow();
            yield return new WaitUntil(() => IsCompleted);
            End(true);
            done.Resolve(default);
        }
    }

    protected virtual IEnumerator ShowScenario(string scenarioKey) => TradeTutorialScenario.Show(scenarioKey);

    /// <summary>Lets a chart glide to the first city, while the player can do nothing.</summary>
    protected static IEnumerator ScrollToHilminer(Action<Model.MstCity> scroll)
    {
        var gliding = new Deferred<Unit>();
        scroll(Game.Mst.Cities.Find(static city => city.IsHilminer)!);
        Observable.Timer(TimeSpan.FromSeconds(1)).Subscribe(gliding.Resolve).AddTo(TradeManager.Instance);
        return TradeSteps.UntilSettled(TradeManager.Locked(gliding));
    }

    protected abstract IEnumerator Flow();

    /// <summary>Called in the frame in which the trade window opens, before it asks the server for anything.</summary>
    protected virtual void BeforeTask()
    {
    }

    protected virtual void AfterTask()
    {
    }

    /// <summary>The page of that kind in the trade window, wherever it lies.</summary>
    protected T? Page<T>()
        where T : BaseUI => tradeWindow.LocalNavigation!.UIs.OfType<T>().FirstOrDefault();

    /// <summary>Whether a window or page of that kind is on top and at rest.</summary>
    protected bool IsBefore<T>() =>
        UIManager.Instance.RootNavigationController.TopUI is { IsAnimating: false } top
        && (top is T || (top == tradeWindow && top.LocalNavigation!.TopUI is T and BaseUI { IsAnimating: false }));

    protected WaitUntil WaitUIPush<T>() => new(IsBefore<T>);

    protected void AddIndicator(Component target, float x = 0, Indicator.Direction direction = Indicator.Direction.Down)
    {
        var indicator = UIManager.Instance.GenerateUI<Indicator>();
        Attach(indicator, target);
        indicator.Initialize(direction, Indicator.Type.UI, Indicator.LabelType.Tap, target.Object, new Vector2(x, direction == Indicator.Direction.Down ? 20 : -20));
    }

    /// <summary>Hangs a hint on something, above all else, until the step ends.</summary>
    protected void Attach(BaseUI hint, Component target)
    {
        Util.Reparent(target.Object, hint.Object);
        hint.BaseDepth = UIManager.NextUnusedPanelDepth();
        hint.BaseRenderQueue = UIManager.NextUnusedRenderQueue() - 1;
        hint.Open();
        indicators.Add(hint);
    }

    protected void AddLockedButton(params Button[] buttons) => buttonLocks.AddRange(buttons.Select(static button => new TutorialButtonLocker(button)));

    protected void ClearIndicators()
    {
        indicators.ForEach(static hint => hint.Alive()?.Close());
        indicators.Clear();
    }

    protected void ResetLocks()
    {
        buttonLocks.ForEach(static locker => locker.DisposeAndReset());
        buttonLocks.Clear();
    }

    private void End(bool isReached)
    {
        TradeTutorial.ForceSelectedTab = null;
        buttonLocks.ForEach(static locker => locker.Dispose());
        buttonLocks.Clear();
        ClearIndicators();
        if (isReached)
        {
            AfterTask();
        }
    }
}

/// <summary>Keeps a button disabled, whatever its screen wants.</summary>
public sealed class TutorialButtonLocker : IDisposable
{
    private readonly Button button;
    private readonly bool originalButtonEnable;
    private readonly IDisposable observer;

    public TutorialButtonLocker(Button button)
    {
        (this.button, originalButtonEnable, button.Enabled) = (button, button.Enabled, false);
        observer = Observable.EveryUpdate().Subscribe(_ => button.Enabled = false).AddTo(button);
    }

    /// <summary>The button stays disabled until its screen looks after it.</summary>
    public void Dispose() => observer.Dispose();

    public void DisposeAndReset()
    {
        Dispose();
        button.Alive()?.Enabled = originalButtonEnable;
    }
}
