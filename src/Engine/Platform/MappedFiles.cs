using System.Buffers;
using System.Buffers.Text;
using System.Runtime.InteropServices;

namespace Marrowby.Engine;

/// <summary>
/// The pages of program files that are in memory. Loading runs through much code that is never needed again, above all the
/// graphics driver's compiler. Linux only.
/// </summary>
internal static class MappedFiles
{
    private const int DontNeed = 4, LongestLine = 8 << 10;

    /// <summary>Bytes. Smaller pieces aren't worth the call.</summary>
    private const long Worthwhile = 32 << 10;

    /// <summary>
    /// Lets go of pages that are exactly as on the disk: whatever is used after all comes back by itself, without a read from the
    /// disk. Any thread.
    /// </summary>
    public static void LetGo()
    {
        using var file = new FileStream("/proc/self/smaps", FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
        var buffer = ArrayPool<byte>.Shared.Rent(LongestLine * 8);
        var (count, place) = (0, default(Place));
        while (file.Read(buffer, count, buffer.Length - count) is > 0 and var more)
        {
            count += more;
            var rest = buffer.AsSpan(0, count);
            while (rest.IndexOf((byte)'\n') is >= 0 and var end)
            {
                Take(rest[..end], ref place);
                rest = rest[(end + 1)..];
            }

            count = rest.Length;
            rest.CopyTo(buffer);
        }

        ArrayPool<byte>.Shared.Return(buffer);
    }

    private static void Take(ReadOnlySpan<byte> line, ref Place place)
    {
        if (line[0] is >= (byte)'0' and <= (byte)'9' or >= (byte)'a' and <= (byte)'f')
        {
            // 7f88a000-7f88b000 r-xp 00000000 08:01 1234    /usr/lib/libc.so
            Utf8Parser.TryParse(line, out long start, out var dash, 'x');
            Utf8Parser.TryParse(line[(dash + 1)..], out long end, out var length, 'x');
            var isReadOnly = line[dash + length + 3] == (byte)'-';
            place = new Place((nint)start, (nint)end, isReadOnly && line.Contains((byte)'/'), 0);
        }
        else if (line.StartsWith("Rss:"u8))
        {
            place.Resident = Bytes(line);
        }
        // Pages that were changed while they were loaded exist nowhere else.
        else if (place.IsFile && place.Resident >= Worthwhile && line.StartsWith("Anonymous:"u8) && Bytes(line) == 0)
        {
            madvise(place.Start, (nuint)(place.End - place.Start), DontNeed);
        }
    }

    /// <summary>Of a line such as "Rss:      1936 kB".</summary>
    private static long Bytes(ReadOnlySpan<byte> line)
    {
        Utf8Parser.TryParse(line[(line.IndexOf((byte)':') + 1)..].TrimStart((byte)' '), out long kilobytes, out _);
        return kilobytes << 10;
    }

    private record struct Place(nint Start, nint End, bool IsFile, long Resident);

    [DllImport("libc")]
    private static extern int madvise(nint start, nuint length, int advice);
}
