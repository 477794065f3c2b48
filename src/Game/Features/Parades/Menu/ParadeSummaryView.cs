/*
 * Keeps the HUD plate in step with the parade by showing one of three panels. While enabled it
 * calls UpdateView once a second, and the parade's manager calls it too when the state changes.
 * UpdateView reads the state afresh from the user's bundle, so no state is kept here but the
 * timer. The panel for the next parade also opens the window that shortens the wait.
 */
using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>The parade's plate on the HUD. A tap leads to the stage.</summary>
public class ParadeSummaryView : EventSummaryPlate
{
    [Authored("While it runs.")]
    private ParadeSummaryPanel countParadeEndPanel = null!;

    [Authored("While the next one is being prepared.")]
    private NextParadeSummaryPanel countParadeNextPanel = null!;

    [Authored("While it waits for the player.")]
    private ParadeSummaryPanel canCreatePanel = null!;

    private IDisposable? disposable;

    public void UpdateView()
    {
        // Without a parade the panels stay as they are.
        if (Game.User.ParadeBundle.Parade is not { } parade)
        {
            return;
        }

        // Must be tested before IsFinished: a finished parade whose successor can already be made
        // belongs here, not with the countdown.
        if (!parade.IsStarted || parade.CanCreateNextParade)
        {
            Show(canCreatePanel);
        }
        else if (parade.IsFinished)
        {
            UpdateViewAsCountForNext(parade);
        }
        else
        {
            UpdateViewAsCountForEnd(parade);
        }
    }

    public void OnPanelClicked()
    {
        UIManager.Instance.CloseAllUI();
        AnnouncementTargets.CameraFocusOnTarget(FarmRoot.FixedObjects.Parade.FootStool!.Object);
    }

    protected override void OnEnabled()
    {
        // The interval first fires after a second, so without this call the plate would show old
        // values until then.
        UpdateView();
        disposable = Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => UpdateView());
    }

    protected override void OnDisabled() => disposable?.Dispose();

    private void UpdateViewAsCountForNext(ParadeModel parade)
    {
        Show(countParadeNextPanel);
        countParadeNextPanel.Time = parade.SecondsUntilReEnable;
    }

    private void UpdateViewAsCountForEnd(ParadeModel parade)
    {
        Show(countParadeEndPanel);
        countParadeEndPanel.Time = parade.SecondsUntilEnd;
        // Written on each update, false included, so the icon goes away when the penalty no longer
        // holds.
        countParadeEndPanel.Penalty = parade.IsPenalty;
    }

    private void Show(ParadeSummaryPanel shown)
    {
        canCreatePanel.Object.SetActive(canCreatePanel == shown);
        countParadeNextPanel.Object.SetActive(countParadeNextPanel == shown);
        countParadeEndPanel.Object.SetActive(countParadeEndPanel == shown);
    }
}

/// <summary>What the plate says in one state of the parade.</summary>
public class ParadeSummaryPanel : Component
{
    /// <summary>
    /// Optional because the panel that waits for the player uses this class too and is never given
    /// a time.
    /// </summary>
    [Authored(Optional = true)]
    private Label? countdownLabel;

    [Authored("A noble was sent away.", Optional = true)]
    private SceneObject? penaltyIcon;

    public int Time
    {
        set => countdownLabel?.Text = GameTimeHelper.GetHHMMSSTimeText(value);
    }

    public bool Penalty
    {
        set => penaltyIcon?.SetActive(value);
    }
}

/// <summary>The wait for the next parade, with the button that shortens it.</summary>
public class NextParadeSummaryPanel : ParadeSummaryPanel
{
    public void OnReduceTimeButtonClicked()
    {
        // Has to come first, or it would close the window presented next.
        UIManager.Instance.CloseAllUI();
        // The callback runs only if the wait is cut to zero; a smaller cut leaves the countdown
        // running.
        ParadeReduceTimeWindow.Present(IngameController.Parade!.CreateNextParade);
    }
}
