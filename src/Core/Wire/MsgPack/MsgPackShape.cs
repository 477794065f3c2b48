/*
 * Turns values of .NET types into MessagePack and back, with one cached converter for each type.
 * Of looks a type up and Make picks the kind of converter on a miss; wrappers for nullables and
 * arrays call Of again for their inner type, so int?[] becomes an array shape over an optional
 * over the shape of int. Read and Write then descend through the same nesting, passing the reader
 * or writer by ref so that its position carries on from value to value.
 */
using System.Collections.Concurrent;
using MessagePack;

namespace Marrowby;

/// <summary>How the values of one type stand in a MessagePack document. Made once a type and shared by all threads.</summary>
internal abstract class MsgPackShape
{
    private static readonly ConcurrentDictionary<Type, MsgPackShape> Shapes = new();

    /// <summary>
    /// Threads that miss together may each run Make, but GetOrAdd keeps one result and hands it to
    /// them all. Make runs outside the dictionary's locks, so it may call Of again.
    /// </summary>
    public static MsgPackShape Of(Type type) => Shapes.GetOrAdd(type, Make);

    /// <summary>Reads the next value; null stands for nil wherever the type may be empty.</summary>
    public abstract object? Read(ref MessagePackReader reader);

    public abstract void Write(ref MessagePackWriter writer, object? value);

    /// <summary>
    /// NextCode only peeks, so call this before the offending value is consumed; otherwise the
    /// message names the wrong form.
    /// </summary>
    protected static NotSupportedException Refuse(ref MessagePackReader reader, string wanted) =>
        new($"A {wanted} cannot be read from the form 0x{reader.NextCode:x2}.");

    private static MsgPackShape Make(Type type)
    {
        // Must come before the enum test, because IsEnum is false for a nullable enum.
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            return new MsgPackOptional(Of(inner));
        }

        if (type.IsEnum)
        {
            return new MsgPackEnum(type);
        }

        if (type.IsArray)
        {
            return new MsgPackArray(type.GetElementType()!);
        }

        if (MsgPackPlain.For(type) is { } plain)
        {
            return plain;
        }

        // Without the list case a List would be taken for a record of its own members.
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? new MsgPackList()
            : new MsgPackRecord(type);
    }
}

/// <summary>A value that may be nil.</summary>
internal sealed class MsgPackOptional(MsgPackShape inner) : MsgPackShape
{
    public override object? Read(ref MessagePackReader reader) => reader.TryReadNil() ? null : inner.Read(ref reader);

    public override void Write(ref MessagePackWriter writer, object? value)
    {
        if (value is null)
        {
            writer.WriteNil();
        }
        else
        {
            inner.Write(ref writer, value);
        }
    }
}

/// <summary>Read by exact name or by number, written by number. Nil is the member numbered 0.</summary>
internal sealed class MsgPackEnum : MsgPackShape
{
    private readonly Type type;
    private readonly Dictionary<string, object> byName = [];
    private readonly Dictionary<int, object> byNumber = [];

    public MsgPackEnum(Type type)
    {
        this.type = type;
        foreach (var name in Enum.GetNames(type))
        {
            var member = byName[name] = Enum.Parse(type, name);
            // When two names share a number both stay readable by name, and the later one fills
            // the slot here. A member outside the range of int throws OverflowException.
            byNumber[Convert.ToInt32(member, System.Globalization.CultureInfo.InvariantCulture)] = member;
        }
    }

    public override object Read(ref MessagePackReader reader)
    {
        if (reader.TryReadNil())
        {
            return Enum.ToObject(type, 0);
        }

        if (reader.NextMessagePackType != MessagePackType.String)
        {
            var number = MsgPackPlain.ReadInt(ref reader);
            // A number without a member is kept as an undeclared enum value, whereas an unknown
            // name throws.
            return byNumber.TryGetValue(number, out var member) ? member : Enum.ToObject(type, number);
        }

        var name = reader.ReadString()!;
        return byName.TryGetValue(name, out var value)
            ? value
            : throw new NotSupportedException($"{type.Name} has no member \"{name}\".");
    }

    /// <summary>
    /// Null converts to 0, which mirrors how Read treats nil.
    /// </summary>
    public override void Write(ref MessagePackWriter writer, object? value) =>
        writer.Write(Convert.ToInt32(value, System.Globalization.CultureInfo.InvariantCulture));
}

/// <summary>
/// Nil and an empty array stay distinct both ways: null is written as nil, a zero-length array as a
/// header of 0.
/// </summary>
internal sealed class MsgPackArray(Type element) : MsgPackShape
{
    private readonly MsgPackShape shape = Of(element);

    public override object? Read(ref MessagePackReader reader)
    {
        if (reader.TryReadNil())
        {
            return null;
        }

        if (reader.NextMessagePackType != MessagePackType.Array)
        {
            throw Refuse(ref reader, $"list of {element.Name}");
        }

        var array = Array.CreateInstance(element, reader.ReadArrayHeader());
        for (var i = 0; i < array.Length; i++)
        {
            array.SetValue(shape.Read(ref reader), i);
        }

        return array;
    }

    public override void Write(ref MessagePackWriter writer, object? value)
    {
        if (value is not Array array)
        {
            writer.WriteNil();
            return;
        }

        writer.WriteArrayHeader(array.Length);
        foreach (var item in array)
        {
            shape.Write(ref writer, item);
        }
    }
}

/// <summary>Growable lists have no form here: documents are read once and never grow.</summary>
internal sealed class MsgPackList : MsgPackShape
{
    /// <summary>
    /// Refusal waits until a value is present, so a type with a List member can still have a shape
    /// as long as that member is nil.
    /// </summary>
    public override object? Read(ref MessagePackReader reader) =>
        reader.TryReadNil() ? null : throw Refuse(ref reader, "growable list");

    public override void Write(ref MessagePackWriter writer, object? value)
    {
        if (value is not null)
        {
            throw new NotSupportedException("A growable list cannot stand in a document; use an array.");
        }

        writer.WriteNil();
    }
}
