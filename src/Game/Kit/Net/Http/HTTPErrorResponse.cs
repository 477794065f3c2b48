namespace Quorrel;

/// <summary>Any answer that is no success, and the lack of one (status 0).</summary>
public class HTTPErrorResponse : HTTPResponse
{
    public HTTPErrorResponse(HTTPRequest request, WebAnswer answer)
        : base(request, answer)
    {
    }

    public HTTPErrorResponse(HTTPErrorResponse other)
        : base(other)
    {
    }

    public bool TimedOut => StatusCode == HTTPStatusCodes.ConnectionTimeout;

    /// <summary>Sends the same request again after a while, unless it is disposed by then.</summary>
    public void ScheduleRetry(TimeSpan wait, Action<HTTPResponse>? onComplete = null) =>
        Request.RetryAfter(wait, onComplete);
}
