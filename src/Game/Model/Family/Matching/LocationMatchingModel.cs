using R3;

namespace Marrowby;

/// <summary>A stage of a meeting of two players. Each hands the room on to the next, and none closes it by ending.</summary>
public abstract class LocationMatchingModel(UserModel user, SocketEventHandler room) : IDisposable
{
    protected readonly UserModel user = user;
    protected readonly SocketEventHandler room = room;
    protected readonly CompositeDisposable disposables = new();

    protected LocationMatchingModel(LocationMatchingModel previous)
        : this(previous.user, previous.room)
    {
    }

    /// <summary>The player who takes an avatar in hosts the room.</summary>
    public bool IsReceiver => room.IsHost;

    public bool IsSender => room.IsGuest;

    public virtual void Dispose()
    {
        disposables.Dispose();
        GC.SuppressFinalize(this);
    }
}
