using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowby.Server;

/// <summary>
/// One way of writing JSON for answers and for the save file: members under their wire names, enumerations by name, nothing
/// for what has no value. The client refuses null for plain numbers and times, so those must never be nullable here.
/// </summary>
internal static class Json
{
    public static readonly JsonSerializerOptions Options = Make();

    public static byte[] Write(object value) => JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), Options);

    /// <summary>Options for authored content: the text stands in wherever a value is the key of one, and times can be moved.</summary>
    public static JsonSerializerOptions ForContent(IReadOnlyDictionary<string, string> texts, TimeConverter times)
    {
        var options = Make(times);
        options.Converters.Add(new TextKeyConverter(texts));
        return options;
    }

    private static JsonSerializerOptions Make(TimeConverter? times = null) => new()
    {
        IncludeFields = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { times ?? new TimeConverter(), new JsonStringEnumConverter() },
    };

    public sealed class TimeConverter : JsonConverter<GameTime>
    {
        /// <summary>Added to every time read.</summary>
        public TimeSpan Shift { get; set; }

        public override GameTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            GameTime.Parse(reader.GetString() ?? throw new JsonException("A time is missing.")) + Shift;

        public override void Write(Utf8JsonWriter writer, GameTime value, JsonSerializerOptions options)
        {
            Span<char> text = stackalloc char[32];
            value.DateTimeOffset.TryFormat(text, out var length, "yyyy-MM-ddTHH:mm:ss.fffzzz", CultureInfo.InvariantCulture);
            writer.WriteStringValue(text[..length]);
        }
    }

    private sealed class TextKeyConverter(IReadOnlyDictionary<string, string> texts) : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.GetString() is { } value ? texts.GetValueOrDefault(value, value) : null;

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value);
    }
}
