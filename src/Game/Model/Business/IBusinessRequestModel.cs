using R3;

namespace Marrowby;

/// <summary>How much work is left on a request.</summary>
public enum BusinessRemainTimeCategory
{
    VeryShort = 0,
    Short = 1,
    Medium = 2,
    Long = 3,
    VeryLong = 4,
}

/// <summary>One place of a train: a job in another town, or nothing. Ask <see cref="IBusinessRequestEntity.IsEmpty"/> first.</summary>
public interface IBusinessRequestModel : IBusinessRequestEntity, IBusinessRequestAction;

public interface IBusinessRequestEntity
{
    int Id { get; }

    UserProfileModel? RequestOwnerProfile { get; }

    /// <summary>It isn't the player's own.</summary>
    bool IsOthers { get; }

    /// <summary>One that was exchanged can't be taken before.</summary>
    GameTime EnableAt { get; }

    int EvtBusinessRequestId { get; }

    /// <summary>Null until the work has begun.</summary>
    GameTime? EndAt { get; }

    /// <summary>Its place on the train, from 1.</summary>
    int DisplayNumber { get; }

    GameTime? RedrawAt { get; }

    /// <summary>The owner's worker. The butler finishes the work of an avatar who has left.</summary>
    AvatarModel? AssignedAvatar { get; }

    /// <summary>The owner's worker, if called out of retirement; otherwise null.</summary>
    AvatarModel? OBAssignedAvatar { get; }

    int Star { get; }

    int AssistMemberCount { get; }

    /// <summary>The helper whom the player has sent. While the player's train is out, the butler stands in for a missing one.</summary>
    AvatarModel? AssignedAssistAvatar { get; }

    /// <summary>Those of its grade, kind by kind.</summary>
    IReadOnlyList<EvtBusiness.EvtBusinessRequest.Condition> Conditions { get; }

    BusinessRemainTimeCategory CurrentState { get; }

    bool IsInProgress { get; }

    bool IsCompleted { get; }

    /// <summary>The work hasn't begun.</summary>
    bool IsAssignable { get; }

    /// <summary>There is enough left for a helper to do.</summary>
    bool IsAssistable { get; }

    bool IsEnable { get; }

    bool IsEmpty { get; }

    EvtBusiness.EvtBusinessRequest EvtBusinessRequest { get; }

    /// <summary>How well the avatar suits the request, from 1 to 100.</summary>
    int GetAvatarReasonable(AvatarModel avatar);

    bool IsAssignedAvatar(AvatarModel? avatar);

    bool IsAssignedAssistAvatar(AvatarModel? avatar);
}

public interface IBusinessRequestAction
{
    Promise<Data.BusinessRequest> Assign(int avatarId);

    /// <summary>Those of the family who have retired and could come.</summary>
    Promise<List<AvatarModel>> OBAvatars();

    Promise<Data.BusinessRequest> OBAssign(int avatarId);

    Promise<Unit> Unassign();

    /// <summary>Its owner's worker first.</summary>
    Promise<List<IBusinessMemberModel>> Members();

    /// <summary>Exchanges it for another, which takes a while to come.</summary>
    Promise<Data.BusinessRequest> Redraw();

    /// <summary>Ends that while for crystals.</summary>
    Promise<Unit> ForceEnable(int needCrystal);

    /// <summary>Ends the work for crystals.</summary>
    Promise<Unit> Finish();
}
