using R3;

namespace Marrowby;

/// <summary>What screens do with the promise of a request.</summary>
public static class VowlineGameExtension
{
    /// <summary>The same promise without its value.</summary>
    public static Promise<Unit> AsUnit<T>(this Promise<T> promise) => promise.Select(static _ => Unit.Default);

    /// <summary>Hands the server's refusal to the screen that asked. Other failures pass unseen.</summary>
    public static Promise<T> Conflict<T>(this Promise<T> promise, Action<string> callback) => promise.Fail(e =>
    {
        if (e is ServerConflict conflict)
        {
            callback(conflict.Message);
        }
    });
}
