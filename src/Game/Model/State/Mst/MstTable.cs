namespace Model;

/// <summary>
/// The rows of a master table, in the document's order and fixed once built. A row is found by its id at once; of two
/// rows with one id the first holds.
/// </summary>
public sealed class MstTable<T> : List<T>
    where T : class, IIdentifiedModel
{
    private readonly Dictionary<int, T> rowsById;

    public MstTable(IReadOnlyCollection<T> rows)
        : base(rows)
    {
        rowsById = new Dictionary<int, T>(rows.Count);
        foreach (var row in rows)
        {
            rowsById.TryAdd(row.Id, row);
        }
    }

    public T? FindById(int id) => rowsById.GetValueOrDefault(id);

    /// <summary>Null for no id, even if a row has the id 0.</summary>
    public T? FindById(int? id) => id.HasValue ? FindById(id.Value) : null;

    /// <summary>Throws when no row has the id.</summary>
    public T FetchById(int id) => FindById(id) ?? throw new KeyNotFoundException($"{id} not found");
}
