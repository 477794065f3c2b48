using System.Net.NetworkInformation;
using R3;

namespace Marrowby;

/// <summary>
/// Sends a request of the queue again every three seconds until it is answered, and shows a window meanwhile. Nothing of
/// what the player did is lost, and the rest of the queue waits behind it.
/// </summary>
public sealed class NetworkTimeoutHandler : IDisposable
{
    private static readonly TimeSpan retryInterval = TimeSpan.FromSeconds(3);
    private static NetworkTimeoutHandler? instance;
    private static bool isRetrying;

    private IDisposable? window;
    private bool isDisposed;

    private NetworkTimeoutHandler(HTTPErrorResponse res)
    {
        isRetrying = true;
        AutoRetry(res);
    }

    /// <summary>Does nothing while a request is being sent again or an error is shown.</summary>
    public static void Execute(HTTPErrorResponse res)
    {
        if (isRetrying || ErrorHandler.Showing)
        {
            return;
        }

        instance = new NetworkTimeoutHandler(res);
    }

    public static void DisposeIfExists() => instance?.Dispose();

    public static bool IsInternetReachable() => NetworkInterface.GetIsNetworkAvailable();

    public void Dispose()
    {
        if (isDisposed)
        {
            return;
        }

        isDisposed = true;
        isRetrying = false;
        window?.Dispose();
    }

    private void AutoRetry(HTTPErrorResponse res)
    {
        if (isDisposed)
        {
            return;
        }

        // Whatever closes the window, the request still waits, so the player sees it again.
        window ??= ErrorHandler.Screens.ShowRetry(() => window = null);
        if (IsInternetReachable() || res.Request.Url.IsLoopback)
        {
            res.ScheduleRetry(retryInterval, RetryResult);
        }
        else
        {
            Observable.Timer(retryInterval).Subscribe(_ => AutoRetry(res));
        }
    }

    /// <summary>Any answer is final, a refusal too: its caller has it by now, and must not get a second one.</summary>
    private void RetryResult(HTTPResponse answer)
    {
        if (answer is HTTPErrorResponse { TimedOut: true } error)
        {
            AutoRetry(error);
        }
        else
        {
            Dispose();
        }
    }
}
