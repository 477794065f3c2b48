using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Chooses what the hostesses say, and how they and the drum act out a draw.</summary>
public static class GaraponDecorator
{
    private const int allWeights = 10000;

    /// <summary>Picks a line that fits the screen and the player; null when none does, or the lines aren't loaded.</summary>
    public static IOprGaraponSisterWord? SamplingSisterWord(GaraponSisterWordCategory category, int selectedItemCount) =>
        Game.Opr.Garapon.SisterWords?.Where(word => word.Category == category && IsAllowed(word.WordType, selectedItemCount)).ToList().Sample();

    /// <summary>Null for a line without a gesture.</summary>
    public static string? SisterWordAnimation(GaraponSisterWordActionType type) =>
        type != GaraponSisterWordActionType.Nothing && Enum.IsDefined(type) ? type.ToString() : null;

    public static string SelectRecycleResultMaronAnimation(GaraponRecycleResultType type) =>
        Enum.IsDefined(type) ? $"RecycleResult{type}" : AnimationRequest.idleTag;

    /// <summary>The turning may promise more or less than there is; what rolls out tells the truth.</summary>
    public static GachaAnimationRequests SelectGachaAnimationNames(GaraponRarity rarity) => SelectGachaAnimationNames(rarity, Dice.Range(0, allWeights));

    /// <param name="rarity">Of the prize.</param>
    /// <param name="roll">From 0 to 9999.</param>
    public static GachaAnimationRequests SelectGachaAnimationNames(GaraponRarity rarity, int roll)
    {
        (int[] weights, string result) = rarity switch
        {
            GaraponRarity.First => ([500, 1500, 3500, 4500], "ResultSRare"),
            GaraponRarity.Second => ([3000, 6000, 1000], "ResultRare"),
            _ => (new[] { allWeights }, "ResultNormal"),
        };
        return GetGachaAnimationNames(Array.FindIndex(weights, weight => (roll -= weight) < 0), result);
    }

    public static GachaAnimationRequests GetGachaAnimationNames(int index, string result) => index switch
    {
        0 => new("Normal", result, "Gacha", "GachaNormal"),
        1 => new("Rare", result, "Gacha", "GachaRare"),
        2 => new("SRare", result, "Gacha", "GachaExpectSRare"),
        3 => new("SRare", result, "Gacha", "GachaSRare"),
        _ => throw new ArgumentOutOfRangeException(nameof(index), "がらぽんアニメの計算がおかしいです"),
    };

    /// <summary>She is glad of whatever comes.</summary>
    public static string SelectGachaResultMaronAnimation(GaraponRarity rarity) => "GachaResult";

    public static string SelectGachaResultCaronAnimation(GaraponRarity rarity) => rarity switch
    {
        GaraponRarity.First => "GachaResultSRare",
        GaraponRarity.Second => "GachaResultRare",
        _ => "GachaResultNormal",
    };

    private static bool IsAllowed(GaraponSisterWordType type, int selected) => type switch
    {
        GaraponSisterWordType.Random => selected <= 0,
        GaraponSisterWordType.Point => Game.User.Garapon.CurrentPoint >= Game.Opr.Garapon.Setting?.RequiredGaraponPoint,
        GaraponSisterWordType.GaraponCountFive => Game.User.Garapon.PlayCount >= 5,
        GaraponSisterWordType.GaraponCountTen => Game.User.Garapon.PlayCount >= 10,
        GaraponSisterWordType.GaraponCountTwenty => Game.User.Garapon.PlayCount >= 20,
        GaraponSisterWordType.GaraponCountThirty => Game.User.Garapon.PlayCount >= 30,
        GaraponSisterWordType.SelectionOne => selected >= 1,
        GaraponSisterWordType.SelectionThree => selected >= 3,
        GaraponSisterWordType.SelectionFour => selected == 4,
        GaraponSisterWordType.SelectionFive => selected >= 5,
        _ => false,
    };

    /// <summary>The drum's two states, and what the hostesses do while it turns.</summary>
    public readonly record struct GachaAnimationRequests(string garapon, string garaponResult, string maron, string caron);
}
