namespace Marrowby;

/// <summary>What events pay.</summary>
public static class PrizeRules
{
    /// <summary>Paid instead of a second pattern or a second talisman of a kind: nobody has any use for it.</summary>
    public const int CrystalsForCopy = 10;

    /// <summary>Whether patterns for clothes are of this type.</summary>
    public static bool IsCostumePattern(string itemType) => itemType is "Evt::CostumePattern" or "Mst::CostumePattern";

    /// <summary>
    /// The crystals that are paid instead of an item. A second copy of a pattern is good for nothing; null for all that is worth having.
    /// </summary>
    public static int? CrystalsInstead(string itemType, int held) => held > 0 && IsCostumePattern(itemType) ? CrystalsForCopy : null;
}
