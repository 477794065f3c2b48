using System.Collections.Concurrent;

namespace Marrowby.ContentBuilder;

/// <summary>A line of a content file; line 0 is the file as a whole.</summary>
public readonly record struct Place(string File, int Line = 0)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}" : File;
}

/// <summary>Collects everything that is wrong with the content, so that one build names all of it.</summary>
public sealed class Faults
{
    private readonly ConcurrentDictionary<string, Place> found = new();

    public bool Any => !found.IsEmpty;

    /// <summary>Adds a fault. An equal fault at an equal place counts once, however many editions have it.</summary>
    public void Add(Place place, string what) => found.TryAdd($"{place}: {what}", place);

    /// <summary>All faults in the order of files and lines, a line each.</summary>
    public IEnumerable<string> Report() => found
        .OrderBy(f => f.Value.File, StringComparer.Ordinal).ThenBy(f => f.Value.Line).ThenBy(f => f.Key, StringComparer.Ordinal)
        .Select(f => f.Key);

    /// <summary>Ends a step whose result others build on.</summary>
    public void ThrowIfAny()
    {
        if (Any)
        {
            throw new ContentException(string.Join(Environment.NewLine, Report()));
        }
    }
}

/// <summary>A fault that ends the reading of a file.</summary>
public sealed class FaultException(Place place, string what) : Exception($"{place}: {what}")
{
    public Place Place { get; } = place;
    public string What { get; } = what;
}

/// <summary>The content has faults; the message names all of them, a line each.</summary>
public sealed class ContentException(string faults) : Exception(faults);
