/*
 * Tests one ability of an avatar, chosen by category, against a limit; a university's requirements
 * are met only when each of these tests passes.
 */
namespace Model;

/// <summary>A condition on an ability of those who want to enter.</summary>
public sealed class MstUniversityRequirement(Data.MstUniversityRequirement data) : MstUniversityRequirementEnums
{
    public Categories Category => data.category;

    public RelationalOperators RelationalOperator => data.relationalOperator;

    public int Value => data.value;

    /// <summary>
    /// An unlisted category fails, which keeps the avatar out.
    /// </summary>
    public bool IsRequirementMet(Marrowby.AvatarModel avatar) => Category switch
    {
        Categories.Vitality => Evaluate(avatar.ability.Vitality),
        Categories.Intelligence => Evaluate(avatar.ability.Intelligence),
        Categories.Charm => Evaluate(avatar.ability.Charm),
        Categories.Personality => Evaluate(avatar.ability.Personality),
        _ => false,
    };

    /// <summary>
    /// Both comparisons include the limit: with Value 50 and GraterThanEqual, 50 passes and 49
    /// fails. An unlisted operator fails.
    /// </summary>
    public bool Evaluate(int v) => RelationalOperator switch
    {
        RelationalOperators.GraterThanEqual => v >= Value,
        RelationalOperators.LessThanEqual => v <= Value,
        _ => false,
    };
}
