using System.Numerics;
using System.Text.Json;
using Marrowby.Engine;

namespace Marrowby;

/// <summary>
/// Reads the grid of a town: "tileWidth", "tileHeight", "tileOrigin" x and y, and "rows", a text for each u with a letter for
/// each v: '.' plain, '#' road, '~' water, ' ' nothing that could be used.
/// </summary>
public sealed class TerritoryTileDataLoader : IAssetLoader
{
    public Type Makes => typeof(TerritoryTileData);

    public object Decode(AssetEntry entry, byte[] data)
    {
        using var document = JsonDocument.Parse(data);
        var root = document.RootElement;
        string[] rows = [.. root.GetProperty("rows").EnumerateArray().Select(static row => row.GetString()!)];
        var vCount = rows.Length > 0 ? rows[0].Length : 0;
        if (vCount == 0 || Array.Exists(rows, row => row.Length != vCount))
        {
            throw new FormatException($"The rows of '{entry.Name}' have different lengths.");
        }

        var origin = root.GetProperty("tileOrigin");
        return new TerritoryTileData(
            root.GetProperty("tileWidth").GetSingle(),
            root.GetProperty("tileHeight").GetSingle(),
            new Vector3(origin[0].GetSingle(), origin[1].GetSingle(), 0),
            rows.Length,
            vCount,
            [.. rows.SelectMany(static row => row).Select(static letter => new TerritoryTileInfo { tileType = TypeOf(letter) })])
        {
            Name = entry.Name,
        };
    }

    public object Make(AssetEntry entry, object? decoded, object[] needed) => decoded!;

    private static TerritoryTileType TypeOf(char letter) => letter switch
    {
        '.' => TerritoryTileType.PLAIN,
        '#' => TerritoryTileType.ROAD,
        '~' => TerritoryTileType.RIVER,
        ' ' => TerritoryTileType.INVALID,
        _ => throw new FormatException($"'{letter}' is no kind of ground."),
    };
}
