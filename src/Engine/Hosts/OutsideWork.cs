namespace Marrowby.Engine;

/// <summary>
/// Work outside the frames that the game waits for: requests, decoding. Where time is simulated, it stands still until such
/// work is done, so that a request never times out just because frames run fast.
/// </summary>
public static class OutsideWork
{
    private static Counter counter = new();

    public static bool IsPending => Count > 0;

    internal static int Count => Volatile.Read(ref counter.Pending);

    /// <summary>Counts a task as outside work until its result is back where it is awaited.</summary>
    public static async Task<T> Track<T>(Task<T> task)
    {
        var counter = OutsideWork.counter;
        Interlocked.Increment(ref counter.Pending);
        try { return await task; }
        finally { Interlocked.Decrement(ref counter.Pending); }
    }

    public static async Task Track(Task task)
    {
        var counter = OutsideWork.counter;
        Interlocked.Increment(ref counter.Pending);
        try { await task; }
        finally { Interlocked.Decrement(ref counter.Pending); }
    }

    /// <summary>Forgets all work under way, so that simulated time no longer waits for it.</summary>
    internal static void Clear() => counter = new();

    private sealed class Counter
    {
        public int Pending;
    }
}
