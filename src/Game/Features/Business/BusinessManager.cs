using System.Collections;
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;
using Lesson = Marrowby.SupplementalTutorialModel.Categories;

namespace Marrowby;

/// <summary>Brings the train of the town that is shown up to date, and keeps an eye on it while the event runs at home.</summary>
public class BusinessManager : EventManager
{
    private readonly CompositeDisposable disposable = [];
    private readonly Subject<IBusinessPollingModel> onPolling = new();
    private readonly Subject<Unit> onTrainLoaded = new();

    /// <summary>The end of the event has yet to be noticed.</summary>
    private bool isWatching;

    public BusinessModelAction ModelAction { get; } = new();

    public BusinessAvatarAction AvatarAction { get; } = new();

    public IBusinessModel Model => IngameController.Instance!.User.Business;

    public Observable<IBusinessPollingModel> OnPolling => onPolling;

    /// <summary>The train has been loaded anew: the models of its places were replaced.</summary>
    public Observable<Unit> OnTrainLoaded => onTrainLoaded;

    public bool EventActive => EvtBusiness.Current is { IsDisplay: true, IsActive: true };

    /// <summary>Made when it is first needed: most of the time there is no train.</summary>
    public BusinessSummaryView BusinessSummary => EventSummaryPlate.In<BusinessSummaryView>(IngameController.IngamePanel!.Normal.BusinessSummary, nameof(BusinessSummaryView));

    /// <summary>The player has been told how the train works, and how friends help.</summary>
    public static bool CanParticipate() => Game.User.IsDoneSupplementalTutorial(Lesson.Business) && Game.User.IsDoneSupplementalTutorial(Lesson.BusinessFriendSupport);

    /// <summary>Explains both to the player, once. From then on the train no longer shines.</summary>
    public static void InsertEntryTutorial(Action callback) => Explain(Lesson.Business, () => Explain(Lesson.BusinessFriendSupport, () =>
    {
        FarmRoot.FixedObjects.Find<Train>()?.Shine(false);
        callback();
    }));

    public static void InsertThankTutorial(Action callback) => Explain(Lesson.BusinessThank, callback);

    /// <summary>Resolves whatever happens: the town doesn't fail for its train.</summary>
    public override Promise<Unit> Initialize()
    {
        var result = new Deferred<Unit>();
        LoadBusiness()
            .Then(_ => RefreshTrain())
            .Then(_ => TrainComplete())
            .Then(_ => InitializeTrain())
            .Then(_ => ModelAction.ShowFever(dontStart: true))
            .Done(_ => SetUpTown())
            .Done(result.Resolve)
            .Fail(_ => result.Resolve(Unit.Default))
            .Disposed(() => result.Resolve(Unit.Default))
            .AddTo(this);
        return result;
    }

    public Promise<Unit> LoadBusiness() => ModelAction.LoadBusiness().Done(_ => UpdateSummary());

    public Promise<Unit> RefreshTrain() => ModelAction.ShowTrain().Done(onTrainLoaded.OnNext);

    /// <summary>Takes in a train that has come back while the player was away.</summary>
    public Promise<Unit> TrainComplete() =>
        Model.TrainModel is { IsActive: true, State: BusinessTrainState.InProgress, CompleteAt: { } end } && end < GameTime.Now && Model.Mvps.Count == 0
            ? ModelAction.CompleteTrain().Then(_ => RefreshTrain())
            : UnitPromise.Resolved;

    /// <summary>A new day brings back a train that had done its departures.</summary>
    public Promise<Unit> InitializeTrain() =>
        Model.TrainModel is { IsActive: true, State: BusinessTrainState.AllCompleted or BusinessTrainState.TrophyUnreceived } train && train.ResetedAt < GameTime.Now
            ? ModelAction.DailyInitializeTrain()
            : UnitPromise.Resolved;

    /// <summary>What is left of the gold rush, every frame until it is over.</summary>
    public Observable<TimeSpan> CreateFeverTimerObservable() => Observable.EveryUpdate()
        .Select(Model.FeverModel, static (_, fever) => fever.EndAt - GameTime.Now)
        .TakeWhile(static left => left > TimeSpan.Zero);

    /// <summary>Rewards that wait, of both kinds: at once, and whenever their number changes.</summary>
    public Observable<int> UnreceivedRewardCount() =>
        Model.UnreceivedPointRewardCount.CombineLatest(Model.UnreceivedDepartureRewardCount, static (points, departures) => points + departures);

    public void RestoreSummary() => UnreceivedRewardCount().Subscribe(BusinessSummary.SetUnreceivedRewardCount).AddTo(this);

    public void UpdateSummary()
    {
        if (!EventActive || IngameController.IngamePanel is null)
        {
            return;
        }

        if (BusinessSummary.IsActive)
        {
            BusinessSummary.UpdateView();
        }
        else
        {
            BusinessSummary.ActiveSummary();
        }
    }

    public void SlideInSummaryPanel()
    {
        if (EventActive)
        {
            BusinessSummary.SlideInSummary();
        }
    }

    public void SlideOutSummaryPanel()
    {
        if (EventActive)
        {
            BusinessSummary.SlideOutSummary();
        }
    }

    public Promise<Unit> SlideInSummaryAfterRefreshBusinessModel() => RefreshTrain().Done(_ => SlideInSummaryPanel());

    public void ObserveEvent()
    {
        disposable.Clear();
        isWatching = true;
        SetRankingEvent();
        SetPolling();
        WatchHelpers();
        Observable.Interval(TimeSpan.FromSeconds(1)).Where(static _ => !EvtBusiness.Current.IsActive).Take(1)
            .Subscribe(_ =>
            {
                isWatching = false;
                BusinessSummary.DeactiveSummary();
                LetRidersOut();
            }).AddTo(disposable);
    }

    /// <summary>Tells the player of each rise in the two rankings.</summary>
    public void SetRankingEvent()
    {
        Announce(Model.CurrentRanking, "BusinessPolling.PointRanking", SimpleMessage.Pattern.Default);
        Announce(Model.CurrentAssistRanking, "BusinessPolling.AssistRanking", SimpleMessage.Pattern.BusinessAssist);

        void Announce(Observable<int> ranking, string key, SimpleMessage.Pattern pattern) => ranking.Pairwise()
            .Where(static places => places.Current < places.Previous)
            .Subscribe(places => SimpleMessageNotifier.Instance.Add(BusinessTexts.Of(key, places.Current), pattern))
            .AddTo(disposable);
    }

    public void SetPolling() => Observable.Interval(TimeSpan.FromSeconds(Math.Max(1, EvtBusiness.Current.setting.pollingInterval)))
        .Subscribe(_ => ModelAction.Polling().Done(onPolling.OnNext))
        .AddTo(disposable);

    public void RefreshBusinessModelByPolling(GameTime endAt, int assistAmount)
    {
        if (NecessaryRefreshByPolling(endAt, assistAmount))
        {
            RefreshTrain();
        }
    }

    public bool NecessaryRefreshByPolling(GameTime endAt, int assistAmount) =>
        Model.TrainModel.CompleteAt != endAt || Model.TrainModel.Requests.Sum(static request => request.AssistMemberCount) != assistAmount;

    /// <summary>Takes the riders out of the train in any case, because it may come back only after the end of the event.</summary>
    public override void SuspendObserve()
    {
        if (EventActive)
        {
            disposable.Clear();
        }

        AvatarAction.UnlinkAvatars();
    }

    /// <summary>The riders get in again, even if the event has ended meanwhile.</summary>
    public override void ResumeObserve()
    {
        if (EventActive || isWatching)
        {
            ObserveEvent();
        }

        StartRoutine(LinkAvatarsWithTheTrain());
    }

    public override void ShowReceivableReward() => ModelAction.LoadBusiness().Done(_ =>
    {
        Tell(Model.UnreceivedPointRewardCount, "Business.Receivable.PointReward.Message");
        Tell(Model.UnreceivedDepartureRewardCount, "Business.Receivable.StartingReward.Message");

        static void Tell(ReadOnlyReactiveProperty<int> count, string key)
        {
            if (count.CurrentValue > 0)
            {
                SimpleMessageNotifier.Instance.Add(BusinessTexts.Of(key), SimpleMessage.Pattern.Default);
            }
        }
    });

    public void UpdateAssistanceUsersBoard() => FarmRoot.FixedObjects.Find<BusinessAssistanceUsersBoard>()?.UpdateEffect(Model.CanThank);

    public void EntryEventFlow() => FarmRoot.FixedObjects.Find<Station>()?.EntryEventFlow(SceneContext.IsHome);

    public bool CanShowThankTutorial() => Model.TotalDepartureCount >= 1 && !Model.TrainModel.IsInProgress;

    protected override void OnDestroyed() => disposable.Dispose();

    private static void Explain(Lesson lesson, Action callback) => TutorialManager.Instance.Insert(lesson, callback, extraTerm: true);

    private void SetUpTown()
    {
        FarmRoot.FixedObjects.Find<Station>()?.Initialize(Model, Model.TrainModel);
        StartEvent();
    }

    /// <summary>Puts the event's plate on the HUD and begins to watch the event. Call it again when the first lessons are over.</summary>
    public void StartEvent()
    {
        if (SceneContext.IsHome && !TutorialManager.InTutorial && EventActive)
        {
            UpdateAssistanceUsersBoard();
            ObserveEvent();
            StartRoutine(PutSummaryOnTheHud());
        }
    }

    /// <summary>The HUD is made after the managers.</summary>
    private IEnumerator PutSummaryOnTheHud()
    {
        while (IngameController.IngamePanel is null)
        {
            yield return null;
        }

        IngameController.IngamePanel.Normal.SetActiveBusinessSummary(true);
        UpdateSummary();
        RestoreSummary();
    }

    /// <summary>
    /// Lets a helper out of the waiting train when a neighbour's work has been finished without. Not while a window is open, because
    /// its places are those of the train as it was loaded last.
    /// </summary>
    private void WatchHelpers() => Observable.Interval(TimeSpan.FromSeconds(1))
        .Where(_ => IngameController.IsNormalState && Model.TrainModel is { IsActive: true, State: BusinessTrainState.Ready } train
            && train.Requests.Any(static request => request is { IsOthers: true, EndAt: { } end } && end < GameTime.Now))
        .Subscribe(_ => RefreshTrain().Done(_ => AvatarAction.ReleaseIdleRiders(Model.TrainModel.Requests)))
        .AddTo(disposable);

    /// <summary>The event is over. Nobody waits any longer in a train that won't leave.</summary>
    private void LetRidersOut()
    {
        if (Model.TrainModel is { IsActive: true, State: not BusinessTrainState.InProgress })
        {
            AvatarAction.UnlinkAllAvatars();
        }
    }

    /// <summary>The station puts the train back in its own time.</summary>
    private IEnumerator LinkAvatarsWithTheTrain()
    {
        while (FarmRoot.FixedObjects.Find<Train>() is null)
        {
            yield return null;
        }

        AvatarAction.LinkAvatars();
    }
}
