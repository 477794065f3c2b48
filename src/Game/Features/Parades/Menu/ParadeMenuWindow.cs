namespace Marrowby;

/// <summary>All screens of the parade. Once the event is over only its rewards are left.</summary>
public class ParadeMenuWindow : WindowUI
{
    public void Initialize() => Begin<ParadeMenuView>(static view => view.Initialize());

    /// <summary>Begins with those who cheer.</summary>
    public void InitializeAsMember() => Begin<ParadeMemberView>(static view => view.Initialize());

    private void Begin<T>(Action<T> initialize)
        where T : BaseUI
    {
        if (EvtParade.Current.IsActive)
        {
            initialize(Root<T>());
        }
        else
        {
            Root<ParadeRewardView>().Initialize();
        }
    }

    private T Root<T>()
        where T : BaseUI
    {
        var view = UIManager.Instance.GenerateUI<T>();
        SetRootUI(view);
        return view;
    }
}
