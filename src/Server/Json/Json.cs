using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Marrowby.Server;

/// <summary>
/// One way of writing JSON for answers and for the save file: members under their wire names, enumerations by name, nothing
/// for what has no value. The client refuses null for plain numbers and times, so those must never be nullable here.
/// </summary>
/// <remarks>
/// Records are written and read by looking at them. The library would compile dozens of methods for each enumeration and each plain
/// record, thousands in all, while a player waits for the first answer.
/// </remarks>
internal static partial class Json
{
    public static readonly JavaScriptEncoder Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping;

    /// <summary>For nodes, which are written by themselves.</summary>
    public static readonly JsonSerializerOptions NodeOptions = new() { Encoder = Encoder };

    /// <summary>An answer that says "there is none", where no answer at all would say nothing.</summary>
    public static readonly object Null = JsonElement.Parse("null");

    private const string TimeForm = "yyyy-MM-ddTHH:mm:ss.fffzzz";

    public static byte[] Write(object value)
    {
        var text = new ArrayBufferWriter<byte>();
        using var writer = new Utf8JsonWriter(text, new JsonWriterOptions { Encoder = Encoder });
        Write(writer, value);
        return text.WrittenSpan.ToArray();
    }

    public static void Write(Utf8JsonWriter writer, object value)
    {
        JsonForm.Of(value.GetType()).Write(writer, value);
        writer.Flush();
    }

    public static JsonNode ToNode(object value) => JsonNode.Parse(Write(value))!;

    /// <summary>Null for a document that is null. Throws <see cref="JsonException"/> for one of another form.</summary>
    public static T? Read<T>(ReadOnlySpan<byte> document, JsonReading? reading = null)
    {
        var reader = new Utf8JsonReader(document);
        try
        {
            reader.Read();
            var value = (T?)JsonForm.Of(typeof(T)).Read(ref reader, reading ?? JsonReading.Usual);
            return reader.Read() ? throw new JsonException("The document goes on after its end.") : value;
        }
        catch (Exception fault) when (fault is InvalidOperationException or FormatException or OverflowException)
        {
            throw new JsonException($"{fault.Message} (at byte {reader.BytesConsumed})", fault);
        }
    }

    /// <summary>A time as it stands in records that hold it as text.</summary>
    public static string Text(GameTime time) => time.DateTimeOffset.ToString(TimeForm, CultureInfo.InvariantCulture);

    /// <inheritdoc cref="Text"/>
    public static void WriteTime(Utf8JsonWriter writer, GameTime time)
    {
        Span<char> text = stackalloc char[32];
        time.DateTimeOffset.TryFormat(text, out var length, TimeForm, CultureInfo.InvariantCulture);
        writer.WriteStringValue(text[..length]);
    }

    /// <summary>Moves those times of a document that are meant.</summary>
    public static string MoveTimes(string document, Predicate<GameTime> isMeant, TimeSpan by) =>
        WrittenTime().Replace(document, found => GameTime.Parse(found.Value) is var time && isMeant(time) ? Text(time + by) : found.Value);

    [GeneratedRegex(@"(?<="")\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}[+-]\d\d:\d\d(?="")")]
    private static partial Regex WrittenTime();
}

/// <summary>How a document is read.</summary>
internal sealed class JsonReading
{
    public static readonly JsonReading Usual = new();

    /// <summary>Added to every time.</summary>
    public TimeSpan Shift { get; set; }

    /// <summary>Null counts as 0 where a whole number belongs.</summary>
    public bool AllowsNoNumber { get; init; }
}
