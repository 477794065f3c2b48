/*
 * Turns the factors, requirements and grades of a reception into localized text, and a member's
 * aptitude into an animation. Nothing is stored; the text keys are put together from enum names,
 * so renaming an enum member also changes the key that is looked up.
 */
using Marrowby.Engine;
using static Data.ParadeReception;

namespace Marrowby;

/// <summary>Words and movements for receptions.</summary>
public static class EvtParadeReceptionDecorator
{
    /// <summary>
    /// The abilities are matched as a range of enum values, so their order matters: a new factor
    /// placed between Vitality and Personality would be read as an ability. A factor without a
    /// skill gives empty text.
    /// </summary>
    public static string Factor(Requirement.Factor factor) => factor switch
    {
        Requirement.Factor.Age => Localization.Get("Common.AgeLabel.Text"),
        Requirement.Factor.Gender or Requirement.Factor.Marry => Localization.Get($"Common.{factor}"),
        >= Requirement.Factor.Vitality and <= Requirement.Factor.Personality => Localization.Get($"Common.Avatar.Ability.{factor}"),
        _ => ParadeRules.SkillOf(factor) is not Skill.Type.None and var skill ? AvatarDecorator.SkillText(skill) : "",
    };

    /// <summary>
    /// A range shows its last allowed value, not the excluded bound: from 20 to below 30 is filled
    /// in as 20 and 29.
    /// </summary>
    public static string RequirementValue(RequirementRange range) => range.Representative switch
    {
        null => "",
        { IsGender: true } asked => Localization.Get(asked.IsTrueValue ? "Common.Gender.Female" : "Common.Gender.Male"),
        { IsMarry: true } asked => Localization.Get(asked.IsTrueValue ? "Common.Marry.Married" : "Common.Marry.NotMarry"),
        _ when range.IsRange => string.Format(Text("Requirement.GraterThanEqualAndLessThan"), range.grater.value, range.less.value - 1),
        var asked => string.Format(Text($"Requirement.{asked.relationalOperator}"),
            asked.IsAge ? string.Format(Localization.Get("Common.Avatar.AgeText"), asked.value) : asked.value),
    };

    public static string AptitudeMark(AptitudeGrade grade) => Text($"AptitudeMark.{grade}");

    public static string RecommendLabel(AptitudeGrade grade) => Text($"RecommendLabel.{grade}");

    /// <summary>
    /// Better has no movement of its own and falls through to idle.
    /// </summary>
    public static AnimationRequest AptitudeAnimation(AptitudeGrade grade) => grade switch
    {
        AptitudeGrade.Best => AnimationRequest.Avatar.Skillful(""),
        AptitudeGrade.Good => AnimationRequest.Avatar.Unskillful(""),
        AptitudeGrade.Bad => AnimationRequest.Avatar.VeryUnskillful(""),
        _ => AnimationRequest.Idle(),
    };

    /// <summary>
    /// Boredom goes before aptitude: even a member graded Best looks tired.
    /// </summary>
    public static AnimationRequest ReceptionAnimation(AptitudeGrade grade, ParadeMemberModel member) =>
        (member.IsManneri ? AnimationRequest.Avatar.Tired("") : AptitudeAnimation(grade)) with { overrideName = member.AnimationSet };

    private static string Text(string key) => Localization.Get("ParadeReception." + key);
}
