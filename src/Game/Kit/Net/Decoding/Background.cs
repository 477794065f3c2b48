using Marrowby.Engine;

namespace Marrowby;

/// <summary>Work off the main thread whose outcome comes back to it in a later frame, never inside the call that starts it.</summary>
internal static class Background
{
    /// <summary>Exactly one of the two callbacks runs, once. What a callback throws ends in the engine's log.</summary>
    public static void RunAsync<T>(Func<Task<T>> work, Action<T> onComplete, Action<Exception> onException) =>
        _ = OutsideWork.Track(Task.Run(async () =>
        {
            try
            {
                var value = await work();
                MainThread.Post(() => onComplete(value));
            }
            catch (Exception e)
            {
                MainThread.Post(() => onException(e));
            }
        }));

    /// <inheritdoc cref="RunAsync"/>
    public static void Run<T>(Func<T> work, Action<T> onComplete, Action<Exception> onException) =>
        RunAsync(() => Task.FromResult(work()), onComplete, onException);
}
