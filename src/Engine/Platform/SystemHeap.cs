using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>The memory that libraries and pictures take outside the garbage collector's heap.</summary>
public static class SystemHeap
{
    private const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    /// <summary>
    /// Has every large piece given back to the system as soon as it is free. Left to itself, Linux learns from the first
    /// decoded picture to keep such pieces, and the program holds hundreds of unused megabytes. Other systems give back by
    /// themselves. Call it first of all, because the heaps of threads are never given back.
    /// </summary>
    public static void GiveBackLargePieces()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            // To fetch and give back smaller ones each time, loading would take half as long again.
            mallopt(MapThreshold, 1 << 20);
            mallopt(TrimThreshold, 8 << 20);
            // Each thread would keep a heap of its own, most of them nearly empty.
            mallopt(MostArenas, 2);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, which has no such habit.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int option, int value);
}
