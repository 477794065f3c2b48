/*
 * Shows one avatar at a time through turnView and redraws the page whenever another is shown or a
 * subject is tapped. Both ways lead to UpdateView, which looks up the next course for the subject
 * and keeps it for OnGoSchool. An avatar already at school gets its own subject, locked buttons
 * and the time left instead of a price. Paying and sending off are left to the facility, ending a
 * course early to the Student.
 */
using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>Chooses what an avatar should learn at school. For a pupil: how long it still takes, and the way to end it for crystals.</summary>
public class SchoolSelectView : WindowPage
{
    private const string nothing = "---";

    [Authored]
    private LearnerTurnView turnView = null!;

    [Authored("One for each skill.")]
    private List<SchoolButtonContents> buttonContents = [];

    [Authored("Shown once a skill is chosen.")]
    private SceneObject SchoolSelected = null!;

    [Authored("Shown until then.")]
    private SceneObject SchoolUnSelected = null!;

    [Authored]
    private Label subjectLabel = null!;

    [Authored("The name of the class.")]
    private Label schoolName = null!;

    [Authored]
    private Label money = null!;

    [Authored("How long the course takes.")]
    private Label remaintTime = null!;

    [Authored]
    private Button goSchoolButton = null!;

    [Authored]
    private SchoolSkillBar schoolSkillBar = null!;

    [Authored("Holds price and duration.")]
    private SceneObject priceList = null!;

    [Authored]
    private InnerUIRemainingTime remainTimeObject = null!;

    [Authored("Shown for a pupil on the way home.")]
    private SceneObject noticeReturnObject = null!;

    private SchoolFacility facility = null!;
    /// <summary>
    /// Set by UpdateView. Null while no subject is chosen or when there is no further course in it;
    /// OnGoSchool then does nothing for a pupil.
    /// </summary>
    private MstSkillCurriculum? selectedMstSkillCurriculum;

    /// <summary>
    /// Asked from turnView at each use, so that taps count for the avatar on show and not for the
    /// one given to Initialize.
    /// </summary>
    public AvatarModel Avatar => turnView.Avatar;

    public void Initialize(SchoolFacility school, AvatarModel avatar, List<AvatarModel> avatars)
    {
        facility = school;
        buttonContents.ForEach(button => button.onTap = skill => UpdateView(skill));
        // Set before turnView.Initialize, so that it is in place for the first avatar too. An
        // avatar that isn't at school gives null here and starts with no subject chosen.
        turnView.OnShown = () =>
        {
            turnView.Marks.ShowSchool(Avatar, facility);
            UpdateView(facility.StudentOf(Avatar)?.Model.Curriculum.SkillType);
        };
        turnView.Initialize(avatar, avatars);
    }

    /// <summary>An avatar who has grown too old meanwhile is no longer on the list, to which the player comes back.</summary>
    public void OnGoSchool()
    {
        if (!facility.IsPupil(Avatar))
        {
            OnBackButtonClick();
        }
        else if (selectedMstSkillCurriculum is { } course)
        {
            // With too few coins the school first asks for crystals and checks the avatar again
            // when they are paid, hence the second way back through onTooOld.
            facility.OnGoSchool(Avatar, course, onTooOld: OnBackButtonClick);
        }
    }

    private void UpdateView(Skill.Type? chosen)
    {
        var (student, familySkill) = (facility.StudentOf(Avatar), new FamilySkillCalculator(AvatarManager.Instance.Collection));
        buttonContents.ForEach(button => button.Show(Avatar, familySkill[button.SkillType], button.SkillType == chosen, student is null));
        SchoolSelected.SetActive(chosen is not null);
        SchoolUnSelected.SetActive(chosen is null);
        // Looked up by the level the avatar has now. A subject without a next course stays chosen,
        // but its price and duration read "---" and the button is disabled.
        selectedMstSkillCurriculum = chosen is null ? null : MstSkillCurriculum.FindByNextLevelCurriculum(chosen.Value, Avatar.skill.GetSkillLevelInType(chosen.Value));
        goSchoolButton.Object.SetActive(student is null);
        goSchoolButton.Enabled = selectedMstSkillCurriculum is not null;
        if (chosen is { } skill)
        {
            UpdateSchoolDetailContents(skill, selectedMstSkillCurriculum);
            UpdateAttendProgress(student);
        }
    }

    private void UpdateSchoolDetailContents(Skill.Type skill, MstSkillCurriculum? course)
    {
        subjectLabel.Text = AvatarDecorator.SkillText(skill);
        schoolName.Text = Localization.Get($"SchoolSelectView.Class.{skill}");
        money.Text = course?.RequiredMoney.ToString("N0") ?? nothing;
        remaintTime.Text = course is null ? nothing : GameTimeHelper.GetTimeText(course.RequiredDuration);
        schoolSkillBar.UpdateView(skill, course, Avatar);
        if (course is not null)
        {
            // Needs a button for the skill among buttonContents, since the result of Find is used
            // unchecked.
            buttonContents.Find(button => button.SkillType == skill)!.Preview(Avatar, course);
        }
    }

    /// <summary>
    /// One of three is shown: the price for an avatar not at school, the counter during a course,
    /// the notice once the course is over and the pupil walks home.
    /// </summary>
    private void UpdateAttendProgress(Student? student)
    {
        priceList.SetActive(student is null);
        noticeReturnObject.SetActive(student is { Graduated: true });
        remainTimeObject.Object.SetActive(student is { Graduated: false });
        if (student is not { Graduated: false })
        {
            return;
        }

        remainTimeObject.Initialize(
            student.Counter, Localization.Get("SchoolSelectView.RemainingTime.Comment"), Localization.Get("SchoolSelectView.RemainingTime.OK"),
            Localization.Get("SchoolSelectView.RemainingTime.Cancel"));
        remainTimeObject.OnCrystalUsed = (price, apply) =>
        {
            // Only sends the request; the crystals are taken through apply when it succeeds. The
            // page doesn't wait for that before it closes.
            student.ForceGraduate(price, apply);
            OnCloseButtonClicked();
        };
    }
}
