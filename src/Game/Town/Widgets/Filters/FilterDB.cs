namespace Marrowby;

/// <summary>The templates of all filters.</summary>
public class FilterDB(params string[] names) : DataAsset
{
    // Made at first use: the program starts without them.
    private readonly Lazy<List<Prefab>> filters = new(() => [.. names.Select(static name => new Prefab(ShippedContent.Templates.Find(name)!))]);

    public List<string> Names => [.. names];

    /// <summary>Null, with an error in the log, when there is no such filter.</summary>
    public Prefab? Find(string name) => Find(filter => filter.gameObject!.Name == name, name);

    /// <summary>The first filter of a class.</summary>
    public Prefab? Find<T>()
        where T : FilterBase => Find(static filter => filter.gameObject!.GetComponent<T>() is not null, Name);

    private Prefab? Find(Predicate<Prefab> fits, string name)
    {
        var found = filters.Value.Find(fits);
        if (found is null)
        {
            Debug.LogError("Not found Filter - " + name);
        }

        return found;
    }
}
