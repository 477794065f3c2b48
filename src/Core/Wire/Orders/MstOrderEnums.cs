namespace Model;

/// <summary>What MstOrder names on the wire. MstOrder derives from this, so that its own name leads there too.</summary>
public abstract class MstOrderEnums
{
    public enum Categories
    {
        Normal = 0,
        King = 1,
    }
}
