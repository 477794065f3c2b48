using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Marrowby.Server;
using SQLite;

namespace Marrowby.Tests;

/// <summary>What the build works out about records must lead to the same text as looking at them does.</summary>
public class JsonTests
{
    private static readonly JsonSerializerOptions Looked = new(Json.Options) { TypeInfoResolver = new DefaultJsonTypeInfoResolver() };

    [Theory]
    [InlineData(FirstHousehold.Sample)]
    [InlineData(FirstHousehold.New)]
    public async Task DocumentsReadTheSameByteForByte(FirstHousehold first)
    {
        await using var town = await Town.Open(first);
        using (var player = await town.Player())
        {
            await player.Post("/api/user/modernize");
            town.Pass(TimeSpan.FromDays(2));
            await player.Post("/api/user/modernize");
            await player.Get("/api/layouts");
        }

        await town.Server.DisposeAsync();
        var kinds = new HashSet<string>();
        using var save = new SQLiteConnection(Path.Combine(town.Options.DataFolder, "town.db"));
        foreach (var row in save.Query<Document>("SELECT kind, id, body FROM record"))
        {
            var shelf = new Household(1).Shelves.Single(shelf => shelf.Kind == row.Kind);
            shelf.Take(row.Id, Encoding.UTF8.GetBytes(row.Body));
            var document = shelf.Documents.Single(one => one.Key == row.Id).Value;
            Assert.Equal(row.Body, JsonSerializer.Serialize(document, document.GetType(), Json.Options));
            Assert.Equal(row.Body, JsonSerializer.Serialize(document, document.GetType(), Looked));
            Assert.Equal(row.Body, JsonSerializer.Serialize(JsonSerializer.Deserialize(row.Body, document.GetType(), Looked), document.GetType(), Looked));
            kinds.Add(row.Kind);
        }

        Assert.True(kinds.Count >= 8, string.Join(' ', kinds));
    }

    /// <summary>Fresh records of every kind, for those that a new town doesn't have yet.</summary>
    [Fact]
    public void EveryKnownRecordIsWrittenTheSame()
    {
        foreach (var shape in typeof(KnownShapes).GetProperties().Select(static property => property.PropertyType).Where(static type => type.IsGenericType))
        {
            var type = shape.GetGenericArguments()[0];
            if (type is { IsClass: true, IsAbstract: false } && type.GetConstructor([]) is not null)
            {
                var record = Activator.CreateInstance(type)!;
                Assert.Equal(JsonSerializer.Serialize(record, type, Looked), JsonSerializer.Serialize(record, type, Json.Options));
            }
        }
    }

    private sealed class Document
    {
        public string Kind { get; set; } = "";

        public int Id { get; set; }

        public string Body { get; set; } = "";
    }
}
