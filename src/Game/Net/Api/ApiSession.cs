namespace Marrowby;

/// <summary>The result of a sign-in. The parameter names are the keys of the server's answer.</summary>
public readonly struct ApiSession(string access_token, string expires_at)
{
    public string AccessToken { get; } = access_token;

    public GameTime ExpiresAt { get; } = GameTime.Parse(expires_at);

    /// <summary>Seconds left; negative once it has run out.</summary>
    public double ExpiresFromNow() => (ExpiresAt - GameTime.Now).TotalSeconds;
}
