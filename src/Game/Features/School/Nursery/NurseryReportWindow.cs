/*
 * Fills a report card from a finished report and the child it is about. Initialize first settles
 * which conduct to show, and the avatar's animation, the stamp, the text and the timeout label all
 * follow from that one value. The numbers come from the report, with the tutor's extras and the
 * rank points shown apart by ShowExtras.
 */
using Marrowby.Engine;

namespace Marrowby;

/// <summary>A child's report card: what it has learned from the tutor, and how it has behaved.</summary>
public class NurseryReportWindow : WindowUI
{
    [Authored]
    private UIAvatarView avatarView = null!;

    [Authored]
    private UIAvatarNameView nameView = null!;

    [Authored]
    private Label expLabel = null!;

    [Authored]
    private AbilityGainView gainView = null!;

    [Authored]
    private Picture stampSprite = null!;

    [Authored]
    private Label behaviorLabel = null!;

    [Authored("The stay was too short to tell.")]
    private SceneObject timeoutLabel = null!;

    /// <summary>
    /// Goes by index with valueLabelArray, in the order in which Initialize passes the values.
    /// </summary>
    [Authored("The tutor's extra: experience, vitality, intelligence, charm.")]
    private List<SceneObject> bonusObjectArray = [];

    [Authored]
    private List<Label> valueLabelArray = [];

    [Authored("Rank points for vitality, intelligence, charm.")]
    private List<SceneObject> rankBonusObjectArray = [];

    [Authored]
    private List<Label> rankBonusValueLabelArray = [];

    public void Initialize(NurseryReportModel model, AvatarModel avatarModel)
    {
        // Conduct counts only if the child was praised at least once and the value is a defined
        // one; otherwise it is None. Great with a praiseCount of 0 therefore shows as None. The
        // sprite name and the text key below are built from the name, so a new Behavior needs a
        // stamp and a text.
        var conduct = model.praiseCount > 0 && Enum.IsDefined(model.behavior) ? model.behavior : NurseryReportModel.Behavior.None;
        nameView.Initialize(avatarModel);
        avatarView.Load(avatarModel);
        avatarView.AnimationRequest = conduct is NurseryReportModel.Behavior.Great or NurseryReportModel.Behavior.Tolerably ? AnimationRequest.Avatar.Happy("") : AnimationRequest.Idle();
        expLabel.Text = AbilityGain.Text(model.expPoint);
        gainView.Show(new AbilityGain(model.vitality, model.intelligence, model.charm));
        ShowExtras(bonusObjectArray, valueLabelArray, [model.bonusExpPoint, model.bonusVitality, model.bonusIntelligence, model.bonusCharm]);
        ShowExtras(rankBonusObjectArray, rankBonusValueLabelArray, [model.rankPointFromVitality, model.rankPointFromIntelligence, model.rankPointFromCharm]);
        stampSprite.SpriteName = $"Nursery/stamp-{conduct}";
        behaviorLabel.Text = Localization.Get($"NurseryReportWindow.Behavior.{conduct}");
        timeoutLabel.SetActive(conduct == NurseryReportModel.Behavior.None);
    }

    /// <summary>Only those that there are.</summary>
    private static void ShowExtras(List<SceneObject> objects, List<Label> labels, ReadOnlySpan<int> values)
    {
        // Both lists need at least as many entries as there are values, four for the extras and
        // three for the rank points, or the index runs out of range.
        for (var i = 0; i < values.Length; i++)
        {
            labels[i].Text = AbilityGain.Text(values[i]);
            objects[i].SetActive(values[i] > 0);
        }
    }
}
