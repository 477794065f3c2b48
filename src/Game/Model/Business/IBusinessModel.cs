using R3;

namespace Marrowby;

/// <summary>A player's standing in the train event. Ask nothing of it before it has been loaded.</summary>
public interface IBusinessModel
{
    int Id { get; }

    int TotalDepartureCount { get; }

    int TotalPoint { get; }

    int TotalAssistPoint { get; }

    /// <summary>0 until it is known.</summary>
    ReadOnlyReactiveProperty<int> CurrentAssistRanking { get; }

    /// <summary>0 until it is known.</summary>
    ReadOnlyReactiveProperty<int> CurrentRanking { get; }

    IReadOnlyList<int> ReceivedRewardIds { get; }

    /// <summary>Trophies that wait at the train.</summary>
    IReadOnlyList<IBusinessMvpModel> Mvps { get; }

    /// <summary>Not active while the player has no part in the event.</summary>
    IBusinessTrainModel TrainModel { get; }

    IBusinessFeverModel FeverModel { get; }

    ReadOnlyReactiveProperty<int> UnreceivedPointRewardCount { get; }

    ReadOnlyReactiveProperty<int> UnreceivedDepartureRewardCount { get; }

    bool UnreceivedThankRewards { get; }

    bool CanThank { get; }
}

/// <summary>What a player asks of the server in the train event. A failure changes nothing.</summary>
public interface IBusinessAction
{
    IBusinessTrainAction TrainAction { get; }

    /// <summary>Loads the record. The player's own is begun when there is none; another player's comes with the train.</summary>
    Promise<Unit> Show();

    Promise<Unit> ReceiveReward(int evtRewardId);

    Promise<IBusinessPollingModel> Polling();

    Promise<IBusinessAssistanceUserPagerModel> GetAssistanceUsers(int page, bool isAssisted);

    Promise<int> GetCanThankUsersCount();

    Promise<IBusinessAssistanceUserPagerModel> ThankAssistanceUsers(List<int> userIds);

    Promise<List<IBusinessThankRewardModel>> ReceiveThankRewards();

    Promise<IBusinessRankingPagerModel> GetPointRanking(int? page, int? userId);

    Promise<IBusinessRankingPagerModel> GetAssistRanking(int? page, int? userId);

    Promise<IBusinessMvpRewardModel> ReceiveMvpReward(int memberId);

    Promise<Unit> ShowTrain();

    Promise<Unit> DailyInitializeTrain();

    Promise<Unit> DepartTrain(bool friendOnly);

    /// <summary>Resolves with whether thanks wait.</summary>
    Promise<bool> CompleteTrain();

    Promise<Unit> ShowFever(bool dontStart);
}
