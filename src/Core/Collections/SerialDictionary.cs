namespace Brackwood;

/// <summary>The stored pair of a <see cref="SerialDictionary{TKey, TValue, TPair}"/>.</summary>
public class KeyAndValue<TKey, TValue>
{
    public TKey Key = default!;
    public TValue Value = default!;
}

/// <summary>
/// A dictionary that authored data stores as a list of pairs. Look-ups and changes go to the table, which is built from
/// the list on first use; only <see cref="Apply"/> writes the table back into the list.
/// </summary>
public class SerialDictionary<TKey, TValue, TPair>
    where TKey : notnull
    where TPair : KeyAndValue<TKey, TValue>, new()
{
    public List<TPair> list = [];
    private Dictionary<TKey, TValue>? table;

    /// <summary>Throws <see cref="ArgumentException"/> as long as the list holds a key twice.</summary>
    public Dictionary<TKey, TValue> GetTable() => table ??= ConvertListToDictionary(list);

    /// <summary>The default of the type when the key is missing.</summary>
    public TValue? GetValue(TKey key) => GetTable().GetValueOrDefault(key);

    public void SetValue(TKey key, TValue value) => GetTable()[key] = value;

    public void Reset()
    {
        table = [];
        list = [];
    }

    /// <summary>Makes the list equal to the table; empties it when the table was never used.</summary>
    public void Apply() => list = ConvertDictionaryToList(table);

    public static Dictionary<TKey, TValue> ConvertListToDictionary(List<TPair> list)
    {
        var table = new Dictionary<TKey, TValue>(list.Count);
        foreach (var pair in list)
        {
            table.Add(pair.Key, pair.Value);
        }

        return table;
    }

    public static List<TPair> ConvertDictionaryToList(Dictionary<TKey, TValue>? table)
    {
        var list = new List<TPair>();
        if (table is null)
        {
            return list;
        }

        foreach (var (key, value) in table)
        {
            list.Add(new TPair { Key = key, Value = value });
        }

        return list;
    }
}
