/*
 * Fills the cut-in that tells one examinee's result. Initialize does all the work: the authored
 * cut-in type goes to the base and also picks the avatar's movement, then the avatar, names and
 * three formatted texts are set. SequenceUniversityJudgement calls it right after presenting the
 * window and chooses the pass or fail layout there, so nothing here looks at whether the entry was
 * accepted.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>Passed or failed: the examinee, the university, and the place among all who tried.</summary>
public class CutinJudgementWindow : CutinWindowBase
{
    [Authored("The tutor's movement.")]
    private CutinType cutinType;

    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private UniversityNameView universityName = null!;

    [Authored]
    private Label resultOrderLabel = null!;

    [Authored]
    private Label entryCountLabel = null!;

    [Authored]
    private Label enrolledCountLabel = null!;

    public void Initialize(AvatarModel avatar, UniversityModel university, UniversityEntryModel entry)
    {
        ReceiveSettings(cutinType);
        avatarView.Load(avatar);
        avatarView.AnimationRequest = CutinAvatarWindow.Act(cutinType, 0);
        nameView.Initialize(avatar);
        universityName.Show(university.MstUniversity);
        // The place belongs to the entry, whereas both counts below belong to the whole
        // university.
        resultOrderLabel.Text = string.Format(Localization.Get("CutinJudgementWindow.ResultOrder"), entry.rank);
        entryCountLabel.Text = string.Format(Localization.Get("CutinJudgementWindow.EntryCount"), university.entryCount);
        enrolledCountLabel.Text = string.Format(Localization.Get("CutinJudgementWindow.EnrolledCount"), university.enrolledCount);
    }
}
