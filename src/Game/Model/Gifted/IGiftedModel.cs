using R3;

namespace Marrowby;

/// <summary>The family's gifted child. Until the family has one, all numbers are 0 and nothing is so.</summary>
public interface IGiftedModel
{
    int AvatarId { get; }

    /// <summary>Null once it has gone away.</summary>
    AvatarModel? Avatar { get; }

    int Point { get; }

    int CurrentRanking { get; }

    /// <summary>The place before the last look; the worst of all before the first.</summary>
    int BeforeRanking { get; }

    GameTime? AwayAt { get; }

    /// <summary>The family takes part in the event.</summary>
    bool IsEntered { get; }

    bool IsVisitRewardReceived { get; }

    /// <summary>It hasn't gone away.</summary>
    bool IsGrowing { get; }

    bool IsReturnedHome { get; }

    /// <summary>It is able enough for the prince, who hasn't been here yet.</summary>
    bool WillVisit { get; }

    /// <summary>It is grown, or the event is over.</summary>
    bool WillGoAway { get; }

    bool WillReturnHome { get; }

    IReadOnlyList<int> ReceivedEvtRewardIds { get; }

    bool IsReceivedDailyReward { get; }

    ReadOnlyReactiveProperty<int> UnreceivedPointRewardCount { get; }
}

/// <summary>What a family can do for its gifted child. A request that fails changes nothing.</summary>
public interface IGiftedAction
{
    /// <summary>Only here; the server counts for itself.</summary>
    void AddPoint(int point);

    /// <summary>The avatar is the gifted child, and still lives with the family.</summary>
    bool IsGiftedAvatar(AvatarModel? avatar);

    /// <summary>The avatar is the gifted child, and hasn't come home for good.</summary>
    bool IsReturnGiftedAvatar(AvatarModel? avatar);

    /// <summary>Gives the child.</summary>
    Promise<AvatarModel> Create(AvatarModel.Gender gender);

    /// <summary>Null while the family has no child.</summary>
    Promise<IGiftedModel?> Show();

    Promise<AvatarModel> GetAvatar();

    Promise<Unit> GoAway();

    Promise<AvatarModel> Marry(AvatarModel spouse);

    Promise<AvatarModel> Adopt();

    Promise<Unit> Refuse();

    Promise<Unit> ReceiveVisitReward();

    Promise<Unit> ReceiveReward(int rewardId);

    Promise<Unit> UpdateRanking();

    Promise<List<Data.ResponseGiftedDailyReward>> ReceiveDailyReward();
}
