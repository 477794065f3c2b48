namespace Marrowby.Engine;

/// <summary>Messages that a server sends to the device.</summary>
public interface IPushMessages
{
    event Action<string>? Registered;
    event Action<string>? Failed;
    event Action<IReadOnlyDictionary<string, string>>? Received;

    /// <summary>Asks for a token; the answer comes later.</summary>
    void Register(string sender);
    void ClearShown();
}

/// <summary>Always fails to register, because no desktop has a push service; the game works without one.</summary>
public sealed class NoPushMessages : IPushMessages
{
    public event Action<string>? Registered { add { } remove { } }
    public event Action<string>? Failed;
    public event Action<IReadOnlyDictionary<string, string>>? Received { add { } remove { } }

    public void Register(string sender) => MainThread.Post(() => Failed?.Invoke("There is no push service on this system."));
    public void ClearShown() { }
}
