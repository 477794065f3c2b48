using System.Runtime.InteropServices;

namespace Marrowby;

/// <summary>
/// Signs this device in, without the player's help: the server refuses once with a challenge, the answer to it decides.
/// </summary>
public sealed class AuthRequest : HTTPRequest
{
    // Not the device's own name: that is often its owner's.
    private static readonly string from = Uri.EscapeDataString($"desktop@{RuntimeInformation.RuntimeIdentifier}");

    private bool isChallenging;

    public AuthRequest(
        Uri url,
        string sharedSecret,
        Action<ApiSession>? onSuccess,
        Action<AuthResponse>? onError,
        Action<HTTPResponse>? onComplete = null)
        : base(url, HTTPMethods.Post)
    {
        SetHeader("Accept", "application/json");
        SetHeader("App-Version", AppConfig.Version);
        SetHeader("From", from);
        SetHeader("User-Agent", ApiConfig.UserAgent);
        SetHeader("X-Vendor-Id", BundleInfo.Udid);
        this.onSuccess = response =>
        {
            onSuccess?.Invoke(JsonStreamDeserializer.Read<ApiSession>(response.Data));
            onComplete?.Invoke(response);
        };
        this.onError = response =>
        {
            var authResponse = new AuthResponse(response);
            if (!isChallenging && authResponse.CanChallenge)
            {
                isChallenging = true;
                authResponse.Challenge(sharedSecret);
                return;
            }

            onError?.Invoke(authResponse);
            onComplete?.Invoke(authResponse);
        };
    }

    /// <summary>Until the challenge has come it only asks for one. An answer to it is good once.</summary>
    protected override bool IsRepeatable => !isChallenging;

    /// <summary>A sign-in at the present game server, ready to be sent.</summary>
    public static AuthRequest SignIn(Action<ApiSession>? onSuccess, Action<AuthResponse>? onError) =>
        new(new Uri(ApiConfig.BaseUrl + "/authenticator/sign_in"), ApiConfig.SharedSecret, onSuccess, onError);
}
