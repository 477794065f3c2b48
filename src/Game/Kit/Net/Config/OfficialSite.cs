/*
 * Builds the addresses of outside pages anew at each use, so a change of environment or deployment
 * shows in the next read. Pages of the site are BaseUrl plus a path, often with the edition's
 * folder between, while store, community and sharing addresses come whole from Deployment.Current.
 * A missing site address throws InvalidOperationException, but an unset address in
 * Deployment.Current is just an empty string.
 */
namespace Marrowby;

/// <summary>The pages outside the game that its buttons open.</summary>
public static class OfficialSite
{
    /// <summary>
    /// Begins with a slash and ends without one, to fit between an origin without a closing slash
    /// and a path that starts with one.
    /// </summary>
    private const string info = AppConfig.IsJapanese ? "/unei" : "/zh/info";

    /// <summary>The server on this machine has no pages.</summary>
    public static bool IsThere => AppConfig.Environment.Current != AppEnvironment.Option.Local;

    public static string BaseUrl => Deployment.Find(static server => server.Site, "No Environment Defined!");

    /// <summary>
    /// Adds "/unei/index.html" in the Japanese edition and "/zh/info/" in the other.
    /// </summary>
    public static string WhatsNewURL => BaseUrl + info + (AppConfig.IsJapanese ? "/index.html" : "/");

    /// <summary>Plain text, shown within the game.</summary>
    public static string TermOfServiceURL => AssetConfig.BaseUrl + "/policies/TermsOfService.txt";

    /// <summary>
    /// Every system but Android gets the App Store, desktops included.
    /// </summary>
    public static string StoreURL => AppConfig.IsAndroid ? PlayStoreUrl : AppStoreUrl;

    public static string AppStoreUrl => Deployment.Current.AppStoreUrl;

    public static string PlayStoreUrl => Deployment.Current.PlayStoreUrl;

    public static string CommunityURL => Deployment.Current.CommunityUrl;

    public static string ShareTextURL => Deployment.Current.ShareTextUrl;

    /// <summary>
    /// Throws outside the Japanese edition, so callers have to check the edition first.
    /// </summary>
    public static string OfferWallURL => AppConfig.IsJapanese
        ? Deployment.Current.OfferWallUrl
        : throw new NotSupportedException("OfferWall not supported ! - 設定をiOSかAndroidにしてください");

    public static string PanelMissionURL => BaseUrl + "/help/panel_mission/index.html";

    public static string TwitterURL => AppConfig.IsJapanese
        ? Deployment.Current.TwitterUrl
        : throw new NotSupportedException("twitter not suppoorted");

    /// <summary>
    /// Only a null Invitation falls back to the site; an empty one passes the ?? and makes Find
    /// throw.
    /// </summary>
    public static string InvitationURL =>
        Deployment.Find(static server => server.Invitation ?? server.Site, "No Environment Defined!") + "/invitation";

    public static string ActOnSettlementPolicyURL => BaseUrl + info + "/fund/index.html";

    public static string SpecifiedCommercialTransactionActPolicyURL => BaseUrl + info + "/tokusyoho/index.html";

    public static string ContactURL => BaseUrl + info + "/question/application_index.html";

    public static string HelpURL => BaseUrl + info + "/help/index.html";

    public static string HelpLocationProposeURL => BaseUrl + info + "/help/location_propose/index.html";

    public static string ChangeModelURL => BaseUrl + info + "/faq/index.html#005";

    public static string PrivacyPolicyURL => BaseUrl + info + "/privacy/index.html";

    public static string AcceptableUsePolicyURL => BaseUrl + info + "/policy/index.html";

    /// <summary>
    /// Lies on the game server, not the site, so it needs Api to be set.
    /// </summary>
    public static string SerialCodeURL => ApiConfig.BaseUrl + "/coupon";
}
