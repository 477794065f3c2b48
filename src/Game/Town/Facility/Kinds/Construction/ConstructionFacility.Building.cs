using System.Numerics;
using Marrowby.Engine;
using R3;

namespace Marrowby;

// Builders come, work for four years of their lives at most, and go; the counter runs until the house stands or they are worn out.
public partial class ConstructionFacility
{
    private const string constructAnime = "Construct";

    private readonly List<AvatarModel> avatarModels = [];

    /// <summary>Those who haven't done their four years.</summary>
    private readonly List<FacilityModel.Builder> workingBuilders = [];

    private RemainingCounter? counter;

    private int NotificationId => NotificationModel.ConstructionNotificationID + MstData!.Id;

    /// <summary>Counts to the end of the work, or to the end of the builders' time when that comes first.</summary>
    public void StartBuild()
    {
        if (workingBuilders.Count == 0)
        {
            return;
        }

        StopCounter();
        var builtAt = Model.BuildEndAt();
        var startAt = workingBuilders[0].startAt;
        counter = new ConstructionCounter(Model.BuilderSpans, MstData!.Construction!.Data, Game.Config.GameYear) { OnCompleted = Completed };
        counter.OnProgress = builtAt is null ? null : Progress;
        counter.Initialize(startAt, builtAt ?? startAt.AddSeconds(FacilityModel.WorkSpan));
        if (SceneContext.IsHome)
        {
            LocalNotificationManager.SetNotification(
                NotificationModel.Type.FacilityBuilt,
                string.Format(Localization.Get(builtAt is null ? "ConstructionFacility.Assign.Notification" : "ConstructionFacility.Notification"), MstData.Name),
                counter.RemainSeconds,
                NotificationId);
        }

        RemainingTimeExecuter.StartTimer(counter);
        StartWorkingAnimation();
        if (view.IsAlive())
        {
            ShowWork(view);
        }
    }

    public void Progress() => CheckFinishingWorkAvatar();

    /// <summary>Sends those home whose time is over. The others go on.</summary>
    public void CheckFinishingWorkAvatar()
    {
        if (!workingBuilders.Exists(static builder => builder.IsEnd))
        {
            return;
        }

        SendHome(static builder => builder.IsEnd);
        if (!Model.IsBuildEnded)
        {
            Model.CompleteBuilders();
        }

        StartBuild();
    }

    /// <summary>
    /// The counter has run out. What is being carried about waits until it stands again. The site may go before the server answers; the
    /// model hears of the answer in any case.
    /// </summary>
    public void Completed()
    {
        Model.CompleteBuilders().Done(_ =>
        {
            if (this.IsAlive())
            {
                ShowCompleteMessage();
            }
        });
        if (!IsMoving())
        {
            EndBuild();
        }
    }

    /// <summary>The builders are worn out, and the house isn't finished.</summary>
    public void FinishWork()
    {
        if (workingBuilders.Count > 0)
        {
            var end = workingBuilders[0].endAt;
            SendHome(builder => builder.endAt == end);
        }

        StopCounter();
        StartBuild();
        if (counter is null)
        {
            CloseView();
        }
    }

    /// <summary>Shows the finished house in its wrapping and sends all builders home.</summary>
    public void CompleteBuild()
    {
        isMovable = false;
        ShowWrapped();
        StopCounter();
        CloseView();
        avatarSelectWindow.Alive()?.CloseWhenShown();
        var delay = 0f;
        foreach (var control in AvatarControls.ToArray())
        {
            UnlinkAvatar(control, immediate: false, delay);
            delay += defaultAvatarDelaySeconds;
        }

        if (SceneContext.IsHome)
        {
            LocalNotificationManager.CancelNotification(NotificationId);
        }

        avatarModels.Clear();
        workingBuilders.Clear();
    }

    /// <summary>Finishes the work for crystals. It stands at once, and the crystals go when the server agrees.</summary>
    public void ChopTime(int needCrystal, Action<int, Vector3> applyMethod)
    {
        Model.ReduceBuilders().Done(_ =>
        {
            applyMethod(needCrystal, Vector3.Zero);
            ShowCompleteMessage();
        }).AddTo(this);
        CompleteBuild();
        EndWorkingAnimation();
    }

    /// <summary>Tells the player, once for each house, but not of other people's.</summary>
    public void ShowCompleteMessage()
    {
        if (SceneContext.IsHome && Model.IsBuildEnded && !Model.ShowedBuildComplete)
        {
            SimpleMessageNotifier.Instance.Add(GetCompletionMessage(), SimpleMessage.Pattern.Default);
            Model.ShowedBuildComplete = true;
        }
    }

    public string GetCompletionMessage() => string.Format(
        Localization.Get(MstData!.IsExploration ? "SimpleMessage.FacilityBuilded.Exploration" : "SimpleMessage.FacilityBuilded"), MstData.Name);

    /// <summary>Brings back who builds here. A butler takes the place of those who have left the family.</summary>
    public override void RestoreWorking()
    {
        avatarModels.Clear();
        workingBuilders.Clear();
        workingBuilders.AddRange(Model.builders.FindAll(static builder => !builder.IsEnd));
        if (Model.IsConstructionComplete(IngameController.Instance!.User))
        {
            CompleteBuild();
            if (IngameController.Instance.Loaded)
            {
                // It was finished while a layout or a scene had the town.
                ShowCompleteMessage();
            }

            return;
        }

        assignEntranceTile.Clear();
        assignEntrancePath.Clear();
        foreach (var builder in workingBuilders)
        {
            builder.Avatar = AvatarManager.Instance.Workers.FindByID(builder.avatarId) ?? GetHandoffButler();
            avatarModels.Add(builder.Avatar);
            LinkAvatar(builder.Avatar, restore: true, constructAnime);
        }

        StartBuild();
    }

    public override void RestoreResting()
    {
        workingBuilders.Clear();
        StopCounter();
        if (Model.IsConstructionComplete(IngameController.Instance!.User))
        {
            ShowSite();
        }
    }

    public override void MoveEnd()
    {
        base.MoveEnd();
        if (counter?.IsCompleted() == true)
        {
            EndBuild();
        }
    }

    /// <summary>The house that takes the place of an opened site is higher than the present, so it can't be seen before the paper flies.</summary>
    public void Hide(FacilityBase house)
    {
        if (!isOpened || !completeObj.IsActive)
        {
            return;
        }

        var parts = house.Object.GetComponentsInChildren<SpriteRenderer>().Where(static part => part.Enabled).ToList();
        parts.ForEach(static part => part.Enabled = false);
        Observable.Timer(untilPaperFlies).Subscribe(_ => parts.ForEach(static part => part.Enabled = true)).AddTo(house);
    }

    /// <summary>What was opened bursts out of its wrapping; the house stands behind it already.</summary>
    public override void Remove()
    {
        StopCounter();
        CloseView();
        if (isOpened && completeObj.IsActive)
        {
            Object.GetComponent<TapVibrateEffect>()?.DestroyNow();
            SetDepth(unwrapDepth);
            completeObj.GetComponent<AnimationControl>()!.onDestroyDeadTree = OnUnwrapEnd;
            completeAnimator.Play("Open");
            return;
        }

        base.Remove();
    }

    public void OnUnwrapEnd() => Object.Destroy();

    protected override void OnDestroyed()
    {
        StopCounter();
        base.OnDestroyed();
    }

    private void EndBuild()
    {
        if (Model.BuildEndAt() is null)
        {
            FinishWork();
        }
        else
        {
            CompleteBuild();
        }
    }

    /// <summary>One after the other.</summary>
    private void SendHome(Predicate<FacilityModel.Builder> isDone)
    {
        var delay = 0f;
        foreach (var builder in workingBuilders.FindAll(isDone))
        {
            if (AvatarControls.Find(control => control.Id == builder.avatarId || control.ModelData == builder.Avatar) is { } control)
            {
                UnlinkAvatar(control, immediate: false, delay);
                avatarModels.Remove(control.ModelData);
            }
            else
            {
                Debug.LogWarning("Not Found AvatarControl! Please Check FacilityBuilders And AvatarControls.");
            }

            delay += defaultAvatarDelaySeconds;
        }

        workingBuilders.RemoveAll(isDone);
    }

    private void StopCounter()
    {
        RemainingTimeExecuter.StopTimer(counter);
        counter = null;
    }
}
