namespace Model;

/// <summary>What MstInAppProduct names on the wire. MstInAppProduct derives from this, so that its own name leads there too.</summary>
public abstract class MstInAppProductEnums
{
    public enum Category
    {
        Normal = 0,
        FirstIncreaseSale = 1,
        TimeSale = 2,
    }
}
