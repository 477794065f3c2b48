/*
 * Fills the detail labels for one university, as seen by one avatar. Name and description are
 * shown in any case, while the terms turn to dashes if it is not open to the player. ConditionText
 * gives a fixed text when an ability has no requirement; otherwise it joins the value and the
 * operator's text, so an unmet 30 begins with "[C14444]30".
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>What a university asks of the three abilities, and what it does to them.</summary>
public class UniversityDetail : Component
{
    [Authored]
    private UniversityNameView universityName = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored("For vitality, intelligence and charm, as all of these.")]
    private List<Label> condition = [];

    [Authored]
    private List<Label> result = [];

    [Authored]
    private List<Label> upper = [];

    [Authored]
    private List<Label> lower = [];

    /// <summary>One that isn't open to the player keeps its terms to itself.</summary>
    public void UpdateDetail(MstUniversity mst, AvatarModel avatar)
    {
        universityName.Show(mst);
        descriptionLabel.Text = mst.Description;
        (MstUniversityRequirement.Categories Ability, int Least, int Most)[] rows =
        [
            (MstUniversityRequirement.Categories.Vitality, mst.AppliedVitalityMin, mst.AppliedVitalityMax),
            (MstUniversityRequirement.Categories.Intelligence, mst.AppliedIntelligenceMin, mst.AppliedIntelligenceMax),
            (MstUniversityRequirement.Categories.Charm, mst.AppliedCharmMin, mst.AppliedCharmMax),
        ];
        // The index ties each row to its labels, so the four lists must keep the order vitality,
        // intelligence, charm and hold three entries each. The upper and lower limits belong to
        // the university, so they repeat in each row.
        foreach (var (i, (ability, least, most)) in rows.Index())
        {
            (condition[i].Text, result[i].Text, upper[i].Text, lower[i].Text) = !mst.IsOpenToPlayer ? ("--", "--", "-", "-") : (
                ConditionText(mst.FindRequirement(ability), avatar),
                string.Format(Localization.Get("SelectUniversityView.AbilityResult"), AbilityGain.Text(least), AbilityGain.Text(most)),
                mst.AbilityUpperLimit.ToString(),
                mst.AbilityLowerLimit.ToString());
        }
    }

    /// <summary>Red when he doesn't meet it.</summary>
    private static string ConditionText(MstUniversityRequirement? req, AvatarModel avatar) => req is null
        ? Localization.Get("SelectUniversityView.IsRegardless")
        : (req.IsRequirementMet(avatar) ? "" : "[C14444]") + req.Value + Localization.Get($"SelectUniversityView.{req.RelationalOperator}");
}
