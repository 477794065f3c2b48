using R3;

namespace Marrowby;

/// <summary>A player's train of the day. Only <see cref="IsActive"/>, <see cref="IsInProgress"/> and the requests may be asked without one.</summary>
public interface IBusinessTrainModel
{
    int Id { get; }

    int UserId { get; }

    BusinessTrainState State { get; }

    /// <summary>Made on its day.</summary>
    int DepartureCount { get; }

    int StartCountDuringFever { get; }

    GameTime DepartAt { get; }

    /// <summary>When it comes back.</summary>
    GameTime? CompleteAt { get; }

    GameTime CreatedAt { get; }

    IBusinessDepartureRewardModel DepartureReward { get; }

    /// <summary>Its ten places as they are now, the empty ones last.</summary>
    IReadOnlyList<IBusinessRequestModel> Requests { get; }

    /// <summary>How many who have retired may ride.</summary>
    int MaxObCount { get; }

    int SelectingRequestDisplayNumber { get; }

    /// <summary>It is away, and not due yet.</summary>
    bool IsInProgress { get; }

    /// <summary>Each of the player's own requests has a rider.</summary>
    bool CanDepart { get; }

    int RemainDepartureCount { get; }

    /// <summary>Those who have had enough of it.</summary>
    int[] ManneriAvatarIds { get; }

    /// <summary>Only friends may help.</summary>
    bool FriendOnly { get; }

    /// <summary>There is a train.</summary>
    bool IsActive { get; }

    /// <summary>The midnight that ends its day.</summary>
    GameTime ResetedAt { get; }

    /// <summary>The places that are taken.</summary>
    int RiderCount { get; }
}

/// <summary>What changes the train's places. A failure changes nothing.</summary>
public interface IBusinessTrainAction
{
    List<IBusinessRequestModel> RequestModels { get; }

    /// <summary>Buys one more departure today.</summary>
    Promise<Unit> ActivateWithMoney();

    /// <inheritdoc cref="ActivateWithMoney"/>
    Promise<Unit> ActivateWithCrystal();

    Promise<List<IBusinessRequestModel>> Assistables(bool refresh);

    Promise<List<IBusinessRequestModel>> IndexRequest(int userId);

    /// <summary>Puts an avatar on a request. Another player's request takes the next free place of the train.</summary>
    Promise<Unit> AssignRequest(int requestId, int avatarId);

    /// <summary>Takes the avatar off a request. Another player's request leaves the train with its helper.</summary>
    Promise<Unit> UnassignRequest(int requestId);

    Promise<Unit> OBAssignRequest(int requestId, int avatarId);

    Promise<Unit> RedrawRequest(int requestId);
}
