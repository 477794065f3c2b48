using Marrowby.Engine;

namespace Marrowby;

/// <summary>Chooses the server that the game talks to, for this start and all later ones.</summary>
public class TitleEnvSwitchWindow : WindowUI
{
    [Authored]
    private Label apiBaseUrl = null!;

    [Authored]
    private Label assetBaseUrl = null!;

    [Authored]
    private PopupList popupList = null!;

    public void OnChange()
    {
        var chosen = Enum.Parse<AppEnvironment.Option>(popupList.Value);
        if (chosen == AppConfig.Environment.Default)
        {
            AppConfig.Environment.ResetPresistentOverride();
        }
        else
        {
            AppConfig.Environment.PersistentOverride(chosen);
        }

        ShowAddresses();
    }

    /// <summary>The scene begins anew with the server that was chosen.</summary>
    protected override void WillDisappear()
    {
        base.WillDisappear();
        SceneController.Current.Restart();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        popupList.Clear();
        foreach (var option in Enum.GetValues<AppEnvironment.Option>())
        {
            // From a server without an address there would be no way back.
            if (Deployment.Current.Servers.ContainsKey(option))
            {
                popupList.Add(option.ToString());
            }
        }

        popupList.Value = AppConfig.Environment.Current.ToString();
        popupList.Change.Add(OnChange);
        ShowAddresses();
    }

    private void ShowAddresses()
    {
        apiBaseUrl.Text = "API URL: " + ApiConfig.BaseUrl;
        assetBaseUrl.Text = "Asset URL: " + AssetConfig.BaseUrl;
    }
}
