/*
 * Creates the settings view as the window's root at the start, and keeps it so that it isn't made
 * twice.
 */
namespace Marrowby;

/// <summary>The player's account and preferences.</summary>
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
