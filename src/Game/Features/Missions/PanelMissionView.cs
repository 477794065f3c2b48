/*
 * Shows one board of the campaign: its missions on one side, the butler and the reward costume on
 * the other. Initialize chooses the board and connects the costume's touches, and UpdateView
 * rebuilds both sides from Board and Costume, which follow currentPanelMissionBoard. A tap on a
 * mission goes through OnButtonClicked to one of two callbacks, depending on whether its count is
 * full. When the board is finished, PlayCompleteRewardAnimation unfolds the reward, and
 * OnClickedAfterCompleteReward hands the board to the listener.
 */
using System.Numerics;
using Marrowby.Engine;
using Model;
using R3;

namespace Marrowby;

/// <summary>A board of missions, and the butler with the costume that the whole board gives.</summary>
public class PanelMissionView : BaseUI
{
    [Authored("What the butler says about the costume.")]
    private Label butlerMessage = null!;

    [Authored]
    private UIAvatarView butlerAvatar = null!;

    [Authored]
    private Prefab costumeItemPrefab = null!;

    [Authored("Up to which rank the missions run.")]
    private Label rankLimitLabel = null!;

    [Authored("To the rules on the official site.")]
    private SceneObject attentionsButton = null!;

    [Authored]
    private BoardTab firstBoardTab = null!;

    [Authored]
    private BoardTab secondBoardTab = null!;

    [Authored("A mission.")]
    private Prefab listItemPrefab = null!;

    [Authored]
    private Grid missionGrid = null!;

    [Authored("What a finished board gives. It lies over everything.")]
    private PanelMissionCompleteReward completeReward = null!;

    [Authored]
    private Animator completeRewardAnimator = null!;

    [Authored("Around the costume.")]
    private PanelMissionCostumeItemHandler costumeItemHandler = null!;

    [Authored("Where the mannequin stands, from the middle of the window.")]
    private float mannequinPositionX = -40;

    [Authored]
    private float mannequinPositionY = -100;

    private InventoryCostumeItem? costumeItem;
    private MannequinPanel? mannequinPanel;
    /// <summary>
    /// Chosen in Initialize only; UpdateView redraws the same board.
    /// </summary>
    private PanelMissionBoard currentPanelMissionBoard;

    /// <summary>
    /// The values are indexes into panelMissionBoards, so they must keep the order of the boards.
    /// </summary>
    public enum PanelMissionBoard
    {
        First = 0,
        Second = 1,
    }

    public Action<OprPanelMissionDetail, PanelMissionModel?>? onNormalButtonClicked { get; set; }

    public Action<PanelMissionListItem, OprPanelMissionDetail, PanelMissionModel>? onReceiveRewardButtonClicked { get; set; }

    public Action<OprPanelMissionBoard>? onClickedAfterCompleteReward { get; set; }

    private static OprPanelMission Campaign => Game.Opr.PanelMission;

    /// <summary>
    /// The second board needs both: the first one's reward received, and a second board to show. A
    /// campaign with a single board stays on the first. The campaign must have at least one board.
    /// </summary>
    private static bool IsReceivedFirstPanelCompleteReward => Campaign.IsReceived(Campaign.panelMissionBoards[0]) && Campaign.panelMissionBoards.Length > 1;

    private OprPanelMissionBoard Board => Campaign.panelMissionBoards[(int)currentPanelMissionBoard];

    /// <summary>
    /// Can be null. Then the butler's sentence has an empty name, the icon gets no costume and the
    /// mannequin doesn't open.
    /// </summary>
    private MstCostume? Costume => MstCostume.FindByPatternID(Board.mstCostumePatternId);

    /// <summary>Shows the board that isn't finished yet.</summary>
    public void Initialize()
    {
        attentionsButton.SetActive(OfficialSite.IsThere);
        completeReward.Object.SetActive(false);
        completeRewardAnimator.Enabled = false;
        currentPanelMissionBoard = IsReceivedFirstPanelCompleteReward ? PanelMissionBoard.Second : PanelMissionBoard.First;
        // A long press shows the mannequin only while the finger rests: lifting or dragging closes
        // it. A tap opens it too, but leaves it standing behind a backdrop that closes it.
        costumeItemHandler.onPressUp = costumeItemHandler.onDrag = CloseMannequinPanel;
        costumeItemHandler.onLongPress = OpenManequinPanel;
        costumeItemHandler.onTap = OnCostumeIconClicked;
        // Each counted deed refreshes the existing rows instead of rebuilding the list, so the
        // scroll position and a falling stamp are kept. The subscription ends with the view.
        IngameController.PanelMission?.Counted.Subscribe(_ => FollowProgress()).AddTo(this);
        UpdateView();
    }

    public void UpdateView()
    {
        GenerateAvatarView();
        UpdateButlerMessage();
        UpdateCostumeIcon();
        UpdateRightContents();
    }

    /// <summary>The present of the finished board. It can be taken when it has unfolded.</summary>
    public void PlayCompleteRewardAnimation()
    {
        // Input is locked until the animation has run its length, so that a tap can't take the
        // present before it has unfolded.
        var watched = SceneController.Current.LockInputWhile(this);
        CloseMannequinPanel();
        completeReward.Object.SetActive(true);
        completeRewardAnimator.Enabled = true;
        completeReward.Initliaze(Board);

        // The presentation begins with the next frame.
        Observable.NextFrame().SelectMany(_ => Observable.Timer(TimeSpan.FromSeconds(completeRewardAnimator.GetState().Length)))
            .Subscribe(_ => { }, _ => watched.Dispose()).AddTo(this);
    }

    /// <summary>The mannequin stays until the next tap, wherever that is.</summary>
    public void OnCostumeIconClicked()
    {
        OpenManequinPanel();
        // Without a costume or a colour no panel was opened, and there is nothing to put a
        // backdrop under.
        if (mannequinPanel is not null)
        {
            var backdrop = UIManager.Instance.InstantiateHalftoneTo(mannequinPanel, isTransparent: true);
            backdrop.OnClicked = CloseMannequinPanel;
            backdrop.Open();
        }
    }

    public void OnAttentionsButtonClicked() => WebPage.Ask(OfficialSite.PanelMissionURL);

    /// <summary>The present is taken once, however often the player taps.</summary>
    public void OnClickedAfterCompleteReward()
    {
        // The callback is cleared before it is called, so a second tap finds null even while the
        // first is still being handled.
        var take = onClickedAfterCompleteReward;
        onClickedAfterCompleteReward = null;
        take?.Invoke(Board);
    }

    protected override void OnDestroyed()
    {
        CloseMannequinPanel();
        base.OnDestroyed();
    }

    // ---- The butler's side

    private void GenerateAvatarView() => butlerAvatar.Load(DummyAvatarModelFactory.Create(DummyType.Butler, 1)!);

    /// <summary>
    /// The board's value counts from 0, the text from 1: First is told as 1.
    /// </summary>
    private void UpdateButlerMessage() => butlerMessage.Text = string.Format(
        Localization.Get("PanelMissionView.ButlerMessage.Text"), (int)currentPanelMissionBoard + 1, PanelMissionCompleteReward.NameOf(Costume));

    private void UpdateCostumeIcon()
    {
        costumeItem ??= costumeItemPrefab.InstantiateTo<InventoryCostumeItem>(costumeItemHandler.Object);
        PanelMissionCompleteReward.Show(Costume, costumeItem);
    }

    private void OpenManequinPanel()
    {
        // Matches only a costume with at least one colour, and takes the first.
        if (Costume is not { Colors: [var color, ..] } costume)
        {
            return;
        }

        // A panel that still lives only gets the costume loaded again; after CloseMannequinPanel
        // the field is null and a new one is made.
        if (mannequinPanel.IsAlive())
        {
            mannequinPanel.LoadAvatar(costume, color);
        }
        else
        {
            mannequinPanel = UIManager.Instance.GenerateUI<MannequinPanel>();
            AddChild(mannequinPanel, true);
            mannequinPanel.BaseDepth = UIManager.NextUnusedPanelDepth();
            mannequinPanel.Initialize(costume, color);
            mannequinPanel.Open();
        }

        // Only X and Y are set; the panel keeps its own Z.
        mannequinPanel.Object.LocalPosition = new Vector3(mannequinPositionX, mannequinPositionY, mannequinPanel.Object.LocalPosition.Z);
    }

    private void CloseMannequinPanel()
    {
        mannequinPanel.Alive()?.Close();
        mannequinPanel = null;
    }

    // ---- The missions

    private void UpdateRightContents()
    {
        // The old rows go first, since GenerateListItem only adds.
        Util.DeleteAllChildren(missionGrid.Object);
        UpdateRankLimitArea();
        UpdateBoardTab();
        GenerateListItem();
    }

    /// <summary>Missions that run up to the highest rank have no end worth telling.</summary>
    private void UpdateRankLimitArea()
    {
        // A limit equal to the highest rank hides the label, a lower one shows it.
        rankLimitLabel.SetActive(Campaign.limitRank < MstRank.UserRankLimit);
        if (MstRank.FindByRankLevel(Campaign.limitRank) is { } rank)
        {
            rankLimitLabel.Text = string.Format(Localization.Get("PanelMissionView.RankLimit.Text"), MstRankDecorator.RankText(rank, isNewLine: false));
        }
    }

    private void UpdateBoardTab()
    {
        firstBoardTab.Select(currentPanelMissionBoard == PanelMissionBoard.First);
        secondBoardTab.Select(currentPanelMissionBoard == PanelMissionBoard.Second);
    }

    /// <summary>A cart that comes home, for instance, finishes a mission while the player reads it.</summary>
    private void FollowProgress()
    {
        foreach (var item in missionGrid.Object.GetComponentsInChildren<PanelMissionListItem>())
        {
            item.FollowProgress();
        }
    }

    private void GenerateListItem()
    {
        foreach (var detail in Board.panelMissionDetails)
        {
            var item = listItemPrefab.InstantiateTo<PanelMissionListItem>(missionGrid.Object);
            item.Initialize(detail);
            item.onButtonclicked = OnButtonClicked;
        }

        missionGrid.Reposition();

        // The list begins at its top when it starts, in the frame that shows it.
        Observable.NextFrame().Subscribe(_ => ShowFirstReward()).AddTo(this);
    }

    /// <summary>Scrolls to the first reward that waits, so that the player finds what the number on the HUD announced.</summary>
    private void ShowFirstReward()
    {
        var details = Board.panelMissionDetails;
        // The same test that makes a row Cleared: a record exists, its reward isn't received and
        // its count is full. FindIndex gives -1 if no mission fits.
        var waiting = Array.FindIndex(details, static detail =>
            Game.User.panelMissions?.Find(mission => mission.OprPanelMissionDetailId == detail.id) is { RewardReceived: false } model
            && model.ClearedCount >= detail.maxCount);
        // Index 0 is at the top already and -1 means that nothing waits. Above 0 there are at
        // least two missions, so the divisor isn't zero: index 3 of 7 gives 3 / 6 = 0.5, the last
        // gives 1.
        if (waiting > 0)
        {
            missionGrid.Object.GetComponentInParent<ScrollView>()?.SetDragAmount(0, waiting / (details.Length - 1f));
        }
    }

    private void OnButtonClicked(PanelMissionListItem listItem, OprPanelMissionDetail detail, PanelMissionModel? model)
    {
        // A mission without a record counts as unfinished. A received one would pass this test
        // too, but its row shows neither button at that stage.
        if (model is not null && model.ClearedCount >= detail.maxCount)
        {
            onReceiveRewardButtonClicked?.Invoke(listItem, detail, model);
        }
        else
        {
            onNormalButtonClicked?.Invoke(detail, model);
        }
    }
}

/// <summary>Tells which of the boards is shown.</summary>
public class BoardTab : Component
{
    [Authored]
    private SceneObject selected = null!;

    [Authored]
    private SceneObject notSelected = null!;

    [Authored("Said when it is tapped while another board is shown."), Names(NamesAttribute.Text)]
    private string whyClosed = "";

    public void Select(bool isSelected)
    {
        selected.SetActive(isSelected);
        notSelected.SetActive(!isSelected);
    }

    public void OnTap()
    {
        // The active state of the selected picture, set by Select, tells whether this board is
        // shown. A tap doesn't change the board; it only brings up the message.
        if (!selected.IsActiveSelf)
        {
            PopupMessageNotifier.Instance.NoticeMessageOnUI(Localization.Get(whyClosed), Object.Position, AwakeSeType.SeType.Normal);
        }
    }
}
