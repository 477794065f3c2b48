/*
 * Pairs one offer's record with the other player and passes listing, creating, accepting and
 * cancelling on to FriendRequestApi. The player is either built from the record or, for a
 * relative, is the RelationUserModel that holds this offer, so the two then refer to each other.
 */
using Model;
using R3;

namespace Marrowby;

/// <summary>An offer of friendship that the player has sent or received.</summary>
public class FriendRequestModel : IIdentifiedModel
{
    private readonly Data.FriendRequest data;

    public FriendRequestModel(Data.FriendRequest data)
        : this(data, new FriendUserModel(data.user))
    {
    }

    /// <summary>For a relative, whose own record has brought the offer.</summary>
    public FriendRequestModel(Data.FriendRequest data, RelationUserModel user)
        : this(data, (FriendUserModel)user)
    {
    }

    /// <summary>
    /// Both public constructors end here. The relative's one needs its cast to FriendUserModel to
    /// pick this overload; without it, it would choose itself.
    /// </summary>
    private FriendRequestModel(Data.FriendRequest data, FriendUserModel user)
    {
        this.data = data;
        // A relative passes itself from its own constructor, before its FriendRequest is set, so
        // only store the reference here.
        User = user;
    }

    public int Id => data.id;

    /// <summary>The other player.</summary>
    public FriendUserModel User { get; }

    public bool IsSent => data.direction == Data.FriendRequest.Direction.sent;

    public bool IsReceived => data.direction == Data.FriendRequest.Direction.received;

    public FriendCategory Category => data.category;

    /// <summary>
    /// A category other than Real, Facebook or Game makes both this and IsForGame false.
    /// </summary>
    public bool IsForReal => Category is FriendCategory.Real or FriendCategory.Facebook;

    public bool IsForGame => Category == FriendCategory.Game;

    public static Promise<FriendRequestPagerModel> Sent(int page) => Api.FriendRequestApi.Sent(page);

    public static Promise<FriendRequestPagerModel> Received(int page) => Api.FriendRequestApi.Received(page);

    /// <inheritdoc cref="Api.FriendRequestApi.Create"/>
    public static Promise<Unit> Create(FriendUserModel friendUser, FriendCategory category, Action? onCreated, Action? onAccepted, Action? onAlreadyReported) =>
        Api.FriendRequestApi.Create(friendUser, (int)category, onCreated, onAccepted, onAlreadyReported);

    public Promise<FriendModel> Accept() => Api.FriendRequestApi.Accept(this);

    public Promise<Unit> Cancel() => Api.FriendRequestApi.Cancel(this);
}
