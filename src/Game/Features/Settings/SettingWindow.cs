namespace Marrowby;

/// <summary>What belongs to the player's account and to his taste.</summary>
public class SettingWindow : WindowUI
{
    private SettingView? listView;

    protected override void OnStarted()
    {
        base.OnStarted();
        if (listView is null)
        {
            listView = UIManager.Instance.GenerateUI<SettingView>("SettingView");
            SetRootUI(listView);
        }
    }
}
