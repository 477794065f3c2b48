namespace Marrowby;

/// <summary>Who likes whom, and what a wedding is worth.</summary>
public static class MarriageRules
{
    /// <summary>Open proposals at which an avatar takes no more.</summary>
    public const int MostOffers = 10;

    /// <summary>An avatar with less personality than this can be talked round.</summary>
    private const int Stubborn = 50;

    /// <summary>How much an avatar likes the other as a spouse; below 0 it doesn't want to marry.</summary>
    public static int Affinity(Match own, Match other)
    {
        var points = own.Age - other.Age + (3 * (other.RankLevel - own.RankLevel)) + other.Charm - (Math.Abs(other.Personality - own.Favorite) / 2);
        return points < 0 ? points + Math.Max(0, Stubborn - own.Personality) : points;
    }

    /// <summary>What a spouse adds to the town's rank: at most twice what its own people would.</summary>
    public static int RankPoints(int ownModifier, int otherModifier) => Math.Min(2 * ownModifier, otherModifier);

    /// <summary>What counts about an avatar when it comes to marrying.</summary>
    public readonly record struct Match(int Age, int RankLevel, int Charm, int Personality, int Favorite);
}
