/*
 * Shows how a graduate has done, with place, grade, rank points and gains. Initialize fills
 * everything from the report, the avatar's degree and the university; it changes no ability and
 * grants no points. It also sets the decoration by which PlayOpenSound later chooses the sound.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A graduate's report: place, grade, and what has become of the abilities.</summary>
public class UniversityReportWindow : WindowUI
{
    [Authored("Heard for the best of the year."), Names(NamesAttribute.Sound)]
    private string topOpenSe = "jingle_very_good";

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private UniversityNameView universityName = null!;

    [Authored]
    private Label resultOrderLabel = null!;

    [Authored]
    private Label studentCountLabel = null!;

    [Authored("The rank points that it brings.")]
    private Label rankLabel = null!;

    [Authored]
    private AbilityGainView gainView = null!;

    [Authored]
    private Label gradeLabel = null!;

    [Authored("What lies behind the graduate, from the best grade on; the last grade has nothing.")]
    private List<SceneObject> gradeBgs = [];

    [Authored("Shown for the best of the year.")]
    private SceneObject topDecoration = null!;

    /// <summary>Call it before the window opens.</summary>
    public void Initialize(UniversityReportModel report, AvatarModel avatar, UniversityModel university)
    {
        var degree = avatar.universityDegree;
        foreach (var (grade, background) in gradeBgs.Index())
        {
            // The grade serves as an index: value 1 lights the second background and puts out the
            // others. A grade beyond the end of the list lights none.
            background.SetActive(grade == (int)report.grade);
        }

        avatarView.Load(avatar);
        // Grades count upwards from the best, so "at most Good" means Good or better.
        avatarView.AnimationRequest = report.grade <= UniversityReportModel.Grade.Good ? AnimationRequest.Avatar.Happy("") : AnimationRequest.Idle();
        nameView.Initialize(avatar);
        universityName.Show(university.MstUniversity);
        resultOrderLabel.Text = string.Format(Localization.Get("UniversityReportWindow.ResultOrder"), degree.rank);
        studentCountLabel.Text = string.Format(Localization.Get("UniversityReportWindow.EnrollCount"), university.enrolledCount);
        rankLabel.Text = AbilityGain.Text(report.rankPoint);
        gainView.Show(report.Gain);
        gradeLabel.Text = UniversityDecorator.GradeToString(report.grade) ?? "";
        // Follows the degree and not the grade, so a good grade alone doesn't bring the
        // decoration.
        topDecoration.SetActive(degree.IsTop);
    }

    /// <summary>
    /// Relies on Initialize having run, since the decoration's own active flag stands for being the
    /// best of the year. Others get the usual opening sound.
    /// </summary>
    protected override void PlayOpenSound() => SoundManager.Instance.PlaySoundImmediate(topDecoration.IsActiveSelf ? topOpenSe : openSe);
}
