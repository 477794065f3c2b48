using Model;

namespace Marrowby;

/// <summary>A page of friends, or of players who can't propose.</summary>
public sealed class FriendPagerModel(Data.Pager<Data.Friend> data)
    : PagerModel<Data.Friend, FriendModel>(data, static entry => new FriendModel(entry));

/// <summary>A page of offers of friendship.</summary>
public sealed class FriendRequestPagerModel(Data.Pager<Data.FriendRequest> data)
    : PagerModel<Data.FriendRequest, FriendRequestModel>(data, static entry => new FriendRequestModel(entry));

/// <summary>A page of relatives.</summary>
public sealed class RelationUserPagerModel(Data.Pager<Data.RelationUser> data)
    : PagerModel<Data.RelationUser, RelationUserModel>(data, static entry => new RelationUserModel(entry));

/// <summary>A page whose records have become models.</summary>
public abstract class PagerModel<TRecord, TModel>(Data.Pager<TRecord> data, Converter<TRecord, TModel> convert) : IPaginatableModel<TModel>
{
    public int CurrentPage => data.currentPage;

    public int TotalPages => data.totalPages;

    public int PerPage => data.perPage;

    public List<TModel> Entries { get; set; } = [.. Array.ConvertAll(data.entries, convert)];
}
