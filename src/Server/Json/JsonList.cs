/*
 * Reads and writes JSON arrays as lists or arrays, and JSON objects as dictionaries. JsonForm.Make
 * picks one of the two forms and JsonForm.Of keeps it, so both hold only what follows from the
 * type. The forms of elements and values are looked up at the first use and then do the inner
 * reading and writing. On entry to Read the reader stands on the opening token or on null, and on
 * return it stands on the closing one.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Marrowby.Server;

/// <summary>A list or an array.</summary>
internal sealed class JsonList(Type type, Type element) : JsonForm
{
    private readonly Type made = type.IsInterface ? typeof(List<>).MakeGenericType(element) : type;
    private JsonForm? form;

    /// <summary>Found at the first use, so that a type may hold lists of itself.</summary>
    private JsonForm Element => form ??= Of(element);

    public override object? Read(ref Utf8JsonReader reader, JsonReading reading)
    {
        if (reader.TokenType == JsonTokenType.Null)
        {
            return null;
        }

        if (reader.TokenType != JsonTokenType.StartArray)
        {
            throw new JsonException($"A list of {element.Name} is wanted.");
        }

        // An array can't grow, so its items gather in an ArrayList and are copied into an array of
        // the right element type at the end.
        var list = type.IsArray ? new ArrayList() : (IList)Activator.CreateInstance(made)!;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            list.Add(Element.Read(ref reader, reading));
        }

        return list is ArrayList all ? all.ToArray(element) : list;
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartArray();
        foreach (var item in (IEnumerable)value)
        {
            Element.WriteOrNull(writer, item);
        }

        writer.WriteEndArray();
    }
}

/// <summary>A table whose keys are texts, whole numbers or enumerations.</summary>
internal sealed class JsonTable(Type type, Type key, Type value) : JsonForm
{
    private readonly Type made = type.IsInterface ? typeof(Dictionary<,>).MakeGenericType(key, value) : type;
    private JsonForm? form;

    /// <summary>
    /// Looked up late for the same reason as the elements of a list: a type may hold tables of
    /// itself.
    /// </summary>
    private JsonForm Value => form ??= Of(value);

    public override object? Read(ref Utf8JsonReader reader, JsonReading reading)
    {
        if (reader.TokenType == JsonTokenType.Null)
        {
            return null;
        }

        if (reader.TokenType != JsonTokenType.StartObject)
        {
            throw new JsonException("A table is wanted.");
        }

        var table = (IDictionary)Activator.CreateInstance(made)!;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var name = KeyOf(reader.GetString()!);
            reader.Read();
            // A key that occurs twice doesn't fail; the later value replaces the earlier one.
            table[name] = Value.Read(ref reader, reading);
        }

        return table;
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        // Only the enumerator of IDictionary yields DictionaryEntry, hence the cast.
        foreach (DictionaryEntry entry in (IDictionary)value)
        {
            writer.WritePropertyName(key.IsEnum ? ((JsonEnum)Of(key)).NameOf(entry.Key) : Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!);
            Value.WriteOrNull(writer, entry.Value);
        }

        writer.WriteEndObject();
    }

    private object KeyOf(string name)
    {
        if (key.IsEnum)
        {
            return ((JsonEnum)Of(key)).Find(name) ?? throw new JsonException($"There is no {key.Name} '{name}'.");
        }

        // For whole-number keys "12" becomes 12. Text that is no number throws a FormatException,
        // which Json.Read turns into a JsonException.
        return key == typeof(string) ? name : Convert.ChangeType(name, key, CultureInfo.InvariantCulture);
    }
}
