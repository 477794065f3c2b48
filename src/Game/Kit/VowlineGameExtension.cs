using R3;

namespace Marrowby;

/// <summary>What screens do with the promise of a request.</summary>
public static class VowlineGameExtension
{
    /// <summary>Gives the promise without its value.</summary>
    public static Promise<Unit> AsUnit<T>(this Promise<T> promise) => promise.Select(static _ => Unit.Default);

    /// <summary>
    /// Locks the screen until the promise has ended in any way. What is registered after this runs without the lock, so that it
    /// can open windows. There is one lock: of several requests the first to end removes it.
    /// </summary>
    public static Promise<T> WithLock<T>(
        this Promise<T> promise, UIManager.LockType type = UIManager.LockType.Transparent, bool forefront = true)
    {
        UIManager.Instance.Lock(type, forefront);
        return promise.Done(static _ => Unlock()).Fail(static _ => Unlock()).Disposed(Unlock).WithDusk();
    }

    /// <summary>What a window has dimmed stays dim until the promise has ended in any way, because its end may open the next one.</summary>
    public static Promise<T> WithDusk<T>(this Promise<T> promise)
    {
        var dusk = UIManager.Instance.Dusk.Hold("a request");
        return promise.Done(_ => dusk.Dispose()).Fail(_ => dusk.Dispose()).Disposed(dusk.Dispose);
    }

    /// <summary>Hands the server's refusal to the screen that asked. Other failures pass unseen.</summary>
    public static Promise<T> Conflict<T>(this Promise<T> promise, Action<string> callback) => promise.Fail(e =>
    {
        if (e is ServerConflict conflict)
        {
            callback(conflict.Message);
        }
    });

    /// <summary>Tells the player why the server refused. What follows comes after the message has gone.</summary>
    public static Promise<T> ToldIfRefused<T>(this Promise<T> promise, Action? next = null) =>
        promise.Conflict(message => ConfirmWindow.GenerateOK(message).Then(next));

    /// <summary>An abandoned request may end after the interface itself has gone.</summary>
    private static void Unlock()
    {
        if (UIManager.Exist)
        {
            UIManager.Instance.Unlock();
        }
    }
}
