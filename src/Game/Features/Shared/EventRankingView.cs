using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Who is ahead in an event, a page at a time. The event says where the pages come from.</summary>
public abstract class EventRankingView : BaseUI
{
    [Authored]
    private PagerItem pager = null!;

    [Authored("A row.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored("Holds the rows.")]
    private Container grid = null!;

    [Authored("Shown while the places are being counted.")]
    private SceneObject totalingLabel = null!;

    [Authored("Shown when the ranking has no rows yet.")]
    private SceneObject nobodyLabel = null!;

    [Authored]
    private ScrollView scrollView = null!;

    private PointRankingListItem? myListItem;

    /// <summary>Tells a player who isn't in the ranking how to get there.</summary>
    protected virtual string NoPlace => Localization.Get("RankingView.NoPlace");

    /// <summary>Null until the first has come.</summary>
    public EventRankingPage? Page { get; private set; }

    /// <summary>Makes one the content of a window, at its first page.</summary>
    public static void PutInto<T>(WindowUI window)
        where T : EventRankingView
    {
        var view = UIManager.Instance.GenerateUI<T>();
        window.SetRootUI(view);
        view.Initialize();
    }

    public virtual void Initialize()
    {
        totalingLabel.SetActive(false);
        nobodyLabel.SetActive(false);
        pager.onPrevPage = pager.onNextPage = OnChangePage;
        pager.Initialize(1, 0);
        LoadRankings(null, null, false);
    }

    public void OnChangePage(int page) => LoadRankings(page, null, false);

    public void OnMyRankingButtonClicked() => LoadRankings(null, Game.User.Id, true);

    /// <summary>The head of the family goes to have a look.</summary>
    public void GotoOther(IEventRankingModel model) => IngameController.Instance!.VisitStranger(Game.User.Avatars.FamilyHead!, model.User!.Id);

    /// <summary>The page with that number, or the one with that player; with neither, the first.</summary>
    protected abstract Promise<EventRankingPage> Index(int? pageNum, int? userId);

    protected virtual void InitializeListItem(PointRankingListItem item, IEventRankingModel ranking) => item.Initialize(ranking);

    /// <summary>A refusal is shown, and leaves the rows as they are. There are none after a change to another ranking.</summary>
    protected void LoadRankings(int? pageNum, int? userId, bool isSelfRanking)
    {
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconPos);
        Index(pageNum, userId).WithLock().AddTo(this).Fail(_ =>
        {
            loadingIcon.Destroy();
            pager.Initialize(Page?.Current ?? 1, Page?.Max ?? 0);
        }).ToldIfRefused().Done(page =>
        {
            loadingIcon.Destroy();
            Page = page;
            UpdateView(page, isSelfRanking);
        });
    }

    protected void ClearRows()
    {
        Util.DeleteAllChildren(grid.Object);
        myListItem = null;
    }

    private void UpdateView(EventRankingPage page, bool isSelfRanking)
    {
        ClearRows();
        totalingLabel.SetActive(page.Rankings is null);
        nobodyLabel.SetActive(page.Rankings is { Count: 0 });
        if (page.Rankings is null)
        {
            return;
        }

        pager.Initialize(page.Current, Math.Max(1, page.Max));
        GenerateListItems(page.Rankings);
        grid.Reposition();
        scrollView.ResetPosition();
        if (isSelfRanking && myListItem is null && page.Rankings.Count > 0)
        {
            ConfirmWindow.GenerateOK(NoPlace);
        }
        else if (isSelfRanking && myListItem is not null && page.Rankings.Count > 1)
        {
            ScrollTo(myListItem.Object);
        }
    }

    private void GenerateListItems(IReadOnlyList<IEventRankingModel> rankings)
    {
        for (var i = 0; i < rankings.Count; i++)
        {
            var item = itemPrefab.InstantiateTo<PointRankingListItem>(grid.Object);
            item.Object.Name = $"{i:D4}_{item.Object.Name}";
            InitializeListItem(item, rankings[i]);
            item.onOtherButtonClicked = GotoOther;
            myListItem = item.IsOwn ? item : myListItem;
        }
    }

    /// <summary>To the top of the view, as far as the rows below it allow.</summary>
    private void ScrollTo(SceneObject row)
    {
        var hidden = scrollView.Bounds.Height - scrollView.Panel.ClipBox.Height;
        if (hidden > 0)
        {
            var distance = Vector3.Distance(grid.Object.GetChild(0).LocalPosition, row.LocalPosition);
            scrollView.SetDragAmount(0, Math.Min(1, distance / hidden));
        }
    }
}
