using System.IO.Hashing;

namespace Marrowby;

/// <summary>The checksum of zip and Ethernet. Written as a decimal number it is the revision of the master data.</summary>
public class CRC32
{
    public uint Calc(byte[] buf) => Crc32.HashToUInt32(buf);

    /// <summary>Some data is not what its revision promises.</summary>
    public class NotMatchedException(string message) : Exception(message);
}
