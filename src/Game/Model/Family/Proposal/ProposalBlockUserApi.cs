/*
 * Lists, adds and removes blocked players through one address, where the HTTP verb alone tells the
 * requests apart; blocking and unblocking name the player in the form and resolve without a value.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>Players whose proposals are refused unseen.</summary>
public sealed class ProposalBlockUserApi : ServerApi
{
    private const string path = "/api/proposal_block_users";

    public static Promise<FriendPagerModel> Index(int page) =>
        Get<Data.Pager<Data.Friend>>(path, new HTTPForm { { "page", page } }).Select(static data => new FriendPagerModel(data));

    public static Promise<Unit> Block(int userId) => Post(path, Of(userId)).AsUnit();

    public static Promise<Unit> UnBlock(int userId) => Delete(path, Of(userId)).AsUnit();

    private static HTTPForm Of(int userId) => new() { { "user_id", userId } };
}
