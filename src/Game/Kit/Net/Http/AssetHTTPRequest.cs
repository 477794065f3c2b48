using R3;

namespace Marrowby;

/// <summary>
/// Fetches a file of the content host. When no answer comes it tries again up to ten times, waiting a second longer
/// each time; an answer that refuses is final.
/// </summary>
public class AssetHTTPRequest : HTTPRequest
{
    private const int maxRetries = 10;
    private static readonly TimeSpan retryInterval = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan timeoutInterval = TimeSpan.FromMinutes(5);

    private IDisposable progress = Disposable.Empty;

    public AssetHTTPRequest(
        Uri url,
        Action<byte[]>? onSuccess,
        Action<HTTPErrorResponse>? onError,
        Action<float>? onProgress = null)
        : base(url, HTTPMethods.Get)
    {
        SetTimeout(timeoutInterval);
        DisableCache();
        if (onProgress is not null)
        {
            progress = Observable.EveryValueChanged(this, static request => request.Progress).Skip(1).Subscribe(onProgress);
        }

        this.onSuccess = response => onSuccess?.Invoke(response.Data!);
        onComplete = _ => progress.Dispose();
        this.onError = response =>
        {
            if (response.TimedOut && TimeoutCount <= maxRetries)
            {
                response.ScheduleRetry(retryInterval * TimeoutCount);
            }
            else
            {
                onError?.Invoke(response);
            }
        };
    }

    /// <summary>It has more patience of its own.</summary>
    protected override bool IsRepeatable => false;

    protected internal override bool IsFile => true;

    public override void Dispose()
    {
        progress.Dispose();
        base.Dispose();
    }
}
