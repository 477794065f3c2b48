namespace Marrowby;

/// <summary>What events pay.</summary>
public static class PrizeRules
{
    private const int CrystalsForPattern = 10;

    /// <summary>Whether patterns for clothes are of this type.</summary>
    public static bool IsCostumePattern(string itemType) => itemType is "Evt::CostumePattern" or "Mst::CostumePattern";

    /// <summary>
    /// The crystals that are paid instead of an item. A second copy of a pattern is good for nothing; null for all that is worth having.
    /// </summary>
    public static int? CrystalsInstead(string itemType, int held) => held > 0 && IsCostumePattern(itemType) ? CrystalsForPattern : null;
}
