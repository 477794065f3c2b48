using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowby.Server;

/// <summary>The events as their authors wrote them: when each comes round, and all that its record has except its times.</summary>
public sealed class EventPlan
{
    private readonly JsonElement document;
    private readonly JsonReading reading;
    private readonly Dictionary<(string Name, Type Type), object> records = [];

    internal EventPlan(JsonElement document, JsonReading reading)
    {
        this.document = document;
        this.reading = reading;
        CycleDays = document.GetProperty("cycleDays").GetInt32();
        Calendar = Json.Read<List<Days>>(JsonMarshal.GetRawUtf8Value(document.GetProperty("calendar")), reading)!;
    }

    /// <summary>After so many days the calendar begins again.</summary>
    public int CycleDays { get; }

    public IReadOnlyList<Days> Calendar { get; }

    /// <summary>An event's record, read once. Not to be changed.</summary>
    public T Record<T>(string name)
        where T : class
    {
        if (!records.TryGetValue((name, typeof(T)), out var record))
        {
            records[(name, typeof(T))] = record = Json.Read<T>(JsonMarshal.GetRawUtf8Value(document.GetProperty(name)), reading)!;
        }

        return (T)record;
    }

    /// <summary>An event's record as a copy to write in. Empty for an event that is only a span of time.</summary>
    public JsonObject Copy(string name) => document.TryGetProperty(name, out var record) ? JsonObject.Create(record)! : [];

    /// <summary>When an event runs within the cycle, and for how long its results are shown afterwards.</summary>
    public sealed record Days(string Event, int FirstDay, [property: System.Text.Json.Serialization.JsonPropertyName("days")] int Count, int DisplayDays);
}
