/*
 * Shows the help button only to players up to a rank limit and, after a confirmation, opens the
 * help page in the browser.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Leads new players to the pages that explain the game.</summary>
public class BeginnerButton : Component
{
    private const int lastBeginnerRank = 5;

    private ConfirmWindow? confirm;
    private Action? onClicked;

    public void Initialize(Action? onClicked)
    {
        this.onClicked = onClicked;
        // The limit is inclusive: level 5 still sees the button, level 6 doesn't.
        Object.SetActive(OfficialSite.IsThere && Game.User.Rank.Level <= lastBeginnerRank);
    }

    /// <summary>Asks once at a time.</summary>
    public void OnClick()
    {
        onClicked?.Invoke();
        if (confirm.IsAlive())
        {
            return;
        }

        confirm = ConfirmWindow.Generate(
            Localization.Get("BeginnerButton.Confirm.Message"), Localization.Get("BeginnerButton.Confirm.OK"), Localization.Get("BeginnerButton.Confirm.Cancel"));
        // The handler reads this local, so it asks the window it belongs to even if the field
        // holds another by then.
        var window = confirm;
        window.OnDisappeared = () =>
        {
            if (window.IsOK)
            {
                Platform.Browser.Open(OfficialSite.HelpURL);
            }
        };
    }
}
