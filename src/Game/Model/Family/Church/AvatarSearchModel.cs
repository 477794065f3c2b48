namespace Marrowby;

/// <summary>An avatar of another family that a search has found.</summary>
public class AvatarSearchModel : AvatarModel
{
    /// <summary>Absent unless the owner is a friend.</summary>
    public Data.Friend? friend;

    private FriendModel? friendModel;

    /// <summary>Only for the family of a friend.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public FriendModel Friend => friendModel ??= Befriend();

    private FriendModel Befriend()
    {
        friend!.user = new Data.FriendUser { id = user.id, level = user.level, nickname = user.nickname, mstRankId = user.mstRankId, headAvatar = user.headAvatar };
        return new FriendModel(friend);
    }
}

/// <summary>A page of avatars that look for a partner.</summary>
public class AvatarSearchPagerModel(Data.Pager<AvatarSearchModel> data)
{
    public int TotalPages => data.totalPages;

    public int CurrentPage => data.currentPage;

    public int PerPage => data.perPage;

    public List<AvatarSearchModel> Entries { get; } = [.. data.entries ?? []];
}
