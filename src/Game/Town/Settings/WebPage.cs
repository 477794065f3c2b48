using Marrowby.Engine;

namespace Marrowby;

/// <summary>Pages outside the game. The player is asked before he is taken there.</summary>
public static class WebPage
{
    public static void Ask(string url) => Ask(() => Platform.Browser.Open(url));

    public static void Ask(Action open) => ConfirmWindow.GenerateOKCancel(Localization.Get("Common.ComfirmWindow.OpenURL")).onOK = _ => open();

    /// <summary>How to invite friends, with the player's own code.</summary>
    public static void AskForInvitation() => Ask($"{OfficialSite.InvitationURL}/{Uri.EscapeDataString(Game.User.UserCode)}");

    /// <summary>The support's form, already filled in.</summary>
    public static string Contact(string userCode, string userName, string contactCode) => OfficialSite.ContactURL
        + $"?user_code={Uri.EscapeDataString(userCode)}&user_name={Uri.EscapeDataString(userName)}&contact_id={Uri.EscapeDataString(contactCode)}";
}
