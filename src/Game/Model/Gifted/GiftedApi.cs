/*
 * Turns the steps in the life of the gifted child into requests, from its creation through its
 * leaving and homecoming to its rewards. It keeps no state: GiftedModel calls it and notes the
 * outcome in its own record once the answer is there. Pages of the ranking come from a second
 * class with an address of its own.
 */
using Marrowby;
using R3;

namespace Api;

/// <summary>The family's gifted child.</summary>
public sealed class GiftedApi : ServerApi
{
    private const string path = "/api/gifted";

    /// <summary>
    /// The gender travels as its enum number, so those numbers are part of the request.
    /// </summary>
    public static Promise<Data.GiftedAndAvatar> Create(AvatarModel.Gender gender) => Post<Data.GiftedAndAvatar>(path, new HTTPForm { { "gender", (int)gender } });

    /// <summary>Null while the family has none.</summary>
    public static Promise<Data.Gifted?> Show() => Get<Data.Gifted?>(path);

    /// <summary>The child as it comes home.</summary>
    public static Promise<AvatarModel> GetAvatar() => Get<AvatarModel>(MakePath(path, "avatar"));

    public static Promise<Unit> GoAway() => Patch(MakePath(path, "go_away")).AsUnit();

    /// <summary>
    /// A spouse without an id throws before anything is sent.
    /// </summary>
    public static Promise<AvatarModel> Marry(AvatarModel spouse) => Patch<AvatarModel>(MakePath(path, "marry"), new HTTPForm { { "avatar_id", spouse.id!.Value } });

    public static Promise<AvatarModel> Adopt() => Patch<AvatarModel>(MakePath(path, "adopt"));

    public static Promise<Unit> Refuse() => Patch(MakePath(path, "refuse")).AsUnit();

    public static Promise<Unit> ReceiveVisitReward() => Patch(MakePath(path, "receive_prince_reward")).AsUnit();

    public static Promise<Unit> ReceiveReward(int rewardId) => Post(MakePath(path, "receive_reward"), new HTTPForm { { "reward_id", rewardId } }).AsUnit();

    /// <summary>The player's place.</summary>
    public static Promise<int> Polling() => Get<int>(MakePath(path, "polling"));

    public static Promise<List<Data.ResponseGiftedDailyReward>> ReceiveDailyReward() => Patch<List<Data.ResponseGiftedDailyReward>>(MakePath(path, "receive_daily_reward"));
}

public sealed class GiftedRankingApi : ServerApi
{
    private const string path = "/api/gifted/ranking";

    /// <summary>
    /// The raw page is wrapped in its model here, so callers don't handle the record itself.
    /// </summary>
    public static Promise<GiftedRankingPagerModel> Index(int? page, int? userId) =>
        Get<Data.Pager<Data.GiftedRanking>>(path, EventRankingPage.Form(page, userId)).Select(static answer => new GiftedRankingPagerModel(answer));
}
