/*
 * Shows one page of players at a time in one of two lists, and thanks those on the page who are
 * still waiting. Both tabs and the pager go through Show, which records the list and page, clears
 * the old content and asks the server. Thanking sends the collected ids, and its answer is a page
 * too, so both requests pass through Load into GenerateContents. That step refills the ids which
 * the next thanks will send, so the button always concerns the page on display.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Who has helped whom.</summary>
public class BusinessAssistanceUsersWindow : WindowUI
{
    public void Initialize() => this.Root<BusinessAssistanceUsersView>().Initialize();
}

/// <summary>Lists the helpers, whom the player thanks a page at a time, and those whom the player has helped.</summary>
public class BusinessAssistanceUsersView : BaseUI
{
    [Authored]
    private SmallTab assistTab = null!, isAssistedTab = null!;

    [Authored]
    private SceneObject loading = null!;

    [Authored("Tells that the list is empty.")]
    private Label calculatingLabel = null!;

    [Authored]
    private PagerItem pager = null!;

    [Authored("A player.")]
    private Prefab itemPrefab = null!;

    [Authored]
    private Container grid = null!;

    [Authored]
    private ScrollView scrollView = null!;

    [Authored]
    private Button thankUsersButton = null!;

    [Authored("How many wait for thanks, on all pages.")]
    private Badge canThankBadge = null!;

    [Authored("Says what thanking brings.")]
    private SceneObject attention = null!;

    /// <summary>
    /// The highest page of the latest answer that had any; the pager's requests are clamped to it.
    /// It starts at 1, so paging before an answer can only ask for page 1.
    /// </summary>
    private int currentPage = 1, maxPage = 1;
    private AssistCategory currentAssistCategory;

    /// <summary>Those of the page who haven't been thanked.</summary>
    private List<int> userIds = [];

    public enum AssistCategory
    {
        MyAssist = 0,
        OtherAssist = 1,
    }

    private static BusinessModelAction Server => IngameController.Business!.ModelAction;

    private bool ShowsHelpers => currentAssistCategory == AssistCategory.OtherAssist;

    public void Initialize()
    {
        // With three pages, a request for page 4 asks for 3 and one for page 0 asks for 1.
        pager.onPrevPage = pager.onNextPage = page => Show(currentAssistCategory, Math.Clamp(page, 1, maxPage));
        canThankBadge.Count = 0;
        Show(AssistCategory.OtherAssist, 1);
    }

    public void OnAssistTabClicked() => Show(AssistCategory.MyAssist, 1);

    public void OnIsAssistedTabClicked() => Show(AssistCategory.OtherAssist, 1);

    public void OnThankUsersButtonClicked()
    {
        // Worked out before the request, because GenerateContents replaces userIds when the answer
        // comes, before the callback below runs.
        var points = EvtBusiness.Current.PointsForThanks(userIds.Count);
        if (userIds.Count > 0)
        {
            Load(Server.ThankAssistanceUsers(userIds)).Done(_ =>
            {
                if (points > 0)
                {
                    IconLauncher.Instance.CreateHomingBestFriendPointIcon(default, points);
                }

                UpdateBadge();
            });
        }
    }

    private void Show(AssistCategory category, int page)
    {
        (currentAssistCategory, currentPage) = (category, page);
        // Relies on the category set just above, as do ShowsHelpers and the request below.
        UpdateTab();
        UpdateBadge();
        Util.DeleteAllChildren(grid.Object);
        // The message and the button stay hidden while the answer is awaited; GenerateContents
        // decides on them again.
        calculatingLabel.Object.SetActive(false);
        thankUsersButton.Object.SetActive(false);
        attention.SetActive(ShowsHelpers && EvtBusiness.Current.IsActive);
        Load(Server.GetAssistanceUsers(currentPage, isAssisted: ShowsHelpers));
    }

    private void UpdateTab() => (assistTab.IsOpen, isAssistedTab.IsOpen) = (!ShowsHelpers, ShowsHelpers);

    /// <summary>
    /// The number comes from the server because userIds covers just the shown page.
    /// </summary>
    private void UpdateBadge() => Server.GetCanThankUsersCount().AddTo(this).Conflict(BusinessScreens.TellRefusal).Done(count => canThankBadge.Count = count);

    private Promise<IBusinessAssistanceUserPagerModel> Load(Promise<IBusinessAssistanceUserPagerModel> answer)
    {
        var icon = LoadingIcon.InstantiateTo(loading);
        // The icon is removed on failure as well as on success, and on success before the page is
        // drawn.
        return answer.WithLock().AddTo(this).Fail(_ => icon.Destroy()).Conflict(BusinessScreens.TellRefusal).Done(_ => icon.Destroy()).Done(GenerateContents);
    }

    private void GenerateContents(IBusinessAssistanceUserPagerModel page)
    {
        // The key contains the enum member's name, as in
        // "BusinessAssistanceUsersView.OtherAssist.Empty.Message", so renaming a member changes
        // which text is looked up.
        calculatingLabel.Text = Localization.Get($"BusinessAssistanceUsersView.{currentAssistCategory}.Empty.Message");
        calculatingLabel.Object.SetActive(page.Entries.Count == 0);
        SetupPager(page.TotalPages, page.CurrentPage);
        // Must come before the button is set, since it fills userIds, whose count enables the
        // button.
        GenerateItems(page);
        thankUsersButton.Object.SetActive(ShowsHelpers);
        thankUsersButton.Enabled = userIds.Count > 0;
    }

    private void SetupPager(int maxPage, int currentPage)
    {
        // An answer of zero pages leaves the fields as they were, while the pager is still given
        // at least one page. The parameters hide the fields of the same name, hence "this".
        if (maxPage != 0)
        {
            (this.maxPage, this.currentPage) = (maxPage, currentPage);
        }

        pager.Initialize(currentPage, Math.Max(1, maxPage));
    }

    private void GenerateItems(IBusinessAssistanceUserPagerModel page)
    {
        // Of entries 5, 8 and 9 with 8 already thanked, 5 and 9 are kept.
        userIds = [.. page.Entries.Where(static entry => !entry.IsThanked).Select(static entry => entry.User.Id)];
        grid.Fill(page.Entries, _ => itemPrefab, (BusinessAssistanceUsersListItem item, IBusinessAssistanceUserModel entry, int _) => item.Initialize(entry, myAssist: !ShowsHelpers));
        scrollView.ResetPosition();
    }
}
