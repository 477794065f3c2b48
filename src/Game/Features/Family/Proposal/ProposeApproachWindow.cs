/*
 * Asks the player a question about two avatars and reports the answer through callbacks. Present
 * opens the window and stores the pair; the caller then picks one Set...View method for the
 * wording and the icons, and sets the callbacks. The presses go through Answer, which closes the
 * window before calling back, unless SetLocationMatchingView has left the closing to the caller.
 * The views only switch on what they need and don't undo one another, so a window should get one
 * of them.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Two people side by side, and a question about them. The caller chooses the question and hears the answer.</summary>
public class ProposeApproachWindow : WindowUI
{
    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored("What follows.", Optional = true)]
    private Label? subMessageLabel;

    [Authored]
    private Button okButton = null!;

    [Authored]
    private Label okButtonLabel = null!;

    [Authored]
    private Button cancelButton = null!;

    [Authored]
    private Label cancelButtonLabel = null!;

    [Authored("Takes the place of both buttons where the question is whether to withdraw.")]
    private SceneObject withdrawButton = null!;

    [Authored]
    private Label withdrawButtonLabel = null!;

    [Authored]
    private ProposingPairView pair = null!;

    [Authored]
    private SceneObject heartSprite = null!;

    [Authored]
    private SceneObject retryIcon = null!;

    [Authored]
    private SceneObject agonyIcon = null!;

    [Authored]
    private ProposeWaitTimeLabel waitTime = null!;

    [Authored("Shown while the other player is waited for.")]
    private SceneObject locationWait = null!;

    [Authored]
    private SceneObject closeButton = null!;

    [Authored]
    private SceneObject detailButton = null!;

    private AvatarModel myAvatar = null!;
    private AvatarModel targetAvatar = null!;
    /// <summary>
    /// Set for location matching, where the window must outlive the press to show the wait.
    /// </summary>
    private bool disableClickWithClose;

    /// <summary>Gets the player's own one, after the window has begun to close.</summary>
    public Action<AvatarModel>? onOK { get; set; }

    /// <inheritdoc cref="onOK"/>
    public Action<AvatarModel>? onCancel { get; set; }

    public Action? onDetail { get; set; }

    public Label DescriptionLabel => descriptionLabel;

    public static ProposeApproachWindow Present(string template, AvatarModel my, AvatarModel target)
    {
        var window = UIManager.Instance.PresentUI<ProposeApproachWindow>(template, null);
        window.Initialize(my, target);
        return window;
    }

    /// <summary>
    /// Must come before the views, since SetProposeView and SetArrangeView put the target's name
    /// into their text.
    /// </summary>
    public void Initialize(AvatarModel my, AvatarModel target)
    {
        (myAvatar, targetAvatar) = (my, target);
        pair.Initialize(my, target);
    }

    public ProposeApproachWindow SetProposeView() => Ask("Propose", string.Format(Text("Propose.SubMessage"), targetAvatar.name));

    public ProposeApproachWindow SetArrangeView() => Ask("Arrange", string.Format(Text("Arrange.SubMessage"), targetAvatar.name));

    /// <summary>Two players decide together, so only the caller closes the window.</summary>
    public ProposeApproachWindow SetLocationMatchingView()
    {
        disableHalftoneClose = disableClickWithClose = true;
        heartSprite.SetActive(false);
        return Ask("LocationMatching", "");
    }

    public void SwitchLocationMatchingWait()
    {
        // Both answers are blocked, so the player can't answer again while the other one is
        // awaited.
        okButton.Enabled = cancelButton.Enabled = false;
        locationWait.SetActive(true);
    }

    public ProposeApproachWindow SetAgonyView() => ShowInsteadOfHeart(agonyIcon).Ask("Agony", "");

    public ProposeApproachWindow SetRetryView() => ShowInsteadOfHeart(retryIcon).Ask("Retry", "");

    /// <summary>A proposal that still waits for its answer.</summary>
    public ProposeApproachWindow SetCancelView(ProposalModel proposal)
    {
        // The three empty texts matter: the cancel button and the line below disappear by
        // themselves in UpdateView, but the OK button has to be hidden here.
        UpdateView(string.Format(Text("Cancel.Message"), proposal.approachString), "", "", "");
        withdrawButtonLabel.Text = string.Format(Text("Cancel.OK"), proposal.approachString);
        okButton.Object.SetActive(false);
        withdrawButton.SetActive(true);
        waitTime.Object.SetActive(true);
        waitTime.Initialize(proposal.invalidateAt);
        DetailButtonSetActive(true);
        SetClose();
        // Lets the escape key leave this view, which counts as pressing cancel.
        disableBackButton = false;
        return this;
    }

    /// <summary>For windows about proposals of different kinds.</summary>
    public void SetTitle(string title) => titleLabel.Text = title;

    public void DetailButtonSetActive(bool active) => detailButton.SetActive(active);

    public void SetClose() => closeButton.SetActive(true);

    public void OnOKButtonClicked() => Answer(() => onOK?.Invoke(myAvatar));

    public void OnCancelButtonClicked() => Answer(() => onCancel?.Invoke(myAvatar));

    public void OnDetailButtonClicked() => Answer(onDetail);

    public override bool OnEscapeKeyPress(bool animation)
    {
        // Returning early keeps an escape press during the opening or closing animation from
        // giving an answer.
        if (disableBackButton || IsAnimating)
        {
            return false;
        }

        OnCancelButtonClicked();
        return true;
    }

    private static string Text(string key) => Localization.Get("ProposeApproachWindow." + key);

    /// <summary>
    /// The mode is the prefix of the text keys: "Retry" reads
    /// "ProposeApproachWindow.Retry.Message", ".OK" and ".Cancel".
    /// </summary>
    private ProposeApproachWindow Ask(string mode, string subMessage)
    {
        UpdateView(Text(mode + ".Message"), Text(mode + ".OK"), Text(mode + ".Cancel"), subMessage);
        return this;
    }

    private void UpdateView(string message, string okString, string cancelString, string subMessage)
    {
        (descriptionLabel.Text, okButtonLabel.Text, cancelButtonLabel.Text) = (message, okString, cancelString);
        // An empty text removes the button, so a question can have a single answer.
        cancelButton.Object.SetActive(cancelString.Length > 0);
        // The label is optional, and a template without it simply loses the extra line.
        if (subMessageLabel.IsAlive())
        {
            subMessageLabel.Text = subMessage;
            subMessageLabel.Object.SetActive(subMessage.Length > 0);
        }
    }

    private ProposeApproachWindow ShowInsteadOfHeart(SceneObject icon)
    {
        heartSprite.SetActive(false);
        icon.SetActive(true);
        return this;
    }

    /// <summary>
    /// The callback may be null, and then the press just closes the window. Closing comes first, so
    /// a window that the callback opens isn't met by this one still waiting for an answer.
    /// </summary>
    private void Answer(Action? callback)
    {
        if (!disableClickWithClose)
        {
            Close();
        }

        callback?.Invoke();
    }
}
