/*
 * Shows the ship's state on a label that is redrawn once a second and whenever the ship reports a
 * change. Initialize copies the static Ship into a field, so Ship must be set beforehand. Observe
 * then subscribes to it, at once or as soon as the player's rank suffices, and all subscriptions
 * lie in watches until the next Initialize clears them. Beside this, ObserveSmooth keeps one Call
 * routine that raises "isSmooth" from time to time while a voyage goes on without an event.
 */
using System.Collections;
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Where the ship is and what it needs, at a glance. While it sails quietly, the label calls for a look each time something may
/// have happened at sea.
/// </summary>
public class TradeSummaryLabel : Component
{
    [Authored("Everything that shows.")]
    private SceneObject content = null!;

    [Authored("Flags \"isNotify\", \"isHappening\" and \"isSmooth\".")]
    private Animator summaryAnimator = null!;

    [Authored("The time that is left, or the state.")]
    private Label mainLabel = null!;

    [Authored("The place, or what happens.")]
    private Label eventLabel = null!;

    [Authored("Seconds for which it calls for a look.")]
    private float smoothShowTime = 180;

    /// <summary>
    /// Initialize uses Clear, after which new subscriptions can be added; Dispose in OnDestroyed is
    /// final.
    /// </summary>
    private readonly CompositeDisposable watches = new();
    private Color settingColor;
    private Action? onClicked;
    private ITradeShipNews? ship;

    /// <summary>The player's ship; null while there is no sea trade.</summary>
    public static ITradeShipNews? Ship { get; set; }

    /// <summary>Hidden in other towns, and until the player's rank has a harbour.</summary>
    public void Initialize(Action? onClicked)
    {
        this.onClicked = onClicked;
        // Taken only once, while the field still has its default. On a later call the label may be
        // in the warning red, which would then pass for the normal colour.
        settingColor = settingColor == default ? mainLabel.Color : settingColor;
        ship = Ship;
        watches.Clear();
        content.SetActive(false);
        if (ship is null || !SceneContext.IsHome)
        {
            return;
        }

        if (Game.User.IsLessThanMiddleRank)
        {
            // Checked each frame until the rank suffices; Take(1) then ends the watch, so that
            // Observe subscribes only once.
            Observable.EveryUpdate().Where(static _ => !Game.User.IsLessThanMiddleRank).Take(1).Subscribe(_ => Observe(ship)).AddTo(watches);
        }
        else
        {
            Observe(ship);
        }
    }

    public void OnTradeSummaryButton()
    {
        onClicked?.Invoke();
        // While the ship is coming back, a tap only makes it tell so and does not launch the trade
        // mode.
        if (ship is { IsComingBack: true })
        {
            ship.TellComingBack();
        }
        else
        {
            ship?.LaunchTradeMode();
        }
    }

    /// <summary>Whatever hides the label ends its calls.</summary>
    protected override void OnEnabled() => ObserveSmooth();

    protected override void OnDestroyed() => watches.Dispose();

    private void Observe(ITradeShipNews ship)
    {
        // Has to come first: the reactive properties below deliver their current value on
        // subscribing, and UpdateSummaryLabel does nothing while the content is off.
        content.SetActive(true);
        Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => UpdateSummaryLabel()).AddTo(watches);
        ship.IsRepairing.Subscribe(_ => UpdateSummaryLabel()).AddTo(watches);
        ship.IsVoyaging.Subscribe(isVoyaging =>
        {
            UpdateSummaryLabel();
            if (isVoyaging)
            {
                ObserveSmooth();
            }
        }).AddTo(watches);
        ship.EventEnded.Subscribe(_ => ObserveSmooth()).AddTo(watches);
        ship.IsTradeMode.Subscribe(isTradeMode =>
        {
            // An active label hides only after the screen has come to rest, which takes a routine.
            // An inactive one cannot be seen, so its content is switched directly below.
            if (isTradeMode && Object.IsActive)
            {
                StartRoutine(HideBehindScreen(ship));
                return;
            }

            content.SetActive(!isTradeMode);
            UpdateSummaryLabel();
            if (!isTradeMode)
            {
                ObserveSmooth();
            }
        }).AddTo(watches);
    }

    /// <summary>The plates below would jump up under the finger while the ship's first page still waits for its pictures.</summary>
    private IEnumerator HideBehindScreen(ITradeShipNews ship)
    {
        yield return IngameUIRoot.UntilScreenStands();
        // Read again after the wait, because the trade mode may have been left in the meantime.
        content.SetActive(!ship.IsTradeMode.CurrentValue);
    }

    // ---- What it says

    private void UpdateSummaryLabel()
    {
        if (!content.IsActiveSelf || ship is null)
        {
            return;
        }

        if (!ship.IsVoyaging.CurrentValue)
        {
            // Repairs are named only at home; in another city the label says "InCity" with that
            // city's name, even if IsRepairing is set.
            var isRepaired = ship.IsHome && ship.IsRepairing.CurrentValue;
            Show(Text(isRepaired ? "Repairing" : "InCity"), ship.IsHome ? Text("IsHome") : ship.CurrentCity, false, isNotify: ship.HasReward);
            return;
        }

        // The first match wins, so the order matters: an event of kind Retire shows "Retiring"
        // even if it is also waiting, and the last case takes whatever the others left.
        switch (ship.CurrentEvent)
        {
            case null:
                Show(TimeText(ship.RemainedTime), ship.DestinationCity, false);
                break;
            case { Category: VoyageNews.Kind.Impossible }:
                Show(Text("Impossible"), ship.DestinationCity, true, isHappening: true);
                break;
            case { Category: VoyageNews.Kind.Retire } retreat:
                Show(TimeText(retreat.RemainedTime), Text("Retiring"), false);
                break;
            case { IsWaiting: true } waiting:
                Show(TimeText(waiting.RemainedTime), Text("Wait"), false);
                break;
            case { } decision:
                Show(TimeText(decision.RemainedTime), Text("CaptainDecide"), true, isHappening: true);
                break;
        }
    }

    private void Show(string main, string place, bool isUrgent, bool isHappening = false, bool isNotify = false)
    {
        mainLabel.Text = main;
        mainLabel.Color = isUrgent ? DefaultColor.warningRed : settingColor;
        eventLabel.Text = place;
        // The texts are set even on an inactive label, but the animator is left alone; its flags
        // follow with the next Show after the label is active.
        if (Object.IsActive)
        {
            summaryAnimator.SetBool("isHappening", isHappening);
            summaryAnimator.SetBool("isNotify", isNotify);
        }
    }

    private static string Text(string key) => Localization.Get("TradeShip.UserStatusWidget." + key);

    /// <summary>
    /// The cast drops fractions, so 59.9 seconds count as 59.
    /// </summary>
    private static string TimeText(TimeSpan left) => GameTimeHelper.GetTimeText((int)left.TotalSeconds, isShowZero: true);

    // ---- Calls for a look

    /// <summary>Things happen at sea at whole multiples of an interval, counted from when it became quiet.</summary>
    private void ObserveSmooth()
    {
        if (!Object.IsActive || ship is null)
        {
            return;
        }

        StopAllRoutines();
        // The routine just stopped may have been in the middle of a call, and would no longer take
        // the flag back itself.
        summaryAnimator.SetBool("isSmooth", false);
        var interval = Game.Mst.TradeSetting.VoyageEventIntervalMinute;
        // An interval of 0 would make the remainder below useless. During an event no routine
        // starts; EventEnded comes back here.
        if (interval > 0 && ship.IsVoyaging.CurrentValue && ship.CurrentEvent is null)
        {
            var elapsed = (float)(GameTime.Now - ship.QuietSince).TotalMinutes;
            // The first wait reaches to the next multiple: with an interval of 30 and 75 minutes
            // elapsed, 75 % 30 is 15, so it waits 15. Exactly on a multiple it waits the whole 30.
            StartRoutine(Call(interval, interval - (elapsed % interval)));
        }
    }

    /// <summary>
    /// The parameter minutes is the wait before the next call: first the rest of the running
    /// interval, then set anew in each round.
    /// </summary>
    private IEnumerator Call(int interval, float minutes)
    {
        while (ship!.IsVoyaging.CurrentValue && ship.RemainedTime > TimeSpan.Zero)
        {
            yield return new WaitForSeconds(minutes * 60);
            if (ship.CurrentEvent is not null)
            {
                yield break;
            }

            // Holds for a round in which the content is hidden: nothing is shown, so the whole
            // interval has to be waited.
            minutes = interval;
            if (Object.IsActive && content.IsActiveSelf)
            {
                summaryAnimator.SetBool("isSmooth", true);
                var since = FrameClock.Time;
                // The call ends early when an event comes up or the voyage is over.
                yield return new WaitUntil(() => FrameClock.Time >= since + smoothShowTime || ship.CurrentEvent is not null || !ship.IsVoyaging.CurrentValue);
                summaryAnimator.SetBool("isSmooth", false);
                // The time spent calling is part of the interval: with 30 minutes and 180 seconds
                // it waits 27 more, which keeps to the multiples. Should the call last longer than
                // the interval, Max keeps the wait from going negative.
                minutes = Math.Max(0, interval - (smoothShowTime / 60));
            }
        }
    }
}
