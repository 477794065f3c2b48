/*
 * Runs one event from the question to its result. Initialize must come before the view appears,
 * because OnAppear starts watching voyageEvent for the captain's decision. A pressed button and
 * the captain's decision both end in Answer, which lets only the first through, plays the compass
 * and then calls OnDecideCompleted. That shows the result at once, or follows the ending timer and
 * shows it when the wait is over. While animations play, closable keeps the window from being
 * closed.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Weather or pirates ahead: the player chooses, or the captain when the time is over. Then the compass swings, a wait is waited
/// out, and the result lies over it all.
/// </summary>
public partial class TradeVoyageEventView : NavigationUI
{
    private static readonly TimeSpan successShownFor = TimeSpan.FromMinutes(5);
    private static readonly TimeSpan failureShownFor = TimeSpan.FromSeconds(15);

    [Authored("What has happened, later what was chosen.")]
    private Label eventDescriptionLabel = null!;

    [Authored]
    private Label decideThinkTimeLabel = null!;

    [Authored]
    private Label positiveSelectionLabel = null!;

    [Authored]
    private Label negativeSelectionLabel = null!;

    [Authored("What comes of the two answers.")]
    private Label positiveHintLabel = null!;

    [Authored]
    private Label negativeHintLabel = null!;

    [Authored("The answer that was given.")]
    private Label selectedLabel = null!;

    [Authored("What the captain thinks of pirates.")]
    private Label avatarCommentLabel = null!;

    [Authored]
    private SpriteIcon eventTexture = null!;

    [Authored]
    private Button closeButton = null!;

    [Authored]
    private TradeVoyageHappeningRendition happeningRendition = null!;

    [Authored("The answers, and the time left for them.")]
    private SceneObject selectButtons = null!;

    [Authored]
    private SceneObject piratesDetailButton = null!;

    /// <summary>
    /// Holds at most one subscription to the ending timer: setting another one, or null, disposes
    /// the one before.
    /// </summary>
    private readonly SerialDisposable waiting = new();
    private TradeShipModel tradeShip = null!;
    /// <summary>
    /// TakeLatest replaces it as the voyage moves on, so callbacks read this field when they run
    /// instead of keeping the event they started with.
    /// </summary>
    private TradeShipVoyageEventModel voyageEvent = null!;
    /// <summary>
    /// Kept so that the end of the wait can close the question about crystals while it is still
    /// open.
    /// </summary>
    private UseDiamondWindow? reduceWindow;
    /// <summary>
    /// TradeVoyageHappeningWindow reads it through IsClosable before it closes or obeys the escape
    /// key.
    /// </summary>
    private bool closable = true;

    /// <summary>True once an answer has been sent or is known; no other is accepted then.</summary>
    private bool isAnswered;

    private static TradeVoyageController Controller => TradeManager.VoyageController;

    /// <summary>
    /// Comes at once for what was decided before the player looked. It goes by the clock and not by the voyage's signals, because those
    /// stay away when the machine has slept through the whole voyage.
    /// </summary>
    private Observable<Unit> CaptainDecides => Observable.EveryUpdate().Where(_ => voyageEvent.IsWaiting).Take(1);

    /// <summary>
    /// The view doesn't count as filled before the picture of the event has loaded.
    /// </summary>
    protected override bool IsFilled => base.IsFilled && eventTexture.IsReady;

    /// <summary>The words on the button for a choice. Throws for events that offer none.</summary>
    public static string ChoiceText(TradeShipVoyageEventModel voyageEvent, bool isPositive) =>
        TradeDecorator.Text((isPositive ? "Selected.Positive" : "Selected.Negative") + KindOf(voyageEvent));

    public bool IsClosable() => closable;

    /// <summary>Throws for events that offer no such choice.</summary>
    public void Initialize(TradeShipVoyageEventModel voyageEvent)
    {
        (tradeShip, this.voyageEvent) = (Game.User.TradeShip, voyageEvent);
        Own(waiting);
        happeningRendition.Initialize(Game.Mst.TradeSetting.ReduceWaitingTimeCrystal);
        happeningRendition.onReduceButton = OnHappeningWaitReduce;
        SetLabels();
        ShowThinkTime();
        voyageEvent.WaitingTimer.Subscribe(_ => ShowThinkTime()).AddTo(this);
        happeningRendition.AvatarView.ShowCaptain(
            voyageEvent.IsPirate ? PiratePose() : voyageEvent.IsFairWind ? AnimationRequest.Idle() : AnimationRequest.Avatar.Hate("Happening"));
        eventTexture.Load(voyageEvent.EventImagePath);

        // The end may have another picture, and takes this place at once.
        new SpriteLoader().AddTo(this).Load(voyageEvent.IsFairWind ? voyageEvent.EventFailImagePath : TradeShipVoyageEventModel.ResultImagePath);
        // Already decided when the view opens: the answer stands there from the start, without
        // buttons. The compass follows through OnAppear.
        if (voyageEvent.IsWaiting)
        {
            ShowHappeningMessage(voyageEvent.IsPositiveSelected, voyageEvent.IsUserSelected);
        }
    }

    public void OnCloseButtonClicked() => CloseNavigationUI();

    public void OnPositiveDecideButton() => CallDecideApi(VoyageEventSelection.Positive);

    /// <summary>
    /// Fleeing from pirates costs fuel and is limited, so it is confirmed first. Other refusals are
    /// sent directly.
    /// </summary>
    public void OnNegativeDecideButton()
    {
        if (voyageEvent.IsPirate)
        {
            ConfirmEscape();
        }
        else
        {
            CallDecideApi(VoyageEventSelection.Negative);
        }
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        // If the captain has already decided, this fires on the next update. If the player has
        // answered meanwhile, Answer ignores it.
        CaptainDecides.Subscribe(_ => Answer(PlayHappening)).AddTo(this);
    }

    /// <summary>How the keys of its texts end.</summary>
    private static string KindOf(TradeShipVoyageEventModel voyageEvent) => voyageEvent.category switch
    {
        VoyageEventCategory.Storm or VoyageEventCategory.Typhoon => "",
        VoyageEventCategory.Pirate or VoyageEventCategory.FairWind => $".{voyageEvent.category}",
        VoyageEventCategory.Complete => throw new ArgumentOutOfRangeException(null, $"actual enum : {(int)voyageEvent.category}"),
        _ => throw new ArgumentOutOfRangeException(null, $"invalid enum : {voyageEvent.category}はこのViewを使用しません"),
    };

    /// <summary>
    /// Fractions of a second are cut off and a time that has run out shows as zero: 59.9 seconds
    /// reads as 59, and -3 as 0.
    /// </summary>
    private void ShowThinkTime() => decideThinkTimeLabel.Text = GameTimeHelper.GetHHMMSSTimeText(Math.Max(0, (int)voyageEvent.RemainedDecideTime.TotalSeconds));

    private void SetLabels()
    {
        // Pirates met again within a group, after its first event, are announced as having caught
        // up with the ship.
        var isCaught = voyageEvent.IsPirate && voyageEvent.IsGroupEvent && !tradeShip.Voyage.IsFirstGroupEvent(voyageEvent);
        eventDescriptionLabel.Text = TradeDecorator.Text(
            "VoyageEvent.EncountDescription" + (voyageEvent.IsFairWind ? ".FairWind" : isCaught ? ".Escape" : ""), voyageEvent.EventName);
        // ShowHappeningMessage later reads the chosen words back from these two labels, so they
        // must be set before any answer is shown. A storm uses the key "Selected.Positive",
        // pirates "Selected.Positive.Pirate".
        positiveSelectionLabel.Text = ChoiceText(voyageEvent, isPositive: true);
        negativeSelectionLabel.Text = ChoiceText(voyageEvent, isPositive: false);
        positiveHintLabel.Text = TradeDecorator.Text("Selected.Hint.Positive" + KindOf(voyageEvent));
        negativeHintLabel.Text = TradeDecorator.Text("Selected.Hint.Negative" + KindOf(voyageEvent));
        selectedLabel.SetActive(false);
        piratesDetailButton.SetActive(voyageEvent.IsPirate);
        happeningRendition.AvatarCommentActive = voyageEvent.IsPirate;
        if (voyageEvent.IsPirate)
        {
            avatarCommentLabel.Text = $"{voyageEvent.PirateStrengthMessage}\n{voyageEvent.PirateEscapeMessage}";
        }
    }

    private void CallDecideApi(VoyageEventSelection selection)
    {
        // IsWaiting covers the moment when the captain has decided but the subscription from
        // OnAppear hasn't run yet.
        if (isAnswered || voyageEvent.IsWaiting)
        {
            return;
        }

        if (!tradeShip.Voyage.IsEncounteringEvent)
        {
            Debug.LogError("ハプニング選択で現在イベントがnullなのでなにかおかしいぞ");
        }

        // Shown before the server has replied, so the choice comes from the button and not from
        // voyageEvent. PlayHappening writes the text again from the event as it is then.
        ShowHappeningMessage(selection == VoyageEventSelection.Positive, isUserSelect: true);
        // The request isn't sent here at once: Answer runs it after the opening animation has
        // played.
        Answer(() => Controller.EventActionDecide(voyageEvent.Id, selection).AddTo(this).Then(_ => PlayHappening()));
    }

    /// <summary>The compass opens, and the window stays until the answer has played.</summary>
    private void Answer(Func<Promise<Unit>> play)
    {
        if (isAnswered)
        {
            return;
        }

        // Set before the first animation starts, so that a second press or the captain's decision
        // can't begin another run. A failure makes the window closable again but doesn't take this
        // back or return the buttons.
        isAnswered = true;
        selectButtons.SetActive(false);
        piratesDetailButton.SetActive(false);
        LockClose();
        happeningRendition.PlayStart().Then(_ => play()).Done(_ => OnDecideCompleted()).Fail(_ => UnLockClose()).Conflict(OnDecideConflict);
    }

    /// <summary>Called when the captain has decided first: plays the captain's choice instead.</summary>
    private void OnDecideConflict(string message) => ConfirmWindow.GenerateOK(message).OnDisappeared = () =>
    {
        // The view may have been destroyed while the message was open.
        if (!AlreadyDestroyed())
        {
            // Goes past Answer, which would refuse because isAnswered is already set.
            PlayHappening().Done(_ => OnDecideCompleted());
        }
    };

    private Promise<Unit> PlayHappening()
    {
        // Must come first: both the message and the animation depend on the choice and the outcome
        // held by the latest event.
        TakeLatest();
        ShowHappeningMessage(voyageEvent.IsPositiveSelected, voyageEvent.IsUserSelected);
        return happeningRendition.PlayHappening(voyageEvent);
    }

    /// <summary>
    /// Keeps the event it has when the voyage no longer knows it, so the field never becomes null
    /// here.
    /// </summary>
    private void TakeLatest() => voyageEvent = tradeShip.Voyage.Latest(voyageEvent) ?? voyageEvent;

    private void ShowHappeningMessage(bool isPositive, bool isUserSelect)
    {
        var choice = (isPositive ? positiveSelectionLabel : negativeSelectionLabel).Text;
        selectedLabel.SetActive(true);
        // Only storms and typhoons have an empty kind. Refusing them means waiting, so the label
        // says that instead of repeating the button, while the description below still names the
        // choice.
        selectedLabel.Text = !isPositive && KindOf(voyageEvent) == "" ? TradeDecorator.Text("Selected.Negative.Waiting") : choice;
        eventDescriptionLabel.Text = TradeDecorator.Text(
            isUserSelect ? "VoyageEvent.Waiting.UserSelected" : "VoyageEvent.Waiting.CaptainSelected", voyageEvent.EventName, choice);
        selectButtons.SetActive(false);
    }

    /// <summary>
    /// Reached after the answer has played and again after the wait was shortened, so it has to
    /// work from the latest state each time.
    /// </summary>
    private void OnDecideCompleted()
    {
        TakeLatest();
        UnLockClose();
        // For these PlayHappening has already played the outcome, so only the result is left to
        // show. A refused storm or fair wind goes on to the wait below.
        if (voyageEvent.IsPirate || voyageEvent.IsPositiveSelected)
        {
            ShowEventResultView();
            return;
        }

        happeningRendition.ChangeReduceWaitingTimeButtonEnable(!voyageEvent.IsEnded);
        // The first callback writes the remaining time at each tick, the second runs once when the
        // timer completes.
        waiting.Disposable = voyageEvent.EndingTimer.Subscribe(happeningRendition.UpdateRemainedEndTime, _ =>
        {
            reduceWindow.Alive()?.CloseWhenShown();
            // Closing was allowed during the wait. It is barred while the outcome plays, until
            // ShowEventResultView allows it again.
            LockClose();
            happeningRendition.ChangeReduceWaitingTimeButtonEnable(false);
            happeningRendition.PlayHappeningResult(voyageEvent.IsSuccess).Done(_ => ShowEventResultView());
        });
    }

    private void OnHappeningWaitReduce() => reduceWindow = TradeSteps.AskForCrystals(
        TradeDecorator.Text("VoyageEvent.ReduceWaitingTime.Message"),
        Game.Mst.TradeSetting.ReduceWaitingTimeCrystal,
        "",
        () =>
        {
            // The wait may end by itself while the server is asked, and the result is played once.
            waiting.Disposable = null;
            // Forgotten before the request, so that a later end of the timer doesn't try to close
            // this question. OnDecideCompleted then subscribes to the timer of the updated event.
            reduceWindow = null;
            return Controller.ReduceWaitingTime(voyageEvent.Id).Done(_ => OnDecideCompleted());
        },
        OnDecideCompleted);

    /// <summary>
    /// Both are set together: the button for the player's click, the flag for the window that holds
    /// this view.
    /// </summary>
    private void LockClose() => closeButton.Enabled = closable = false;

    private void UnLockClose() => closeButton.Enabled = closable = true;

    private void ShowEventResultView()
    {
        // Has to be open before the result disappears, because that closes the window, and the
        // window refuses while this view is locked.
        UnLockClose();
        happeningRendition.PlayComplete().Done(_ => Object.SetActive(false));
        var window = Navigation!.BaseUI!;
        var result = UIManager.Instance.GenerateUI<TradeVoyageEventResultView>(voyageEvent.IsFairWind ? "TradeVoyageFairWindResultView" : "TradeVoyageEventResultView");
        window.AddChild(result, true);
        // One above the highest depth in this view, so the result lies over the compass while it
        // closes.
        result.BaseDepth = MaxDepth + 1;
        result.Open();
        result.Initialize(voyageEvent);
        result.OnDisappearing = window.Close;
        // Closes the result by itself, five minutes after a success or fifteen seconds after a
        // failure. Closing it also closes the window. If the result is destroyed earlier, the
        // timer goes with it.
        Observable.Timer(voyageEvent.IsSuccess ? successShownFor : failureShownFor).Subscribe(_ => result.CloseView()).AddTo(result);
    }
}
