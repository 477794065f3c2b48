using System.Security.Cryptography;

namespace Marrowby.Engine;

/// <summary>What a login brought: a token, or an error, or neither when the player gave up.</summary>
public readonly record struct SocialLogin(string? Token, string? Error)
{
    public bool IsCancelled => Token is null && Error is null;
}

/// <summary>An account elsewhere that a game account can be tied to.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>The token of the present login, or null.</summary>
    string? Token { get; }
    IReadOnlyCollection<string> GrantedPermissions { get; }

    void Initialize(string applicationId, Action? done);
    void LogIn(IReadOnlyList<string>? permissions, Action<SocialLogin> answer);
    void LogOut();
    void SendEvent(string name, double? value = null);
    void SendPurchase(float amount, string currency, string product);
}

/// <summary>
/// One account on this device, always willing to log in: enough to tie a game to it and to take the game over again. Unless
/// the caller gives a name, one is drawn at random and kept, so that other players can't guess it.
/// </summary>
public sealed class LocalSocialNetwork(string? account = null) : ISocialNetwork
{
    private const string Key = "Platform/SocialAccount";

    private readonly HashSet<string> granted = [];

    public bool IsInitialized { get; private set; }
    public string? Token { get; private set; }
    public IReadOnlyCollection<string> GrantedPermissions => granted;

    public void Initialize(string applicationId, Action? done) => MainThread.Post(() =>
    {
        IsInitialized = true;
        done?.Invoke();
    });

    public void LogIn(IReadOnlyList<string>? permissions, Action<SocialLogin> answer) => MainThread.Post(() =>
    {
        Token = account ?? KnownAccount();
        granted.UnionWith(permissions ?? []);
        answer(new(Token, null));
    });

    public void LogOut()
    {
        Token = null;
        granted.Clear();
    }

    public void SendEvent(string name, double? value = null) { }
    public void SendPurchase(float amount, string currency, string product) { }

    private static string KnownAccount()
    {
        if (!Preferences.Has(Key))
        {
            Preferences.SetString(Key, Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16)));
            Preferences.Save();
        }

        return Preferences.GetString(Key);
    }
}
