/*
 * Fills one row with a condition of a request. Initialize chooses between three forms: a skill
 * shows its sign and stars, Gender and Marry show one of two fixed words, and age or an ability
 * shows a limit or a range in words. The private setters then write either the stars or the label
 * and hide the other one. BusinessDetail makes the rows and may initialise a row a second time,
 * when the other end of its range turns up.
 */
using Marrowby.Engine;
using static Marrowby.BusinessCondition;

namespace Marrowby;

/// <summary>One thing that a request asks for.</summary>
public class BusinessConditionContent : Component
{
    private const string texts = "BusinessConditionContent.";

    [Authored]
    private Label categoryLabel = null!;

    [Authored]
    private Label limitValueLabel = null!;

    [Authored("The tool of a skill, as those have it who could take the job on.")]
    private Picture skillSign = null!;

    [Authored("For skills, instead of the words.")]
    private LevelStars stars = null!;

    /// <summary>
    /// Kept so that BusinessDetail can find the row again by requirement and sign. For a range it
    /// holds only the first argument of Initialize, not both ends.
    /// </summary>
    public BusinessCondition Condition { get; private set; } = null!;

    /// <param name="condition">What is asked for.</param>
    /// <param name="minCondition">The other end, when it is a range.</param>
    public void Initialize(BusinessCondition condition, BusinessCondition? minCondition)
    {
        Condition = condition;
        var (requirement, value) = (condition.requirement, condition.value);
        skillSign.Object.SetActive(condition.Skill is not null);
        if (condition.Skill is { } skill)
        {
            categoryLabel.Text = AvatarDecorator.SkillText(skill);
            skillSign.SpriteName = AvatarDecorator.SkillSign(skill);
            // Stars take the place of the words here, and minCondition is not looked at, so a
            // skill shows only the level of the first argument.
            SetSkillView(value);
        }
        else if (requirement is Requirement.Gender or Requirement.Marry)
        {
            // The value works as a flag: 0 picks the first word of the pair, anything else the
            // second. Marry with 0 gives "NotMarry", with 1 "Married".
            var (no, yes) = requirement == Requirement.Gender ? ("Male", "Female") : ("NotMarry", "Married");
            categoryLabel.Text = Localization.Get($"{texts}{requirement}.Title");
            SetWords(Localization.Get($"{texts}{requirement}.{(value == 0 ? no : yes)}"));
        }
        else
        {
            var isAge = requirement == Requirement.Age;
            categoryLabel.Text = Localization.Get(isAge ? "Common.AgeLabel.Text" : $"Common.Avatar.Ability.{requirement}");
            if (minCondition is null)
            {
                // A single age is put through the age text, while an ability is the bare number.
                // In a range, both ends are bare numbers, also for age.
                SetAbilityView(isAge ? BusinessTexts.Of("Common.Avatar.AgeText", value) : $"{value}", condition.IsUpper);
            }
            else
            {
                // The upper end is stored as the first value that no longer counts, so 1 is taken
                // off to show the last that does. With 20 in condition and 30 in minCondition, the
                // texts are "20" and "29". Despite its name, minCondition holds the end that is
                // shown second.
                SetBetweenAbilityView($"{value}", $"{minCondition.value - 1}");
            }
        }
    }

    private void SetAbilityView(string valueText, bool isUpper) => SetWords(BusinessTexts.Of($"{texts}RequireValue.{(isUpper ? "Upper" : "Lower")}", valueText));

    private void SetBetweenAbilityView(string fromText, string toText) => SetWords(BusinessTexts.Of(texts + "RequireValue.Bitween", fromText, toText));

    private void SetSkillView(int skillLevel)
    {
        // Only hides the label, just as SetWords only hides the stars. Neither turns its own part
        // back on, so a row that is initialised again should keep to the same kind of condition.
        limitValueLabel.Object.SetActive(false);
        stars.SetSprites(skillLevel);
    }

    private void SetWords(string words)
    {
        limitValueLabel.Text = words;
        stars.Object.SetActive(false);
    }
}
