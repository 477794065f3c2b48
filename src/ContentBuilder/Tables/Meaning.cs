using System.Text.RegularExpressions;

namespace Marrowby.ContentBuilder;

/// <summary>
/// What a field of a table stands for, beyond its type: the id of a row elsewhere, a text key, a picture. Most names say it
/// themselves (mstItemId names an item, title is a text); the others are listed here.
/// </summary>
public static partial class Meaning
{
    private static readonly Dictionary<string, string> Rows = new()
    {
        ["Item"] = "items",
        ["Facility"] = "facilities",
        ["City"] = "cities",
        ["Series"] = "series",
        ["CostumePattern"] = "items",
        ["DecorationFacility"] = "facilities",
        ["AvatarTraitColor"] = "avatarTraitColors",
        ["EnhanceProduct"] = "enhanceProducts",
        ["Rank"] = "ranks",
        ["Costume"] = "costumes",
        ["CostumeColor"] = "costumeColors",
        ["ItemRecipe"] = "itemRecipes",
        ["Obstacle"] = "obstacles",
        ["ObstacleDrop"] = "obstacleDrops",
        ["FacilityDrop"] = "facilityDrops",
        ["FacilityExpansion"] = "facilityExpansions",
        ["Talisman"] = "talismans",
    };

    private static readonly Dictionary<string, string> OddRows = new()
    {
        ["MstAchievement.targetMstId"] = "facilities",
        ["MstAchievement.targetMstId.TradeVoyageSuccess"] = "cities",
        ["MstCostume.colors"] = "costumeColors",
        ["MstCostume.costumePatternId"] = "items",
        ["MstShop.purchasableId"] = "facilities",
        ["MstUniversity.topMaleCostumePatternId"] = "items",
        ["MstUniversity.topFemaleCostumePatternId"] = "items",
        ["MstUntappedLand.adjoinId"] = "untappedLands",
    };

    private static readonly HashSet<string> Texts =
        ["name", "title", "description", "message", "buttonText", "buttonLabel", "oceanRouteOpenDescription", "twitterMessage", "lineMessage"];

    private static readonly string[] Roots = ["Icons/", "Prefabs/", "Thumbnail/", "Trade/"];

    /// <summary>Fields that may be empty although others of their kind may not.</summary>
    private static readonly HashSet<string> Optional = ["MstFacilitySlotConfig.name", "MstShop.mstSeriesId"];

    /// <summary>The table whose row a number names, or null for a plain number.</summary>
    /// <param name="category">That of the row in which the number stands: some fields name another table for each.</param>
    public static string? TableNamedBy(string record, string field, string? category = null) =>
        (OddRows.GetValueOrDefault($"{record}.{field}.{category}") ?? OddRows.GetValueOrDefault($"{record}.{field}")) is { } odd ? odd
        : RowId().Match(field) is { Success: true } match ? Rows.GetValueOrDefault(match.Groups[1].Value) : null;

    public static bool IsText(string field) => Texts.Contains(field);

    /// <summary>A path by which the client asks for a picture or a template.</summary>
    public static bool IsPath(string value) => Roots.Any(value.StartsWith);

    public static bool MayBeEmpty(string record, string field) => Optional.Contains($"{record}.{field}");

    /// <summary>Such as mstItemId, requiredMstItemId or mstItemId2.</summary>
    [GeneratedRegex("[mM]st([A-Z][A-Za-z]*)Id[0-9]?$")]
    private static partial Regex RowId();
}
