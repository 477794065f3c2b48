/*
 * Describes a reception by its noble, name and text, and lists its requirements below. For each
 * requirement range the detail makes one row from the template and puts it into the grid; the row
 * shows either stars or a text.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A reception, and whom it takes.</summary>
public class ParadeReceptionDetail : Component
{
    [Authored]
    private Label receptionTitle = null!;

    [Authored]
    private Label descriptionLabel = null!;

    [Authored]
    private ParadeFaceIcon faceIcon = null!;

    [Authored]
    private Prefab requirementTemplate = null!;

    [Authored]
    private SceneObject requirementGrid = null!;

    public void Initialize(EvtParadeReception reception)
    {
        faceIcon.Initialize(reception.nobleType);
        receptionTitle.Text = reception.name;
        descriptionLabel.Text = reception.description;
        // Rows are only added, and none are removed, so a second call on the same detail would
        // append to the first list.
        reception.RequirementRanges.ForEach(range => requirementTemplate.InstantiateTo<ParadeReceptionRequirement>(requirementGrid).Initialize(range));
    }
}

/// <summary>One thing that it asks for; a skill is told in stars.</summary>
public class ParadeReceptionRequirement : Component
{
    [Authored]
    private Label categoryLabel = null!;

    [Authored]
    private Label conditionLabel = null!;

    [Authored]
    private LevelIcon levelIcon = null!;

    public void Initialize(EvtParadeReception.RequirementRange range)
    {
        // One requirement stands for the whole range: it gives the factor's name, the choice
        // between stars and text, and the star level. Only the text is made from the full range.
        var asked = range.Representative;
        categoryLabel.Text = EvtParadeReceptionDecorator.Factor(asked.factor);
        SwitchType(asked.IsSkill);
        if (asked.IsSkill)
        {
            levelIcon.Level = asked.value;
        }
        else
        {
            conditionLabel.Text = EvtParadeReceptionDecorator.RequirementValue(range);
        }
    }

    /// <summary>
    /// Both parts are set on each call, so exactly one of them is active whatever the template had
    /// switched on.
    /// </summary>
    private void SwitchType(bool isLevelIconType)
    {
        levelIcon.Object.SetActive(isLevelIconType);
        conditionLabel.Object.SetActive(!isLevelIconType);
    }
}
