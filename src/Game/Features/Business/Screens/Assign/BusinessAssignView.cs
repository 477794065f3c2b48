/*
 * Assigns the selected candidate to a request, takes the rider off, redraws the request, or opens
 * the list of retired avatars. Initialize fills the list through BusinessCandidatesView, whose
 * UpdateView is extended here to pick the buttons for the selection and the request's owner.
 * Actions go to ModelAction; once the server agrees, AvatarAction is told, and Leave calls back
 * and closes the window. A refused assignment closes it too, while a refused removal or redraw
 * leaves it open.
 */
using Marrowby.Engine;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Puts an avatar of the family on a request, or takes the avatar off it. Here the player also exchanges a request, or calls a retired avatar for it.</summary>
public class BusinessAssignView : BusinessCandidatesView
{
    private const string texts = "BusinessAppointmentView.";

    [Authored("Leads to those who have retired.")]
    private SceneObject obButton = null!;

    [Authored("Leads to those who have retired, on another player's request.")]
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
        // Sets Request, which GetWorkerAvatarModels reads through Rider, so it must run before the
        // list is gathered.
        Initialize(request);
        SetUpScrollView(GetWorkerAvatarModels(), businessTrain.ManneriAvatarIds, isRiderFirst: true);
    }

    /// <summary>
    /// Sets the retired riders on the train's requests against the limit: with MaxObCount 2 and one
    /// of them riding, 1 is left.
    /// </summary>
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

        AvatarConfirmWindow.GenerateYesNoAsButler(Text("ConfirmationCancel.Completed.Message")).onOK = _ => CancelAvatar();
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
            // A limit of 0 has its own message, apart from that for a limit which is used up.
            BusinessScreens.LetButlerTell(Text(businessTrain.MaxObCount < 1 ? "NoneOB.Message" : "EmptyOB.Message"));
        }
    }

    protected override void UpdateView()
    {
        base.UpdateView();
        // The rider is sorted first and the first entry starts out selected, so a request with a
        // listed rider opens on the cancel button. Without candidates the assign button shows, but
        // the base has disabled it.
        var isAppointed = assignableAvatars.SelectedEntry is { IsAssigned: true };
        cancelButton.Object.SetActive(isAppointed);
        assignButton.Object.SetActive(!isAppointed);
        obButton.SetActive(!Request.IsOthers);
        changeBusinessButton.SetActive(!Request.IsOthers);
        obFriendButton.SetActive(Request.IsOthers);
    }

    private static string Text(string key) => Localization.Get(texts + key);

    /// <summary>The free workers, and the avatar who is on the request, who can be taken off even when no other is free.</summary>
    private AvatarCollection GetWorkerAvatarModels()
    {
        var riding = businessTrain.Requests.Select(BusinessAvatarAction.RiderOf).Select(static rider => rider?.id).ToHashSet();
        var workers = Game.User.Avatars.FindAll(avatar => avatar.Workable && !avatar.IsBusy && !riding.Contains(avatar.id) && !Game.User.GiftedAction.IsGiftedAvatar(avatar));
        // The filter above drops whoever rides for one of the train's requests, this one's rider
        // included, so that avatar is put back here.
        workers.Add(Rider);
        return workers;
    }

    private void WarnOfOB(string key, Action action) => BusinessScreens.WarnOfOB(Rider, Request.IsCompleted, key, action);

    /// <summary>Puts the selected avatar on the request. The former rider stays on the train until the server has agreed.</summary>
    private void AssignAvatar()
    {
        if (assignableAvatars.SelectedEntry is not { Avatar: { id: { } id } avatar } entry)
        {
            return;
        }

        // A bored avatar only answers in a comment window: nothing is sent, and this view stays
        // open.
        if (entry.IsManneri)
        {
            UIManager.Instance.PresentUI<AvatarCommentWindow>()
                .Initialize(avatar, Text("Mannerism.AvatarComment"), Text("Mannerism.WindowComment"), AnimationRequest.Avatar.Tired(""));
            return;
        }

        // Rider is looked up at each access, so the former one is kept from before the call, for
        // ExecuteAssign.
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

    /// <summary>
    /// Callers name Rider as the first argument, so it is read before the second one sends the call
    /// to the server.
    /// </summary>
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
        // An assignment made in that window settles this request too, so this view leaves with the
        // same callback.
        window.OnAssign.Subscribe(_ => Leave(onAssign)).AddTo(this);
        window.OnAssignedConflict.Subscribe(_ => Leave(onAssignedConflict)).AddTo(this);
    }

    private void Leave(Action? callback)
    {
        callback?.Invoke();
        this.CloseWindow();
    }
}
