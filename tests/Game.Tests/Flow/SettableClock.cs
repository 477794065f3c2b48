using Microsoft.Extensions.Time.Testing;

namespace Marrowby.Tests;

/// <summary>Simulated time whose calendar can be set back. As on a computer, frames and timers go on from where they were.</summary>
internal sealed class SettableClock(DateTimeOffset begin) : FakeTimeProvider(begin)
{
    private long setBack;

    public override long GetTimestamp() => base.GetTimestamp() + setBack;

    public void SetBack(TimeSpan by)
    {
        setBack += by.Ticks;
        AdjustTime(GetUtcNow() - by);
    }
}
