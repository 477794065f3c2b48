/*
 * Opens an event session to another process and adds up what its frames report. A background task
 * reads the stream and hands each event to one handler, which updates the totals under a lock. The
 * caller starts a stretch with Begin, waits, and reads the properties; pausing leaves out frames
 * in between. Disposing ends the stream and with it the task.
 */
using System.Diagnostics.Tracing;
using Marrowby.Engine;
using Microsoft.Diagnostics.NETCore.Client;
using Microsoft.Diagnostics.Tracing;

namespace Marrowby.Bench;

/// <summary>Listens to a running game from outside: what its frames take, and how much code it compiles.</summary>
internal sealed class ProgramWatcher : IDisposable
{
    private const double longFrame = 33;

    private readonly EventPipeSession session;
    private readonly Task listening;
    private readonly Lock gate = new();
    private long bytes;
    private double redrawn;

    public ProgramWatcher(int process)
    {
        // The runtime's counters come once a second, so the number of compiled methods can lag by
        // about that much.
        session = new DiagnosticsClient(process).StartEventPipeSession([
            new EventPipeProvider(FrameEvents.SourceName, EventLevel.Informational),
            new EventPipeProvider("System.Runtime", EventLevel.Informational, 0, new Dictionary<string, string> { ["EventCounterIntervalSec"] = "1" }),
        ], requestRundown: false);
        // Only after the session is set, because the task reads from it at once.
        listening = Task.Run(Listen);
    }

    public int Frames { get; private set; }

    /// <summary>How many of them took too long.</summary>
    public int LongFrames { get; private set; }

    /// <summary>Milliseconds.</summary>
    public double LongestFrame { get; private set; }

    /// <summary>The mean of all frames.</summary>
    public long BytesOfFrame => Frames == 0 ? 0 : bytes / Frames;

    /// <summary>How much of the window a frame draws anew, from 0 to 1.</summary>
    public double Redrawn => Frames == 0 ? 0 : redrawn / Frames;

    /// <summary>
    /// The runtime's own running total, so each report replaces the last one, and Begin leaves it
    /// alone.
    /// </summary>
    public double MethodsCompiled { get; private set; }

    /// <summary>Frames don't count meanwhile.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Counts frames anew.</summary>
    public void Begin()
    {
        // The listening task may be in the middle of a frame; the lock keeps the five totals from
        // being cleared halfway through it.
        lock (gate)
        {
            (Frames, LongFrames, LongestFrame, bytes, redrawn) = (0, 0, 0, 0, 0);
        }
    }

    public void Dispose()
    {
        // Stopping ends the stream, which lets the listening task finish. Waiting first would
        // block for as long as the game runs.
        session.Stop();
        listening.Wait();
        session.Dispose();
    }

    private void Listen()
    {
        using var source = new EventPipeEventSource(session.EventStream);
        source.Dynamic.All += Take;
        // Blocks until the stream ends, so the handler has to be attached before.
        source.Process();
    }

    private void Take(TraceEvent happened)
    {
        lock (gate)
        {
            // The first payload name tells frame events from others of the same source, whose
            // values wouldn't fit the casts below.
            if (happened.ProviderName == FrameEvents.SourceName && happened.PayloadNames is ["milliseconds", ..])
            {
                if (IsPaused)
                {
                    return;
                }

                // Unboxing needs the exact types: the event must carry a double, a long and a
                // double, in this order.
                var took = (double)happened.PayloadValue(0);
                Frames++;
                // Frames of 20, 33 and 40 ms count as three, of which one is long, since 33 itself
                // is still within the limit.
                LongFrames += took > longFrame ? 1 : 0;
                LongestFrame = Math.Max(LongestFrame, took);
                bytes += (long)happened.PayloadValue(1);
                redrawn += (double)happened.PayloadValue(2);
            }
            else if (happened.EventName == "EventCounters")
            {
                // A counter arrives as a dictionary wrapped in another under "Payload".
                var counter = (IDictionary<string, object>)((IDictionary<string, object>)happened.PayloadValue(0))["Payload"];
                if ((string)counter["Name"] == "methods-jitted-count")
                {
                    MethodsCompiled = Convert.ToDouble(counter["Mean"]);
                }
            }
        }
    }
}
