/*
 * Turns a refused or unanswered request into an error window and decides where the player goes
 * afterwards. Execute builds one handler, whose base constructor first aborts all running work;
 * its own constructor then fills the texts and code and opens the window. When that window
 * disappears it calls Dispose, which uses the kept status to choose between title and restart.
 */
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>Tells the player what a server's refusal means, then leads back to the title or starts the scene anew.</summary>
public sealed class ServerErrorHandler : ErrorHandler
{
    /// <summary>
    /// Handed to the window as errorCode; these two must not be taken for HTTP statuses.
    /// </summary>
    private const int noAnswer = 200;
    private const int refused = 300;

    private readonly HTTPStatusCodes statusCode;

    /// <summary>
    /// OpenWindow passes message, detail and errorCode on at once, so they must be set before it.
    /// If another error is already showing, it only logs them and opens nothing.
    /// </summary>
    private ServerErrorHandler(HTTPErrorResponse res)
    {
        statusCode = res.StatusCode;
        errorCode = res.TimedOut ? noAnswer : refused;
        message = GenerateMessage(statusCode);
        detail = GenerateDetails(res);
        OpenWindowAccordingly();
    }

    public static void Execute(HTTPErrorResponse res) => _ = new ServerErrorHandler(res);

    public static string GenerateMessage(HTTPStatusCodes status) => Screens.TextOf(status switch
    {
        HTTPStatusCodes.ConnectionTimeout => "ErrorWindow.Timeout",
        HTTPStatusCodes.Unauthorized => "Errorwindow.Unauthorized",
        HTTPStatusCodes.NotAcceptable => "Errorwindow.NotAcceptable",
        HTTPStatusCodes.UpgradeRequired => "Errorwindow.UpgradeRequired",
        HTTPStatusCodes.ServiceUnavailable => "ErrorWindow.Maintenance",
        _ => "ErrorWindow.ServerError",
    });

    /// <summary>The server's own words where it has some, for the statuses that are meant for the player.</summary>
    public static string GenerateDetails(HTTPErrorResponse res) => res.StatusCode switch
    {
        HTTPStatusCodes.ConnectionTimeout => res.Exception?.Message ?? "",
        HTTPStatusCodes.PreconditionFailed => ServersWords(res, "ErrorWindow.DefaultPreconditionFailedMessage"),
        HTTPStatusCodes.ImATeapot => ServersWords(res, "ErrorWindow.DefaultImATeapotMessage"),
        HTTPStatusCodes.ServiceUnavailable => ServersWords(res, "ErrorWindow.DefaultMaintenanceMessage"),
        _ => "",
    };

    public override void Dispose()
    {
        // Clears Showing and resets the network first, because scenes don't change while an error
        // counts as shown.
        base.Dispose();
        if (statusCode is HTTPStatusCodes.Unauthorized or HTTPStatusCodes.PreconditionFailed or HTTPStatusCodes.ImATeapot
            or HTTPStatusCodes.UpgradeRequired or HTTPStatusCodes.ServiceUnavailable)
        {
            Screens.ReturnToTitle();
        }
        else
        {
            Screens.Restart();
        }
    }

    private static string ServersWords(HTTPErrorResponse res, string defaultKey)
    {
        try
        {
            // A missing body, a JSON null, or a missing or null message falls through to the
            // default text; an empty message is returned as it is.
            if (res.Data is not null
                && JsonStreamDeserializer.Read<Dictionary<string, string>?>(res.Data)?.GetValueOrDefault("message") is { } words)
            {
                return words;
            }
        }
        catch (JsonException)
        {
            // A page of some machine on the way says nothing to the player.
        }

        return Screens.TextOf(defaultKey);
    }

    /// <summary>
    /// Unauthorized gets the plain ErrorWindow, though closing it leads to the title too.
    /// </summary>
    private void OpenWindowAccordingly() => OpenWindow(statusCode switch
    {
        HTTPStatusCodes.PreconditionFailed or HTTPStatusCodes.ImATeapot => "ReturnToTitleWindow",
        HTTPStatusCodes.UpgradeRequired => "UpgradeWindow",
        HTTPStatusCodes.ServiceUnavailable => "MaintenanceWindow",
        _ => "ErrorWindow",
    });
}
