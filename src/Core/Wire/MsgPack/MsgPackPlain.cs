/*
 * Converts single values between MessagePack and boxed objects, one pair of read and write
 * delegates per supported type. For picks the pair by type, and Read and Write only forward to it.
 * Readers look at the next format code before consuming anything and throw through Refuse when the
 * form does not fit, so no value is silently converted.
 */
using MessagePack;

namespace Marrowby;

/// <summary>Numbers, flags, texts and times.</summary>
internal sealed class MsgPackPlain(MsgPackPlain.Reading read, MsgPackPlain.Writing write) : MsgPackShape
{
    public delegate object? Reading(ref MessagePackReader reader);

    public delegate void Writing(ref MessagePackWriter writer, object? value);

    /// <summary>Most numbers of a document are small, so they share one object each on their way into a record.</summary>
    private static readonly object[] SmallInts = [.. Enumerable.Range(0, 1024).Select(static i => (object)i)];
    /// <summary>
    /// Boxed once, so that reading a flag allocates nothing.
    /// </summary>
    private static readonly object True = true;
    private static readonly object False = false;

    /// <summary>
    /// Returns null for a type it does not handle, which leaves the choice of another shape to the
    /// caller. Only String accepts nil; the other forms refuse it. A long is written with
    /// WriteInt64 because the compact Write may give a positive number an unsigned code: 200 would
    /// become UInt8, which the long reader refuses.
    /// </summary>
    public static MsgPackPlain? For(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 => new(
            (ref r) => AsObject(ReadInt(ref r)),
            (ref w, v) => w.Write((int)v!)),
        TypeCode.Int64 => new(
            (ref r) => IsSigned(r.NextCode) || r.NextCode == MessagePackCode.Int64 ? r.ReadInt64() : throw Refuse(ref r, "long"),
            (ref w, v) => w.WriteInt64((long)v!)),
        TypeCode.UInt32 => new(
            (ref r) => IsUnsigned(r.NextCode) ? r.ReadUInt32() : throw Refuse(ref r, "uint"),
            (ref w, v) => w.Write((uint)v!)),
        TypeCode.UInt64 => new(
            (ref r) => IsUnsigned(r.NextCode) || r.NextCode == MessagePackCode.UInt64 ? r.ReadUInt64() : throw Refuse(ref r, "ulong"),
            (ref w, v) => w.Write((ulong)v!)),
        TypeCode.Single => new(
            (ref r) => r.NextCode == MessagePackCode.Float32 ? r.ReadSingle() : throw Refuse(ref r, "float"),
            (ref w, v) => w.Write((float)v!)),
        TypeCode.Double => new(
            (ref r) => r.NextCode == MessagePackCode.Float64 ? r.ReadDouble() : throw Refuse(ref r, "double"),
            (ref w, v) => w.Write((double)v!)),
        TypeCode.Boolean => new(
            (ref r) => r.NextMessagePackType == MessagePackType.Boolean ? r.ReadBoolean() ? True : False : throw Refuse(ref r, "flag"),
            (ref w, v) => w.Write((bool)v!)),
        TypeCode.String => new(
            (ref r) => r.TryReadNil() ? null : ReadText(ref r),
            (ref w, v) => w.Write((string?)v)),
        _ when type == typeof(GameTime) => new(
            (ref r) => GameTime.Parse(ReadText(ref r)),
            (ref w, v) => w.Write(((GameTime)v!).ToString("yyyy-MM-ddTHH:mm:ss.FFFzzz"))),
        _ => null,
    };

    /// <summary>
    /// Accepts signed and unsigned codes up to 32 bits, since a positive int may be written as
    /// either. An unsigned 3000000000 passes the code check but overflows in ReadInt32, and Decode
    /// turns that into a FormatException.
    /// </summary>
    public static int ReadInt(ref MessagePackReader reader) =>
        IsSigned(reader.NextCode) || IsUnsigned(reader.NextCode) ? reader.ReadInt32() : throw Refuse(ref reader, "whole number");

    /// <summary>
    /// The cast to uint tests both bounds at once: -1 becomes 4294967295 and fails, 1023 takes the
    /// shared box, 1024 gets a new one.
    /// </summary>
    private static object AsObject(int number) => (uint)number < SmallInts.Length ? SmallInts[number] : number;

    public override object? Read(ref MessagePackReader reader) => read(ref reader);

    public override void Write(ref MessagePackWriter writer, object? value) => write(ref writer, value);

    private static string ReadText(ref MessagePackReader reader) =>
        reader.NextMessagePackType == MessagePackType.String ? reader.ReadString()! : throw Refuse(ref reader, "text");

    /// <summary>
    /// Codes up to 0x7f and from 0xe0 on are the small numbers themselves, 0 to 127 and -32 to -1.
    /// Int64 is left out, so only the long reader admits it.
    /// </summary>
    private static bool IsSigned(byte code) =>
        code <= MessagePackCode.MaxFixInt || code >= MessagePackCode.MinNegativeFixInt
        || code is MessagePackCode.Int8 or MessagePackCode.Int16 or MessagePackCode.Int32;

    private static bool IsUnsigned(byte code) =>
        code <= MessagePackCode.MaxFixInt || code is MessagePackCode.UInt8 or MessagePackCode.UInt16 or MessagePackCode.UInt32;
}
