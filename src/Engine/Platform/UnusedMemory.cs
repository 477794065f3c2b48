using System.Globalization;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>Hands memory back to the system that loading took and that is no longer used.</summary>
public static class UnusedMemory
{
    private static readonly TimeSpan TimeBetweenLooks = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Bytes by which memory must have grown to be worth a clean-up: while the player is busy, and while the player rests.
    /// </summary>
    private const long MuchMore = 32 << 20, More = 8 << 20;

    /// <summary>How long the player must have touched nothing before a late frame goes unnoticed.</summary>
    private static readonly TimeSpan Quiet = TimeSpan.FromSeconds(8);

    private static Task? watching;

    /// <summary>What the heap took when it was last made tight.</summary>
    private static long compacted;

    /// <summary>When loading was last done. What follows it takes some seconds, too.</summary>
    private static long loaded;

    /// <summary>
    /// Cleans up at once, which stops everything for some hundredths of a second: call it only while nothing moves. The rest
    /// follows a little later in the background. Does nothing without a window, because a test is over before memory matters.
    /// </summary>
    public static void GiveBack()
    {
        if (Host.Current is not WindowHost)
        {
            return;
        }

        Interlocked.Exchange(ref loaded, Environment.TickCount64);
        if (GC.GetTotalMemory(false) > compacted + MuchMore)
        {
            Compact();
        }

        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            malloc_trim(0);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library.
            return;
        }

        watching ??= WatchHeaps();
    }

    private static void Compact()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        compacted = GC.GetTotalMemory(false);
    }

    /// <summary>Looks for memory to hand back as long as the program runs, in the background.</summary>
    private static async Task WatchHeaps()
    {
        var (usual, wasQuiet) = (0L, false);
        while (true)
        {
            await Task.Delay(TimeBetweenLooks).ConfigureAwait(false);
            try
            {
                var isQuiet = IsQuiet();
                // Cleans up once each time that the player comes to rest, and whenever memory has grown much.
                var isDue = isQuiet && !wasQuiet || Resident() > usual + (isQuiet ? More : MuchMore);
                wasQuiet = isQuiet;
                if (!isDue)
                {
                    continue;
                }
                // The collector thinks of large objects late, and such are left by every picture that is put together.
                if (isQuiet && GC.GetTotalMemory(false) > compacted + More)
                {
                    Compact();
                }

                malloc_trim(0);
                // What every frame needs is back soon.
                await Task.Delay(TimeBetweenLooks).ConfigureAwait(false);
                usual = Resident();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // It only was a courtesy.
                return;
            }
        }
    }

    private static bool IsQuiet() =>
        Host.Current?.QuietFor > Quiet && Environment.TickCount64 - Interlocked.Read(ref loaded) > Quiet.TotalMilliseconds;

    private static long Resident() => long.Parse(File.ReadAllText("/proc/self/statm").Split(' ')[1], CultureInfo.InvariantCulture) * Environment.SystemPageSize;

    [DllImport("libc")]
    private static extern int malloc_trim(nuint kept);
}
