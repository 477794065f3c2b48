namespace Marrowby.Engine;

/// <summary>
/// Work that goes on outside the frames and that somebody waits for: requests, decoding. Where time is simulated, it
/// stands still until such work is done, so that a request never times out just because frames run fast.
/// </summary>
public static class OutsideWork
{
    private static int _pending;

    public static bool IsPending => Volatile.Read(ref _pending) > 0;

    /// <summary>Counts a task as outside work until its result is back where it is awaited.</summary>
    public static async Task<T> Track<T>(Task<T> task)
    {
        Interlocked.Increment(ref _pending);
        try { return await task; }
        finally { Interlocked.Decrement(ref _pending); }
    }

    public static async Task Track(Task task)
    {
        Interlocked.Increment(ref _pending);
        try { await task; }
        finally { Interlocked.Decrement(ref _pending); }
    }
}
