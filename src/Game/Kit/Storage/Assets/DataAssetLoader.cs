using System.Text.Json;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Loads tables that list other assets of their bundle by name.</summary>
/// <param name="list">The key in the bundle's index under which the names stand.</param>
/// <param name="make">Gets the listed assets in their order.</param>
public sealed class DataAssetLoader<TTable, TItem>(string list, Func<TItem[], TTable> make) : IAssetLoader
    where TTable : DataAsset
    where TItem : class
{
    public Type Makes => typeof(TTable);

    public IEnumerable<(string Name, Type Type)> Needs(AssetEntry entry)
    {
        if (entry.Value(list) is not { ValueKind: JsonValueKind.Array } names)
        {
            throw new FormatException($"it has no list '{list}'");
        }

        return names.EnumerateArray().Select(static name => (name.GetString()!, typeof(TItem)));
    }

    public object? Decode(AssetEntry entry, byte[] data) => null;

    public object Make(AssetEntry entry, object? decoded, object[] needed)
    {
        var table = make(Array.ConvertAll(needed, static item => (TItem)item));
        table.Name = entry.Name;
        return table;
    }
}
