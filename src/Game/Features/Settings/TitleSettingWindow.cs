namespace Marrowby;

/// <summary>What can be done before the game begins.</summary>
public class TitleSettingWindow : WindowUI
{
    private TitleSettingView? view;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (view is null)
        {
            view = UIManager.Instance.GenerateUI<TitleSettingView>("TitleSettingView");
            SetRootUI(view);
        }
    }
}
