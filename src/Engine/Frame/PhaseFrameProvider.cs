/*
 * Moves each registered R3 work item forward once per run and drops it when it has ended. Register
 * only appends, and Run takes its bound beforehand, so an item added during a run is first moved
 * in the next one.
 */
using R3;

namespace Marrowby.Engine;

/// <summary>Drives the every-frame streams of one phase. New ones begin with the next run.</summary>
public sealed class PhaseFrameProvider : FrameProvider
{
    private readonly List<IFrameRunnerWorkItem?> items = [];
    private readonly Lock @lock = new();

    public override long GetFrameCount() => FrameClock.Count;

    public override void Register(IFrameRunnerWorkItem callback)
    {
        lock (@lock)
        {
            items.Add(callback);
        }
    }

    internal void Run()
    {
        var count = items.Count;
        if (count == 0)
        {
            return;
        }

        var ended = false;
        for (var i = 0; i < count; i++)
        {
            var goesOn = false;
            // An item that throws leaves goesOn false, so it is logged once and dropped like a
            // finished one.
            try { goesOn = items[i]?.MoveNext(FrameClock.Count) ?? false; }
            catch (Exception e) { Log.Exception(e); }

            if (goesOn)
            {
                continue;
            }

            // Blanked for now, so that the indices hold until the loop is over.
            items[i] = null;
            ended = true;
        }

        if (!ended)
        {
            return;
        }

        lock (@lock)
        {
            items.RemoveAll(static i => i is null);
        }
    }

    internal void Clear()
    {
        lock (@lock)
        {
            items.Clear();
        }
    }
}
