/*
 * Decides which menu buttons show and keeps the counts on their badges. Initialize sets everything
 * up for the player's own town or for another one; later the Refresh methods and
 * UpdatePanelMissionButton bring single parts up to date. Each public Refresh method stores its
 * count, shows it on its own badge and then calls RefreshBadgeCount, which puts the sum on the
 * menu button. The click handlers use the callback that Initialize stores, so it has to come
 * first.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>The ways from the town to everything else, with the number of things that wait there.</summary>
public partial class IngameMenuWidget : Component
{
    [Authored]
    private SceneObject settingButton = null!;

    [Authored("The players' own pages.")]
    private SceneObject lobiButton = null!;

    [Authored]
    private SceneObject layoutButton = null!;

    [Authored("Players who are nearby.")]
    private SceneObject locationMatchingButton = null!;

    [Authored]
    private SceneObject familyTreeButton = null!;

    [Authored]
    private SceneObject announcementButton = null!;

    [Authored]
    private SceneObject panelMissionButton = null!;

    [Authored("Keeps the place of that button free in the open menu.", Optional = true)]
    private SceneObject? panelMissionRoom;

    [Authored]
    private SceneObject friendButton = null!;

    [Authored(Optional = true)]
    private SceneObject? guestBookButton;

    [Authored]
    private BeginnerButton beginnerButton = null!;

    [Authored]
    private IngameMenuButton menuButton = null!;

    [Authored]
    private SceneObject menuButtonRequestCountBadge = null!;

    [Authored]
    private Label menuButtonRequestCountLabel = null!;

    [Authored("Shown while the menu is open.")]
    private SceneObject friendButtonBadgeContents = null!;

    [Authored]
    private SceneObject friendButtonRequestCountBadge = null!;

    [Authored]
    private Label friendButtonRequestCountLabel = null!;

    [Authored]
    private SceneObject panelMissionBadge = null!;

    [Authored]
    private Label panelMissionBadgeCountLabel = null!;

    /// <summary>
    /// Both counts are kept, so that when one changes the sum can be made without asking for the
    /// other.
    /// </summary>
    private int friendBadgeCount;
    private int panelMissionBadgeCount;
    private Action? onClicked;

    /// <summary>
    /// The button and the room kept for it switch together, otherwise the open menu would keep an
    /// empty place.
    /// </summary>
    public bool DisplayPanelMissionButton
    {
        set
        {
            panelMissionButton.SetActive(value);
            panelMissionRoom?.SetActive(value);
        }
    }

    /// <summary>
    /// Completed means that missions are there but none is current; while panelMissions is null
    /// this is false.
    /// </summary>
    private static bool IsPanelMissionCompleted =>
        Game.User.panelMissions is not null && Game.Opr.PanelMission.GetCurrentPanelMissionDetails() is null;

    /// <summary>
    /// The limit is inclusive: with a limit of 10, level 10 still counts and level 11 doesn't.
    /// </summary>
    private static bool IsInPanelMissionRank => Game.Opr.PanelMission.limitRank >= Game.User.Rank.Level;

    /// <summary>The minimum is what makes sense in another player's town.</summary>
    public void Initialize(bool minimum, Action? onClicked)
    {
        this.onClicked = onClicked;
        settingButton.SetActive(!minimum);
        layoutButton.SetActive(!minimum);
        locationMatchingButton.SetActive(!minimum);
        announcementButton.SetActive(!minimum);
        friendButton.SetActive(true);
        lobiButton.SetActive(!minimum && OfficialSite.CommunityURL != "");
        familyTreeButton.SetActive(!minimum);
        guestBookButton?.SetActive(false);
        beginnerButton.Initialize(onClicked);
        DisplayPanelMissionButton = !minimum && IsInPanelMissionRank && !IsPanelMissionCompleted;
        menuButton.Initialize();
        // The hooks are assigned, not added, so a second Initialize doesn't pile them up.
        menuButton.onWillOpen = () => friendButtonBadgeContents.SetActive(true);
        menuButton.onWillClose = () => friendButtonBadgeContents.SetActive(false);
        if (IsInPanelMissionRank)
        {
            RefreshPanelMissionBadgeCount();
        }

        // Comes after the missions, so the sum that stays on the menu button is made from both new
        // counts.
        RefreshReceivedFriendRequestCount(Game.User.popularity.ReceivedFriendRequestCount);
    }

    /// <summary>False when the menu was closed already.</summary>
    public bool CloseIfOpen()
    {
        if (!menuButton.IsOpened)
        {
            return false;
        }

        menuButton.CloseMenu();
        return true;
    }

    /// <summary>
    /// Has to be called again when the rank or the missions change, as either can take the button
    /// away.
    /// </summary>
    public void UpdatePanelMissionButton() => DisplayPanelMissionButton =
        SceneContext.IsHome && IsInPanelMissionRank && !IsPanelMissionCompleted;

    // ---- What waits there

    public void RefreshReceivedFriendRequestCount(int count)
    {
        friendBadgeCount = count;
        Show(friendButtonRequestCountBadge, friendButtonRequestCountLabel, count);
        RefreshBadgeCount();
    }

    public void RefreshPanelMissionBadgeCount()
    {
        panelMissionBadgeCount = Game.Opr.PanelMission.CountWaitingRewards();
        Show(panelMissionBadge, panelMissionBadgeCountLabel, panelMissionBadgeCount);
        RefreshBadgeCount();
    }

    private void RefreshBadgeCount()
    {
        // Mission rewards count only at home and within the rank limit: 2 requests and 3 rewards
        // give 5 there, but 2 in another town.
        var total = friendBadgeCount + (SceneContext.IsHome && IsInPanelMissionRank ? panelMissionBadgeCount : 0);
        Show(menuButtonRequestCountBadge, menuButtonRequestCountLabel, total);
    }

    /// <summary>
    /// A count of zero hides the badge; the label is written all the same.
    /// </summary>
    private static void Show(SceneObject badge, Label label, int count)
    {
        badge.SetActive(count > 0);
        label.Text = count.ToString();
    }
}
