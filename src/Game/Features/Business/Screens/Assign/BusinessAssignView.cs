using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Puts one of the family on a request or takes him off it; from here a request is exchanged, or given to somebody who has retired.</summary>
public class BusinessAssignView : BusinessCandidatesView
{
    private const string texts = "BusinessAppointmentView.";

    [Authored("Leads to those who have retired.")]
    private SceneObject obButton = null!;

    [Authored("The same on somebody else's request.")]
    private SceneObject obFriendButton = null!;

    [Authored]
    private SceneObject changeBusinessButton = null!;

    private IBusinessTrainModel businessTrain = null!;

    public Action? onAssign, onChangeRequest, onAssignedConflict;

    private static BusinessManager Manager => IngameController.Business!;

    /// <summary>Whom the player has on the request now.</summary>
    private AvatarModel? Rider => BusinessAvatarAction.RiderOf(Request);

    public void Initialize(IBusinessTrainModel businessTrain, IBusinessRequestModel request)
    {
        this.businessTrain = businessTrain;
        Initialize(request);
        SetUpScrollView(GetWorkerAvatarModels(), businessTrain.ManneriAvatarIds);
    }

    public int GetRemainOBAvatarCount() => businessTrain.MaxObCount - businessTrain.Requests.Count(static request => BusinessAvatarAction.RiderOf(request) is { retired: true });

    public bool AlreadyAssignedOB() => Rider is { retired: true };

    public void OnAssignButton() => WarnOfOB("ConfirmationOBToNormalAvatar.Message", AssignAvatar);

    public void OnCancelButton()
    {
        if (!Request.IsCompleted)
        {
            WarnOfOB("ConfirmationCancelOB.Message", CancelAvatar);
            return;
        }

        var question = Text("ConfirmationCancel.Completed.Message") + (AlreadyAssignedOB() ? "\n" + Text("Attention.Message") : "");
        AvatarConfirmWindow.GenerateYesNoAsButler(question).onOK = _ => CancelAvatar();
    }

    public void OnChangeBusinessButton() => WarnOfOB("ConfirmationChangeBusinessOB.Message", ChangeBusiness);

    public void OnOBButton()
    {
        if (GetRemainOBAvatarCount() > 0)
        {
            GenerateOBAvatarsWindow();
        }
        else
        {
            BusinessScreens.LetButlerTell(Text(businessTrain.MaxObCount < 1 ? "NoneOB.Message" : "EmptyOB.Message"));
        }
    }

    protected override void UpdateView()
    {
        base.UpdateView();
        var isAppointed = assignableAvatars.SelectedEntry is { IsAssigned: true };
        cancelButton.Object.SetActive(isAppointed);
        assignButton.Object.SetActive(!isAppointed);
        obButton.SetActive(!Request.IsOthers);
        changeBusinessButton.SetActive(!Request.IsOthers);
        obFriendButton.SetActive(Request.IsOthers);
    }

    private static string Text(string key) => Localization.Get(texts + key);

    /// <summary>Those who are free, and whoever is on the request: he can be taken off even when nobody else is free.</summary>
    private AvatarCollection GetWorkerAvatarModels()
    {
        var riding = businessTrain.Requests.Select(BusinessAvatarAction.RiderOf).Select(static rider => rider?.id).ToHashSet();
        var workers = Game.User.Avatars.FindAll(avatar => avatar.Workable && !avatar.IsBusy && !riding.Contains(avatar.id) && !Game.User.GiftedAction.IsGiftedAvatar(avatar));
        workers.Add(Rider);
        return workers;
    }

    /// <summary>The crystals for somebody who has retired don't come back.</summary>
    private void WarnOfOB(string key, Action action)
    {
        if (AlreadyAssignedOB())
        {
            AttentionConfirmWindow.GenerateYesNo(Text(key), Text("Attention.Message"), "AttentionSmallConfirmWindow").onOK = _ => action();
        }
        else
        {
            action();
        }
    }

    /// <summary>Whoever was on the request stays on the train until the server has taken the other.</summary>
    private void AssignAvatar()
    {
        if (assignableAvatars.SelectedEntry is not { Avatar: { id: { } id } avatar } entry)
        {
            return;
        }

        if (entry.IsManneri)
        {
            UIManager.Instance.PresentUI<AvatarCommentWindow>()
                .Initialize(avatar, Text("Mannerism.AvatarComment"), Text("Mannerism.WindowComment"), AnimationRequest.Avatar.Tired(""));
            return;
        }

        var before = Rider;
        Manager.ModelAction.AssignRequest(Request.Id, id).WithLock().AddTo(this)
            .Conflict(message => AvatarConfirmWindow.GenerateOKAsButler(message).OnDisappeared = () => Leave(onAssignedConflict))
            .Done(_ =>
            {
                Manager.AvatarAction.ExecuteAssign(avatar, before);
                Leave(onAssign);
            });
    }

    private void CancelAvatar() => TakeOff(Rider, Manager.ModelAction.UnassignRequest(Request.Id), onAssign);

    private void ChangeBusiness() =>
        ConfirmWindow.GenerateYesNo(Text("ChangeBusiness.Message")).onOK = _ => TakeOff(Rider, Manager.ModelAction.RedrawRequest(Request.Id), onChangeRequest);

    private void TakeOff(AvatarModel? rider, Promise<Unit> answer, Action? done) => answer.WithLock().AddTo(this).Conflict(BusinessScreens.LetButlerTell).Done(_ =>
    {
        Manager.AvatarAction.ExecuteUnassign(rider);
        Leave(done);
    });

    private void GenerateOBAvatarsWindow()
    {
        var window = UIManager.Instance.PresentUI<BusinessOBAvatarsWindow>();
        window.Initialize(Request);
        window.LoadAvatars();
        window.OnAssign.Subscribe(_ => Leave(onAssign)).AddTo(this);
        window.OnAssignedConflict.Subscribe(_ => Leave(onAssignedConflict)).AddTo(this);
    }

    private void Leave(Action? callback)
    {
        callback?.Invoke();
        this.CloseWindow();
    }
}
