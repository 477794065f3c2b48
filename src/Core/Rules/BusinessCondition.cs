using static Data.ParadeReception.Requirement;

namespace Marrowby;

/// <summary>One thing that a request of the train asks of the avatar that rides.</summary>
public class BusinessCondition
{
    public Requirement requirement;
    public Sign sign;
    public int value;

    /// <summary>It holds for requests of this grade only.</summary>
    public int star;

    public enum Requirement
    {
        Age = 0,
        Gender = 1,
        Vitality = 2,
        Charm = 3,
        Intelligence = 4,
        Personality = 5,
        Farming = 6,
        Smithing = 7,
        Fishing = 8,
        Cooking = 9,
        Hunting = 10,
        Tailoring = 11,
        Mining = 12,
        Marry = 13,
        Talking = 14,
        Voyaging = 15,
    }

    public enum Sign
    {
        /// <summary>The value or more.</summary>
        Upper = 0,

        /// <summary>Less than the value.</summary>
        Lower = 1,
    }

    public bool IsUpper => sign == Sign.Upper;

    /// <summary>The parade numbers the same things alike.</summary>
    internal Factor Factor => (Factor)requirement;

    /// <summary>Null when it asks for no skill.</summary>
    public SkillEnums.Type? Skill => ParadeRules.SkillOf(Factor) is var skill and not SkillEnums.Type.None ? skill : null;

    public bool IsMetBy(int actual) => IsUpper == (actual >= value);
}
