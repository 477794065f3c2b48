/*
 * Shows the end of the newcomers' event and opens its help page in the browser; both read the
 * event from Game.Evt, which may hold none.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Until when new players are welcomed, and where that is explained.</summary>
public class NewComerCampaignView : Component
{
    [Authored]
    private Label timeLabel = null!;

    [Authored("Leads to the page that explains it, where there is one.")]
    private SceneObject helpButton = null!;

    public void OnGoToHelpButton()
    {
        if (Game.Evt.newComer?.HelpUrl is { Length: > 0 } address)
        {
            Platform.Browser.Open(address);
        }
    }

    /// <summary>
    /// IsNewComer is checked before newComer is read; otherwise the label is emptied.
    /// </summary>
    protected override void OnStarted()
    {
        timeLabel.Text = Game.Evt.IsNewComer ? Game.Evt.newComer!.endAt.ToString(Localization.Get("NewComerCampaignView.EndAt.Format")) : "";
        helpButton.SetActive(!string.IsNullOrEmpty(Game.Evt.newComer?.HelpUrl));
    }
}
