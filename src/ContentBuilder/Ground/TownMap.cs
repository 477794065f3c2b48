using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowby.ContentBuilder;

/// <summary>The map on which every town is built, as new-town.json holds it: a letter for each tile.</summary>
public sealed class TownMap
{
    public const char Plain = '.', Road = '#', Water = '~', Nothing = ' ';

    private const int TileWidth = 128, TileHeight = 64;

    private readonly string[] rows;

    public TownMap(string[] rows) => this.rows = rows;

    /// <summary>Where the middle of the tile (0, 0) lies in the world, whose y points up.</summary>
    public static readonly (int X, int Y) Origin = (29, 2761);

    public int UCount => rows.Length;
    public int VCount => rows[0].Length;

    /// <summary>Beyond its border the map goes on as it ends.</summary>
    public char this[int u, int v] => rows[Math.Clamp(u, 0, UCount - 1)][Math.Clamp(v, 0, VCount - 1)];

    public bool Contains(int u, int v) => u >= 0 && v >= 0 && u < UCount && v < VCount;

    /// <summary>Something can stand or walk there.</summary>
    public bool IsUsed(int u, int v) => Contains(u, v) && this[u, v] is Plain or Road;

    public static TownMap Read(ContentFolder content)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(content.PathOf("new-town.json")));
        return new([.. document.RootElement.GetProperty("map").GetProperty("rows").EnumerateArray().Select(row => row.GetString()!)]);
    }

    /// <summary>The pond beside the university.</summary>
    public static readonly (int U, int V, int Rows, int Columns) Pond = (24, 80, 4, 6);

    public static bool IsPond(int u, int v) => u >= Pond.U && u < Pond.U + Pond.Rows && v >= Pond.V && v < Pond.V + Pond.Columns;

    /// <summary>The column of tiles through which the rails run, behind the pond, from the hills down to the coast.</summary>
    public const int RailsV = 87;

    /// <summary>The line, and the clearing of its station beside the university.</summary>
    public static bool IsRailway(int u, int v) => (v == RailsV && u < 44) || (u is >= 28 and <= 36 && v is >= 80 and < RailsV);

    /// <summary>Where things stand for events: the balloon's clearing beside the mine, the board on the shore, and the cape of the fair.</summary>
    public static bool IsClearing(int u, int v) =>
        (u is >= 20 and <= 30 && v is >= 8 and <= 13) || (u is 42 or 43 && v is >= 25 and <= 28) || (u is >= 42 and <= 45 && v is >= 51 and <= 65);

    /// <summary>The grid that the client walks and builds on.</summary>
    public static Recipe Recipe(ContentFolder content)
    {
        var map = Read(content);
        string grid = new JsonObject
        {
            ["tileWidth"] = TileWidth,
            ["tileHeight"] = TileHeight,
            ["tileOrigin"] = new JsonArray(Origin.X, Origin.Y),
            ["rows"] = new JsonArray([.. map.rows.Select(row => JsonValue.Create(row))]),
        }.ToJsonString();
        return new("field map", Sources.Bundles + ContentBuild.Hash(grid), () =>
        {
            var draft = new BundleDraft("resources/field-map.bundle");
            draft.Add("TerritoryTileData", "Field/Town", ".json", System.Text.Encoding.UTF8.GetBytes(grid));
            return [draft];
        });
    }

    public override string ToString() => string.Join('\n', rows);
}
