/*
 * Pages through the rankings of one genre and category, and loads only what the bundles lack.
 * Initialize comes first, as it supplies the bundles and connects header and footer. A new genre
 * or category starts at page 1: the own place is loaded if unknown, then UpdateView takes the page
 * from the bundle or the server, and GenerateItems builds the rows. BeginLoading disables the
 * buttons, because the answers are filed under the genre and category chosen when they arrive. A
 * page answered with a conflict empties both bundles.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// The hundred who are ahead, ten a page, and the player's own place wherever it is. Pages that were seen are kept until the places
/// are counted again.
/// </summary>
public class RankingView : BaseUI
{
    public const int RankingCountMax = 100;
    public const int PageItemCount = 10;
    /// <summary>
    /// PageItemCount times PageMax has to equal RankingCountMax, as page 10 is taken for the end of
    /// the hundred.
    /// </summary>
    public const int PageMax = 10;

    private static readonly NumberedNames itemNames = new("item{0:000}");

    [Authored("A player.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private Grid grid = null!;

    [Authored]
    private RankingViewHeader header = null!;

    [Authored]
    private RankingViewFooter footer = null!;

    [Authored("Says that the places are being counted.")]
    private SceneObject totalingLabel = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    /// <summary>
    /// Holds the caller's own bundles, so what is loaded here outlives the view.
    /// </summary>
    private readonly Dictionary<RankingModel.Genre, RankingBundle> rankingData = [];
    private LoadingIcon? loadingIcon;
    private RankingModel.Genre genreState = RankingModel.Genre.Global;
    private RankingModel.Category categoryState = RankingModel.Category.Popularity;
    private int currentPage = 1;

    /// <summary>It opens with its first page.</summary>
    protected override bool IsFilled => base.IsFilled && loadingIcon is null;

    private RankingBundle Bundle => rankingData[genreState];

    /// <summary>Friends are counted at each load. With one made since, the player's own place may lie behind that number.</summary>
    private int RankingCount => genreState == RankingModel.Genre.Global ? RankingCountMax
        : Math.Clamp(Math.Max(Game.User.settings.friendRankingsTotalCount, Bundle.GetOwnersRankingIndex(categoryState)), 1, RankingCountMax);

    /// <summary>
    /// Taking 1 off first keeps full pages right: 30 places give 29 / 10 + 1 = 3 pages, and 31 give
    /// 4.
    /// </summary>
    private int LastPage => ((RankingCount - 1) / PageItemCount) + 1;

    /// <summary>
    /// What was counted before is forgotten. So are the pages kept when the player has moved on since, because the server places the
    /// player anew at once, and the own place would lead to a page without the player.
    /// </summary>
    public void Initialize(RankingBundle global, RankingBundle friend)
    {
        rankingData[RankingModel.Genre.Global] = global;
        rankingData[RankingModel.Genre.Friend] = friend;
        header.Initialize(OnGenreButton, OnCategoryButton);
        footer.Initialize(OnPagerButton, OnOwnersRankingButton);
        var standing = (Game.User.Level, Game.User.RankPoint, Game.User.popularity.PopularityValue);
        // A change of level, rank points or popularity alone is enough. The standing is kept in
        // the global bundle only, but both bundles are cleared by it.
        if (GameTime.Now > Game.User.settings.forecastRankingFinishTime || global.OwnersStanding != standing)
        {
            ClearBundles();
            global.OwnersStanding = standing;
        }

        ShowFirstPage();
    }

    public void OnGenreButton(RankingModel.Genre genre)
    {
        if (genre != genreState)
        {
            genreState = genre;
            ShowFirstPage();
        }
    }

    public void OnCategoryButton(RankingModel.Category category)
    {
        if (category != categoryState)
        {
            categoryState = category;
            ShowFirstPage();
        }
    }

    public void OnPagerButton(bool isNext)
    {
        currentPage += isNext ? 1 : -1;
        UpdateView(false);
    }

    public void OnOwnersRankingButton()
    {
        if (Bundle.ExistOwnersRankingIndex(categoryState))
        {
            ShowOwnPlace();
            return;
        }

        // The place is unknown here after a conflict, either of its own load or of a page, which
        // clears it too.
        LoadOwnersRanking(ShowOwnPlace, _ =>
        {
            ConfirmWindow.GenerateOK(Localization.Get("RankingView.Confirm.Aggregating"));
            UpdateButtons();
            RemoveLoadingIcon();
        });
    }

    /// <param name="showMyRanking">The player's own row is scrolled into sight.</param>
    public void UpdateView(bool showMyRanking)
    {
        UpdateButtons();
        totalingLabel.SetActive(false);
        // Page 3 of 23 friends runs from 21 to 23, not to 30, so a short last page can count as
        // complete.
        var (first, last) = (((currentPage - 1) * PageItemCount) + 1, Math.Min(currentPage * PageItemCount, RankingCount));
        // A single missing row is enough to load the whole page.
        if (Enumerable.Range(first, last - first + 1).All(index => Find(index) is not null))
        {
            GenerateItems(showMyRanking);
            return;
        }

        BeginLoading();
        Util.DeleteAllChildren(grid.Object);
        RankingModel.LoadRankings(genreState, categoryState, currentPage)
            .Done(rows =>
            {
                Bundle.AddRankingModels(categoryState, rows);
                // The load may have changed the number of friends, and with it the last page.
                UpdateButtons();
                GenerateItems(showMyRanking);
            })
            .Conflict(_ =>
            {
                ClearBundles();
                UpdateButtons();
                RemoveLoadingIcon();
                totalingLabel.SetActive(true);
                scrollView.ResetPosition();
            })
            .AddTo(this);
    }

    private void ShowFirstPage()
    {
        currentPage = 1;
        UpdateButtons();
        if (Bundle.ExistOwnersRankingIndex(categoryState))
        {
            UpdateView(false);
        }
        else
        {
            // The own place is asked for first because the number of friends' places depends on
            // it. The page follows even after a conflict.
            LoadOwnersRanking(() => UpdateView(false), _ => UpdateView(false));
        }
    }

    private void ShowOwnPlace()
    {
        // Place 37 is on page 36 / 10 + 1 = 4. Place 157 would be on page 16 and is held at 10,
        // where its row is added at the end.
        currentPage = Math.Clamp(((Bundle.GetOwnersRankingIndex(categoryState) - 1) / PageItemCount) + 1, 1, PageMax);
        UpdateView(true);
    }

    /// <summary>A place beyond the last page is kept with the rows, where it comes last.</summary>
    private void LoadOwnersRanking(Action onLoad, Action<string> onConflict)
    {
        BeginLoading();
        RankingModel.LoadOwnRanking(genreState, categoryState)
            .Done(own =>
            {
                // Stored before onLoad runs, since that reads the place from the bundle.
                Bundle.SetOwnersRankingIndex(categoryState, own.Index);
                // A place within the hundred comes with its page, and adding it here would list it
                // twice.
                if (own.Index > RankingCountMax)
                {
                    Bundle.AddRankingModels(categoryState, [own]);
                }

                onLoad();
            })
            .Conflict(onConflict)
            .AddTo(this);
    }

    private void GenerateItems(bool showOwnersRanking)
    {
        Util.DeleteAllChildren(grid.Object);
        RemoveLoadingIcon();
        var own = Bundle.GetOwnersRankingIndex(categoryState);
        var before = (currentPage - 1) * PageItemCount;
        // Place 27 on page 3 gives 27 - 20 = 7 and is scrolled to; place 22 gives 2 and isn't. An
        // unknown place is 0 and never scrolls.
        if (own <= RankingCountMax)
        {
            // The first three are in sight anyway.
            showOwnersRanking &= own - before > 3;
        }

        var below = new List<SceneObject>();
        // Ends at the first missing row, so a page may have fewer than ten.
        for (var index = before + 1; index <= before + PageItemCount && Find(index) is { } row; index++)
        {
            var item = AddItem(row);
            // For place 27 these are the rows 28 to 30.
            if (showOwnersRanking && index > own)
            {
                below.Add(item);
            }
        }

        // A place beyond the hundred is shown under the last page only.
        if (own > RankingCountMax && currentPage == PageMax && Find(own) is { } ownRow)
        {
            AddItem(ownRow);
        }

        if (!showOwnersRanking)
        {
            grid.Reposition();
            scrollView.ResetPosition();
            return;
        }

        // Without those below it the player's own row is the last one, and comes to stand at the lower edge.
        below.ForEach(static item => item.SetActive(false));
        grid.Reposition();
        scrollView.InvalidateBounds();
        scrollView.ContentPivot = Pivot.Bottom;
        scrollView.ResetPosition();
        // The rows return once the position is set. ResetPosition isn't called again, as that
        // would undo the scrolling.
        below.ForEach(static item => item.SetActive(true));
        scrollView.ContentPivot = Pivot.Top;
        grid.Reposition();
        scrollView.InvalidateBounds();
    }

    private SceneObject AddItem(RankingModel row)
    {
        var item = itemPrefab.InstantiateTo<RankingListItem>(grid.Object);
        item.Object.Name = itemNames[row.Index];
        item.Initialize(row);
        return item.Object;
    }

    /// <summary>
    /// Null means that the row hasn't been loaded, or that there is none.
    /// </summary>
    private RankingModel? Find(int index) => Bundle.GetRankingModels(categoryState).Find(row => row.Index == index);

    private void ClearBundles()
    {
        foreach (var bundle in rankingData.Values)
        {
            bundle.Clear();
        }
    }

    private void UpdateButtons()
    {
        header.UpdateView(genreState, categoryState);
        footer.UpdateView(currentPage, LastPage);
    }

    private void BeginLoading()
    {
        header.DisableButtons();
        footer.DisableButtons();
        // The own place and the page may load one after the other, and both share one icon.
        loadingIcon ??= LoadingIcon.InstantiateTo(loadingIconPos);
    }

    private void RemoveLoadingIcon()
    {
        loadingIcon?.Destroy();
        // IsFilled waits for this null, so it has to be set whenever the icon goes.
        loadingIcon = null;
    }
}
