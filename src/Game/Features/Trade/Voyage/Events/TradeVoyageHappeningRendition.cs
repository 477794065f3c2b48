/*
 * Plays the animations of an event and tells the caller when each has ended. Every step starts an
 * animator state and returns a promise from Played, which looks at the animator in each update
 * until that state has run through. Trigger and state must therefore bear the same name, or the
 * promise stays open. Between PlayHappening and PlayComplete, OnUpdate also lets the needle tick,
 * with tickedAt as both switch and last position.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The stage of an event: the captain, then the compass whose needle finds how it ends. Each step resolves when it has played.</summary>
public class TradeVoyageHappeningRendition : Component
{
    private const string needleSE = "se_trade_happening_needle_of_compass";
    private const string compassOpenSE = "se_trade_happening_compass_open";
    private const int outcomeVariants = 5;

    [Authored]
    private Animator animator = null!;

    [Authored("Until the wait is over.")]
    private Label remainedEndTimeText = null!;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private SceneObject avatarComment = null!;

    [Authored]
    private SceneObject needle = null!;

    [Authored("The time that is left, and the button that cuts it short.")]
    private SceneObject reduceWaitingTimeButtonObject = null!;

    [Authored]
    private Label reduceWaitingTimeCrystalLabel = null!;

    [Authored("Degrees that the needle turns between two ticks.")]
    private float deltaDifference = 120;

    /// <summary>Where the needle stood at its last tick; null while it is silent.</summary>
    private float? tickedAt;

    /// <summary>
    /// Set by the view that owns the stage; while it is null, a press on the button does nothing.
    /// </summary>
    public Action? onReduceButton;

    public UIAvatarView AvatarView => avatarView;

    public bool AvatarCommentActive
    {
        set => avatarComment.SetActive(value);
    }

    /// <summary>From 0 up to 360, so that it also ticks when it passes the top.</summary>
    private float NeedleAngle => ((needle.LocalRotation % 360) + 360) % 360;

    public void Initialize(int reduceTimeCrystal)
    {
        reduceWaitingTimeCrystalLabel.Text = reduceTimeCrystal.ToString();
        // The button and the time stay hidden until a wait really begins.
        ChangeReduceWaitingTimeButtonEnable(false);
    }

    public Promise<Unit> PlayStart()
    {
        avatarView.SetActive(false);
        AvatarCommentActive = false;
        animator.Play("Start");
        return Played("Start");
    }

    /// <summary>A wait has no outcome yet: that is played when it is over.</summary>
    public Promise<Unit> PlayHappening(TradeShipVoyageEventModel voyageEvent)
    {
        PlayCompassSE();
        // Pirates and accepted events go through to their outcome. A fair wind let pass plays only
        // the positive swing and a storm waited out only the negative one; the caller plays the
        // outcome after the wait.
        return voyageEvent.IsPirate || voyageEvent.IsPositiveSelected ? PlayHappeningResult(voyageEvent.IsSuccess)
            : voyageEvent.IsFairWind ? PlayPositive()
            : PlayNegative();
    }

    /// <summary>
    /// The swing comes first, then one of the numbered outcomes: a draw of 2 on success plays
    /// "Success03".
    /// </summary>
    public Promise<Unit> PlayHappeningResult(bool isSuccess) =>
        PlayPositive().Then(_ => PlaySelection($"{(isSuccess ? "Success" : "Fail")}{Dice.Range(0, outcomeVariants) + 1:00}"));

    /// <summary>The compass closes. Its needle jumps back without a sound.</summary>
    public Promise<Unit> PlayComplete()
    {
        tickedAt = null;
        return PlaySelection("CurtainOpen");
    }

    public void UpdateRemainedEndTime(int remainTime) => remainedEndTimeText.Text = GameTimeHelper.GetHHMMSSTimeText(remainTime);

    public void ChangeReduceWaitingTimeButtonEnable(bool enable) => reduceWaitingTimeButtonObject.SetActive(enable);

    public void OnReduceButton() => onReduceButton?.Invoke();

    protected override void OnUpdate()
    {
        // With 120 degrees, a needle that last ticked at 30 is silent at 149 and ticks at 150.
        // Angles aren't compared the short way round, so going from 350 to 10 counts as 340 and
        // ticks.
        if (tickedAt is { } angle && Math.Abs(NeedleAngle - angle) >= deltaDifference)
        {
            tickedAt = NeedleAngle;
            SoundManager.Instance.PlaySound(needleSE);
        }
    }

    private void PlayCompassSE()
    {
        SoundManager.Instance.PlaySound(compassOpenSE);
        // Starts the ticking from where the needle stands now, so the first tick needs a full
        // step.
        tickedAt = NeedleAngle;
    }

    private Promise<Unit> PlayPositive() => PlaySelection("Positive");

    private Promise<Unit> PlayNegative() => PlaySelection("Negative");

    private Promise<Unit> PlaySelection(string triggerName)
    {
        animator.SetTrigger(triggerName);
        return Played(triggerName);
    }

    /// <summary>
    /// The name is checked as well as the time, because the state before may still be the current
    /// one, and finished, just after a trigger was set.
    /// </summary>
    private bool IsAnimation(string state) => animator.GetState() is { NormalizedTime: >= 1 } playing && playing.IsName(state);

    private Promise<Unit> Played(string state)
    {
        var played = new Deferred<Unit>();
        // Bound to this component: if it is destroyed first, the promise is never resolved and the
        // steps chained to it don't run.
        Observable.EveryUpdate().Where(_ => IsAnimation(state)).Take(1).Subscribe(played.Resolve).AddTo(this);
        return played;
    }
}
