using Marrowby.Engine;

namespace Marrowby;

/// <summary>Files that can't be read any more make room for new ones, but stay under another name, so that more can be saved by hand.</summary>
public static class DamagedFile
{
    public static void PutAside(string path, Exception cause)
    {
        var aside = path + ".damaged";
        try
        {
            File.Move(path, aside, overwrite: true);
            Log.Warning($"'{path}' is damaged and kept as '{aside}': {cause.Message}");
        }
        catch (FileNotFoundException)
        {
            // Another job was faster.
        }
    }
}
