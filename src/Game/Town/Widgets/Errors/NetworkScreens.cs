using Marrowby.Engine;
using R3;

namespace Marrowby;

/// <summary>Shows the player the troubles of the network. Where the game goes afterwards is up to its scenes.</summary>
public abstract class NetworkScreens : INetworkScreens
{
    public abstract bool IsAtTitle { get; }

    public string TextOf(string key) => Localization.Get(key);

    public abstract void AbortAll();

    public IDisposable ShowError(string window, string message, string detail, int errorCode, Action onDisappear)
    {
        UnlockInput();
        UIManager.Instance.Unlock();
        var error = UIManager.Instance.PresentUI<ErrorWindow>(window, null);
        error.Initialize(message, detail, errorCode);
        error.OnDisappeared = onDisappear;
        return Closing(error);
    }

    public IDisposable ShowRetry(Action onDestroy)
    {
        var screens = UIManager.Instance;
        screens.ScreenLock?.MakeRoom();
        var retry = screens.PresentUI<RetryWindow>();
        screens.WaitNotice = retry;
        retry.Initialize();
        retry.Object.Own(Disposable.Create(onDestroy));
        var closing = Closing(retry);
        return Disposable.Create(() =>
        {
            // The answer may just have opened a window that locks at once: that lock belongs above it again.
            if (screens.WaitNotice == retry)
            {
                screens.WaitNotice = null;
            }

            closing.Dispose();
        });
    }

    public abstract void ReturnToTitle();

    public abstract void LoadTitle();

    public abstract void Restart();

    /// <summary>The present scene takes touches again.</summary>
    protected abstract void UnlockInput();

    /// <summary>A window that is still opening takes no notice of being closed.</summary>
    private static IDisposable Closing(WindowUI window)
    {
        // One that the player has closed still stands until the end of the frame, and would sound a second time.
        var hasGone = false;
        window.OnDisappeared = (Action)(() => hasGone = true) + window.OnDisappeared;
        return Disposable.Create(() =>
        {
            if (hasGone || window.AlreadyDestroyed())
            {
                return;
            }

            if (window.IsAnimating)
            {
                window.OnAppeared += window.Close;
            }
            else
            {
                window.Close();
            }
        });
    }
}
