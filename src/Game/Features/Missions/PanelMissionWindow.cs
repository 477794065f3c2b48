/*
 * Runs the window of the board missions. Initialize builds the view and hooks up its three
 * callbacks. A tap on a mission closes the window and leads to a screen, a facility or a web page;
 * a tap on a reward claims it from the server and then books it on the client. If that claim
 * finishes a board, two gifts are put into a queue as actions: a tap on the finished board takes
 * the first, and closing the window gives whatever is left.
 */
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>The beginners' missions: leads the player to what they ask for, and gives the rewards.</summary>
public class PanelMissionWindow : WindowUI
{
    /// <summary>
    /// The first is the wait before the camera sets off, the second the wait between a tap on the
    /// finished board and the closing of the window.
    /// </summary>
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(0.5), pauseBetweenGifts = TimeSpan.FromSeconds(1);

    /// <summary>What the finished board still has to give. The server has given it already.</summary>
    private readonly Queue<Action> gifts = new();

    /// <summary>
    /// Null until Initialize has run, which also makes it the mark that the window is set up.
    /// </summary>
    private PanelMissionView? view;

    public void Initialize()
    {
        // A second call changes nothing, so the view is generated and made the root only once.
        if (view is not null)
        {
            return;
        }

        view = UIManager.Instance.GenerateUI<PanelMissionView>();
        view.Initialize();
        view.onReceiveRewardButtonClicked = ReceiveMissionReward;
        view.onNormalButtonClicked = TransitionMission;
        view.onClickedAfterCompleteReward = _ => ReceiveCompleteReward();
        SetRootUI(view);
    }

    /// <summary>The missions aren't needed on the way to where the deed is done.</summary>
    public void TransitionMission(OprPanelMissionDetail detail, PanelMissionModel? model)
    {
        // Closes before anything else is presented, for every category. One without a case below
        // does no more than this.
        Close();
        switch (detail.category)
        {
            case PanelMissionCategory.Login:
                UIManager.Instance.PresentUI<CalendarWindow>(static window => window.Initialize(isSpecial: false, isAftarLoad: false));
                break;
            case PanelMissionCategory.CompleteKingOrder or PanelMissionCategory.CompleteOrderBoard:
                FocusCamera(FacilityCategory.Board);
                break;
            case PanelMissionCategory.ShowChangeCode:
                UIManager.Instance.PresentUI<ModelChangeWindow>().View.Initialize();
                break;
            case PanelMissionCategory.OpenOfficialSite:
                OpenSite(detail, OfficialSite.WhatsNewURL);
                break;
            case PanelMissionCategory.OpenTwitter:
                OpenSite(detail, AppConfig.IsJapanese ? OfficialSite.TwitterURL : OfficialSite.CommunityURL);
                break;
            case PanelMissionCategory.VisitOtherFarm or PanelMissionCategory.MakeFriend:
                // The friend list is not presented here but handed over as an action, so it is
                // TutorialManager that runs it.
                TutorialManager.Instance.Insert(
                    SupplementalTutorialModel.Categories.OpenFriend, static () => FeatureScreens.Present("FriendListWindow"), extraTerm: true);
                break;
            case PanelMissionCategory.ClarifyMyAvatars or PanelMissionCategory.ManipulateDNA or PanelMissionCategory.MarriageInBringFriend:
                FeatureScreens.Present("AvatarListWindow");
                break;
            case PanelMissionCategory.MarriageInChurch:
                FeatureScreens.Present("ChurchWindow");
                break;
            case PanelMissionCategory.ConstructApparel:
                FocusCamera(FacilityCategory.Workshop);
                break;
            case PanelMissionCategory.ChangeCostume:
                FeatureScreens.Present("CostumeWindow");
                break;
            case PanelMissionCategory.UseShoppingCart:
                FocusCamera(FacilityCategory.ShoppingCart);
                break;
            case PanelMissionCategory.BuyCostumePattern:
                FocusCamera(FacilityCategory.Harbor);
                break;
            case PanelMissionCategory.PutProductInKiosk:
                // Without a kiosk in the town nothing opens.
                FacilityManager.Instance.Find<KioskFacillity>()?.Open(isHome: true);
                break;
            case PanelMissionCategory.GotoSchool:
                FocusCamera(FacilityCategory.School);
                break;
        }
    }

    /// <summary>The server gives the reward; then the client's books have it, too, and it flies to its counter.</summary>
    public void ReceiveMissionReward(PanelMissionListItem listItem, OprPanelMissionDetail detail, PanelMissionModel model) =>
        PanelMissionModel.ReceiveReward(detail.Id, model)
            .WithLock(UIManager.LockType.Transparent)
            .AddTo(this)
            .Done(_ =>
            {
                // Reached only when the server has agreed. The icon starts from the list item, so
                // this comes before the item is updated to its current progress.
                ReceiveReward(listItem, detail);
                PanelMissionManager.ForgetReward();
                IngameController.IngamePanel?.Normal.Menu.RefreshPanelMissionBadgeCount();
                listItem.UpdateCurrentMissionProgress();
                // The claim just booked may have been the last one of its board. Both actions keep
                // hold of the board, as they run later, and nothing of it is given here.
                if (CanPlayCompleteRewardAnimation(detail, out var board))
                {
                    gifts.Enqueue(() => GainCostumePattern(board));
                    gifts.Enqueue(() => GainCostumeRecipeItems(board));
                    view!.PlayCompleteRewardAnimation();
                }
            })
            .ToldIfRefused();

    /// <summary>A tap on the finished board's present. Pattern and cloth fly one after the other.</summary>
    public void ReceiveCompleteReward()
    {
        // Gives the pattern, which was queued first. One second later the timer closes the window,
        // and WillDisappear gives the cloth still queued: pattern at 0 s, cloth at about 1 s.
        gifts.Dequeue()();
        // The timer is tied to the window, which the player may also close sooner.
        Observable.Timer(pauseBetweenGifts).Subscribe(_ => Close()).AddTo(this);
    }

    /// <summary>A player who leaves before the end of the show gets everything now.</summary>
    protected override void WillDisappear()
    {
        base.WillDisappear();
        // Each action leaves the queue before it runs, so none is given twice. If no board was
        // finished, or both gifts are out, the loop does nothing.
        while (gifts.TryDequeue(out var give))
        {
            give();
        }

        // Comes last, when the gifts have been given.
        IngameController.IngamePanel?.Normal.Menu.UpdatePanelMissionButton();
    }

    /// <summary>
    /// Gives one piece of the board's pattern. An id without an item gives nothing.
    /// </summary>
    private static void GainCostumePattern(OprPanelMissionBoard board)
    {
        if (MstItem.FindById(board.mstCostumePatternId) is { } pattern)
        {
            IngameController.ObtainCostumePatternWithHomingIcon(pattern, 1, default);
        }
    }

    /// <summary>
    /// The board names only a pattern. The costume made from it is looked up by that id, and its
    /// cloth ingredients are given one by one, each in its own amount.
    /// </summary>
    private static void GainCostumeRecipeItems(OprPanelMissionBoard board)
    {
        foreach (var ingredient in PanelMissionCompleteReward.ClothOf(MstCostume.FindByPatternID(board.mstCostumePatternId)))
        {
            IngameController.ObtainItemWithHomingIcon(MstItem.FindById(ingredient.MstItemId)!, ingredient.Amount, default);
        }
    }

    /// <summary>Crystals or coins, never both.</summary>
    private static void ReceiveReward(PanelMissionListItem listItem, OprPanelMissionDetail detail)
    {
        // The list item's place is turned into world coordinates, from which the icon flies.
        var start = UIManager.WidgetLocalToWidgetWorld(listItem.Object);
        HomingIcon icon;
        // Crystals are looked at first: with crystal 5 and money 100 the player would get the 5
        // crystals alone. With both at 0 the method ends without an icon.
        if (detail.crystal >= 1)
        {
            icon = IngameController.ObtainCrystalWithHomingIcon(detail.crystal, start);
        }
        else if (detail.money >= 1)
        {
            icon = IngameController.ObtainMoneyWithHomingIcon(detail.money, start);
        }
        else
        {
            return;
        }

        // Lifts the panel with the counters to the next free depth, so that the counter is seen
        // above the window, which is still open at this point.
        if (icon.FacilityPanel is { } counters)
        {
            counters.Depth = UIManager.NextUnusedPanelDepth();
        }
    }

    /// <summary>
    /// True when the mission belongs to a board and that board now counts as received. The caller
    /// may use the board only after true, because it is null when none was found.
    /// </summary>
    private static bool CanPlayCompleteRewardAnimation(OprPanelMissionDetail detail, out OprPanelMissionBoard board)
    {
        board = Game.Opr.PanelMission.FindBoard(detail.Id);
        return board is not null && Game.Opr.PanelMission.IsReceived(board);
    }

    /// <summary>
    /// Sends the camera to the first facility of the category. If the town has none, the camera
    /// stays where it is.
    /// </summary>
    private static void FocusCamera(FacilityCategory category)
    {
        if (FacilityManager.Instance.Find(facility => facility.MstData?.Category == category) is { } place)
        {
            // Tied to the IngameController and not to this window, which is closing by now and
            // could take the timer with it before the pause is over.
            Observable.Timer(pause).Subscribe(_ => AnnouncementTargets.CameraFocusOnTarget(place.Object)).AddTo(IngameController.Instance!);
        }
    }

    /// <summary>Agreeing to open the page fulfils the mission.</summary>
    private static void OpenSite(OprPanelMissionDetail detail, string url) => WebPage.Ask(() =>
    {
        // Runs only after the player has said yes; a refusal leaves the mission as it was.
        Platform.Browser.Open(url);
        IngameController.PanelMission?.UpdatePanelMission(detail.category);
    });
}
