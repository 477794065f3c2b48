#nullable disable // What an answer leaves out stays null.

namespace Marrowby;

/// <summary>A decoration that earns more during an event.</summary>
public class EvtKingTrend
{
    public int id;
    public int mstFacilityId;
    public BonusType bonusType;
    public int point;
    public float rate;
    public int amountMax;

    public enum BonusType
    {
        Point = 0,
        Rate = 1,
    }

    public bool IsPointType => bonusType == BonusType.Point;

    public bool IsRateType => bonusType == BonusType.Rate;

    /// <summary>How many of them count for the player, placed or stored.</summary>
    private int Amount => Math.Min(amountMax, Game.User.AmountOfHavingFacility(mstFacilityId));

    /// <summary>The points that the player's facilities add.</summary>
    public static int TotalPoint(List<EvtKingTrend> list) =>
        list.Where(trend => trend.IsPointType).Sum(trend => trend.point * trend.Amount);

    /// <summary>The rate that the player's facilities add.</summary>
    public static float TotalRate(List<EvtKingTrend> list) =>
        list.Where(trend => trend.IsRateType).Sum(trend => trend.rate * trend.Amount);
}
