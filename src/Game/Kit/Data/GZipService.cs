using System.IO.Compression;
using Marrowby.Engine;
using R3;

namespace Marrowby;

public static class GZipService
{
    private const int chunkSize = 4096;

    /// <summary>Writes the packed data and closes the stream; a memory stream still gives its bytes after that.</summary>
    public static void Compress(Stream stream, byte[] rawData)
    {
        using var packer = new GZipStream(stream, CompressionLevel.Optimal);
        packer.Write(rawData);
    }

    /// <summary>Writes the plain data and leaves the stream open. Throws <see cref="InvalidDataException"/> for damaged data.</summary>
    public static void Decompress(Stream stream, byte[] compressedData)
    {
        using var unpacker = new GZipStream(new MemoryStream(compressedData), CompressionMode.Decompress);
        unpacker.CopyTo(stream, chunkSize);
    }

    /// <summary>
    /// Unpacks on a worker thread; the bytes, or the failure, come back to the main thread, on which this must be
    /// subscribed.
    /// </summary>
    public static Observable<byte[]> UngzipObserber(byte[] compressedBytes) =>
        Observable.FromAsync(_ => new ValueTask<byte[]>(OutsideWork.Track(Unpack(compressedBytes))));

    private static async Task<byte[]> Unpack(byte[] compressedBytes)
    {
        var work = Task.Run(() =>
        {
            var plain = new MemoryStream(1024);
            Decompress(plain, compressedBytes);
            return plain.ToArray();
        });
        // A worker may be done before anybody waits for it; the answer must not come within the call that asks.
        await Task.Yield();
        return await work;
    }
}
