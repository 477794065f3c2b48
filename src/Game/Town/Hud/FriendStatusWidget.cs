/*
 * Fills the panel about the owner of a visited town and handles its buttons. Initialize stores the
 * owner and the click callback, so it must come before any click. The bookmark toggle works in
 * reverse, on meaning not bookmarked, and cachedBookmark holds the state it last stood for. A
 * click on it sends the change to the server; success goes to Marked, which updates the model, and
 * failure to SetupBookmarkToggle, which restores the view. The focus buttons look for a building
 * in the farm and send the camera there.
 */
using Marrowby.Engine;
using Model;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The owner of the visited town, their relation to the player, and ways through the town.</summary>
public class FriendStatusWidget : Component
{
    [Authored]
    private RankIcon rankIcon = null!;

    [Authored]
    private Label friendPopularityLabel = null!;

    [Authored]
    private UniversitySummaryLabel friendUniversitySummary = null!;

    [Authored]
    private Label friendLevelLabel = null!;

    [Authored]
    private Label friendNameLabel = null!;

    [Authored("Friend, relative, stranger.")]
    private Label relationLabel = null!;

    [Authored("On while the town has no bookmark.")]
    private Toggle bookmarkToggle = null!;

    [Authored("Stands in for the toggle when there are no bookmarks left.")]
    private Button bookmarkFull = null!;

    [Authored]
    private Button guestBoolButton = null!;

    private NeighborUserModel user = null!;
    /// <summary>
    /// True for bookmarked, so it is the opposite of the toggle's value while the two agree.
    /// </summary>
    private bool cachedBookmark;
    private Action? onClicked;

    public void Initialize(NeighborUserModel user, Action? onClicked)
    {
        this.user = user;
        this.onClicked = onClicked;
        rankIcon.Initialize(user.Rank);
        friendNameLabel.Text = UserDecorator.FamilyName(user);
        friendLevelLabel.Text = user.Level.ToString();
        friendPopularityLabel.Text = user.popularity.PopularityValue.ToString("#,0");
        UpdateRelationLabel(user);
        SetupBookmarkToggle(user);
        friendUniversitySummary.Initialize(user, onClicked);
        guestBoolButton.Object.SetActive(false);
    }

    /// <summary>The closest tie counts.</summary>
    public void UpdateRelationLabel(NeighborUserModel neighborUser) =>
        relationLabel.Text = Localization.Get("IngamePanel.FriendStatusWidget.Relation." + neighborUser switch
        {
            { IsRealFriend: true } => "RealFriend",
            { IsGameFriend: true } => "GameFriend",
            { IsRelation: true } => "Relation",
            { IsBookmark: true } => "Bookmark",
            _ => "Other",
        });

    // ---- The bookmark

    /// <summary>Who watches a stranger's town can't mark it.</summary>
    public void SetupBookmarkToggle(NeighborUserModel neighborUser)
    {
        bookmarkToggle.Object.SetActive(!SceneContext.IsWatcher);
        // Set without notifying, as a notification would be handled like a click.
        bookmarkToggle.Set(!neighborUser.IsBookmark, notify: false);
        cachedBookmark = neighborUser.IsBookmark;
        // Being full matters only for a town that isn't bookmarked yet: a mark can still be taken
        // away when no room is left.
        var isFull = !SceneContext.IsWatcher && !neighborUser.IsBookmark && !HasRoom;
        bookmarkFull.Object.SetActive(isFull);
        bookmarkToggle.Enabled = !isFull;
    }

    /// <summary>Called at each change of the toggle. It takes no touch until the server has answered; a refusal sets it back.</summary>
    public void OnBookmarkButtonClicked()
    {
        // If they differ, the toggle already shows the cached state and there is nothing to do.
        // Example: not bookmarked means toggle on and cache false; a click turns the toggle off,
        // both are false, and wanted becomes true.
        if (bookmarkToggle.Value != cachedBookmark)
        {
            return;
        }

        var wanted = !bookmarkToggle.Value;
        cachedBookmark = wanted;
        if (wanted == user.IsBookmark || (wanted && !HasRoom))
        {
            return;
        }

        // Off until the answer comes, so a second click can't send another request meanwhile.
        bookmarkToggle.Enabled = false;
        SoundManager.Instance.PlaySound("se_common_decide2", 0);
        (wanted ? user.CreateBookmark().AsUnit() : user.RemoveBookmark()).AddTo(this).Done(_ => Marked(wanted)).Fail(_ => SetupBookmarkToggle(user));
    }

    public void OnBookmarkButtonMaxErrClick()
    {
        onClicked?.Invoke();
        ConfirmWindow.GenerateOK(Localization.Get("IngamePanel.FriendStatusWidget.Bookmark.Empty"));
        SoundManager.Instance.PlaySound("se_common_open", 0);
    }

    // ---- Ways through the town

    public void OnPopularityUIClicked()
    {
        onClicked?.Invoke();
        FeatureScreens.Present("PopularityWindow", user);
    }

    public void OnOtherFamilyTreeButtonClicked()
    {
        onClicked?.Invoke();
        if (!SceneContext.IsHome)
        {
            SceneController.Current.MoveScene("FamilyTree");
        }
    }

    public void OnFocusMyhouseButtonClicked() => FocusOn(FacilityCategory.House);

    public void OnFocusNurseryButtonClicked() => FocusOn(FacilityCategory.Nursery);

    /// <summary>The camera flies there; nothing can be touched meanwhile.</summary>
    public void FocusOnTarget(SceneObject target)
    {
        SceneController.Current.LockInput();
        // Input is unlocked in the callback, after the camera is back in drag mode; if that never
        // ran, the lock would stay.
        IngameCamera.Instance.ToFollowCamera(new FollowCamera.Target(target), () =>
        {
            IngameCamera.Instance.ToNormalCamera(NormalCamera.Mode.Drag, clearDrag: true);
            SceneController.Current.UnlockInput();
        });
    }

    /// <summary>
    /// The limit depends on the player's own rank category, while the count is read from the
    /// visited user's model.
    /// </summary>
    private bool HasRoom => user.BookmarkCount < FriendModel.BOOKMARK_LIMIT_BY_RANK_CATEGORY[Game.User.Rank.Category];

    private void Marked(bool isMarked)
    {
        user.IsBookmark = isMarked;
        // Kept in step by hand, since HasRoom reads it at the next click.
        user.BookmarkCount += isMarked ? 1 : -1;
        bookmarkToggle.Enabled = true;
        // The relation can change with the mark: a stranger turns into a bookmark.
        UpdateRelationLabel(user);
    }

    private void FocusOn(FacilityCategory category)
    {
        onClicked?.Invoke();
        // Takes the first facility of the category; without a farm or a match the camera stays
        // where it is.
        if (FarmRoot.Exist && FarmRoot.Instance.Object.GetComponentsInChildren<FacilityBase>().Find(facility => facility.MstData?.Category == category) is { } found)
        {
            FocusOnTarget(found.Object);
        }
    }
}
