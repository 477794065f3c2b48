using Newtonsoft.Json;

namespace Marrowby;

/// <summary>The result of a sign-in.</summary>
public readonly struct ApiSession
{
    /// <summary>The parameter names are the keys of the server's answer. Throws when one of them is missing.</summary>
    [JsonConstructor]
    public ApiSession(string access_token, string expires_at)
    {
        ArgumentException.ThrowIfNullOrEmpty(access_token);
        AccessToken = access_token;
        ExpiresAt = GameTime.Parse(expires_at);
    }

    public string AccessToken { get; }

    public GameTime ExpiresAt { get; }

    /// <summary>Seconds left; negative once it has run out.</summary>
    public double ExpiresFromNow() => (ExpiresAt - GameTime.Now).TotalSeconds;
}
