using Model;
using R3;

namespace Marrowby;

/// <summary>The owner of a visited town, and the relation to the visitor.</summary>
public class NeighborUserModel : UserModel
{
    private readonly Data.UserRelationship relationship;

    public NeighborUserModel(Data.NeighborUser data, Mst mst)
        : base(data, mst)
    {
        relationship = data.relationship;
        Facilities = data.facilities;
        Avatars = data.avatars;
        Proposals = new ProposalCollection(data.proposals);
        StoredFacilities = [];
        KioskProductExist = data.kioskProductExist;
    }

    public bool IsRealFriend => relationship.isRealFriend;

    public bool IsGameFriend => relationship.isGameFriend;

    public bool IsRelation => relationship.isRelation;

    public bool IsFriend => IsRealFriend || IsGameFriend;

    public bool IsBothFriend => IsRealFriend && IsGameFriend;

    /// <summary>The stall there has something to sell.</summary>
    public bool KioskProductExist { get; }

    public bool IsBookmark
    {
        get => relationship.isBookmark;
        set => relationship.isBookmark = value;
    }

    /// <summary>How many towns the visitor has bookmarked.</summary>
    public int BookmarkCount
    {
        get => relationship.bookmarkCount;
        set => relationship.bookmarkCount = value;
    }

    public override UserProfileModel AsPlayer() => AsPlayer(IsRealFriend, IsGameFriend);

    public static Promise<UserProfileModel> PlayerInfo(int userId) =>
        Api.NeighborApi.PlayerInfo(userId).Select(static data => new UserProfileModel(data));

    /// <summary>The caller notes it in <see cref="IsBookmark"/> and <see cref="BookmarkCount"/>.</summary>
    public Promise<FriendModel> CreateBookmark() => Api.BookmarkApi.Create(Id);

    /// <inheritdoc cref="CreateBookmark"/>
    public Promise<Unit> RemoveBookmark() => Api.BookmarkApi.Remove(Id);
}
