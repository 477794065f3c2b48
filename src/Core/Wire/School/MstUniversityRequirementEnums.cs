namespace Model;

/// <summary>What MstUniversityRequirement names on the wire. MstUniversityRequirement derives from this, so that its own name leads there too.</summary>
public abstract class MstUniversityRequirementEnums
{
    public enum Categories
    {
        Vitality = 0,
        Intelligence = 1,
        Charm = 2,
        Personality = 3,
    }

    public enum RelationalOperators
    {
        GraterThanEqual = 0,
        LessThanEqual = 1,
    }
}
