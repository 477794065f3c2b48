using System.Globalization;

namespace Marrowby.Server;

/// <summary>
/// The fields of a request, in the order sent. Every verb carries them URL-encoded in the body, GET and DELETE too; those of a
/// read may stand in the query as well. Readers refuse what is missing or no number, so handlers see only sound values.
/// </summary>
public sealed class Form
{
    private readonly List<KeyValuePair<string, string>> fields = [];

    public static Form Parse(string query, string body)
    {
        var form = new Form();
        form.Add(query.TrimStart('?'));
        form.Add(body);
        return form;
    }

    public bool Has(string name) => Find(name) is not null;

    /// <summary>Flags are true or True when on and absent when off.</summary>
    public bool Flag(string name) => string.Equals(Find(name), "true", StringComparison.OrdinalIgnoreCase);

    public string? Text(string name) => Find(name);

    public string Required(string name) => Find(name) ?? throw new Refusal($"{name} is missing");

    public int Int(string name) => Number(name, Required(name));

    public long Long(string name) =>
        long.TryParse(Required(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw new Refusal($"{name} is no number");

    public int? OptionalInt(string name) => Find(name) is { Length: > 0 } text ? Number(name, text) : null;

    /// <summary>How many: at least 1 and no more than a player can ever own.</summary>
    public int Amount(string name) => Int(name) is > 0 and <= 1_000_000 and var amount ? amount : throw new Refusal($"{name} is out of range");

    /// <summary>A number of things that may be none.</summary>
    public int Count(string name) => Int(name) is >= 0 and <= 1_000_000 and var count ? count : throw new Refusal($"{name} is out of range");

    /// <summary>All values of a repeated field, for example "slot_ids[]".</summary>
    public List<long> Ids(string name)
    {
        var ids = new List<long>();
        foreach (var field in fields)
        {
            if (field.Key == name)
            {
                ids.Add(long.TryParse(field.Value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var id)
                    ? id
                    : throw new Refusal($"{name} is no number"));
            }
        }

        return ids;
    }

    /// <summary>
    /// A list of records, written either "weeds[][id]" (a key that comes again starts the next record) or "slots[0][id]".
    /// The records know their own keys without brackets.
    /// </summary>
    public List<Form> Records(string name) => Keyed(name).ConvertAll(record => record.Fields);

    /// <summary>
    /// Reads the list that <see cref="Records"/> reads, and gives each record with the text of its first brackets, such as "0"
    /// for "slots[0][id]".
    /// </summary>
    public List<(string Index, Form Fields)> Keyed(string name)
    {
        var records = new List<(string Index, Form Fields)>();
        foreach (var (key, value) in fields)
        {
            if (!key.StartsWith(name + "[", StringComparison.Ordinal) || key.IndexOf("][", StringComparison.Ordinal) is var end && end < 0 || key[^1] != ']')
            {
                continue;
            }

            var index = key[(name.Length + 1)..end];
            var member = key[(end + 2)..^1];
            if (records.Count == 0 || (index.Length == 0 ? records[^1].Fields.Has(member) : records[^1].Index != index))
            {
                records.Add((index, new Form()));
            }

            records[^1].Fields.fields.Add(new(member, value));
        }

        return records;
    }

    private static int Number(string name, string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal($"{name} is no number");

    private static string Decode(string text) => Uri.UnescapeDataString(text.Replace('+', ' '));

    private string? Find(string name)
    {
        foreach (var field in fields)
        {
            if (field.Key == name)
            {
                return field.Value;
            }
        }

        return null;
    }

    private void Add(string encoded)
    {
        foreach (var pair in encoded.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var cut = pair.IndexOf('=');
            fields.Add(cut < 0 ? new(Decode(pair), "") : new(Decode(pair[..cut]), Decode(pair[(cut + 1)..])));
        }
    }
}
