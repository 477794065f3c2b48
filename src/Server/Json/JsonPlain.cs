/*
 * Pairs a reading and a writing function for each type that takes up a single value, or that is
 * itself a piece of JSON. The method For chooses the pair by type code first and by type after
 * that, and Read and Write only pass their arguments on. JsonForm.Make has to ask for enumerations
 * before it comes here, because an enumeration has the type code of its underlying number. It has
 * to come here before it looks for tables and lists, because a string and a JsonArray can be
 * enumerated too.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>A number, flag, text or time, or a piece of a document as it is.</summary>
internal sealed class JsonPlain : JsonForm
{
    private readonly ReadValue read;
    private readonly Action<Utf8JsonWriter, object> write;

    private JsonPlain(ReadValue read, Action<Utf8JsonWriter, object> write)
    {
        this.read = read;
        this.write = write;
    }

    /// <summary>
    /// Func can't take an argument by ref, and the reader is a struct that must be moved on in
    /// place; a copy would leave the caller at the old token.
    /// </summary>
    private delegate object? ReadValue(ref Utf8JsonReader reader, JsonReading reading);

    /// <summary>Null for a type of another kind.</summary>
    public static JsonPlain? For(Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Int32 => new(
            static (ref reader, reading) => reader.TokenType == JsonTokenType.Null && reading.AllowsNoNumber ? 0 : reader.GetInt32(),
            static (writer, value) => writer.WriteNumberValue((int)value)),
        TypeCode.Int64 => new(static (ref reader, _) => reader.GetInt64(), static (writer, value) => writer.WriteNumberValue((long)value)),
        TypeCode.Single => new(static (ref reader, _) => reader.GetSingle(), static (writer, value) => writer.WriteNumberValue((float)value)),
        TypeCode.Double => new(static (ref reader, _) => reader.GetDouble(), static (writer, value) => writer.WriteNumberValue((double)value)),
        TypeCode.Boolean => new(static (ref reader, _) => reader.GetBoolean(), static (writer, value) => writer.WriteBooleanValue((bool)value)),
        TypeCode.String => new(static (ref reader, _) => reader.GetString(), static (writer, value) => writer.WriteStringValue((string)value)),
        _ when type == typeof(GameTime) => new(
            static (ref reader, reading) => GameTime.Parse(reader.GetString() ?? throw new JsonException("A time is missing.")) + reading.Shift,
            static (writer, value) => Json.WriteTime(writer, (GameTime)value)),
        _ when type == typeof(JsonElement) => new(static (ref reader, _) => JsonElement.ParseValue(ref reader), static (writer, value) => ((JsonElement)value).WriteTo(writer)),
        _ when type.IsAssignableTo(typeof(JsonNode)) => new(static (ref reader, _) => JsonNode.Parse(ref reader), static (writer, value) => ((JsonNode)value).WriteTo(writer)),
        _ => null,
    };

    public override object? Read(ref Utf8JsonReader reader, JsonReading reading) => read(ref reader, reading);

    /// <summary>
    /// The functions cast the value straight to their type, so it must be of the very type for
    /// which the form was made.
    /// </summary>
    public override void Write(Utf8JsonWriter writer, object value) => write(writer, value);
}
