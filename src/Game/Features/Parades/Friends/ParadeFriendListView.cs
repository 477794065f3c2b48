/*
 * Loads a list from the server page by page and draws it as rows made from a prefab. A subclass
 * supplies Index, which fetches a page, and InitializeItem, which fills a row, and then calls
 * SetupPager once it is ready to answer both. LoadModels hides the old content and blocks the
 * pager until the answer arrives, and UpdateView then rebuilds the rows. ParadeFriendItem gives
 * such rows their shared part, the friend's name, rank and icon.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A list about friends' parades, a page at a time.</summary>
public abstract class ParadeFriendListView<T> : ParadePage
{
    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored]
    private SceneObject nothingLabel = null!;

    [Authored]
    private SceneObject contents = null!;

    [Authored("A row.")]
    private Prefab itemPrefab = null!;

    [Authored]
    protected Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private PagerItem pagerItem = null!;

    /// <summary>
    /// Pages count from 1. It changes when an answer arrives, not when a page is asked for, so a
    /// reload with it repeats the page last shown.
    /// </summary>
    protected int CurrentPage { get; private set; } = 1;

    protected abstract Promise<ParadePagerModel<T>> Index(int page);

    protected abstract void InitializeItem(SceneObject item, T entry);

    /// <summary>
    /// Calls Index at once through LoadModels, so whatever Index depends on must be set before.
    /// </summary>
    protected void SetupPager()
    {
        pagerItem.Initialize(0, 0);
        // Both arrows share one handler, because the pager hands over the number of the page
        // wanted.
        pagerItem.onPrevPage = pagerItem.onNextPage = LoadModels;
        LoadModels(1);
    }

    protected void LoadModels(int page)
    {
        nothingLabel.SetActive(false);
        contents.SetActive(false);
        // With the arrows off, a second page can't be asked for from the pager while the first is
        // loading.
        pagerItem.SetButtonEnable(false);
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconPos);
        Index(page).AddTo(this).Done(pager =>
        {
            loadingIcon.Destroy();
            pagerItem.SetButtonEnable(true);
            UpdateView(pager);
        });
    }

    private void UpdateView(ParadePagerModel<T> pager)
    {
        CurrentPage = pager.CurrentPage;
        nothingLabel.SetActive(pager.Entries.Count == 0);
        contents.SetActive(pager.Entries.Count > 0);
        pagerItem.Initialize(pager.CurrentPage, pager.TotalPages);
        // No pages at all hides the pager; a single page still shows it.
        pagerItem.Object.SetActive(pager.TotalPages > 0);
        // Rows are never reused: the old ones go first, or the new page would be added to them.
        // The grid is laid out after the last row is in, and the scroll position is reset after
        // that.
        Util.DeleteAllChildren(grid.Object);
        pager.Entries.ForEach(entry => InitializeItem(itemPrefab.InstantiateTo(grid.Object), entry));
        grid.Reposition();
        scrollView.ResetPosition();
    }
}

/// <summary>A row of it begins with the friend.</summary>
public abstract class ParadeFriendItem : Component
{
    [Authored("The head of the family.")]
    private AvatarIconView iconView = null!;

    [Authored]
    private Label userNameLabel = null!;

    [Authored]
    private Label userRankLabel = null!;

    protected void ShowUser(ParadeUserModel user)
    {
        userNameLabel.Text = UserDecorator.FamilyName(user.Nickname);
        userRankLabel.Text = MstRankDecorator.RankText(user.MstRank, false);
        if (user.HeadAvatar is { } head)
        {
            iconView.GenerateIcon(head);
        }
        else
        {
            // A user may have no head avatar; the icon is then released, so no earlier face
            // remains beside the name.
            iconView.ReleaseIcon();
        }
    }
}
