using R3;

namespace Marrowby.Engine;

/// <summary>Drives the every-frame streams of one phase. New ones begin with the next run.</summary>
public sealed class PhaseFrameProvider : FrameProvider
{
    private readonly List<IFrameRunnerWorkItem?> _items = [];
    private readonly Lock _lock = new();

    public override long GetFrameCount() => FrameClock.Count;

    public override void Register(IFrameRunnerWorkItem callback)
    {
        lock (_lock) _items.Add(callback);
    }

    internal void Run()
    {
        var count = _items.Count;
        if (count == 0) return;
        var ended = false;
        for (var i = 0; i < count; i++)
        {
            var goesOn = false;
            try { goesOn = _items[i]?.MoveNext(FrameClock.Count) ?? false; }
            catch (Exception e) { Log.Exception(e); }
            if (goesOn) continue;
            _items[i] = null;
            ended = true;
        }
        if (!ended) return;
        lock (_lock) _items.RemoveAll(static i => i is null);
    }

    internal void Clear()
    {
        lock (_lock) _items.Clear();
    }
}
