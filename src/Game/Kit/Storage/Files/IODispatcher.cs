using PennyrootIO;
using R3;

namespace Marrowby;

/// <summary>
/// All work on cache files, one job after another in the order in which they were asked for, on a worker. So a read sees
/// what an earlier write wrote, and the frames go on meanwhile. Main thread only; results come in later frames.
/// </summary>
public sealed class IODispatcher : IDisposable
{
    private static IODispatcher? instance;

    /// <summary>The first job runs. It leaves the queue when its callbacks have run, so that they see its files untouched.</summary>
    private readonly List<IOSchedule> queue = [];

    private volatile bool isDisposed;

    private IODispatcher()
    {
    }

    public static IODispatcher Instance => instance ??= new IODispatcher();

    /// <summary>Gives up all jobs and begins anew.</summary>
    public static void Reset()
    {
        instance?.Dispose();
        instance = new IODispatcher();
    }

    public Promise<byte[]> ReadByteData(string path) => Enqueue(new IOReadByteSchedule(path)).Deferred;

    public Promise<string[]> ReadAllLines(string path) => Enqueue(new IOReadLineSchedule(path)).Deferred;

    public Promise<List<TarInfo>> ReadTarFile(string path) => Enqueue(new IOReadTarSchedule(path)).Deferred;

    public Promise<Unit> WriteByteData(string path, byte[] data) => Enqueue(new IOWriteByteSchedule(path, data)).Deferred;

    public Promise<Unit> WriteLine(string path, string data) => Enqueue(new IOWriteLineSchedule(path, data)).Deferred;

    /// <summary>The caller may change the array afterwards.</summary>
    public Promise<Unit> WriteTarFile(string path, TarInfo[] data) => Enqueue(new IOWriteTarSchedule(path, [.. data])).Deferred;

    /// <summary>Deletes a file, or a directory with everything in it. Something that isn't there is no failure.</summary>
    public Promise<Unit> Delete(string path) => Enqueue(new IODeleteSchedule(path)).Deferred;

    /// <summary>
    /// Disposes the promises of all jobs. A job that has begun still finishes its file, but its promise doesn't resolve any more.
    /// </summary>
    public void Dispose()
    {
        isDisposed = true;
        foreach (var schedule in queue.ToArray())
        {
            schedule.Dispose();
        }

        queue.Clear();
    }

    private T Enqueue<T>(T schedule)
        where T : IOSchedule
    {
        ObjectDisposedException.ThrowIf(isDisposed, this);
        queue.Add(schedule);
        if (queue.Count == 1)
        {
            ExecuteQueue(schedule);
        }

        return schedule;
    }

    private void ExecuteQueue(IOSchedule schedule) => Background.Run(
        () => ExecuteScheduleInThread(schedule),
        _ => Deliver(schedule.Resolve),
        e => Deliver(() => schedule.Reject(new Exception(schedule.GetType().FullName + " Fail.\n" + e.Message))));

    private bool ExecuteScheduleInThread(IOSchedule schedule)
    {
        if (!isDisposed)
        {
            schedule.Execute();
        }

        return true;
    }

    private void Deliver(Action settle)
    {
        if (isDisposed)
        {
            return;
        }

        try
        {
            settle();
        }
        finally
        {
            // A callback that fails must not hold up the jobs behind it.
            ExecuteNextInQueue();
        }
    }

    private void ExecuteNextInQueue()
    {
        if (isDisposed)
        {
            return;
        }

        queue.RemoveAt(0);
        if (queue.Count > 0)
        {
            ExecuteQueue(queue[0]);
        }
    }
}
