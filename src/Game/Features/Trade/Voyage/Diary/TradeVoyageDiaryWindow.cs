/*
 * Fetches the voyage's diary entries, has them made into pages and lets the player leaf through
 * them. GenerateDiary builds the page at an index and puts it on the local navigation, whose depth
 * gives the current index; turning back pops a page instead of building one. RefreshButtons brings
 * the buttons and the page number in line with that index, so it has to run after each change of
 * the stack or the list.
 */
using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>The voyage as a book, newest page first. Pages that have been turned lie on its stack, and come back as they were.</summary>
public partial class TradeVoyageDiaryWindow : WindowUI
{
    [Authored("Nothing has been written yet.")]
    private SceneObject emptyDiaryLabel = null!;

    [Authored("To the page before.")]
    private Button nextDiaryButton = null!;

    [Authored("To the page after.")]
    private Button prevDiaryButton = null!;

    [Authored]
    private Label pageLabel = null!;

    [Authored]
    private Button lostContainerConfirmButton = null!;

    [Authored]
    private Button battleLogButton = null!;

    [Authored]
    private SceneObject loadingIconRoot = null!;

    /// <summary>
    /// Index 0 is the newest page. The list stays empty until the entries arrive, and the members
    /// that read it have to cope with that.
    /// </summary>
    private List<TradeDiaryStagingModel> voyageDiaries = [];
    private bool isEffect;

    /// <summary>The back key turns a page back too, so the stack says where the book is open.</summary>
    public int CurrentDiaryIndex => Math.Clamp(localNavigation!.Count - 1, 0, MaxDiariesCount);

    /// <summary>The book opens at a written page.</summary>
    protected override bool IsFilled => base.IsFilled && (localNavigation!.Count > 0 || emptyDiaryLabel.IsActiveSelf);

    /// <summary>
    /// The last valid index rather than a count: 4 for five pages, and 0 for one or none.
    /// </summary>
    private int MaxDiariesCount => Math.Max(voyageDiaries.Count - 1, 0);

    private TradeDiaryStagingModel? CurrentDiary => voyageDiaries.ElementAtOrDefault(CurrentDiaryIndex);

    /// <summary>On the page of the arrival those of the whole voyage.</summary>
    private List<TradeShipProductContainerModel> LostContainers =>
    [
        .. voyageDiaries.Where(page => CurrentDiary!.isComplete || page == CurrentDiary)
            .SelectMany(static page => page.diary?.LostContainers ?? [])
            .Select(static lost => lost.ConvertProductContainerModel),
    ];

    /// <param name="isEffect">The ship has just arrived.</param>
    public void Initialize(bool isEffect)
    {
        this.isEffect = isEffect;
        emptyDiaryLabel.SetActive(false);
        // Hides the buttons and clears the page number while the list is still empty.
        RefreshButtons();
        LoadingIcon.InstantiateTo(loadingIconRoot);
        // A pop can come from the back key as well as from the button, so the refresh hangs on the
        // pop itself.
        localNavigation!.OnPopUI += _ => RefreshButtons();
        TradeManager.VoyageController.ReceiveDiaries().AddTo(this).Done(entries =>
        {
            Util.DeleteAllChildren(loadingIconRoot);
            voyageDiaries = CreateStagingDiaries(Game.User.TradeShip.Voyage, entries, Game.Mst.TradeSetting.VoyageEventIntervalMinute);
            emptyDiaryLabel.SetActive(voyageDiaries.Count == 0);
            // With no pages this matches no case and only refreshes the buttons.
            GenerateDiary(0);
        });
    }

    /// <summary>
    /// Past the last page the index finds nothing, so no page is added.
    /// </summary>
    public void NextDiaryButton() => GenerateDiary(CurrentDiaryIndex + 1);

    public void PrevDiaryButton()
    {
        // The first page must stay on the stack, since an empty stack would leave the window
        // unfilled unless the empty label is showing.
        if (CurrentDiaryIndex > 0)
        {
            localNavigation!.PopUI(false);
        }
    }

    public void LostContainerConfirm() => TradeProductContainerConfirmWindow.GenerateOK(TradeDecorator.Text("VoyageEvent.LostContainer"), LostContainers);

    /// <summary>
    /// Relies on RefreshButtons, which shows this button only on a page whose entry is a battle; a
    /// page of quiet days has no entry.
    /// </summary>
    public void OnBattleLogButton() => UIManager.Instance.PresentUI<TradeVoyageBattleHistoryWindow>().Initialize(CurrentDiary!.diary!.VoyageEvent!);

    private static void OnStatusUpAvatarListButton() => UIManager.Instance.PresentUI<TradeAbilityUpAvatarListWindow>().Initialize();

    private static void GenerateNormalDiaryView(TradeVoyageDiaryView view, TradeDiaryStagingModel page)
    {
        var title = page.isAnyDates ? TradeDecorator.Text("VoyageDiary.AnyDates", page.startDate, page.endDate) : TradeDecorator.Text("VoyageDiary.Day", page.startDate);
        // No event means quiet days, which get a tip chosen by the last day of the span.
        if (page.diary?.VoyageEvent is not { } e)
        {
            view.Initialize(title, TradeDecorator.DiaryTipsAtDay(Game.User.TradeShip.Voyage, page.endDate), AnimationRequest.Idle());
            return;
        }

        var text = TradeDecorator.GetResultTextForDiary(e);
        // A damageable event also tells what the skills did, but one with pirates only if the
        // negative option was chosen.
        if (e.IsDamageable && (!e.IsPirate || e.IsNegativeSelected))
        {
            text += "\n" + TradeDecorator.GetVoyageSkillResultTextForDiary(e);
        }

        view.Initialize(title, text, e, e.IsSuccess ? AnimationRequest.Avatar.Happy("") : TradeConfirm.Tired);
    }

    private void GenerateDiary(int index)
    {
        switch (voyageDiaries.ElementAtOrDefault(index))
        {
            // Has to stand before the general case, which would match the arrival too. The arrival
            // can only be page 0, and turning back never rebuilds a page, so its sound is not
            // repeated by leafing.
            case { isComplete: true } arrival:
                var last = UIManager.Instance.GenerateUI<TradeVoyageCompleteView>();
                last.Initialize(arrival.diary!, isEffect);
                last.onAbilityUpAvatarListButton = OnStatusUpAvatarListButton;
                SetRootUI(last);
                break;
            case { } page:
                var day = UIManager.Instance.GenerateUI<TradeVoyageDiaryView>();
                GenerateNormalDiaryView(day, page);
                SetRootUI(day);
                break;
        }

        RefreshButtons();
    }

    private void RefreshButtons()
    {
        nextDiaryButton.SetActive(CurrentDiaryIndex < MaxDiariesCount);
        prevDiaryButton.SetActive(CurrentDiaryIndex > 0);
        // Numbers run from the oldest page while the index runs from the newest: of five pages,
        // index 0 reads "5 / 5" and index 4 reads "1 / 5".
        pageLabel.Text = voyageDiaries.Count == 0 ? "" : $"{voyageDiaries.Count - CurrentDiaryIndex} / {voyageDiaries.Count}";
        // Worked out anew at each refresh. With no pages the filter is never run, so the missing
        // current page does no harm.
        lostContainerConfirmButton.SetActive(LostContainers.Count > 0);
        battleLogButton.SetActive(CurrentDiary?.diary?.Category == VoyageDiaryCategory.Battle);
    }
}
