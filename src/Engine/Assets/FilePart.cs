using System.IO.MemoryMappedFiles;

namespace Marrowby.Engine;

/// <summary>
/// A piece of a file. The system holds only what is being read of it, and no longer than it has room. A deleted file stays
/// readable.
/// </summary>
internal sealed class FilePart
{
    private readonly MemoryMappedViewAccessor view;
    private readonly long length;

    /// <summary>Throws <see cref="IOException"/> when the file can't be read.</summary>
    public FilePart(string path, long offset, long length)
    {
        this.length = length;
        using var file = MemoryMappedFile.CreateFromFile(
            new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 1), null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: false);
        view = file.CreateViewAccessor(offset, length, MemoryMappedFileAccess.Read);
    }

    public Stream Open() => new UnmanagedMemoryStream(view.SafeMemoryMappedViewHandle, view.PointerOffset, length, FileAccess.Read);
}
