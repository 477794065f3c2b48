/*
 * Wraps a WebAnswer together with the request it belongs to. Generate picks the class by status,
 * and HTTPRequest then runs its success or error callback by that class. Body and exception are
 * read through from the answer, which a copy shares.
 */
using System.Text;

namespace Quorrel;

/// <summary>A good answer: status 200 to 299, or 304 for something unchanged.</summary>
public class HTTPResponse
{
    private static readonly IReadOnlyDictionary<string, List<string>> noHeaders = new Dictionary<string, List<string>>();

    private readonly WebAnswer answer;
    private string? text;

    public HTTPResponse(HTTPRequest request, WebAnswer answer)
    {
        this.answer = answer;
        Request = request;
        // Comes from the extension in the request's address, not from the answer's Content-Type
        // header.
        MimeType = request.MimeType;
        StatusCode = (HTTPStatusCodes)answer.Status;
        StatusDescription = answer.HasArrived ? answer.Reason : "Connection Timeout";
        Headers = answer.Headers ?? noHeaders;
    }

    protected HTTPResponse(HTTPResponse other)
        : this(other.Request, other.answer)
    {
    }

    public HTTPRequest Request { get; }

    public MimeTypes MimeType { get; }

    public HTTPStatusCodes StatusCode { get; }

    public string StatusDescription { get; }

    /// <summary>All values by name; the names are in lower case.</summary>
    public IReadOnlyDictionary<string, List<string>> Headers { get; }

    /// <summary>The body; null when no answer came.</summary>
    public byte[]? Data => answer.Body;

    /// <summary>
    /// Decoded at first use and then kept; without a body it stays null.
    /// </summary>
    public string? DataAsText => text ??= Data is null ? null : Encoding.UTF8.GetString(Data);

    /// <summary>Why no answer came.</summary>
    public Exception? Exception => answer.Failure;

    /// <summary>
    /// Status 0, when nothing arrived, becomes an error, and so does a redirect such as 302.
    /// </summary>
    public static HTTPResponse Generate(HTTPRequest request, WebAnswer answer) =>
        answer.Status is (>= 200 and <= 299) or 304
            ? new HTTPResponse(request, answer)
            : new HTTPErrorResponse(request, answer);

    /// <summary>
    /// Pass the name in lower case, as the keys are; a list that is found must hold at least one
    /// value.
    /// </summary>
    public string? FirstHeader(string name) => Headers.TryGetValue(name, out var values) ? values[0] : null;
}
