using Data;
using Marrowby;
using R3;

namespace Api;

/// <summary>A player's standing in the train event, and the rankings.</summary>
public sealed class BusinessApi : ServerApi
{
    private const string path = "/api/businesses";

    public static Promise<Business> Create() => Post<Business>(path);

    /// <summary>Null for a player who hasn't taken part.</summary>
    public static Promise<Business?> Show(int userId) => Get<Business?>(path, new HTTPForm { { "user_id", userId } });

    public static Promise<BusinessPolling> Polling() => Get<BusinessPolling>(path + "/polling");

    /// <summary>With a user it answers the page on which that user stands.</summary>
    public static Promise<Pager<BusinessRanking>> PointRanking(int? page, int? userId) => Ranking("ranking", page, userId);

    /// <inheritdoc cref="PointRanking"/>
    public static Promise<Pager<BusinessRanking>> AssistRanking(int? page, int? userId) => Ranking("assist_ranking", page, userId);

    /// <summary>The event's flags are spelt with a capital.</summary>
    internal static HTTPForm With(HTTPForm form, string flag, bool isSet)
    {
        form.AddFlag(flag, isSet, "True");
        return form;
    }

    private static Promise<Pager<BusinessRanking>> Ranking(string name, int? page, int? userId)
    {
        var form = new HTTPForm();
        if (page is { } number)
        {
            form.Add("page", number);
        }

        if (userId is { } id)
        {
            form.Add("user_id", id);
        }

        return Get<Pager<BusinessRanking>>($"{path}/{name}", form);
    }
}

public sealed class BusinessFeverApi : ServerApi
{
    /// <summary>Asking starts a gold rush that is due, unless the player only looks.</summary>
    public static Promise<BusinessFever> Show(bool dontStart) => Get<BusinessFever>("/api/business_fever", BusinessApi.With([], "dont_start", dontStart));
}

public sealed class BusinessMvpApi : ServerApi
{
    public static Promise<BusinessMvpReward> ReceiveReward(int memberId) =>
        Post<BusinessMvpReward>("/api/business_mvps/receive_reward", new HTTPForm { { "member_id", memberId } });
}

public sealed class BusinessRewardApi : ServerApi
{
    public static Promise<Unit> Receive(int evtRewardId) =>
        Post("/api/businesses/rewards/receive", new HTTPForm { { "evt_business_reward_id", evtRewardId } }).AsUnit();
}
