using Marrowby.Engine;
using Model;

namespace Marrowby;

/// <summary>The chosen university: how many pass there, how many have entered, and what it costs.</summary>
public class SelectUniversityDetail : Component
{
    private const string unknown = "--";

    [Authored("Shown while none is chosen.")]
    private Label messageLabel = null!;

    [Authored("Shown otherwise.")]
    private SceneObject activeView = null!;

    [Authored]
    private Label passRateLabel = null!;

    [Authored]
    private Label examineeCountLabel = null!;

    [Authored]
    private Label examinationFeeLabel = null!;

    [Authored]
    private UniversityDetail universityDetail = null!;

    public void SetMessage(string message)
    {
        activeView.SetActive(false);
        messageLabel.Text = message;
    }

    /// <param name="mst">The university.</param>
    /// <param name="university">Its intake of the day, if it has one.</param>
    /// <param name="avatar">Who thinks of entering.</param>
    public void SetUniversity(MstUniversity mst, UniversityModel? university, AvatarModel avatar)
    {
        activeView.SetActive(true);
        messageLabel.Text = "";
        var term = mst.IsOpenToPlayer ? university : null;
        passRateLabel.Text = mst.IsOpenToPlayer ? string.Format(Localization.Get("SelectUniversityView.PassPercentage"), mst.PassRate) : unknown;
        examinationFeeLabel.Text = term?.EntryMoney.ToString("N0") ?? unknown;
        examineeCountLabel.Text = term?.entryCount.ToString() ?? unknown;
        universityDetail.UpdateDetail(mst, avatar);
    }
}
