/*
 * Carries the moves of avatar matching as room messages that differ by class, some with no field
 * of their own. SailsJson writes the class name beside the public fields, and a receiver that
 * doesn't know the name builds a plain SocketEvent, so renaming a class hides it from other
 * builds. The constructors leave from at Client; LeftAsObservable would take a Server message for
 * a departure.
 */
using SocketIO;

namespace Marrowby;

// What two players say to each other while they match their avatars.

public class AvatarSelectedSocketEvent : SocketEvent
{
    public int avatarId;

    public AvatarSelectedSocketEvent()
    {
    }

    public AvatarSelectedSocketEvent(int senderId, int avatarId)
        : base(senderId) => this.avatarId = avatarId;
}

public class AvatarConfirmedSocketEvent : SocketEvent
{
    /// <summary>
    /// Null is left out of the JSON and so arrives as null, while 0 is written and arrives as 0.
    /// </summary>
    public int? avatarId;

    public AvatarConfirmedSocketEvent()
    {
    }

    public AvatarConfirmedSocketEvent(int senderId, int? avatarId)
        : base(senderId) => this.avatarId = avatarId;
}

public class AvatarDisconfirmedSocketEvent : SocketEvent
{
    /// <summary>
    /// No constructor sets this, so it isn't sent unless the sender fills it in.
    /// </summary>
    public string? message;

    public AvatarDisconfirmedSocketEvent()
    {
    }

    public AvatarDisconfirmedSocketEvent(int senderId)
        : base(senderId)
    {
    }
}

public class AvatarListReceivedSocketEvent : SocketEvent
{
    public AvatarListReceivedSocketEvent()
    {
    }

    public AvatarListReceivedSocketEvent(int senderId)
        : base(senderId)
    {
    }
}

public class AvatarProposedSocketEvent : SocketEvent
{
    public AvatarProposedSocketEvent()
    {
    }

    public AvatarProposedSocketEvent(int senderId)
        : base(senderId)
    {
    }
}

public class AvatarProposedResultSocketEvent : SocketEvent
{
    public Data.LocationMatchingProposal proposal;

    public AvatarProposedResultSocketEvent()
    {
    }

    public AvatarProposedResultSocketEvent(int senderId, Data.LocationMatchingProposal proposal)
        : base(senderId) => this.proposal = proposal;
}

public class AvatarProposedRetrySocketEvent : SocketEvent
{
    /// <summary>
    /// False travels too, as only nulls are left out.
    /// </summary>
    public bool result;

    public AvatarProposedRetrySocketEvent()
    {
    }

    public AvatarProposedRetrySocketEvent(int senderId, bool result)
        : base(senderId) => this.result = result;
}
