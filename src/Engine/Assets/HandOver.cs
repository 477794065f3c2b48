namespace Marrowby.Engine;

/// <summary>
/// Spreads the last step of loads (textures going to the graphics memory) over frames, so that none of them hitches. Simulated
/// time stands still within a frame, so there a load takes as many frames on a busy machine as on an idle one.
/// </summary>
internal static class HandOver
{
    private static readonly TimeSpan ShareOfAFrame = TimeSpan.FromMilliseconds(8);
    private static List<TaskCompletionSource> waiting = [], next = [];
    private static long frame = -1, begin;

    /// <summary>Comes back on the main thread when the present frame still has time for one more.</summary>
    public static async Task Turn()
    {
        while (HandOver.frame == FrameClock.Count && FrameClock.Provider.GetElapsedTime(begin) >= ShareOfAFrame)
        {
            var frame = new TaskCompletionSource();
            waiting.Add(frame);
            await frame.Task;
        }

        if (HandOver.frame == FrameClock.Count)
        {
            return;
        }

        HandOver.frame = FrameClock.Count;
        begin = FrameClock.Provider.GetTimestamp();
    }

    /// <summary>A new frame has time again. Those who come too late once more wait for the next one.</summary>
    public static void BeginFrame()
    {
        if (waiting.Count == 0)
        {
            return;
        }

        (waiting, next) = (next, waiting);
        foreach (var frame in next)
        {
            frame.SetResult();
        }

        next.Clear();
    }

    public static void Clear() => waiting.Clear();
}
