using System.Globalization;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>Hands memory back to the system that loading took and that is no longer used.</summary>
public static class UnusedMemory
{
    private const int DontNeed = 4;

    /// <summary>Smaller pieces aren't worth the call.</summary>
    private const long Worthwhile = 32 << 10;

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
        Compact();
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
        watching ??= Watch();
    }

    private static void Compact()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        compacted = GC.GetTotalMemory(false);
    }

    /// <summary>Looks for memory to hand back as long as the program runs, in the background.</summary>
    private static async Task Watch()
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
                LetGoOfFiles();
                // What runs all the time is back soon.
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

    /// <summary>
    /// Loading runs through much code that is never needed again, above all the graphics driver's compiler. Pages of files that
    /// are exactly as on the disk can go: whatever is used after all comes back by itself, without a read from the disk.
    /// </summary>
    private static void LetGoOfFiles()
    {
        (nint Start, nint End) place = default;
        long resident = 0;
        var isFile = false;
        foreach (var line in File.ReadLines("/proc/self/smaps"))
        {
            if (line[0] is >= '0' and <= '9' or >= 'a' and <= 'f')
            {
                // 7f88a000-7f88b000 r-xp 00000000 08:01 1234    /usr/lib/libc.so
                var (dash, space) = (line.IndexOf('-'), line.IndexOf(' '));
                place = (nint.Parse(line.AsSpan(0, dash), NumberStyles.HexNumber), nint.Parse(line.AsSpan(dash + 1, space - dash - 1), NumberStyles.HexNumber));
                isFile = line[space + 2] == '-' && line.Contains('/');
            }
            else if (line.StartsWith("Rss:"))
            {
                resident = Kilobytes(line);
            }
            // Pages that were changed while they were loaded exist nowhere else.
            else if (isFile && resident >= Worthwhile && line.StartsWith("Anonymous:") && Kilobytes(line) == 0)
            {
                madvise(place.Start, (nuint)(place.End - place.Start), DontNeed);
            }
        }
    }

    private static long Kilobytes(string line) => long.Parse(line.AsSpan(line.IndexOf(':') + 1, line.Length - line.IndexOf(':') - 3), NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite, CultureInfo.InvariantCulture) << 10;

    [DllImport("libc")]
    private static extern int malloc_trim(nuint kept);

    [DllImport("libc")]
    private static extern int madvise(nint start, nuint length, int advice);
}
