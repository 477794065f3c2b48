using Newtonsoft.Json.Linq;

namespace Marrowby.ContentBuilder;

/// <summary>
/// Proves that the game can show whatever the player is given or offered: items exist, the shop knows the decorations, because they
/// have their names and pictures from there, and clothes come in colours in which they are made.
/// </summary>
public sealed class Gifts(MasterTables tables, Faults faults)
{
    private readonly HashSet<int> articles = [.. tables.Mst.shops.Select(shop => shop.purchasableId)];
    private readonly Dictionary<int, int[]> colours = tables.Mst.costumes.ToDictionary(costume => costume.id, costume => costume.colors);

    public void Check(IEnumerable<ServerDocument> documents)
    {
        foreach (string table in tables.Files.Names)
        {
            Check(tables.Files.Find(table)!, row => tables.Files.PlaceOf(table, row));
        }

        foreach (var document in documents)
        {
            Check(document.Content, document.PlaceOf);
        }
    }

    private void Check(JToken content, Func<JToken, Place> placeOf)
    {
        foreach (var row in ((JContainer)content).DescendantsAndSelf().OfType<JObject>())
        {
            if (FaultOf(row) is { } fault)
            {
                faults.Add(placeOf(row), fault);
            }
        }
    }

    private string? FaultOf(JObject row)
    {
        if (Number(row["mstDecorationFacilityId"]) is { } decoration && !articles.Contains(decoration))
        {
            return $"mstDecorationFacilityId names {decoration}, which is not in shops";
        }

        if (Number(row["mstCostumeId"]) is { } costume && Number(row["mstCostumeColorId"]) is { } colour)
        {
            return FaultOf(costume, colour);
        }

        // A kind and a number name one thing together.
        string word = row["rewardCategory"] is null ? "product" : "reward";
        if (row[word + "Id"] is not { } named)
        {
            return null;
        }

        int id = Number(named) ?? 0;
        return (string?)(row["rewardCategory"] ?? row["category"]) switch
        {
            "Item" or "CostumePattern" when !tables.Files.Has("items", id) => $"{word}Id names {id}, which is not in items",
            "Facility" when !articles.Contains(id) => $"{word}Id names {id}, which is not in shops",
            "Costume" => FaultOf(id, Number(row[word + "SubId"])),
            _ => null,
        };
    }

    /// <param name="colour">Null: any.</param>
    private string? FaultOf(int costume, int? colour) =>
        !colours.TryGetValue(costume, out var made) ? $"there is no costume {costume}"
        : colour is { } wanted && !made.Contains(wanted) ? $"costume {costume} isn't made in colour {wanted}"
        : null;

    /// <summary>Null where a row names nothing: some write 0 for that.</summary>
    private static int? Number(JToken? value) => value is { Type: JTokenType.Integer } && (int)value != 0 ? (int)value : null;
}
