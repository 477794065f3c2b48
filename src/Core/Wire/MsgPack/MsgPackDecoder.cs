using MessagePack;

namespace Marrowby;

/// <summary>
/// Turns a MessagePack document into records, matching keys to members by their exact names. The forms are strict:
/// nothing is converted between texts, whole numbers and fractions, so that a mistake in a table fails the document
/// instead of reaching the game as a strange value. Constructors do not run, and what a document leaves out is zero.
/// </summary>
public static class MsgPackDecoder
{
    /// <summary>
    /// Reads the first value of <paramref name="bytes"/>. Throws <see cref="FormatException"/> on damaged bytes and
    /// <see cref="NotSupportedException"/> on a value that its member cannot hold.
    /// </summary>
    public static T Decode<T>(ReadOnlyMemory<byte> bytes)
    {
        if (typeof(T).IsPrimitive)
        {
            throw new NotSupportedException($"A document is never a bare {typeof(T).Name}.");
        }

        var reader = new MessagePackReader(bytes);
        try
        {
            if (reader.NextMessagePackType == MessagePackType.Nil && typeof(T).IsValueType && Nullable.GetUnderlyingType(typeof(T)) is null)
            {
                throw new NotSupportedException($"The document holds no {typeof(T).Name}.");
            }

            return (T)MsgPackShape.Of(typeof(T)).Read(ref reader)!;
        }
        catch (Exception e) when (e is EndOfStreamException or MessagePackSerializationException or OverflowException)
        {
            throw new FormatException("The document is cut short, damaged, or holds a number out of range.", e);
        }
    }

    /// <summary>Passes over one value with all that belongs to it.</summary>
    internal static void Skip(ref MessagePackReader reader, int depth = 0)
    {
        if (depth > 64)
        {
            throw new FormatException("The document nests too deeply.");
        }

        switch (reader.NextMessagePackType)
        {
            case MessagePackType.Binary or MessagePackType.Extension or MessagePackType.Unknown:
                throw new FormatException($"The document holds a value of an unknown form, 0x{reader.NextCode:x2}.");
            case MessagePackType.Array:
                for (var left = reader.ReadArrayHeader(); left > 0; left--)
                {
                    Skip(ref reader, depth + 1);
                }

                break;
            case MessagePackType.Map:
                for (var left = 2L * reader.ReadMapHeader(); left > 0; left--)
                {
                    Skip(ref reader, depth + 1);
                }

                break;
            default:
                reader.Skip();
                break;
        }
    }
}
