/*
 * Lists, adds and removes bookmarks through requests to the game server, each of which returns a
 * promise.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Bookmarks on the towns of other players.</summary>
public sealed class BookmarkApi : ServerApi
{
    private const string path = "/api/bookmarks";

    /// <summary>All of them at once.</summary>
    public static Promise<List<Data.Friend>> Index() => Get<List<Data.Friend>>(path);

    /// <summary>
    /// Wraps the friend record in the server's answer, so the caller can show the new bookmark
    /// without calling Index again.
    /// </summary>
    public static Promise<FriendModel> Create(int userId) => Post<Data.Friend>(path, Of(userId)).Select(static data => new FriendModel(data));

    public static Promise<Unit> Remove(int userId) => Delete(path + "/remove", Of(userId)).AsUnit();

    private static HTTPForm Of(int userId) => new() { { "to_user_id", userId } };
}
