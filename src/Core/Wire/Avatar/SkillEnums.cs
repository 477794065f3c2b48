namespace Marrowby;

/// <summary>What Skill names on the wire. Skill derives from this, so that its own name leads there too.</summary>
public abstract class SkillEnums
{
    public enum Type
    {
        None = 0,
        Farming = 1,
        Fishing = 2,
        Hunting = 3,
        Mining = 4,
        Smithing = 5,
        Cooking = 6,
        Tailoring = 7,
        Talking = 8,
        Voyaging = 9,
        TypeCount = 10,
        BeginType = 1,
        LastType = 9,
    }
}
