using System.Globalization;
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>
/// Ties the game account to an account of the social network, so that it can be taken to another device, and tells the network of
/// milestones.
/// </summary>
public static class SocialNetworkHelper
{
    /// <summary>An operator has named a network. Without one there is no account that a town could be tied to.</summary>
    public static bool IsThere => Deployment.Current.SocialAppId.Length > 0;

    private static readonly int[] levelMilestones = [5, 10, 20, 30, 40, 50];
    private static readonly int[] rankMilestones = [6, 11, 16, 21, 26];

    /// <summary>Once for each run of the program. Later calls only tell that the game is there.</summary>
    public static void Initialize(Action? onInitComplete)
    {
        if (Platform.SocialNetwork.IsInitialized)
        {
            ActivateApp(onInitComplete);
        }
        else
        {
            Platform.SocialNetwork.Initialize(Deployment.Current.SocialAppId, () => ActivateApp(onInitComplete));
        }
    }

    public static void ActivateApp(Action? action)
    {
        Platform.SocialNetwork.SendEvent("activate_app");
        action?.Invoke();
    }

    // ---- Milestones

    public static void AppEventLogin() => Platform.SocialNetwork.SendEvent("login");

    public static void AppEventTutorialComplete() => Platform.SocialNetwork.SendEvent("tutorial_completion");

    public static void AppEventArrivalLevel(int level) => SendMilestone("arrival_level_", level, levelMilestones);

    public static void AppEventArrivalRank(int rank) => SendMilestone("arrival_rank_", rank, rankMilestones);

    public static void AppEventPurchase(string productId, double price, string currency) =>
        Platform.SocialNetwork.SendPurchase((float)price, currency, productId);

    // ---- The account

    /// <summary>Gives the token of a new login. The player hears when there is none, and then nothing follows.</summary>
    public static Promise<string> SocialLogin()
    {
        Logout();
        return FacebookLogin(null);
    }

    public static void Logout() => Platform.SocialNetwork.LogOut();

    public static Promise<string> FacebookLogin(List<string>? permissions)
    {
        var deferred = new Deferred<string>();
        Platform.SocialNetwork.LogIn(permissions, login =>
        {
            if (login.Token is { } token)
            {
                deferred.Resolve(token);
            }
            else if (login.Error is { } error)
            {
                deferred.Reject(new InvalidOperationException(error));
            }
            else
            {
                deferred.Dispose();
            }
        });
        Promise<string> promise = deferred;
        return promise
            .Fail(static _ =>
            {
                ConfirmWindow.GenerateOK(Localization.Get("Facebook.Login.Result.Fail"));
                Logout();
            })
            .Disposed(static () => ConfirmWindow.GenerateOK(Localization.Get("Facebook.Login.Result.Cancel")));
    }

    public static bool CheckApprovedPermissions(List<string> requirePermissions) =>
        requirePermissions.TrueForAll(static permission => Platform.SocialNetwork.GrantedPermissions.Contains(permission));

    /// <summary>
    /// Ties the accounts. When the other account has a town already, the player may take that one over to this device, or is told
    /// that nothing changes.
    /// </summary>
    public static void SocialLink(Action onSuccess, bool canLinkDevice)
    {
        var accessToken = "";
        SocialLogin()
            .Then(token => Api.SocialLinksApi.Create(Data.SocialLinks.Type.facebook, accessToken = token))
            .WithLock()
            .Done(_ =>
            {
                ConfirmWindow.GenerateOK(Localization.Get("SocialLinks.Link.Facebook.Success"));
                SocialLinksUtil.SaveLinkFlag();
                onSuccess();
                if (Game.Mst.SocialMissions.Find(static mission => mission.Category == SocialMissionModelEnums.MissionCategory.facebook_link) is { } mission)
                {
                    Api.SocialMissionsApi.Complete(mission.Id);
                }
            })
            .Conflict(_ =>
            {
                if (canLinkDevice)
                {
                    OnConflictSocialLink(accessToken);
                }
                else
                {
                    ConfirmWindow.GenerateOK(Localization.Get("SocialLinks.Link.Conflict.NoUpdate"));
                }
            });
    }

    /// <summary>Asks whether to go on with the town of the other account on this device.</summary>
    public static void OnConflictSocialLink(string accessToken) =>
        ConfirmWindow.GenerateYesNo(Localization.Get("SocialLinks.Link.Conflict.Setting")).onOK = _ => Api.GameApi.LinkDeviceForFacebook(accessToken)
            .WithLock()
            .Done(static _ =>
            {
                SocialLinksUtil.SaveLinkFlag();
                ConfirmWindow.GenerateOK(Localization.Get("SocialLinks.LinkDevice.Success")).Then(ErrorHandler.Screens.ReturnToTitle);
            });

    /// <summary>The makers' page there.</summary>
    public static void OpenFacebookPage() => Platform.Browser.Open(string.Format(CultureInfo.InvariantCulture, Deployment.Current.SocialPageUrl, GetFacebookPageId()));

    public static string GetFacebookPageId() => Deployment.Current.SocialPageId;

    private static void SendMilestone(string name, int reached, int[] milestones)
    {
        if (Array.IndexOf(milestones, reached) >= 0)
        {
            Platform.SocialNetwork.SendEvent(name + reached.ToString(CultureInfo.InvariantCulture));
        }
    }
}
