namespace Marrowby;

/// <summary>What OrderModel names on the wire. OrderModel derives from this, so that its own name leads there too.</summary>
public abstract class OrderModelEnums : PrincessOrderModelEnums
{
    public enum States
    {
        Incomplete = 0,
        Complete = 1,
    }
}
