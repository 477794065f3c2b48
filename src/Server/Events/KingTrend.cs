namespace Marrowby.Server;

/// <summary>A decoration that earns more during an event, wherever the household keeps it.</summary>
public sealed record KingTrend(int MstFacilityId, string BonusType, int Point, float Rate, int AmountMax)
{
    /// <summary>What a household's decorations add to so many points.</summary>
    public static int Bonus(IReadOnlyList<KingTrend> trends, Household home, int points) => BalloonRules.TrendBonus(
        points,
        trends.Where(static trend => trend.BonusType == "Point").Sum(trend => trend.Point * trend.Counted(home)),
        trends.Where(static trend => trend.BonusType == "Rate").Sum(trend => trend.Rate * trend.Counted(home)));

    private int Counted(Household home) => Math.Min(AmountMax, home.Facilities.Count(facility => facility.MstFacilityId == MstFacilityId));
}
