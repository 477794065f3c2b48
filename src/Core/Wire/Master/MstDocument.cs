using System.Globalization;
using System.IO.Hashing;
using Marrowby;

namespace Data;

/// <summary>The master data as it travels: built with the content, served by the server, read by both ends.</summary>
public static class MstDocument
{
    public static byte[] Write(Mst mst) => MsgPackEncoder.Encode(mst);

    /// <summary>Throws <see cref="FormatException"/> or <see cref="NotSupportedException"/>; half a document is never returned.</summary>
    public static Mst Read(ReadOnlyMemory<byte> document) => MsgPackDecoder.Decode<Mst>(document);

    /// <summary>The name of a document's state, the same text wherever the same bytes lie.</summary>
    public static string RevisionOf(ReadOnlySpan<byte> document) =>
        Crc32.HashToUInt32(document).ToString(CultureInfo.InvariantCulture);
}
