using Marrowby;
using R3;

namespace Api;

/// <summary>Requests about the player that belong to no feature of their own.</summary>
public sealed class UserApi : ServerApi
{
    private const string path = "/api/user";

    /// <summary>Resolves with the name that was asked for.</summary>
    public static Promise<string> ChangeNickname(string nickname) =>
        Patch(path, new HTTPForm { { "nickname", nickname } }).Select(_ => nickname);

    /// <summary>The butler's gifts.</summary>
    public static Promise<ItemModel[]> ButlerAid() => Patch<ItemModel[]>(path + "/aid");

    /// <summary>What has been spent on crystals this month.</summary>
    public static Promise<int> CheckReceipt() =>
        Get<Dictionary<string, int>>(path + "/receipt").SelectWithCatch(static answer => answer["amount"]);

    /// <summary>Hands over what was earned while away. It is gone from the server then.</summary>
    public static Promise<Data.PoolingPoint> FlushPoolingPoint() => Post<Data.PoolingPoint>(path + "/flush_pooling_point");

    public static Promise<Data.CrystalDistribution> CrystalDistribution() =>
        Get<Data.CrystalDistribution>(path + "/crystal_distribution");

    public static Promise<Data.VisitorBundle> VisitorBundle() => Get<Data.VisitorBundle>(path + "/visitor_bundle");

    public static void RegisterPushToken(string token) =>
        Post(path + "/register_push_token", new HTTPForm { { "token", token } });

    public static Promise<Unit> AgreeToTerms() => Patch(path + "/agree_to_terms").AsUnit();

    /// <summary>An empty form means no.</summary>
    public static Promise<Unit> UpdatePushNotification(bool enabled) =>
        Patch(path + "/push_notification", enabled ? new HTTPForm { { "enabled", "True" } } : null).AsUnit();
}
