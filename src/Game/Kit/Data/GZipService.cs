using System.Buffers.Binary;
using System.IO.Compression;
using Marrowby.Engine;
using R3;

namespace Marrowby;

public static class GZipService
{
    private const int chunkSize = 4096;

    /// <summary>Bytes of the shortest head and of the end, whose last four tell how long the plain data is.</summary>
    private const int leastSize = 18, sizeOfLength = 4;

    /// <summary>Writes the packed data and closes the stream; a memory stream still gives its bytes after that.</summary>
    public static void Compress(Stream stream, byte[] rawData)
    {
        using var packer = new GZipStream(stream, CompressionLevel.Optimal);
        packer.Write(rawData);
    }

    /// <summary>
    /// Writes the plain data and leaves the stream open. Throws <see cref="InvalidDataException"/> for damaged data, also when it was cut
    /// short, which the unpacker takes for its end. No data at all is what an empty array is packed into.
    /// </summary>
    public static void Decompress(Stream stream, byte[] compressedData)
    {
        using var unpacker = new GZipStream(new MemoryStream(compressedData), CompressionMode.Decompress);
        var chunk = new byte[chunkSize];
        uint length = 0;
        for (int read; (read = unpacker.Read(chunk)) > 0; length += (uint)read)
        {
            stream.Write(chunk, 0, read);
        }

        if (compressedData.Length > 0 && (compressedData.Length < leastSize || BinaryPrimitives.ReadUInt32LittleEndian(compressedData.AsSpan(^sizeOfLength..)) != length))
        {
            throw new InvalidDataException("The packed data was cut short.");
        }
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
