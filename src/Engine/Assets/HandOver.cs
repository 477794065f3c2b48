namespace Marrowby.Engine;

/// <summary>
/// Spreads the last step of loads (textures going to the graphics memory) over frames, so that none of them hitches. Simulated
/// time stands still within a frame, so there a load takes as many frames on a busy machine as on an idle one.
/// </summary>
internal static class HandOver
{
    private static readonly TimeSpan ShareOfAFrame = TimeSpan.FromMilliseconds(8);
    private static List<TaskCompletionSource> _waiting = [], _next = [];
    private static long _frame = -1, _begin;

    /// <summary>Comes back on the main thread when the present frame still has time for one more.</summary>
    public static async Task Turn()
    {
        while (_frame == FrameClock.Count && FrameClock.Provider.GetElapsedTime(_begin) >= ShareOfAFrame)
        {
            var frame = new TaskCompletionSource();
            _waiting.Add(frame);
            await frame.Task;
        }
        if (_frame == FrameClock.Count) return;
        _frame = FrameClock.Count;
        _begin = FrameClock.Provider.GetTimestamp();
    }

    /// <summary>A new frame has time again. Those who come too late once more wait for the next one.</summary>
    public static void BeginFrame()
    {
        if (_waiting.Count == 0) return;
        (_waiting, _next) = (_next, _waiting);
        foreach (var frame in _next) frame.SetResult();
        _next.Clear();
    }

    public static void Clear() => _waiting.Clear();
}
