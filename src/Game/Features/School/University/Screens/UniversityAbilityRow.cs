/*
 * Writes the asked value, the range of the result and the two limits for one ability. The owner
 * calls either the Lock or the Update method of each pair; both write the same labels, so a row
 * can be filled again for another university.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a university asks of one ability, and what it does to it.</summary>
public class UniversityAbilityRow : Component
{
    [Authored]
    private Label condition = null!;

    [Authored]
    private Label result = null!;

    [Authored]
    private Label upper = null!;

    [Authored]
    private Label lower = null!;

    public void LockCondition() => condition.Text = "--";

    /// <summary>Red when the avatar doesn't meet it.</summary>
    public void UpdateCondition(MstUniversityRequirement? req, AvatarModel avatar) => condition.Text = req is null
        ? Localization.Get("SelectUniversityView.IsRegardless")
        : (req.IsRequirementMet(avatar) ? "" : "[C14444]") + req.Value + Localization.Get($"SelectUniversityView.{req.RelationalOperator}");

    public void LockResult() => (result.Text, upper.Text, lower.Text) = ("--", "-", "-");

    /// <summary>
    /// Both limits belong to the university, so its rows show the same pair; only the range differs
    /// from ability to ability.
    /// </summary>
    public void UpdateResult(int minValue, int maxValue, MstUniversity mstUniversity)
    {
        result.Text = string.Format(Localization.Get("SelectUniversityView.AbilityResult"), AbilityGain.Text(minValue), AbilityGain.Text(maxValue));
        (upper.Text, lower.Text) = (mstUniversity.AbilityUpperLimit.ToString(), mstUniversity.AbilityLowerLimit.ToString());
    }
}
