namespace Model;

/// <summary>What MstUniversity names on the wire. MstUniversity derives from this, so that its own name leads there too.</summary>
public abstract class MstUniversityEnums
{
    public enum Categories
    {
        Unknown = 0,
        Normal = 1,
        Upper = 2,
        Rich = 3,
        Viscount = 4,
        Basara = 5,
        Cospa = 6,
        Art = 7,
        Strong = 8,
        Serious = 9,
        Pheromone = 10,
        Romantic = 11,
        Enlightenment = 12,
        UnderGround = 13,
    }
}
