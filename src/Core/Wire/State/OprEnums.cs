namespace Model;

/// <summary>What Opr names on the wire. Opr derives from this, so that its own name leads there too.</summary>
public abstract class OprEnums
{
    public enum LandscapeType
    {
        None = 0,
        Snow = 1,
    }
}
