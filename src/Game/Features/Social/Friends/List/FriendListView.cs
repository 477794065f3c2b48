/*
 * Runs the friend list window: it decides which tab is open, whether its list has to be loaded,
 * and what the badges show. A toggle leads through Choose to ChangeTabType, which either calls
 * UpdateView to draw the kept list or RefreshView to load it; LoadModels then picks the request,
 * and Load stores the answer before UpdateView draws it. Page numbers and totals stand in tabPages
 * and tabTotalPages for each tab. Initialize has to run first, as it fills these, reads the saved
 * order and opens the first tab.
 */
using Marrowby.Engine;
using Model;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// Friends, offers, relatives, bookmarks, a stranger, and players who can't propose. Each tab keeps its page and its list while the
/// window is open; whatever changes a tie drops the list, and it is loaded again.
/// </summary>
public partial class FriendListView : WindowPage
{
    /// <summary>So long after the last letter the names are searched. A row must not go from under the finger that leaves the field for it.</summary>
    private static readonly TimeSpan searchPause = TimeSpan.FromSeconds(0.6);

    /// <summary>
    /// A tab's value is used as an index into tabPages and tabTotalPages, so FriendListTabType must
    /// run from 0 without gaps; its 8 values end at 7.
    /// </summary>
    private static readonly int tabs = Enum.GetValues<FriendListTabType>().Length;

    [Authored]
    private Toggle friendToggle = null!;

    [Authored]
    private Toggle ferrowmateToggle = null!;

    [Authored]
    private Toggle relativeToggle = null!;

    [Authored]
    private Toggle bookmarkToggle = null!;

    [Authored("Offers of friendship that wait.")]
    private Badge friendBadge = null!;

    [Authored("Offers of relatives that wait.")]
    private Badge ferrowmateBadge = null!;

    [Authored("Friends and offers.")]
    private FriendTab friendTab = null!;

    [Authored("Finds friends by their names.")]
    private TextInput nameFilter = null!;

    [Authored("Its frame.")]
    private SceneObject nameFilterBox = null!;

    private readonly int[] tabPages = new int[tabs];
    private readonly int[] tabTotalPages = new int[tabs];

    /// <summary>
    /// An empty list means that it has to be loaded, as ChangeTabType looks at Count. A tab whose
    /// answer was empty is therefore asked for again each time it is opened.
    /// </summary>
    private List<FriendModel> realModels = [];
    private List<FriendRequestModel> realSentRequestModels = [];
    private List<FriendRequestModel> realReceivedRequestModels = [];
    private List<FriendModel> ferrowmateModels = [];
    private List<RelationUserModel> relativeModels = [];
    private List<FriendModel> bookmarkModels = [];
    private List<FriendModel> blockListModels = [];

    private FriendListTabType currentTabType;
    private bool initialized;
    private string searchName = "";
    /// <summary>
    /// Set when the tab's list may hold only the names searched for. The filter is emptied on a
    /// change of tab, so the list must be loaded again on return even though it isn't empty.
    /// </summary>
    private bool isFriendSearched;
    private bool isFerrowmateSearched;

    public void Initialize()
    {
        initialized = false;
        Array.Fill(tabPages, 1);
        Array.Fill(tabTotalPages, 1);
        friendTab.Initialize();
        friendTab.onTabChanged = ChangeTabType;
        LoadSortSetting();
        SetSortButtonLabel();
        sortButton.SetActive(false);
        RefreshCountUIBadgeView();
        OpenProccess();
        // EveryValueChanged gives the present value at once, which Skip leaves out, so opening the
        // window starts no search.
        Observable.EveryValueChanged(nameFilter, static filter => filter.Value).Skip(1).Debounce(searchPause).Subscribe(_ => SearchUserName()).AddTo(this);
        FriendModel.Popularity().AddTo(this).Done(answer =>
        {
            IngameController.UpdateUserPopularity(answer.popularity);
            RefreshCountUIBadgeView();
        });
    }

    // ---- Choosing

    public void OnFriendButton() => Choose(friendTab.CurrentFriendTabType);

    public void OnFerrowmateButton() => Choose(FriendListTabType.Ferrowmate);

    public void OnRelativeButton() => Choose(FriendListTabType.Relative);

    public void OnBookmarkButton() => Choose(FriendListTabType.Bookmark);

    public void OnOtherButton() => Choose(FriendListTabType.Other);

    public void OnBlockListButton() => Choose(FriendListTabType.Block);

    /// <summary>The name filter was submitted.</summary>
    public void OnSubmit() => SearchUserName();

    /// <summary>Shows a tab, from its list if nothing has changed since.</summary>
    public void ChangeTabType(FriendListTabType tab)
    {
        if (tab == currentTabType)
        {
            return;
        }

        // Take stands before the count so that its flag is cleared even if the list is empty.
        // Other keeps no list and goes straight to UpdateView, which starts its search.
        var mustLoad = tab switch
        {
            FriendListTabType.Friend => Take(ref isFriendSearched) || realModels.Count == 0,
            FriendListTabType.Ferrowmate => Take(ref isFerrowmateSearched) || ferrowmateModels.Count == 0,
            FriendListTabType.FriendSent => realSentRequestModels.Count == 0,
            FriendListTabType.FriendReceived => realReceivedRequestModels.Count == 0,
            FriendListTabType.Relative => relativeModels.Count == 0,
            FriendListTabType.Bookmark => bookmarkModels.Count == 0,
            FriendListTabType.Block => blockListModels.Count == 0,
            _ => false,
        };
        // Both are emptied together: when the delayed search notices the changed field, it finds
        // it equal to searchName and doesn't load the new tab a second time.
        searchName = "";
        nameFilter.Value = "";
        currentTabType = tab;
        SetSortButtonLabel();
        if (mustLoad)
        {
            RefreshView(tab);
        }
        else
        {
            UpdateView(tab);
        }
    }

    private static bool Take(ref bool flag)
    {
        var was = flag;
        flag = false;
        return was;
    }

    /// <summary>Of two toggles that change only the one that was switched on is meant.</summary>
    private void Choose(FriendListTabType tab)
    {
        if (Toggle.Current?.Value == true)
        {
            ChangeTabType(tab);
        }
    }

    /// <summary>In a visited town the list opens at its owner.</summary>
    private void OpenProccess()
    {
        // The first match wins, so an owner who is both a real friend and a bookmark opens Friend.
        // A user who is no NeighborUserModel becomes null in the cast and falls through to Friend
        // too.
        var (toggle, tab) = (IngameController.Instance?.User as NeighborUserModel) switch
        {
            { IsRealFriend: true } => (friendToggle, FriendListTabType.Friend),
            { IsGameFriend: true } => (ferrowmateToggle, FriendListTabType.Ferrowmate),
            { IsRelation: true } => (relativeToggle, FriendListTabType.Relative),
            { IsBookmark: true } => (bookmarkToggle, FriendListTabType.Bookmark),
            _ => (friendToggle, FriendListTabType.Friend),
        };
        // The toggle changes without notifying, and the tab is opened directly: ChangeTabType
        // would take Friend, the value currentTabType starts with, for the open tab and load
        // nothing.
        toggle.Set(true, notify: false);
        // Has to be true before RefreshView, or UpdateView would return before it draws and the
        // loading icon would stay.
        initialized = true;
        currentTabType = tab;
        RefreshView(tab);
    }

    /// <summary>
    /// Runs on submit and again after the pause. If "an" was submitted, the later call finds the
    /// same name in searchName and does nothing.
    /// </summary>
    private void SearchUserName()
    {
        if (nameFilter.Value == searchName)
        {
            return;
        }

        searchName = nameFilter.Value;
        tabPages[(int)currentTabType] = 1;
        isFriendSearched |= currentTabType == FriendListTabType.Friend;
        isFerrowmateSearched |= currentTabType == FriendListTabType.Ferrowmate;
        RefreshView(currentTabType);
    }

    // ---- Loading

    private void RefreshView(FriendListTabType tab)
    {
        ClearItems();
        // Comes before LoadModels, because Other calls UpdateView at once, and that takes the icon
        // away.
        loadingIcon ??= LoadingIcon.InstantiateTo(loadingIconPos);
        LoadModels(tab);
        RefreshCountBadgeView();
    }

    /// <summary>
    /// Each list is emptied before its request, so if no answer comes, the tab still counts as not
    /// loaded and is tried again when next opened.
    /// </summary>
    private void LoadModels(FriendListTabType tab)
    {
        var number = tabPages[(int)tab];
        switch (tab)
        {
            case FriendListTabType.Friend:
                realModels = [];
                Load(tab, FriendModel.RealUsers(number, ranks, sortState, isDescend, searchName), page => realModels = Known(Turn(tab, page)));
                break;
            case FriendListTabType.Ferrowmate:
                ferrowmateModels = [];
                Load(tab, FriendModel.GameUsers(number, ranks, sortState, isDescend, searchName), page => ferrowmateModels = Known(Turn(tab, page)));
                break;
            case FriendListTabType.FriendSent:
                realSentRequestModels = [];
                Load(tab, FriendRequestModel.Sent(number), page => realSentRequestModels = Turn(tab, page));
                break;
            case FriendListTabType.FriendReceived:
                realReceivedRequestModels = [];
                Load(tab, FriendRequestModel.Received(number), page => realReceivedRequestModels = Turn(tab, page));
                break;
            case FriendListTabType.Relative:
                relativeModels = [];
                Load(tab, FriendModel.RelationUsers(number), page => relativeModels = Turn(tab, page));
                break;
            case FriendListTabType.Block:
                blockListModels = [];
                Load(tab, Api.ProposalBlockUserApi.Index(number), page => blockListModels = Turn(tab, page));
                break;
            case FriendListTabType.Bookmark:
                bookmarkModels = [];
                // Bookmarks come whole, so their page and total stay at 1.
                Load(tab, FriendModel.Bookmarks(), all => bookmarkModels = all);
                break;
            case FriendListTabType.Other:
                UpdateView(tab);
                break;
        }
    }

    /// <summary>Gives the entries. A list that has become shorter than the page asked for is shown at its end.</summary>
    private List<T> Turn<T>(FriendListTabType tab, IPaginatableModel<T> page)
    {
        (tabPages[(int)tab], tabTotalPages[(int)tab]) = (page.CurrentPage, page.TotalPages);
        return page.Entries;
    }

    /// <summary>Those whom the player has made friends with.</summary>
    private static List<FriendModel> Known(List<FriendModel> friends)
    {
        if (friends.Count > 0)
        {
            IngameController.PanelMission?.UpdatePanelMission(PanelMissionCategory.MakeFriend);
        }

        return friends;
    }

    /// <summary>
    /// keep must run before UpdateView, which draws from the stored list and its page numbers.
    /// UpdateView also makes the tab of the request the current one.
    /// </summary>
    private void Load<T>(FriendListTabType tab, Promise<T> request, Action<T> keep) => request.WithLock().AddTo(this).Done(answer =>
    {
        keep(answer);
        UpdateView(tab);
    });

    // ---- What waits

    private void RefreshCountUIBadgeView()
    {
        ferrowmateBadge.Count = Game.User.popularity.receivedGameFriendRequestCount;
        friendBadge.Count = friendTab.ReceivedCount = Game.User.popularity.receivedRealFriendRequestCount;
    }

    /// <summary>
    /// Runs with each RefreshView, so counts that accepting an offer has changed reach both the
    /// window and the menu. Without an IngamePanel only the window is updated.
    /// </summary>
    private void RefreshCountBadgeView()
    {
        RefreshCountUIBadgeView();
        IngameController.IngamePanel?.Normal.Menu.RefreshReceivedFriendRequestCount(Game.User.popularity.ReceivedFriendRequestCount);
    }
}
