namespace Marrowby;

/// <summary>
/// The mark in a folder of content that not everything is painted yet, though the game can be played. It is locked while the
/// painter works, so that one who was stopped keeps nobody waiting.
/// </summary>
public static class UnfinishedContent
{
    private const string Mark = ".painting";

    /// <summary>Sets the mark until the result is disposed.</summary>
    public static IDisposable Begin(string folder) =>
        new FileStream(Path.Combine(folder, Mark), FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose);

    public static bool IsBeingPainted(string folder)
    {
        string mark = Path.Combine(folder, Mark);
        if (!File.Exists(mark))
        {
            return false;
        }

        try
        {
            using (File.OpenRead(mark))
            {
                return false;
            }
        }
        catch (FileNotFoundException)
        {
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }
}
