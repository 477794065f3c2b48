using R3;
using SocketIO;
using Vowline.StreamBridge;

namespace Marrowby;

/// <summary>
/// One attempt of two players to marry two of their people: each chooses, each confirms, each agrees. The receiver alone asks the
/// server, and tells the sender the answer. When either withdraws a confirmation, both begin again.
/// </summary>
public class LocationMatchingAvatarSelectModel : LocationMatchingModel
{
    private readonly LocationMatchingUserModel match;

    /// <summary>The waits of the present confirmation. Those that are dropped never end.</summary>
    private readonly CompositeDisposable confirmationDisposables = new();
    private List<AvatarModel> matchAvatars = [];
    private AvatarModel? userSelectedAvatar;
    private AvatarModel? matchConfirmedAvatar;

    /// <summary>The other has agreed.</summary>
    private bool wasProposed;

    public LocationMatchingAvatarSelectModel(LocationMatchingUserModel match, LocationMatchingModel previous)
        : base(previous)
    {
        if (!room.IsConnected)
        {
            throw new InvalidOperationException("Room is not connected!");
        }

        this.match = match;
        disposables.Add(confirmationDisposables);
        disposables.Add(ConfirmedAsObservable().Subscribe(avatar => matchConfirmedAvatar = avatar));
        disposables.Add(DisconfirmedAsObservable().Subscribe(_ => Reset()));
        disposables.Add(ProposeAsObservable().Subscribe(_ => wasProposed = true));
    }

    public bool IsRoomConnected => room.IsConnected;

    /// <summary>Resolves when both know the other's people. Each says so twice, as the other may not have listened at first.</summary>
    public Promise<Unit> Start() => Api.LocationMatchingApi.AvatarSelections(match).AddTo(disposables)
        .Then(avatars =>
        {
            matchAvatars = avatars;
            room.Broadcast(new AvatarListReceivedSocketEvent(user.Id));
            return AvatarListReceivedAsObservable().PromiseOnNext().AddTo(disposables);
        })
        .Done(_ => room.Broadcast(new AvatarListReceivedSocketEvent(user.Id)))
        .AsUnit();

    /// <summary>Null for an avatar that isn't among the other's people.</summary>
    public Observable<AvatarModel?> SelectedAsObservable() => Messages<AvatarSelectedSocketEvent>().Select(message => Find(message.avatarId));

    /// <inheritdoc cref="SelectedAsObservable"/>
    public Observable<AvatarModel?> ConfirmedAsObservable() => Messages<AvatarConfirmedSocketEvent>().Select(message => Find(message.avatarId));

    public Observable<AvatarDisconfirmedSocketEvent> DisconfirmedAsObservable() => Messages<AvatarDisconfirmedSocketEvent>();

    public Observable<AvatarProposedSocketEvent> ProposeAsObservable() => Messages<AvatarProposedSocketEvent>();

    public Observable<AvatarListReceivedSocketEvent> AvatarListReceivedAsObservable() => Messages<AvatarListReceivedSocketEvent>();

    /// <summary>The other player has gone, and the room is closed.</summary>
    public Promise<LeftRoomSocketEvent> LeftAsPromise() => room.LeftAsObservable().PromiseOnNext().Done(_ => room.Dispose());

    public void Select(AvatarModel avatar)
    {
        userSelectedAvatar = avatar;
        room.Broadcast(new AvatarSelectedSocketEvent(user.Id, avatar.id!.Value));
    }

    /// <summary>Resolves when the other has confirmed too, before or after.</summary>
    public Promise<Unit> Confirm()
    {
        room.Broadcast(new AvatarConfirmedSocketEvent(user.Id, (userSelectedAvatar ?? throw new InvalidOperationException("No Avatar Selected!")).id));
        return Until(() => matchConfirmedAvatar is not null);
    }

    public void Disconfirm()
    {
        Reset();
        room.Broadcast(new AvatarDisconfirmedSocketEvent(user.Id));
    }

    /// <summary>Resolves when the other has agreed too and the server has answered.</summary>
    public Promise<LocationMatchingProposalModel> Propose()
    {
        room.Broadcast(new AvatarProposedSocketEvent(user.Id));
        return IsSender
            ? Next<AvatarProposedResultSocketEvent>().Select(static result => new LocationMatchingProposalModel(result.proposal))
            : Until(() => wasProposed).Then(_ => Relay(
                LocationMatchingProposalModel.Create(userSelectedAvatar!, matchConfirmedAvatar!), proposal => new AvatarProposedResultSocketEvent(user.Id, proposal.Data)));
    }

    /// <summary>The sender learns whether the receiver's ring has helped.</summary>
    public Promise<bool> WaitForRetry() => Next<AvatarProposedRetrySocketEvent>().Select(static retry => retry.result);

    public Promise<bool> Retry(LocationMatchingProposalModel proposal, bool useCrystal) =>
        Relay(proposal.Retry(useCrystal), result => new AvatarProposedRetrySocketEvent(user.Id, result));

    public Promise<Unit> CancelRetry(LocationMatchingProposalModel proposal) => proposal.Cancel().AddTo(disposables).Done(_ => Disconfirm());

    private AvatarModel? Find(int? id) => matchAvatars.Find(avatar => avatar.id == id);

    private Observable<T> Messages<T>() => room.MessageAsObservable().OfType<SocketEvent, T>();

    private Promise<T> Next<T>() => Messages<T>().PromiseOnNext().AddTo(confirmationDisposables);

    private Promise<Unit> Until(Func<bool> condition) => Observable.EveryUpdate().Where(_ => condition()).PromiseOnNext().AddTo(confirmationDisposables);

    /// <summary>
    /// What the server has been asked can't be taken back, so its answer is always heard. Without one the sender isn't left
    /// waiting.
    /// </summary>
    private Promise<T> Relay<T>(Promise<T> request, Func<T, SocketEvent> tell) =>
        request.AddTo(disposables).Done(answer => room.Broadcast(tell(answer))).Fail(_ => Disconfirm());

    private void Reset()
    {
        (matchConfirmedAvatar, wasProposed) = (null, false);
        confirmationDisposables.Clear();
    }
}
