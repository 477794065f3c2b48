using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// The one road to the game server. Endpoint classes derive from it to reach the verbs by their bare names.
/// </summary>
/// <remarks>
/// Requests travel one at a time, in order, unless they are marked concurrent. A promise is resolved by success, and
/// rejected by a conflict (<see cref="ServerConflict"/>, no window) or by any other refusal (<see cref="HTTPException"/>,
/// after which the player is told). Without an answer, or while the sign-in is renewed, it stays pending and the same
/// request goes out again. All on the main thread.
/// </remarks>
public partial class ServerApi
{
    /// <summary>Sign-ins for one request; a server that refuses a fresh token twice won't change its mind.</summary>
    private const int maxSignIns = 2;

    private static readonly ApiResponseCacher cache = new();
    private static readonly ApiRequestQueue requestQueue = new();
    private static readonly List<ApiRequest> authPendingRequestQueue = [];
    private static string? accessToken;
    private static bool isAuthenticating;

    protected ServerApi()
    {
    }

    /// <summary>Hears of every failure that the caller doesn't keep to itself.</summary>
    public static Action<HTTPErrorResponse>? OnErrorGlobal { get; private set; }

    /// <summary>Hears of requests in the queue that got no answer; it has to send them again.</summary>
    public static Action<HTTPErrorResponse>? OnTimeoutGlobal { get; private set; }

    /// <summary>By which the server knows the player; null before the first sign-in.</summary>
    public static string? AccessToken => accessToken;

    /// <summary>Called before a write joins the queue, so that what happened earlier and has not been told yet can go first.</summary>
    public static Action? BeforeWrite { get; set; }

    /// <summary>The crystals that the player has just agreed to pay. Writes that are made meanwhile name them to the server.</summary>
    public static int? AgreedPrice { get; set; }

    /// <summary>While set, all requests go out at once, as loading screens want it.</summary>
    public static bool ForceConcurrent { get; set; }

    /// <summary>Whether something in the queue that changes what the server keeps has no answer yet.</summary>
    public static bool HasUnansweredWrites => requestQueue.HasWrites;

    public static void Initialize(Action<HTTPErrorResponse> OnError, Action<HTTPErrorResponse> OnTimeout)
    {
        OnErrorGlobal = OnError;
        OnTimeoutGlobal = OnTimeout;
    }

    public static void SetAccessToken(ApiSession session) => accessToken = session.AccessToken;

    /// <summary>Forgets everything under way except the access token. What is on its way must be dropped besides.</summary>
    public static void Clear()
    {
        ForceConcurrent = false;
        cache.Clear();
        requestQueue.Clear();
        isAuthenticating = false;
        authPendingRequestQueue.Clear();
    }

    public static Promise<HTTPResponse> Get(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise(path, HTTPMethods.Get, param, concurrent);

    public static Promise<HTTPResponse> Head(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise(path, HTTPMethods.Head, param, concurrent);

    public static Promise<HTTPResponse> Post(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise(path, HTTPMethods.Post, param, concurrent);

    public static Promise<HTTPResponse> Put(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise(path, HTTPMethods.Put, param, concurrent);

    public static Promise<HTTPResponse> Patch(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise(path, HTTPMethods.Patch, param, concurrent);

    public static Promise<HTTPResponse> Delete(string path, HTTPForm? param = null, bool concurrent = false) =>
        RequestAsPromise(path, HTTPMethods.Delete, param, concurrent);

    public static Promise<HTTPResponse> RequestAsPromise(string path, HTTPMethods method, HTTPForm? param, bool concurrent)
    {
        var deferred = new Deferred<HTTPResponse>();
        Request(
            path,
            method,
            param,
            deferred.Resolve,
            message => deferred.Reject(new ServerConflict(message)),
            res =>
            {
                deferred.Reject(new HTTPException(res));
                return true;
            },
            concurrent);
        return deferred;
    }

    /// <summary>
    /// Sends a request and calls back. <paramref name="onError"/> returns true to show the error window; without it the window always shows.
    /// </summary>
    public static ApiRequest Request(
        string path,
        HTTPMethods method,
        HTTPForm? param,
        Action<HTTPResponse>? onSuccess,
        Action<string?>? onConflict,
        Func<HTTPErrorResponse, bool>? onError,
        bool concurrent)
    {
        if (method.IsWrite() && !concurrent)
        {
            BeforeWrite?.Invoke();
            if (AgreedPrice is { } price)
            {
                param ??= [];
                param.Add("need_crystal", price);
            }
        }

        var isConcurrent = concurrent || ForceConcurrent;
        var req = new ApiRequest(
            accessToken,
            new Uri(ApiConfig.BaseUrl + path),
            method,
            param,
            onSuccess,
            onConflict,
            res => RouteError(res, onError),
            OnComplete)
        {
            IsLoading = ForceConcurrent && !concurrent,
        };
        if (ShouldGenerateRequestId(req, concurrent))
        {
            req.SetHeader("Request-Id", GenerateRequestId());
        }

        if (isConcurrent)
        {
            req.Send();
        }
        else
        {
            requestQueue.Enqueue(req);
        }

        return req;
    }

    public static string MakePath(params object[] identifiers) => string.Join('/', identifiers);

    /// <summary>Writes of the queue and of loads may be sent again unasked, so they need a name to be known by.</summary>
    public static bool ShouldGenerateRequestId(HTTPRequest req, bool concurrent) => req.Method.IsWrite() && !concurrent;

    public static string GenerateRequestId() => Convert.ToBase64String(Guid.NewGuid().ToByteArray()).Replace("==", "");

    public static bool ShouldAuthenticate(HTTPResponse res) =>
        res.Request is ApiRequest { TimeoutCount: 0, SignInCount: < maxSignIns }
        && res.StatusCode is HTTPStatusCodes.Unauthorized or HTTPStatusCodes.AuthenticationTimeout;

    public static bool ShouldTriggerTimeoutGlobal(HTTPResponse res) =>
        res.StatusCode == HTTPStatusCodes.ConnectionTimeout && requestQueue.Exists(res.Request);

    /// <summary>One sign-in serves all requests that were sent with the old token, however late they are refused.</summary>
    public static void ReauthenticateAndRetry(HTTPResponse res)
    {
        var req = (ApiRequest)res.Request;
        authPendingRequestQueue.Add(req);
        if (isAuthenticating)
        {
            return;
        }

        if (req.AccessToken == accessToken)
        {
            Authenticate();
        }
        else
        {
            MainThread.Post(ResendAuthPending);
        }
    }

    /// <summary>After a failure nothing more is tried until <see cref="Clear"/>.</summary>
    public static void Authenticate()
    {
        isAuthenticating = true;
        AuthRequest.SignIn(
            session =>
            {
                SetAccessToken(session);
                isAuthenticating = false;
                ResendAuthPending();
            },
            OnErrorGlobal).Send();
    }

    public static void OnErrorWithGlobal(HTTPErrorResponse res, Func<HTTPErrorResponse, bool>? onError)
    {
        if (onError is null || onError(res))
        {
            OnErrorGlobal?.Invoke(res);
        }
    }

    private static void ResendAuthPending()
    {
        var waiting = authPendingRequestQueue.ToArray();
        authPendingRequestQueue.Clear();
        foreach (var req in waiting)
        {
            req.RetryWithNewAccessToken(accessToken!);
        }
    }

    private static void RouteError(HTTPErrorResponse res, Func<HTTPErrorResponse, bool>? onError)
    {
        if (ShouldAuthenticate(res))
        {
            ReauthenticateAndRetry(res);
        }
        else if (ShouldTriggerTimeoutGlobal(res))
        {
            OnTimeoutGlobal?.Invoke(res);
        }
        else
        {
            OnErrorWithGlobal(res, onError);
        }
    }

    /// <summary>Lets the next request go, unless this one will be sent again and so keeps its place.</summary>
    private static void OnComplete(HTTPResponse res)
    {
        if (ShouldAuthenticate(res) || ShouldTriggerTimeoutGlobal(res) || ((ApiRequest)res.Request).IsRetryScheduled)
        {
            return;
        }

        if (requestQueue.IsFirst(res.Request))
        {
            requestQueue.DequeueAndSendNext();
        }
    }
}
