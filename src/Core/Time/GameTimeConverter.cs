/*
 * Carries game times through JSON by way of GameTime's own ToString and Parse; an absent time is
 * accepted only where the target type is nullable.
 */
using Newtonsoft.Json;

namespace Marrowby;

/// <summary>
/// Writes a <see cref="GameTime"/> into JSON in its default text form and reads any date text. The reader must leave
/// date texts alone (<see cref="DateParseHandling.None"/>).
/// </summary>
public sealed class GameTimeConverter : JsonConverter
{
    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        // A GameTime? that holds a value is boxed as a plain GameTime, so this one test serves
        // both types.
        if (value is not GameTime time)
        {
            throw new JsonSerializationException(
                $"Unexpected value when converting date. Expected GameTime got {value?.GetType().Name}.");
        }

        // This form ends at whole seconds: 13:45:00.750 is read back as 13:45:00.
        writer.WriteValue(time.ToString());
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var isOptional = Nullable.GetUnderlyingType(objectType) is not null;
        if (reader.TokenType == JsonToken.Null)
        {
            if (isOptional)
            {
                return null;
            }

            throw new JsonSerializationException($"Cannot convert null value to {objectType.Name}.");
        }

        // A reader that parses dates itself hands over an ISO text as a Date token, which fails
        // here.
        if (reader.TokenType != JsonToken.String)
        {
            throw new JsonSerializationException($"Unexpected token parsing date. Expected String, got {reader.TokenType}.");
        }

        var text = (string)reader.Value!;
        // For a plain GameTime an empty text goes on to Parse, which throws a FormatException.
        if (isOptional && text.Length == 0)
        {
            return null;
        }

        return GameTime.Parse(text);
    }

    public override bool CanConvert(Type objectType) =>
        objectType == typeof(GameTime) || objectType == typeof(GameTime?);
}
