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
}
