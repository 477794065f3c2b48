using Newtonsoft.Json.Linq;
using R3;
using SocketIO;

namespace Marrowby;

/// <summary>
/// The player's place in one room. It ends, and hears and sends nothing more, when the player leaves, when a request about the
/// room fails and when the connection is lost.
/// </summary>
public sealed class SocketEventHandler : IDisposable
{
    private const string rooms = "/socket/rooms";

    private readonly int userId;
    private readonly CompositeDisposable resources = new();
    private readonly Subject<SailsIO.MessageWrapper<SocketEvent>> eventSubject = new();
    private SailsIO? sails;
    private JoinedRoomSocketEvent? data;

    public SocketEventHandler(SailsIO sails, int userId)
    {
        this.sails = sails;
        this.userId = userId;
        resources.Add(sails.On<SocketEvent>("room").Subscribe(eventSubject.OnNext));
        resources.Add(JoinedAsObservable().Subscribe(joined => UserIds = joined.userIds ?? []));
        resources.Add(LeftAsObservable().Subscribe(left => UserIds.Remove(left.senderId)));
        resources.Add(sails.DisconnectedAsPromise().Clone().Done(_ => Dispose()));
        resources.Add(sails.ErrorAsObservable().Subscribe(_ => Dispose()));
    }

    /// <summary>The members as last announced; empty until a player joins.</summary>
    public List<int> UserIds { get; private set; } = [];

    /// <summary>The room's number. Only valid in a room.</summary>
    public int Id => data!.id;

    public bool IsHost => data?.userIds is [var host, ..] && host == userId;

    public bool IsGuest => !IsHost;

    public bool IsConnected => sails is { IsConnected: true } && data is not null;

    public static string Url() => rooms;

    public static string Url(string action) => $"{rooms}/{action}";

    /// <summary>Opens a room. Throws at once when the room server isn't connected.</summary>
    public Promise<SocketEventHandler> Create()
    {
        if (sails is not { IsConnected: true })
        {
            throw new InvalidOperationException("You have to connect to a sever before creating a room!");
        }

        return Enter(sails.Post(Url(), new JObject { ["userId"] = userId })).ThrowOnFail();
    }

    /// <summary>Comes into a room. Rejected with the reason when there is none, or it is full or locked.</summary>
    public Promise<SocketEventHandler> Join(int id, SocketEvent? message = null) =>
        Enter(sails!.Put(Url($"{id}"), message ?? new JoinedRoomSocketEvent(userId)));

    public Promise<Unit> Leave() => Keep(sails!.Post(Url($"{Id}/leave"), new LeftRoomSocketEvent(userId))
        .Select(static _ => Unit.Default)
        .Done(_ => Dispose())
        .Fail(_ => Dispose())
        .ThrowOnFail());

    /// <summary>Closes the room to others; without a list, all present members may stay.</summary>
    public Promise<LockedRoomSocketEvent> Lock(List<int>? permittedUserIds = null) =>
        Keep(sails!.Post(Url($"{Id}/lock"), new LockedRoomSocketEvent(userId, permittedUserIds ?? UserIds))
            .Select(static answer => answer.body!.ToObject<LockedRoomSocketEvent>()!)
            .Fail(_ => Dispose())
            .ThrowOnFail());

    public void Emit(SocketEvent message) => sails!.Post(Url($"{Id}/emit"), message);

    /// <summary>Tells the other members. Does nothing outside a room.</summary>
    public void Broadcast(SocketEvent message)
    {
        if (IsConnected)
        {
            sails!.Post(Url($"{Id}/broadcast"), message);
        }
    }

    public Observable<SocketEvent> MessageAsObservable() => eventSubject
        .Where(static publication => publication is { verb: "messaged", data: not null })
        .Select(static publication => publication.data!);

    public Observable<JoinedRoomSocketEvent> JoinedAsObservable() => MessageAsObservable().OfType<SocketEvent, JoinedRoomSocketEvent>();

    public Observable<LockedRoomSocketEvent> LockedAsObservable() => MessageAsObservable().OfType<SocketEvent, LockedRoomSocketEvent>();

    /// <summary>The member who has gone, by own will or because the server says so.</summary>
    public Observable<LeftRoomSocketEvent> LeftAsObservable() => MessageAsObservable()
        .Where(static message => message is LeftRoomSocketEvent || message.from == SocketEvent.Origin.Server)
        .Select(static message => message as LeftRoomSocketEvent ?? new LeftRoomSocketEvent(message));

    /// <summary>The room is no more.</summary>
    public Observable<Unit> ClosedAsObservable() => eventSubject
        .Where(static publication => publication.verb == "destroyed")
        .Select(static _ => Unit.Default);

    public void Dispose()
    {
        resources.Dispose();
        eventSubject.Dispose(callOnCompleted: false);
        sails = null;
    }

    private Promise<SocketEventHandler> Enter(Promise<SailsIO.AckWrapper> answer) => Keep(answer
        .Select(room =>
        {
            data = room.body!.ToObject<JoinedRoomSocketEvent>();
            return this;
        })
        .Fail(_ => Dispose()));

    private Promise<T> Keep<T>(Promise<T> promise)
    {
        resources.Add(promise);
        return promise;
    }
}
