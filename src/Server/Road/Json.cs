using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;

namespace Marrowby.Server;

/// <summary>
/// One way of writing JSON for answers and for the save file: members under their wire names, enumerations by name, nothing
/// for what has no value. The client refuses null for plain numbers and times, so those must never be nullable here.
/// </summary>
internal static partial class Json
{
    public static readonly JsonSerializerOptions Options = Make();

    /// <summary>An answer that says "there is none", where no answer at all would say nothing.</summary>
    public static readonly object Null = JsonSerializer.SerializeToElement<object?>(null);

    private const string TimeForm = "yyyy-MM-ddTHH:mm:ss.fffzzz";

    public static byte[] Write(object value) => JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), Options);

    /// <summary>Options for documents of the content, whose times can be moved.</summary>
    public static JsonSerializerOptions ForContent(TimeConverter times)
    {
        var options = Make(times);
        options.Converters.Add(new EmptyNumberConverter());
        return options;
    }

    /// <summary>A time as it stands in records that hold it as text.</summary>
    public static string Text(GameTime time) => time.DateTimeOffset.ToString(TimeForm, CultureInfo.InvariantCulture);

    /// <summary>Moves all times of a document that lie after a moment.</summary>
    public static string MoveTimes(string document, GameTime after, TimeSpan by) =>
        WrittenTime().Replace(document, found => GameTime.Parse(found.Value) is var time && time > after ? Text(time + by) : found.Value);

    [GeneratedRegex(@"(?<="")\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}[+-]\d\d:\d\d(?="")")]
    private static partial Regex WrittenTime();

    private static JsonSerializerOptions Make(TimeConverter? times = null) => new()
    {
        TypeInfoResolver = JsonTypeInfoResolver.Combine(KnownShapes.Default, new DefaultJsonTypeInfoResolver()),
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
            value.DateTimeOffset.TryFormat(text, out var length, TimeForm, CultureInfo.InvariantCulture);
            writer.WriteStringValue(text[..length]);
        }
    }

    /// <summary>People of the content who belong to no household yet have no number.</summary>
    private sealed class EmptyNumberConverter : JsonConverter<int>
    {
        public override bool HandleNull => true;

        public override int Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Null ? 0 : reader.GetInt32();

        public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }
}
