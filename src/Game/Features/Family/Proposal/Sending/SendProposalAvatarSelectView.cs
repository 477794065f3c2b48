using Marrowby.Engine;

namespace Marrowby;

/// <summary>An avatar of another family, and those of the player's who could propose to it.</summary>
public class SendProposalAvatarSelectView : WindowPage
{
    [Authored]
    private SendProposalNavigationBar navigationBar = null!;

    [Authored("Who is asked.")]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored("The avatar's comment.")]
    private Label commentLabel = null!;

    [Authored]
    private Label ownerNameLabel = null!;

    [Authored]
    private Label ownerRankLabel = null!;

    [Authored("Shown when no avatar could propose.")]
    private SceneObject notFound = null!;

    [Authored("An avatar that could propose.")]
    private Prefab itemPrefab = null!;

    [Authored("Holds them.")]
    private Grid grid = null!;

    private AvatarModel avatar = null!;

    /// <summary>Who could propose when the page opened. Somebody may have grown too old since, which the proposal itself explains.</summary>
    private List<AvatarModel> suitors = [];

    /// <summary>Call it before the page starts, which then has the colour of the avatar's sex.</summary>
    public void Initialize(AvatarModel avatar)
    {
        this.avatar = avatar;
        Theme = SharedPrefab.Find<UITheme>(avatar.IsMale ? "MaleTheme" : "FemaleTheme");
    }

    /// <summary>Neither sailors nor the gifted child, whom the server wouldn't let propose.</summary>
    public List<AvatarModel> MarriageableAvatars() => Game.User.Avatars.FindAll(own =>
        own.gender != avatar.gender && own is { CanMarry: true, IsVoyaging: false } && !Game.User.GiftedAction.IsGiftedAvatar(own) && !Game.User.Proposals.SentExists(own));

    protected override void OnStarted() => SetupContents();

    private void SetupContents()
    {
        navigationBar.UpdateView();
        avatarPanel.Option = AvatarPanel.IconOption.None;
        avatarPanel.Initialize(avatar, null, false, AnimationRequest.Idle());
        nameView.Initialize(avatar);
        ownerNameLabel.Text = UserDecorator.FamilyName(avatar.UserProfile);
        ownerRankLabel.Text = avatar.UserProfile.MstRank is { } rank ? MstRankDecorator.RankText(rank, false) : "-";
        commentLabel.Text = AvatarOperationURLProposalWidget.CommentOf(avatar);
        suitors = MarriageableAvatars();
        suitors.ForEach(suitor => itemPrefab.InstantiateTo<SendProposalAvatarSelectItem>(grid.Object)
            .Initialize(suitor, avatar, avatar.UserProfile, CloseNavigationUI, OnProposeError, OnDetail));
        notFound.SetActive(suitors.Count == 0);
        grid.Reposition();
    }

    private void OnDetail(AvatarModel sender) => navigation!.Push<AvatarWidgetView>()
        .InitializeForSendProposal(suitors, suitors.IndexOf(sender), avatar, avatar.UserProfile, CloseNavigationUI, OnProposeError);

    /// <summary>The player has been told already.</summary>
    private void OnProposeError(string errMsg) => CloseNavigationUI();
}

/// <summary>An avatar of the family that could propose.</summary>
public class SendProposalAvatarSelectItem : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private AvatarGiftsView gifts = null!;

    [Authored]
    private AvatarOperationSendProposal sendProposal = null!;

    private Action<AvatarModel>? onDetail;

    public void Initialize(
        AvatarModel from_avatar, AvatarModel to_avatar, UserProfileModel to_playner, Action onProposeSuccess, Action<string> onProposeError, Action<AvatarModel> onDetail)
    {
        this.onDetail = onDetail;
        avatarPanel.Initialize(from_avatar, Game.User.Proposals.Received, true, AnimationRequest.Idle());
        nameView.Initialize(from_avatar);
        gifts.Initialize(from_avatar);
        sendProposal.Initialize(from_avatar, to_avatar, to_playner, onProposeSuccess, onProposeError);
    }

    public void OnDetail() => onDetail?.Invoke(sendProposal.Avatar);
}

/// <summary>How full the house is.</summary>
public class SendProposalNavigationBar : Component
{
    [Authored]
    private Label capacityLabel = null!;

    public void UpdateView() => capacityLabel.Text = FamilySize.CapacityText(nameof(SendProposalNavigationBar));
}
