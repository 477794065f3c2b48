using Marrowby.Engine;

namespace Marrowby;

/// <summary>What a figure in the screens of school and university shows of its learning.</summary>
public class LearnerMarks : Component
{
    [Authored]
    private AvatarPanel avatarPanel = null!;

    [Authored("Tells where the avatar learns.")]
    private SceneObject stateTag = null!;

    [Authored]
    private Label stateLabel = null!;

    [Authored(Optional = true)]
    private AvatarWorkEfficiencySlider? efficiency;

    /// <summary>The walk of a pupil, with a satchel.</summary>
    public void ShowSchool(AvatarModel avatar, SchoolFacility school)
    {
        efficiency?.SetWorkEfficiency(avatar.ability.WorkEfficiency);
        Show(school.ControlOf(avatar) is null ? null : ("School.Mark.Attending", SchoolFacility.PupilAnimation));
    }

    /// <summary>An examinee, a student, or neither.</summary>
    public void SetUniversityIcon(AvatarModel avatar) => Show(
        IngameController.Instance!.Universities.ExistEntryingAvatar(avatar) ? ("University.Mark.Entrying", University.examineeAnimationName)
        : avatar.IsEnrolledInUniversity ? ("University.Mark.Enrolling", University.studentAnimationName)
        : null);

    private void Show((string Text, string Animation)? state)
    {
        stateTag.SetActive(state is not null);
        if (state is var (text, animation))
        {
            stateLabel.Text = Localization.Get(text);
            avatarPanel.Control?.ChangeAnimation(AnimationRequest.Avatar.Walk(animation));
        }
    }
}
