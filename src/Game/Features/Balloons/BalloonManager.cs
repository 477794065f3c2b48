using System.Collections;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Keeps the player's balloon for the HUD while a town is shown, and opens the event's window. In other towns it only does that.</summary>
public class BalloonManager : EventManager
{
    public const int DefaultCargosCount = BalloonRules.CargosCount;

    private const int NextDay = 1;
    private static readonly TimeSpan UpdateInterval = TimeSpan.FromSeconds(1);

    private BalloonWindow? window;
    private BalloonSummaryView? summary;
    private IDisposable? observer;

    /// <summary>The player is at home, free, and can fill balloons.</summary>
    public static bool EventActive => SceneContext.IsHome && EvtBalloon.Current is { IsDisplay: true, IsActive: true } && !TutorialManager.InTutorial;

    /// <summary>The player's balloon at its last load; null until then.</summary>
    public BalloonModel? Model { get; private set; }

    /// <summary>The window will bring a new balloon when it is opened next.</summary>
    public bool IsNewOrOld => Model is { IsNew: true } or { IsOld: true };

    public int LastUnreceivedRewardCount { get; private set; }

    public bool IsOpenedWindow => window.IsAlive();

    /// <summary>The balloon on the field; null when none stands there.</summary>
    public static Balloon? FieldBalloon => FarmRoot.FixedObjects.Find<Balloon>();

    /// <summary>Counts the rewards that wait, and tells the port.</summary>
    public static void LoadRewardModel() => BalloonRewardModel.Index().AddTo(IngameController.Instance!).Done(static state =>
    {
        UpdateUnreceivedReward(state);
        FarmRoot.FixedObjects.Find<BalloonPort>()?.UpdateMessagePlate(state);
    });

    public static void UpdateUnreceivedReward(BalloonRewardModel.CurrentState currentState)
    {
        if (IngameController.Balloon is { } manager)
        {
            manager.LastUnreceivedRewardCount = currentState.UnreceivedRewardCount;
            manager.summary.Alive()?.SetUnreceivedRewardCount(currentState.UnreceivedRewardCount);
        }
    }

    /// <summary>The town doesn't wait for the balloon. It is called again when the first lessons are over.</summary>
    public override Promise<Unit> Initialize()
    {
        if (EventActive)
        {
            RefreshModel().Done(_ => StartRoutine(ShowSummary()));
            ObserveEvent();
        }

        return UnitPromise.Resolved;
    }

    /// <summary>Only looks; it never brings a new balloon. An open window hears of it.</summary>
    public Promise<BalloonModel> RefreshModel() => BalloonModel.Load(Game.User).AddTo(this)
        .ToldIfRefused()
        .Done(balloon =>
        {
            Model = balloon;
            window.Alive()?.Follow(balloon);
        });

    public void RefreshBalloonModel()
    {
        if (EventActive)
        {
            RefreshModel().Done(_ => summary.Alive()?.UpdateView());
        }
    }

    /// <summary>The screen tells how many of its cargos are still empty.</summary>
    public void RefreshBalloonModelByCargoPack(int remainAmount)
    {
        if (Model is { } balloon && balloon.UnpackedCount != remainAmount)
        {
            RefreshBalloonModel();
        }
    }

    /// <summary>The server tells how many cargos helpers have packed.</summary>
    public void RefreshBalloonModelByPolling(int helperAmount)
    {
        if (Model is { } balloon && balloon.HelpedCount != helperAmount)
        {
            RefreshBalloonModel();
        }
    }

    public override void SuspendObserve()
    {
        if (EventActive)
        {
            observer?.Dispose();
        }
    }

    public override void ResumeObserve()
    {
        if (summary.IsAlive() && summary.IsActivated)
        {
            ObserveEvent();
        }
    }

    public override void ShowReceivableReward() => BalloonRewardModel.Index().AddTo(this).Done(static state =>
    {
        UpdateUnreceivedReward(state);
        Tell(state.UnreceivedPointRewardCount, "Balloon.Receivable.PointReward.Message");
        Tell(state.UnreceivedShippingRewardCount, "Balloon.Receivable.ShippingReward.Message");
    });

    /// <summary>The balloon of the town that is shown.</summary>
    public BalloonWindow OpenWindow()
    {
        if (!SceneContext.IsHome)
        {
            var owner = IngameController.Instance!.User;
            return OpenWindowForAssistance(owner.AsPlayer(), null);
        }

        Present().Initialize(static () => FieldBalloon?.Takeoff());
        return window!;
    }

    public BalloonWindow OpenWindowForAssistance(UserProfileModel user, Action<BalloonCargoModel>? onPack)
    {
        Present().Initialize(user, onPack);
        return window!;
    }

    public BalloonWindow OpenWindowForRewards()
    {
        Present().InitializeRewards();
        return window!;
    }

    public void UpdateSummaryPanel() => summary.Alive()?.ActiveSummary();

    public void SlideOutSummaryPanel() => summary.Alive()?.SlideOutSummary();

    public void SlideInSummaryPanel()
    {
        if (EventActive)
        {
            summary.Alive()?.SlideInSummary();
        }
        else
        {
            SlideOutSummaryPanel();
        }
    }

    /// <summary>No balloon will come any more.</summary>
    public bool IsLastDayAndLastShipping() => GameTimeHelper.BeginningOfDay(NextDay) > EvtBalloon.Current.endAt && Model is { IsShippingEnd: true, IsOld: false };

    protected override void OnDestroyed() => observer?.Dispose();

    private static void Tell(int count, string key)
    {
        if (count > 0)
        {
            SimpleMessageNotifier.Instance.Add(Localization.Get(key), SimpleMessage.Pattern.Default);
        }
    }

    /// <summary>The HUD is made after the managers.</summary>
    private IEnumerator ShowSummary()
    {
        while (IngameController.IngamePanel is null)
        {
            yield return null;
        }

        summary = EventSummaryPlate.In<BalloonSummaryView>(IngameController.IngamePanel.Normal.BalloonSummary, nameof(BalloonSummaryView));
        summary.SetUnreceivedRewardCount(LastUnreceivedRewardCount);
        UpdateSummaryPanel();
    }

    private BalloonWindow Present()
    {
        window.Alive()?.Close();
        return window = UIManager.Instance.PresentUI<BalloonWindow>();
    }

    private void ObserveEvent()
    {
        observer?.Dispose();
        observer = Observable.Interval(UpdateInterval).Subscribe(_ =>
        {
            if (!EvtBalloon.Current.IsActive)
            {
                EndEvent();
            }
        });
    }

    private void EndEvent()
    {
        observer?.Dispose();
        summary.Alive()?.DeactiveSummary();
    }
}
