/*
 * Runs the train event at the station. Initialize builds the train, starts the countdown and, at
 * home, listens to polling; a tap on station or train then goes through EntryEventFlow to the hook
 * for the present stage of the event. The countdown or a polling answer ends the journey through
 * OnComebackTime. While the town is rearranged, StartLayoutEdit takes the train, the timer and the
 * polling away, and EndLayoutEdit builds them again from the model.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Where the player meets the train event: it holds the train, counts down to its return, and opens its windows.</summary>
public class Station : EventObjectBase, ILayoutBehaviour
{
    [Authored("The train, and the tile of its engine.")]
    private PrefabUV trainPrefabUV;

    [Authored("Where the plate hangs that tells of rewards.")]
    private SceneObject platePos = null!;

    /// <summary>
    /// Destroyed during a layout edit while the field still refers to it, hence the Alive checks
    /// before use.
    /// </summary>
    private Train? train;
    private BusinessWindow? window;
    /// <summary>
    /// Null before the first countdown and again once the train has been called back. PollingAction
    /// relies on that to leave a returning train alone.
    /// </summary>
    private RemainingCounter? remainingCounter;
    private IDisposable? pollingAction;
    private MessagePlate? plate;

    /// <summary>The event has been loaded.</summary>
    private bool isInitialized;

    private static BusinessManager Manager => IngameController.Business!;

    private static IBusinessTrainModel TrainModel => Manager.Model.TrainModel;

    /// <summary>
    /// Decides in both tap flows whether a tap collects something instead of opening a window.
    /// </summary>
    private static bool HasThingsToCollect => Manager.Model.Mvps.Count > 0 || Manager.Model.UnreceivedThankRewards;

    public void Initialize(IBusinessModel business, IBusinessTrainModel businessTrain)
    {
        // Without an event isInitialized stays false, so taps only bring the message that it is
        // over and EndLayoutEdit builds nothing.
        if (EvtBusiness.Current is not { } evt)
        {
            return;
        }

        isInitialized = true;
        // Comes before the riders are restored, since seating them looks up the train on the
        // field. An inactive train is still built, but gets no countdown, riders or polling.
        CreateTrain(business, businessTrain);
        if (!businessTrain.IsActive)
        {
            return;
        }

        if (businessTrain.State == BusinessTrainState.InProgress)
        {
            // A train in progress must have a CompleteAt; the value is taken without a check.
            SetRemainingTimer(businessTrain.CompleteAt!.Value);
        }

        // The riders of another town's train are out of sight, and none of the player's business.
        if (SceneContext.IsHome && (businessTrain.IsInProgress || (businessTrain.State == BusinessTrainState.Ready && evt.IsActive)))
        {
            Manager.AvatarAction.RestoreFromStation(businessTrain.Requests);
        }

        if (SceneContext.IsHome && !evt.IsActive && evt.IsDisplay)
        {
            LoadRewardModel();
        }

        SubscribePolling();
    }

    public void CreateTrain(IBusinessModel business, IBusinessTrainModel businessTrain)
    {
        train = FarmRoot.Instance.Instantiate<Train>(trainPrefabUV.prefab.gameObject!);
        train.SetGridPoint(trainPrefabUV.uv);
        train.Initialize(business, businessTrain);
        // A tap on the train takes the same way as one on the station, but without the base
        // class's OnTap.
        train.OnTapped = EntryEventFlow;
        // Shines only while the event is active, outside the tutorial, for a player for whom
        // CanParticipate is false.
        train.Shine(!TutorialManager.InTutorial && !CanParticipate() && EvtBusiness.Current.IsActive);
    }

    public override void OnTap(bool isHome)
    {
        base.OnTap(isHome);
        EntryEventFlow(isHome);
    }

    public void EntryEventFlow(bool isHome)
    {
        if (isInitialized && EvtBusiness.Current is { } evt)
        {
            CallOnSituation(isHome, evt.startAt, evt.endAt, evt.displayUntil);
        }
        else
        {
            Say("Station.OverDisplayUntil.FieldMessage");
        }
    }

    public void SetRemainingTimer(GameTime triggerTime)
    {
        // The old countdown has to stop first, or it would call the train back at its former time.
        // Polling comes through here with each new end time.
        RemainingTimeExecuter.StopTimer(remainingCounter);
        remainingCounter = new RemainingCounter { OnCompleted = OnComebackTime };
        remainingCounter.Initialize(GameTime.Now, triggerTime);
        RemainingTimeExecuter.StartTimer(remainingCounter);
    }

    /// <summary>
    /// Reached when the countdown runs out, or earlier when polling reports an end that has passed.
    /// Clearing the counter makes later polling answers stop before they could call the train back
    /// a second time.
    /// </summary>
    public void OnComebackTime()
    {
        train.Alive()?.ComeBack();
        window.Alive()?.CloseWhenShown();
        RemainingTimeExecuter.StopTimer(remainingCounter);
        remainingCounter = null;
        Manager.SlideOutSummaryPanel();
    }

    public bool CanParticipate() => BusinessManager.CanParticipate();

    /// <summary>True when the train is busy, and has said so.</summary>
    public bool NoticeTrainMessage()
    {
        // A coming train is reported before one that waits for its riders when both are true.
        // Without a living train there is no message and the result is false.
        var key = train.Alive() switch
        {
            { IsComing: true } => "Station.AfterStartAt.WaitTrain",
            { IsWaitStaring: true } => "Station.AfterStartAt.WaitForAvatar",
            _ => null,
        };
        if (key is not null)
        {
            Say(key);
        }

        return key is not null;
    }

    public void OpenBusinessWindow() => Open()?.Initialize(
        onStart: () =>
        {
            // The model already has its CompleteAt when the window reports the start. The notice
            // comes after OnLeaveStart, so that it sees whether the train is now waiting for
            // riders.
            SetRemainingTimer(TrainModel.CompleteAt!.Value);
            train!.OnLeaveStart();

            // It waits for those who are still on their way, and the player would wonder why it doesn't move.
            NoticeTrainMessage();
        },
        onRecall: () => train!.ForceReturnUnmannedTrain());

    /// <summary>
    /// The window gets SetRemainingTimer itself, so a new end time from there replaces the running
    /// countdown.
    /// </summary>
    public void OpenSituationWindow() => Open()?.InitializeSituation(IngameController.Instance!.User, SetRemainingTimer);

    public void OpenRewardsWindow() => Open()?.InitializeRewards();

    public void CollectTrophy() => train.Alive()?.MvpTrophies.FirstOrDefault()?.CollectTrophy();

    public void CollectBouquet() => train.Alive()?.CollectBouquet(train!.Bouquet);

    /// <summary>After the event a plate tells until when rewards wait.</summary>
    public void LoadRewardModel()
    {
        if (EvtBusiness.Current.ExistNotRecievedReward(Manager.Model))
        {
            // A plate that still hangs is kept, so repeated calls don't stack several. Once
            // nothing is left to receive, the next call closes it.
            plate = plate.Alive() ?? CreateMessagePlate();
        }
        else
        {
            plate.Alive()?.Close();
        }
    }

    public MessagePlate CreateMessagePlate()
    {
        var made = UIManager.Instance.GenerateUI<MessagePlate>();
        made.Initialize(platePos, default, BusinessTexts.Time(EvtBusiness.Current.displayUntil, Localization.Get("Business.DisplayUntilFormat")));
        return made;
    }

    public void PollingAction(IBusinessPollingModel result)
    {
        // Stands before the checks on the journey, because flowers can arrive while the train is
        // at the station. An answer without rewards doesn't take the bouquet away.
        if (result.UnreceivedThankRewards)
        {
            train.Alive()?.PutBouquet(true);
        }

        // Without a countdown the train is on its way back already.
        if (TrainModel.State != BusinessTrainState.InProgress || remainingCounter is null)
        {
            return;
        }

        if (result.CanThank)
        {
            FarmRoot.FixedObjects.Find<BusinessAssistanceUsersBoard>()?.UpdateEffect(true);
        }

        // Helpers bring it back sooner, be it the day's last train or not.
        if (result.EndAt < GameTime.Now)
        {
            OnComebackTime();
        }
        else
        {
            SetRemainingTimer(result.EndAt);
            Manager.RefreshBusinessModelByPolling(result.EndAt, result.HelperAmount);
        }
    }

    public void StartLayoutEdit()
    {
        // Removed at once, because EndLayoutEdit takes a train that still lives as a sign that
        // there is nothing to rebuild.
        train.Alive()?.Object.DestroyNow();
        // Answers that come during the edit must not reach a station without its train.
        // SubscribePolling listens again at the end.
        pollingAction?.Dispose();
        pollingAction = null;
        RemainingTimeExecuter.StopTimer(remainingCounter);
    }

    public void EndLayoutEdit()
    {
        if (!isInitialized || train.IsAlive())
        {
            return;
        }

        // StartLayoutEdit stopped the countdown, so a journey under way needs a new one, taken
        // from the CompleteAt in the model.
        if (TrainModel is { IsActive: true, State: BusinessTrainState.InProgress, CompleteAt: { } end })
        {
            SetRemainingTimer(end);
        }

        CreateTrain(Manager.Model, TrainModel);
        SubscribePolling();

        // The train that would have brought the plate back after its departure is gone.
        if (SceneContext.IsHome)
        {
            Manager.SlideInSummaryPanel();
        }
    }

    protected override void OnTapAfterStartAt(bool isHome)
    {
        // The tutorial gets the normal flow as its continuation, so the same tap still leads on to
        // the window or the reward.
        if (isHome && Manager.CanShowThankTutorial())
        {
            BusinessManager.InsertThankTutorial(() => AfterStartFlow(isHome));
        }
        else
        {
            AfterStartFlow(isHome);
        }
    }

    protected override void OnTapInAfterEndAt(bool isHome)
    {
        // After the end only participants get further, and only at home. For them a running
        // journey comes first, then things to collect, and the rewards window last.
        if (!isHome || !CanParticipate())
        {
            Say("Business.EventEnd");
            return;
        }

        if (window.IsAlive() || NoticeTrainMessage())
        {
            return;
        }

        if (TrainModel.IsInProgress)
        {
            OpenSituationWindow();
        }
        else if (HasThingsToCollect)
        {
            Collect();
            // Collecting opens no BusinessWindow, so the code below, which needs one, must not be
            // reached.
            return;
        }
        else
        {
            // No further journey follows, so the riders get out before the rewards are shown.
            Manager.AvatarAction.UnlinkAllAvatars();
            OpenRewardsWindow();
        }

        // The window exists here: the check above made sure that none was open, so Open has just
        // made one. The event is looked up again on closing, since its display time may have run
        // out meanwhile.
        window!.OnDisappeared = () =>
        {
            if (EvtBusiness.Current is { IsDisplay: true })
            {
                LoadRewardModel();
            }
        };
    }

    protected override void OnTapInAfterDisplayUntil(bool isHome) => Say("Business.EventEnd");

    protected override void OnDestroyed()
    {
        // A countdown left running would call OnComebackTime on a station that is gone. The
        // polling subscription is tied to the station and needs no step here.
        RemainingTimeExecuter.StopTimer(remainingCounter);
        base.OnDestroyed();
    }

    private void AfterStartFlow(bool isHome)
    {
        if (window.IsAlive() || NoticeTrainMessage())
        {
            return;
        }

        // Collecting comes before the entry tutorial and only at home; in another town the tap
        // goes on to the state of that train.
        if (isHome && HasThingsToCollect)
        {
            Collect();
            return;
        }

        BusinessManager.InsertEntryTutorial(() =>
        {
            // Read when the tutorial hands over, not at the tap, so a train that left or returned
            // meanwhile is treated by its present state.
            if (TrainModel.IsInProgress)
            {
                OpenSituationWindow();
            }
            else if (isHome)
            {
                AfterStartFlowReadyOrFinished(TrainModel);
            }
            else
            {
                Say("Station.InNeighborField.NothingDispatchingMessage");
            }
        });
    }

    private void AfterStartFlowReadyOrFinished(IBusinessTrainModel businessTrain)
    {
        // With no departures left the window opens even if the train isn't idling. With 2 left and
        // a train that isn't idling, the player is told to wait.
        if (train!.IsIdling || businessTrain.RemainDepartureCount == 0)
        {
            OpenBusinessWindow();
        }
        else
        {
            Say("Station.AfterStartAt.WaitTrain");
        }
    }

    /// <summary>One thing a tap: the trophies, then the flowers.</summary>
    private void Collect()
    {
        if (Manager.Model.Mvps.Count > 0)
        {
            CollectTrophy();
        }
        else
        {
            CollectBouquet();
        }
    }

    private void SubscribePolling()
    {
        // Dropped before subscribing again, so one answer isn't handled twice. Away from home
        // nothing is subscribed.
        pollingAction?.Dispose();
        pollingAction = SceneContext.IsHome ? Manager.OnPolling.Subscribe(PollingAction).AddTo(this) : null;
    }

    /// <summary>Null while one is open.</summary>
    private BusinessWindow? Open() => window.IsAlive() ? null : window = UIManager.Instance.PresentUI<BusinessWindow>();

    private void Say(string key) => NoticeFieldMessage(Localization.Get(key));
}
