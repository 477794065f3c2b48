/*
 * Loads praise one page at a time and fills a list with it. Initialize hides the pager and calls
 * LoadPage, which empties the list, shows a loading icon and asks the subclass's Index. The answer
 * goes to UpdateView, which keeps it as Page and builds the items. The pager's buttons lead back
 * to LoadPage.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Those who have praised the children, page by page.</summary>
public abstract class NurseryPraiseContents : Component
{
    [Authored("One of them.")]
    private Prefab listItemPrefab = null!;

    [Authored("Holds them.")]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Shown when there is no praise.")]
    private SceneObject noneLabelObject = null!;

    [Authored]
    private PagerItem pagerItem = null!;

    [Authored("Where the loading icon turns.")]
    private SceneObject loadingIconPosition = null!;

    public Action<int>? onGotoOtherButtonClicked { get; set; }

    /// <summary>None until the server has answered.</summary>
    protected NurseryPraisePagerModel? Page { get; private set; }

    /// <summary>Which page is shown when the player comes to this tab.</summary>
    protected abstract int FirstPage { get; }

    public void Initialize()
    {
        pagerItem.onPrevPage = pagerItem.onNextPage = LoadPage;
        SwitchPager(false);
        // FirstPage is read before the new answer comes, so a subclass can still use the Page of
        // the last visit.
        LoadPage(FirstPage);
    }

    protected abstract Promise<NurseryPraisePagerModel> Index(int page);

    protected virtual void LoadPage(int number)
    {
        Util.DeleteAllChildren(grid.Object);
        noneLabelObject.SetActive(false);
        LoadingIcon.InstantiateTo(loadingIconPosition);
        Index(number).WithLock().AddTo(this).Done(UpdateView).ToldIfRefused();
    }

    protected virtual void UpdateView(NurseryPraisePagerModel page)
    {
        Page = page;
        Util.DeleteAllChildren(loadingIconPosition);
        SwitchPager(true);
        // A result without pages is given to the pager as one page.
        pagerItem.Initialize(page.CurrentPage, Math.Max(1, page.TotalPages));
        noneLabelObject.SetActive(page.Entries.Count == 0);
        foreach (var summary in page.Entries)
        {
            var item = listItemPrefab.InstantiateTo<NurseryPraiseListItem>(grid.Object);
            item.Initialize(summary);
            // Copied as the item is built, so a callback set later doesn't reach items that are
            // already there.
            item.onGotoOtherButtonClicked = onGotoOtherButtonClicked;
        }

        grid.Reposition();
        scrollView.ResetPosition();
    }

    private void SwitchPager(bool enable) => pagerItem.Object.SetActive(enable);
}
