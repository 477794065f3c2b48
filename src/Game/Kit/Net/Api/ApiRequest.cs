using System.Security.Cryptography;
using System.Text;

namespace Marrowby;

/// <summary>
/// A request to the game server, with its headers and its signature. "Locked" is answered by asking once more after a
/// moment; a conflict goes to a callback of its own.
/// </summary>
public class ApiRequest : HTTPRequest
{
    private const int maxRetries = 1;
    private static readonly TimeSpan retryInterval = TimeSpan.FromSeconds(0.3);
    private static readonly string language = DeviceLanguage.FindLanguageCode();
    private static readonly string version = AppConfig.Version;
    private static readonly string userAgent = ApiConfig.UserAgent;

    private int retryCount;

    public ApiRequest(
        string? accessToken,
        Uri url,
        HTTPMethods method,
        HTTPForm? form,
        Action<HTTPResponse>? onSuccess,
        Action<string?>? onConflict,
        Action<HTTPErrorResponse>? onError,
        Action<HTTPResponse>? onComplete)
        : base(url, method, form)
    {
        AccessToken = accessToken;
        SetHeader("Accept-DateTime", GameTime.Now.ToString("R"));
        SetHeader("Accept-Language", language);
        SetHeader("App-Version", version);
        SetHeader("User-Agent", userAgent);
        if (!string.IsNullOrEmpty(accessToken))
        {
            SetHeader("Authorization", Credentials(accessToken));
        }

        Sign();
        this.onSuccess = onSuccess;
        this.onError = res => OnError(new ApiErrorResponse(res), onConflict, onError);
        this.onComplete = onComplete;
    }

    /// <summary>Who the request comes from; none before the first sign-in.</summary>
    public string? AccessToken { get; private set; }

    /// <summary>The last answer was "locked", and the request is about to go out again.</summary>
    public bool IsRetryScheduled { get; private set; }

    /// <summary>How often the request went out again because the sign-in had run out.</summary>
    public int SignInCount { get; private set; }

    /// <summary>Part of a load: the player waits for all of it, so it is sent again by itself when its line breaks. A write needs its Request-Id for that.</summary>
    public bool IsLoading { get; init; }

    protected override bool IsRepeatable => IsLoading || base.IsRepeatable;

    public bool ShouldUseContentMD5() => Method.IsWrite() && Form is { Encoded.Length: > 0 };

    /// <summary>A keyed digest of path, fields and access token: the server takes no write that was changed on its way.</summary>
    public string GenerateContentMD5()
    {
        using var digest = IncrementalHash.CreateHMAC(HashAlgorithmName.MD5, Encoding.UTF8.GetBytes(ApiConfig.SharedSecret));
        digest.AppendData(Encoding.UTF8.GetBytes(Url.AbsolutePath));
        digest.AppendData(Form?.Encoded ?? []);
        digest.AppendData(Encoding.UTF8.GetBytes(AccessToken ?? ""));
        return Convert.ToHexStringLower(digest.GetHashAndReset());
    }

    public bool ShouldAutoRetry(HTTPErrorResponse res) =>
        !string.IsNullOrEmpty(AccessToken) && retryCount < maxRetries && res.StatusCode == HTTPStatusCodes.Locked;

    public override void Retry(Action<HTTPResponse>? onComplete = null)
    {
        IsRetryScheduled = false;
        Sign();
        base.Retry(onComplete);
        retryCount++;
    }

    public void RetryWithNewAccessToken(string accessToken, Action<HTTPResponse>? onComplete = null)
    {
        AccessToken = accessToken;
        SignInCount++;
        SetHeader("Authorization", Credentials(accessToken));
        Retry(onComplete);
    }

    /// <summary>The header value by which a server knows the player.</summary>
    internal static string Credentials(string accessToken) => $"Token token=\"{accessToken}\"";

    private void Sign()
    {
        if (ShouldUseContentMD5())
        {
            SetHeader("Content-MD5", GenerateContentMD5());
        }
    }

    private void OnError(ApiErrorResponse res, Action<string?>? onConflict, Action<HTTPErrorResponse>? onError)
    {
        if (ShouldAutoRetry(res))
        {
            IsRetryScheduled = true;
            res.ScheduleRetry(retryInterval);
        }
        else if (onConflict is not null && res.StatusCode == HTTPStatusCodes.Conflict)
        {
            onConflict(res.Message);
        }
        else
        {
            onError?.Invoke(res);
        }
    }
}
