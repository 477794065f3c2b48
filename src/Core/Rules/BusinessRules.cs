using static Marrowby.BusinessCondition;

namespace Marrowby;

/// <summary>How well an avatar suits a request of the train, and what a departure brings. Single precision decides at the edges.</summary>
public static class BusinessRules
{
    /// <summary>Places on a train.</summary>
    public const int Seats = 10;

    public const float CoefficientMax = 100;
    public const int ReasonableMax = 100, ReasonableMin = 1, DemeritMin = 0;
    public const int CoefficientMinusSkill = 20, CoefficientMinusAge = 20, CoefficientMinusGender = 80, CoefficientMinusMarry = 80;

    /// <summary>Years outside the wanted age at which an avatar is wholly unfit.</summary>
    public const int AgeDivMax = 5;

    /// <summary>No age has been asked for yet.</summary>
    private const int lowerValue = -1;

    /// <summary>What a request of that grade asks for, kind by kind.</summary>
    public static List<T> ConditionsOf<T>(IEnumerable<T>? all, int star)
        where T : BusinessCondition => [.. (all ?? []).Where(condition => condition.star == star).OrderBy(static condition => condition.requirement)];

    /// <summary>From 1 to 100: the mean of how near the abilities come, less what else is amiss.</summary>
    public static int Fit(IEnumerable<BusinessCondition> conditions, Qualities worker)
    {
        var (sum, count, demerit, firstAgeDemerit) = (0f, 0f, 0, lowerValue);
        Span<float> firstScores = stackalloc float[4];
        foreach (var condition in conditions)
        {
            switch (condition.requirement)
            {
                case Requirement.Age:
                    // An avatar that is too young isn't too old as well.
                    var years = firstAgeDemerit > DemeritMin ? DemeritMin : AgeDemerit(condition, worker.Age);
                    firstAgeDemerit = firstAgeDemerit == lowerValue ? years : firstAgeDemerit;
                    demerit += years;
                    break;
                case Requirement.Gender:
                    demerit += worker.IsFemale == (condition.value != 0) ? 0 : CoefficientMinusGender;
                    break;
                case Requirement.Marry:
                    demerit += worker.IsMarried == (condition.value > 0) ? 0 : CoefficientMinusMarry;
                    break;
                case >= Requirement.Vitality and <= Requirement.Personality:
                    // The two ends of a range count as one: the second only when the first is met.
                    var score = AbilityScore(condition, worker.Of(condition.Factor));
                    ref var first = ref firstScores[condition.requirement - Requirement.Vitality];
                    if (first <= 0)
                    {
                        (sum, count, first) = (sum + score, count + 1, score);
                    }
                    else if (first == CoefficientMax)
                    {
                        sum += score - CoefficientMax;
                    }

                    break;
                case var _ when condition.Skill is { } skill:
                    demerit += Math.Max(0, condition.value - worker.SkillLevel(skill)) * CoefficientMinusSkill;
                    break;
            }
        }

        return Math.Max(ReasonableMin, (count <= 0 ? ReasonableMax : (int)MathF.Floor(sum / count)) - demerit);
    }

    /// <summary>Points during a gold rush.</summary>
    public static int Magnified(int points, float magnification) => (int)MathF.Ceiling(points * magnification);

    /// <summary>Of the day's own departures and those that were bought.</summary>
    public static int DeparturesLeft(int daily, int bought, int made) => Math.Clamp(daily + bought - made, 0, daily + bought);

    private static int AgeDemerit(BusinessCondition condition, int age)
    {
        var years = condition.IsUpper ? condition.value - age : age - condition.value + 1;
        return condition.IsMetBy(age) ? DemeritMin : years > AgeDivMax ? ReasonableMax : years * CoefficientMinusAge;
    }

    private static float AbilityScore(BusinessCondition condition, int ability)
    {
        var share = condition.IsUpper ? (float)ability / condition.value : (float)(condition.value - 1) / ability;
        return condition.IsMetBy(ability) ? CoefficientMax : MathF.Max(0, MathF.Floor(share * CoefficientMax));
    }
}
