/*
 * Follows a train on its journey, from the first refresh to its return. Initialize sets up the
 * fixed parts and refreshes the train; if it is still away, UpdateView builds the places and
 * timer, otherwise a message closes the window. Afterwards three things bring changes: a newly
 * loaded train updates the existing places, a finished request restarts the timer or rebuilds the
 * view, and a refusal by the server leads to a fresh look at the train. Each of these reads the
 * shared BusinessTrain model anew, so nothing here keeps a copy of the train.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A train that is away, the player's own or that of a visited town: how far each request has come.</summary>
public class BusinessSituationView : BusinessTrainView
{
    [Authored("Only for the player's own train.")]
    private SceneObject rewardButton = null!;

    [Authored("When the player's train will be back.")]
    private SceneObject BusinessTimers = null!;

    [Authored]
    private SceneObject remainingTimePos = null!;

    [Authored("The owner of another player's train.")]
    private SceneObject friendUserName = null!;

    [Authored]
    private Label friendUserNameLabel = null!;

    /// <summary>
    /// Replaced whenever the end may have moved. The old one is stopped first, and the last one
    /// when the view is destroyed.
    /// </summary>
    private RemainingCounter? counter;
    private RemainingTimeBar? remainingTimeBar;
    private bool isOwn;

    /// <summary>Hears when the train will be back.</summary>
    public Action<GameTime>? onShorten;

    public void Initialize(UserModel user)
    {
        isOwn = user.Id == Game.User.Id;
        Prepare();
        GenerateInitializeView(user);
        // Removed by UpdateView, which empties this position.
        LoadingIcon.InstantiateTo(loadingIconPos);
        Manager.RefreshTrain().WithLock().AddTo(this).Done(_ =>
        {
            if (BusinessTrain.IsInProgress)
            {
                TellEnd();
                UpdateView();
                SetGoldRushContents();
                // Subscribed after UpdateView, because FollowTrain updates places that must
                // already exist.
                Manager.OnTrainLoaded.Subscribe(_ => FollowTrain()).AddTo(this);
            }
            else
            {
                ShowFinished();
            }
        });
    }

    public void OnRequestItemClicked(IBusinessRequestModel request) => UIManager.Instance.PresentUI<BusinessRequestMembersWindow>().Initialize(request);

    /// <summary>A request is done, in its time or for crystals.</summary>
    public void OnComplete()
    {
        TellEnd();
        if (BusinessTrain.IsInProgress)
        {
            // The finished place has already redrawn itself before calling this, so only the
            // train's timer needs renewing. When the whole train is done, all places are built
            // again.
            SetRemianingTimer();
        }
        else
        {
            UpdateView();
        }
    }

    /// <summary>
    /// The refusal suggests that the shown state is out of date, so the train is loaded again
    /// before anything is drawn.
    /// </summary>
    public void OnConflictFinish() => Manager.RefreshTrain().AddTo(this).Done(_ =>
    {
        TellEnd();
        if (BusinessTrain.IsInProgress)
        {
            UpdateView();
        }
        else if (isOwn)
        {
            this.CloseWindow();
        }
        else
        {
            ShowFinished();
        }
    });

    protected override void OnDestroyed() => RemainingTimeExecuter.StopTimer(counter);

    private void GenerateInitializeView(UserModel user)
    {
        BusinessTimers.SetActive(isOwn);
        startingButton.Object.SetActive(isOwn);
        rewardButton.SetActive(isOwn);
        friendUserName.SetActive(!isOwn);
        friendUserNameLabel.Text = UserDecorator.FamilyName(user);
    }

    private void UpdateView()
    {
        SetLabels();
        Util.DeleteAllChildren(loadingIconPos);
        SetRemianingTimer();
        var owner = BusinessTrain.UserId;
        // Places whose request belongs to the train's owner use itemPrefab; those of others, and
        // those without an owner profile, use friendItemPrefab.
        grid.Fill(BusinessTrain.Requests, request => request.RequestOwnerProfile?.Id == owner ? itemPrefab : friendItemPrefab, (BusinessRequestItem item, IBusinessRequestModel request, int _) =>
        {
            item.Initialize(BusinessTrain, request, BaseDepth + 1);
            (item.onTapped, item.onComplete, item.onConflictFinish) = (OnRequestItemClicked, OnComplete, OnConflictFinish);
            // Comes after the item's Initialize, which compares the request with the last record
            // to decide whether its word blinks. Recording first would hide what has changed since
            // the player last looked.
            if (isOwn)
            {
                BusinessStorage.Record(request);
            }
        });
    }

    /// <summary>Helpers have come while the player looks on. The places stay; their figures and prices change.</summary>
    private void FollowTrain()
    {
        if (!BusinessTrain.IsInProgress)
        {
            return;
        }

        SetRemianingTimer();
        foreach (var (place, item) in grid.Object.GetComponentsInChildren<BusinessRequestItem>().Index())
        {
            // Pairs items and requests by position: the third item gets Requests[2]. The grid must
            // therefore keep the order in which UpdateView filled it, and the train at least as
            // many requests as there are items.
            item.Follow(BusinessTrain.Requests[place]);
        }
    }

    private void SetRemianingTimer()
    {
        // A visited town's train gets no timer, nor does one without a completion time.
        if (!isOwn || BusinessTrain.CompleteAt is not { } end)
        {
            return;
        }

        RemainingTimeExecuter.StopTimer(counter);
        counter = new RemainingCounter();
        counter.Initialize(BusinessTrain.DepartAt, end);
        RemainingTimeExecuter.StartTimer(counter);
        (remainingTimeBar ??= GenerateRemainingTime(remainingTimePos)).Initialize(counter);
    }

    private RemainingTimeBar GenerateRemainingTime(SceneObject position)
    {
        var bar = UIManager.Instance.GenerateUI<RemainingTimeBar>("BusinessRemainingTime");
        Util.Reparent(position, bar.Object);
        bar.BaseDepth = BaseDepth + 1;
        return bar;
    }

    private void TellEnd()
    {
        // Without a completion time the listener isn't called and keeps what it last heard.
        if (BusinessTrain.CompleteAt is { } end)
        {
            onShorten?.Invoke(end);
        }
    }

    private void ShowFinished()
    {
        TellEnd();
        var key = isOwn ? "BusinessSituationView.MyBusiness.Finished.Message" : "BusinessSituationView.Neighbor.Finished.Message";
        // The view stays open behind the message; its window closes once the message has gone.
        ConfirmWindow.GenerateOK(Localization.Get(key)).OnDisappeared = this.CloseWindow;
    }
}
