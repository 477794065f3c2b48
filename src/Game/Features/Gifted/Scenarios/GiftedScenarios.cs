using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Decides which scene of the gifted event is due: when the town is loaded, and once a second while the player is free.</summary>
public class GiftedScenarios : Component
{
    private static readonly TimeSpan observeSeconds = TimeSpan.FromSeconds(1);

    [Authored]
    private GiftedScenarioStartFlow startFlow = null!;

    [Authored]
    private GiftedScenarioVisitFlow visitFlow = null!;

    [Authored]
    private GiftedScenarioAwayFlow awayFlow = null!;

    [Authored]
    private GiftedScenarioReturnFlow returnFlow = null!;

    private IDisposable? observeDisposer;

    /// <summary>An announcement waits for its turn.</summary>
    private bool suspendObserve;

    private static IGiftedModel Gifted => Game.User.Gifted;

    /// <summary>The child only comes home with a load of the town.</summary>
    public IScenarioFlow? SelectScenarioFlow() =>
        !SceneContext.IsHome ? null
        : !Gifted.IsEntered ? (GiftedManager.EventCreatable ? startFlow : null)
        : Gifted.WillVisit ? visitFlow
        : Gifted.WillGoAway ? awayFlow
        : Gifted.WillReturnHome ? returnFlow
        : null;

    public void StartObserve()
    {
        if (NeedObserveScenario())
        {
            observeDisposer ??= Observable.Interval(observeSeconds).Subscribe(_ => ObserveScenario());
        }
    }

    public void DisposeObserve()
    {
        observeDisposer?.Dispose();
        observeDisposer = null;
    }

    protected override void OnDestroyed() => DisposeObserve();

    private static bool NeedObserveScenario() => Gifted is { IsEntered: true, IsGrowing: true } && GiftedManager.EventVisible;

    /// <summary>A scene that the server has refused isn't tried again before the next load.</summary>
    private void ObserveScenario()
    {
        if (!NeedObserveScenario())
        {
            DisposeObserve();
        }
        else if (!suspendObserve && !IngameController.Scenario!.InScenario && !ObserveVisitReward())
        {
            ObserveAway();
        }
    }

    private bool ObserveVisitReward() => Gifted.WillVisit && Announce(visitFlow, Localization.Get("Gifted.Observe.VisitPrince2"));

    private bool ObserveAway() => Gifted.WillGoAway && Announce(awayFlow, Gifted.Avatar is { Age: >= GiftedModel.AwayAge } grown
        ? string.Format(Localization.Get("Gifted.Observe.AwayAge"), grown.name)
        : Localization.Get("Gifted.Observe.ScenarioEnd"));

    /// <summary>Announces a scene by a banner. The scene follows when the player has read it, which is only possible while the player is free.</summary>
    private bool Announce(GiftedScenarioFlow flow, string message)
    {
        if (flow.WasPlayed)
        {
            return false;
        }

        suspendObserve = true;
        SimpleMessageNotifier.Instance.Add(message, SimpleMessage.Pattern.Gifted).AddTo(this).Done(banner =>
        {
            var read = new Deferred<Unit>();
            banner.onFinish += () => read.Resolve(Unit.Default);
            suspendObserve = false;
            IngameController.Scenario!.ReserveInterruptScenario(flow, read);
        });
        return true;
    }
}
