using System.Collections;
using System.Text.Json;

namespace Marrowby.Server;

/// <summary>A part of a household as the save file sees it: documents of one kind by id.</summary>
internal interface IShelf
{
    string Kind { get; }

    IEnumerable<KeyValuePair<int, object>> Documents { get; }

    void Take(int id, ReadOnlySpan<byte> document);
}

/// <summary>Things of one kind that a household owns, in the order of their ids. Saved each on its own.</summary>
public sealed class Shelf<T> : IShelf, IReadOnlyCollection<T>
    where T : class
{
    private readonly SortedDictionary<int, T> things = [];
    private readonly Func<T, int> idOf;

    internal Shelf(string kind, Func<T, int> idOf)
    {
        Kind = kind;
        this.idOf = idOf;
    }

    public string Kind { get; }

    public int Count => things.Count;

    /// <summary>One more than the highest id in use, at least <paramref name="first"/>.</summary>
    public int NextId(int first) => things.Count == 0 ? first : Math.Max(first, things.Keys.Last() + 1);

    IEnumerable<KeyValuePair<int, object>> IShelf.Documents => things.Select(thing => new KeyValuePair<int, object>(thing.Key, thing.Value));

    public T? Find(int id) => things.GetValueOrDefault(id);

    /// <summary>The thing with that id; a request for one that the household does not own is refused.</summary>
    public T Get(int id) => Find(id) ?? throw new Refusal($"no {Kind} {id}");

    public T Add(T thing)
    {
        things[idOf(thing)] = thing;
        return thing;
    }

    public bool Remove(T thing) => things.Remove(idOf(thing));

    public void Clear() => things.Clear();

    public SortedDictionary<int, T>.ValueCollection.Enumerator GetEnumerator() => things.Values.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => things.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => things.Values.GetEnumerator();

    void IShelf.Take(int id, ReadOnlySpan<byte> document) =>
        things[id] = JsonSerializer.Deserialize<T>(document, Json.Options) ?? throw new JsonException($"{Kind} {id} is empty");
}
