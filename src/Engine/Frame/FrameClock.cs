namespace Marrowby.Engine;

/// <summary>The times of the present frame. They stand still within a frame.</summary>
public static class FrameClock
{
    /// <summary>A frame never counts for more: after a hitch or a nap things go on where they were instead of jumping.</summary>
    public const float LongestDelta = 0.1f;

    private static TimeProvider provider = TimeProvider.System;
    private static long begin, last;

    /// <summary>The one source of time: the system's, or a simulated one.</summary>
    public static TimeProvider Provider
    {
        get => provider;
        set
        {
            provider = value;
            Reset();
        }
    }

    public static long Count { get; private set; }

    /// <summary>Engine time in seconds; hitches count for at most <see cref="LongestDelta"/>.</summary>
    public static double Time { get; private set; }
    public static float Delta { get; private set; }

    /// <summary>Real seconds since the start, for music fades and whatever must keep pace with the wall clock.</summary>
    public static double RealTime { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>Seconds after which a frame puts off what can wait for the next one.</summary>
    private const double Much = 0.008;

    /// <summary>The present frame has done much already. Never in simulated time.</summary>
    internal static bool IsLate => provider.GetElapsedTime(last).TotalSeconds > Much;

    internal static void Reset()
    {
        begin = last = provider.GetTimestamp();
        Count = 0;
        Time = RealTime = 0;
        Delta = RealDelta = 0;
    }

    internal static void Advance()
    {
        var now = provider.GetTimestamp();
        RealDelta = (float)provider.GetElapsedTime(last, now).TotalSeconds;
        RealTime = provider.GetElapsedTime(begin, now).TotalSeconds;
        Delta = Math.Min(RealDelta, LongestDelta);
        Time += Delta;
        last = now;
        Count++;
    }
}
