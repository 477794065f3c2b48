using System.Diagnostics;
using System.Runtime.ExceptionServices;
using System.Text;
using Marrowby;
using R3;

namespace Quorrel;

/// <summary>
/// One exchange with a server. Made, sent and answered on the main thread; the same object can be sent again. For each
/// answer the callbacks run in this order: success or error, the one of the present retry, completion.
/// </summary>
public class HTTPRequest : IDisposable
{
    private const int mostTries = 4;
    private static readonly TimeSpan firstPause = TimeSpan.FromSeconds(0.25);

    private readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);
    private readonly Stopwatch stopWatch = new();
    private TimeSpan timeout = WebClient.DefaultTimeout;
    private CancellationTokenSource? sending;
    private WebCall? call;

    protected Action<HTTPResponse>? onSuccess;
    protected Action<HTTPErrorResponse>? onError;
    protected Action<HTTPResponse>? onComplete;
    private Action<HTTPResponse>? onRetryComplete;

    public HTTPRequest(
        Uri url,
        HTTPMethods method,
        HTTPForm? form = null,
        Action<HTTPResponse>? onSuccess = null,
        Action<HTTPErrorResponse>? onError = null,
        Action<HTTPRequest>? onBeforeSend = null,
        Action<HTTPResponse>? onComplete = null)
    {
        Method = method;
        MimeType = HTTPHelper.MimeTypeFromUri(url);
        Url = url;
        Form = form;
        this.onSuccess = onSuccess;
        this.onError = onError;
        this.onComplete = onComplete;
        if (form is not null)
        {
            SetHeader("Content-Type", "application/x-www-form-urlencoded");
        }

        if (MimeType != MimeTypes.Undefined)
        {
            SetHeader("Content-Type", HTTPHelper.MimeToContentType(MimeType));
        }

        onBeforeSend?.Invoke(this);
    }

    /// <summary>Decides for each sending how a bad line treats its answer. Tests play on one.</summary>
    public static Func<HTTPRequest, LineTrouble>? BadLine { get; set; }

    public HTTPMethods Method { get; }

    /// <summary>What the address holds, by its file extension.</summary>
    public MimeTypes MimeType { get; }

    public Uri Url { get; }

    public HTTPForm? Form { get; }

    /// <summary>The share of the answer that has arrived.</summary>
    public float Progress => call?.Progress ?? 0;

    /// <summary>How often this request got no answer.</summary>
    public int TimeoutCount { get; private set; }

    /// <summary>When the last try went out.</summary>
    public DateTimeOffset SentAt { get; private set; }

    public bool WasAborted { get; private set; }

    public bool IsDisposed { get; private set; }

    public bool IsCacheEnabled { get; private set; } = true;

    /// <summary>
    /// It goes out again unasked when its line breaks, because one broken line must not stop a whole load. Only for what does no harm
    /// when it arrives twice.
    /// </summary>
    protected virtual bool IsRepeatable => !Method.IsWrite();

    /// <summary>It fetches a file of the content host, which may take its time.</summary>
    protected internal virtual bool IsFile => false;

    public string? Header(string name) => headers.GetValueOrDefault(name);

    public void SetHeader(string name, string value) => headers[name] = value;

    /// <summary>How long to wait for an answer, counted anew for each sending. One under way gets this long from now on.</summary>
    public void SetTimeout(TimeSpan span)
    {
        timeout = span;
        sending?.CancelAfter(span);
    }

    public void DisableCache() => IsCacheEnabled = false;

    public void EnableCache() => IsCacheEnabled = true;

    public HTTPRequest Send()
    {
        HTTPConnectionPool.Add(this);
        stopWatch.Restart();
        Exchange();
        return this;
    }

    /// <summary>Sends the same request again. The callback runs once, for the next answer.</summary>
    public virtual void Retry(Action<HTTPResponse>? onComplete = null)
    {
        HTTPConnectionPool.Hold(this);
        HTTPLogger.Log("Retrying: ", this);
        onRetryComplete = onComplete;
        Exchange();
    }

    internal void RetryAfter(TimeSpan wait, Action<HTTPResponse>? onComplete)
    {
        HTTPConnectionPool.Hold(this);
        After(wait, () => Retry(onComplete));
    }

    /// <summary>Gives up waiting: the request then ends as one without an answer.</summary>
    public void Abort()
    {
        if (sending is null)
        {
            return;
        }

        WasAborted = true;
        sending.Cancel();
    }

    /// <summary>Drops the request: nothing calls back any more, even if the answer is on its way.</summary>
    public virtual void Dispose()
    {
        IsDisposed = true;
        onSuccess = null;
        onError = null;
        onComplete = null;
        onRetryComplete = null;
        HTTPConnectionPool.Forget(this);
        Abort();
        GC.SuppressFinalize(this);
    }

    /// <summary>Address and fields in one readable line, for logs.</summary>
    public string FullUrl() => Form is null ? Url.ToString() : $"{Url}?{Uri.UnescapeDataString(Encoding.UTF8.GetString(Form.Encoded))}";

    private void Exchange()
    {
        WasAborted = false;
        sending = new CancellationTokenSource(timeout); // Networks know no simulated time.
        Try(sending.Token, 1);
    }

    private void Try(CancellationToken stop, int tries)
    {
        SentAt = DeviceClock.LocalNow;
        var trouble = BadLine?.Invoke(this) ?? default;
        var sent = call = new WebCall
        {
            Url = Url,
            Method = Method,
            Headers = [.. headers],
            Body = Form?.Encoded,
            UsesCache = IsCacheEnabled,
            IsFile = IsFile,
        };
        Background.RunAsync(
            () => WebClient.Send(sent, stop),
            answer => After(trouble.Delay, () => Hear(trouble.LosesAnswer ? new WebAnswer() : answer)),
            Break);

        void Hear(WebAnswer answer)
        {
            if (answer.HasArrived || !IsRepeatable || tries == mostTries || stop.IsCancellationRequested)
            {
                Receive(answer);
            }
            else
            {
                After(firstPause * Math.Pow(3, tries - 1), () => Try(stop, tries + 1));
            }
        }
    }

    /// <summary>Goes on after a while, unless the request is dropped by then.</summary>
    private void After(TimeSpan wait, Action goOn)
    {
        if (wait == TimeSpan.Zero)
        {
            goOn();
            return;
        }

        Observable.Timer(wait).Subscribe(_ =>
        {
            if (!IsDisposed)
            {
                goOn();
            }
        });
    }

    /// <summary>The server could not prove who it is. No callback hears of it; the player does, by the client's error window.</summary>
    private void Break(Exception e)
    {
        HTTPConnectionPool.Forget(this);
        ExceptionDispatchInfo.Throw(e);
    }

    private void Receive(WebAnswer answer)
    {
        if (IsDisposed)
        {
            return;
        }

        sending?.Dispose();
        sending = null;
        stopWatch.Stop();
        HTTPConnectionPool.Remove(this);
        var response = HTTPResponse.Generate(this, answer);
        HTTPLogger.LogResponse(response, stopWatch.Elapsed);
        if (response is HTTPErrorResponse error)
        {
            if (error.TimedOut)
            {
                TimeoutCount++;
            }

            onError?.Invoke(error);
        }
        else
        {
            onSuccess?.Invoke(response);
        }

        var retried = onRetryComplete;
        onRetryComplete = null;
        retried?.Invoke(response);
        onComplete?.Invoke(response);
    }
}

/// <summary>What a bad line does to an answer, after the server has done its work.</summary>
public readonly record struct LineTrouble(TimeSpan Delay, bool LosesAnswer);
