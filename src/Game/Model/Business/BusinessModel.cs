/*
 * Holds one player's part in the event: the record from the server, one train model and one fever
 * model. Show comes first and fills the record; for the game's own user the train is loaded
 * separately with ShowTrain. Actions wait for the server's answer and then book their effect in
 * the record, so a failed call changes nothing here. Totals are read straight from the record,
 * while rankings and reward counts are reactive and have to be set again after each change.
 */
using Api;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Keeps the server's record, and books in it what each request has brought, so that both agree until the next load.</summary>
public class BusinessModel(int userId) : IBusinessModel, IBusinessAction
{
    private readonly int userId = userId;
    private readonly BusinessTrainModel trainModel = new();
    private readonly BusinessFeverModel feverModel = new();
    /// <summary>
    /// These don't follow the record by themselves: UpdateRankings and CountUnreceivedRewards push
    /// the values to subscribers.
    /// </summary>
    private readonly ReactiveProperty<int> currentAssistRanking = new(), currentRanking = new();
    private readonly ReactiveProperty<int> unreceivedPointRewardCount = new(), unreceivedDepartureRewardCount = new();

    /// <summary>Empty for a player who takes no part in the event, because such a town can be visited too.</summary>
    private Data.Business data = new();

    public int Id => data.id;

    public int TotalDepartureCount => data.totalDepartureCount;

    public int TotalPoint => data.totalPoint;

    public int TotalAssistPoint => data.totalAssistPoint;

    public ReadOnlyReactiveProperty<int> CurrentAssistRanking => currentAssistRanking;

    public ReadOnlyReactiveProperty<int> CurrentRanking => currentRanking;

    public IReadOnlyList<int> ReceivedRewardIds => Received;

    /// <summary>
    /// A new list at each read; a trophy that is taken later doesn't vanish from a list already
    /// handed out.
    /// </summary>
    public IReadOnlyList<IBusinessMvpModel> Mvps => Trophies.ConvertAll(static mvp => new BusinessMvpModel(mvp));

    public IBusinessTrainModel TrainModel => trainModel;

    public IBusinessFeverModel FeverModel => feverModel;

    public ReadOnlyReactiveProperty<int> UnreceivedPointRewardCount => unreceivedPointRewardCount;

    public ReadOnlyReactiveProperty<int> UnreceivedDepartureRewardCount => unreceivedDepartureRewardCount;

    public bool UnreceivedThankRewards => data.unreceivedThankRewards;

    public bool CanThank => data.canThank;

    public IBusinessTrainAction TrainAction => trainModel;

    /// <summary>
    /// A missing list is stored in the record too, so that an id added here is still there at the
    /// next read.
    /// </summary>
    private List<int> Received => data.receivedRewardIds ??= [];

    private List<Data.BusinessMvp> Trophies => data.mvps ??= [];

    /// <summary>
    /// A missing record means different things: for the game's own user one is created on the
    /// server, for a visited player it stays empty and no train is loaded.
    /// </summary>
    public Promise<Unit> Show() => BusinessApi.Show(userId).Then(record => userId == Game.User.Id ? UpdateOrCreateBusiness(record) : ShowOther(record));

    public void Update(Data.Business? data)
    {
        // With null the totals fall back to those of an empty record, while the reactive rankings
        // and counts are not touched.
        this.data = data ?? new();
        if (data is not null)
        {
            UpdateRankings();
            CountUnreceivedRewards();
        }
    }

    public Promise<Unit> ReceiveReward(int evtRewardId) => BusinessRewardApi.Receive(evtRewardId).Done(_ =>
    {
        // Booked before the count, because each reward is asked against this model whether it
        // still waits.
        Received.Add(evtRewardId);
        CountUnreceivedRewards();
    });

    public Promise<IBusinessPollingModel> Polling() => BusinessApi.Polling()
        .Select<IBusinessPollingModel>(static answer => new BusinessPollingModel(answer))
        .Done(poll =>
        {
            (data.currentRanking, data.currentAssistRanking) = (poll.CurrentRanking, poll.CurrentAssistRanking);
            // Rankings are all that is taken over from the poll; the rest goes to the caller in
            // the result.
            UpdateRankings();
        });

    public Promise<IBusinessAssistanceUserPagerModel> GetAssistanceUsers(int page, bool isAssisted) => BusinessAssistanceUserApi.Index(page, isAssisted).Select(Users);

    public Promise<int> GetCanThankUsersCount() => BusinessAssistanceUserApi.GetCanThankUsersCount();

    public Promise<IBusinessAssistanceUserPagerModel> ThankAssistanceUsers(List<int> userIds)
    {
        // Worked out before the call goes out. PointsForThanks gives 0 once the event is over, so
        // the state at sending decides, not the state when the answer arrives.
        var points = EvtBusiness.Current.PointsForThanks(userIds.Count);
        return BusinessAssistanceUserApi.Thank(userIds).Select(Users).Done(_ => data.totalAssistPoint += points);
    }

    public Promise<List<IBusinessThankRewardModel>> ReceiveThankRewards() => BusinessAssistanceUserApi.ReceiveThankRewards()
        .Select(static rewards => rewards.ConvertAll<IBusinessThankRewardModel>(static reward => new BusinessThankRewardModel(reward)))
        .Done(rewards =>
        {
            data.unreceivedThankRewards = false;
            // Adds up the rewards of the answer: two of 10 and 15 points raise the total by 25.
            data.totalAssistPoint += rewards.Sum(static reward => reward.AssistPoint);
        });

    public Promise<IBusinessRankingPagerModel> GetPointRanking(int? page, int? userId) => BusinessApi.PointRanking(page, userId).Select(Ranking);

    public Promise<IBusinessRankingPagerModel> GetAssistRanking(int? page, int? userId) => BusinessApi.AssistRanking(page, userId).Select(Ranking);

    public Promise<IBusinessMvpRewardModel> ReceiveMvpReward(int memberId) => BusinessMvpApi.ReceiveReward(memberId)
        .Select<IBusinessMvpRewardModel>(static answer => new BusinessMvpRewardModel(answer))
        .Done(reward =>
        {
            // Takes the trophy out of the record, so that Mvps no longer offers it. The gained
            // points are added then, not the resulting total that the answer also holds.
            Trophies.RemoveAll(mvp => mvp.memberId == memberId);
            data.totalAssistPoint += reward.GainedFriendSupportPoint;
        });

    public Promise<Unit> ShowTrain() => trainModel.Show(userId);

    public Promise<Unit> DailyInitializeTrain() => trainModel.DailyInitialize(userId);

    /// <summary>
    /// The train model has already taken over the answer when this runs, so riders and reward come
    /// from the departed train. With 3 riders at 100 points and a trend bonus of 30, Magnify gets
    /// 330; it returns them unchanged unless a fever is active.
    /// </summary>
    public Promise<Unit> DepartTrain(bool friendOnly) => trainModel.Depart(friendOnly).Done(_ =>
    {
        var points = trainModel.RiderCount * trainModel.DepartureReward.BusinessPoint;
        data.totalPoint += feverModel.Magnify(points + EvtBusiness.Current.GetTotalKingTrend(points));
        data.totalDepartureCount++;
        // Has to follow both changes above, since the rewards are counted against the new totals.
        CountUnreceivedRewards();
    });

    /// <summary>The server tells of all trophies that wait, those of earlier trains too.</summary>
    public Promise<bool> CompleteTrain() => trainModel.Complete().Select(answer =>
    {
        Trophies.Clear();
        Trophies.AddRange(answer.mvps ?? []);
        // The assignment is also the result: the promise tells whether thank rewards wait.
        return data.unreceivedThankRewards = answer.unreceivedThankRewards;
    });

    public Promise<Unit> ShowFever(bool dontStart) => feverModel.Show(dontStart);

    private static IBusinessAssistanceUserPagerModel Users(Data.Pager<Data.BusinessAssistanceUser> page) => new BusinessAssistanceUserPagerModel(page);

    private static IBusinessRankingPagerModel Ranking(Data.Pager<Data.BusinessRanking> page) => new BusinessRankingPagerModel(page);

    private Promise<Unit> UpdateOrCreateBusiness(Data.Business? record) =>
        (record is null ? BusinessApi.Create() : Promises.Resolved(record)).Done(Update).AsUnit();

    /// <summary>
    /// Update runs even for null, so that nothing of an earlier record is left.
    /// </summary>
    private Promise<Unit> ShowOther(Data.Business? record)
    {
        Update(record);
        return record is null ? UnitPromise.Resolved : ShowTrain();
    }

    /// <summary>A place that the server leaves out stays what it was.</summary>
    private void UpdateRankings()
    {
        currentAssistRanking.Value = data.currentAssistRanking ?? currentAssistRanking.Value;
        currentRanking.Value = data.currentRanking ?? currentRanking.Value;
    }

    private void CountUnreceivedRewards()
    {
        unreceivedPointRewardCount.Value = Count(EvtBusinessReward.Category.Point);
        unreceivedDepartureRewardCount.Value = Count(EvtBusinessReward.Category.Starting);

        // Without an event there are no rewards to ask, and Current would be null, so the count is
        // 0.
        int Count(EvtBusinessReward.Category category) =>
            EvtBusiness.Exist ? EvtBusiness.Current.rewards.Count(reward => reward.category == category && reward.IsWaiting(this)) : 0;
    }
}
