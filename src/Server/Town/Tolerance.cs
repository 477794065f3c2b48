namespace Marrowby.Server;

/// <summary>How far the clocks of client and server may differ before a request counts as wrong.</summary>
internal static class Tolerance
{
    /// <summary>Countdowns of the client end on whole seconds, and its requests wait for one another.</summary>
    public static readonly TimeSpan Early = TimeSpan.FromSeconds(5);

    /// <summary>Whether a moment has come, as a client may see it.</summary>
    public static bool HasCome(this Call call, GameTime moment) => moment <= call.Now + Early;

    /// <summary>Whether a time is over even for a client whose clock is behind, or whose request was long on its way.</summary>
    public static bool IsOver(this Call call, GameTime end) => end + Early < call.Now;
}
