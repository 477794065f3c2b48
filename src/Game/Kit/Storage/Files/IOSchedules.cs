/*
 * The kinds of job that the IODispatcher queues. Execute runs on a worker and leaves what it read
 * in Data; afterwards the dispatcher calls Resolve, which passes Data to the promise, or Reject if
 * Execute threw.
 */
using PennyrootIO;

namespace Marrowby;

public sealed class IOReadByteSchedule(string path) : IOReadSchedule<byte[]>(path)
{
    public override void Execute() => Data = ByteDataService.ReadFile(Path);
}

public sealed class IOReadLineSchedule(string path) : IOReadSchedule<string[]>(path)
{
    public override void Execute() => Data = ByteDataService.ReadFileAsLines(Path);
}

public sealed class IOReadTarSchedule(string path) : IOReadSchedule<List<TarInfo>>(path)
{
    public override void Execute() => Data = TarFileService.ReadFile(Path);
}

/// <summary>
/// Holds the caller's array itself, so its contents must stay unchanged until the promise settles.
/// </summary>
public sealed class IOWriteByteSchedule(string path, byte[] data) : IOWriteSchedule(path)
{
    public override void Execute() => ByteDataService.WriteFile(Path, data);
}

public sealed class IOWriteLineSchedule(string path, string data) : IOWriteSchedule(path)
{
    public override void Execute() => ByteDataService.WriteFile(Path, data);
}

public sealed class IOWriteTarSchedule(string path, List<TarInfo> data) : IOWriteSchedule(path)
{
    public override void Execute() => TarFileService.WriteFile(Path, data);
}

public sealed class IODeleteSchedule(string path) : IOWriteSchedule(path)
{
    public override void Execute()
    {
        if (Directory.Exists(Path))
        {
            Directory.Delete(Path, recursive: true);
        }
        else if (File.Exists(Path))
        {
            File.Delete(Path);
        }
        else
        {
            // Only a warning: nothing is thrown, so the promise still resolves.
            Debug.LogWarning("Tried to remove " + Path + " but that path did not exist.");
        }
    }
}
