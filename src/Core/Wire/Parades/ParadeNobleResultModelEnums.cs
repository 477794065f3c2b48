namespace Marrowby;

/// <summary>What ParadeNobleResultModel names on the wire. ParadeNobleResultModel derives from this, so that its own name leads there too.</summary>
public abstract class ParadeNobleResultModelEnums
{
    public enum Grade
    {
        Excellent = 0,
        Good = 1,
        Normal = 2,
        Bad = 3,
        Poor = 4,
        RageQuit = 5,
        Timeup = 6,
        EventEnd = 7,
    }
}
