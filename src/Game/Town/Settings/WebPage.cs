using Marrowby.Engine;

namespace Marrowby;

/// <summary>Pages outside the game. The player is asked before the browser opens.</summary>
public static class WebPage
{
    public static void Ask(string url) => Ask(() => Platform.Browser.Open(url));

    public static void Ask(Action open) => ConfirmWindow.GenerateOKCancel(Localization.Get("Common.ComfirmWindow.OpenURL")).onOK = _ => open();

    /// <summary>How to invite friends, with the player's own code.</summary>
    public static void AskForInvitation() => Ask($"{OfficialSite.InvitationURL}/{Uri.EscapeDataString(Game.User.UserCode)}");

    /// <summary>
    /// Leads to the page about invitations; where there is none, the player gets the link that the friend has to follow, and the words
    /// that tell how.
    /// </summary>
    public static void Invite()
    {
        if (OfficialSite.IsThere)
        {
            AskForInvitation();
            return;
        }

        SettingModel.InvitationCode().WithLock().Done(static code =>
        {
            Platform.Clipboard.Text = string.Format(Localization.Get("Invitation.Message"), "marrowbyfolk://invitation/" + Uri.EscapeDataString(code));
            ConfirmWindow.GenerateOK(Localization.Get("Invitation.Copied"));
        });
    }

    /// <summary>The support's form, already filled in.</summary>
    public static string Contact(string userCode, string userName, string contactCode) => OfficialSite.ContactURL
        + $"?user_code={Uri.EscapeDataString(userCode)}&user_name={Uri.EscapeDataString(userName)}&contact_id={Uri.EscapeDataString(contactCode)}";
}
