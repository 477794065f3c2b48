/*
 * Writes requests and responses as readable text to Output. The Log methods are the way in; the
 * AsString methods build the text and also work without an Output. While Output is null, the ?.
 * skips the argument too, so the Log methods build no text.
 */
using System.Globalization;
using System.Text;

namespace Quorrel;

/// <summary>
/// The log of all exchanges. It is silent until a developer gives it an <see cref="Output"/>; secrets never enter it.
/// </summary>
public static class HTTPLogger
{
    private static readonly string[] units = ["B", "KB", "MB", "GB"];

    public static Action<string>? Output { get; set; }

    public static void Log(string text) => Output?.Invoke(text);

    internal static void Log(string text, HTTPRequest request) => Output?.Invoke(text + request.FullUrl());

    public static void LogRequest(HTTPRequest request) => Output?.Invoke(RequestAsString(request));

    public static void LogResponse(HTTPResponse response, TimeSpan elapsed) => Output?.Invoke(ResponseAsString(response, elapsed));

    public static string RequestAsString(HTTPRequest request) => $"-> {NameOf(request)} {request.FullUrl()}\n\n";

    public static string ResponseAsString(HTTPResponse response, TimeSpan elapsed)
    {
        var text = new StringBuilder($"<- {NameOf(response.Request)} {response.Request.FullUrl()}\n");
        // An aborted request and one without an answer both end here; only WasAborted tells them
        // apart. It has to be read before the request is sent again, which clears it.
        if (response.StatusCode == HTTPStatusCodes.ConnectionTimeout)
        {
            text.Append(response.Request.WasAborted ? "ABORTED\n" : "0 Connection Timeout\n");
        }
        else
        {
            text.Append((int)response.StatusCode).Append(' ').Append(response.StatusDescription)
                .Append("  (").Append(DiagnosticDataAsString(response, elapsed)).Append(")\n");
        }

        if (response.Exception is { } failure)
        {
            text.Append("Exception: ").Append(failure.Message).Append('\n');
        }

        return text.Append('\n').ToString();
    }

    /// <summary>How long it took, on the way and in the server, and how much it was.</summary>
    public static string DiagnosticDataAsString(HTTPResponse response, TimeSpan elapsed)
    {
        var parts = new List<string> { $"RTT: {Math.Round(elapsed.TotalMilliseconds):0}ms" };
        // Without the header FirstHeader gives null, TryParse fails and the part is left out. The
        // value is taken as seconds: 0.25 becomes 250ms.
        if (double.TryParse(response.FirstHeader("x-runtime"), CultureInfo.InvariantCulture, out var runtime))
        {
            parts.Add($"Server: {(int)(runtime * 1000)}ms");
        }

        if (response.Data is { } body)
        {
            double size = body.Length;
            var unit = 0;
            // Stops at the last unit so that the index stays in range: 1536 bytes become 1.5 KB,
            // while 2048 GB stay in GB.
            for (; size >= 1024 && unit < units.Length - 1; unit++)
            {
                size /= 1024;
            }

            parts.Add(string.Format(CultureInfo.InvariantCulture, "Size: {0:0.#} {1}", size, units[unit]));
        }

        return string.Join(" | ", parts);
    }

    private static string NameOf(HTTPRequest request) => request.Method.ToString().ToUpperInvariant();
}
