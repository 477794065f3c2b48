using Marrowby.Engine;

namespace Marrowby;

/// <summary>For those who set up a wall: shows the address that was opened, or what the page has sent since.</summary>
public class WallAdsUrlDisplay : Component
{
    [Authored("Comes and goes with the button.")]
    private SceneObject urlDisplay = null!;

    [Authored]
    private Label urlLabel = null!;

    private string url = "not construct.";

    public string Url
    {
        set => urlLabel.Text = url = value;
    }

    public void OnUrlButton()
    {
        urlDisplay.SetActive(!urlDisplay.IsActiveSelf);
        Debug.Log("WallAdsUrl: " + WebViewHandler.WithoutQuery(url));
    }
}
