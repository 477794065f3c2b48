namespace Marrowby;

/// <summary>What an avatar's abilities do to its work.</summary>
public static class WorkRules
{
    /// <summary>How much faster than the recipe says; in steps of a tenth.</summary>
    public static float Velocity(int intelligence) => (intelligence + 100) / 10 / 10f;

    /// <summary>Seconds that a recipe takes with a worker; without one, as fruit grows, the recipe's own.</summary>
    public static int Duration(int requiredDuration, int? intelligence) =>
        intelligence is { } mind ? (int)Math.Floor(requiredDuration / (double)Velocity(mind)) : requiredDuration;

    /// <summary>Skill points that a piece of work or a course leaves with an avatar.</summary>
    public static int GainedSkillPoint(int points, int intelligence) => points * (intelligence + 25) / 25;

    /// <summary>Pieces of work that an avatar can have in hand.</summary>
    public static int MaxWorkload(int vitality) => vitality <= 0 ? 0 : Math.Max(1, vitality / 10);

    /// <summary>Work a second that an avatar adds to a construction.</summary>
    public static double ConstructionPower(int vitality, int intelligence, double vitalityMultiplier, double intelligenceMultiplier) =>
        (vitality * vitalityMultiplier) + (intelligence * intelligenceMultiplier);

    /// <summary>
    /// Whether an avatar is tired of a place where it worked lately. <paramref name="repetition"/>: 1 when it was the last
    /// place, 0.6 when the one before, 0.4 when the third, added up.
    /// </summary>
    public static bool IsStuckInARut(float repetition, int personality, int skillLevel) =>
        (repetition * personality) - (10 * skillLevel) >= 100;
}
