namespace Marrowby;

/// <summary>Lets the player choose who takes a request on. Each callback comes just before the window closes.</summary>
public class BusinessAssignWindow : WindowUI
{
    /// <summary>An avatar was put on the request, or taken off it.</summary>
    public Action? onAssigned;

    public Action? onChangedRequest;

    /// <summary>The server has refused the chosen avatar.</summary>
    public Action? onAssignedConflict;

    /// <param name="businessTrain">The player's own, also for another player's request.</param>
    /// <param name="request">What is to be done.</param>
    public void Initialize(IBusinessTrainModel businessTrain, IBusinessRequestModel request)
    {
        var view = this.Root<BusinessAssignView>();
        view.Initialize(businessTrain, request);
        (view.onAssign, view.onChangeRequest, view.onAssignedConflict) = (OnAssigned, OnChangedRequest, OnAssignedConflict);
    }

    public void OnAssigned() => onAssigned?.Invoke();

    public void OnChangedRequest() => onChangedRequest?.Invoke();

    public void OnAssignedConflict() => onAssignedConflict?.Invoke();
}
