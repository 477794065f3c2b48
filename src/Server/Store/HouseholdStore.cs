using System.Buffers;
using System.IO.Hashing;
using System.Text;
using System.Text.Json;

namespace Marrowby.Server;

/// <summary>
/// Households in use, backed by the save file. Changes are found by comparing documents, not by marking them, because a forgotten
/// mark would lose them. Only shelves that a request has looked at are compared, because the others can't have changed.
/// </summary>
internal sealed class HouseholdStore(Database database, Action<string> log)
{
    /// <summary>Bytes of documents whose households stay open. In memory they take about three times as much.</summary>
    private const long MostOpen = 64 << 20;

    private readonly Dictionary<int, Opened> opened = [];
    private readonly ArrayBufferWriter<byte> buffer = new(1 << 12);
    private readonly Utf8JsonWriter writer = new(Stream.Null, new JsonWriterOptions { Encoder = Json.Encoder, SkipValidation = true });
    private long size;
    private long uses;

    /// <summary>The household with that id, or null when there is none.</summary>
    public Household? Find(int id)
    {
        var known = opened.GetValueOrDefault(id) ?? Load(id);
        if (known is not null)
        {
            known.UsedAt = ++uses;
        }

        return known?.Household;
    }

    /// <summary>Whether there is a household with that id, without opening it.</summary>
    public bool Has(int id) => opened.ContainsKey(id) || database.Count("SELECT count(*) FROM record WHERE household = ? AND kind = 'user'", id) > 0;

    /// <summary>The highest id that a household has or had; 0 without any.</summary>
    public int LastId() => Math.Max(
        opened.Count > 0 ? opened.Keys.Max() : 0,
        (int)database.Count("SELECT max(ifnull((SELECT max(household) FROM account), 0), ifnull((SELECT max(household) FROM record), 0))"));

    /// <summary>Takes in a new household. It is written with the next <see cref="Save"/>.</summary>
    public Household Add(Household household)
    {
        opened[household.Id] = new Opened(household) { UsedAt = ++uses };
        return household;
    }

    /// <summary>Writes what has changed since the last time. Belongs inside a transaction.</summary>
    public void Save(Household household)
    {
        var known = opened[household.Id];
        foreach (var shelf in household.Shelves)
        {
            if (!shelf.IsLookedAt)
            {
                continue;
            }

            shelf.IsLookedAt = false;
            var saved = known.Saved[shelf.Kind];
            var count = 0;
            foreach (var (id, document) in shelf.Documents)
            {
                count++;
                buffer.ResetWrittenCount();
                writer.Reset(buffer);
                Json.Write(writer, document);
                var now = new Document(XxHash128.HashToUInt128(buffer.WrittenSpan), buffer.WrittenCount);
                var before = saved.GetValueOrDefault(id);
                if (now != before)
                {
                    database.Write(Table.Record.Put, household.Id, shelf.Kind, id, Encoding.UTF8.GetString(buffer.WrittenSpan));
                    saved[id] = now;
                    size += now.Length - before.Length;
                }
            }

            if (saved.Count > count)
            {
                Remove(household, shelf, saved);
            }
        }
    }

    /// <summary>Closes households that were not used for long when they take too much memory. All must be saved.</summary>
    public void Trim()
    {
        if (size <= MostOpen)
        {
            return;
        }

        foreach (var oldest in opened.Values.OrderBy(static one => one.UsedAt).ToList())
        {
            if (size <= MostOpen / 4 * 3)
            {
                return;
            }

            Forget(oldest.Household);
        }
    }

    /// <summary>Closes a household without saving it. The next look reads the save file.</summary>
    public void Forget(Household household)
    {
        if (opened.Remove(household.Id, out var known))
        {
            size -= known.Size;
        }
    }

    /// <summary>Deletes documents that are no longer on their shelf.</summary>
    private void Remove(Household household, IShelf shelf, Dictionary<int, Document> saved)
    {
        foreach (var (id, document) in saved)
        {
            if (!shelf.Has(id))
            {
                database.Write("DELETE FROM record WHERE household = ? AND kind = ? AND id = ?", household.Id, shelf.Kind, id);
                saved.Remove(id);
                size -= document.Length;
            }
        }
    }

    private Opened? Load(int id)
    {
        Opened? found = null;
        database.Read("SELECT kind, id, body FROM record WHERE household = ?", row => Take(found ??= new Opened(new Household(id)), row), id);
        if (found is not { Household.HasUser: true })
        {
            return null;
        }

        foreach (var shelf in found.Household.Shelves)
        {
            shelf.IsLookedAt = false;
        }

        size += found.Size;
        return opened[id] = found;
    }

    /// <summary>Puts a document onto its shelf. One that makes no sense stays in the file, and the household goes on without it.</summary>
    private bool Take(Opened opened, Row row)
    {
        var (kind, id) = (row.Text(0), row.Int(1));
        var body = row.Utf8(2);
        var shelf = opened.Household.Shelves.FirstOrDefault(shelf => shelf.Kind == kind);
        if (shelf is null)
        {
            return false;
        }

        try
        {
            shelf.Take(id, body);
            opened.Saved[kind][id] = new Document(XxHash128.HashToUInt128(body), body.Length);
            return true;
        }
        catch (Exception fault) when (fault is JsonException or FormatException or ArgumentException or InvalidOperationException)
        {
            log($"Household {opened.Household.Id} goes on without {kind} {id}: {fault.Message}");
            return false;
        }
    }

    private readonly record struct Document(UInt128 Digest, int Length);

    private sealed class Opened(Household household)
    {
        public Household Household => household;

        /// <summary>The documents as they lie in the save file, by shelf and id.</summary>
        public Dictionary<string, Dictionary<int, Document>> Saved { get; } = household.Shelves.ToDictionary(static shelf => shelf.Kind, static _ => new Dictionary<int, Document>());

        /// <summary>Bytes of all documents.</summary>
        public long Size => Saved.Values.Sum(static shelf => shelf.Values.Sum(static document => (long)document.Length));

        /// <summary>Counts up with every use of any household.</summary>
        public long UsedAt { get; set; }
    }
}
