namespace Marrowby;

/// <summary>What PrincessOrderModel names on the wire. It is an OrderModel, and so its own name leads there too.</summary>
public abstract class PrincessOrderModelEnums
{
    public enum PrincessOrderStates
    {
        Ready = 0,
        Activated = 1,
        Delivered = 2,
    }
}
