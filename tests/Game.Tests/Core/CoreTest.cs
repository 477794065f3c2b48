/*
 * A fresh headless host is built for each test, and log entries that tell of failures are gathered
 * for it. Derived classes move time by stepping the host. Close is registered with Unfinished,
 * whose End is called on disposal and before a new host is made.
 */
using Microsoft.Extensions.Time.Testing;

namespace Marrowby.Tests;

/// <summary>Frames on simulated time, ten a second, with the game clock on the same time.</summary>
public abstract class CoreTest : IDisposable
{
    protected static readonly DateTimeOffset Start = new(2019, 7, 15, 5, 0, 0, TimeSpan.Zero);

    protected CoreTest()
    {
        Log.Output = null;
        Unfinished.End();
        Host = new HeadlessHost(new HostOptions { Draws = false, FrameRate = 10, Time = new FakeTimeProvider(Start) });
        Unfinished.Begin(Close);
        // The same instant at an offset of nine hours: 05:00 UTC is 14:00 in the game.
        GameTime.BaseTime = Start.ToOffset(TimeSpan.FromHours(9));
        Log.Written += Keep;
    }

    protected HeadlessHost Host { get; }

    protected List<LogEntry> Failures { get; } = [];

    public virtual void Dispose()
    {
        Unfinished.End();
        GC.SuppressFinalize(this);
    }

    private void Close()
    {
        Log.Written -= Keep;
        Host.Dispose();
        GameTime.BaseTime = default;
        SceneContext.Reset();
    }

    /// <summary>
    /// Plain entries and warnings are passed over; other kinds count as failures.
    /// </summary>
    private void Keep(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Plain or LogKind.Warning))
        {
            Failures.Add(entry);
        }
    }
}
