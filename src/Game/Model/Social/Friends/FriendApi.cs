/*
 * Sends requests about friends under one base path and wraps most answers in models before the
 * caller's promise resolves. Both friend lists go through Users, which builds the sorted and
 * filtered form, and both avatar lists go through Avatars, which addresses a single tie.
 * Popularity is handed on just as it was read.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The player's friends, their families, and players who can become friends.</summary>
public sealed class FriendApi : ServerApi
{
    private const string path = "/api/friends";

    /// <summary>Null when no player has that code.</summary>
    public static Promise<FriendUserModel?> Search(string userCode) =>
        Get<Data.FriendUser?>(path + "/search", new HTTPForm { { "user_code", userCode } }).Select(static data => data is null ? null : new FriendUserModel(data));

    public static Promise<FriendPagerModel> RealUsers(int page, List<int> rankCategories, string sort, bool isDesc, string searchName) =>
        Users("/real_users", page, rankCategories, sort, isDesc, searchName);

    public static Promise<FriendPagerModel> GameUsers(int page, List<int> rankCategories, string sort, bool isDesc, string searchName) =>
        Users("/game_users", page, rankCategories, sort, isDesc, searchName);

    public static Promise<RelationUserPagerModel> RelationUsers(int page) =>
        Get<Data.Pager<Data.RelationUser>>(path + "/relation_users", Page(page)).Select(static data => new RelationUserPagerModel(data));

    public static Promise<AvatarPagerModel> SentAvatars(FriendModel friend, int page) => Avatars(friend, "sent_avatars", page);

    public static Promise<AvatarPagerModel> ReceivedAvatars(FriendModel friend, int page) => Avatars(friend, "received_avatars", page);

    /// <param name="friendId">Of the tie, not of the player.</param>
    public static Promise<Unit> Delete(int friendId) => Delete(MakePath(path, friendId)).AsUnit();

    public static Promise<FriendPopularity> Popularity() => Get<FriendPopularity>(path + "/popularity");

    private static Promise<FriendPagerModel> Users(string list, int page, List<int> rankCategories, string sort, bool isDesc, string searchName)
    {
        var form = Page(page);
        form.Add("sort", sort);
        form.Add("order", isDesc ? "desc" : "asc");
        // A null or empty name leaves the field out, so the request carries no name filter.
        if (!string.IsNullOrEmpty(searchName))
        {
            form.Add("nickname", searchName);
        }

        // Adds one entry per category under the same key: [6, 7] adds two, an empty list none. A
        // null list throws here, straight to the caller and not through the promise.
        rankCategories.ForEach(category => form.Add("rank_categories[]", category));
        return Get<Data.Pager<Data.Friend>>(path + list, form).Select(static data => new FriendPagerModel(data));
    }

    /// <summary>
    /// The path takes friend.Id, which is the tie's id as in Delete; friend.User.Id would be a
    /// player's id and point at the wrong record.
    /// </summary>
    private static Promise<AvatarPagerModel> Avatars(FriendModel friend, string list, int page) =>
        Get<Data.Pager<AvatarModel>>(MakePath(path, friend.Id, list), Page(page)).Select(static data => new AvatarPagerModel(data));

    private static HTTPForm Page(int page) => new() { { "page", page } };
}
