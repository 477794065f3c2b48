/*
 * Shows one notice. Initialize sets the title at once, hides what depends on the details and
 * fetches them; UpdateView then fills the page and makes one banner and one dot for each picture.
 * Arrows and the slide loop only ask the SnapToChild to centre a banner. Its ChildCentered
 * callback leads to ShowPage, which alone keeps page number, dots and waiting time in step
 * afterwards.
 */
using System.Collections;
using Data;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>What a notice says in full, with banners that turn by themselves.</summary>
public class AnnouncementDetailView : BaseUI
{
    /// <summary>
    /// How long a banner stays, measured in the one-second ticks of SlideLoop.
    /// </summary>
    private const float WaitIntervalSeconds = 7;

    [Authored("Shown without banners.")]
    private SceneObject noBannerDisplayArea = null!;

    [Authored("Shown with banners.")]
    private SceneObject withBannerDisplayArea = null!;

    [Authored("The text without banners.")]
    private Label noBannerDescription = null!;

    [Authored("The text below banners.")]
    private Label withBannerDescription = null!;

    [Authored]
    private Label titleLabel = null!;

    [Authored]
    private BannerLoader kingTrendBanner = null!;

    [Authored("Leads to a page on the net.")]
    private Button detailButton = null!;

    [Authored("One banner.")]
    private Prefab bannerListItemPrefab = null!;

    [Authored("Holds the banners.")]
    private Container grid = null!;

    [Authored("The dot of a banner.")]
    private Prefab pagerPrefab = null!;

    [Authored("Holds the dots.")]
    private Container pagerGrid = null!;

    [Authored]
    private Button leftPagerButton = null!;

    [Authored]
    private Button rightPagerButton = null!;

    [Authored("Takes the player to what it is about.")]
    private Button goToSeeButton = null!;

    [Authored]
    private SceneObject loadingIconPosition = null!;

    private readonly List<Pager> pagers = [];
    /// <summary>
    /// Null until the server has answered; Pages and the button handlers read it.
    /// </summary>
    private AnnouncementDetailModel detail = null!;
    private SnapToChild centerOnChild = null!;
    /// <summary>
    /// Counts from 1, while the children of the grid count from 0. Hence the 1 added or taken away
    /// wherever the two meet.
    /// </summary>
    private int currentPageNum = 1;
    /// <summary>
    /// Ticks since a page was last shown.
    /// </summary>
    private int animationTimeCounter;
    /// <summary>
    /// False while a finger is on a banner.
    /// </summary>
    private bool canSlide = true;

    public Action<AnnouncementDetailModel>? onGoToSeeButtonClicked { get; set; }

    private int Pages => detail.ImagePaths.Length;

    /// <summary>Opens the page over the list from which the notice was chosen.</summary>
    public static AnnouncementDetailView Push(AnnouncementModel model, BaseUI rootUI)
    {
        var view = rootUI.PushBeside<AnnouncementDetailView>();
        view.Initialize(model);
        return view;
    }

    public void Initialize(AnnouncementModel model)
    {
        titleLabel.Text = model.Title;
        kingTrendBanner.ShowOrHide(model.KingTrend?.AnnouncementBannerPath);
        // The buttons for the link and the place read the details, so they stay hidden until those
        // are there.
        Array.ForEach([noBannerDisplayArea, withBannerDisplayArea, detailButton.Object, goToSeeButton.Object], static part => part.SetActive(false));
        var icon = LoadingIcon.InstantiateTo(loadingIconPosition);
        AnnouncementModel.Detail(model.Id).WithLock().AddTo(this).ToldIfRefused().Done(found =>
        {
            icon.Destroy();
            detail = found;
            UpdateView();
            // A single banner has nowhere to turn to, so no loop is started.
            if (Pages > 1)
            {
                StartRoutine(SlideLoop());
            }
        });
    }

    public void OnDetailButton() => Platform.Browser.Open(detail.HtmlLink);

    public void OnBackButtonClicked() => navigation!.Back(true);

    public void OnGoToSeeButton() => onGoToSeeButtonClicked?.Invoke(detail);

    public void OnRightPagerButton() => TurnBy(1);

    /// <summary>
    /// From page 1 of 3 this gives (0 - 1 + 3) % 3 = 2, the last banner. Without the added number
    /// of pages the remainder would be -1, which is no child.
    /// </summary>
    public void OnLeftPagerButton() => TurnBy(-1);

    protected override void OnCreated()
    {
        base.OnCreated();
        // The snapping component sits on the grid itself. UpdateView relies on it being found by
        // then.
        centerOnChild = grid.Object.GetComponent<SnapToChild>()!;
    }

    private void UpdateView()
    {
        var hasBanner = detail.IsAttachedLeastOneImage;
        noBannerDisplayArea.SetActive(!hasBanner);
        withBannerDisplayArea.SetActive(hasBanner);
        (hasBanner ? withBannerDescription : noBannerDescription).Text = detail.Description;
        detailButton.Object.SetActive(detail.IsAttachedLink);
        // A notice may name a place that can't be shown now, such as the lucky bag shop while it
        // is closed. Then the button stays hidden.
        goToSeeButton.Object.SetActive(detail.CameraTarget != AnnouncementCameraTarget.None && AnnouncementTargets.CanShow(detail.CameraTarget));
        var isMany = Pages > 1;
        Array.ForEach([pagerGrid.Object, leftPagerButton.Object, rightPagerButton.Object], part => part.SetActive(isMany));
        if (!hasBanner)
        {
            return;
        }

        foreach (var path in detail.ImagePaths)
        {
            var item = bannerListItemPrefab.InstantiateTo<AnnouncementDetailBannerListItem>(grid.Object);
            item.Initialize(path);
            item.onPressed = () => canSlide = false;
            item.onReleased = () => canSlide = true;
            // Dots are added in the order of the banners, so that the dot at index i belongs to
            // the banner at index i, as ShowPage expects.
            pagers.Add(pagerPrefab.InstantiateTo<Pager>(pagerGrid.Object));
        }

        // Laid out only when all children exist, and before one of them is centred.
        grid.Reposition();
        pagerGrid.Reposition();
        // Set before the first CenterOn, so that the opening banner lights its dot, too.
        centerOnChild.ChildCentered = child => ShowPage(child.SiblingIndex + 1);
        // Opens at a banner chosen by chance. The draw counts from 0: a draw of 2 is page 3, whose
        // banner is child 2.
        currentPageNum = Dice.Range(0, Pages) + 1;
        centerOnChild.CenterOn(grid.Object.GetChild(currentPageNum - 1));
    }

    private void ShowPage(int page)
    {
        currentPageNum = page;
        for (var i = 0; i < pagers.Count; i++)
        {
            pagers[i].Active = i == page - 1;
        }

        // Starts the wait anew for every page shown, so that a banner reached by hand also gets
        // its full time.
        animationTimeCounter = 0;
    }

    /// <summary>After the last banner comes the first.</summary>
    private void TurnBy(int pages) => centerOnChild.CenterOn(grid.Object.GetChild((currentPageNum - 1 + pages + Pages) % Pages));

    private IEnumerator SlideLoop()
    {
        while (true)
        {
            yield return new WaitForSeconds(1);
            animationTimeCounter++;
            // The ticks go on while a finger holds the banner. After a hold of 10 seconds the page
            // therefore turns at the next tick, which is why this asks for at least 7 and not
            // exactly 7.
            if (canSlide && animationTimeCounter >= WaitIntervalSeconds)
            {
                TurnBy(1);
            }
        }
    }
}
