namespace SocketIO;

/// <summary>Anything that the members of a room tell each other. The names of these classes travel along.</summary>
public class SocketEvent
{
    public int senderId;
    public Origin from;

    public SocketEvent()
    {
    }

    public SocketEvent(int senderId) => this.senderId = senderId;

    public enum Origin
    {
        Client = 0,
        Server = 1,
    }
}

public class RoomSocketEvent : SocketEvent
{
    /// <summary>The members, the host first.</summary>
    public List<int>? userIds;

    public RoomSocketEvent()
    {
    }

    public RoomSocketEvent(int senderId)
        : base(senderId)
    {
    }
}

/// <summary>A player has come in.</summary>
public class JoinedRoomSocketEvent : RoomSocketEvent
{
    /// <summary>The room.</summary>
    public int id;

    public JoinedRoomSocketEvent()
    {
    }

    public JoinedRoomSocketEvent(int senderId)
        : base(senderId)
    {
    }
}

/// <summary>From now on only these members stay, and no other player comes in.</summary>
public class LockedRoomSocketEvent : RoomSocketEvent
{
    public LockedRoomSocketEvent()
    {
    }

    public LockedRoomSocketEvent(int senderId, List<int> permittedUserIds)
        : base(senderId) => userIds = permittedUserIds;
}

public class DisconnectedRoomSocketEvent : RoomSocketEvent
{
}

/// <summary>The sender has gone.</summary>
public class LeftRoomSocketEvent : SocketEvent
{
    public LeftRoomSocketEvent()
    {
    }

    public LeftRoomSocketEvent(int senderId)
        : base(senderId)
    {
    }

    public LeftRoomSocketEvent(SocketEvent source)
        : base(source.senderId) => from = source.from;
}

public class ClosedRoomSocketEvent : SocketEvent
{
    public ClosedRoomSocketEvent() => from = Origin.Server;
}
