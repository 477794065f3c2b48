using System.Diagnostics;

namespace Marrowby.Engine;

/// <summary>Spreads the last step of loads (textures going to the graphics memory) over frames, so that none of them hitches.</summary>
internal static class HandOver
{
    private static readonly TimeSpan ShareOfAFrame = TimeSpan.FromMilliseconds(8);
    private static long _frame = -1, _begin;

    /// <summary>Comes back on the main thread when the present frame still has time for one more.</summary>
    public static async Task Turn()
    {
        while (true)
        {
            if (_frame != FrameClock.Count)
            {
                _frame = FrameClock.Count;
                _begin = Stopwatch.GetTimestamp();
                return;
            }
            if (Stopwatch.GetElapsedTime(_begin) < ShareOfAFrame) return;
            await Task.Yield();
        }
    }
}
