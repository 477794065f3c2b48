/*
 * Frames one RouletteView and keeps the lineup window from which the player may have come. One of
 * the two public initializers must be called first; it sets the theme and then builds the view,
 * which reports the start and end of a play back to the window. OpenLineup returns to the waiting
 * lineup or makes a new one.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>One roulette, for crystals or for tickets.</summary>
public class RouletteWindow : MachineWindow
{
    [Authored("The looks of the fair.")]
    private Prefab normalTheme = null!;

    [Authored("The looks of the butler's services, of which the ticket roulette is one.")]
    private Prefab butlerTheme = null!;

    private RouletteView? view;

    /// <summary>Where the player came from; it waits unseen.</summary>
    private RouletteLineupListWindow? lineupWindow;

    public void InitializeForCrystal(OprRoulette roulette, RouletteLineupListWindow? lineupWindow)
    {
        this.lineupWindow = lineupWindow;
        Theme = normalTheme.gameObject!.GetComponent<UITheme>();
        Initialize(roulette, useLineup: true);
    }

    /// <summary>Only while there is a <see cref="OprRoulette.ActiveTicketRoulette"/>.</summary>
    public void InitializeForTicket(RouletteLineupListWindow? lineupWindow)
    {
        this.lineupWindow = lineupWindow;
        Theme = butlerTheme.gameObject!.GetComponent<UITheme>();
        // The lineup button shows only if the player came from the lineup, whereas a crystal
        // roulette offers it every time.
        Initialize(OprRoulette.ActiveTicketRoulette!, useLineup: lineupWindow is not null);
    }

    public void OpenLineup()
    {
        if (lineupWindow.IsAlive())
        {
            UIManager.Instance.RootNavigationController.PushUI(lineupWindow, true);
            // Forgotten here because it is on show again; otherwise OnGone would destroy it when
            // this window closes.
            lineupWindow = null;
        }
        else
        {
            UIManager.Instance.PresentUI<RouletteLineupListWindow>().Initialize();
        }
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        view?.ShowFirstTimeMark();
    }

    /// <summary>However it is closed, the lineup doesn't wait any longer.</summary>
    protected override void OnGone() => lineupWindow.Alive()?.Object.Destroy();

    private void Initialize(OprRoulette roulette, bool useLineup)
    {
        view = UIManager.Instance.GenerateUI<RouletteView>();
        // The theme is handed on before the view is filled, so it must be set before this method
        // runs.
        view.Theme = Theme;
        view.Initialize(roulette, useLineup);
        SetRootUI(view);
        (view.onPlay, view.onRecievePrize) = (BeginPlay, EndPlay);
    }
}
