using SDL;

namespace Marrowby.Engine;

/// <summary>The player's web browser.</summary>
public interface IBrowser
{
    /// <summary>Opens a web or mail address. False for any other kind, or if there is no browser.</summary>
    bool Open(string address);

    /// <summary>Opens the "file:" address of a page that the program itself has put there. Never for an address that came from outside.</summary>
    bool OpenOwnPage(string address) => Open(address);
}

public sealed class SystemBrowser : IBrowser
{
    // Addresses come from servers too: nothing that could start a program gets through.
    public bool Open(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" or "mailto" && Show(uri);

    public bool OpenOwnPage(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri is { IsFile: true, IsUnc: false } && uri.AbsolutePath.EndsWith(".html", StringComparison.Ordinal) && Show(uri);

    private static bool Show(Uri uri)
    {
        if (Host.Current is not WindowHost)
        {
            Log.Info($"Would open {uri.AbsoluteUri}");
            return true;
        }

        return SDL3.SDL_OpenURL(uri.AbsoluteUri);
    }
}
