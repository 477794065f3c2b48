using System.Buffers;
using System.IO.Hashing;
using System.Text;
using System.Text.Json;

namespace Marrowby.Server;

/// <summary>
/// Households in use, backed by the save file. Changes are found by comparing documents, not by marking them: forgetting a
/// mark would lose them.
/// </summary>
internal sealed class HouseholdStore(Database database)
{
    private const int KeptOpen = 8;

    private readonly List<Opened> opened = [];
    private readonly ArrayBufferWriter<byte> buffer = new(1 << 12);

    /// <summary>The household with that id, or null when nobody has it.</summary>
    public Household? Find(int id)
    {
        var known = opened.Find(o => o.Household.Id == id);
        if (known == null)
        {
            known = Load(id);
            if (known == null)
            {
                return null;
            }
        }
        else
        {
            opened.Remove(known);
        }

        opened.Insert(0, known);
        return known.Household;
    }

    /// <summary>Closes the households that were not used for longest. All must be saved.</summary>
    public void Trim() => opened.RemoveRange(Math.Min(KeptOpen, opened.Count), Math.Max(0, opened.Count - KeptOpen));

    /// <summary>Takes in a new household. It is written with the next <see cref="Save"/>.</summary>
    public Household Add(Household household)
    {
        opened.Insert(0, new Opened(household, []));
        return household;
    }

    /// <summary>Writes what has changed since the last time. Belongs inside a transaction.</summary>
    public void Save(Household household)
    {
        var saved = opened.Find(o => o.Household == household)?.Saved ?? throw new InvalidOperationException($"Household {household.Id} is not open.");
        var gone = new HashSet<(string, int)>(saved.Keys);
        foreach (var shelf in household.Shelves)
        {
            foreach (var (id, document) in shelf.Documents)
            {
                gone.Remove((shelf.Kind, id));
                buffer.ResetWrittenCount();
                using (var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions { Encoder = Json.Options.Encoder, SkipValidation = true }))
                {
                    JsonSerializer.Serialize(writer, document, document.GetType(), Json.Options);
                }

                var digest = XxHash128.HashToUInt128(buffer.WrittenSpan);
                if (saved.TryGetValue((shelf.Kind, id), out var before) && before == digest)
                {
                    continue;
                }

                database.Connection.Execute("INSERT OR REPLACE INTO record VALUES (?, ?, ?, ?)", household.Id, shelf.Kind, id, Encoding.UTF8.GetString(buffer.WrittenSpan));
                saved[(shelf.Kind, id)] = digest;
            }
        }

        foreach (var (kind, id) in gone)
        {
            database.Connection.Execute("DELETE FROM record WHERE household = ? AND kind = ? AND id = ?", household.Id, kind, id);
            saved.Remove((kind, id));
        }
    }

    /// <summary>Drops all that is in memory, changes that were never saved included. The next look reads the save file.</summary>
    public void Forget() => opened.Clear();

    private Opened? Load(int id)
    {
        var rows = database.Connection.Query<Row>("SELECT kind, id, body FROM record WHERE household = ?", id);
        if (rows.Count == 0)
        {
            return null;
        }

        var household = new Household(id);
        var shelves = household.Shelves.ToDictionary(shelf => shelf.Kind);
        var saved = new Dictionary<(string, int), UInt128>(rows.Count);
        foreach (var row in rows)
        {
            var body = Encoding.UTF8.GetBytes(row.Body);
            if (shelves.TryGetValue(row.Kind, out var shelf))
            {
                saved[(row.Kind, row.Id)] = XxHash128.HashToUInt128(body);
                shelf.Take(row.Id, body);
            }
        }

        return new Opened(household, saved);
    }

    private sealed record Opened(Household Household, Dictionary<(string Kind, int Id), UInt128> Saved);

    private sealed class Row
    {
        public string Kind { get; set; } = "";

        public int Id { get; set; }

        public string Body { get; set; } = "";
    }
}
