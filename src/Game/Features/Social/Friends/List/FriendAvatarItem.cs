/*
 * Fills one row of the friend list from a tie, an offer or a relative, and passes presses on the
 * row to its owner. Each of the three Receive methods stores its model, reduces it to a
 * FriendStatus and calls SwitchingView, which draws the player and shows the buttons for that
 * status. The button methods hand the stored model to the callbacks that the owner has set, some
 * of them after a question; a callback that isn't set is skipped. The row changes no tie by
 * itself.
 */
using System.Drawing;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A player of the list, with the buttons that suit their relation. In other towns there are none.</summary>
public class FriendAvatarItem : Component
{
    private static readonly Rectangle iconSize = new(0, 0, 76, 76);

    [Authored("The head of the family.")]
    private AvatarIconView iconView = null!;

    [Authored("The town's rank.")]
    private RankIcon rankIcon = null!;

    [Authored("The same in words.")]
    private Label rankLabel = null!;

    [Authored]
    private Label nameLabel = null!;

    [Authored]
    private Label lastAccessLabel = null!;

    [Authored("A child there can be praised.")]
    private SceneObject childIcon = null!;

    [Authored("The place for the button of exchanged people.")]
    private SceneObject exchangedAvatarPos = null!;

    [Authored]
    private Prefab exchangedAvatarListButton = null!;

    [Authored("Holds the buttons.")]
    private SceneObject buttons = null!;

    [Authored]
    private SceneObject deleteButton = null!;

    [Authored]
    private SceneObject offerButton = null!;

    [Authored]
    private SceneObject acceptButton = null!;

    [Authored]
    private SceneObject acceptRealButton = null!;

    [Authored]
    private SceneObject cancelButton = null!;

    [Authored]
    private SceneObject cancelBlockButton = null!;

    [Authored]
    private SceneObject gotoOtherButton = null!;

    private FriendUserModel friendUser = null!;
    /// <summary>
    /// Set by the two request methods, and null for a relative without an offer. The accept and
    /// cancel buttons show only for statuses that come from an offer, which is what the ! in their
    /// handlers relies on.
    /// </summary>
    private FriendRequestModel? friendRequest;
    /// <summary>
    /// Set only by ReceiveFriendSettings. Friend, Ferrowmate, Bookmark and Block come from there
    /// alone, and only these show the buttons for deleting, unblocking or exchanged people, so
    /// those can use it without a null check.
    /// </summary>
    private FriendModel? friendModel;
    private NavigationController navigation = null!;

    public enum FriendStatus
    {
        Friend = 0,
        FriendRequestSent = 1,
        FriendRequestReceived = 2,
        Ferrowmate = 3,
        FerrowmateRequestSent = 4,
        FerrowmateRequestReceived = 5,
        Relative = 6,
        Bookmark = 7,
        Others = 8,
        Block = 9,
    }

    public Action<int>? onGotoOther { get; set; }

    public Action<FriendUserModel, FriendModel>? onDelete { get; set; }

    public Action<FriendUserModel, FriendCategory>? onOffer { get; set; }

    public Action<FriendUserModel, FriendRequestModel>? onAccept { get; set; }

    public Action<FriendUserModel, FriendRequestModel>? onCancel { get; set; }

    public Action<FriendUserModel, FriendModel>? onCancelBlock { get; set; }

    public void ReceiveFriendSettings(FriendModel friend, bool isBlock, NavigationController navi)
    {
        (friendUser, friendModel, navigation) = (friend.User, friend, navi);
        // Blocking outranks the category: a blocked player of category Game becomes Block, not
        // Ferrowmate, and so gets no button for visiting.
        SwitchingView(isBlock ? FriendStatus.Block : friend.Category switch
        {
            FriendCategory.Real or FriendCategory.Facebook => FriendStatus.Friend,
            FriendCategory.Game => FriendStatus.Ferrowmate,
            FriendCategory.Bookmark => FriendStatus.Bookmark,
            _ => FriendStatus.Others,
        });
    }

    public void ReceiveFriendRequestSettings(FriendRequestModel friendRequest, NavigationController navi)
    {
        (friendUser, this.friendRequest, navigation) = (friendRequest.User, friendRequest, navi);
        // An offer with IsForReal true and IsSent false becomes FriendRequestReceived, which shows
        // acceptRealButton; with both false it shows acceptButton.
        SwitchingView((friendRequest.IsForReal, friendRequest.IsSent) switch
        {
            (true, true) => FriendStatus.FriendRequestSent,
            (true, false) => FriendStatus.FriendRequestReceived,
            (false, true) => FriendStatus.FerrowmateRequestSent,
            (false, false) => FriendStatus.FerrowmateRequestReceived,
        });
    }

    /// <summary>
    /// Relatives come with or without an offer. An offer here counts as one for Ferrowmate, as
    /// IsForReal isn't looked at.
    /// </summary>
    public void ReceiveFriendRequestSettings(RelationUserModel relationUser, NavigationController navi)
    {
        (friendUser, friendRequest, navigation) = (relationUser, relationUser.FriendRequest, navi);
        SwitchingView(friendRequest switch
        {
            null => FriendStatus.Relative,
            { IsSent: true } => FriendStatus.FerrowmateRequestSent,
            _ => FriendStatus.FerrowmateRequestReceived,
        });
    }

    // ---- Buttons

    public void OnDeleteButton() => Ask(
        "DustBoxIcon",
        friendModel!.Category == FriendCategory.Bookmark ? "FriendList.ConfirmDelete.Bookmark" : "FriendList.ConfirmDelete",
        () => onDelete?.Invoke(friendUser, friendModel));

    public void OnOfferButton() => onOffer?.Invoke(friendUser, FriendCategory.Game);

    public void OnAcceptButton() => Ask("FriendDemandAcceptIcon", "FriendList.ConfirmAccept", () => onAccept?.Invoke(friendUser, friendRequest!));

    public void OnCancelButton() => onCancel?.Invoke(friendUser, friendRequest!);

    public void OnCancelBlockButton() => onCancelBlock?.Invoke(friendUser, friendModel!);

    public void OnGotoOtherButton() => onGotoOther?.Invoke(friendUser.Id);

    /// <summary>
    /// The callback hangs on OK alone, so nothing is reported to the owner before the player
    /// agrees.
    /// </summary>
    private static void Ask(string icon, string message, Action onOK) =>
        CommonIconConfirmWindow.Generate(icon, iconSize, Localization.Get(message)).onOK = _ => onOK();

    private void SwitchingView(FriendStatus status)
    {
        if (friendUser.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }

        rankIcon.Initialize(friendUser.MstRank);
        rankLabel.Text = MstRankDecorator.RankText(friendUser.MstRank, isNewLine: false);
        nameLabel.Text = UserDecorator.FamilyName(friendUser.Nickname);
        lastAccessLabel.Text = GameTimeHelper.GetAboutTimeText(GameTimeHelper.SubtractSeconds(GameTime.Now, friendUser.LastAccessedAt));
        var isFriend = status is FriendStatus.Friend or FriendStatus.Ferrowmate;
        // A SubStatus of null fails the pattern as well, so a friend without one shows no child.
        childIcon.SetActive(isFriend && friendUser.SubStatus is { ExistChild: true, ExistTutor: false, Praisable: true });
        // Clears the place first, so that filling the same row twice doesn't leave two buttons in
        // it.
        Util.DeleteAllChildren(exchangedAvatarPos);
        exchangedAvatarPos.SetActive(isFriend);
        if (isFriend)
        {
            exchangedAvatarListButton.InstantiateTo<ExchangedAvatarListButton>(exchangedAvatarPos).Initialize(friendModel!, navigation);
        }

        // This governs the holder only; the single buttons below are set in other towns too, but
        // stay hidden with it.
        buttons.SetActive(SceneContext.IsHome);
        deleteButton.SetActive(isFriend || status is FriendStatus.Bookmark);
        offerButton.SetActive(status is FriendStatus.Relative);
        acceptButton.SetActive(status is FriendStatus.FerrowmateRequestReceived);
        acceptRealButton.SetActive(status is FriendStatus.FriendRequestReceived);
        cancelButton.SetActive(status is FriendStatus.FriendRequestSent or FriendStatus.FerrowmateRequestSent);
        cancelBlockButton.SetActive(status is FriendStatus.Block);
        // Names the four statuses without a visit, so a new status would get the button unless it
        // is added here. A Relative, for instance, gets this one and offerButton.
        gotoOtherButton.SetActive(status is not (FriendStatus.FriendRequestSent or FriendStatus.FriendRequestReceived or FriendStatus.Others or FriendStatus.Block));
    }
}
