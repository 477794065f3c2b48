using System.Buffers;
using MessagePack;

namespace Marrowby;

/// <summary>Writes records in the forms that <see cref="MsgPackDecoder"/> reads, members in declared order.</summary>
public static class MsgPackEncoder
{
    public static byte[] Encode<T>(T value)
    {
        var buffer = new ArrayBufferWriter<byte>(1 << 16);
        var writer = new MessagePackWriter(buffer);
        MsgPackShape.Of(typeof(T)).Write(ref writer, value);
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }
}
