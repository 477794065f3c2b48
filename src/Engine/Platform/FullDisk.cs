namespace Marrowby.Engine;

/// <summary>Notices when a write fails because the disk is full, so that the player can be told once for all of them.</summary>
public static class FullDisk
{
    // As the systems number it: no space and quota on Linux and macOS, full disk and full handle on Windows.
    private static readonly int[] Codes = [28, 122, 69, unchecked((int)0x80070070), unchecked((int)0x80070027)];

    /// <summary>Comes on the main thread, for every write that failed.</summary>
    public static event Action? Noticed;

    public static bool IsCauseOf(Exception e) => e is IOException && Codes.Contains(e.HResult);

    /// <summary>For writers that don't go through <see cref="AtomicFile"/>. Any thread.</summary>
    public static void Report() => MainThread.Post(static () => Noticed?.Invoke());
}
