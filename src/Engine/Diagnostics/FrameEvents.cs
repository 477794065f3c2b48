using System.Diagnostics.Tracing;

namespace Marrowby.Engine;

/// <summary>
/// Tells benchmarks and other listeners outside the program what each frame took. Costs nothing without a listener.
/// </summary>
[EventSource(Name = SourceName)]
public sealed class FrameEvents : EventSource
{
    public const string SourceName = "Marrowby-Frames";

    private static readonly FrameEvents Only = new();
    private long begin, allocated;

    private FrameEvents() { }

    internal static void Begin()
    {
        if (Only.IsEnabled())
        {
            (Only.begin, Only.allocated) = (System.Diagnostics.Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        }
    }

    internal static void End()
    {
        if (Only.IsEnabled() && Only.begin != 0)
        {
            Only.Frame(System.Diagnostics.Stopwatch.GetElapsedTime(Only.begin).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - Only.allocated, DrawReport.Redrawn);
        }
    }

    /// <summary>
    /// A frame is over: the milliseconds that it took, the bytes that it allocated on the main thread, and how much of the window
    /// the one before it drew anew, from 0 to 1.
    /// </summary>
    [Event(1)]
    private void Frame(double milliseconds, long bytes, double redrawn) => WriteEvent(1, milliseconds, bytes, redrawn);
}
