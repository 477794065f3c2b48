/*
 * Shows one request record and sends the player's actions on it. Its state isn't stored but worked
 * out from endAt and the clock at each read: no end means assignable, a future end in progress, a
 * past one completed. Actions answered with a record replace the whole record through Update; the
 * others change the one affected field after success. BusinessTrainModel builds these models over
 * the records of its own list, so such field changes show there too.
 */
using Api;
using R3;

namespace Marrowby;

/// <summary>A job on a train.</summary>
public class BusinessRequestModel(Data.BusinessRequest data) : IBusinessRequestModel
{
    /// <summary>
    /// The field takes the place of the constructor's parameter, because Update has to exchange the
    /// record later.
    /// </summary>
    private Data.BusinessRequest data = data;

    public int Id => data.id;

    public UserProfileModel? RequestOwnerProfile => data.ownerUserProfile is null ? null : new(data.ownerUserProfile);

    /// <summary>
    /// A request without an owner counts as one of others, because null differs from the user's id.
    /// </summary>
    public bool IsOthers => data.ownerUserProfile?.id != Game.User.Id;

    public GameTime EnableAt => data.enableAt;

    public int EvtBusinessRequestId => data.evtBusinessRequestId;

    public GameTime? EndAt => data.endAt;

    public int DisplayNumber => data.displayNumber;

    public GameTime? RedrawAt => data.redrawAt;

    /// <summary>
    /// A running job whose avatar is missing shows a butler, so it still counts as taken, for
    /// example in RiderCount.
    /// </summary>
    public AvatarModel? AssignedAvatar => data.assignedAvatar ?? (IsInProgress ? Substitute() : null);

    /// <summary>
    /// Reads the record and not AssignedAvatar, so the butler never turns up here.
    /// </summary>
    public AvatarModel? OBAssignedAvatar => data.assignedAvatar is { retired: true } veteran ? veteran : null;

    public int Star => data.star;

    public int AssistMemberCount => data.assistMemberCount;

    /// <summary>
    /// Here the player's own train decides about the butler, not the end of this request.
    /// </summary>
    public AvatarModel? AssignedAssistAvatar => data.assignedAssistAvatar ?? (Game.User.Business.TrainModel.IsInProgress ? Substitute() : null);

    public IReadOnlyList<EvtBusiness.EvtBusinessRequest.Condition> Conditions => BusinessRules.ConditionsOf(EvtBusinessRequest.conditions, Star);

    /// <summary>The bands are the train's own states, counted from the other end.</summary>
    public BusinessRemainTimeCategory CurrentState => data.endAt is { } end
        ? (BusinessRemainTimeCategory)(EvtBusiness.Setting.State.Swift - EvtBusiness.CheckStateByTime((end - GameTime.Now).TotalSeconds))
        : BusinessRemainTimeCategory.VeryShort;

    public bool IsInProgress => data.endAt is { } end && end > GameTime.Now;

    /// <summary>
    /// Shares its bound with IsInProgress: at the very moment of endAt the job is completed.
    /// Without an end both are false.
    /// </summary>
    public bool IsCompleted => data.endAt is { } end && end <= GameTime.Now;

    public bool IsAssignable => data.endAt is null;

    /// <summary>
    /// CurrentState turns the bands round by subtracting from Swift: Fine gives 4 - 3, category 1.
    /// </summary>
    public bool IsAssistable => IsInProgress && CurrentState != BusinessRemainTimeCategory.VeryShort;

    public bool IsEnable => data.enableAt < GameTime.Now;

    public bool IsEmpty => false;

    public EvtBusiness.EvtBusinessRequest EvtBusinessRequest => EvtBusiness.EvtBusinessRequest.FindById(data.evtBusinessRequestId);

    /// <summary>Makes a butler who stands in for an avatar. It has no id, so it never comes to the field.</summary>
    public static AvatarModel Substitute()
    {
        var butler = DummyAvatarModelFactory.Butler();
        butler.id = null;
        return butler;
    }

    public static Promise<List<IBusinessMemberModel>> Members(int requestId) =>
        BusinessRequestApi.Members(requestId).Select(static members => members.ConvertAll<IBusinessMemberModel>(static member => new BusinessMemberModel(member)));

    public int GetAvatarReasonable(AvatarModel avatar) => BusinessRules.Fit(Conditions, avatar.Qualities);

    public bool IsAssignedAvatar(AvatarModel? avatar) => AreSame(avatar, AssignedAvatar);

    public bool IsAssignedAssistAvatar(AvatarModel? avatar) => AreSame(avatar, AssignedAssistAvatar);

    public void Update(Data.BusinessRequest data) => this.data = data;

    public Promise<Data.BusinessRequest> Assign(int avatarId) => BusinessRequestApi.Assign(Id, avatarId, DisplayNumber).Done(Update);

    public Promise<List<AvatarModel>> OBAvatars() => BusinessRequestApi.OBAvatars();

    public Promise<Data.BusinessRequest> OBAssign(int avatarId) => BusinessRequestApi.OBAssign(Id, avatarId, DisplayNumber).Done(Update);

    /// <summary>
    /// The answer brings no record, so the avatar is cleared here.
    /// </summary>
    public Promise<Unit> Unassign() => BusinessRequestApi.Unassign(Id, DisplayNumber).Done(_ => data.assignedAvatar = null);

    public Promise<List<IBusinessMemberModel>> Members() => Members(Id);

    public Promise<Data.BusinessRequest> Redraw() => BusinessRequestApi.Redraw(Id).Done(Update);

    public Promise<Unit> ForceEnable(int needCrystal) => BusinessRequestApi.ForceEnable(Id, needCrystal).Done(_ => data.enableAt = GameTime.Now);

    /// <summary>
    /// Sends the end as it was known at the call. Setting it to now then makes IsCompleted true at
    /// once, as that includes the exact moment.
    /// </summary>
    public Promise<Unit> Finish() => BusinessRequestApi.Finish(Id, EndAt).Done(_ => data.endAt = GameTime.Now);

    /// <summary>
    /// Compares ids, since the same avatar from another answer is another object. Null matches
    /// nothing, so a free request doesn't count as assigned to null.
    /// </summary>
    private static bool AreSame(AvatarModel? one, AvatarModel? other) => one is not null && other is not null && one.id == other.id;
}
