/*
 * Keeps the train's record and a list of places built from it, which is what screens read. Loads
 * and departures go through Take and Update, which exchange the record and rebuild the places.
 * Actions on one request find its model by id, let it call the server, and then put the answer
 * into the record's list. CreateRequestList has to run whenever requests are added or removed, or
 * numbers and places no longer match the record.
 */
using Api;
using R3;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>Stays the same object through all loads; the models of its places are made anew whenever they change.</summary>
public class BusinessTrainModel : IBusinessTrainModel, IBusinessTrainAction
{
    public const int maxRequestCount = BusinessRules.Seats;

    /// <summary>
    /// Null until the first load. Most properties read it unchecked and throw before then, so ask
    /// IsActive first; IsInProgress may be asked at any time.
    /// </summary>
    private Data.BusinessTrain? data;
    private List<IBusinessRequestModel> allRequest = [];

    public int Id => data!.id;

    public int UserId => data!.userId;

    public BusinessTrainState State => data!.state;

    public int DepartureCount => data!.departureCount;

    public int StartCountDuringFever => data!.startCountDuringFever;

    public GameTime DepartAt => data!.departAt;

    public GameTime? CompleteAt => data!.completeAt;

    public GameTime CreatedAt => data!.createdAt;

    public IBusinessDepartureRewardModel DepartureReward => new BusinessDepartureRewardModel(data!.departureReward);

    /// <summary>No copy is needed: the list is never changed, only replaced.</summary>
    public IReadOnlyList<IBusinessRequestModel> Requests => allRequest;

    public int MaxObCount => data!.maxObCount;

    public int SelectingRequestDisplayNumber => data!.selectingRequestDisplayNumber;

    public bool IsInProgress => data is { state: BusinessTrainState.InProgress, completeAt: { } end } && GameTime.Now < end;

    /// <summary>
    /// Requests of others may stay without an avatar, and free places count as those of others.
    /// With no places at all the answer is true.
    /// </summary>
    public bool CanDepart => !allRequest.Exists(static request => !request.IsOthers && request.AssignedAvatar is null);

    public int RemainDepartureCount => BusinessRules.DeparturesLeft(EvtBusiness.Current.dailyBusinessStartCount, data!.activationCount, data.departureCount);

    public int[] ManneriAvatarIds => data!.manneriAvatarIds ?? [];

    public bool FriendOnly => data!.friendOnly;

    public bool IsActive => data is not null;

    /// <summary>
    /// The midnight that follows the creation: a train made on Monday at 14:30 gives Tuesday 00:00.
    /// The day is taken in CreatedAt's own offset and then read in the game's base offset.
    /// </summary>
    public GameTime ResetedAt => new(new DateTimeOffset(CreatedAt.DateTimeOffset.AddDays(1).Date, GameTime.BaseTime.Offset));

    /// <summary>
    /// Free places have no avatar and drop out; a butler who stands in for a missing one counts.
    /// </summary>
    public int RiderCount => allRequest.Count(static request => request.AssignedAvatar is not null);

    public List<IBusinessRequestModel> RequestModels => allRequest;

    public Promise<Unit> Show(int userId) => Take(BusinessTrainApi.Show(userId));

    public Promise<Unit> DailyInitialize(int userId) => Take(BusinessTrainApi.DailyInitialize(userId));

    /// <summary>
    /// Reads Id before anything is sent, so it needs a loaded train.
    /// </summary>
    public Promise<Unit> Depart(bool friendOnly) => Take(BusinessTrainApi.Depart(Id, friendOnly));

    /// <summary>The train itself changes with the next <see cref="Show"/>.</summary>
    public Promise<Data.BusinessTrainCompleteResponse> Complete() => BusinessTrainApi.Complete(Id);

    public Promise<Unit> ActivateWithMoney() => Take(BusinessTrainApi.ActivateWithMoney());

    public Promise<Unit> ActivateWithCrystal() => Take(BusinessTrainApi.ActivateWithCrystal());

    public Promise<List<IBusinessRequestModel>> Assistables(bool refresh) => BusinessRequestApi.Assistables(refresh).Select(Wrap);

    public Promise<List<IBusinessRequestModel>> IndexRequest(int userId) => BusinessRequestApi.Index(userId).Select(Wrap);

    /// <summary>
    /// A request already on the train keeps its place and gets the new record. One that isn't
    /// found, such as a request of others picked from Assistables, is assigned with the next free
    /// number and joins the train.
    /// </summary>
    public Promise<Unit> AssignRequest(int requestId, int avatarId) => Find(requestId) is { } request
        ? request.Assign(avatarId).Done(Replace).Done(_ => CreateRequestList()).AsUnit()
        : Append(BusinessRequestApi.Assign(requestId, avatarId, NextNumber()));

    public Promise<Unit> OBAssignRequest(int requestId, int avatarId) => Find(requestId) is { } request
        ? request.OBAssign(avatarId).Done(Replace).AsUnit()
        : Append(BusinessRequestApi.OBAssign(requestId, avatarId, NextNumber()));

    public Promise<Unit> UnassignRequest(int requestId)
    {
        var request = Find(requestId) ?? throw new ArgumentException($"The train has no request {requestId}.", nameof(requestId));
        // An own request stays on the train and merely loses its avatar. One of others leaves the
        // train, and the places behind it move up.
        return !request.IsOthers ? request.Unassign() : request.Unassign().Done(_ =>
        {
            data!.requests.RemoveAll(record => record.id == requestId);
            CreateRequestList();
        });
    }

    /// <summary>
    /// An unknown id resolves at once without a call. A free place answers null, which Replace
    /// passes over.
    /// </summary>
    public Promise<Unit> RedrawRequest(int requestId) => Find(requestId)?.Redraw().Done(Replace).AsUnit() ?? UnitPromise.Resolved;

    public void Update(Data.BusinessTrain? data)
    {
        this.data = data;
        CreateRequestList();
    }

    private static List<IBusinessRequestModel> Wrap(List<Data.BusinessRequest> records) =>
        records.ConvertAll<IBusinessRequestModel>(static record => new BusinessRequestModel(record));

    private Promise<Unit> Take(Promise<Data.BusinessTrain> answer) => answer.Done(Update).AsUnit();

    private IBusinessRequestModel? Find(int requestId) => allRequest.Find(request => request.Id == requestId);

    /// <summary>
    /// Free places aren't counted: with 3 requests on the train the next number is 4.
    /// </summary>
    private int NextNumber() => allRequest.Count(static request => !request.IsEmpty) + 1;

    /// <summary>
    /// The record joins the list after the server has agreed; the rebuild then sorts it in and
    /// gives it a place.
    /// </summary>
    private Promise<Unit> Append(Promise<Data.BusinessRequest> answer) => answer.Done(record =>
    {
        data!.requests.Add(record);
        CreateRequestList();
    }).AsUnit();

    /// <summary>The new record keeps the place of the old one.</summary>
    private void Replace(Data.BusinessRequest? record)
    {
        if (record is not null && data!.requests.FindIndex(old => old.id == record.id) is >= 0 and var index)
        {
            // Copied before the old record is overwritten, because the position on the train is
            // read from that one.
            record.displayNumber = data.requests[index].displayNumber;
            data.requests[index] = record;
        }
    }

    /// <summary>Numbers the requests without gaps, and fills the train up with empty places.</summary>
    private void CreateRequestList()
    {
        // A new list and not Clear, because Requests and RequestModels hand out the list itself
        // and earlier readers may still hold it.
        allRequest = [];
        if (data?.requests is null)
        {
            // Without a record there are no places at all, not even free ones.
            return;
        }

        data.requests = [.. data.requests.OrderBy(static record => record.displayNumber)];
        for (var i = 0; i < data.requests.Count; i++)
        {
            // Closes gaps after a removal: numbers 1, 3, 4 become 1, 2, 3. The sort above has to
            // come first, as the number is taken from the position.
            data.requests[i].displayNumber = i + 1;
        }

        for (var i = 0; i < maxRequestCount; i++)
        {
            // With 2 requests, places 1 and 2 get their models and the free ones start at number
            // 3.
            allRequest.Add(i < data.requests.Count ? new BusinessRequestModel(data.requests[i]) : new BusinessEmptyRequest(i + 1));
        }
    }
}
