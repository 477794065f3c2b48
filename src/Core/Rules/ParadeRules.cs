using static Data.ParadeReception;

namespace Marrowby;

/// <summary>Cheering, boredom, and how well an avatar suits an angry noble.</summary>
public static class ParadeRules
{
    public const int MaxAngryLevel = 6;

    /// <summary>Points from which an avatar is bored; a cure takes as many away.</summary>
    public const int ManneriLimit = 100;

    public const int BonusCheerFactor = 100;

    /// <summary>A noble who is served within this time is pleased.</summary>
    public const int GoodLimitSeconds = 1800;

    /// <summary>One who has to wait longer than this is cross.</summary>
    public const int BadLimitSeconds = 7200;

    private const float Perfect = 100;
    private const float DemeritPerStep = -20;
    private const float DemeritOfMismatch = -80;

    public static int CheerPoint(int charm) => Math.Max(1, charm / 10);

    /// <summary>The boredom that a parade or a reception brings.</summary>
    public static int Boredom(int personality) => personality / 2;

    public static int Cured(int boredom) => Math.Max(0, boredom - ManneriLimit);

    /// <summary>None for what isn't a skill.</summary>
    public static SkillEnums.Type SkillOf(Requirement.Factor factor) => Enum.TryParse<SkillEnums.Type>($"{factor}", out var skill) ? skill : SkillEnums.Type.None;

    /// <summary>How well an avatar fits, from 0 to 100; 100 meets every bound.</summary>
    public static float Aptitude(Data.ParadeReception reception, Qualities host)
    {
        var (abilities, demerits) = (new List<float>(), 0f);
        foreach (var range in reception.RequirementRanges)
        {
            var asked = range.Representative;
            var value = host.Of(asked.factor);
            if (asked.IsAbility)
            {
                abilities.Add(AbilityValue(range, value));
            }
            else if (asked.IsGender || asked.IsMarry)
            {
                demerits += asked.IsTrueValue == (value != 0) ? 0 : DemeritOfMismatch;
            }
            else
            {
                demerits += StepsOutside(range, value) * DemeritPerStep;
            }
        }

        return Math.Max(0, (abilities.Count == 0 ? Perfect : MathF.Floor(abilities.Sum() / abilities.Count)) + demerits);
    }

    /// <summary>Only an avatar that fits perfectly ends the last of a noble's anger.</summary>
    public static bool CanAppease(float aptitude, int angryLevel) => angryLevel == 1 ? aptitude >= Perfect : aptitude > 0;

    private static float AbilityValue(RequirementRange range, float value) => range.RespectToValue(value) switch
    {
        RequirementRange.State.Shortage => MathF.Floor(value / range.grater.value * Perfect),
        RequirementRange.State.Excess => MathF.Floor((range.less.value - 1) / value * Perfect),
        _ => Perfect,
    };

    private static int StepsOutside(RequirementRange range, int value) => range.RespectToValue(value) switch
    {
        RequirementRange.State.Shortage => range.grater.value - value,
        RequirementRange.State.Excess => value - range.less.value + 1,
        _ => 0,
    };
}
