using Marrowby.Engine;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Another player's train, on which the player chooses a request to help with.</summary>
public class BusinessAssistanceRequestView : BusinessCarriageView
{
    [Authored]
    private Label friendUserNameLabel = null!;

    private UserProfileModel user = null!;

    /// <summary>The player has sent a helper; the window closes after this.</summary>
    public Action? onCompleted;

    public void Initialize(UserProfileModel user, List<IBusinessRequestModel> requests)
    {
        this.user = user;
        friendUserNameLabel.Text = UserDecorator.FamilyName(user);
        GenerateItems(requests);
    }

    public void OnRequestItemClicked(IBusinessRequestModel request)
    {
        var window = UIManager.Instance.PresentUI<BusinessAssignWindow>();
        window.Initialize(Manager.Model.TrainModel, request);
        (window.onAssigned, window.onAssignedConflict) = (OnComplete, RefreshView);
    }

    public void RefreshView() => Manager.ModelAction.GetUserTrainRequest(user.Id).WithLock().AddTo(this).Conflict(BusinessScreens.LetButlerTell).Done(GenerateItems);

    public void OnComplete()
    {
        onCompleted?.Invoke();
        this.CloseWindow();
    }

    private void GenerateItems(List<IBusinessRequestModel> requests) => grid.Fill(
        Enumerable.Range(0, BusinessTrainModel.maxRequestCount).Select(index => requests.ElementAtOrDefault(index) ?? new BusinessEmptyRequest(index)),
        request => request.IsEmpty ? friendItemPrefab : itemPrefab,
        (BusinessAssistanceRequestItem item, IBusinessRequestModel request, int _) =>
        {
            item.Initialize(request);
            item.onTapped = OnRequestItemClicked;
        });
}

/// <summary>A place on that train. It can be chosen while there is enough left to do, unless a helper of the player is on it.</summary>
public class BusinessAssistanceRequestItem : BusinessRequestCell
{
    public void Initialize(IBusinessRequestModel request)
    {
        this.request = request;
        SetRequestEnabled();
        if (ShowRequest())
        {
            ShowAvatar(iconView, request.AssignedAvatar);
            ShowHelper();
        }
    }

    private void SetRequestEnabled()
    {
        Button.Enabled = request is { IsAssistable: true, AssignedAvatar: not null, AssignedAssistAvatar: null };
        disableObject.SetActive(!Button.Enabled);
    }
}
