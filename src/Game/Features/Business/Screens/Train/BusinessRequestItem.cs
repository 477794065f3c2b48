using System.Numerics;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A place on the train of the town that is shown. At home its waits can be ended for crystals.</summary>
public class BusinessRequestItem : BusinessRequestCell
{
    [Authored]
    private SceneObject remainingTimePos = null!;

    [Authored("Another request is on its way; only the owner's places have it.", Optional = true)]
    private SceneObject? changingObject;

    [Authored("Takes the rider off a train that hasn't left.")]
    private SceneObject clearButton = null!;

    [Authored("Asks the player to choose a rider.")]
    private SceneObject vacancyObj = null!;

    private IBusinessTrainModel businessTrain = null!;
    private RemainingCounter? counter;
    private RemainingTime? remainingTime;
    private int remainTimeDepth;

    /// <summary>One of its waits has ended.</summary>
    public Action? onComplete;

    public Action<IBusinessRequestModel>? onClear;

    /// <summary>The player has read why the server refused.</summary>
    public Action? onConflictFinish;

    public bool IsFriend => changingObject is null;

    private static BusinessManager Manager => IngameController.Business!;

    private bool IsOwnTrain => businessTrain.UserId == Game.User.Id;

    public void Initialize(IBusinessTrainModel businessTrain, IBusinessRequestModel request, int remainTimeDepth)
    {
        (this.businessTrain, this.request, this.remainTimeDepth) = (businessTrain, request, remainTimeDepth);
        UpdateView(true);
    }

    public void UpdateView(bool needUpdateAvatar)
    {
        remainingTime?.Object.SetActive(false);
        var isOut = businessTrain.State == BusinessTrainState.InProgress;
        Button.Enabled = isOut ? HasMembersToShow() : request.IsEnable;
        disableObject.SetActive(isOut && !Button.Enabled);
        changingObject?.SetActive(!request.IsEnable);
        if (!ShowRequest())
        {
            // A free place leads nowhere once the train has left.
            EmptyLabel?.SetActive(!isOut);
            return;
        }

        var isOfTrain = request.RequestOwnerProfile?.Id == businessTrain.UserId;
        var rider = isOfTrain ? request.AssignedAvatar : request.AssignedAssistAvatar;
        if (needUpdateAvatar || rider is null)
        {
            ShowAvatar(iconView, rider);
        }

        vacancyObj.SetActive(rider is null && !isOut);
        clearButton.SetActive(rider is not null && !isOut);
        if (IsOwnTrain)
        {
            appointmentObj.SetActive(request.IsAssignable && rider is not null);
        }
        else
        {
            // Where the shown family helps others, the helper is its own rider.
            ShowHelper(isOfTrain);
        }

        if (isOut || !request.IsEnable)
        {
            SetRemainingTimer(changing: !isOut || (IsOwnTrain && !request.IsCompleted));
        }
    }

    /// <summary>
    /// Goes on with the model that the train has for the place now. A question about its price that is open follows, because the
    /// counter stays the same object.
    /// </summary>
    public void Follow(IBusinessRequestModel renewed)
    {
        request = renewed;
        if (request.IsEmpty)
        {
            return;
        }

        if (counter is { state: RemainingCounter.State.Counting } && request.EndAt is { } end)
        {
            counter.Initialize(businessTrain.DepartAt, end);
        }

        UpdateStateAndMemberArea();
    }

    public void OnClearButton() => onClear?.Invoke(request);

    public void OnComplete()
    {
        UpdateView(false);
        onComplete?.Invoke();
    }

    /// <summary>Ends the work, or the wait for another request.</summary>
    public void OnCrystalUsed(int needCrystal, Action<int, Vector3> applyMethod) =>
        (request.IsEnable ? Manager.ModelAction.FinishRequest(request.Id) : Manager.ModelAction.ForceEnableRequest(request.Id, needCrystal))
        .WithLock().Conflict(OnConflict).Done(_ => OnSuccess(needCrystal, applyMethod));

    protected override void OnDestroyed() => RemainingTimeExecuter.StopTimer(counter);

    private bool HasMembersToShow() => IsOwnTrain
        ? request.AssignedAvatar is not null
        : !request.IsEmpty && !(request.IsAssignable && request.RequestOwnerProfile?.Id != businessTrain.UserId);

    /// <summary>The kind of counter decides the price.</summary>
    private void SetRemainingTimer(bool changing)
    {
        RemainingTimeExecuter.StopTimer(counter);
        var from = request.IsEnable ? businessTrain.DepartAt : request.RedrawAt;
        var to = request.IsEnable ? request.EndAt : request.EnableAt;
        if (!SceneContext.IsHome || from is not { } start || to is not { } end || end <= GameTime.Now)
        {
            return;
        }

        counter = changing ? new RemainingCounter() : new BusinessCounter();
        counter.OnCompleted = OnComplete;
        counter.Initialize(start, end);
        RemainingTimeExecuter.StartTimer(counter);
        remainingTime ??= GenerateRemainingTime();
        remainingTime.Initialize(counter);
        remainingTime.OnCrystalUsed = OnCrystalUsed;
        remainingTime.Object.SetActive(true);
    }

    private RemainingTime GenerateRemainingTime()
    {
        var widget = UIManager.Instance.GenerateUI<RemainingTime>("RemainingTimeOnUI");
        Util.Reparent(remainingTimePos, widget.Object);
        widget.BaseDepth = remainTimeDepth;
        return widget;
    }

    /// <summary>The crystals are gone even if the cell is, too.</summary>
    private void OnSuccess(int needCrystal, Action<int, Vector3> applyMethod)
    {
        applyMethod(needCrystal, default);
        Manager.SlideInSummaryAfterRefreshBusinessModel().WithLock().Done(_ =>
        {
            if (!IsDestroyed)
            {
                UpdateModels();
                OnComplete();
            }
        });
    }

    private void UpdateModels() => request = Manager.ModelAction.FindRequestModel(request.Id) ?? request;

    private void OnConflict(string msg)
    {
        remainingTime.Alive()?.CloseDiamondWindow();
        ConfirmWindow.GenerateOK(msg).OnDisappeared = () => (IsDestroyed ? null : onConflictFinish)?.Invoke();
    }
}
