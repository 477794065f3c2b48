using static Data.ParadeReception.Requirement;

namespace Marrowby;

/// <summary>What requests of the train and angry nobles look at in an avatar.</summary>
public readonly record struct Qualities(
    int Age, bool IsFemale, bool IsMarried, int Vitality, int Charm, int Intelligence, int Personality, Func<SkillEnums.Type, int> SkillLevel)
{
    /// <summary>Years, points, a level of skill, or 1 for a woman and for the married.</summary>
    public int Of(Factor factor) => factor switch
    {
        Factor.Age => Age,
        Factor.Gender => IsFemale ? 1 : 0,
        Factor.Marry => IsMarried ? 1 : 0,
        Factor.Vitality => Vitality,
        Factor.Charm => Charm,
        Factor.Intelligence => Intelligence,
        Factor.Personality => Personality,
        _ => SkillLevel(ParadeRules.SkillOf(factor)),
    };
}
