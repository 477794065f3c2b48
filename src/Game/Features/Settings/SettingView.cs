/*
 * Shows the family's name and code and opens the other settings screens. OnStarted fills the
 * fields, shows just the buttons that fit this server and environment, and then lays them out. A
 * changed name goes to Game.User.ChangeNickname, and success and refusal both end in TellName,
 * which puts the valid name into the field. The social button's label comes from
 * FacebookButtonUpdate, which OnStarted calls too.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The family's name and code, and the ways to everything else that can be set.</summary>
public partial class SettingView : BaseUI
{
    [Authored("Holds the nickname.")]
    private TextInput nameInput = null!;

    [Authored]
    private Label userCode = null!;

    [Authored("Holds the buttons.")]
    private Grid buttonGrid = null!;

    [Authored("Not for those who check the game before it is published.")]
    private SceneObject[] hideForReview = null!;

    [Authored("Lead to pages on the net, which not every server has.")]
    private SceneObject[] pageButtons = null!;

    [Authored("Takes the town to another computer.")]
    private SceneObject modelChangeButton = null!;

    [Authored("Ties the town to an account of a social network.")]
    private SceneObject facebookButton = null!;

    /// <summary>
    /// Kept to tell whether the page is still open.
    /// </summary>
    private PurchaseHistoryView? purchaseHistoryView;

    private static string CloseText => Localization.Get("Setting.UserName.Confirm.Close");

    // ---- The family's name

    /// <summary>Sends what was typed. Before that, the pencil begins the typing.</summary>
    public void OnNameChangeButtonClicked()
    {
        // Three cases, with "Ann" as the present name: blanks bring a message and then "Ann"
        // again, "Ann" itself begins the typing, and "Bea" is sent.
        if (string.IsNullOrWhiteSpace(nameInput.Value))
        {
            ConfirmWindow.Generate(Localization.Get("Setting.UserName.NoChange"), CloseText).Then(this, () => nameInput.Value = Game.User.Nickname);
            return;
        }

        if (nameInput.Value == Game.User.Nickname)
        {
            nameInput.BeginTyping();
            return;
        }

        Game.User.ChangeNickname(nameInput.Value).WithLock().AddTo(this).Conflict(OnNameChangeFailed).Done(OnNameChangeSuccess);
    }

    /// <summary>
    /// Takes the name from the answer, not from the field, and renews it on the rank panel if that
    /// exists.
    /// </summary>
    public void OnNameChangeSuccess(string newName)
    {
        IngameController.IngamePanel?.Normal.Rank.UpdateName();
        TellName(Localization.Get("Setting.UserName.Confirm.Success"), newName);
    }

    /// <summary>
    /// The refused text gives way to the name that still holds.
    /// </summary>
    public void OnNameChangeFailed(string message) => TellName(message, Game.User.Nickname);

    public void OnCopyUserCodeButtonClicked()
    {
        Platform.Clipboard.Text = Game.User.UserCode;
        ConfirmWindow.GenerateOK(Localization.Get("Setting.MyID.Copy"));
    }

    // ---- Within the game

    public void OnDnaButtonClicked() => IngameController.Instance!.MoveDNAReference();

    public void OnStaffRollButtonClicked() => ConfirmWindow.Generate(Localization.Get("Setting.StaffRoll"), CloseText, prefabName: "StaffRollWindow");

    /// <summary>Nothing happens while there is no calendar to show.</summary>
    public void OnLoginBonusButtonClicked()
    {
        // Both are needed: at least one entry in the history, and a present bonus with at least
        // one reward.
        if (Game.User.loginBonus.normalLoginBonusHistories.Count > 0 && Game.Opr.NormalLoginBonus is { rewards.Count: > 0 })
        {
            FeatureScreens.Present("CalendarWindow");
        }
    }

    public void OnSoundSettingButtonClicked() => UIManager.Instance.PresentUI<SoundSettingWindow>();

    public void OnNotificationButtonClicked() => UIManager.Instance.PresentUI<NotificationSettingWindow>().Initialize();

    public void OnPurchaseHistoryButtonClicked()
    {
        // A second tap while the page is open does nothing. Once it is gone, a new one is made.
        if (purchaseHistoryView.IsAlive())
        {
            return;
        }

        purchaseHistoryView = this.PushBeside<PurchaseHistoryView>();
        purchaseHistoryView.Initialize();
    }

    /// <summary>
    /// Reading View creates the menu and makes it the window's root, so it has to come before
    /// Initialize.
    /// </summary>
    public void OnModelChangeButtonClicked() => UIManager.Instance.PresentUI<ModelChangeWindow>("ModelChangeWindow", null).View.Initialize();

    public void OnTitleButtonClicked() => ConfirmWindow.GenerateYesNo(Localization.Get("SettingView.TitleButton.Confirm")).onOK =
        static _ => SceneController.ReturnToTitle();

    protected override void OnStarted()
    {
        base.OnStarted();
        nameInput.Value = Game.User.Nickname;
        userCode.Text = Game.User.UserCode;
        FacebookButtonUpdate();
        // Shown only when both hold: there is an official site, and this isn't the review
        // environment.
        Array.ForEach(hideForReview, static shown =>
            shown.SetActive(OfficialSite.IsThere && AppConfig.Environment.Current != AppEnvironment.Option.Review));
        Array.ForEach(pageButtons, static button => button.SetActive(OfficialSite.IsThere));
        modelChangeButton.SetActive(Deployment.IsServerShared);
        facebookButton.SetActive(SocialNetworkHelper.IsThere);
        // Last, when it is settled which buttons are shown.
        buttonGrid.Reposition();
    }

    /// <summary>The view stays locked until the player has read it.</summary>
    private void TellName(string message, string name)
    {
        // Unlocked only in the callback below, after the message. Whoever changes one must keep
        // the pair, or the view stays locked.
        LockUI();
        ConfirmWindow.Generate(message, CloseText).Then(this, () =>
        {
            nameInput.Value = name;
            UnlockUI();
        });
    }
}
