namespace Marrowby.Engine;

/// <summary>Writes files whole or not at all: a kill or a full disk leaves the former content.</summary>
public static class AtomicFile
{
    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        var draft = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}.new";
        try
        {
            using (var file = new FileStream(draft, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(data);
                file.Flush(flushToDisk: true);
            }

            File.Move(draft, path, overwrite: true);
        }
        catch (Exception e)
        {
            File.Delete(draft);
            if (FullDisk.IsCauseOf(e))
            {
                FullDisk.Report();
            }

            throw;
        }
    }
}
