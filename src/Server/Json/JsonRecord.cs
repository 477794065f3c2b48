/*
 * Reads and writes objects member by member, with the members found once by reflection when the
 * form is made. Where a type can be made empty, Read makes it first and sets members as they come.
 * Otherwise it gathers the values by member index, and Construct calls the only public constructor
 * when the object has ended. Names in a document that match no member are passed over, and members
 * that are missing keep what the new object or the constructor's parameter gives them.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowby.Server;

/// <summary>A record: its public members under their wire names, without those that have no value.</summary>
internal sealed class JsonRecord : JsonForm
{
    private readonly Type type;
    /// <summary>
    /// The order is that of writing. An index into this array also links the values gathered by
    /// Read, the flags beside them and Parameter.Member, so it must not change once the form is
    /// made.
    /// </summary>
    private readonly Member[] members;

    /// <summary>How it is made, where it can't be made empty.</summary>
    private readonly ConstructorInfo? constructor;
    private readonly Parameter[] parameters = [];

    public JsonRecord(Type type)
    {
        this.type = type;
        members = [.. Find(type)];
        // Structs and classes with an empty constructor are made by Activator. With several public
        // constructors, or none, there is no telling which to call, so that case goes the same
        // way.
        if (type.IsValueType || type.GetConstructor([]) is not null || type.GetConstructors() is not [var only])
        {
            return;
        }

        constructor = only;
        // Parameters find their members by the name in the code, not the one in the document, and
        // in any case: a parameter "userName" belongs to the member UserName. Without such a
        // member the index is -1 and the usual value is passed: the declared default, or else 0,
        // false or null after its type.
        parameters = Array.ConvertAll(only.GetParameters(), parameter => new Parameter(
            Array.FindIndex(members, member => string.Equals(member.Name, parameter.Name, StringComparison.OrdinalIgnoreCase)),
            (parameter.HasDefaultValue ? parameter.DefaultValue : null) ?? EmptyOf(parameter.ParameterType)));
    }

    public override object? Read(ref Utf8JsonReader reader, JsonReading reading)
    {
        if (reader.TokenType == JsonTokenType.Null && !type.IsValueType)
        {
            return null;
        }

        if (reader.TokenType != JsonTokenType.StartObject)
        {
            throw new JsonException($"A {type.Name} is wanted.");
        }

        // What a constructor wants has to be known before there is a record.
        var early = constructor is null ? null : new object?[members.Length];
        // Tells a member that was read as null from one that wasn't there at all; only the latter
        // falls back to the parameter's usual value.
        var isKnown = constructor is null ? null : new bool[members.Length];
        var record = constructor is null ? Activator.CreateInstance(type) : null;
        var next = 0;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var found = Find(ref reader, next);
            reader.Read();
            if (found < 0)
            {
                // Steps over a whole object or array. Without it the names inside would be taken
                // for members of this record.
                reader.Skip();
                continue;
            }

            // May equal the number of members after the last one; the search wraps round.
            next = found + 1;
            var member = members[found];
            var value = member.Form.Read(ref reader, reading);
            if (record is null)
            {
                (early![found], isKnown![found]) = (value, true);
            }
            else
            {
                // The value has been read even where it can't be set, since the reader must get
                // past it. A struct stays in its box here, so what is set isn't lost on a copy.
                member.Set?.Invoke(record, value);
            }
        }

        return record ?? Construct(early!, isKnown!);
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        foreach (var member in members)
        {
            // Null is left out, and so is a value equal to Usual. An int of 0 is written as 0
            // unless its member is marked WhenWritingDefault.
            if (member.Get?.Invoke(value) is { } part && (member.Usual is null || !member.Usual.Equals(part)))
            {
                writer.WritePropertyName(member.Key);
                member.Form.Write(writer, part);
            }
        }

        writer.WriteEndObject();
    }

    private object Construct(object?[] values, bool[] isKnown)
    {
        var record = constructor!.Invoke(Array.ConvertAll(parameters, parameter => parameter.Member >= 0 && isKnown[parameter.Member] ? values[parameter.Member] : parameter.Usual));
        for (var i = 0; i < members.Length; i++)
        {
            // Members that no parameter took are set afterwards, but only those that were in the
            // document, so that what the constructor gave the others stays.
            if (isKnown[i] && !Array.Exists(parameters, parameter => parameter.Member == i))
            {
                members[i].Set?.Invoke(record, values[i]);
            }
        }

        return record;
    }

    /// <summary>Documents name the members mostly in their order, so the search starts where the last one ended.</summary>
    private int Find(ref Utf8JsonReader reader, int start)
    {
        for (var i = 0; i < members.Length; i++)
        {
            // With 3 members and a start of 2 the places tried are 2, 0 and 1. A type without
            // members never gets to the division.
            var place = (start + i) % members.Length;
            if (reader.ValueTextEquals(members[place].Key.EncodedUtf8Bytes))
            {
                return place;
            }
        }

        return -1;
    }

    /// <summary>Those of the class itself come before those that it inherits, and properties before fields.</summary>
    private static IEnumerable<Member> Find(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        var known = new HashSet<string>();
        // Private parts and backing fields belong to the class that declares them, so each class
        // is asked for its own members, from the type up to its last base.
        for (var declaring = type; declaring is not null && declaring != typeof(object) && declaring != typeof(ValueType); declaring = declaring.BaseType)
        {
            foreach (var member in declaring.GetProperties(own).Where(static property => property.GetIndexParameters().Length == 0).Concat<MemberInfo>(declaring.GetFields(own)))
            {
                // The name is noted before the attribute is looked at. So a member that hides an
                // inherited one keeps it out, even when it is itself ignored.
                if (known.Add(member.Name) && member.GetCustomAttribute<JsonIgnoreAttribute>() is not { Condition: JsonIgnoreCondition.Always })
                {
                    yield return new Member(member);
                }
            }
        }
    }

    /// <summary>What a variable of the type holds at first.</summary>
    private static object? EmptyOf(Type type) =>
        type.IsValueType && Nullable.GetUnderlyingType(type) is null ? RuntimeHelpers.GetUninitializedObject(type) : null;

    private sealed record Parameter(int Member, object? Usual);

    private sealed class Member
    {
        private readonly Type type;
        private JsonForm? form;

        public Member(MemberInfo member)
        {
            Name = member.Name;
            // A name given by attribute wins; otherwise IsHead becomes "isHead". It is encoded
            // once here and used for both writing and comparing.
            Key = JsonEncodedText.Encode(member.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? JsonNamingPolicy.CamelCase.ConvertName(member.Name), Json.Encoder);
            if (member is FieldInfo field)
            {
                (type, Get, Set) = (field.FieldType, field.GetValue, field.SetValue);
            }
            else
            {
                var property = (PropertyInfo)member;
                type = property.PropertyType;

                // What the compiler keeps behind a plain property is reached many times faster than the property.
                var kept = member.DeclaringType!.GetField($"<{member.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);
                // An accessor with code of its own is called as a property, because going to the
                // field would pass that code by. A getter that isn't public leaves Get null, and
                // Write then skips the member.
                Get = property.GetMethod is { IsPublic: true } getter ? IsPlain(getter) && kept is not null ? kept.GetValue : property.GetValue : null;
                // A property without a public setter gets no Set even if it has a backing field;
                // only a constructor can fill it.
                Set = property.SetMethod is { IsPublic: true } setter ? IsPlain(setter) && kept is not null ? kept.SetValue : property.SetValue : null;
            }

            if (member.GetCustomAttribute<JsonIgnoreAttribute>() is { Condition: JsonIgnoreCondition.WhenWritingDefault })
            {
                Usual = EmptyOf(type);
            }
        }

        public string Name { get; }

        /// <summary>The name in the document.</summary>
        public JsonEncodedText Key { get; }

        /// <summary>Null for what can't be read or set.</summary>
        public Func<object, object?>? Get { get; }

        public Action<object, object?>? Set { get; }

        /// <summary>The value that isn't written; null when every value is.</summary>
        public object? Usual { get; }

        /// <summary>Found at the first use, so that a record may hold itself.</summary>
        public JsonForm Form => form ??= Of(type);

        private static bool IsPlain(MethodInfo accessor) => accessor.IsDefined(typeof(CompilerGeneratedAttribute));
    }
}
