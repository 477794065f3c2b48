using Marrowby.Engine;

namespace Marrowby;

// What opens outside the game.
public partial class SettingView
{
    /// <summary>Tells a page who comes.</summary>
    public static string URLParamsUserCode() => $"?user_code={Uri.EscapeDataString(Game.User.UserCode)}";

    public void OnHomePageButtonClicked() => WebPage.Ask(OfficialSite.WhatsNewURL);

    public void OnHelpButtonClicked() => WebPage.Ask(OfficialSite.HelpURL);

    /// <summary>The form gets the player's codes, so that they needn't be typed.</summary>
    public void OnQuestionButtonClicked() => WebPage.Ask(() => Api.ContactApi.GetCode().AddTo(this).Done(static code =>
        Platform.Browser.Open(WebPage.Contact(Game.User.UserCode, Game.User.Nickname, code))));

    public void OnInvitationButtonClicked() => WebPage.Ask(OfficialSite.InvitationURL + URLParamsUserCode());

    public void OnSerialButtonClicked() => WebPage.Ask(OfficialSite.SerialCodeURL + URLParamsUserCode());

    public void OnPrivacyPolicyButton() => WebPage.Ask(OfficialSite.PrivacyPolicyURL);

    public void OnAcceptableUsePolicy() => WebPage.Ask(OfficialSite.AcceptableUsePolicyURL);

    /// <summary>Friends need the code to be counted as invited.</summary>
    public void OnInviteInLine() => SettingModel.InvitationCode().WithLock().AddTo(this).Done(static code =>
        Platform.Browser.Open(OfficialSite.ShareTextURL + Uri.EscapeDataString(string.Format(Localization.Get("SettingView.Line.Invitation.Message"), code))));
}
