using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>
/// Stops the game's work and opens one window about an error. While it is open, further errors only stop the work again.
/// </summary>
public abstract class ErrorHandler : IDisposable
{
    private static INetworkScreens? screens;
    private IDisposable window = Disposable.Empty;

    protected string message = "";
    protected string detail = "";
    protected int errorCode;

    protected ErrorHandler() => Screens.AbortAll();

    /// <summary>An error window is open. Scenes don't change meanwhile.</summary>
    public static bool Showing { get; set; }

    /// <summary>Set once at start.</summary>
    public static INetworkScreens Screens
    {
        get => screens ?? throw new InvalidOperationException("The network has no screens to tell the player with.");
        set => screens = value;
    }

    /// <summary>
    /// Closes the window. Scenes can change from then on. Requests that were made beside the window are dropped, because one of
    /// them that stays without an answer would hold up the next scene.
    /// </summary>
    public virtual void Dispose()
    {
        window.Dispose();
        Showing = false;
        NetworkManager.Reset();
        GC.SuppressFinalize(this);
    }

    protected void OpenWindow(string name)
    {
        if (Showing)
        {
            Log.Warning("Different error in View.\nIgnoring: " + message + "\n\n" + detail);
            return;
        }

        Showing = true;
        try
        {
            window = Screens.ShowError(name, message, detail, errorCode, Dispose);
        }
        catch
        {
            // Without a window the player could not take this back, and no scene would ever change again.
            Showing = false;
            throw;
        }
    }
}
