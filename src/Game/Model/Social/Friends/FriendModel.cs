using Model;
using R3;

namespace Marrowby;

/// <summary>A friend, or a player whose town has a bookmark.</summary>
public class FriendModel(Data.Friend data) : IIdentifiedModel
{
    /// <summary>How many towns may have a bookmark, by the class of one's own rank.</summary>
    public static readonly IReadOnlyDictionary<MstRank.Categories, int> BOOKMARK_LIMIT_BY_RANK_CATEGORY = new Dictionary<MstRank.Categories, int>
    {
        [MstRank.Categories.Under] = 5,
        [MstRank.Categories.Lower] = 6,
        [MstRank.Categories.Middle] = 7,
        [MstRank.Categories.Upper] = 8,
        [MstRank.Categories.Rich] = 9,
        [MstRank.Categories.Viscount] = 10,
        [MstRank.Categories.Earl] = 11,
        [MstRank.Categories.Wildgraf] = 12,
        [MstRank.Categories.Waldgraf] = 13,
        [MstRank.Categories.Raugraf] = 14,
        [MstRank.Categories.Landgraf] = 15,
        [MstRank.Categories.Burggraf] = 16,
        [MstRank.Categories.Altgraf] = 17,
        [MstRank.Categories.Reichsgraf] = 18,
        [MstRank.Categories.Royal] = 19,
        [MstRank.Categories.King] = 20,
    };

    /// <summary>Of the tie, not of the player.</summary>
    public int Id => data.id;

    public FriendCategory Category => data.category;

    public FriendUserModel User { get; } = new(data.user);

    public int SentAvatarCount => data.sentAvatarCount;

    public int ReceivedAvatarCount => data.receivedAvatarCount;

    public bool IsGame => Category == FriendCategory.Game;

    public static int BookmarkCountMax => BOOKMARK_LIMIT_BY_RANK_CATEGORY[MstRank.Categories.Landgraf];

    public static Promise<FriendPagerModel> RealUsers(int page, List<int> rankCategories, string sort, bool isDesc, string searchName) =>
        Api.FriendApi.RealUsers(page, rankCategories, sort, isDesc, searchName);

    public static Promise<FriendPagerModel> GameUsers(int page, List<int> rankCategories, string sort, bool isDesc, string searchName) =>
        Api.FriendApi.GameUsers(page, rankCategories, sort, isDesc, searchName);

    public static Promise<RelationUserPagerModel> RelationUsers(int page) => Api.FriendApi.RelationUsers(page);

    public static Promise<List<FriendModel>> Bookmarks() =>
        Api.BookmarkApi.Index().Select(static rows => rows.ConvertAll(static row => new FriendModel(row)));

    /// <summary>Null when no player has that code.</summary>
    public static Promise<FriendUserModel?> Search(string userCode) => Api.FriendApi.Search(userCode);

    /// <param name="friendId">Of the tie, not of the player.</param>
    public static Promise<Unit> Delete(int friendId) => Api.FriendApi.Delete(friendId);

    public static Promise<FriendPopularity> Popularity() => Api.FriendApi.Popularity();

    /// <summary>Those who have married into the friend's family.</summary>
    public Promise<AvatarPagerModel> SentAvatars(int page) => Api.FriendApi.SentAvatars(this, page);

    /// <summary>Those who have come from there.</summary>
    public Promise<AvatarPagerModel> ReceivedAvatars(int page) => Api.FriendApi.ReceivedAvatars(this, page);
}
