using Marrowby;
using R3;

namespace Api;

/// <summary>Offers of friendship between players.</summary>
public sealed class FriendRequestApi : ServerApi
{
    private const string path = "/api/friend_requests";

    public static Promise<FriendRequestPagerModel> Sent(int page) => Index("/sent", page);

    public static Promise<FriendRequestPagerModel> Received(int page) => Index("/received", page);

    /// <summary>
    /// One of the callbacks tells, before the promise resolves, what has become of the offer: it waits for the other player, both had
    /// asked and are friends now, or it had been made before.
    /// </summary>
    public static Promise<Unit> Create(FriendUserModel user, int category, Action? onCreated, Action? onAccepted, Action? onAlreadyReported) =>
        Post(path, new HTTPForm { { "to_user_id", user.Id }, { "category", category } }).Done(response =>
        {
            var callback = response.StatusCode switch
            {
                HTTPStatusCodes.Created => onCreated,
                HTTPStatusCodes.ResetContent => onAccepted,
                HTTPStatusCodes.AlreadyReported => onAlreadyReported,
                _ => null,
            };
            callback?.Invoke();
        }).AsUnit();

    /// <summary>Gives the new tie.</summary>
    public static Promise<FriendModel> Accept(FriendRequestModel friendRequest) =>
        Post<Data.Friend>(MakePath(path, friendRequest.Id, "accept")).Select(static data => new FriendModel(data));

    public static Promise<Unit> Cancel(FriendRequestModel friendRequest) => Delete(MakePath(path, friendRequest.Id, "cancel")).AsUnit();

    private static Promise<FriendRequestPagerModel> Index(string list, int page) =>
        Get<Data.Pager<Data.FriendRequest>>(path + list, new HTTPForm { { "page", page } }).Select(static data => new FriendRequestPagerModel(data));
}
