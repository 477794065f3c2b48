/*
 * Passes the screens' requests on to the business action of the signed-in user and ties each
 * promise to the current IngameController.Business. A call looks up the action, lets it create the
 * promise, and returns that promise through Held. Requests that need a model take it from the
 * train's loaded list by way of FindRequestModel, which answers at once and asks no server.
 */
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Asks the server about the train of the town that is shown, for all screens. Answers that outlive the town are dropped.</summary>
public class BusinessModelAction
{
    /// <summary>
    /// Read anew at each call, so a caller may keep this object while the controller or its user
    /// changes. There must be an IngameController instance by then.
    /// </summary>
    public IBusinessAction ModelAction => IngameController.Instance!.User.BusinessAction;

    private IBusinessTrainAction Train => ModelAction.TrainAction;

    /// <summary>
    /// Refusals are handled here already. The other calls hand them on, and the caller chains its
    /// own handling, as MvpTrophy does for ReceiveMvpReward.
    /// </summary>
    public Promise<Unit> LoadBusiness() => Held(ModelAction.Show().ToldIfRefused());

    public Promise<Unit> ReceiveEventReward(int evtRewardId) => Held(ModelAction.ReceiveReward(evtRewardId));

    public Promise<IBusinessPollingModel> Polling() => Held(ModelAction.Polling());

    public Promise<IBusinessAssistanceUserPagerModel> GetAssistanceUsers(int page, bool isAssisted) => Held(ModelAction.GetAssistanceUsers(page, isAssisted));

    public Promise<int> GetCanThankUsersCount() => Held(ModelAction.GetCanThankUsersCount());

    public Promise<IBusinessAssistanceUserPagerModel> ThankAssistanceUsers(List<int> userIds) => Held(ModelAction.ThankAssistanceUsers(userIds));

    public Promise<List<IBusinessThankRewardModel>> ReceiveThankRewards() => Held(ModelAction.ReceiveThankRewards());

    public Promise<IBusinessRankingPagerModel> GetPointRanking(int? page, int? userId) => Held(ModelAction.GetPointRanking(page, userId));

    public Promise<IBusinessRankingPagerModel> GetAssistRanking(int? page, int? userId) => Held(ModelAction.GetAssistRanking(page, userId));

    public Promise<IBusinessMvpRewardModel> ReceiveMvpReward(int memberId) => Held(ModelAction.ReceiveMvpReward(memberId));

    public Promise<Unit> DepartTrain(bool friendOnly) => Held(ModelAction.DepartTrain(friendOnly));

    public Promise<Unit> ShowTrain() => Held(ModelAction.ShowTrain());

    public Promise<Unit> DailyInitializeTrain() => Held(ModelAction.DailyInitializeTrain());

    public Promise<bool> CompleteTrain() => Held(ModelAction.CompleteTrain());

    public Promise<Unit> ShowFever(bool dontStart) => Held(ModelAction.ShowFever(dontStart));

    public Promise<Unit> ActivateTrainWithMoney() => Held(Train.ActivateWithMoney());

    public Promise<Unit> ActivateTrainWithCrystal() => Held(Train.ActivateWithCrystal());

    public Promise<List<IBusinessRequestModel>> Assistables(bool refresh) => Held(Train.Assistables(refresh));

    public Promise<List<IBusinessRequestModel>> GetUserTrainRequest(int userId) => Held(Train.IndexRequest(userId));

    /// <summary>Null for one that isn't on the train.</summary>
    public IBusinessRequestModel? FindRequestModel(int requestId) => Train.RequestModels.Find(request => request.Id == requestId);

    public Promise<Unit> AssignRequest(int requestId, int avatarId) => Held(Train.AssignRequest(requestId, avatarId));

    public Promise<Unit> AssginOB(int requestId, int avatarId) => Held(Train.OBAssignRequest(requestId, avatarId));

    public Promise<Unit> UnassignRequest(int requestId) => Held(Train.UnassignRequest(requestId));

    /// <summary>
    /// A request on the train answers through its own model. Any other id, such as one from a list
    /// of other players' requests, isn't found there and is asked for by number alone, so this
    /// works where FinishRequest would not.
    /// </summary>
    public Promise<List<IBusinessMemberModel>> GetRequestMembers(int requestId) =>
        Held(FindRequestModel(requestId)?.Members() ?? BusinessRequestModel.Members(requestId));

    public Promise<Unit> RedrawRequest(int requestId) => Held(Train.RedrawRequest(requestId));

    /// <summary>For requests on the train only.</summary>
    public Promise<Unit> ForceEnableRequest(int requestId, int needCrystal) => Held(FindRequestModel(requestId)!.ForceEnable(needCrystal));

    /// <inheritdoc cref="ForceEnableRequest"/>
    public Promise<Unit> FinishRequest(int requestId) => Held(FindRequestModel(requestId)!.Finish());

    /// <summary>
    /// The promise exists before it is tied, so the request has been made by the time Business is
    /// read. A new method that returns a promise has to go through here too, or its answer could
    /// reach screens of a town that is gone.
    /// </summary>
    private static Promise<T> Held<T>(Promise<T> promise) => promise.AddTo(IngameController.Business!);
}
