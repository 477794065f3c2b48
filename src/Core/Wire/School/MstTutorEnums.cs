namespace Model;

/// <summary>What MstTutor names on the wire. MstTutor derives from this, so that its own name leads there too.</summary>
public abstract class MstTutorEnums
{
    public enum Categories
    {
        Vitality = 0,
        Intelligence = 1,
        Charm = 2,
        Tamamushi = 3,
    }
}
