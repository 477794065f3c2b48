/*
 * Extends the error window with its own text on the OK button and a second button that asks to
 * open the store page.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The server wants a newer game.</summary>
public class UpgradeWindow : ErrorWindow
{
    [Authored]
    private Label okButtonLabel = null!;

    public override void Initialize(string error, string detail, int? code)
    {
        base.Initialize(error, detail, code);
        okButtonLabel.Text = Localization.Get("UpgradeRequiredWindow.OK");
    }

    public void OnUpdateButton() => WebPage.Ask(OfficialSite.StoreURL);
}
