/*
 * Shows a friend's received or sent avatars on two tabs, one page at a time. Initialize stores the
 * friend and wires the tabs and the pager; from then on a tab choice goes through Select and
 * LoadTab, a page choice through OnChangePage, and both end in LoadPage. LoadPage locks the
 * controls, sends the request, keeps the answer in lastPages and lets UpdateView build the rows.
 * The lock matters for more than looks, since the answer is filed under whatever tab is current
 * when it arrives.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The people whom two families have given each other, page by page. While a page loads nothing else can be chosen.</summary>
public class ExchangedAvatarListView : NavigationUI
{
    private static readonly NumberedNames itemNames = new("{0:0000}_");

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private ExchangedTab sentTab = null!;

    [Authored]
    private ExchangedTab receivedTab = null!;

    [Authored("Holds the people.")]
    private Grid grid = null!;

    [Authored("Moves the list.")]
    private ScrollView scrollView = null!;

    [Authored("Somebody.")]
    private Prefab exchangedAvatarListItem = null!;

    [Authored("Says that there is nobody.")]
    private SceneObject emptyNote = null!;

    [Authored]
    private Label emptyTitle = null!;

    [Authored]
    private PagerItem pager = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    /// <summary>
    /// One slot for each tab, indexed by the value of Tab, so these values must stay 0 and 1. A
    /// slot is null until the tab's first answer.
    /// </summary>
    private readonly AvatarPagerModel?[] lastPages = new AvatarPagerModel?[2];
    private Tab currentTab = Tab.Received;
    private FriendModel friendModel = null!;
    private LoadingIcon? loadingIcon;

    public enum Tab
    {
        Sent = 0,
        Received = 1,
    }

    public void Initialize(FriendModel friendModel)
    {
        this.friendModel = friendModel;
        currentTab = Tab.Received;
        receivedTab.Initialize(true, friendModel.ReceivedAvatarCount);
        receivedTab.onSelect = OnSelectReceived;
        sentTab.Initialize(false, friendModel.SentAvatarCount);
        sentTab.onSelect = OnSelectSent;
        pager.onPrevPage = pager.onNextPage = OnChangePage;
        LoadTab();
    }

    public void OnCloseButtonClicked() => CloseNavigationUI();

    public void OnSelectReceived() => Select(Tab.Received);

    public void OnSelectSent() => Select(Tab.Sent);

    private void Select(Tab tab)
    {
        currentTab = tab;
        LoadTab();
    }

    /// <summary>A tab that was open before shows the page where the player left it.</summary>
    private void LoadTab()
    {
        titleLabel.Text = string.Format(Localization.Get(Key), friendModel.User.Nickname);
        var last = lastPages[(int)currentTab];
        // The remembered page only fills the pager in advance; the people are asked for again.
        // After leaving page 3 of 5, the pager shows 3 of 5 at once and page 3 is requested.
        // Without a remembered page the pager hides and page 1 is requested.
        SetupPager(last);
        LoadPage(last?.CurrentPage ?? 1);
    }

    private string Key => "ExchangedAvatarListView." + currentTab;

    private void SetupPager(AvatarPagerModel? page)
    {
        // A missing page and an answer with no pages at all both hide the pager.
        pager.Object.SetActive(page is { TotalPages: > 0 });
        if (page is { TotalPages: > 0 })
        {
            pager.Initialize(page.CurrentPage, page.TotalPages);
        }
    }

    private void OnChangePage(int page) => LoadPage(page);

    private void LoadPage(int page)
    {
        Util.DeleteAllChildren(grid.Object);
        receivedTab.SetActive(currentTab == Tab.Received);
        sentTab.SetActive(currentTab == Tab.Sent);
        emptyNote.SetActive(false);
        SetLock(true);
        var request = currentTab == Tab.Received ? friendModel.ReceivedAvatars(page) : friendModel.SentAvatars(page);
        // Only an answer lifts the lock. After a conflict it stays, and the window goes back when
        // the message is closed.
        request.AddTo(this).Done(answer =>
        {
            lastPages[(int)currentTab] = answer;
            SetLock(false);
            UpdateView(answer);
        }).Conflict(message => ConfirmWindow.GenerateOK(message).Then(this, () => navigation?.Back(true)));
    }

    private void SetLock(bool isLocked)
    {
        pager.SetButtonEnable(!isLocked);
        if (isLocked)
        {
            // A second lock without an unlock between them keeps the icon that is already there.
            loadingIcon ??= LoadingIcon.InstantiateTo(loadingIconPos);
            receivedTab.DisableButtons();
            sentTab.DisableButtons();
            return;
        }

        loadingIcon?.Destroy();
        loadingIcon = null;
        receivedTab.EnableButtons();
        sentTab.EnableButtons();
    }

    private void UpdateView(AvatarPagerModel page)
    {
        SetupPager(page);
        emptyNote.SetActive(page.Entries.Count == 0);
        emptyTitle.Text = Localization.Get(Key + ".None");
        for (var i = 0; i < page.Entries.Count; i++)
        {
            var item = exchangedAvatarListItem.InstantiateTo<ExchangedAvatarListItem>(grid.Object);
            // Puts the row's number first, so 0009_ stands before 0010_ when the names are sorted.
            item.Object.Name = itemNames[i] + item.Object.Name;
            item.Initialize(page.Entries[i]);
            item.onSelect = OnAvatarSelect;
        }

        grid.Reposition();
        scrollView.ResetPosition();
    }

    /// <summary>Opens the avatar's page.</summary>
    private void OnAvatarSelect(AvatarModel avatar)
    {
        var view = UIManager.Instance.GenerateUI<AvatarWidgetView>();
        navigation!.BaseUI!.AddChild(view, true);
        navigation.PushUI(view, true);
        view.Initialize(avatar);
    }
}
