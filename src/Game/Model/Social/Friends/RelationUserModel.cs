namespace Marrowby;

/// <summary>A player whose family is related to one's own.</summary>
public class RelationUserModel : FriendUserModel
{
    public RelationUserModel(Data.RelationUser data)
        : base(data)
    {
        if (data.friendRequest is { } request)
        {
            FriendRequest = new FriendRequestModel(request, this);
        }
    }

    /// <summary>The offer that waits between the two players.</summary>
    public FriendRequestModel? FriendRequest { get; }

    public bool FriendRequested => FriendRequest is not null;
}
