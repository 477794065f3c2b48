/*
 * Shows one skill with the course it is given and passes a press of the button to onTap. A null
 * course means there is nothing to take: Initialize then writes dashes and disables the button,
 * and OnGoButton checks again, so onTap is not called with null.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The next course in a skill. Masters find none.</summary>
public class SchoolCourseItem : Component
{
    [Authored]
    private Label skillLabel = null!;

    [Authored]
    private Label durationLabel = null!;

    [Authored]
    private Label priceLabel = null!;

    [Authored]
    private Button goButton = null!;

    private MstSkillCurriculum? course;

    public Action<MstSkillCurriculum>? onTap { get; set; }

    public void Initialize(Skill.Type skill, int level, MstSkillCurriculum? course)
    {
        this.course = course;
        // The level passed in is the one he has now, not the one the course leads to.
        skillLabel.Text = AvatarDecorator.SkillText(skill) + AvatarDecorator.SkillLevelText(level);
        durationLabel.Text = course is null ? "---" : GameTimeHelper.GetTimeText(course.RequiredDuration);
        priceLabel.Text = course is null ? "---" : course.RequiredMoney.ToString("N0");
        goButton.Enabled = course is not null;
    }

    public void OnGoButton()
    {
        if (course is not null)
        {
            onTap?.Invoke(course);
        }
    }
}
