namespace Marrowby.ContentBuilder;

/// <summary>Writes results whole or not at all, and leaves a file alone that already holds the same.</summary>
public static class Output
{
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
        {
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string draft = path + ".new";
        File.WriteAllBytes(draft, bytes);
        File.Move(draft, path, true);
    }
}
