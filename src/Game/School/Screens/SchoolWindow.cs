/*
 * Lists the workers who study or could, and shows details for the one chosen. Initialize builds
 * the list and chooses the first; each later tap comes back through Choose. That either shows a
 * student's remaining time, with the way to end the course early, or offers one course per skill
 * to somebody at home.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Who goes to school, and what he learns there. Whoever is there already can be called home for crystals.</summary>
public class SchoolWindow : WindowUI
{
    [Authored("Somebody who goes to school, or could.")]
    private Prefab pupilPrefab = null!;

    [Authored("Holds them.")]
    private Container pupilGrid = null!;

    [Authored("A course.")]
    private Prefab coursePrefab = null!;

    [Authored("Holds the courses.")]
    private Grid courseGrid = null!;

    [Authored("Who is chosen, or what he learns.")]
    private Label descriptionLabel = null!;

    [Authored("Where the time shows that his course still takes.")]
    private SceneObject remainingTimePosition = null!;

    private readonly List<SchoolPupilItem> pupils = [];
    private SchoolFacility school = null!;

    public void Initialize(SchoolFacility school)
    {
        this.school = school;
        foreach (var avatar in AvatarManager.Instance.Workers)
        {
            // A student is listed whatever the other two tests say; somebody at home must pass
            // both.
            if (school.StudentOf(avatar) is not null || (SchoolFacility.CanGotoSchool(avatar) && avatar.IsAvailable))
            {
                var pupil = pupilPrefab.InstantiateTo<SchoolPupilItem>(pupilGrid.Object);
                pupil.Initialize(avatar, school.GetMstSkillCurriculum(avatar));
                pupil.onTap = Choose;
                pupils.Add(pupil);
            }
        }

        pupilGrid.Reposition();
        if (pupils.Count > 0)
        {
            Choose(pupils[0]);
        }
    }

    private void Choose(SchoolPupilItem chosen)
    {
        // Both areas are emptied first, because each branch below fills just one of them and would
        // leave the former choice's content in the other.
        pupils.ForEach(pupil => pupil.Select(pupil == chosen));
        Util.DeleteAllChildren(courseGrid.Object);
        Util.DeleteAllChildren(remainingTimePosition);
        if (school.StudentOf(chosen.Avatar) is { } student)
        {
            ShowStudent(chosen.Avatar, student);
            return;
        }

        descriptionLabel.Text = string.Format(Localization.Get("SchoolWindow.Choose"), chosen.Avatar.name);
        // Both ends are included, so a skill without a next course still gets its row, with dashes
        // and a disabled button.
        for (var skill = Skill.Type.BeginType; skill <= Skill.Type.LastType; skill++)
        {
            var level = chosen.Avatar.skill.GetSkillLevelInType(skill);
            var item = coursePrefab.InstantiateTo<SchoolCourseItem>(courseGrid.Object);
            item.Initialize(skill, level, MstSkillCurriculum.FindByNextLevelCurriculum(skill, level));
            // Close is handed over as a callback, so OnGoSchool decides when this window goes.
            item.onTap = course => school.OnGoSchool(chosen.Avatar, course, Close);
        }

        courseGrid.Reposition();
    }

    private void ShowStudent(AvatarModel avatar, SchoolFacilityStudentModel student)
    {
        descriptionLabel.Text = string.Format(Localization.Get("SchoolWindow.Studies"), avatar.name, AvatarDecorator.SkillText(student.Curriculum.SkillType));
        // Without a counter the text stands alone, and there is no time to shorten with crystals.
        if (school.CounterOf(student) is not { } counter)
        {
            return;
        }

        var time = UIManager.Instance.GenerateUI<RemainingTime>("QuestRemainingTime");
        Util.Reparent(remainingTimePosition, time.Object);
        time.Initialize(counter);
        time.OnCrystalUsed = (price, apply) =>
        {
            school.OnForceGraduate(student, price, apply);
            Close();
        };
        time.Open(false);
        // One step above this window's own depth, so that the two do not share one.
        time.BaseDepth = BaseDepth + 1;
    }
}
