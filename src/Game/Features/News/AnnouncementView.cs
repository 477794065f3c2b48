/*
 * Lists notices as cards, narrowed by the window's filter and the chosen tab. PutInto makes the
 * view and hooks it to the detail page; Initialize takes the notices given or fetches them; Show
 * stores them, and UpdateView builds all cards anew, as it does after a change of tab. The tab and
 * scroll position are static: Suspend and Resume carry the position across a look at a notice, and
 * the end of the view resets both.
 */
using System.Numerics;
using Data;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Notices as cards, below tabs of their kinds. The tab and the place in the list outlive a look at a notice.</summary>
public class AnnouncementView : BaseUI
{
    /// <summary>
    /// Written when the list is suspended and read when it resumes. Static, so shared by all lists.
    /// </summary>
    private static float scrollValue;
    private static CategoryTab currentCategoryTab;

    [Authored]
    private Prefab noBannerListItemPrefab = null!;

    [Authored]
    private Prefab bannerListItemPrefab = null!;

    [Authored]
    private Label titlLabel = null!;

    [Authored("Only within other screens.")]
    private Button backButton = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored("Holds the cards.")]
    private SceneObject itemPosition = null!;

    [Authored]
    private SceneObject loadIconPos = null!;

    [Authored("Shown when there is no notice.")]
    private Label nothingLabel = null!;

    [Authored]
    private AnnouncementTab allTab = null!;

    [Authored]
    private AnnouncementTab occasionTab = null!;

    [Authored]
    private AnnouncementTab etcTab = null!;

    private readonly List<AnnouncementListItem> announcementListItems = [];
    /// <summary>
    /// All notices, unfiltered, so that a change of tab needs no new fetch.
    /// </summary>
    private List<AnnouncementModel> announcements = [];
    private DisplayFilter filter;

    public enum DisplayFilter
    {
        Event = 0,
        None = 1,
    }

    public enum CategoryTab
    {
        All = 0,
        Occasion = 1,
        Etc = 2,
    }

    public Action<AnnouncementModel, BaseUI>? onDetailButtonClicked { get; set; }

    /// <summary>Makes the list a window's first view. What a notice is about is shown when the window has closed.</summary>
    public static void PutInto(WindowUI window, DisplayFilter filter, List<AnnouncementModel>? announcements)
    {
        var view = UIManager.Instance.GenerateUI<AnnouncementView>();
        view.Initialize(filter, announcements);
        // Push returns the new page, so its handler can be set right here, where the window to be
        // closed is known. The page itself knows nothing of that window.
        view.onDetailButtonClicked = (model, list) => AnnouncementDetailView.Push(model, list).onGoToSeeButtonClicked = detail =>
        {
            window.Close();
            AnnouncementTargets.Show(detail.CameraTarget);
        };
        window.SetRootUI(view);
    }

    /// <summary>Without notices it fetches them.</summary>
    public void Initialize(DisplayFilter filter, List<AnnouncementModel>? announcements)
    {
        this.filter = filter;
        currentCategoryTab = CategoryTab.All;
        // Hidden while the notices are on their way; only UpdateView can tell that there are none.
        nothingLabel.Object.SetActive(false);
        if (filter == DisplayFilter.Event)
        {
            titlLabel.Text = Localization.Get("EventBoard.Title");
            nothingLabel.Text = Localization.Get("EventBoard.NoEvent");
        }

        // An empty list is not null: it is shown as it is, with the label for no notices, and
        // nothing is fetched.
        if (announcements is not null)
        {
            Show(announcements);
            return;
        }

        var icon = LoadingIcon.InstantiateTo(loadIconPos);
        AnnouncementModel.Index().WithLock().AddTo(this).ToldIfRefused().Done(found =>
        {
            icon.Destroy();
            Show(found);
        });
    }

    public void UpdateView()
    {
        Util.DeleteAllChildren(itemPosition);
        // Emptied along with the children, because its count decides below whether the label for
        // no notices appears.
        announcementListItems.Clear();
        var bottom = 0f;
        // The order is drawn anew at each rebuild, so cards of equal priority may change places
        // when the tab changes.
        foreach (var model in SortRandomAnnouncement().Where(IsShown))
        {
            var item = (model.IsAttachedImage ? bannerListItemPrefab : noBannerListItemPrefab).InstantiateTo<AnnouncementListItem>(itemPosition);
            item.Initialize(model);
            item.onDetailButtonClicked = chosen => onDetailButtonClicked?.Invoke(chosen, this);
            // Cards hang down from the top, each below the heights of those before it: after cards
            // of 100 and 250 the third stands at -350.
            item.Object.LocalPosition = new Vector3(0, -bottom, 0);
            bottom += item.ListItemHeight;
            announcementListItems.Add(item);
        }

        scrollView.ResetPosition();
        nothingLabel.Object.SetActive(announcementListItems.Count == 0);
        allTab.Select(currentCategoryTab == CategoryTab.All);
        occasionTab.Select(currentCategoryTab == CategoryTab.Occasion);
        etcTab.Select(currentCategoryTab == CategoryTab.Etc);
    }

    public void OnAllTab() => Choose(CategoryTab.All);

    public void OnOccasionTab() => Choose(CategoryTab.Occasion);

    public void OnEtcTab() => Choose(CategoryTab.Etc);

    public void OnBackButtonClicked() => navigation!.Back(true);

    public override void Suspend(bool animation)
    {
        // Keeps how far down the list was, for Resume.
        scrollValue = scrollView.DragAmount.Y;
        base.Suspend(animation);
    }

    public override void Resume(bool animation)
    {
        base.Resume(animation);
        // Set after the base has resumed the view, so that the old position is the last word.
        scrollView.SetDragAmount(0, scrollValue);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // As a window's first view the list has nothing to go back to.
        backButton.Object.SetActive(navigation?.RootUI != this);
    }

    /// <summary>
    /// Clears the static state, so that the next list starts at the top and with all kinds.
    /// </summary>
    protected override void OnDestroyed()
    {
        (currentCategoryTab, scrollValue) = (CategoryTab.All, 0);
        base.OnDestroyed();
    }

    private void Show(List<AnnouncementModel> found)
    {
        announcements = found;
        UpdateView();
    }

    private void Choose(CategoryTab tab)
    {
        // A tap on the open tab does nothing; a rebuild would shuffle the cards and scroll to the
        // top.
        if (currentCategoryTab != tab)
        {
            currentCategoryTab = tab;
            UpdateView();
        }
    }

    /// <summary>
    /// Both halves must hold. In the event window a notice without the event flag appears under no
    /// tab, whatever its category.
    /// </summary>
    private bool IsShown(AnnouncementModel model) => (filter == DisplayFilter.None || model.eventFlg) && currentCategoryTab switch
    {
        CategoryTab.Occasion => model.Category == AnnouncementCategory.Occasion,
        CategoryTab.Etc => model.Category == AnnouncementCategory.Etc,
        _ => true,
    };

    /// <summary>The most important first; equals take turns, so that none is always last.</summary>
    private IEnumerable<AnnouncementModel> SortRandomAnnouncement() =>
        announcements.OrderByDescending(static model => model.priority).ThenBy(static _ => Dice.Value);
}
