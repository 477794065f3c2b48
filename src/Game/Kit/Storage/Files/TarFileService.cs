using System.Formats.Tar;
using Marrowby.Engine;

namespace PennyrootIO;

/// <summary>Plain archives of several pieces of data. They are damaged or whole, never cut short by a kill.</summary>
public static class TarFileService
{
    /// <summary>Archives are written in blocks of 20 records.</summary>
    private const int blockSize = 20 * 512;

    /// <summary>All entries in their order; a directory counts as an empty one. Throws for a damaged archive.</summary>
    public static List<TarInfo> ReadFile(string path)
    {
        using var file = File.OpenRead(path);
        using var reader = new TarReader(file);
        var entries = new List<TarInfo>();
        while (reader.GetNextEntry() is { } entry)
        {
            var data = new MemoryStream((int)entry.Length);
            entry.DataStream?.CopyTo(data);
            entries.Add(new TarInfo(entry.Name, data.ToArray()));
        }

        return entries;
    }

    public static void WriteFile(string path, List<TarInfo> infoList)
    {
        var archive = new MemoryStream();
        using (var writer = new TarWriter(archive, TarEntryFormat.Ustar, leaveOpen: true))
        {
            foreach (var info in infoList)
            {
                writer.WriteEntry(new UstarTarEntry(TarEntryType.RegularFile, info.nameTag)
                {
                    Mode = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute,
                    DataStream = new MemoryStream(info.data),
                });
            }
        }

        archive.SetLength((archive.Length + blockSize - 1) / blockSize * blockSize);
        AtomicFile.Write(path, archive.GetBuffer().AsSpan(0, (int)archive.Length));
    }
}
