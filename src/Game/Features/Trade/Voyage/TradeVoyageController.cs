using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Follows the voyage by the clock: tells when an event starts, is decided and ends, and reports the arrival. After every change of
/// phase and every request its timers are made anew from the models.
/// </summary>
public partial class TradeVoyageController
{
    private readonly CompositeDisposable voyageTimerObservers = [];
    private readonly ReactiveProperty<TradeShipVoyageEventModel?> currentEvent = new();
    private readonly Subject<TradeShipVoyageEventModel> eventStartSubject = new();
    private readonly Subject<TradeShipVoyageEventModel> eventDecideSubject = new();
    private readonly Subject<TradeShipVoyageEventModel> eventEndSubject = new();
    private readonly Subject<TradeShipVoyageEventModel> forceEventEndSubject = new();
    private UserModel user = null!;
    private TradeShipModel tradeShip = null!;
    private Promise<Unit>? arrival;

    /// <summary>What is happening now, or null.</summary>
    public ReadOnlyReactiveProperty<TradeShipVoyageEventModel?> CurrentEvent => currentEvent;

    public Observable<TradeShipVoyageEventModel> EventStart => eventStartSubject;

    /// <summary>By the player, or by the captain when the time for it is over.</summary>
    public Observable<TradeShipVoyageEventModel> EventDecide => eventDecideSubject;

    public Observable<TradeShipVoyageEventModel> EventEnd => eventEndSubject;

    /// <summary>The player has ended it before its time.</summary>
    public Observable<TradeShipVoyageEventModel> ForceEventEnd => forceEventEndSubject;

    private TradeShipVoyageAction Action => user.TradeShipVoyageAction;

    public void Initialize(UserModel user)
    {
        this.user = user;
        tradeShip = user.TradeShip;
        CreateVoyageObservers();
    }

    /// <summary>Starts anew after the ship has begun a voyage without this controller. Subscribers of the signals stay subscribed.</summary>
    public void Reset(UserModel user)
    {
        ClearVoyageObserver();
        ClearNotification();
        Initialize(user);
    }

    public void ClearVoyageObserver() => voyageTimerObservers.Clear();

    public void ReloadVoyageObservers()
    {
        ClearVoyageObserver();
        CreateVoyageObservers();
    }

    /// <summary>The ship lies in a harbour.</summary>
    public void ClearVoyageAndNotify()
    {
        TradeManager.MessageNotifier.CreateMessage(TradeMessageType.Arrived);
        tradeShip.Voyage.DeleteVoyageStorage();
        ClearVoyageObserver();
        ClearNotification();
        currentEvent.Value = null;
    }

    public void ForcedShowVoyageEventResult(TradeShipVoyageEventModel voyageEvent) => new TradeVoyageEventUIPresenter().Initialize(voyageEvent);

    /// <summary>Sets sail. Sailors who are still walking to the harbour are put aboard at once.</summary>
    public Promise<Unit> Voyage()
    {
        foreach (var control in AvatarManager.Avatars.Controllers.FindAll(static control => control.ModelData.IsVoyaging && !control.IsEnteredTradeShip()))
        {
            control.ForceEnterToTradeShip(null);
        }

        return TradeManager.Locked(Action.VoyageToCity()).Done(_ => ReloadVoyageObservers());
    }

    public void VoyageComplete()
    {
        if (arrival is { IsPending: true })
        {
            return;
        }

        arrival = user.TradeShipAction.VoyageComplete().AddTo(TradeManager.Instance).Done(_ =>
        {
            ClearVoyageAndNotify();
            SoundManager.Instance.PlaySound("se_etc_ship_arrival");
        });
    }

    public Promise<List<TradeShipVoyageDiaryModel>> ReceiveDiaries() => TradeManager.Locked(Action.ReceiveDiaries());

    public Promise<List<TradeShipVoyageBattleHistoryModel>> ReceiveBattleHistories(int voyageEventId) => TradeManager.Locked(Action.ReceiveBattleHistories(voyageEventId));

    public Promise<Unit> RewardReceive() => TradeManager.Locked(Action.RewardReceive())
        .Done(_ => IngameController.Achieve(Model.MstAchievement.Categories.TradeVoyageSuccess, 1, tradeShip.CurrentCity!.MstCity.Id));

    public Promise<Unit> EventActionDecide(int voyageEventId, VoyageEventSelection selection) =>
        Change(() => Action.EventActionDecide(voyageEventId, selection), () => OnEventDecided(tradeShip.Voyage.SearchEvent(voyageEventId)!));

    public Promise<Unit> ChargeFuelInVoyage(int voyageEventId, int coalAmount, int refinedCoalAmount, int crystalAmount) =>
        EndEarly(voyageEventId, () => Action.ChargeFuel(voyageEventId, coalAmount, refinedCoalAmount, crystalAmount));

    public Promise<Unit> Repair(int voyageEventId, bool withCrystal) => EndEarly(voyageEventId, () => Action.Repair(voyageEventId, withCrystal));

    public Promise<Unit> Retire() => Change(Action.Retire);

    public Promise<Unit> RetireOnEvent(int voyageEventId) => EndEarly(voyageEventId, () => Action.RetireFromEvent(voyageEventId));

    public Promise<Unit> ReduceWaitingTime(int voyageEventId) => EndEarly(voyageEventId, () => Action.ReduceWaitingTime(voyageEventId));

    public Promise<Unit> EncountNextHappening() => TradeManager.Locked(Action.EncountNextHappening()).Done(_ =>
    {
        ClearNotification();
        ReloadVoyageObservers();
    });

    /// <summary>Sends a request that changes the plan. Nothing of the old plan fires meanwhile; after a refusal it goes on as it was.</summary>
    /// <param name="changed">Called with the new plan in place, before its timers start.</param>
    public Promise<Unit> Change(Func<Promise<Unit>> request, Action? changed = null)
    {
        ClearVoyageObserver();
        ClearNotification();
        return TradeManager.Locked(request()).Fail(_ => ReloadVoyageObservers()).Done(_ =>
        {
            changed?.Invoke();
            ReloadVoyageObservers();
        });
    }

    private Promise<Unit> EndEarly(int voyageEventId, Func<Promise<Unit>> request) =>
        Change(request, () => forceEventEndSubject.OnNext(tradeShip.Voyage.SearchEvent(voyageEventId)!));

    private void CreateVoyageObservers()
    {
        if (!tradeShip.IsVoyaging)
        {
            return;
        }

        voyageTimerObservers.Add(PennyrootObservable.EverySecondUntil(tradeShip.Voyage.ArrivalAt).Subscribe(static _ => { }, _ => VoyageComplete()));
        CreateEventTimerObservers();
        SetNotification();
    }

    private void CreateEventTimerObservers()
    {
        var voyage = tradeShip.Voyage;
        voyage.UpdateRetiring();
        var current = voyage.CurrentEvent;
        if (voyage.NextEvent is { } next)
        {
            if (current is null)
            {
                When(() => next.IsStarted, () => OnEventStarted(next));
            }
            else if (current.IsWaiting)
            {
                When(() => current.IsEnded, () => OnEventEnded(current));
            }
            else
            {
                When(() => current.IsWaiting, () => OnEventDecided(current));
            }
        }

        currentEvent.Value = current;
    }

    private void When(Func<bool> hasCome, Action then) => voyageTimerObservers.Add(
        PennyrootObservable.EverySecondUntil(tradeShip.Voyage.ArrivalAt).Where(_ => hasCome()).Take(1).Subscribe(_ => then(), _ => ReloadVoyageObservers()));

    /// <summary>An event that came and went while the machine slept is no news; what has followed it is.</summary>
    private void OnEventStarted(TradeShipVoyageEventModel voyageEvent)
    {
        if (!voyageEvent.IsEncountering)
        {
            StartFollower(voyageEvent);
            return;
        }

        eventStartSubject.OnNext(voyageEvent);
        if (!voyageEvent.IsRetire)
        {
            TradeManager.MessageNotifier.CreateMessage(TradeMessageType.EventStart, voyageEvent);
        }
    }

    private void OnEventDecided(TradeShipVoyageEventModel voyageEvent)
    {
        eventDecideSubject.OnNext(voyageEvent);
        if (!voyageEvent.IsUserSelected && !voyageEvent.IsRetire)
        {
            TradeManager.MessageNotifier.CreateMessage(TradeMessageType.EventDecide, voyageEvent);
            StartFollower(voyageEvent);
        }
    }

    private void OnEventEnded(TradeShipVoyageEventModel voyageEvent)
    {
        eventEndSubject.OnNext(voyageEvent);
        if (voyageEvent.IsUserSelected && (voyageEvent.IsDamageable || voyageEvent.IsFairWind))
        {
            ForcedShowVoyageEventResult(voyageEvent);
        }

        if (!StartFollower(voyageEvent) && !voyageEvent.IsUserSelected)
        {
            TradeManager.MessageNotifier.CreateMessage(TradeMessageType.EventEnd);
        }
    }

    /// <summary>
    /// Announces an event that begins in the very moment in which another has ended, because no timer would: a storm leaves a wreck,
    /// or pirates catch up. Returns false when the ship sails on instead.
    /// </summary>
    private bool StartFollower(TradeShipVoyageEventModel ended)
    {
        if (!ended.IsEnded || tradeShip.Voyage.NextEvent is not { IsStarted: true, IsComplete: false } follower)
        {
            return false;
        }

        OnEventStarted(follower);
        return true;
    }
}
