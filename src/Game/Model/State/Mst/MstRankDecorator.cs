/*
 * Builds the localized texts of a rank by turning its category and its number of stars into keys
 * for Localization.Get; a value outside the known ones is logged and gives an empty text.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Texts of ranks.</summary>
public static class MstRankDecorator
{
    public static string CategoryName(MstRank.Categories category) => CategoryText("MstRank.Category.", category);

    public static string CategoryName(MstRank rank) => CategoryName(rank.Category);

    /// <summary>Finds the rank by id, whatever the name says: both are the same number.</summary>
    public static string CategoryName(int rankLevel) =>
        MstRank.FindByID(rankLevel) is { } rank ? CategoryName(rank) : "";

    /// <summary>The music of the town.</summary>
    public static string BgmName(MstRank.Categories category) => CategoryText("MstRank.Bgm.Name.", category);

    public static string BgmName(MstRank rank) => BgmName(rank.Category);

    public static string StarText(MstRank rank)
    {
        // Level 7 gives (7 - 1) % 5 + 1 = 2 and so the key "MstRank.Star2"; level 0 gives 0 and is
        // refused below.
        var stars = MstRank.CalcRankStarValue(rank.Level);
        if (stars is >= 1 and <= 5)
        {
            return Localization.Get($"MstRank.Star{stars}");
        }

        Debug.LogError($"StarValue does not found. : {stars}");
        return "";
    }

    public static string RankText(MstRank rank, bool isNewLine) =>
        CategoryName(rank) + (isNewLine ? "\n" : "") + StarText(rank);

    private static string CategoryText(string prefix, MstRank.Categories category)
    {
        // CategoryNum is itself a defined member, so IsDefined alone would let it through.
        if (Enum.IsDefined(category) && category != MstRank.Categories.CategoryNum)
        {
            // The member's name is part of the key, so renaming a category breaks its texts.
            return Localization.Get(prefix + category);
        }

        Debug.LogError("MstRank.Category: invalid category.");
        return "";
    }
}
