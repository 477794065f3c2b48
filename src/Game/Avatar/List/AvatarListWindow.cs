namespace Marrowby;

/// <summary>The family whose town is shown.</summary>
public class AvatarListWindow : WindowUI
{
    protected override void OnStarted()
    {
        var view = UIManager.Instance.GenerateUI<AvatarListView>();
        SetRootUI(view);
        view.Initialize();
    }
}
