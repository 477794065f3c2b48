/*
 * Reads each JSON table under master into memory and indexes its rows by id, so that other checks
 * can ask whether an id exists and at which line it stands. The constructor does all the reading;
 * afterwards the lookups only query the two dictionaries. Read and At are static, so they also
 * serve documents that are not master tables.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Marrowby.ContentBuilder;

/// <summary>The authored tables as written, each line known, and the ids that each table holds.</summary>
public sealed class TableFiles
{
    private readonly Dictionary<string, JToken> tables = [];
    private readonly Dictionary<string, Dictionary<int, Place>> rows = [];

    public TableFiles(ContentFolder content, Faults faults)
    {
        // The file system promises no order, so sorting by ordinal keeps tables and faults in the
        // same order on every machine.
        foreach (string path in Directory.GetFiles(content.PathOf("master"), "*.json").Order(StringComparer.Ordinal))
        {
            string table = Path.GetFileNameWithoutExtension(path);
            if (Read(content, $"master/{table}.json", faults) is { } document)
            {
                tables[table] = document;
            }
        }

        foreach (var (table, document) in tables)
        {
            var ids = rows[table] = [];
            foreach (var row in document.Children<JObject>())
            {
                if (row["id"] is JValue { Type: JTokenType.Integer } id && !ids.TryAdd((int)id, PlaceOf(table, row)))
                {
                    faults.Add(PlaceOf(table, row), $"the id {id} is taken by line {ids[(int)id].Line}");
                }
            }
        }
    }

    public IEnumerable<string> Names => tables.Keys;

    public JToken? Find(string table) => tables.GetValueOrDefault(table);

    public bool Has(string table, int id) => rows.TryGetValue(table, out var ids) && ids.ContainsKey(id);

    /// <summary>
    /// Throws when the table or the id is unknown; ask Has first if that is in doubt.
    /// </summary>
    public Place PlaceOf(string table, int id) => rows[table][id];

    public Place PlaceOf(string table, JToken token) => At($"content/master/{table}.json", token);

    public static Place At(string file, JToken token) => new(file, ((IJsonLineInfo)token).LineNumber);

    /// <summary>A JSON document with its line numbers; null, and a fault, when it is none.</summary>
    public static JToken? Read(ContentFolder content, string file, Faults faults)
    {
        // Without this setting the reader would turn strings that look like dates into date values
        // and lose their written form.
        using var reader = new JsonTextReader(new StreamReader(content.PathOf(file))) { DateParseHandling = DateParseHandling.None };
        try
        {
            // A repeated property raises a JsonReaderException too, so it becomes a fault below
            // instead of the later value silently winning.
            return JToken.Load(reader, new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });
        }
        catch (JsonReaderException e)
        {
            faults.Add(new($"content/{file}", e.LineNumber), e.Message);
            return null;
        }
    }
}
