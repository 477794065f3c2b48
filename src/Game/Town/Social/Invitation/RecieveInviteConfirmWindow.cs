using Marrowby.Engine;

namespace Marrowby;

/// <summary>Another player has invited this one; accepting makes both friends.</summary>
public class RecieveInviteConfirmWindow : WindowUI
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label messageLabel = null!;

    [Authored("Leads to the pages about invitations.")]
    private SceneObject informationButton = null!;

    private int inviteUserId;

    public void Initialize(string userName, int userId)
    {
        inviteUserId = userId;
        titleLabel.Text = string.Format(Localization.Get("UI.Ingame.Invitation.RecieveInviteConfirmWindow.Title"), userName);
        messageLabel.Text = string.Format(Localization.Get("UI.Ingame.Invitation.RecieveInviteConfirmWindow.ConfirmMessage"), userName);
        informationButton.SetActive(OfficialSite.IsThere);
    }

    public void OnInformationButtonClicked() => WebPage.AskForInvitation();

    /// <summary>Stays open when the server can't be asked, so that it can be tried again.</summary>
    public void OnOkButtonClicked() => Api.InvitationApi.Accepttion(inviteUserId).WithLock().AddTo(this)
        .Done(_ =>
        {
            ConfirmWindow.GenerateOK(Localization.Get("FriendList.BecomeRealFriend"));
            Close();
        })
        .ToldIfRefused();

    public void OnCancelButtonClicked() => Close();
}
