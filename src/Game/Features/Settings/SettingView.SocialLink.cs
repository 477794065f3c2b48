/*
 * Lets one button link or unlink the social account, each after a confirmation. The link flag in
 * SocialLinksUtil decides which, and is read anew for every tap and every label. So whatever
 * changes the flag must do so before it calls FacebookButtonUpdate.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

// The account of the social network.
public partial class SettingView
{
    [Authored("Ties the accounts, or parts them.")]
    private Label facebookLabel = null!;

    public void OnFacebookButtonClicked()
    {
        if (SocialLinksUtil.IsLinked)
        {
            OnFacebookLogoutButtonClicked();
        }
        else
        {
            OnFacebookLoginButtonClicked();
        }
    }

    public void FacebookButtonUpdate()
    {
        // This also serves as a callback for linking, which may answer after the view is gone.
        if (this.IsAlive())
        {
            facebookLabel.Text = Localization.Get("SettingView.Facebook.Label." + (SocialLinksUtil.IsLinked ? "Unlink" : "Link"));
        }
    }

    public void OnFacebookLoginButtonClicked() => ConfirmWindow.Generate(
        Localization.Get("SocialLinks.Link.Confirm.Facebook.Message"),
        Localization.Get("SocialLinks.Link.Confirm.OK"),
        Localization.Get("SocialLinks.Link.Confirm.Cancel")).onOK = _ => SocialNetworkHelper.SocialLink(FacebookButtonUpdate, canLinkDevice: true);

    public void OnFacebookLogoutButtonClicked() => ConfirmWindow.Generate(
        Localization.Get("SocialLinks.Unlink.Facebook.Confirm.Message"),
        Localization.Get("SocialLinks.Unlink.Confirm.OK"),
        Localization.Get("SocialLinks.Unlink.Confirm.Cancel")).onOK = _ => FacebookLogout();

    public void FacebookLogout()
    {
        // The session ends at once, but the flag goes only when the deletion succeeds. Until then
        // the button still offers to unlink, so the player can try again.
        SocialNetworkHelper.Logout();
        Api.SocialLinksApi.Delete(Data.SocialLinks.Type.facebook).WithLock().AddTo(this).Done(_ =>
        {
            ConfirmWindow.GenerateOK(Localization.Get("SocialLinks.Unlink.Facebook.Success"));
            // Before the label is updated, or it would still say "Unlink".
            SocialLinksUtil.DeleteLinkFlag();
            FacebookButtonUpdate();
        });
    }
}
