/*
 * Builds the rows of the friend list from the lists that LoadModels has filled. UpdateView takes
 * away the old rows and the loading icon, shows the controls that suit the tab and then turns to
 * Fill, SetBookmarkContents or SetOtherContents. Fill covers the tabs with pages: it makes a row
 * for each model, or one row of words, and sets the pager from tabPages and tabTotalPages. Turning
 * a page goes back through RefreshView, which loads the list before UpdateView runs again.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

// What stands in the list.
public partial class FriendListView
{
    private static readonly NumberedNames itemNames = new("{0:0000}_");

    [Authored("Above the list: finds players by their codes.")]
    private SceneObject searchPos = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Holds the rows.")]
    private Grid grid = null!;

    [Authored]
    private SceneObject scrollBar = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored]
    private PagerItem pager = null!;

    [Authored("A player.")]
    private Prefab friendAvatarItem = null!;

    [Authored("A place for a bookmark.")]
    private Prefab friendInventoryItem = null!;

    [Authored("Says that there is nobody.")]
    private Prefab friendEmptyItem = null!;

    [Authored("A stranger.")]
    private Prefab friendOtherItem = null!;

    [Authored("Asks for a player's code.")]
    private Prefab friendSearchItem = null!;

    /// <summary>
    /// There from RefreshView until UpdateView. IsFilled reads its absence as a sign that the list
    /// has arrived, so a load that doesn't reach UpdateView keeps the window unfilled.
    /// </summary>
    private LoadingIcon? loadingIcon;

    /// <summary>It opens with its first list.</summary>
    protected override bool IsFilled => base.IsFilled && loadingIcon is null;

    /// <summary>There is something to see or to leaf through.</summary>
    private bool IsDataExists(int count) =>
        count > 0 || tabTotalPages[(int)currentTabType] > 1 || tabPages[(int)currentTabType] > 1;

    private void ClearItems()
    {
        Util.DeleteAllChildren(grid.Object);
        Util.DeleteAllChildren(searchPos);
    }

    private void UpdateView(FriendListTabType tab)
    {
        currentTabType = tab;
        // Until OpenProccess has set initialized, only the tab is remembered.
        if (!initialized)
        {
            return;
        }

        loadingIcon?.Destroy();
        loadingIcon = null;
        // Also empties searchPos, or each return to FriendSent would add one more search row.
        ClearItems();
        var isFriendTab = tab is FriendListTabType.Friend or FriendListTabType.FriendSent or FriendListTabType.FriendReceived;
        friendTab.Object.SetActive(isFriendTab);
        sortButton.SetActive(isFriendTab || tab == FriendListTabType.Ferrowmate);
        nameFilterBox.SetActive(tab is FriendListTabType.Friend or FriendListTabType.Ferrowmate);
        searchPos.SetActive(tab == FriendListTabType.FriendSent);
        scrollBar.SetActive(tab != FriendListTabType.Other);
        // Off by default: only Fill turns it on again, through SetupPager, so bookmarks and the
        // stranger show no pager.
        pager.Object.SetActive(false);
        switch (tab)
        {
            case FriendListTabType.Friend:
                Fill(realModels, "FriendList.NotExistFriend", (item, friend) => item.ReceiveFriendSettings(friend, false, navigation!));
                break;
            case FriendListTabType.Ferrowmate:
                Fill(ferrowmateModels, "FriendList.NotExistFerrowmate", (item, friend) => item.ReceiveFriendSettings(friend, false, navigation!));
                break;
            case FriendListTabType.FriendSent:
                friendSearchItem.InstantiateTo<FriendSearchItem>(searchPos).Initialize(realModels, OnOffer);
                Fill(realSentRequestModels, "FriendList.NotExistSent", (item, request) => item.ReceiveFriendRequestSettings(request, navigation!));
                break;
            case FriendListTabType.FriendReceived:
                Fill(realReceivedRequestModels, "FriendList.NotExistReceived", (item, request) => item.ReceiveFriendRequestSettings(request, navigation!));
                break;
            case FriendListTabType.Relative:
                Fill(relativeModels, "FriendList.NotExistRelative", (item, relative) => item.ReceiveFriendRequestSettings(relative, navigation!));
                break;
            case FriendListTabType.Block:
                Fill(blockListModels, "FriendList.NotExistBlock", (item, blocked) => item.ReceiveFriendSettings(blocked, true, navigation!));
                break;
            case FriendListTabType.Bookmark:
                SetBookmarkContents();
                break;
            case FriendListTabType.Other:
                SetOtherContents();
                break;
        }

        grid.Reposition();
        scrollView.ResetPosition();
    }

    /// <summary>
    /// Shows the models, or the words if there is nothing to see. An empty page 1 of 3 gets neither
    /// rows nor words but keeps its pager, so that the player can leaf on.
    /// </summary>
    private void Fill<T>(List<T> models, string emptyText, Action<FriendAvatarItem, T> show)
    {
        if (!IsDataExists(models.Count))
        {
            Add<FriendInventoryItem>(friendEmptyItem, 0).ReceiveSettings(Localization.Get(emptyText));

            // These tell their page even when they are empty.
            if (currentTabType is FriendListTabType.Ferrowmate or FriendListTabType.Relative or FriendListTabType.Block)
            {
                SetupPager();
            }

            return;
        }

        for (var i = 0; i < models.Count; i++)
        {
            show(AddPlayer(i), models[i]);
        }

        SetupPager();
    }

    private T Add<T>(Prefab template, int index)
        where T : Component
    {
        var item = template.InstantiateTo<T>(grid.Object);
        // The index in four digits comes before the template's name, so the names sort as the rows
        // were numbered: 0009_ before 0010_.
        item.Object.Name = itemNames[index] + item.Object.Name;
        return item;
    }

    private FriendAvatarItem AddPlayer(int index)
    {
        var item = Add<FriendAvatarItem>(friendAvatarItem, index);
        item.onGotoOther = OnGotoOther;
        item.onDelete = OnDelete;
        item.onOffer = OnOffer;
        item.onAccept = OnAccept;
        item.onCancel = OnCancel;
        item.onCancelBlock = OnCancelBlock;
        return item;
    }

    private void SetupPager()
    {
        var (page, total) = (tabPages[(int)currentTabType], tabTotalPages[(int)currentTabType]);
        pager.Object.SetActive(true);
        pager.Initialize(total == 0 ? 1 : page, total == 0 ? 1 : total);
        pager.onPrevPage = pager.onNextPage = OnChangePage;
    }

    private void OnChangePage(int page)
    {
        // Must be set before RefreshView, because LoadModels asks for the page that tabPages
        // holds.
        tabPages[(int)currentTabType] = page;
        RefreshView(currentTabType);
    }

    /// <summary>The player's bookmarks, the places that are left, and those that a higher rank opens.</summary>
    private void SetBookmarkContents()
    {
        var limits = FriendModel.BOOKMARK_LIMIT_BY_RANK_CATEGORY;
        var limit = limits[Game.User.Rank.Category];
        // Runs on through all three groups, so the names keep their order: bookmarks, free places,
        // closed places.
        var index = 0;
        foreach (var bookmark in bookmarkModels)
        {
            AddPlayer(index++).ReceiveFriendSettings(bookmark, false, navigation!);
        }

        while (index < limit)
        {
            Add<FriendInventoryItem>(friendInventoryItem, index++).ReceiveSettings("");
        }

        // Places count from 0, so the first closed one has the number of the player's own limit.
        // With a limit of 5 and a BookmarkCountMax of 7, places 5 and 6 are closed. Each such
        // number must be the limit of some category, or First throws.
        for (var place = limit; place < FriendModel.BookmarkCountMax; place++)
        {
            // The class whose own limit ends before this place is the last that lacks it.
            var lacking = limits.First(row => row.Value == place).Key;
            // The category after the last one that lacks the place opens it, so adding 1 needs
            // Categories to rise without gaps.
            Add<FriendInventoryItem>(friendInventoryItem, index++).ReceiveSettings(lacking + 1);
        }
    }

    private void SetOtherContents()
    {
        var item = Add<FriendOtherItem>(friendOtherItem, 0);
        // Bound to the row and not to the window, since the row is deleted when another tab fills
        // the list. Nothing is kept, so each opening of the tab searches again.
        NeighborMatchingModel.Search(IngameController.Instance!.User).AddTo(item).Done(matching =>
        {
            item.Initialize(matching);
            item.onGotoOther = OnGotoOther;
        });
    }
}
