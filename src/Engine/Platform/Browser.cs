using SDL;

namespace Marrowby.Engine;

/// <summary>The player's web browser.</summary>
public interface IBrowser
{
    /// <summary>Opens a web or mail address. False for any other kind, or if there is no browser.</summary>
    bool Open(string address);
}

public sealed class SystemBrowser : IBrowser
{
    public bool Open(string address)
    {
        // Addresses come from servers too: nothing that could start a program gets through.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto")) return false;
        if (Host.Current is not WindowHost)
        {
            Log.Info($"Would open {uri.AbsoluteUri}");
            return true;
        }
        return SDL3.SDL_OpenURL(uri.AbsoluteUri);
    }
}
