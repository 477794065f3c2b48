using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;

namespace Marrowby.Server;

/// <summary>How the values of one type stand in a document. Made once a type and shared by all threads.</summary>
internal abstract class JsonForm
{
    private static readonly ConcurrentDictionary<Type, JsonForm> forms = new();

    public static JsonForm Of(Type type) => forms.GetOrAdd(type, Make);

    /// <summary>Reads the value at which the reader stands.</summary>
    public abstract object? Read(ref Utf8JsonReader reader, JsonReading reading);

    public abstract void Write(Utf8JsonWriter writer, object value);

    public void WriteOrNull(Utf8JsonWriter writer, object? value)
    {
        if (value is null)
        {
            writer.WriteNullValue();
        }
        else
        {
            Write(writer, value);
        }
    }

    /// <summary>What the type, or an interface that it has, is made of; null when it is nothing of that kind.</summary>
    private static Type[]? Find(Type type, Type kind) =>
        Array.Find([type, .. type.GetInterfaces()], one => one.IsGenericType && one.GetGenericTypeDefinition() == kind)?.GetGenericArguments();

    private static JsonForm Make(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            return new JsonOptional(Of(inner));
        }

        if (type.IsEnum)
        {
            return new JsonEnum(type);
        }

        if (JsonPlain.For(type) is { } plain)
        {
            return plain;
        }

        if (type == typeof(object))
        {
            return new JsonAny();
        }

        if ((Find(type, typeof(IDictionary<,>)) ?? Find(type, typeof(IReadOnlyDictionary<,>))) is { } table)
        {
            return new JsonTable(type, table[0], table[1]);
        }

        return Find(type, typeof(IEnumerable<>)) is { } list ? new JsonList(type, list[0]) : new JsonRecord(type);
    }
}

/// <summary>A value type that may be missing.</summary>
internal sealed class JsonOptional(JsonForm inner) : JsonForm
{
    public override object? Read(ref Utf8JsonReader reader, JsonReading reading) =>
        reader.TokenType == JsonTokenType.Null ? null : inner.Read(ref reader, reading);

    public override void Write(Utf8JsonWriter writer, object value) => inner.Write(writer, value);
}

/// <summary>Whatever the value turns out to be. Can't be read.</summary>
internal sealed class JsonAny : JsonForm
{
    public override object? Read(ref Utf8JsonReader reader, JsonReading reading) => throw new NotSupportedException("Only records with a form can be read.");

    public override void Write(Utf8JsonWriter writer, object value) => Of(value.GetType()).Write(writer, value);
}

/// <summary>Written by name, and by number where the value has none. Read both ways, in any case.</summary>
internal sealed class JsonEnum : JsonForm
{
    private readonly Type type;
    private readonly Dictionary<object, string> names = [];
    private readonly Dictionary<string, object> values = new(StringComparer.OrdinalIgnoreCase);

    public JsonEnum(Type type)
    {
        this.type = type;
        foreach (var name in Enum.GetNames(type))
        {
            var value = Enum.Parse(type, name);
            names.TryAdd(value, value.ToString()!);
            values.TryAdd(name, value);
        }
    }

    public override object Read(ref Utf8JsonReader reader, JsonReading reading) => reader.TokenType switch
    {
        JsonTokenType.Number => Enum.ToObject(type, reader.GetInt64()),
        JsonTokenType.String when Find(reader.GetString()!) is { } value => value,
        _ => throw new JsonException($"A {type.Name} is wanted."),
    };

    public override void Write(Utf8JsonWriter writer, object value)
    {
        var name = NameOf(value);
        if (char.IsLetter(name[0]) || name[0] == '_')
        {
            writer.WriteStringValue(name);
        }
        else
        {
            writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
        }
    }

    public string NameOf(object value) => names.TryGetValue(value, out var name) ? name : value.ToString()!;

    /// <summary>Several names with commas between them stand for flags.</summary>
    public object? Find(string name) => values.TryGetValue(name, out var value) || (name.Contains(',') && Enum.TryParse(type, name, ignoreCase: true, out value)) ? value : null;
}
