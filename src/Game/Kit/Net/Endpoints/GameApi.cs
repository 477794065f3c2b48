using Marrowby;
using Newtonsoft.Json;
using R3;

namespace Api;

/// <summary>Requests that serve the game as a whole.</summary>
public sealed class GameApi : ServerApi
{
    private const string path = "/api/game";
    private static readonly TimeSpan longestForClock = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan reportDelay = TimeSpan.FromSeconds(0.5);

    /// <summary>When the question went out that was answered with the server's clock. Tries before it got no answer.</summary>
    public static DateTimeOffset ClockAskedAt { get; private set; }

    /// <summary>
    /// The server's clock and the state of the master data. Answered before the sign-in too. A late answer would set the
    /// clock wrong, so it counts as none: the player is told, and the server is asked again.
    /// </summary>
    public static Promise<Data.Env> Environment()
    {
        var deferred = new Deferred<Data.Env>();
        ApiRequest request = null!;
        request = Request<Data.Env>(
            path + "/environment",
            HTTPMethods.Get,
            null,
            answer =>
            {
                ClockAskedAt = request.SentAt;
                deferred.Resolve(answer);
            },
            null,
            res =>
            {
                deferred.Reject(new HTTPException(res));
                return true;
            },
            false);
        request.SetTimeout(longestForClock);
        return deferred;
    }

    public static Promise<Unit> Ping() => Get(path + "/ping").Select(static _ => Unit.Default);

    /// <summary>Resolves when this device may choose its server. Otherwise nothing happens at all.</summary>
    public static Promise<bool> CheckAccess()
    {
        var deferred = new Deferred<bool>();
        Request(path + "/check_access", HTTPMethods.Get, null, _ => deferred.Resolve(true), null, static _ => false, false);
        return deferred;
    }

    /// <summary>Where this version of the game finds its servers. The promise never fails; the player is told unless errors are ignored.</summary>
    public static Promise<Data.AppEnvironment> CheckVersionEndpoint(bool ignoreError)
    {
        var deferred = new Deferred<Data.AppEnvironment>();
        Request(
            path + "/check_version",
            HTTPMethods.Head,
            null,
            res => deferred.Resolve(new Data.AppEnvironment
            {
                endpoint = res.FirstHeader("client-mode") ?? "release",
                assetHost = res.FirstHeader("cdn-url") ?? AssetConfig.Host,
            }),
            null,
            _ => !ignoreError,
            false);
        return deferred;
    }

    /// <summary>Signs in. A failure goes to the player, and the promise stays pending.</summary>
    public static new Promise<ApiSession> Authenticate()
    {
        var deferred = new Deferred<ApiSession>();
        AuthRequest.SignIn(deferred.Resolve, OnErrorGlobal).Send();
        return deferred;
    }

    /// <summary>
    /// Takes an account over to this device, with the codes that its old device shows. Other signs are escaped, because a header takes
    /// plain letters only and the player must hear that the code is wrong.
    /// </summary>
    public static Promise<Unit> LinkDevice(string linkCode, string passCode) => Link(
        ("X-ACTION", "link-device"), ("X-LINKING-CODE", Uri.EscapeDataString(linkCode)), ("X-LINKING-PASS", Uri.EscapeDataString(passCode)))
        .Select(static _ => Unit.Default);

    /// <summary>Takes over the account that belongs to a social login.</summary>
    public static Promise<ApiSession> LinkDeviceForFacebook(string accessToken) => Link(
        ("X-ACTION", "facebook-link-device"), ("X-FACEBOOK-ACCESS-TOKEN", accessToken));

    /// <summary>Tells the server of a fault, after a moment in which the work that failed comes to rest.</summary>
    public static void ClientErrorReport(string errorMessage, string trace)
    {
        var param = new HTTPForm
        {
            { "message", errorMessage },
            { "trace", trace },
            { "system", JsonConvert.SerializeObject(DeviceReport.Make(), Formatting.Indented) },
        };
        Observable.Timer(reportDelay).Subscribe(_ => Post(path + "/client_error_report", param, concurrent: true));
    }

    private static Promise<ApiSession> Link(params (string Name, string Value)[] headers)
    {
        var deferred = new Deferred<ApiSession>();
        var request = AuthRequest.SignIn(deferred.Resolve, refusal =>
        {
            if (refusal.StatusCode == HTTPStatusCodes.Conflict)
            {
                deferred.Reject(new ServerConflict(refusal.ConflictMessage()));
            }
            else
            {
                OnErrorGlobal?.Invoke(refusal);
            }
        });
        foreach (var (name, value) in headers)
        {
            request.SetHeader(name, value);
        }

        request.Send();
        return deferred;
    }
}
