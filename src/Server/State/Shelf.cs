using System.Collections;
using System.Text.Json;

namespace Marrowby.Server;

/// <summary>A part of a household as the save file sees it: documents of one kind by id.</summary>
internal interface IShelf
{
    string Kind { get; }

    /// <summary>Whether a request has asked for anything here since the last time that all was saved.</summary>
    bool IsLookedAt { get; set; }

    IEnumerable<KeyValuePair<int, object>> Documents { get; }

    bool Has(int id);

    void Take(int id, ReadOnlySpan<byte> document);
}

/// <summary>Things of one kind that a household owns, in the order of their ids. Saved each on its own.</summary>
public sealed class Shelf<T> : IShelf, IReadOnlyCollection<T>
    where T : class
{
    private readonly SortedDictionary<int, T> things = [];
    private readonly Func<T, int> idOf;
    private bool isLookedAt;

    internal Shelf(string kind, Func<T, int> idOf)
    {
        Kind = kind;
        this.idOf = idOf;
    }

    public string Kind { get; }

    /// <summary>All ways to the things lead through here, so that no change goes unnoticed.</summary>
    private SortedDictionary<int, T> Things
    {
        get
        {
            isLookedAt = true;
            return things;
        }
    }

    bool IShelf.IsLookedAt
    {
        get => isLookedAt;
        set => isLookedAt = value;
    }

    public int Count => Things.Count;

    /// <summary>One more than the highest id in use, at least <paramref name="first"/>.</summary>
    public int NextId(int first) => Things.Count == 0 ? first : Math.Max(first, Things.Keys.Last() + 1);

    IEnumerable<KeyValuePair<int, object>> IShelf.Documents => things.Select(thing => new KeyValuePair<int, object>(thing.Key, thing.Value));

    public T? Find(int id) => Things.GetValueOrDefault(id);

    /// <summary>The thing with that id; a request for one that the household does not own is refused.</summary>
    public T Get(int id) => Find(id) ?? throw new Refusal($"no {Kind} {id}");

    public T Add(T thing)
    {
        Things[idOf(thing)] = thing;
        return thing;
    }

    public bool Remove(T thing) => Things.Remove(idOf(thing));

    public void Clear() => Things.Clear();

    public SortedDictionary<int, T>.ValueCollection.Enumerator GetEnumerator() => Things.Values.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => Things.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => Things.Values.GetEnumerator();

    bool IShelf.Has(int id) => things.ContainsKey(id);

    void IShelf.Take(int id, ReadOnlySpan<byte> document) =>
        things[id] = Json.Read<T>(document) ?? throw new JsonException($"{Kind} {id} is empty");
}
