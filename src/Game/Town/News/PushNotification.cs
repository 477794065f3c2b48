using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells the server how it reaches this device while the game is closed, where the system has a way for that.</summary>
public class PushNotification : SingletonBehaviour<PushNotification>
{
    private IPushMessages binding = null!;
    private string? token;

    public bool IsRegistered => token is not null;

    public string Token => token ?? "";

    /// <summary>A failure is not tried again before the game is loaded anew.</summary>
    public void RegisterPushToken()
    {
        token = null;
        binding.Register(NativeConfig.GooglePlay.senderId);
    }

    protected override void SingleAwake()
    {
        binding = Platform.Push;
        binding.Registered += OnRegistered;
    }

    protected override void OnDestroyed()
    {
        binding?.Registered -= OnRegistered;
        base.OnDestroyed();
    }

    /// <summary>The player is back, and needs no reminders.</summary>
    protected override void OnApplicationPause(bool paused)
    {
        if (!paused && IsRegistered)
        {
            binding.ClearShown();
        }
    }

    private void OnRegistered(string token)
    {
        this.token = token;
        if (token.Length > 0)
        {
            Api.UserApi.RegisterPushToken(token);
        }
    }
}
