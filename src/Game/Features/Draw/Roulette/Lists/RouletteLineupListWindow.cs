namespace Marrowby;

/// <summary>All roulettes to choose from. It waits unseen while one of them is open.</summary>
public class RouletteLineupListWindow : WindowUI
{
    private RouletteLineupListView? view;

    public void Initialize()
    {
        view = UIManager.Instance.GenerateUI<RouletteLineupListView>();
        view.Initialize(OprRoulette.ActiveCrystalRoulettes);
        SetRootUI(view);
    }

    public override void Open(bool animation)
    {
        closeAction = CloseType.Destroy;
        view?.RefreshListItems();
        base.Open(animation);
    }

    /// <summary>Makes room for a roulette, which the caller sets up.</summary>
    public RouletteWindow GiveWay()
    {
        var window = UIManager.Instance.PresentUI<RouletteWindow>();
        closeAction = CloseType.Disable;
        Close();
        return window;
    }

    protected override void OnAppear()
    {
        base.OnAppear();
        view?.OnViewAppeared();
    }
}
