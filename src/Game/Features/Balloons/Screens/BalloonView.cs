/*
 * Loads a balloon and shows its cargos as cells, with a detail view for the chosen one. Initialize
 * serves the player's own balloon and InitializeNeighbor someone else's; playerModel stays null
 * for the own one, and much of what is shown or refreshed hangs on that. Both go through Load,
 * which hides the detail view until InitializeView has made the cells and connected the buttons.
 * OnSelectCargo sets selectingCargo, ResetSelecting clears it, and both redraw the detail view.
 */
using Marrowby.Engine;
using HelpType = Marrowby.BalloonCargoModel.HelpType;

namespace Marrowby;

/// <summary>A balloon with its cargos. The owner fills it and lets it fly; other players pack the cargos that ask for help.</summary>
public partial class BalloonView : BaseUI
{
    /// <summary>
    /// Kept in the order of the model's cargos, because Follow pairs the two lists by position.
    /// </summary>
    private readonly List<CargoItem> cargoItems = [];

    [Authored]
    private Prefab cargoItemPrefab = null!;

    [Authored]
    private SceneObject loadingIconPos = null!;

    [Authored("Holds the cargos.")]
    private Container grid = null!;

    [Authored]
    private BannerLoader bannerLoader = null!;

    [Authored("From when to when the event runs.")]
    private Label periodLabel = null!;

    [Authored("What the flight will bring.")]
    private BalloonRewardDetailUI balloonRewardDetail = null!;

    [Authored("Shown when the last balloon of the day has left.")]
    private SceneObject shipedLabel = null!;

    [Authored]
    private SceneObject showKingTrendButton = null!;

    [Authored]
    private SceneObject showRewardButton = null!;

    [Authored]
    private Badge unreceivedRewardBadge = null!;

    [Authored("The owner of another player's balloon.")]
    private Label neighborNameLabel = null!;

    [Authored("The chosen cargo.")]
    private BalloonViewDetail detailView = null!;

    /// <summary>
    /// A fresh instance until the first answer arrives, so that Follow and Resume needn't check for
    /// null.
    /// </summary>
    private BalloonModel balloonModel = new();
    /// <summary>
    /// The fever state the player last saw. It is set when the view is filled and compared when the
    /// flight button is pressed.
    /// </summary>
    private bool isBalloonFever;
    /// <summary>
    /// Null while nothing is chosen. It must not outlive the cells, so it is cleared whenever they
    /// are made anew.
    /// </summary>
    private CargoItem? selectingCargo;
    private UserProfileModel? playerModel;
    private Action? onflightBalloon;

    /// <summary>Gets each cargo that the player has packed.</summary>
    public Action<BalloonCargoModel>? OnPack { get; set; }

    public List<BalloonCargoModel> CurrentCargos => balloonModel.Cargos;

    public bool IsAllPacked => balloonModel.UnpackedCount == 0;

    /// <summary>
    /// Packed cargos count too as long as they carry the type, so a call that was answered still
    /// takes up a place. With a limit of 2 and two such cargos, 2 &gt;= 2 holds and a further call
    /// is refused.
    /// </summary>
    public bool IsFriendHelpLimit => CurrentCargos.Count(static cargo => cargo.helpType == HelpType.FriendHelp) >= EvtBalloon.Current.maxFriendHelpCount;

    public bool IsGlobalHelpLimit => CurrentCargos.Count(static cargo => cargo.helpType == HelpType.GlobalHelp) >= EvtBalloon.Current.maxNeighborHelpCount;

    private bool IsOwnBalloon => playerModel is null;

    public void Initialize(Action? onFlightBalloon)
    {
        onflightBalloon = onFlightBalloon;
        // The count known from last time fills the badge until the reward screen reports a newer
        // one; it is 0 without a balloon manager.
        unreceivedRewardBadge.Count = IngameController.Balloon?.LastUnreceivedRewardCount ?? 0;
        // The dialog is asked for after Load's own Done has stored the balloon, because
        // OpenRefreshDialog reads it from the field.
        Load(BalloonModel.LoadOrCreate(Game.User)).Done(_ => OpenRefreshDialog());
    }

    public void InitializeNeighbor(UserProfileModel userProfile)
    {
        // Has to be set before Load, which reads IsOwnBalloon at once to decide what is shown.
        playerModel = userProfile;
        neighborNameLabel.Text = string.Format(Localization.Get("BalloonView.NeighborName"), UserDecorator.FamilyName(userProfile));
        Load(BalloonModel.Load(userProfile));
    }

    /// <summary>Comes back from the rewards, among which there are decorations that raise the bonus.</summary>
    public override void Resume(bool animation)
    {
        base.Resume(animation);
        balloonRewardDetail.InitializeView(balloonModel.reward);
    }

    public void OnShowKingTrendButton() => KingTrendView.Push(this, EvtBalloon.Current.kingTrends);

    public void OnShowRewardButton() => ShowReward();

    /// <summary>Without a page of its own the event is explained once more.</summary>
    public void OnBannerTap()
    {
        if (EvtBalloon.Current.webUrl is { Length: > 0 } url)
        {
            WebPage.Ask(url);
        }
        else
        {
            TutorialManager.Instance.FindSupplementalTutorial(SupplementalTutorialModel.Categories.BalloonTap)?.ShowOnly();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        var evt = EvtBalloon.Current;
        periodLabel.Text = string.Format(Localization.Get("BalloonView.Period"), EvtDecorator.Time(evt.startAt), EvtDecorator.Time(evt.endAt));
        bannerLoader.LoadImage(evt.BannerPath, enableLoadingIcon: true);
    }

    private Promise<BalloonModel> Load(Promise<BalloonModel> request)
    {
        neighborNameLabel.Object.Parent!.SetActive(!IsOwnBalloon);
        showKingTrendButton.SetActive(IsOwnBalloon);
        showRewardButton.SetActive(IsOwnBalloon);
        // The detail view has no balloon to read before InitializeView hands it one, so it stays
        // out of sight until then.
        detailView.Object.SetActive(false);
        var loadingIcon = LoadingIcon.InstantiateTo(loadingIconPos);
        return request.AddTo(this).Fail(_ => loadingIcon.Destroy()).Conflict(ShowMessageAndClose).Done(balloon =>
        {
            loadingIcon.Destroy();
            balloonModel = balloon;
            InitializeView();
        });
    }

    private void InitializeView()
    {
        GenerateCargoItems();
        detailView.Object.SetActive(true);
        // Must come before ResetSelecting, which makes the detail view draw itself from this
        // model.
        detailView.Initialize(balloonModel, playerModel);
        detailView.onPackButtonTap = PackCargo;
        detailView.onHelpButtonTap = RequestHelp;
        detailView.onChangeButtonTap = ChangeCargo;
        detailView.onShippingButtonTap = OnShippingButtonTap;
        ResetSelecting();

        // True only for the owner: the grid and the reward then give way to the label. A visitor
        // keeps the grid even if the owner has no flight left.
        var isOver = IsOwnBalloon && balloonModel.IsShippingEnd;
        isBalloonFever = EvtBalloon.Current.IsFever;
        shipedLabel.SetActive(isOver);
        grid.Object.SetActive(!isOver);
        balloonRewardDetail.Object.SetActive(IsOwnBalloon && !isOver);
        balloonRewardDetail.InitializeView(balloonModel.reward);
        if (IsOwnBalloon)
        {
            IngameController.Balloon?.RefreshBalloonModel();
        }
    }

    /// <summary>
    /// Runs again when the balloon is given back for a new one. The old cells leave the list and
    /// the choice together with their objects, so that nothing later reaches for a destroyed cell.
    /// </summary>
    private void GenerateCargoItems()
    {
        cargoItems.Clear();
        selectingCargo = null;
        Util.DeleteAllChildren(grid.Object);
        foreach (var cargo in CurrentCargos)
        {
            var item = cargoItemPrefab.InstantiateTo<CargoItem>(grid.Object);
            item.onRemainingTimeConflict = ShowMessageAndClose;
            item.onTap = OnSelectCargo;
            item.Initialize(cargo, playerModel);
            cargoItems.Add(item);
        }

        grid.Reposition();
    }

    /// <summary>
    /// Takes the cursor off the previous cell only; the tapped one lights its own after this
    /// returns. A cell can be tapped only while its cargo is unpacked, so isAllPacked is false
    /// here.
    /// </summary>
    private void OnSelectCargo(CargoItem cell)
    {
        selectingCargo?.SetActiveSelectCursor(false);
        selectingCargo = cell;
        detailView.UpdateView(cell.Model, isAllPacked: false);
    }

    /// <summary>
    /// Without a cargo the detail view shows its hint or, when all is packed, the owner's way to
    /// the flight.
    /// </summary>
    private void ResetSelecting()
    {
        selectingCargo?.SetActiveSelectCursor(false);
        selectingCargo = null;
        detailView.UpdateView(null, IsAllPacked);
    }

    /// <summary>A balloon that has stood overnight can be given back for a new one. That is offered once.</summary>
    private void OpenRefreshDialog()
    {
        // Held in a local, because the handlers below run later, when Initialize may already have
        // put another balloon into the field. The id recorded must be that of the balloon the
        // player was asked about.
        var balloon = balloonModel;
        if (!balloon.IsResetedShipRemainCount || !BalloonStorage.ShouldShowRefreshing(balloon))
        {
            return;
        }

        var dialog = ConfirmWindow.Generate(
            Localization.Get("BalloonRefreshConfirmWindow.Message"),
            Localization.Get("BalloonRefreshConfirmWindow.OK"),
            Localization.Get("BalloonRefreshConfirmWindow.Cancel"),
            "BalloonRefreshConfirmWindow");
        dialog.onOK = _ => balloon.Refresh().WithLock().AddTo(this).Conflict(ShowMessageAndClose).Done(_ => Initialize(onflightBalloon));
        // Hangs on the dialog's disappearance and not on the OK button, so a refusal also counts
        // as having been asked.
        dialog.OnDisappeared += () => BalloonStorage.Record(balloon.id!.Value);
    }

    /// <summary>Tells a refusal and closes the window. When the event has ended meanwhile, the player is led to the rewards instead.</summary>
    private void ShowMessageAndClose(string message) => ConfirmWindow.GenerateOK(message).OnDisappeared += () =>
    {
        // This runs only once the message is gone. By then the screen may have been destroyed or
        // have no navigation, and there is nothing left to close.
        if (AlreadyDestroyed() || navigation is not { } stack)
        {
            return;
        }

        // The rewards come up only for the owner, and only when IsActive is false while IsDisplay
        // is true, that is, when the event has ended but is still shown. In every other case the
        // window just closes.
        if (!IsOwnBalloon || EvtBalloon.Current is { IsActive: true } or { IsDisplay: false })
        {
            stack.BaseUI!.Close();
            return;
        }

        // The rewards are pushed before this screen is removed, so that the stack isn't left empty
        // in between.
        ShowReward();
        stack.RemoveUI(this);
    };

    private void ShowReward() => this.PushBeside<BalloonRewardView>().Initialize(OnUpdateUnreceivedReward);

    private void OnUpdateUnreceivedReward(int count) => unreceivedRewardBadge.Count = count;
}
