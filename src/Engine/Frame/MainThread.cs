using System.Collections.Concurrent;

namespace Marrowby.Engine;

/// <summary>The road back to the main thread. What is posted never runs inside the posting call, but at the start of a frame.</summary>
public sealed class MainThread : SynchronizationContext
{
    private static readonly ConcurrentQueue<(SendOrPostCallback Run, object? State)> Posted = new();
    private static readonly AutoResetEvent Arrived = new(false);
    private static readonly MainThread Instance = new();
    private static SynchronizationContext? before;
    private static volatile int id;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == id;

    /// <summary>The calling thread runs the frames from now on; awaited tasks come back to it.</summary>
    internal static void Claim()
    {
        id = Environment.CurrentManagedThreadId;
        if (Current is not MainThread)
        {
            before = Current;
        }

        SetSynchronizationContext(Instance);
    }

    /// <summary>
    /// Makes everything awaited until <see cref="Leave"/> continue in a frame, even if the caller has put its own context on
    /// the thread, as test runners do. Returns what to hand to Leave.
    /// </summary>
    internal static SynchronizationContext? Enter()
    {
        var outer = Current;
        if (outer != Instance)
        {
            SetSynchronizationContext(Instance);
        }

        return outer;
    }

    internal static void Leave(SynchronizationContext? outer)
    {
        if (outer != Instance)
        {
            SetSynchronizationContext(outer);
        }
    }

    public static void Post(Action action) => Add(static run => ((Action)run!)(), action);

    public override void Post(SendOrPostCallback run, object? state)
    {
        // With no frames to come, the work runs on the thread pool, so that awaiting code doesn't wait for ever.
        if (id == 0)
        {
            ThreadPool.QueueUserWorkItem(static work => work.run(work.state), (run, state), false);
        }
        else
        {
            Add(run, state);
        }
    }

    public override void Send(SendOrPostCallback run, object? state)
    {
        if (IsCurrent)
        {
            run(state);
            return;
        }

        using var done = new ManualResetEventSlim();
        Add(_ =>
        {
            try { run(state); }
            finally { done.Set(); }
        }, null);
        done.Wait();
    }

    private static void Add(SendOrPostCallback run, object? state)
    {
        Posted.Enqueue((run, state));
        Arrived.Set();
    }

    /// <summary>Sleeps until something is posted, or for the given time.</summary>
    internal static void WaitForPosted(TimeSpan longest)
    {
        if (Posted.IsEmpty)
        {
            Arrived.WaitOne(longest);
        }
    }

    internal static void RunPosted()
    {
        var outer = Enter();
        // What is posted meanwhile waits for the next frame, so a chain of posts can't hold this one up.
        for (var count = Posted.Count; count > 0 && Posted.TryDequeue(out var item); count--)
        {
            try { item.Run(item.State); }
            catch (Exception e) { Log.Exception(e); }
        }

        Leave(outer);
    }

    /// <summary>No more frames: the thread belongs to its caller again.</summary>
    internal static void Clear()
    {
        Posted.Clear();
        id = 0;
        if (Current is MainThread)
        {
            SetSynchronizationContext(before);
        }

        before = null;
    }
}
