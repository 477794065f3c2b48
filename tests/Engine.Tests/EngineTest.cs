using Microsoft.Extensions.Time.Testing;

namespace Marrowby.Tests;

/// <summary>A fresh engine on simulated time; what it logs as a failure is kept for the test to look at.</summary>
public abstract class EngineTest : IDisposable
{
    protected readonly FakeTimeProvider Time = new();
    protected readonly List<LogEntry> Failures = [];

    protected EngineTest()
    {
        Log.Output = null;
        Log.Written += Keep;
        EngineLoop.Clear();
        EngineLoop.Start(Time);
    }

    protected void Frames(int count = 1, double seconds = 1 / 30.0)
    {
        for (var i = 0; i < count; i++)
        {
            Time.Advance(TimeSpan.FromSeconds(seconds));
            EngineLoop.RunFrame();
        }
    }

    private void Keep(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Plain or LogKind.Warning))
        {
            Failures.Add(entry);
        }
    }

    public virtual void Dispose()
    {
        Log.Written -= Keep;
        EngineLoop.Clear();
        GC.SuppressFinalize(this);
    }
}
