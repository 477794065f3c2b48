/*
 * Compares the server's own JSON code with System.Text.Json, set up to give the same text. One
 * test does so for the records of a real save, another for empty records of the types that can be
 * sent, and the last two fix what the reader tolerates and what it rejects. Comparison is by exact
 * text, so the order of fields, the escaping and the form of times matter as much as the values.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Marrowby.Server;
using SQLite;

namespace Marrowby.Tests;

/// <summary>Documents must stay as the library writes them: players have such saves, and clients such answers.</summary>
public class JsonTests
{
    /// <summary>
    /// These options are the yardstick: camel case, fields included, nulls left out, enums by name.
    /// A change here changes what the tests demand of Json.Write. The encoder is shared with the
    /// server's code, so escaping has one source.
    /// </summary>
    private static readonly JsonSerializerOptions usual = new()
    {
        IncludeFields = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = Json.Encoder,
        Converters = { new TimeConverter(), new JsonStringEnumConverter() },
    };

    [Theory]
    [InlineData(FirstHousehold.Sample)]
    [InlineData(FirstHousehold.New)]
    public async Task DocumentsReadTheSameByteForByte(FirstHousehold first)
    {
        await using var town = await Town.Open(first);
        using (var player = await town.Player())
        {
            await player.Post("/api/user/modernize");
            // Two days between the calls let the town write more kinds of records than a fresh one
            // would.
            town.Pass(TimeSpan.FromDays(2));
            await player.Post("/api/user/modernize");
            await player.Get("/api/layouts");
        }

        // The server is shut down before its database is opened here, so the rows don't change
        // while they are compared.
        await town.Server.DisposeAsync();
        var kinds = new HashSet<string>();
        using var save = new SQLiteConnection(Path.Combine(town.Options.DataFolder, "town.db"));
        foreach (var row in save.Query<Document>("SELECT kind, id, body FROM record"))
        {
            // Each row goes to a shelf of a new household, chosen by kind. Single throws if no
            // shelf, or more than one, answers to that kind.
            var shelf = new Household(1).Shelves.Single(shelf => shelf.Kind == row.Kind);
            shelf.Take(row.Id, Encoding.UTF8.GetBytes(row.Body));
            var document = shelf.Documents.Single(one => one.Key == row.Id).Value;
            // The stored text must come back from the server's writer, then from the library's
            // writer, then from the library after its own reading. The first of them to fail shows
            // which side differs.
            Assert.Equal(row.Body, Encoding.UTF8.GetString(Json.Write(document)));
            Assert.Equal(row.Body, JsonSerializer.Serialize(document, document.GetType(), usual));
            Assert.Equal(row.Body, JsonSerializer.Serialize(JsonSerializer.Deserialize(row.Body, document.GetType(), usual), document.GetType(), usual));
            kinds.Add(row.Kind);
        }

        // Without a lower bound, a save with few or no rows would pass the loop unnoticed.
        Assert.True(kinds.Count >= 8, string.Join(' ', kinds));
    }

    /// <summary>Fresh records of every kind that goes over the wire, for those that no town has yet.</summary>
    [Fact]
    public void EveryRecordIsWrittenTheSame()
    {
        var records = typeof(Data.TradeShip).Assembly.GetTypes().Where(IsSent).ToList();
        foreach (var type in records)
        {
            var record = Activator.CreateInstance(type)!;
            Assert.Equal(JsonSerializer.Serialize(record, type, usual), Encoding.UTF8.GetString(Json.Write(record)));
        }

        // Guards the filter: if it let too few types through, the loop above would prove little.
        Assert.True(records.Count > 50, $"{records.Count}");
    }

    /// <summary>
    /// Enum names are read in any case and also as numbers, and unknown fields are skipped. A
    /// missing gender becomes the default, Male, and a null name is left out when written.
    /// </summary>
    [Theory]
    [InlineData("{\"gender\":\"female\"}", "{\"gender\":\"Female\"}")]
    [InlineData("{\"gender\":1}", "{\"gender\":\"Female\"}")]
    [InlineData("{\"unknown\":[{}],\"name\":null}", "{\"gender\":\"Male\"}")]
    public void ReadingForgives(string text, string expected) => Assert.Equal(expected, Encoding.UTF8.GetString(Json.Write(Json.Read<Person>(Encoding.UTF8.GetBytes(text))!)));

    /// <summary>
    /// In turn: an unknown name, null where a value is required, a number for a string, an array
    /// for an object, and a second document after the first.
    /// </summary>
    [Theory]
    [InlineData("{\"gender\":\"nobody\"}")]
    [InlineData("{\"gender\":null}")]
    [InlineData("{\"name\":5}")]
    [InlineData("[]")]
    [InlineData("{} {}")]
    public void ReadingRefusesWhatMakesNoSense(string text) => Assert.ThrowsAny<JsonException>(() => Json.Read<Person>(Encoding.UTF8.GetBytes(text)));

    /// <summary>Records that the library can't write are for the client alone.</summary>
    private static bool IsSent(Type type)
    {
        // IsPublic is false for nested types, and the namespace must match exactly.
        if (type is not { Namespace: "Data", IsPublic: true, IsEnum: false, IsAbstract: false, IsGenericType: false })
        {
            return false;
        }

        try
        {
            // The library itself is the judge: a type without a parameterless constructor, or one
            // it can't write, throws one of the exceptions below and is left out. Other exceptions
            // fail the test.
            return JsonSerializer.Serialize(Activator.CreateInstance(type), type, usual).Length > 0;
        }
        catch (Exception refusal) when (refusal is InvalidOperationException or NotSupportedException or MissingMethodException)
        {
            return false;
        }
    }

    private sealed record Person(AvatarModelEnums.Gender Gender, string? Name);

    private sealed class TimeConverter : JsonConverter<GameTime>
    {
        public override GameTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => GameTime.Parse(reader.GetString()!);

        /// <summary>
        /// Times have three decimals and a numeric offset, as in 2020-01-02T03:04:05.000+00:00; the
        /// invariant culture keeps the machine's settings out of it.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, GameTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.DateTimeOffset.ToString("yyyy-MM-ddTHH:mm:ss.fffzzz", CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// SQLite fills the properties by column name, so they must match the columns of the query and
    /// have setters.
    /// </summary>
    private sealed class Document
    {
        public string Kind { get; set; } = "";

        public int Id { get; set; }

        public string Body { get; set; } = "";
    }
}
