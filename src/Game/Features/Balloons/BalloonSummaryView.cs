/*
 * Drives the balloon plate on the HUD from the model that BalloonManager holds. ActiveSummary
 * starts a timer that calls UpdateView once a second, and the manager also calls UpdateView after
 * it has loaded a fresh model. UpdateView picks one of three panels and fills it, or slides the
 * plate out when no further balloon can come. The subscription doubles as the mark that the plate
 * is active, so DeactiveSummary must clear it before a later ActiveSummary can start the timer
 * again.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The balloon on the HUD: how many cargos it waits for, that it can leave, or when the next one comes.</summary>
public class BalloonSummaryView : EventSummaryPlate
{
    private const int NextDay = 1;
    private static readonly TimeSpan UpdateInterval = TimeSpan.FromSeconds(1);

    [Authored]
    private BalloonSummaryPanel waitingPanel = null!;

    [Authored]
    private BalloonSummaryPanel shippablePanel = null!;

    [Authored]
    private BalloonSummaryPanel nextArrivalPanel = null!;

    private IDisposable? disposable;

    public bool IsActivated => disposable is not null;

    public void ActiveSummary()
    {
        IngameController.IngamePanel?.Normal.SetActiveBalloonSummary(SceneContext.IsHome);
        if (SceneContext.IsHome)
        {
            // A running timer is kept, so repeated calls add no second one. The direct call after
            // it fills the plate without waiting for the first tick.
            disposable ??= Observable.Interval(UpdateInterval).Subscribe(_ => UpdateView());
            UpdateView();
        }
    }

    public void DeactiveSummary()
    {
        OnDestroyed();
        SlideOutThen(static () => IngameController.IngamePanel?.Normal.SetActiveBalloonSummary(false));
    }

    public void UpdateView()
    {
        // The manager calls this after a load too, when the timer may not run or the town may have
        // no balloon model yet.
        if (!IsActivated || IngameController.Balloon is not { Model: { } balloon } manager)
        {
            return;
        }

        if (manager.IsNewOrOld)
        {
            // The model still describes the former balloon, so the plate shows what the next one
            // starts with: all cargos empty and none helped.
            Show(waitingPanel).Set(BalloonManager.DefaultCargosCount, 0);
        }
        else if (balloon.GetRemainShipCount(true) > 0)
        {
            // With 3 empty cargos, 1 of them helped or not, the waiting panel is shown; with 0
            // empty ones the shippable panel is.
            Show(balloon.UnpackedCount == 0 ? shippablePanel : waitingPanel).Set(balloon.UnpackedCount, balloon.HelpedCount);
        }
        else if (GameTimeHelper.BeginningOfDay(NextDay) is var tomorrow && tomorrow <= EvtBalloon.Current.endAt)
        {
            // At midnight the balloon is old, and the first case holds again.
            Show(nextArrivalPanel).Time = GameTimeHelper.SubtractSeconds(tomorrow, GameTime.Now);
        }
        else if (!IsSlidOut)
        {
            // Reached when no flight remains and the next day begins after the event's end. The
            // test above keeps the timer from starting the slide again every second.
            SlideOutSummary();
        }
    }

    /// <summary>The first tap leads to the balloon, the next one opens it.</summary>
    public void OnClicked()
    {
        // The camera test comes before the one for movement, so a tap can lead to the port even
        // while the balloon flies. A missing balloon does not stop the window, only a moving one
        // does.
        if (FarmRoot.FixedObjects.Find<BalloonPort>() is { } port && !FocusIfFar(port.CameraSpot) && BalloonManager.FieldBalloon is not { IsMoving: true })
        {
            port.InsertTutorial(static () => IngameController.Balloon?.OpenWindow());
        }
    }

    protected override void OnDestroyed()
    {
        disposable?.Dispose();
        // IsActivated reads this field, and ActiveSummary starts a timer only when it is null.
        disposable = null;
    }

    private BalloonSummaryPanel Show(BalloonSummaryPanel panel)
    {
        waitingPanel.Object.SetActive(panel == waitingPanel);
        shippablePanel.Object.SetActive(panel == shippablePanel);
        nextArrivalPanel.Object.SetActive(panel == nextArrivalPanel);
        return panel;
    }
}

/// <summary>One of the things that the plate can say.</summary>
public class BalloonSummaryPanel : Component
{
    [Authored("Shown when helpers have packed something.", Optional = true)]
    private SceneObject? helpCountArea;

    [Authored("Cargos that are still empty.", Optional = true)]
    private Label? remainLabel;

    [Authored("Cargos that helpers have packed.", Optional = true)]
    private Label? helpCountLabel;

    [Authored("Until the next balloon comes.", Optional = true)]
    private Label? timeLabel;

    /// <summary>
    /// No pair of counts from zero up equals this one, so the first Set writes the labels.
    /// </summary>
    private (int Remain, int HelpCount) shown = (-1, -1);

    public int Time
    {
        set => timeLabel?.Text = GameTimeHelper.GetHHMMSSTimeText(value);
    }

    public void Set(int remain, int helpCount)
    {
        if (shown != (remain, helpCount))
        {
            shown = (remain, helpCount);
            remainLabel?.Text = string.Format(Localization.Get("BalloonSummaryPanel.Remain.Text"), remain);
            helpCountLabel?.Text = string.Format(Localization.Get("BalloonSummaryPanel.HelpCount.Text"), helpCount);
            helpCountArea?.SetActive(helpCount > 0);
        }
    }
}
