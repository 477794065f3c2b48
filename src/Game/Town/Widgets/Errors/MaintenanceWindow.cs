/*
 * Adds the server's explanation and a way to the news page to the plain error window, whose
 * Initialize runs first.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The server is closed for a while, and tells why.</summary>
public class MaintenanceWindow : ErrorWindow
{
    [Authored("What the server says.")]
    private Label detailLabel = null!;

    [Authored]
    private Label okButtonLabel = null!;

    [Authored("Leads to the news outside the game.")]
    private SceneObject webButton = null!;

    public override void Initialize(string error, string detail, int? code)
    {
        base.Initialize(error, detail, code);
        detailLabel.Text = detail;
        webButton.SetActive(OfficialSite.IsThere);
        // The button's text depends on the scene in which the window opens, and is chosen once.
        okButtonLabel.Text = Localization.Get(Scenes.Current.Name == "Title" ? "MaintenanceWindow.OK" : "MaintenanceWindow.Title");
    }

    public void OnWebButton() => WebPage.Ask(OfficialSite.WhatsNewURL);
}
