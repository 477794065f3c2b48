/*
 * Reads and writes a class or struct as a map, using reflection over its fields. The member table
 * is built at first use and then shared by both directions: Write emits it in order, and Read
 * looks each key up in it. Unknown keys are skipped with their whole value, and members without a
 * key keep their zero value.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using MessagePack;

namespace Marrowby;

/// <summary>A map from member names to values. Every instance field counts, and a property under its own name.</summary>
internal sealed class MsgPackRecord(Type type) : MsgPackShape
{
    private Member[]? members;

    public override object? Read(ref MessagePackReader reader)
    {
        if (reader.TryReadNil())
        {
            // Nil cannot be a struct, so it becomes one with all fields zero; Decode refuses nil
            // for a struct at the top level before coming here.
            return type.IsValueType ? RuntimeHelpers.GetUninitializedObject(type) : null;
        }

        if (reader.NextMessagePackType != MessagePackType.Map)
        {
            throw Refuse(ref reader, type.Name);
        }

        // Runs no constructor or field initializer. A struct stays in this one box, so SetValue
        // changes it in place until it is returned.
        var record = RuntimeHelpers.GetUninitializedObject(type);
        var known = Members;
        var next = 0;
        for (var left = reader.ReadMapHeader(); left > 0; left--)
        {
            if (reader.NextMessagePackType != MessagePackType.String)
            {
                throw new FormatException($"A key of {type.Name} is not a text.");
            }

            // Documents name the members mostly in their order, so the search starts where the last one ended.
            reader.TryReadStringSpan(out var key);
            var found = Find(known, key, next);
            if (found < 0)
            {
                MsgPackDecoder.Skip(ref reader);
                continue;
            }

            known[found].Field.SetValue(record, known[found].Shape.Read(ref reader));
            // A repeated key is found again by the wrapped search, so its last value wins.
            next = found + 1;
        }

        return record;
    }

    public override void Write(ref MessagePackWriter writer, object? value)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }

        // The header must equal the number of pairs written below; null members are therefore
        // written too, not left out.
        writer.WriteMapHeader(Members.Length);
        foreach (var member in Members)
        {
            writer.WriteString(member.Key);
            member.Shape.Write(ref writer, member.Field.GetValue(value));
        }
    }

    /// <summary>Made at the first use, not with the record, so that a type may hold itself.</summary>
    private Member[] Members => members ??= FindMembers();

    /// <summary>
    /// Searches from start to the end, then wraps to the part before it. With keys in declared
    /// order the first comparison hits; with four members and start 3, the order is 3, 0, 1, 2.
    /// Returns -1 for an unknown key.
    /// </summary>
    private static int Find(Member[] known, ReadOnlySpan<byte> key, int start)
    {
        for (var i = start; i < known.Length; i++)
        {
            if (key.SequenceEqual(known[i].Key))
            {
                return i;
            }
        }

        for (var i = 0; i < start; i++)
        {
            if (key.SequenceEqual(known[i].Key))
            {
                return i;
            }
        }

        return -1;
    }

    /// <summary>
    /// The stack puts the base type on top, so inherited fields come before the type's own. Private
    /// fields of base types are left out.
    /// </summary>
    private Member[] FindMembers()
    {
        var chain = new Stack<Type>();
        for (var t = type; t is not null && t != typeof(object) && t != typeof(ValueType); t = t.BaseType)
        {
            chain.Push(t);
        }

        return chain
            .SelectMany(t => t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(f => f.DeclaringType == type || !f.IsPrivate)
            .Select(f => new Member(Encoding.UTF8.GetBytes(NameOf(f)), f, Of(f.FieldType)))
            .ToArray();
    }

    /// <summary>
    /// Turns the backing field of an auto-property into the property's name:
    /// &lt;Price&gt;k__BackingField gives Price.
    /// </summary>
    private static string NameOf(FieldInfo field) =>
        field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    /// <summary>
    /// Key holds the name as UTF-8, so it can be compared with the document's bytes without making
    /// a string.
    /// </summary>
    private sealed record Member(byte[] Key, FieldInfo Field, MsgPackShape Shape);
}
