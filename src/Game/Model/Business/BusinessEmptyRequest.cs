/*
 * Stands in the places that BusinessTrainModel.CreateRequestList has no request for. Its answers
 * are fixed and not derived from one another: IsInProgress and IsCompleted are both true, so ask
 * IsEmpty before drawing anything from them. Its actions resolve at once and change nothing.
 */
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>A free place of a train. It answers everything and sends nothing, so that screens treat all places alike.</summary>
public class BusinessEmptyRequest(int displayNumber) : IBusinessRequestModel
{
    /// <summary>
    /// Shared by all free places, so it can't tell them apart; DisplayNumber can.
    /// </summary>
    public int Id => -1;

    public UserProfileModel? RequestOwnerProfile => null;

    /// <summary>
    /// Keeps a free place from holding up BusinessTrainModel.CanDepart, which looks for requests
    /// that are not of others and lack an avatar.
    /// </summary>
    public bool IsOthers => true;

    public GameTime EnableAt => GameTime.Now;

    public int EvtBusinessRequestId => 0;

    public GameTime? EndAt => null;

    public int DisplayNumber => displayNumber;

    public GameTime? RedrawAt => null;

    /// <summary>
    /// Null keeps the place out of BusinessTrainModel.RiderCount, and so out of the points for a
    /// departure.
    /// </summary>
    public AvatarModel? AssignedAvatar => null;

    public AvatarModel? OBAssignedAvatar => null;

    public int Star => 0;

    public int AssistMemberCount => 0;

    public AvatarModel? AssignedAssistAvatar => null;

    public IReadOnlyList<EvtBusiness.EvtBusinessRequest.Condition> Conditions => [];

    public BusinessRemainTimeCategory CurrentState => BusinessRemainTimeCategory.VeryShort;

    public bool IsInProgress => true;

    public bool IsCompleted => true;

    public bool IsAssignable => true;

    public bool IsAssistable => true;

    public bool IsEnable => true;

    public bool IsEmpty => true;

    public EvtBusiness.EvtBusinessRequest EvtBusinessRequest => EvtBusiness.EvtBusinessRequest.FindById(0);

    /// <summary>
    /// Resolves with null in spite of its type. BusinessTrainModel.Replace checks for that and
    /// leaves its records alone.
    /// </summary>
    private static Promise<Data.BusinessRequest> Nothing => Promises.Resolved<Data.BusinessRequest>(null!);

    public int GetAvatarReasonable(AvatarModel avatar) => 0;

    public bool IsAssignedAvatar(AvatarModel? avatar) => false;

    public bool IsAssignedAssistAvatar(AvatarModel? avatar) => false;

    public Promise<Data.BusinessRequest> Assign(int avatarId) => Nothing;

    public Promise<List<AvatarModel>> OBAvatars() => Promises.Resolved(new List<AvatarModel>());

    public Promise<Data.BusinessRequest> OBAssign(int avatarId) => Nothing;

    public Promise<Unit> Unassign() => UnitPromise.Resolved;

    public Promise<List<IBusinessMemberModel>> Members() => Promises.Resolved(new List<IBusinessMemberModel>());

    public Promise<Data.BusinessRequest> Redraw() => Nothing;

    public Promise<Unit> ForceEnable(int needCrystal) => UnitPromise.Resolved;

    public Promise<Unit> Finish() => UnitPromise.Resolved;
}
