using Marrowby.Engine;

namespace Marrowby;

/// <summary>Tells player and server of a fault of the game itself, then starts the scene anew.</summary>
public sealed class ClientErrorHandler : ErrorHandler
{
    private const int clientFault = 100;

    private ClientErrorHandler(string exception, string trace)
    {
        if (!Showing)
        {
            Api.GameApi.ClientErrorReport(exception, trace);
        }

        errorCode = clientFault;

        // Starting anew doesn't mend the game's own files.
        message = Screens.TextOf(IsOfDamagedFile(exception) ? "ErrorWindow.DamagedFiles" : "ErrorWindow.ClientError");
        detail = exception + "\n" + trace;
        OpenWindow("ErrorWindow");
    }

    /// <summary>May be called on any thread; the window opens in the next frame.</summary>
    public static void Execute(string message, string trace) => MainThread.Post(() =>
    {
        try
        {
            _ = new ClientErrorHandler(message, trace);
        }
        catch (Exception e)
        {
            // Logging it as an error would lead straight back here.
            Log.Warning(e.Message + e.StackTrace);
            Screens.LoadTitle();
        }
    });

    /// <summary>A bundle that can't be opened comes out as none, and its first use fails.</summary>
    private static bool IsOfDamagedFile(string exception) =>
        exception.Contains(nameof(BundleException), StringComparison.Ordinal) || exception.Contains("'assetBundle' is null", StringComparison.Ordinal);

    public override void Dispose()
    {
        base.Dispose();
        if (!Screens.IsAtTitle)
        {
            Screens.Restart();
        }
    }
}
