/*
 * Keeps timers in a queue sorted by due time, in seconds of FrameClock.Time, and fires them from
 * RunDue, which the engine loop calls in each frame. CreateTimer and Change only add entries under
 * the lock; the callback runs later, on the thread that calls RunDue. A changed or disposed timer
 * leaves its old entry in the queue, and a version number tells whether an entry still counts.
 */
namespace Marrowby.Engine;

/// <summary>
/// Engine time as a time provider: its timers fire on the main thread, within a frame, in the order of their due times.
/// The calendar is that of the underlying provider.
/// </summary>
public sealed class EngineTimeProvider : TimeProvider
{
    public static readonly EngineTimeProvider Instance = new();

    /// <summary>
    /// The second part of the priority is a running number, so timers due at the same moment fire
    /// in the order in which they were queued.
    /// </summary>
    private readonly PriorityQueue<(Timer Timer, int Version), (double, long)> queue = new();
    private readonly Lock @lock = new();
    private long order;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => (long)(FrameClock.Time * TimeSpan.TicksPerSecond);
    public override DateTimeOffset GetUtcNow() => FrameClock.Provider.GetUtcNow();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    internal void RunDue()
    {
        // Timers set meanwhile with no delay wait for the next frame, so that none can hold this one up.
        var newest = order;
        while (true)
        {
            Timer timer;
            lock (@lock)
            {
                if (!queue.TryPeek(out var next, out var at) || at.Item1 > FrameClock.Time || at.Item2 > newest)
                {
                    return;
                }

                queue.Dequeue();
                // Change or Dispose has raised the timer's version since this entry was queued, so
                // it is dropped unfired.
                if (next.Version != next.Timer.Version)
                {
                    continue;
                }

                timer = next.Timer;
                if (timer.Period > 0)
                {
                    // Queued before the callback runs, so that a Change or Dispose inside it voids
                    // this entry. Missed ticks are not made up: with a period of 0.02, due at 1.00
                    // and the clock at 1.10, the next is due at 1.10 and fires in the next frame.
                    Enqueue(timer, Math.Max(at.Item1 + timer.Period, FrameClock.Time));
                }
            }

            try { timer.Callback(timer.State); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    internal void Clear()
    {
        lock (@lock)
        {
            queue.Clear();
        }
    }

    private void Enqueue(Timer timer, double due) => queue.Enqueue((timer, timer.Version), (due, ++order));

    private sealed class Timer(EngineTimeProvider owner, TimerCallback callback, object? state) : ITimer
    {
        public readonly TimerCallback Callback = callback;
        public readonly object? State = state;
        public double Period;
        public int Version;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (owner.@lock)
            {
                Version++;
                Period = period > TimeSpan.Zero ? period.TotalSeconds : 0;
                // A negative due time, such as Timeout.InfiniteTimeSpan, queues nothing: the timer
                // rests until the next Change.
                if (dueTime >= TimeSpan.Zero)
                {
                    owner.Enqueue(this, FrameClock.Time + dueTime.TotalSeconds);
                }
            }

            return true;
        }

        public void Dispose()
        {
            lock (owner.@lock)
            {
                Version++;
            }
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
