/*
 * Sets two bars and the level marks as shares of the points that the highest level requires. With
 * 200 at most, 50 points and a course worth 40, the bars stand at 0.25 and 0.45.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>How far an avatar is in a skill, and how far a course would bring it. A star that it would bring blinks.</summary>
public class SchoolSkillBar : Component
{
    [Authored]
    private Bar expSlider = null!;

    [Authored("Lies behind it.")]
    private Bar afterExpSlider = null!;

    [Authored("There is nothing more to learn.")]
    private SceneObject expMax = null!;

    [Authored("One for each level; they are put where it begins.")]
    private List<SceneObject> marks = [];

    [Authored("The stars of the marks.")]
    private List<Animator> stars = [];

    public void UpdateView(Skill.Type skillType, MstSkillCurriculum? curriculum, AvatarModel avatar)
    {
        // A float, so that the divisions below keep their fractions.
        float most = MstSkillPoint.FindMaximumLevel(skillType).RequiredPoint;
        var points = avatar.skill.GetSkillPointInType(skillType);
        var after = points + (curriculum is null ? 0 : Skill.GainedSkillPoint(curriculum.GainedSkillPoint, avatar.ability.Intelligence));
        (expSlider.Value, afterExpSlider.Value) = (points / most, after / most);
        expMax.SetActive(curriculum is null);
        var width = Object.GetComponent<Widget>()!.Size.X;
        for (var i = 0; i < marks.Count; i++)
        {
            var needed = MstSkillPoint.FindBySkillTypeAndLv(skillType, i + 1)!.RequiredPoint;
            // X counts from the middle of the bar: a level at 80 of 200 on a width of 300 lies at
            // 300 * (0.4 - 0.5) = -30.
            marks[i].LocalPosition = marks[i].LocalPosition with { X = width * ((needed / most) - 0.5f) };
            // Each mark needs a star at the same index. With 50 points and 90 after the course, a
            // level at 80 is "Near".
            stars[i].Play(points >= needed ? "Won" : after >= needed ? "Near" : "Far");
        }
    }
}
